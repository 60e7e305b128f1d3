using System.Reflection;
using Lantern.Engine;

namespace Lantern;

/// <summary>Calls an operation of a feature by the names that tables know: <c>Class.Operation</c>, static or of a model.</summary>
internal static class FeatureCall
{
    public static object? Invoke(string operation, params object[] arguments)
    {
        var names = operation.Split('.');
        if (Classes.Find<object>(names[0])?.GetMethod(names[1]) is not { } method)
        {
            LoggerHelper.Error($"Nothing answers to {operation}.");
            return null;
        }
        var fitted = method.GetParameters().Zip(arguments, (parameter, value) =>
            value is string text ? Classes.Parse(parameter.ParameterType, text) : value).ToArray();
        var target = method.IsStatic ? null : ModelManager.Instance.Get(method.DeclaringType!);
        return method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, fitted, null);
    }
}
