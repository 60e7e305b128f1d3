using AchieveSystem;
using static Lantern.AchieveRules;

namespace Lantern.Practice;

// What the panel and the tracker are sent.
public sealed partial class Achievements
{
    private const int StartTracking = 1;
    private const int StopTracking = 2;

    /// <summary>The panel does not ask for the page that it is told to choose.</summary>
    [Answer("achieve", 100)]
    private void OpenPanel(Player player) => TellPage(player, TellOverview(player));

    [Answer("achieve", 200)]
    private void TurnTo(Player player, C_S_ReqSinglePage ask)
    {
        if (Pages(player).Contains(ask.pageid)) TellPage(player, ask.pageid);
    }

    /// <summary>The tracker shows one: what waits to be claimed, else what is nearest to it.</summary>
    [Answer("achieve", 500)]
    private void Track(Player player)
    {
        var book = player.Keep<AchievementBook>();
        var news = new S_C_TaskDisplayAch();
        var next = All(player).Where(row => State(player, row) != Done).MaxBy(row => (double)Progress(player, row) / row._t_task_param1);
        if (book.Tracked != 0 && book.Tracked != next?._t_id) news.displayList.Add(new() { achieveID = book.Tracked, flag = StopTracking });
        if (next is not null) news.displayList.Add(new() { achieveID = next._t_id, exp = Progress(player, next), flag = StartTracking });
        book.Tracked = next?._t_id ?? 0;
        player.Tell(news);
    }

    private static void TellPrize(Player player, int page) =>
        player.Tell(new S_C_UpdatePageState { pageid = page, bossState = PageState(player, page) });

    /// <summary>Answers the page to choose: the first with something to claim.</summary>
    private int TellOverview(Player player)
    {
        var (book, pages) = (player.Keep<AchievementBook>(), Pages(player).ToList());
        // A prize is not claimed with all others, so it lights its page, but not their button.
        var waiting = pages.Where(page => Waiting(player, page) > 0)
            .Select(page => new RedPointInfo { pageid = page, num = ReachedOf(player, page) }).ToList();
        var chosen = waiting.FirstOrDefault()?.pageid ?? pages.FirstOrDefault();
        player.Tell(new S_C_Achievepreview
        {
            choosePage = chosen, achieveExp = book.Claimed.Count, achievePoint = book.Points, List = [.. pages.Select(Chapter)],
        });
        player.Tell(new S_C_PageLabelRedPoint { RedPointList = waiting });
        player.Tell(new S_C_UpdatePanelRank { rank = Rank(player) });
        return chosen;

        achievePageInfo Chapter(int page) =>
            new() { pageid = page, activateState = book.Prizes.Contains(page) ? 1 : 0, ChapterExp = DoneOf(player, page) };
    }

    private void TellPage(Player player, int page) => player.Tell(new S_C_Achievesystem
    {
        type = page, bossState = PageState(player, page), rank = Rank(player), info = [.. Of(page).Select(row => Info(player, row))],
    });

    private void TellChange(Player player, achievementDB row)
    {
        var (book, info) = (player.Keep<AchievementBook>(), Info(player, row));
        (info.achieveExp, info.achievePoint, info.ChapterExp) = (book.Claimed.Count, book.Points, DoneOf(player, row._t_page));
        player.Tell(info);
    }

    private S_C_AchieveInfo Info(Player player, achievementDB row) =>
        new() { typeid = row._t_id, exp = Progress(player, row), state = State(player, row) };

    private int Rank(Player player) =>
        1 + World.Characters.All().Count(role => role.Keep<AchievementBook>().Points > player.Keep<AchievementBook>().Points);
}
