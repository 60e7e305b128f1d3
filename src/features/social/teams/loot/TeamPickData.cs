namespace Lantern;

/// <summary>What a team may roll for, a row each. It closes with the last of them.</summary>
public sealed partial class TeamPickData : CustomBehavior
{
    public const string panelName = "teampickpanel";

    private const int Window = 54, Offered = 1, Withdrawn = 2;

    /// <summary>The rows by the keys of their offers.</summary>
    public readonly Dictionary<int, TeamPickItemData> cacheItems = [];

    private int arrangedFor;

    public override bool StandsAside => true;

    /// <summary>So many leave the buttons below them free. One of those is there only beside people.</summary>
    private static int Places => LittleChatPanelData.Instance is { Destroyed: false, NPCTalkButton.Active: true } ? 3 : 5;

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
        Arrange();
    }

    public void RemoveItem(TeamPickUp.sRemoveItem? gone)
    {
        foreach (var key in gone?.sRemoveKey ?? [])
        {
            if (!cacheItems.Remove(key, out var row)) continue;
            row.Node.SetActive(false);
            row.Node.Destroy();
        }
        Arrange();
        if (cacheItems.Count == 0) ClosePanel();
    }

    public void ClosePanel() => UIManager.GetInstance().Close(panelName);

    protected override void OnCreate()
    {
        UIManager.GetInstance().Keepers.Add(Stays);
        this.Listen<object?>(InterProtocol.cResCommonLuaMsg, CommonLuaMsg);
        this.Listen(LocalMsgType.BACKLOGIN, ClosePanel);
        this.Listen(LocalMsgType.BACKSELECTCHAR, ClosePanel);
        this.Listen(LocalMsgType.DISCONNECT, ClosePanel);
        // Nobody would withdraw them from whoever comes back.
        this.Listen(LocalMsgType.ResetGameData, ClosePanel);
    }

    /// <summary>Whoever speaks is not covered.</summary>
    protected override void OnLateUpdate()
    {
        ItemParent_grid.Node.SetParent(StoryManager.IsTalking ? inTalk_tf : usual_tf);
        if (arrangedFor != Places) Arrange();
    }

    /// <summary>A journey closes all other panels, and whoever wanted to pass would roll in the end.</summary>
    private static bool Stays(string panel) => panel == panelName;

    /// <summary>The oldest first. Those for whom there is no place wait, and roll by themselves if they get none in time.</summary>
    private void Arrange()
    {
        arrangedFor = Places;
        foreach (var (i, row) in cacheItems.Values.OrderBy(row => row.Node.SiblingIndex).Index()) row.Node.SetActive(i < arrangedFor);
        ItemParent_grid.Reposition();
    }
}
