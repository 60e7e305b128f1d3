using System.Reflection;

namespace Lantern.Practice;

/// <summary>States are stored under the short names of their classes, so two of one name would overwrite each other.</summary>
internal static class KeptNames
{
    private static readonly Lazy<Type[]> Own = new(() => In(Assembly.GetExecutingAssembly()));

    /// <summary>Reading all calls takes a moment, so it is done only when there are two classes of one name at all.</summary>
    public static void Check()
    {
        var made = Assembly.GetExecutingAssembly().GetTypes()
            .Where(type => type.IsClass && !type.Name.Contains('<') && type.GetConstructor(Type.EmptyTypes) is not null);
        if (made.CountBy(type => type.Name).Any(name => name.Value > 1)) Check(Own.Value);
    }

    public static void Check(IEnumerable<Type> kept)
    {
        if (kept.GroupBy(type => type.Name).FirstOrDefault(same => same.Count() > 1) is { } twins) throw Clash(twins);
    }

    public static InvalidOperationException Clash(IEnumerable<Type> twins) =>
        new($"{string.Join(" and ", twins.Select(type => type.FullName))} would be kept under one name. Rename the newer one.");

    /// <summary>Every class that some code asks to have kept, read from the list of the generic calls that it makes.</summary>
    public static Type[] In(Assembly code)
    {
        const int FirstGenericCall = 0x2B000001;
        var kept = new HashSet<Type>();
        for (var token = FirstGenericCall; ; token++)
        {
            try
            {
                var call = code.ManifestModule.ResolveMethod(token)!;
                if (call.Name is nameof(Player.Keep) or nameof(Player.Today)) kept.Add(call.GetGenericArguments()[0]);
            }
            catch (ArgumentOutOfRangeException)
            {
                return [.. kept];
            }
            catch (Exception error) when (error is ArgumentException or BadImageFormatException)
            {
                // It only passes a type parameter on. Those are found out when they meet.
            }
        }
    }
}
