using System.Reflection;

namespace Lantern;

/// <summary>
/// Calls an operation of a feature by the names that tables know: <c>Class.Operation</c>, static, of a model, or of the <c>Instance</c>
/// of its class.
/// </summary>
internal static class FeatureCall
{
    public static bool Has(string operation) => Find(operation) is not null;

    public static object? Invoke(string operation, params object[] arguments)
    {
        if (Find(operation) is not { } method)
        {
            LoggerHelper.Info($"Nothing answers to {operation}.");
            SystemOpenUtil.TellMissing();
            return false;
        }
        var fitted = method.GetParameters().Zip(arguments, (parameter, value) =>
            value is string text ? Classes.Parse(parameter.ParameterType, text) : value).ToArray();
        var owner = method.DeclaringType!;
        var target = method.IsStatic ? null
            : owner.IsSubclassOf(typeof(ModelBase)) ? ModelManager.Instance.Get(owner)
            : owner.GetProperty("Instance")?.GetValue(null) ?? owner.GetField("Instance")?.GetValue(null);
        if (!method.IsStatic && target is null) return false;
        return method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, fitted, null);
    }

    private static MethodInfo? Find(string operation) => Classes.Find<object>(operation.Split('.')[0])?.GetMethod(operation.Split('.')[1]);
}
