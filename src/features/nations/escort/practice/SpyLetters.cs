using System.Collections;

namespace Lantern.Practice;

public sealed class SpyLetters : GradedErrands
{
    private const int BuysMissing = 2;

    private static IEnumerable<Pile> Price => Parse.Piles(JsonDB.Get_taskpublicdefDB(1)!._taskCtjqRefreshCost);

    public override int Function => 10;

    protected internal override int Kind => 12;

    protected override IDictionary Rows => JsonDB.taskctjqdefDBDict;

    protected override Npc.Button Draws => Choices.Link(24, Starter.Say("SPY_OPTION"), "event:local_ctjq_panel");

    [Answer("TaskCtjq", 200)]
    private void Open(Player player)
    {
        if (HasDrawn(player)) TellAgain(player);
        else DrawGrade(player, () => true);
    }

    [Answer("TaskCtjq", 100)]
    private void DrawAgain(Player player, TaskCtjq.C_S_ClickSwitchInfo ask)
    {
        if (HasDrawn(player)) DrawGrade(player, () => player.Pay(Price, ask.nType == BuysMissing));
    }
}

public sealed class Fortunes : GradedErrands
{
    private static IEnumerable<Pile> PriceOfBest => Parse.Piles(JsonDB.Get_taskpublicdefDB(1)!._taskQyzzFlashRedCost);

    public override int Function => 32;

    protected internal override int Kind => 13;

    protected override IDictionary Rows => JsonDB.taskqyzzdefDBDict;

    protected override Npc.Button Draws => Choices.Link(25, Starter.Say("FORTUNE_OPTION"), "event:local_qyzz_panel");

    [Answer("TaskQyzz", 200)]
    [Answer("TaskQyzz", 100)]
    private void Draw(Player player) => DrawGrade(player, () => true);

    [Answer("TaskQyzz", 300)]
    private void DrawBest(Player player) => DrawGrade(player, () => player.Pay(PriceOfBest), best: true);
}
