using LogicLibrary;
using MarrySystem;

namespace Lantern;

/// <summary>Who looks for somebody, whom the player follows, and who follows him.</summary>
public sealed partial class MarryHallPanelDataView : CustomBehavior
{
    /// <summary>Kinds of a list of people, which are also the tabs after the hall.</summary>
    public const int Followed = 1, Fans = 2;

    private const int Hall = 0;

    /// <summary>The notices by their writers.</summary>
    public readonly Dictionary<long, MarryHallItemDataView> marryHallItemDict = [];

    private Choice tabs = null!;

    public override void Init(object? param) => tabs.Choose(Math.Max(Hall, tabs.Chosen));

    /// <summary>For scripts.</summary>
    public void HallClick() => tabs.Choose(Hall);

    /// <summary>For scripts.</summary>
    public void MyConcernClick() => tabs.Choose(Followed);

    /// <summary>For scripts.</summary>
    public void MyFanClick() => tabs.Choose(Fans);

    public void UpdateHallData(S_C_MarriageSeekingPanel? hall)
    {
        ShowList(hall_sv);
        var notices = hall?.listInfo.ToList() ?? [];
        notices.Sort(ModelManager.Instance.Get<MarrySystemLogic>().SortHallFunc);
        Rows.Fill<MarryHallItemDataView, SeekingInfo>(item_grid, marryHallItem_pref, notices.Where(IsFree), (row, notice) =>
        {
            row.SetData(notice);
            marryHallItemDict[(notice.PlayerInfo?.strRoleID ?? "").QXToInt64()] = row;
        });
        ShowNone(notices.Count == 0, "M_H_P_2");
    }

    public void UpdateRelationData(S_C_Relationship_Panel? people)
    {
        ShowList(fan_sv);
        Rows.Fill<MarryFanItemDataView, Relationship_Data>(
            fan_grid, marryFanItem_pref, people?.listRelationship ?? [], (row, other) => row.SetData(people!.nRelationType, other));
        ShowNone(people is not { listRelationship.Count: > 0 }, people?.nRelationType == Fans ? "MARRY_NONE2" : "MARRY_NONE1");
    }

    /// <summary>Somebody is followed now.</summary>
    public void UpdateHallItemData(S_C_Attention_Somebody? followed)
    {
        if (followed is null || !marryHallItemDict.TryGetValue((long)followed.ullRoleId, out var row)) return;
        row.SetButtonStatus(followed.nButtonResult);
    }

    public void cNotifyCharmChange() => charm_lbl.Text = Global.GetTip("M_H_I_D_11530", My.Character.mWeekCharm);

    public void FlowerClick() => UIManager.OpenPanel("marryeditchatpanel", MarryChatType.Flower);

    public void ConcernClick() => UIManager.OpenPanel("marryeditchatpanel", MarryChatType.Concern);

    public void SeekMarriageClick()
    {
        var isFree = My.Character.GetMarriageStatus() is MarrySystemLogic.Single or MarrySystemLogic.Divorced;
        if (isFree) UIManager.OpenPanel("marryeditnoticepanel");
        else Global.Alert("ALERT_MARRY_GET_MARRIED_ALREADY", true);
    }

    protected override void OnCreate()
    {
        this.Listen(InterProtocol.cNotifyCharmChange, cNotifyCharmChange);
        this.Listen<S_C_MarriageSeekingPanel?>(MarrySystemLogic.UPDATE_HALL_DATA, UpdateHallData);
        this.Listen<S_C_Attention_Somebody?>(MarrySystemLogic.UPDATE_CONCERN_DATA, UpdateHallItemData);
        this.Listen<S_C_Relationship_Panel?>(MarrySystemLogic.UPDATE_RELATION_DATA, UpdateRelationData);
        this.Listen<cResFriendChange>(InterProtocol.cResFriendChange, Befriended);
        // It hangs in the hall, whatever list he wrote it from.
        this.Listen<S_C_MarrySeekingResult>(MarrySystemLogic.SET_EDIT_NOTICE_STATUS, answer =>
        {
            if (answer.bResult) tabs.Choose(Hall);
        });
        // Who marries is no longer on the list.
        this.Listen<object?>(MarrySystemLogic.SET_MARRIAGE_STATUS, _ =>
        {
            if (Node.Active) Ask(tabs.Chosen);
        });
        var me = My.Character;
        name_lbl.Text = StringHelper.GetShortName(me.mName) ?? "";
        countryIcon_spr.SpriteName = Global.GetCountryIconName(me.mNation);
        cNotifyCharmChange();
        tabs = new Choice([hall_go, myConcern_go, myFan_go], Ask, again: true);
    }

    private static bool IsFree(SeekingInfo notice) => (notice.PlayerInfo?.strParentRoleID ?? "").QXToInt64() == 0;

    private void Befriended(cResFriendChange other)
    {
        if (other.title != SuitorRow.Friend) return;
        if (marryHallItemDict.GetValueOrDefault(other.ullRoleID) is { } row) row.Befriended();
        // Whether he can be asked now, the server knows.
        if (fan_grid.Node.Children.Any(one => one.Get<MarryFanItemDataView>()!.Befriends(other.ullRoleID))) Ask(tabs.Chosen);
    }

    private void Ask(int tab)
    {
        ShowList(tab == Hall ? hall_sv : fan_sv);
        zhenghunInfo_lbl.Text = Global.GetTip(tab == Hall ? "Z_H_X_X" : "M_H_P_D_1");
        if (tab == Hall) ToServer.marrySystem.MarriageHall();
        else ToServer.marrySystem.FollowedPlayersOrFollowers(new() { nRelationType = tab });
    }

    /// <summary>Empty at first. An answer is shown whatever tab was chosen since: that of the last one comes last.</summary>
    private void ShowList(ScrollView list)
    {
        hall_sv.Node.SetActive(list == hall_sv);
        fan_sv.Node.SetActive(list == fan_sv);
        ResetItemStatus();
    }

    private void ResetItemStatus()
    {
        foreach (var row in item_grid.Node.Children.Concat(fan_grid.Node.Children)) row.SetActive(false);
        marryHallItemDict.Clear();
        nullItem_go.SetActive(false);
    }

    private void ShowNone(bool none, string word)
    {
        null_lbl.Text = Global.GetTip(word);
        nullItem_go.SetActive(none);
    }
}
