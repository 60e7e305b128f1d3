using LogicLibrary;

namespace Lantern;

/// <summary>Mirrors the wheel for players who have the stick on the right.</summary>
public sealed class OperationPanelData : QXBaseData
{
    public static OperationPanelData? Instance;

    /// <summary>Parts that turn with it, so that they can be read.</summary>
    public List<Node> needToReversal = [];
    public Node? switchPlayer;
    public Node? switchMonster;

    public void Reversal(bool isToNormal) => CallMethodOneParam(nameof(OperationPanelLogic.Reversal), isToNormal);

    protected override void OnCreate()
    {
        LoadLogic(nameof(OperationPanelLogic));
        CallMethodOneParam(nameof(OperationPanelLogic.Bind), this);
    }

    protected override void OnFirstFrame() => needToReversal.AddRange(Node.GetAllBelow<QXButtonScale>().Select(button => button.Node));
}
