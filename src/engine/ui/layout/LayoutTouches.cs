/*
 * Connects the events of a node to methods of its views that a layout names as text. LayoutBuilder
 * fills Views and Handlers, which must be done before OnCreate reads them. Bind finds the methods
 * once through Find and hangs a single Run on the event; Run then calls them in written order with
 * what the event carries, if anything.
 */
using System.Reflection;

namespace Lantern.Engine;

/// <summary>
/// Handlers that a layout names: <c>click="Buy"</c>, <c>click="Digit:3"</c>, several with semicolons. The nearest view that
/// has the method gets the call; it may take nothing, the node, or the text.
/// </summary>
public sealed class LayoutTouches : Component
{
    public List<Component> Views = [];

    /// <summary>Event and handler by turns.</summary>
    public List<string> Handlers = [];

    protected override void OnCreate()
    {
        // Steps by two, since each event name is followed by its handler text; the list must have
        // even length.
        for (var i = 0; i < Handlers.Count; i += 2) Bind(Handlers[i], Handlers[i + 1]);
    }

    private void Bind(string what, string handlers)
    {
        // Resolved now and not at the touch, so a wrong name is logged at creation. Its place is
        // taken by an empty call, and the other handlers still run.
        var calls = handlers.Split(';', StringSplitOptions.TrimEntries).Select(Find).ToArray();
        switch (what)
        {
            // Assigning replaces a handler that was set on this event before, while submit and
            // change below add to theirs.
            case "click": Touches.Clicked = _ => Run(); break;
            case "double": Touches.DoubleClicked = _ => Run(); break;
            case "press": Touches.Pressed = (_, down) => Run(down); break;
            case "drag": Touches.Dragged = (_, by) => Run(by); break;
            case "dragstart": Touches.DragStarted = _ => Run(); break;
            case "dragend": Touches.DragEnded = _ => Run(); break;
            case "dragout": Touches.DraggedOut = _ => Run(); break;
            case "submit": Node.Need<InputField>().Submitted += () => Run(); break;
            case "change":
                if (Node.Get<InputField>() is { } field) field.Changed += () => Run();
                if (Node.Get<Slider>() is { } slider) slider.Changed += () => Run();
                if (Node.Get<ScrollBar>() is { } bar) bar.Changed += () => Run();
                break;
        }

        void Run(object? value = null)
        {
            foreach (var call in calls) call(value);
        }
    }

    private TouchEvents Touches => TouchEvents.Of(Node);

    /// <summary>Also the private ones of a base class, whose layout this is.</summary>
    private static MethodInfo? Method(Type? view, string name) => view is null ? null
        : view.GetMethod(name, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic) ?? Method(view.BaseType, name);

    private Action<object?> Find(string handler)
    {
        // "Digit:3" is cut at 5 into Digit and 3. Only the first colon cuts, so the text may
        // contain more.
        var (name, text) = handler.IndexOf(':') is var cut and > 0 ? (handler[..cut], handler[(cut + 1)..]) : (handler, null);
        foreach (var view in Views)
        {
            if (Method(view.GetType(), name) is not { } method) continue;
            var takes = method.GetParameters();
            return value =>
            {
                // At most one argument is ever given, so a handler may have no more than one
                // parameter.
                object?[] given = takes.Length == 0 ? [] : [Suiting(takes[0].ParameterType, value)];
                // An exception from the handler comes out as it is, not wrapped by reflection.
                method.Invoke(view, BindingFlags.DoNotWrapExceptions, null, given, null);
            };
        }
        Log.Error($"No view of '{Node}' has a method {name}.", this);
        return _ => { };

        object? Suiting(Type type, object? value)
        {
            // The event's own value comes first, then the written text, then the node. A click
            // carries null, which is an instance of no type, so Digit:3 with an int parameter gets
            // 3; a press hands its bool to a bool parameter even if text is written.
            if (type.IsInstanceOfType(value)) return value;
            if (text is not null && type != typeof(Node)) return LayoutValues.Parse(type == typeof(object) ? typeof(string) : type, text);
            return type.IsInstanceOfType(Node) ? Node : null;
        }
    }
}
