using System.Collections.Generic;
using System.Linq;
using Fody;
using Mono.Cecil;
using Mono.Cecil.Cil;

/// <summary>
/// Gives every method of an assembly a slot that a script can fill at run time. The slots are one array of plain delegates,
/// <c>&lt;PatchSlots&gt;.Table</c>, so that woven assemblies need no library of ours; a method names its place in the array in
/// its own first instructions, where the script host reads it.
/// </summary>
public sealed class ModuleWeaver : BaseModuleWeaver
{
    public override bool ShouldCleanReference => true;

    public override IEnumerable<string> GetAssembliesForScanning()
    {
        yield return "System.Runtime";
        yield return "System.Private.CoreLib";
        yield return "netstandard";
    }

    public override void Execute()
    {
        var methods = ModuleDefinition.GetTypes().Where(Choice.Takes).SelectMany(type => type.Methods).Where(Choice.Takes).ToList();
        var table = SlotTable.AddTo(this, methods.Count);
        var writer = new Prologue(this, table);
        for (var i = 0; i < methods.Count; i++) writer.Write(methods[i], i);
        WriteInfo($"{methods.Count} patch slots");
    }
}

/// <summary>The array and the class that holds it, apart from all others, so that a patch starts no static constructor.</summary>
internal static class SlotTable
{
    public static FieldReference AddTo(BaseModuleWeaver weaver, int count)
    {
        var module = weaver.ModuleDefinition;
        var slot = new GenericInstanceType(module.ImportReference(weaver.FindTypeDefinition("System.Func`3")));
        slot.GenericArguments.Add(module.TypeSystem.Object);
        slot.GenericArguments.Add(new ArrayType(module.TypeSystem.Object));
        slot.GenericArguments.Add(module.TypeSystem.Object);

        var holder = new TypeDefinition("", "<PatchSlots>",
            TypeAttributes.Abstract | TypeAttributes.Sealed | TypeAttributes.BeforeFieldInit, module.TypeSystem.Object);
        var table = new FieldDefinition("Table",
            FieldAttributes.Public | FieldAttributes.Static | FieldAttributes.InitOnly, new ArrayType(slot));
        holder.Fields.Add(table);

        var start = new MethodDefinition(".cctor",
            MethodAttributes.Private | MethodAttributes.Static | MethodAttributes.HideBySig | MethodAttributes.SpecialName
            | MethodAttributes.RTSpecialName, module.TypeSystem.Void);
        var code = start.Body.GetILProcessor();
        code.Emit(OpCodes.Ldc_I4, count);
        code.Emit(OpCodes.Newarr, slot);
        code.Emit(OpCodes.Stsfld, table);
        code.Emit(OpCodes.Ret);
        holder.Methods.Add(start);
        module.Types.Add(holder);
        return table;
    }
}
