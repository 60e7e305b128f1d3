using RaiseDragons;

namespace Lantern.Practice;

public sealed partial class Dragons
{
    private const int Window = 1032, NotTrained = 3;

    /// <summary>A dragon has so many washed values.</summary>
    private const int WashedValues = 3;

    private static RaiseDragonsWashDB? WashRow(int id, Dragon dragon) =>
        JsonDB.Get_RaiseDragonsWashDB(DragonRules.Grade(id, dragon.Grade)?._quality ?? 0);

    /// <summary>None for a dragon that cannot be washed.</summary>
    private static IEnumerable<Pile>? WashingCost(int id, Dragon dragon, int locks) => WashRow(id, dragon) is { } row
        ? [.. Parse.Piles(row._washConsume), .. Parse.Piles(row._lockConsume).Select(pin => pin * locks).Where(pin => pin.Count > 0),
            new Pile(Money.Silver, DragonRules.Level(id, dragon.Level)?._washConsume ?? 0)]
        : null;

    /// <param name="mostStars">As many as washing can give, not only those of a young dragon.</param>
    private List<WashedValue> Roll(int id, Dragon dragon, IReadOnlyList<WashedValue?> old, bool mostStars) =>
        WashRow(id, dragon) is { } row && Parse.Numbers(row._starRate) is [var first, var most]
            ? WashedValue.Roll(old, Parse.Piles(row._attrNumRate), mostStars ? most : first, World.Chance)
            : [];

    private static List<WashAttributeStu> Told(List<WashedValue> values) =>
    [
        .. values.Select(value =>
            new WashAttributeStu { nKey = value.Trait, nValue = value.Amount, nStar = value.Stars, nLock = value.Locked ? 1 : 0 }),
    ];

    [Answer("RaiseDragons", 102)]
    private void ShowWashing(Player player)
    {
        if (!player.Needs(Washing)) return;
        player.Tell(new S_C_WashPanel { washList = [.. AllKinds.Select(id => WashingOf(player, id))] });
    }

    private static WashInfo WashingOf(Player player, int id)
    {
        if (!player.Keep<Eyrie>().Dragons.TryGetValue(id, out var dragon)) return new() { nDragonId = id };
        return new()
        {
            nDragonId = id, nState = 1, nHuanHuaState = ShownState(player, id), nLevel = dragon.Level, nGrade = dragon.Grade,
            nCurWashCE = WashedValue.Sum(dragon.Washed).Power, nAfterWashCE = WashedValue.Sum(dragon.Pending).Power,
            curWashAttr = Told(dragon.Washed), afterWashAttr = Told(dragon.Pending),
        };
    }

    [Answer("RaiseDragons", 103)]
    private void Wash(Player player, C_S_ReqWash ask)
    {
        if (!player.Needs(Washing) || Find(player, ask.nDragonId) is not { } dragon) return;
        var values = dragon.Washed.Select((value, i) => value with { Locked = ask.nLockIndex.Contains(i + 1) }).ToList();
        var locks = values.Count(value => value.Locked);
        if (WashingCost(ask.nDragonId, dragon, locks) is not { } cost) player.Refuse("WASH_CANNOT");
        else if (locks == values.Count) player.Refuse("P&E_C_W_P&9");
        else if (player.Pay(cost, ask.nAutoBuy == 1))
        {
            (dragon.Washed, dragon.Pending) = (values, Roll(ask.nDragonId, dragon, values, mostStars: true));
            TellRoll(player, ask.nDragonId, dragon);
            player.Did(Deed.Played, Washing);
        }
    }

    [Answer("RaiseDragons", 104)]
    private void KeepWashed(Player player, C_S_SaveWashResult ask)
    {
        if (!player.Needs(Washing) || Find(player, ask.nDragonId) is not { } dragon) return;
        if (dragon.Pending.Count == 0)
        {
            player.Refuse("DRAGON_NOTHING_WASHED");
            return;
        }
        (dragon.Washed, dragon.Pending) = (dragon.Pending, []);
        player.Renew();
        TellRoll(player, ask.nDragonId, dragon);
    }

    /// <summary>Both powers are always told, also 0: a client keeps a roll until it hears of its end.</summary>
    private static void TellRoll(Player player, int id, Dragon dragon) => player.Tell(new S_C_WashResult
    {
        nDragonId = id, nCurWashCE = WashedValue.Sum(dragon.Washed).Power, nAfterWashCE = WashedValue.Sum(dragon.Pending).Power,
        curWashAttr = Told(dragon.Washed), afterWashAttr = Told(dragon.Pending),
    });
}
