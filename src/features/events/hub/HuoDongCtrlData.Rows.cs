using GameActivity;

namespace Lantern;

// The content of the page: rows, or the things of one gift; and what its buttons do.
public sealed partial class HuoDongCtrlData
{
    private const int Exchange = 7, Empty = 8;
    private const int PerLine = 3;

    /// <summary>These sell a limited number of each thing.</summary>
    private static readonly int[] Limited = [20091, 20092, 20093];

    public bool isShowSpecial;
    public readonly Dictionary<int, int> subIDDic = [];
    public readonly Dictionary<int, Node> subObjs = [];
    public readonly List<int> needSortConfigList = [];

    private int shownId;

    private NotifyRewardInfo? First => info?.rewardInfo.FirstOrDefault();

    public void ShowPanel()
    {
        otherObj.SetActive(false);
        block_go.SetActive(true);
        SpecialObj.Node.SetActive(false);
        UITextureManager.Instance.ClearTexture(BigBG);
        if (info?.nInfo is not { } page) return;
        Arrange(info.rewardInfo, row => row.changeInfo?.nState switch { 1 => 0, 2 => 1, _ => 2 });
        curID = page.nID;
        ChangeLeftBtnSelectBg();
        subIDDic.Clear();
        foreach (var row in info.rewardInfo)
        {
            if (row.changeInfo is { } change) subIDDic[change.nSubID] = curID;
        }
        if (page.nType == Empty) return;
        if (page.nType is 4 or 5) ShowSpecial();
        else if (info.rewardInfo.Count > 0) Showother();
    }

    public void Showother()
    {
        if (Kind == FreeOffer)
        {
            ShowSpecial();
            return;
        }
        isShowSpecial = false;
        foreach (var part in zeroCost) part.SetActive(false);
        foreach (var part in normalActivity) part.SetActive(true);
        block_go.SetActive(false);
        otherObj.SetActive(true);
        if (IsNeedSort(curID)) info!.rewardInfo.Sort(ComparedReward);
        subObjs.Clear();
        Rows.Fill(otherGrid, ObjTemplate, info!.rewardInfo, (cell, row, _) => InitSub(row, cell));
        // The answer to a purchase leaves the list where it is.
        if (shownId != curID) otherPanel.ResetPosition();
        shownId = curID;
    }

    /// <summary>The things of the first row, and one button for them.</summary>
    public void ShowSpecial()
    {
        isShowSpecial = true;
        var free = Kind == FreeOffer;
        foreach (var part in zeroCost) part.SetActive(free);
        foreach (var part in normalActivity) part.SetActive(!free);
        SpecialObj.Node.SetActive(true);
        SpecialObj.MaxPerLine = free ? PerLine : 0;
        if (zeroBuyItemPosDic.TryGetValue(curID, out var place) && free) SpecialObj.Node.LocalPosition = place;
        ItemCell.Fill(SpecialObj, HuoDongRowView.Awards(First?.rewardList ?? []));
    }

    public void InitSub(NotifyRewardInfo row, Node cell)
    {
        var change = row.changeInfo ?? new NotifyActivityChange();
        cell.Name = change.nSubID.ToString();
        subObjs[change.nSubID] = cell;
        cell.Get<HuoDongRowView>()!.Show(row, AddSpace(row.despText ?? ""), Kind == Exchange, Kind == Ranking);
        FreshButton(change.nState, cell, change);
    }

    public void UpdateActiveChange(NotifyActivityChange change)
    {
        if (info?.rewardInfo.Find(row => row.changeInfo?.nSubID == change.nSubID) is { changeInfo: { } kept }) kept.nState = change.nState;
        if (isShowSpecial)
        {
            FreshButton(change.nState);
            return;
        }
        if (subObjs.TryGetValue(change.nSubID, out var cell)) FreshButton(change.nState, cell, change);
        if (info is null || !IsNeedSort(curID)) return;
        info.rewardInfo.Sort(ComparedReward);
        foreach (var (i, row) in info.rewardInfo.Index())
        {
            if (subObjs.TryGetValue(row.changeInfo?.nSubID ?? 0, out var moved)) moved.SiblingIndex = i;
        }
        otherGrid.Reposition();
        otherPanel.ResetPosition();
    }

    /// <summary>Of a row, or of the whole page.</summary>
    public void FreshButton(int state, Node? row = null, NotifyActivityChange? change = null)
    {
        var look = HuoDongButton.Of(state, Kind == FreeOffer);
        if (!row)
        {
            look.Show(topBT, topGot_spr);
            topRed_go.SetActive(look.State == RewardState.Ready);
            topGot_spr.Node.LocalPosition = topBT.LocalPosition;
            return;
        }
        var view = row.Get<HuoDongRowView>()!;
        view.ShowState(look, () =>
        {
            if (look.IsClickable) LQ_Click(row);
        });
        if (change is not null && Limited.Contains(curID)) view.ShowLimit(change, state != 2 && change.nTotalCnt > 0);
    }

