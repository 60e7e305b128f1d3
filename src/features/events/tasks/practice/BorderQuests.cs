using System.Collections;
using NpcContentSpace;

namespace Lantern.Practice;

/// <summary>
/// Border quests: always three cards, of one to five stars, in the marches of the player's own nation. A hundred numbers belong to each.
/// </summary>
public sealed class BorderQuests : QuestFamily
{
    private const int Window = 100, Content = 1, Exchanged = 2, Score = 3;

    /// <summary>Stands in the tracker as long as the day has some left, and leads to the cards.</summary>
    private const int Invitation = 4001;
    private const int Cards = 3, FreeExchanges = 3, BestStar = 5;

    /// <summary>How many cards in a hundred have one star, two, and so on.</summary>
    private static readonly int[] Chances = [30, 28, 22, 14, 6];

    public override int Function => 1111;

    protected internal override int Kind => 5;

    protected internal override int PerDay => Terms._t_TotalNum;

    protected override int[] AlsoPlayed => [1012, 23];

    protected override IDictionary Rows => JsonDB.taskborderdefDBDict;

    private static npc_bjzg_funcDB Terms => JsonDB.Get_npc_bjzg_funcDB(1)!;

    public override void GiveUp(Player player, int id)
    {
        if (player.Role.Quests.TryGetValue(id, out var quest)) quest.Ring = 0;
        base.GiveUp(player, id);
        HideScore(player);
    }

    protected internal override void NewDay(Player player, int days)
    {
        base.NewDay(player, days);
        Show(player);
    }

    protected override IEnumerable<int> Due(Player player)
    {
        if (DoneToday(player) < PerDay && !player.Role.Quests.ContainsKey(Invitation)) yield return Invitation;
        for (var missing = Cards - Own(player).Length; missing > 0; missing--)
        {
            if (DrawCard(player, []) is { } id) yield return id;
        }
    }

    /// <summary>Cards are not listed before they are taken.</summary>
    protected override Quest Begin(Player player, int id) => new() { State = Offered, Ring = id == Invitation ? 1 : 0 };

    protected override bool Suits(Player player, int id) => (id - Ids[0]) / 100 + 1 == Math.Max(1, player.Role.Nation);

    protected override bool Pay(Player player, int id, Quest quest) => World.Get<Bags>().Give(player, RewardOf(player, id));

    protected override void Close(Player player, int id)
    {
        base.Close(player, id);
        if (DoneToday(player) >= PerDay) Drop(player, Invitation);
        HideScore(player);
        Show(player);
    }

    /// <summary>A bar on the main screen says how far he is.</summary>
    protected override void Count(Player player, int target)
    {
        var running = Own(player).Where(quest => quest.Value.State == Running && Step(quest.Key, Running)?.Target == target).ToArray();
        base.Count(player, target);
        foreach (var (id, quest) in running)
        {
            if (quest.State != Running)
            {
                HideScore(player);
                // He may look at the cards while he fights on.
                Show(player);
            }
            else player.Tell(Window, Score, new S_C_ScoreBar { nAppear = 1, nScore = quest.Count, nScoreMax = Needed(id, quest) });
        }
    }

    private static void HideScore(Player player) => player.Tell(Window, Score, new S_C_ScoreBar());

    private static int StarOf(int id) => JsonDB.Get_taskdefDB(id)?._t_task_star ?? 0;

    private static Pile[] RewardOf(Player player, int id) =>
        [.. Previews.For(player, JsonDB.Get_taskrateDB(StarOf(id))!._t_award_real_front)];

    private KeyValuePair<int, Quest>[] Own(Player player) => [.. Mine(player).Where(quest => quest.Key != Invitation)];

    [Answer("npcbjzg", 100)]
    private void Show(Player player)
    {
        var cards = Own(player).Select(quest => new NpcTask
        {
            iTaskid = quest.Key, iTaskState = quest.Value.State, iLabelState = quest.Value.State - Offered,
        });
        player.Tell(Window, Content, new NpcContent { iDone = DoneToday(player), iFreeNum = FreeLeft(player), iTasks = [.. cards] });
    }

