namespace Lantern;

/// <summary>What a team may roll for, a row each. It closes with the last of them.</summary>
public sealed partial class TeamPickData : CustomBehavior
{
    public const string panelName = "teampickpanel";

    private const int Window = 54, Offered = 1, Withdrawn = 2;

    /// <summary>The rows by the keys of their offers.</summary>
    public readonly Dictionary<int, TeamPickItemData> cacheItems = [];

    public override void Init(object? param) => MakeItems(param as TeamPickUp.sPickInfos);

    public void CommonLuaMsg(object? message)
    {
        if (BusParam.Get<int>(message, "windowid") != Window) return;
        var record = BusParam.Get<Stream>(message, "msg");
        switch (BusParam.Get<int>(message, "talkid"))
        {
            case Offered: MakeItems(Global.ProtoDeserialize<TeamPickUp.sPickInfos>(record)); break;
            case Withdrawn: RemoveItem(Global.ProtoDeserialize<TeamPickUp.sRemoveItem>(record)); break;
        }
    }

    /// <summary>An offer that is shown already keeps its row and its time.</summary>
    public void MakeItems(TeamPickUp.sPickInfos? offers)
    {
        foreach (var offer in offers?.sItemList ?? [])
        {
            if (cacheItems.ContainsKey(offer.sItemKey)) continue;
            var row = TeamPickPanelItem_pref.Copy(ItemParent_grid.Node);
            row.SetActive(true);
            cacheItems[offer.sItemKey] = row.Get<TeamPickItemData>()!;
            cacheItems[offer.sItemKey].SetItem(offer);
        }
        ItemParent_grid.Reposition();
    }

    public void RemoveItem(TeamPickUp.sRemoveItem? gone)
    {
        foreach (var key in gone?.sRemoveKey ?? [])
        {
            if (!cacheItems.Remove(key, out var row)) continue;
            row.Node.SetActive(false);
            row.Node.Destroy();
        }
        ItemParent_grid.Reposition();
        if (cacheItems.Count == 0) ClosePanel();
    }

    public void ClosePanel() => UIManager.GetInstance().Close(panelName);

    protected override void OnCreate()
    {
        this.Listen<object?>(InterProtocol.cResCommonLuaMsg, CommonLuaMsg);
        this.Listen(LocalMsgType.BACKLOGIN, ClosePanel);
        this.Listen(LocalMsgType.BACKSELECTCHAR, ClosePanel);
        this.Listen(LocalMsgType.DISCONNECT, ClosePanel);
    }
}
