using System.Reflection;

namespace Lantern.Practice;

/// <summary>Its answers hold only until another service answers the same request.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class PlaceholderAttribute : Attribute;

/// <summary>
/// Marks a method of a <see cref="Service"/> that obeys <c>/name</c> in the chat. After the <see cref="Player"/> it takes
/// numbers and texts, which may have defaults; a last text gets the rest of the line. A text that it returns is shown.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class CommandAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}

/// <summary>Marks a method <c>(Player, string parameter)</c> that answers <see cref="cReqIconTalk"/> for one <c>funcname</c>.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class IconTalkAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}

/// <summary>Marks a method <c>WebAnswer (WebCall)</c> that answers every path that begins with this word.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class WebAttribute(string path) : Attribute
{
    /// <summary>Without a first stroke; a last one is kept in the address that clients are told.</summary>
    public string Path { get; } = path;

    /// <summary>The name under which the start-up answer tells clients this address, such as <c>gift_fetch_url</c>.</summary>
    public string? Told { get; set; }
}

internal static class Marks
{
    private const BindingFlags Own =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>Also the methods of a class that several services derive from.</summary>
    public static IEnumerable<(Service Service, MethodInfo Method, T Mark)> Of<T>(IEnumerable<Service> services) where T : Attribute =>
        from service in services
        from type in Line(service.GetType())
        from method in type.GetMethods(Own)
        from mark in method.GetCustomAttributes<T>(inherit: false)
        select (service, method, mark);

    private static IEnumerable<Type> Line(Type type) => type == typeof(Service) ? [] : [type, .. Line(type.BaseType!)];
}
