/*
 * Turns a row of the route catalogue and a class of the project into the statement that registers
 * the route. RouteGenerator calls Of for each class whose name a Route gives, and drops the nulls.
 * Of picks the best overload by Fit, works out the object to call it on, and has Argument and
 * ValueOf write what is passed from the message.
 */
using Microsoft.CodeAnalysis;

namespace Lantern.Generators;

/// <summary>A line of the catalogue that names a class.</summary>
internal sealed class Route(string[] cells) : IEquatable<Route>
{
    /// <summary>
    /// Equality and hash code both rest on the whole row, so they agree and a change in any cell
    /// makes another route.
    /// </summary>
    private readonly string _line = string.Join(",", cells);

    public string Window { get; } = cells[0];
    public string Talk { get; } = cells[1];
    public string Order { get; } = cells[2];
    public string Class { get; } = cells[3];
    public string Operation { get; } = cells[4];
    public string Record { get; } = cells[5];
    public string Log { get; } = cells[6];

    public bool Equals(Route? other) => other?._line == _line;

    public override bool Equals(object? other) => Equals(other as Route);

    public override int GetHashCode() => _line.GetHashCode();
}

/// <summary>Writes how an operation is reached and what it is given.</summary>
internal static class RouteCall
{
    /// <summary>Null while the class has no such operation.</summary>
    public static string? Of(INamedTypeSymbol type, Route route, Compilation compilation)
    {
        // GetMembers leaves out inherited methods, so the bases are walked too, from the class
        // upwards. Only methods with one parameter or none can be called.
        var overloads = WithBases(type).SelectMany(each => each.GetMembers(route.Operation)).OfType<IMethodSymbol>()
            .Where(method => method.Parameters.Length < 2);
        // The sort is stable, so on a tie the method nearest to the class itself wins. Even one
        // rated -1 is taken when there is no better.
        if (overloads.OrderByDescending(method => Fit(method, route)).FirstOrDefault() is not { } method) return null;
        var name = type.ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat);
        // A static method needs only the class; otherwise the receiver is the session, a model
        // from the manager, or the singleton of the class. The singleton is recognised below by
        // the ending of this text, which adds the null check, so that ending has to stay.
        var target = method.IsStatic ? name
            : Derives(type, "InterClient") ? "session"
            : Derives(type, "ModelBase") ? $"global::Lantern.ModelManager.Instance.Get<{name}>()"
            : $"{name}.{(type.GetMembers("instance").IsEmpty ? "Instance" : "instance")}";
        var argument = method.Parameters.Length == 0 ? "" : Argument(method.Parameters[0].Type, route.Record, compilation);
        var log = route.Log.Length == 0 ? "" : $", \"{route.Log}\"";
        var call = $"{target}.{route.Operation}({argument})";
        // What the message is for may not be there yet.
        if (target.EndsWith("nstance")) call = $"{{ if ({target} is {{ }} one) one.{route.Operation}({argument}); }}";
        // Window, Talk and Order go in bare and must be valid C# expressions; the log text is
        // quoted, and left out when empty.
        return $"routes.Add({route.Window}, {route.Talk}, {route.Order}, static (session, message) => {call}{log});";
    }

    /// <summary>Best is the overload that takes the record, worst one that takes another.</summary>
    private static int Fit(IMethodSymbol method, Route route)
    {
        // For the record Shop.Item, Show(Shop.Item) rates 2, Show(int) 1, Show() 0 and
        // Show(Shop.Other) -1. Without a record, Show() rates 2.
        if (method.Parameters.Length == 0) return route.Record is "" or "none" ? 2 : 0;
        var type = method.Parameters[0].Type;
        if (!Derives(type, "ProtoRecord")) return 1;
        return type.ToDisplayString().TrimEnd('?') == route.Record ? 2 : -1;
    }

    private static string Argument(ITypeSymbol type, string record, Compilation compilation)
    {
        // Asks for the record type that the method declares, not the one in the route.
        if (Derives(type, "ProtoRecord")) return $"message.Record<{type.ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat)}>()";
        return type.ToDisplayString(SymbolDisplayFormat.MinimallyQualifiedFormat).TrimEnd('?') switch
        {
            "Stream" or "object" => "message.msg",
            "bool" => "true",
            "string" when record == "text" => "message.Text",
            _ => $"message.Record<global::{record}>(){ValueOf(type, record, compilation)}",
        };
    }

    /// <summary>An operation may take the one value of that type that its record carries.</summary>
    private static string ValueOf(ITypeSymbol type, string record, Compilation compilation)
    {
        // The first property of exactly that type wins: for an int parameter and a record with an
        // int Count, the call passes .Count. Without a match the record itself is passed.
        var value = compilation.GetTypeByMetadataName(record)?.GetMembers().OfType<IPropertySymbol>()
            .FirstOrDefault(property => SymbolEqualityComparer.Default.Equals(property.Type, type));
        return value is null ? "" : "." + value.Name;
    }

    /// <summary>
    /// Compares the simple name without its namespace, and the type itself counts as well as its
    /// bases.
    /// </summary>
    private static bool Derives(ITypeSymbol type, string name) => WithBases(type).Any(each => each.Name == name);

    private static IEnumerable<ITypeSymbol> WithBases(ITypeSymbol? type)
    {
        for (; type is not null; type = type.BaseType) yield return type;
    }
}
