using System.Numerics;

namespace Lantern.Engine;

/// <summary>Keeps its node at an edge or corner of the screen, whatever its size.</summary>
public sealed class Anchor : Component
{
    [Copied] public Pivot Side { get; set; } = Pivot.Centre;

    /// <summary>From that point, in units, y up.</summary>
    [Copied] public Vector2 Offset { get; set; }

    private Vector2 lastSize;

    protected override void OnEnable() => lastSize = default;

    protected override void OnLateUpdate()
    {
        if (lastSize == Ui.Size) return;
        lastSize = Ui.Size;
        Apply();
    }

    public void Apply()
    {
        var place = (Side.Share() - new Vector2(0.5f)) * Ui.Size + Offset;
        Node.Position = Ui.Camera.Node.Position with { Z = Node.Position.Z } + new Vector3(place, 0);
    }
}
