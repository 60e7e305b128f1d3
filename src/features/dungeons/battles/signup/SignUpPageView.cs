using System.Collections;

namespace Lantern;

/// <summary>A page on which a player signs up alone: the search, the match, and what the places are paid.</summary>
public abstract class SignUpPageView : Component
{
    protected const int SearchSeconds = 30, EntrySeconds = 5;

    private const int Started = 1, Ended = -1;

    public Label time_lbl = null!, mEnterText = null!, mMacth = null!;
    public Node mDownPanel = null!, mMatchingPanel = null!, matchPlayerItem_pref = null!;

    public List<string> rankNameList = [];
    public List<int> rankAwardList = [];

    /// <summary>Counts the seconds of the search down.</summary>
    public Routine? matchingCor;

    protected EffectSet Effects { get; } = new();

    protected abstract int Help { get; }

    /// <summary>By which the timetable knows it.</summary>
    protected abstract int Activity { get; }

    protected abstract IEnumerable<(int Place, int Awards)> Prizes { get; }

    protected abstract void SignUp();

    protected abstract void StopSearch();

    protected abstract void Invite();

    protected abstract Routine CountSearch();

    public void Match_Click() => SignUps.Try(SignUp);

    public void QuitMatching() => OpenTips();

    public void OpenTips()
    {
        ShowSearch(false);
        Confirm.Ask(Global.GetTip("TIP_STOP_MATCHING"), Stop_Match, Cancel_Stop_Match);
    }

    /// <summary>The search may have ended while he was asked.</summary>
    public void Cancel_Stop_Match()
    {
        if (matchingCor is not null) ShowSearch(true);
    }

    public void Stop_Match()
    {
        StopSearch();
        EndSearch();
    }

    public void Call_Click() => Invite();

    public void DespPanel() => Global.ShowHelp(Help);

    public void RankAwardClick()
    {
        (rankNameList, rankAwardList) = ([.. Prizes.Select(prize => prize.Place.ToString())], [.. Prizes.Select(prize => prize.Awards)]);
        var prizes = new Dictionary<string, object?> { ["rankNameList"] = rankNameList, ["rankAwardList"] = rankAwardList };
        UIManager.OpenPanel("rankawardpanel", prizes);
    }

    public virtual void SetTime() => time_lbl.Text = OpeningTime;

    public void PlaySound() => Global.OpenCloseSound();

    protected string OpeningTime => JsonDB.bigdealDBDict.Values.FirstOrDefault(row => row._activityID == Activity)?._time ?? "";

    protected virtual void ShowSearch(bool show)
    {
        if (mMatchingPanel) mMatchingPanel.SetActive(show);
    }

    protected void ShowStatus(int status)
    {
        if (status == Started)
        {
            matchingCor?.Stop();
            ShowSearch(true);
            matchingCor = CountSearch();
        }
        else if (status == Ended) SearchEnded();
    }

    protected virtual void SearchEnded()
    {
        EndSearch();
        Global.Alert(Global.GetTip("TIP_MATCH_OVER"));
    }

    protected void ShowMatch(Node display)
    {
        EndSearch();
        display.SetActive(true);
        mDownPanel.SetActive(false);
        StartRoutine(EnterTime(EntrySeconds));
    }

    protected IEnumerator EnterTime(int time)
    {
        for (; time >= 0; time--)
        {
            mEnterText.Text = Global.GetTip("TIP_ENTER_MATCH_COUNTDOWN", time);
            yield return DelayWaitCache.Delay_1;
        }
        Entered();
    }

    protected virtual void Entered()
    {
    }

    protected override void OnFirstFrame() => SetTime();

    protected override void OnDestroy() => matchingCor?.Stop();

    private void EndSearch()
    {
        matchingCor?.Stop();
        matchingCor = null;
        ShowSearch(false);
    }
}
