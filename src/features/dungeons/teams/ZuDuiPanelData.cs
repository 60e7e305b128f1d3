using LogicLibrary;
using Step = LogicLibrary.GuideManagerLogic.GuideIdentify;

namespace Lantern;

/// <summary>The deep mine: dungeons behind each other for a team, each open to whoever has won the one before.</summary>
public sealed partial class ZuDuiPanelData : Component
{
    public const string BuyTimesTip = "TIP_ANCIENTBLOOD_BUYTIMES", AncientBloodTip = "TIP_TEAM_ANCIENTBLOOD";

    private const int Window = 28, State = 1, NoTeam = 4, Help = 40;

    public readonly List<ZuDuiItemData> ItemDataList = [];

    public int curIndex, mSmall_type;
    public int selectTypeId = ExperiencePanelLogic.EXPERIENCE_TEAM_ANCIENTBLOOD;
    public Action? challengeAction;
    public Action<int>? teamAciton;

    /// <summary>The next answer chooses the dungeon that is due; one after a purchase leaves the choice alone.</summary>
    private bool choosesDue;

    private static ExperiencePanelLogic logic => ExperiencePanelLogic.Instance;

    /// <summary>Its entry was chosen.</summary>
    public void InitData()
    {
        LoadJson();
        tip_lbl.Text = Global.GetTip(AncientBloodTip);
    }

    public void LoadJson()
    {
        choosesDue = true;
        ToServer.zdfb.TeamDungeons();
    }

    public void ItemSelectClick(ZuDuiItemData row)
    {
        curIndex = row.mIndex;
        SetTimes(row.mfreetime, row.mheaptime);
        SetAward(row.awardInfo);
        (challengeAction, teamAciton) = (row.TiaoZhan_Click, row.CreateTeam);
        SetSelected(row.mIndex);
    }

    public void SetTimes(int freeTimes, int helpTimes) =>
        (normalGetCount_lbl.Text, helpGiftCount_lbl.Text) = (ExpeditionPane.Left(freeTimes), ExpeditionPane.Left(helpTimes));

    public void SetAward(List<CommonAwardInfo> awards) => logic.SetAwardItemList(awardGrid_grid, awards);

    public void SetSelected(int index)
    {
        foreach (var row in ItemDataList) row.SetSelected(row.mIndex == index);
    }

    public void HelpClick() => logic.ShowHelp(Help);

    public void TeamButtonClick() => teamAciton?.Invoke(selectTypeId);

    public void ChallengeButtonClick() => challengeAction?.Invoke();

    public void LeftButtonClick()
    {
        if (curIndex > 0) ItemSelectClick(ItemDataList[curIndex - 1]);
    }

    public void RightButtonClick()
    {
        if (curIndex + 1 < ItemDataList.Count) ItemSelectClick(ItemDataList[curIndex + 1]);
    }

    protected override void OnCreate()
    {
        this.Listen<object?>(InterProtocol.cResCommonLuaMsg, CommonLuaMsg);
        InitGuide();
    }

    private void InitGuide()
    {
        var guide = ModelManager.Instance.Get<GuideManagerLogic>();
        if (!guide.CheckIsGuideInPanel(Step.GuideExperienceTeamInRight)
            && !guide.CheckLastStepIsOpenPanel((int)Step.GuidePanelAncientBlood)) return;
        guide.AddGuideAllBtnDic((int)Step.GuideExperienceTeamInAncientBlood, challengeButton_btn, ChallengeButtonClick, false);
        guide.DoNextGuideStep();
    }

    private void CommonLuaMsg(object? param)
    {
        if (BusParam.Get<int>(param, "windowid") != Window) return;
        var (talk, message) = (BusParam.Get<int>(param, "talkid"), BusParam.Get<Stream>(param, "msg"));
        if (talk == NoTeam && Global.ProtoDeserialize<Zdfb.NoGroupFlag>(message) is { mNoGroupFlag: 1 }) InterGroupMember.OpenTeam();
        if (talk == State && Global.ProtoDeserialize<Zdfb.Teamfuben>(message) is { } state) CreateItem(state);
    }

    /// <summary>All dungeons up to the first that is too high for him; the last one with something to do is chosen.</summary>
    private void CreateItem(Zdfb.Teamfuben state)
    {
        var dungeons = JsonDB.zdfb_configDBDict.Values.OrderBy(row => row._id).ToArray();
        var locked = Array.FindIndex(dungeons, row => My.Character.mLevel < row._need_level);
        var shown = locked < 0 ? dungeons : dungeons[..(locked + 1)];
        ItemDataList.Clear();
        Rows.Fill(fuBenParent_grid, mFuBenItem, shown, (ZuDuiItemData row, zdfb_configDB dungeon) =>
        {
            row.GetServerData(state, ItemDataList.Count);
            row.GetData(dungeon, this, ItemDataList.Count);
            ItemDataList.Add(row);
        });
        if (ItemDataList.Count == 0) return;
        var chosen = choosesDue ? 0 : Math.Min(curIndex, ItemDataList.Count - 1);
        foreach (var row in ItemDataList)
        {
            var due = row.IsOpen && row.mfreetime > 0 && (row.pass || (row.mIndex > 0 && ItemDataList[row.mIndex - 1].pass));
            row.mRedPoint_go.SetActive(due);
            if (due && choosesDue) chosen = row.mIndex;
        }
        choosesDue = false;
        ItemSelectClick(ItemDataList[chosen]);
        if (ItemDataList.Count > 3) mFuBenItemList.CentreOn(ItemDataList[chosen].Node);
    }
}
