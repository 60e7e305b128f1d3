using DataLibrary;
using LogicLibrary;

namespace Lantern;

/// <summary>The result screen of dungeons, battles and events: function 992.</summary>
public sealed partial class ActivityWinOrFailPanelView : EventResultView
{
    private const string PanelName = "activitywinorfailpanel";

    public bool IsWin = true;

    private WayOn way;

    public bool canNext => way.IsOpen;

    private static ExperiencePanelLogic Types => ExperiencePanelLogic.Instance;

    private bool LeadsAway => clickLeaveNeedSendMsg && Global.GetMapID() != Maps.GuildLand
        && Global.MapRow is { _scene_type: > 0 } or { _show_leave: > 0 };

    public void SetButtons()
    {
        way = WayOn.From(typeId, configId, nParam1);
        if (way.MissingRow is not null) LoggerHelper.Info(way.MissingRow);
        allTip_lbl.Node.SetActive(way.AllCleared && IsWin);
        numTip_lbl.Node.SetActive(way.NoAttempts);
        continue_lbl.Text = IsWin ? way.LevelText : "";
        if (canNext && IsWin && JsonDB.Get_copy_common_configDB(way.NextId) is { } next)
        {
            InstanceDungeonViewData.InstanceDungeonName = next._copy_name;
        }
        NormalBtnShow(canNext);
        StorylineManager.CanOpenLeaveStoryline = !canNext;
    }

    public void ChallengeAgainButtonClick()
    {
        if (typeId == ExperiencePanelLogic.OTHER_STAGE) StorylineProxy.RequestChallenge(IsWin ? way.NextId : configId);
        else Types.EnterAgain(typeId, configId);
        UIManager.GetInstance().Close(PanelName);
    }

    /// <summary>Where nothing leads away, the advice would wait for his next journey.</summary>
    public void GotoBeStrongClick()
    {
        var waits = LeadsAway;
        if (waits) WantAdvice();
        Close_Click();
        if (!waits) SystemOpenUtil.OpenPanel(Functions.BecomeStronger);
    }

    public void Close_Click()
    {
        Global.CloseButtonSound();
        Close(clickLeaveNeedSendMsg);
    }

    public override void Close(bool sendmsg)
    {
        UIManager.GetInstance().Close(PanelName);
        InstanceDungeonViewData.InstanceDungeonName = "";
        if (!sendmsg) return;
        // Nobody is sent away from the land of his guild.
        if (Global.GetMapID() == Maps.GuildLand) StorylineManager.CanOpenLeaveStoryline = true;
        else FuBenWinLogic.FlyOut();
    }

    protected override void OnCreate()
    {
        this.Listen(InterProtocol.cNotifyMapLeave, () => Close(false));
        Play("activitydone");
        CentreFew(item_tf.Get<Grid>()!, item_sv);
    }

    protected override void Show(object param)
    {
        // Whoever still strikes has not seen it; the buttons work at once.
        readFirst.Begin(seconds: 1.5);
        ReadDungeon(param);
        ShowVerdict(param);
        ShowStars(star_go, mStars, BusParam.Get<int?>(param, "star"));
        string[] lines = [BusParam.Get<string>(param, "otherTip") ?? "", BusParam.Get<string>(param, "downTip") ?? ""];
        countDown_lbl.Text = string.Join(' ', lines).Trim();
        clickLeaveNeedSendMsg = BusParam.Get<bool?>(param, "clickLeaveNeedSendMsg") ?? clickLeaveNeedSendMsg;
        SetButtons();
        CreatItem(BusParam.Get<List<int>>(param, "rewards"), BusParam.Get<int>(param, "commonAward"));
        if (BusParam.Get<int>(param, "time") is > 0 and var time) Counting = StartRoutine(CountDown(time, ShowTime, TimeIsUp));
    }

    private void ShowTime(int seconds)
    {
        if (canNext && IsWin) continueDown_lbl.Text = Global.GetTip("U_L_P_D_11772", seconds);
        else leaveCountDown_lbl.Text = Global.GetTip("U_L_P_D_11774", seconds);
    }

    private void TimeIsUp()
    {
        if (canNext && IsWin) ChallengeAgainButtonClick();
        else Close(Types.AccountNeedSpecial(typeId) != 1 && clickLeaveNeedSendMsg);
    }
}
