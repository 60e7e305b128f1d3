/*
 * Asks the server for the team tasks when the panel is created, and redraws the list from each
 * answer. OnCreate registers the listener before it sends the request, so that the answer finds a
 * handler. Show sorts the tasks, and the first one after sorting decides whether the button in the
 * head is active and where GoClick leads.
 */
using GameActivity2;

namespace Lantern;

/// <summary>Tasks for a team, with the prizes of the week.</summary>
public sealed partial class CheerExpertPanelData : CustomBehavior
{
    private const int Help = 193;

    /// <summary>Runs from the first answer on.</summary>
    public Countdown? co;

    /// <summary>Where the button in the head leads.</summary>
    public TeamManNode? fristData;

    public readonly List<GuildExpertItemData> itemList = [];

    public int time => co ? co.SecondsLeft : 0;

    /// <summary>
    /// Tuples compare item by item: the rank of the state comes first, and the id only breaks ties.
    /// </summary>
    public int ComparedReward(TeamManNode left, TeamManNode right) =>
        (GuildExpertItemData.ChangeStateNum(left.state), left.id).CompareTo((GuildExpertItemData.ChangeStateNum(right.state), right.id));

    public void HelpClick() => Global.ShowHelp(Help);

    public void GoClick()
    {
        if (fristData is { state: 0, link: > 0 and var link }) SystemOpenUtil.OpenPanel(link);
    }

    public void CloseClick() => UIManager.GetInstance().Close("cheerexpertpanel");

    public void Close(object? param) => CloseClick();

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        this.ListenRecord<s_c_teamMan_base_data>(61, 59, Show);
        this.Listen<object?>(GuildExpertItemData.CloseExperts, Close);
        ToServer.GameActivity.TeamExpertTasks();
    }

    private void Show(s_c_teamMan_base_data news)
    {
        // Later answers leave the clock and the prizes alone while the countdown tests true; only
        // the tasks below are drawn anew each time.
        if (!co)
        {
            co = Countdown.Start(time_lbl, news.remainTime, null, left => Global.GetTip("P&C_E_P&1", TimeFormatHelper.TimeToString(left)));
            ItemCell.Fill(reward_grid, Global.ParseAwardMsg(news.disAwards));
        }
        news.taskList.Sort(ComparedReward);
        fristData = news.taskList.FirstOrDefault();
        go_btn.SetActive(fristData is { state: 0, link: > 0 });
        itemList.Clear();
        Rows.Fill<GuildExpertItemData, TeamManNode>(item_grid, item_pref, news.taskList, (row, task) =>
        {
            row.SetData(GuildExpertItemData.Team, task);
            itemList.Add(row);
        });
    }
}
