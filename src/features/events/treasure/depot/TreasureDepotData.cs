using LogicLibrary;

namespace Lantern;

/// <summary>What the hunts have found, until he takes it. Its logic fills the callbacks.</summary>
public sealed partial class TreasureDepotData : Component
{
    public Node? mItemPrefab;
    public object? Logic;

    public DataCallLogic? LogicStart;
    public DataCallLogic? LogicOnDestroy;
    public DataCallLogic? LogicClick_All;
    public DataCallLogic? LogicClick_Equip;
    public DataCallLogic? LogicClick_Gem;
    public DataCallLogic? LogicClick_Item;
    public DataCallLogic? LogicClick_Refresh;
    public DataCallLogic? LogicClick_OneKey;
    public DataCallLogic? LogicDragStart;
    public DataCallLogic? LogicDragEnd;

    public void Click_All() => LogicClick_All?.Invoke(this);

    public void Click_Equip() => LogicClick_Equip?.Invoke(this);

    public void Click_Gem() => LogicClick_Gem?.Invoke(this);

    public void Click_Item() => LogicClick_Item?.Invoke(this);

    public void Click_Refresh() => LogicClick_Refresh?.Invoke(this);

    public void Click_OneKey()
    {
        MsgDispatch.SendMsg("TreasureDepot_Click_OneKey", null, true);
        LogicClick_OneKey?.Invoke(this);
    }

    public void DragStart() => LogicDragStart?.Invoke(this);

    public void DragEnd() => LogicDragEnd?.Invoke(this);

    protected override void OnCreate()
    {
        Logic = HotInterface.InitObject("LogicLibrary.TreasureDepotLogic");
        MsgDispatch.SendMsg(TreasureDepotLogic.Awoke, this, true);
    }

    protected override void OnFirstFrame() => LogicStart?.Invoke(this);

    protected override void OnDestroy() => LogicOnDestroy?.Invoke(this);
}
