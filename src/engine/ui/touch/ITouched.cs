using System.Numerics;

namespace Lantern.Engine;

/// <summary>A component that reacts to fingers on its node. All of a node's hear of everything.</summary>
public interface ITouched
{
    /// <summary>A drag here is its own business; else it moves the list that the node stands in.</summary>
    bool TakesDrags => false;

    /// <summary>The second of two quick clicks counts here, too, if the first one met another such node, which has gone since.</summary>
    bool TakesEachClick => false;

    /// <summary>A finger came down on the node (true), or the one that did was lifted anywhere (false).</summary>
    void OnPress(bool down) { }

    /// <summary>Lifted over the same node without having moved much.</summary>
    void OnClick() { }

    /// <summary>The second click within 0.3 s; both clicks were told too.</summary>
    void OnDoubleClick() { }

    void OnDragStart() { }

    /// <param name="delta">In interface units, y up.</param>
    void OnDrag(Vector2 delta) { }

    void OnDragEnd() { }

    /// <summary>The finger left the node that it had pressed.</summary>
    void OnDragOut() { }

    void OnHover(bool over) { }
}
