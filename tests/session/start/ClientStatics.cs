using System.Reflection;
using System.Runtime.CompilerServices;
using Lantern.Engine;

namespace Lantern.Tests;

/// <summary>The end of a scene is the end of its client: the next one finds every static field as a new process would.</summary>
internal static class ClientStatics
{
    [ModuleInitializer]
    internal static void Watch()
    {
        var states = Classes.Projects.Where(IsOfTheClient).SelectMany(project => project.GetTypes())
            .Where(type => !type.ContainsGenericParameters && !type.IsEnum && !type.IsInterface && !type.IsDefined(typeof(CompilerGeneratedAttribute)))
            .Where(type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Any(field => !field.IsLiteral))
            .Select(type => new StaticState(type))
            .ToList();
        Scene.Ended += () =>
        {
            states.ForEach(state => state.Restore());
            // The window outlasts a scene, but not a test that has changed its shape.
            Ui.Pixels = Camera.Screen = new(Ui.DesignWidth, Ui.DesignHeight);
        };
    }

    private static bool IsOfTheClient(Assembly project) => project == typeof(Global).Assembly
        || project.GetCustomAttributes<AssemblyMetadataAttribute>().Any(mark => mark.Key == "Area");
}
