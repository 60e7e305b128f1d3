namespace Lantern;

// Challenges and sweeps, and the tickets that stand in when none is left.
public sealed partial class StorylinSectionDetailPanel
{
    private const int Ticket = 1017, TipWidth = 526, TipHeight = 400, LowTipHeight = 310;

    /// <summary>How many challenges are left: without any, a sweep takes tickets.</summary>
    private ExpectedAnswer answer;

    private static int Tickets => InterItemDef.GetItemNumInBag(Ticket);

    /// <summary>Each character says for himself that he does not want to be asked again today.</summary>
    private static string AskedKey => My.Character.mName + "_meal_use";

    private static string Today => Clock.Wall.GetLocalNow() is var now ? $"{now.Year}{now.Month}{now.Day}" : "";

    public void OnClickChallenge()
    {
        Global.PlayTabSound();
        if (storylineInfo is not { } stage) return;
        if (manager.GetLeftChallengeTimes() > 0)
        {
            if (My.Character.mLevel >= stage.PlayerLevelLimit) Go();
            else Global.Alert(Global.GetTip("F_C_D_11380", stage.PlayerLevelLimit));
        }
        else if (Tickets < 1) OnClickBuyChanges();
        else if (IsSilenced()) Go();
        else AskForTickets("StorylineStrengthPanel_usemeal_tips", 1, TipHeight, Go);

        // Some stages lie on the ground where he stands: no loading map takes the panels from before the fight.
        void Go()
        {
            StorylineProxy.RequestChallenge(stage.GetConfig()._id);
            OnClickClose();
            SystemOpenUtil.ClosePanel(Functions.Chapters);
        }
    }

    public void SweepBtnClick() => Sweep(1, LowTipHeight);

    public void SweepFiveBtnClick() => Sweep(sweepTimes, TipHeight);

    public void OnClickBuyChanges()
    {
        if (manager.GetLeftCanBuyNum() < 1) Global.Alert(Global.GetTip("StorylinSectionDetailPanel_buyTip5"));
        else buying.Show();
    }

    /// <summary>For scripts.</summary>
    public void OnClickBuy() => buying.Buy();

    /// <summary>For scripts.</summary>
    public void OnClickCancel() => buying.Hide();

    private static bool IsSilenced() => Preferences.GetString(AskedKey, "") == Today;

    private static void AskForTickets(string text, int count, int height, Action yes)
    {
        // Each time the box is shown without a tick.
        StorylineManager.dontTipsThisTime = false;
        Confirm.Show(new TipParam
        {
            Width = TipWidth, Height = height, Title = Global.GetTip("A_U_G_P_L_10119"), Text = Global.GetTip(text, count, Tickets),
            LButtonFont = Global.GetTip("C_cancel2"), RButtonFont = Global.GetTip("Sure_tip2"),
            GouFont = Global.GetTip("TIP_STORY_BUY_CONFIRM_SHOW"), GCallBack = ticked => StorylineManager.dontTipsThisTime = ticked,
            RCallBack = () =>
            {
                if (StorylineManager.dontTipsThisTime) Preferences.SetString(AskedKey, Today);
                else Preferences.DeleteKey(AskedKey);
                yes();
            },
        });
    }

    private void Sweep(int times, int height)
    {
        Global.PlayTabSound();
        if (storylineInfo?.GetConfig()._id is not { } stage || answer.IsDue) return;
        if (manager.GetLeftChallengeTimes() > 0) Go();
        else if (Tickets < 1) Global.Alert(Global.GetTip("StorylinSectionDetailPanel_Challenge_notEnough"));
        else if (IsSilenced()) Go();
        else AskForTickets("StorylineStrengthPanel_usemeal_sweep_tips", times, height, Go);

        void Go()
        {
            answer.Expect();
            StorylineProxy.RequestSweepChapter(stage, times);
        }
    }
}