    public void LQ_Click(Node sender)
    {
        Global.OpenCloseSound();
        if (sender.Get<HuoDongRowView>()!.Caption.Contains(Global.GetTip("H_D_C_D_11389"))) Leave(Functions.Recharge);
        else Press(curID, sender.Name.QXToInt());
    }

    public void TopButton_Click()
    {
        Global.OpenCloseSound();
        if (header is null) return;
        var caption = topBT.GetBelow<Label>()!.Text;
        switch (header.nType)
        {
            case 4 or 5 when caption.Contains(Global.GetTip("M_P_recharge")): Leave(Functions.Recharge); break;
            case 4 or 5 when caption.Contains(Global.GetTip("VIPT_1")): Leave(Functions.Goods); break;
            case 4 or 5 or FreeOffer when First?.changeInfo is { } first:
                if (HuoDongButton.Of(first.nState, Kind == FreeOffer).IsClickable) Press(curID, first.nSubID);
                break;
            case 6 when info?.nInfo is { openUIDSpecified: true } page: Leave(page.openUID); break;
            case Ranking when header.openRankIDSpecified: UIManager.OpenPanel("actrankpanel", header.openRankID); break;
        }
    }

    /// <summary>Whether its rows stay in order when one of them changes.</summary>
    public bool IsNeedSort(int id)
    {
        if (needSortConfigList.Count == 0 && JsonDB.Get_global_configDB("NEEDSORT_ACTIVITY_IDLIST") is { } list)
        {
            needSortConfigList.AddRange(list._var.Split('|').Select(part => part.QXToInt()));
        }
        return needSortConfigList.Contains(id);
    }

    public int ComparedReward(NotifyRewardInfo left, NotifyRewardInfo right) =>
        (ChangeStateNum(left.changeInfo?.nState ?? 0), left.changeInfo?.nSubID ?? 0)
        .CompareTo((ChangeStateNum(right.changeInfo?.nState ?? 0), right.changeInfo?.nSubID ?? 0));

    public int ChangeStateNum(int state) => state switch { 1 => 0, 2 => 2, _ => 1 };

    public int Subid2nid(int subid) => subIDDic.GetValueOrDefault(subid);

    /// <summary>For scripts to patch.</summary>
    public void CreatLButtons() { }

    public void LButton_Click(Node sender)
    {
        Global.OpenCloseSound();
        if (sender.Name.Split('_') is [var system, var activity, ..] && activity != curID.ToString()) SendMsg(system, 200, activity);
    }

    public void ChangeLeftBtnSelectBg()
    {
        if (!btObjs.ContainsKey(curID)) return;
        foreach (var (id, button) in btObjs)
        {
            if (button.Find("kuang").OrNull()?.Get<Sprite>() is not { } ground) continue;
            if (button.Find("Label").OrNull()?.Get<Label>() is not { } name) continue;
            ground.SpriteName = id == curID ? "btn_yyhd_xzaj" : "btn_yyhd_aj";
            ground.MakePixelPerfect();
            name.EffectColour = id == curID ? ColorFormatHelper.CreateColor(152, 55, 23) : ColorFormatHelper.CreateColor(97, 74, 76);
        }
    }

    public void OnUpdateRedPoint(object? param)
    {
        foreach (var (id, point) in btRedPoints)
        {
            if (param is null or -1 || param is int changed && changed == id) point.SetActive(RedPointTipsData.HasRedPoint(id));
        }
    }

    private static void Arrange(List<NotifyRewardInfo> rows, Func<NotifyRewardInfo, int> place)
    {
        var arranged = rows.OrderBy(place).ToArray();
        rows.Clear();
        rows.AddRange(arranged);
    }

    private static void Press(int activity, int row) =>
        ToServer.GameActivity.PressButtonOfActivityRow(new() { nActType = activity, nSubID = row });

    /// <summary>Closes the page, or the hub around it, and leads on.</summary>
    private void Leave(int function)
    {
        Close();
        UIManager.GetInstance().Close(GameActivityAllPanelView.PanelName);
        SystemOpenUtil.OpenPanel(function);
    }

    private void ShowTopButton(int kind)
    {
        var state = kind switch { 1 or Ranking => 10, 6 => 11, 4 or 5 or FreeOffer => First?.changeInfo?.nState ?? 0, _ => -1 };
        topBT.SetActive(state >= 0);
        topGot_spr.Node.SetActive(false);
        topBT.LocalPosition = kind is 4 or 5 or FreeOffer ? BelowGift : InHead;
        if (state >= 0) FreshButton(state);
    }
}
