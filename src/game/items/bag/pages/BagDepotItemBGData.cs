namespace Lantern;

/// <summary>The ground of a slot that finds its place on a page by itself. It tells its logic of everything over the bus.</summary>
public sealed partial class BagDepotItemBGData : Component
{
    public const string Awoke = "BagDepotItemBG_Awake";
    public const string Ended = "BagDepotItemBG_OnDestroy";
    public const string Placed = "BagDepotItemBG_InitPos";
    public const string Tapped = "BagDepotItemBG_ExtendPos";
    public const string DragStarted = "BagDepotItemBG_DragStart";
    public const string DragEnded = "BagDepotItemBG_DragEnd";

    public object? Logic;

    public void InitPos(int pos, bool isSell) =>
        MsgDispatch.SendMsg(Placed, new Dictionary<string, object> { ["data"] = this, ["pos"] = pos, ["sell"] = isSell }, true);

    public void ExtendPos() => MsgDispatch.SendMsg(Tapped, this, true);

    public void DragStart() => MsgDispatch.SendMsg(DragStarted, this, true);

    public void DragEnd() => MsgDispatch.SendMsg(DragEnded, this, true);

    protected override void OnCreate()
    {
        Logic = HotInterface.InitObject("LogicLibrary.BagDepotItemBGLogic");
        MsgDispatch.SendMsg(Awoke, this, true);
    }

    protected override void OnDestroy() => MsgDispatch.SendMsg(Ended, this, true);
}
