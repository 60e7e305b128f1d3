using LogicLibrary;

namespace Lantern;

/// <summary>The fights with other players: who struck the player down, and whom he did.</summary>
public sealed partial class KillrecordPanelData : QXBaseData
{
    public DataCallLogic? LogicStart;
    public DataCallLogic? LogicOnDestroy;
    public DataCallLogic? LogicChourenClick;
    public DataCallLogic? LogicJishaClick;
    public DataCallLogic? LogicOnClose;

    public Colour selectLabColor, unSelectLabColor;

    public void ChourenClick() => LogicChourenClick?.Invoke(null);

    public void JishaClick() => LogicJishaClick?.Invoke(null);

    public void DetermineClick() => LogicOnClose?.Invoke(null);

    protected override void OnCreate()
    {
        LoadLogic("KillrecordLogic");
        MsgDispatch.SendMsg(KillrecordLogic.Awoke, this, true);
    }

    protected override void OnFirstFrame() => LogicStart?.Invoke(null);

    protected override void OnDestroy() => LogicOnDestroy?.Invoke(null);
}
