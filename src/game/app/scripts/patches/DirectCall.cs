/*
 * Builds a small method in IL that unpacks an object array, calls the given method without virtual
 * dispatch and boxes the result. Each parameter gets a local first, because ref and out parameters
 * need an address to point at. After the call those locals are written back into the same array,
 * so the caller reads the changes there.
 */
using System.Reflection;
using System.Reflection.Emit;

namespace Lantern;

/// <summary>
/// Calls exactly this method, also when a class further down has its own: reflection would go there. Arguments that the
/// method changes come back in their list.
/// </summary>
internal static class DirectCall
{
    public static Func<object?, object?[], object?> To(MethodInfo method)
    {
        var made = new DynamicMethod("direct " + method.Name, typeof(object), [typeof(object), typeof(object[])],
            typeof(DirectCall).Module, skipVisibility: true);
        var code = made.GetILGenerator();
        var parameters = method.GetParameters();
        var values = Array.ConvertAll(parameters, parameter => code.DeclareLocal(Plain(parameter.ParameterType)));
        for (var i = 0; i < parameters.Length; i++)
        {
            code.Emit(OpCodes.Ldarg_1);
            code.Emit(OpCodes.Ldc_I4, i);
            code.Emit(OpCodes.Ldelem_Ref);
            // Unboxes value types and casts references. Null for a plain value type would throw
            // here, so the caller has to fit the arguments beforehand.
            code.Emit(OpCodes.Unbox_Any, values[i].LocalType);
            code.Emit(OpCodes.Stloc, values[i]);
        }
        if (!method.IsStatic)
        {
            code.Emit(OpCodes.Ldarg_0);
            // For a struct, Unbox leaves the address inside the box, which is what an instance
            // method takes as its this.
            code.Emit(method.DeclaringType!.IsValueType ? OpCodes.Unbox : OpCodes.Castclass, method.DeclaringType);
        }
        for (var i = 0; i < parameters.Length; i++)
        {
            code.Emit(parameters[i].ParameterType.IsByRef ? OpCodes.Ldloca : OpCodes.Ldloc, values[i]);
        }
        code.Emit(OpCodes.Call, method);
        // The delegate must return an object, so a void method gets a null. This result stays on
        // the stack beneath the write-back until Ret.
        if (method.ReturnType == typeof(void)) code.Emit(OpCodes.Ldnull);
        else if (method.ReturnType.IsValueType) code.Emit(OpCodes.Box, method.ReturnType);
        for (var i = 0; i < parameters.Length; i++)
        {
            if (!parameters[i].ParameterType.IsByRef) continue;
            code.Emit(OpCodes.Ldarg_1);
            code.Emit(OpCodes.Ldc_I4, i);
            code.Emit(OpCodes.Ldloc, values[i]);
            if (values[i].LocalType.IsValueType) code.Emit(OpCodes.Box, values[i].LocalType);
            code.Emit(OpCodes.Stelem_Ref);
        }
        code.Emit(OpCodes.Ret);
        return made.CreateDelegate<Func<object?, object?[], object?>>();
    }

    private static Type Plain(Type type) => type.IsByRef ? type.GetElementType()! : type;
}
