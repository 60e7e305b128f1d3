namespace Lantern.Practice;

/// <summary>
/// After some steps of the story the player chooses one of two rewards. The story goes on meanwhile, and he is asked again until he
/// has chosen.
/// </summary>
public sealed class StoryChoices : Service
{
    private const int Look = 2;

    /// <summary>The step whose reward he has still to choose; 0 for none.</summary>
    public static int Due(Player player) => player.Keep<Unchosen>().Steps.FirstOrDefault();

    public void Add(Player player, int step)
    {
        if (OffersOf(step).Length > 0) player.Keep<Unchosen>().Steps.Add(step);
    }

    [Answer("task", 109)]
    private void Choose(Player player, TaskInfo.Msg_C_S_MainTask_Select_Award ask)
    {
        var step = Due(player);
        if (OffersOf(step).ElementAtOrDefault(ask.index - 1) is not [var kind, var id, var count, _, var price, ..]) return;
        if (price > 0 && !player.Pay(new Pile(Money.Jade, price))) return;
        player.Keep<Unchosen>().Steps.Remove(step);
        player.Reward(Chosen(kind, id, count));
        World.Get<Story>().Tell(player);
    }

    /// <summary>A look comes as the thing that unlocks it.</summary>
    private static Pile Chosen(int kind, int id, int count) => kind == Look && JsonDB.Get_fashionsystemDB(id)?._material_id is { } key
        ? new Pile(key._key, key._value)
        : new Pile(id, count);

    private static int[][] OffersOf(int step) => [.. Parse.Groups(JsonDB.Get_task150defDB(step)?._t_manual_select_award ?? "")];

    public sealed class Unchosen
    {
        public List<int> Steps { get; set; } = [];
    }
}
