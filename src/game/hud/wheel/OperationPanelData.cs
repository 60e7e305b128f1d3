using System.Numerics;
using Lantern.Engine;

namespace Lantern;

/// <summary>Mirrors the wheel for players who have the stick on the right.</summary>
public sealed class OperationPanelData : Component
{
    public static OperationPanelData? Instance;

    /// <summary>Parts that turn with it, so that they can be read.</summary>
    public List<Node> needToReversal = [];
    public Node? switchPlayer;
    public Node? switchMonster;

    public void Reversal(bool isToNormal)
    {
        var turned = new Vector3(0, isToNormal ? 0 : 180, 0);
        Node.LocalAngles = turned;
        // It turns around its corner of the screen, and has to stand in the other one.
        Node.LocalPosition = Node.LocalPosition with { X = isToNormal ? 0 : -Ui.Size.X };
        foreach (var part in needToReversal) part.LocalAngles = turned with { Z = part.LocalAngles.Z };
        if (switchMonster) switchMonster.LocalAngles = isToNormal ? new Vector3(0, 180, 334) : new Vector3(0, 0, 28);
        if (switchPlayer) switchPlayer.LocalAngles = isToNormal ? new Vector3(0, 180, 297) : new Vector3(0, 0, 66);
    }

    protected override void OnCreate() => Instance = this;

    protected override void OnFirstFrame() => needToReversal.AddRange(Node.GetAllBelow<QXButtonScale>().Select(button => button.Node));
}
