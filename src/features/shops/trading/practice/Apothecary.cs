namespace Lantern.Practice;

/// <summary>
/// Healer Su offers the strongest potion for life, and for mana, that the player may drink. They come from the silver shop.
/// </summary>
public sealed class Apothecary : Service
{
    private const int Healer = 10004, SilverShop = 20;
    private const int QuickBuyWindow = 69;

    /// <summary>Her choices come back under these numbers, which no quest has.</summary>
    private const int FirstChoice = 10260600;

    private static readonly int[][] Potions = [[10045, 10046, 10047, 10048, 10049], [10055, 10056]];

    protected internal override IEnumerable<Npc.Button> Offer(Player player, Person person) =>
        from kind in Enumerable.Range(0, person.Spawn.Kind == Healer ? Potions.Length : 0)
        let potion = Strongest(player, kind)
        where potion is not null
        select Choices.Task(FirstChoice + kind, Starter.Say("SHOP_POTION", potion._name), Choices.Doing);

    protected internal override void Chose(Player player, Person person, int choice)
    {
        if (person.Spawn.Kind != Healer || Strongest(player, choice - FirstChoice) is not { } potion) return;
        player.Tell(new cResNPCTalkWindow { srcid = person.Id, windowid = QuickBuyWindow, msg = $"{potion._item_id},{SilverShop}" });
    }

    private static itemdefDB? Strongest(Player player, int kind) =>
        Potions.ElementAtOrDefault(kind)?.Select(JsonDB.Get_itemdefDB).LastOrDefault(potion => potion?._need_level <= player.Level);
}
