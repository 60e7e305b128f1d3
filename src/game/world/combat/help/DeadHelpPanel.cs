/*
 * Collects calls for help in the static msgDic and lists them while the panel is open. AddParam
 * stores a call and then sends Added or Changed, on which an open panel adds or refreshes an item.
 * OnFirstFrame picks up the calls that came earlier and drops those whose time is over. An item
 * whose countdown ends goes through DeleteItem, which also forgets the call and closes the panel
 * after the last one.
 */
using DeadHelpSysSpace;

namespace Lantern;

/// <summary>Players who lie dead somewhere and call for help. The calls are kept while the panel is closed.</summary>
public sealed partial class DeadHelpPanel : CustomBehavior
{
    private const string PanelName = "deadhelppanel";
    private const string Added = "DeadHelpPanel_AddParam";
    private const string Changed = "DeadHelpPanel_RefreshParam";
    private const int Help = 99;

    /// <summary>Callers by the number of their call.</summary>
    public static readonly Dictionary<int, HelpPlayerData> msgDic = [];

    public readonly List<DeadHelpItem> itemList = [];

    /// <summary>
    /// Static, so it subscribes once and not for each panel. The handler is bound to this one
    /// dictionary, which therefore must not be replaced.
    /// </summary>
    static DeadHelpPanel() => Scene.Ended += msgDic.Clear;

    public static void AddParam(DeadHelpData data)
    {
        // Asked before the write, after which the key is known in any case.
        var known = msgDic.ContainsKey(data.nIndex);
        msgDic[data.nIndex] = data.playerInfo!;
        MsgDispatch.SendMsg(known ? Changed : Added, data);
    }

    public static void DeleteParam(int index)
    {
        if (!msgDic.Remove(index)) LoggerHelper.Debug("No call for help " + index);
    }

    public static void ClearParam() => msgDic.Clear();

    public void OnHelp() => Global.ShowHelp(Help);

    public void OnClose() => UIManager.GetInstance().Close(PanelName);

    /// <summary>Its time is over.</summary>
    public void DeleteItem(DeadHelpItem item)
    {
        DeleteParam(item.GetIndex());
        // Taken out before the count below, so that the last item leaves 0 and closes the panel.
        itemList.Remove(item);
        item.Node.Destroy();
        if (itemList.Count == 0) OnClose();
        else itemGrid.Reposition();
    }

    protected override void OnCreate()
    {
        this.Listen<DeadHelpData>(Added, OnAddParam);
        this.Listen<DeadHelpData>(Changed, OnRefreshParam);
        var title = Global.GetTip("D_H_P_11308");
        var frame = PubBgPrefabView.BuildPubBgPrefabParam(title, pubParent, OnClose, PubBgPrefabType.BgType1, 1056, 662);
        MsgDispatch.SendMsg(LocalMsgType.SHOW_PUBBGPREFAB, frame, true);
    }

    protected override void OnFirstFrame()
    {
        var now = TimerManager.GetUnixTimeStamp();
        // Goes over a copy, as DeleteParam takes calls out of msgDic meanwhile.
        foreach (var (index, caller) in msgDic.ToArray())
        {
            // A call that ends at this very second is already over.
            if (now < caller.nOsEndTime) Add(index, caller);
            else DeleteParam(index);
        }
        ShowReward();
    }

    private void Add(int index, HelpPlayerData caller)
    {
        // A call that arrives between OnCreate and the first frame comes twice, by message and
        // from msgDic.
        if (itemList.Exists(item => item.GetIndex() == index)) return;
        var copy = itemTemplate.Copy(itemGrid.Node);
        copy.SetActive(true);
        var item = copy.Get<DeadHelpItem>()!;
        // Listed before Init starts the countdown, whose end has to find the item here.
        itemList.Add(item);
        item.Init(this, index, caller);
        itemGrid.Reposition();
    }

    private void OnAddParam(DeadHelpData call) => Add(call.nIndex, call.playerInfo!);

    private void OnRefreshParam(DeadHelpData call)
    {
        // A call without an item on show is passed over; its new data is in msgDic already.
        foreach (var item in itemList.Where(item => item.GetIndex() == call.nIndex)) item.Init(this, call.nIndex, call.playerInfo!);
    }

    private void ShowReward()
    {
        var gifts = JsonDB.Get_DeadHelpSysDB(1)?._tohelpgift ?? "";
        // Type numbers with a bar between them: "11|12" makes two cells.
        foreach (var gift in StringHelper.SplitString(gifts, '|')) CreateRewardItem(gift.QXToInt());
        rewardItemTran.Reposition();
    }

    private void CreateRewardItem(int typeID)
    {
        var cell = new UtilItemParam { mParent = rewardItemTran.Node, mTypeID = typeID, ShowTag = true };
        MsgDispatch.SendMsg(LocalMsgType.BUILDPUBLICITEM, cell, true);
    }
}
