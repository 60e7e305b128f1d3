using System.Linq;
using Mono.Cecil;
using Mono.Cecil.Cil;

/// <summary>What can be replaced: everything that somebody wrote and that a script could take over.</summary>
internal static class Choice
{
    private const string CompilerMade = "System.Runtime.CompilerServices.CompilerGeneratedAttribute";
    private const string OnStackOnly = "System.Runtime.CompilerServices.IsByRefLikeAttribute";

    /// <summary>The helper library below the client, which patches themselves stand on.</summary>
    private const string HelperLibrary = "MarloEngine";

    /// <summary>Its records have slots; the line that they travel on has none.</summary>
    private const string LineLibrary = "Lantern.Protocol";

    public static bool Takes(TypeDefinition type)
    {
        for (var outer = type; outer != null; outer = outer.DeclaringType)
        {
            if (outer.Namespace == HelperLibrary || outer.Name.StartsWith("<") || outer.HasGenericParameters) return false;
            if (outer.CustomAttributes.Any(mark => mark.AttributeType.FullName is CompilerMade or OnStackOnly)) return false;
        }
        if (type.Module.Assembly.Name.Name == LineLibrary && !IsRecord(type)) return false;
        return !type.IsInterface && type.BaseType?.FullName != "System.MulticastDelegate";
    }

    public static bool Takes(MethodDefinition method)
    {
        if (!method.HasBody || method.HasGenericParameters || method.Name.StartsWith("<")) return false;
        // A record is written and read through its other members, so patches of those count there too.
        if (IsRecord(method.DeclaringType) && method.Name is "Write" or "Read") return false;
        if (method.IsConstructor) return !method.IsStatic && !method.DeclaringType.IsValueType && AfterBase(method) != null;
        // Property accessors without a body of their own are the compiler's too, yet scripts replace them like any other.
        return method.Name != "Finalize" && Travels(method.ReturnType) && method.Parameters.All(p => Travels(Bare(p.ParameterType)));
    }

    /// <summary>
    /// Where the own part of a constructor begins. None when it only leads to another one of its class, which has a slot.
    /// </summary>
    public static Instruction? AfterBase(MethodDefinition constructor)
    {
        if (!constructor.Parameters.All(p => Travels(Bare(p.ParameterType)))) return null;
        var start = constructor.Body.Instructions.FirstOrDefault(step =>
            step.OpCode == OpCodes.Call && step.Operand is MethodReference { Name: ".ctor" } called
            && called.DeclaringType.FullName == constructor.DeclaringType.BaseType.FullName);
        return start?.Next;
    }

    public static TypeReference Bare(TypeReference type) =>
        type is ByReferenceType reference ? reference.ElementType
        : type is RequiredModifierType { ElementType: ByReferenceType readOnly } ? readOnly.ElementType
        : type;

    private static bool IsRecord(TypeDefinition type) => type.BaseType?.FullName == "Lantern.ProtoRecord";

    /// <summary>Whether a value fits into an object on its way to the script and back.</summary>
    private static bool Travels(TypeReference type)
    {
        if (type.IsByReference || type.IsPointer || type.IsFunctionPointer || type.IsRequiredModifier) return false;
        if (!type.IsValueType || type.IsPrimitive) return true;
        return type.Resolve()?.CustomAttributes.Any(mark => mark.AttributeType.FullName == OnStackOnly) != true;
    }
}
