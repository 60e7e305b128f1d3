/*
 * Weaves instructions into a method body that let a patch slot answer in its place. The
 * constructor prepares one reference to the delegate's Invoke and one to Missing.Value, which
 * Write then uses for each method it is given. Write first collects its steps in a list, where
 * AddSelf and AddArguments pack the call and AddChange unpacks what comes back, and inserts them
 * into the body last. The index given to Write must lie below the length that the table was made
 * with.
 */
using System.Collections.Generic;
using System.Linq;
using Fody;
using Mono.Cecil;
using Mono.Cecil.Cil;

/// <summary>
/// Writes in front of a method: "when my slot is filled, ask it; when it has an answer, that is the result". The slot answers
/// <c>Missing.Value</c> to let the method run after all.
/// </summary>
internal sealed class Prologue
{
    private readonly ModuleDefinition module;
    private readonly FieldReference table;
    private readonly MethodReference ask;
    private readonly FieldReference noAnswer;

    public Prologue(BaseModuleWeaver weaver, FieldReference table)
    {
        module = weaver.ModuleDefinition;
        this.table = table;
        var slot = (GenericInstanceType)((ArrayType)table.FieldType).ElementType;
        var invoke = slot.Resolve().Methods.First(method => method.Name == "Invoke");
        // The owner is the closed Func, but the signature must stay in its open type parameters,
        // because a member of a generic type is looked up by its declared signature. So the result
        // is parameter 2, and Open treats the arguments alike.
        ask = new MethodReference("Invoke", slot.ElementType.GenericParameters[2], slot) { HasThis = true };
        foreach (var parameter in invoke.Parameters) ask.Parameters.Add(new ParameterDefinition(Open(parameter.ParameterType, slot)));
        noAnswer = module.ImportReference(
            weaver.FindTypeDefinition("System.Reflection.Missing").Fields.First(field => field.Name == "Value"));
    }

    public void Write(MethodDefinition method, int index)
    {
        var body = method.Body;
        // A constructor asks only after its base constructor has run, as the object may not be
        // handed out before. Choice.Takes passes no constructor for which AfterBase finds nothing.
        var own = method.IsConstructor ? Choice.AfterBase(method)! : body.Instructions[0];
        // Both ref and out parameters are written back; in parameters are not. Only with such
        // parameters does the array need a local to outlive the call.
        var changes = method.Parameters.Where(parameter => parameter.ParameterType.IsByReference && !parameter.IsIn).ToList();
        var arguments = changes.Count > 0 ? new VariableDefinition(new ArrayType(module.TypeSystem.Object)) : null;
        if (arguments != null)
        {
            body.Variables.Add(arguments);
            body.InitLocals = true;
        }

        var steps = new List<Instruction>();
        void Add(Instruction step) => steps.Add(step);
        void AddSlot()
        {
            Add(Instruction.Create(OpCodes.Ldsfld, table));
            Add(Instruction.Create(OpCodes.Ldc_I4, index));
            Add(Instruction.Create(OpCodes.Ldelem_Ref));
        }

        AddSlot();
        Add(Instruction.Create(OpCodes.Brfalse, own));
        AddSlot();
        AddSelf(method, steps);
        AddArguments(method, steps);
        if (arguments != null)
        {
            Add(Instruction.Create(OpCodes.Dup));
            Add(Instruction.Create(OpCodes.Stloc, arguments));
        }
        Add(Instruction.Create(OpCodes.Callvirt, ask));

        // Here the answer lies on the stack. Missing.Value, compared by reference, is popped so
        // that the own code starts on an empty stack, and changes in the argument array are then
        // dropped.
        var answered = Instruction.Create(OpCodes.Nop);
        Add(Instruction.Create(OpCodes.Dup));
        Add(Instruction.Create(OpCodes.Ldsfld, noAnswer));
        Add(Instruction.Create(OpCodes.Bne_Un, answered));
        Add(Instruction.Create(OpCodes.Pop));
        Add(Instruction.Create(OpCodes.Br, own));
        Add(answered);
        foreach (var parameter in changes) AddChange(parameter, arguments!, steps);
        // A void method drops the answer. Otherwise Unbox_Any casts or unboxes it, so null for a
        // method that returns int throws.
        Add(method.ReturnType == module.TypeSystem.Void || method.ReturnType.FullName == "System.Void"
            ? Instruction.Create(OpCodes.Pop)
            : Instruction.Create(OpCodes.Unbox_Any, method.ReturnType));
        Add(Instruction.Create(OpCodes.Ret));

        // Jumps and try blocks that begin at the own first instruction still point at it, so a
        // loop back there does not ask the slot again.
        var at = body.Instructions.IndexOf(own);
        foreach (var step in steps) body.Instructions.Insert(at++, step);
    }

    private static void AddSelf(MethodDefinition method, List<Instruction> steps)
    {
        if (method.IsStatic)
        {
            steps.Add(Instruction.Create(OpCodes.Ldnull));
            return;
        }
        steps.Add(Instruction.Create(OpCodes.Ldarg_0));
        // In a struct, argument 0 is an address, so the slot gets a boxed copy of the value.
        if (!method.DeclaringType.IsValueType) return;
        steps.Add(Instruction.Create(OpCodes.Ldobj, method.DeclaringType));
        steps.Add(Instruction.Create(OpCodes.Box, method.DeclaringType));
    }

    private void AddArguments(MethodDefinition method, List<Instruction> steps)
    {
        steps.Add(Instruction.Create(OpCodes.Ldc_I4, method.Parameters.Count));
        steps.Add(Instruction.Create(OpCodes.Newarr, module.TypeSystem.Object));
        for (var i = 0; i < method.Parameters.Count; i++)
        {
            var parameter = method.Parameters[i];
            var type = Choice.Bare(parameter.ParameterType);
            // An out parameter has no value yet. Its place stays null, but keeps its number, so
            // the others still match their positions.
            if (parameter.IsOut) continue;
            steps.Add(Instruction.Create(OpCodes.Dup));
            steps.Add(Instruction.Create(OpCodes.Ldc_I4, i));
            steps.Add(Instruction.Create(OpCodes.Ldarg, parameter));
            if (parameter.ParameterType != type) steps.Add(Instruction.Create(OpCodes.Ldobj, type));
            if (type.IsValueType) steps.Add(Instruction.Create(OpCodes.Box, type));
            steps.Add(Instruction.Create(OpCodes.Stelem_Ref));
        }
    }

    /// <summary>What the slot left in the argument list goes back to the caller.</summary>
    private static void AddChange(ParameterDefinition parameter, VariableDefinition arguments, List<Instruction> steps)
    {
        // The address goes on the stack before the value, as Stobj expects. For a ref int of 5
        // that the slot replaces with a boxed 9, the caller's variable becomes 9.
        var type = Choice.Bare(parameter.ParameterType);
        steps.Add(Instruction.Create(OpCodes.Ldarg, parameter));
        steps.Add(Instruction.Create(OpCodes.Ldloc, arguments));
        steps.Add(Instruction.Create(OpCodes.Ldc_I4, parameter.Index));
        steps.Add(Instruction.Create(OpCodes.Ldelem_Ref));
        steps.Add(Instruction.Create(OpCodes.Unbox_Any, type));
        steps.Add(Instruction.Create(OpCodes.Stobj, type));
    }

    private static TypeReference Open(TypeReference type, GenericInstanceType slot) =>
        type is GenericParameter parameter ? slot.ElementType.GenericParameters[parameter.Position] : type;
}
