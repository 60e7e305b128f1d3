using System.Collections;
using DataLibrary;
using LogicLibrary;

namespace Lantern;

/// <summary>The result screen of dungeons, battles and events: function 992.</summary>
public sealed partial class ActivityWinOrFailPanelView : ResultView
{
    private const string PanelName = "activitywinorfailpanel";

    /// <summary>The id of a quiz's result: it is shown wherever the player stands, and leaves his fighting alone.</summary>
    private const int Quiz = 1142;

    /// <summary>Nobody is sent away from the land of his guild.</summary>
    private const string GuildLand = "ghcj";

    public bool IsWin = true;
    public bool hasReward;
    public bool clickLeaveNeedSendMsg = true;

    private Routine? timeCoroutine;
    private WayOn way;

    public bool canNext => way.IsOpen;

    private static ExperiencePanelLogic Types => ExperiencePanelLogic.Instance;

    public override void Init(object? param)
    {
        timeCoroutine?.Stop();
        if (param is not IDictionary)
        {
            LoggerHelper.Info("param type error!!! param type = " + param?.GetType().Name);
            Close(false);
            return;
        }
        try
        {
            Show(param);
        }
        catch (Exception error)
        {
            // A half-drawn result would cover the screen for good.
            LoggerHelper.Info(error.Message);
            Close(false);
        }
        if (configId != Quiz) MsgDispatch.SendMsg("hook", null, true);
    }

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

    public void GotoBeStrongClick()
    {
        WantAdvice();
        Close_Click();
    }

    public void Close_Click()
    {
        Global.CloseButtonSound();
        // A quiz is answered anywhere, also where a leave would send him home.
        Close(configId != Quiz || clickLeaveNeedSendMsg);
    }

    public void Close(bool sendmsg)
    {
        UIManager.GetInstance().Close(PanelName);
        InstanceDungeonViewData.InstanceDungeonName = "";
        if (!sendmsg) return;
        if (Global.GetMapID() == GuildLand) StorylineManager.CanOpenLeaveStoryline = true;
        else FuBenWinLogic.FlyOut();
    }

    protected override void OnCreate()
    {
        this.Listen(InterProtocol.cNotifyMapLeave, () => Close(false));
        Play("activitydone");
        CentreFew(item_tf.Get<Grid>()!, item_sv);
    }

    private void Show(object param)
    {
        ReadDungeon(param);
        ShowVerdict(param);
        ShowStars(star_go, mStars, BusParam.Get<int?>(param, "star"));
        countDown_lbl.Text = (BusParam.Get(param, "downTip") ?? BusParam.Get(param, "otherTip")) as string ?? "";
        clickLeaveNeedSendMsg = BusParam.Get<bool?>(param, "clickLeaveNeedSendMsg") ?? clickLeaveNeedSendMsg;
        SetButtons();
        CreatItem(BusParam.Get<List<int>>(param, "rewards"), BusParam.Get<int>(param, "commonAward"));
        if (BusParam.Get<int>(param, "time") is > 0 and var time) timeCoroutine = StartRoutine(CountDown(time, ShowTime, TimeIsUp));
    }

    private void ShowTime(int seconds)
    {
        if (canNext && IsWin) continueDown_lbl.Text = Global.GetTip("U_L_P_D_11772", seconds);
        else leaveCountDown_lbl.Text = Global.GetTip("U_L_P_D_11774", seconds);
    }

    private void TimeIsUp()
    {
        if (canNext && IsWin) ChallengeAgainButtonClick();
        else Close(Types.AccountNeedSpecial(typeId) != 1 && (configId != Quiz || clickLeaveNeedSendMsg));
    }
}