    [Answer("npcbjzg", 101)]
    private void Act(Player player, string card)
    {
        if (Card(player, card) is not var (id, quest)) return;
        var taken = Own(player).Count(other => other.Value.State != Offered);
        if (quest.State == Finished) HandIn(player, id);
        else if (quest.State == Offered && DoneToday(player) + taken >= PerDay) player.Refuse("BORDER_DAY_IS_OVER");
        else
        {
            quest.Ring = 1;
            Take(player, id);
        }
        Show(player);
    }

    [Answer("npcbjzg", 102)]
    private void FinishAtOnce(Player player, string card)
    {
        if (Card(player, card) is not var (id, quest) || quest.State != Running) return;
        var price = new Pile(JsonDB.Get_taskpublicdefDB(1)!._borderFinishMonyId, JsonDB.Get_taskdefDB(id)!._t_fast_diamon);
        if (World.Get<Costs>().Trade(player, [price], RewardOf(player, id))) Close(player, id);
    }

    [Answer("npcbjzg", 103)]
    private void Discard(Player player, string card)
    {
        if (Card(player, card) is not var (id, _)) return;
        Drop(player, id);
        HideScore(player);
        // A better one would be an exchange for nothing.
        if (DrawCard(player, [id], star: 1) is { } other) Deal(player, other);
        Show(player);
    }

    [Answer("npcbjzg", 104)]
    private void Exchange(Player player)
    {
        var isFree = FreeLeft(player) > 0;
        if (!Exchange(player, isFree ? [] : [new Pile(Terms._button1_id, Terms._button1)], old => DrawCard(player, old)) || !isFree) return;
        player.Today<FreeBorderExchanges>()[0] = FreeExchanges - FreeLeft(player) + 1;
        Show(player);
    }

    [Answer("npcbjzg", 105)]
    private void ExchangeForBest(Player player) =>
        Exchange(player, [new Pile(Terms._button2_id, Terms._button2)], old => DrawCard(player, old, BestStar));

    /// <summary>Other cards in place of those that nobody has taken.</summary>
    private bool Exchange(Player player, Pile[] price, Func<int[], int?> draw)
    {
        var offered = Own(player).Where(quest => quest.Value.State == Offered).Select(quest => quest.Key).ToArray();
        if (DoneToday(player) >= PerDay) return player.Refuse("BORDER_DAY_IS_OVER");
        if (offered.Length == 0) return player.Refuse("BORDER_ALL_TAKEN");
        if (!player.Pay(price)) return false;
        var fresh = new List<int>();
        foreach (var id in offered) Drop(player, id);
        foreach (var _ in offered)
        {
            if (draw(offered) is not { } other) continue;
            Deal(player, other);
            fresh.Add(other);
        }
        Show(player);
        player.Tell(Window, Exchanged, new BjzgTaskShuaEff { vecShuaTask = [.. fresh] });
        return true;
    }

    private void Deal(Player player, int id) => Tell(player, id, player.Role.Quests[id] = Begin(player, id), waits: true);

    /// <summary>None that he holds, and one of the old ones only when its star has no other.</summary>
    private int? DrawCard(Player player, int[] old, int star = 0)
    {
        if (star == 0)
        {
            var roll = World.Chance.Next(100);
            while (roll >= Chances[star]) roll -= Chances[star++];
            star++;
        }
        var free = Ids.Where(id => StarOf(id) == star && !player.Role.Quests.ContainsKey(id)).ToArray();
        return Draw(player, free.Except(old)) ?? Draw(player, free);
    }

    private static int FreeLeft(Player player) => FreeExchanges - player.Today<FreeBorderExchanges>().GetValueOrDefault(0);

    private (int Id, Quest Quest)? Card(Player player, string card)
    {
        var id = Parse.Number(card);
        if (id == Invitation || !Has(id)) return null;
        return player.Role.Quests.TryGetValue(id, out var quest) ? (id, quest) : null;
    }

    public sealed class FreeBorderExchanges : Daily;
}
