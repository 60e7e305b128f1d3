using System.Reflection;

namespace Lantern;

/// <summary>A method that a developers' panel has a button for.</summary>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class TestButtonAttribute(string caption) : Attribute
{
    public string Caption => caption;
}

/// <summary>
/// Gives a component what it needs to be used on the screen: a field to type in for each of its input fields that is not there,
/// and a button for each marked method.
/// </summary>
internal static class TestForm
{
    private const int Columns = 5;
    private const float Width = 230;
    private const float Height = 44;

    public static void Build(Component tool)
    {
        var missing = tool.GetType().GetFields()
            .Where(field => field.FieldType == typeof(InputField) && field.GetValue(tool) is null)
            .ToArray();
        if (missing.Length == 0) return;
        var at = 0;
        foreach (var method in tool.GetType().GetMethods())
        {
            if (method.GetCustomAttribute<TestButtonAttribute>() is not { } button) continue;
            TestWidgets.Button(tool.Node, Cell(at++), button.Caption, method.CreateDelegate<Action>(tool));
        }
        at = (at + Columns - 1) / Columns * Columns;
        foreach (var field in missing) field.SetValue(tool, TestWidgets.Input(tool.Node, Cell(at++), CaptionOf(field)));
    }

    private static string CaptionOf(FieldInfo field) => field.Name.Replace("Input", "").Replace("_ip", "").Replace('_', ' ');

    private static Rectangle Cell(int index)
    {
        var x = (index % Columns - (Columns - 1) / 2f) * (Width + 12);
        var y = 300 - index / Columns * (Height + 10);
        return Rectangle.Around(new(x, y), new(Width, Height));
    }
}
