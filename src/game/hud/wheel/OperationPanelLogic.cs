/*
 * Turns the whole wheel by half a turn to mirror it, then turns its parts so that they stay
 * readable.
 */
using System.Numerics;
using Lantern;

namespace LogicLibrary;

public sealed class OperationPanelLogic
{
    public OperationPanelData operationPanel = null!;

    public void Bind(OperationPanelData view) => OperationPanelData.Instance = operationPanel = view;

    public void Reversal(bool isToNormal)
    {
        var (root, turned) = (operationPanel.Node, new Vector3(0, isToNormal ? 0 : 180, 0));
        root.LocalAngles = turned;
        // It turns around its corner of the screen, and has to stand in the other one.
        root.LocalPosition = root.LocalPosition with { X = isToNormal ? 0 : -Ui.Size.X };
        // Root and part each turn by 180 around Y, which adds up to a full turn; the part's own Z
        // tilt is kept.
        foreach (var part in operationPanel.needToReversal) part.LocalAngles = turned with { Z = part.LocalAngles.Z };
        // Runs after the loop, so a switch that is also among the parts ends up with the angles
        // set here.
        if (isToNormal) SpecialReversalToNormal();
        else SpecialReversalToEeverse();
    }

    public void SpecialReversalToNormal() => Tilt(new Vector3(0, 180, 334), new Vector3(0, 180, 297));

    public void SpecialReversalToEeverse() => Tilt(new Vector3(0, 0, 28), new Vector3(0, 0, 66));

    private void Tilt(Vector3 monster, Vector3 player)
    {
        if (operationPanel.switchMonster) operationPanel.switchMonster.LocalAngles = monster;
        if (operationPanel.switchPlayer) operationPanel.switchPlayer.LocalAngles = player;
    }
}
