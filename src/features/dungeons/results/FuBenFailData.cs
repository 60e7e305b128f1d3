using LogicLibrary;

namespace Lantern;

/// <summary>The defeat in a dungeon that the common result screen does not serve, such as a stage of the chapters.</summary>
public sealed partial class FuBenFailData : ResultView
{
    private const float Pause = 0.3f, TitleSeconds = 0.6f, AdviceSeconds = 0.5f;
    private const int AdviceWidth = 640;

    private Routine? countdown;

    public override void Init(object? param)
    {
        MsgDispatch.SendMsg("hook", false, true);
        ReadDungeon(param);
        ShowStars(star_go, mStars, BusParam.Get<int?>(param, "star"));
        challengeAgainButton_btn.SetActive(ExperiencePanelLogic.Instance.FailNeedAgain(typeId));
        buttonGrid_grid.Reposition();
        countdown?.Stop();
        countdown = StartRoutine(CountDown(
            BusParam.Get<int>(param, "time"), left => mMoveTime.Text = Global.GetTip("U_L_P_D_11774", left), Close));
    }

    public void Close()
    {
        FuBenWinLogic.FlyOut();
        Hide();
    }

    public void ChallengeAgainButtonClick()
    {
        ExperiencePanelLogic.Instance.EnterAgain(typeId, configId);
        Hide();
    }

    public void GotoBeStrongClick()
    {
        WantAdvice();
        Close();
    }

    protected override void OnCreate()
    {
        Play("fbfailure");
        SetLayer();
        (title_spr.FillAmount, tile_lbl.Width) = (0, 2);
        After(Pause, DoAnim);
    }

    private static void Hide() => UIManager.GetInstance().Close("fubenfail");

    /// <summary>The title wipes in, then the advice, then come the buttons.</summary>
    private void DoAnim() => Motion.Value(title_spr, 0, 1, TitleSeconds, fill => title_spr.FillAmount = fill).Then(() =>
        Motion.Value(tile_lbl, tile_lbl.Width, AdviceWidth, AdviceSeconds, width => tile_lbl.Width = (int)width).Then(() =>
        {
            buttonGrid_grid.Node.SetActive(true);
            buttonGrid_grid.Reposition();
        }));
}
