using EquipSystem;

namespace Lantern.Practice;

/// <summary>Raises the places where gear is worn, by stones and luck. <see cref="Fittings"/> keeps and greets with the levels.</summary>
public sealed class Strengthening : Service
{
    /// <summary>Five places at +3 and one just short of it: the veteran's next success begins a suit.</summary>
    private static readonly (int Place, int Level, int Progress)[] Begun =
        [(-4, 2, 1), (-8, 7, 0), (-12, 4, 1), (-6, 6, 0), (-10, 3, 0), (-14, 3, 0), (-18, 1, 0)];

    public override int Function => 104803;

    protected internal override void AddTraits(Player player, Traits traits)
    {
        foreach (var (_, piece, fitting) in Fittings.InUse(player))
        {
            var rate = HardenRules.RateAt(fitting.Level);
            foreach (var attribute in piece._attributes) traits.Add(attribute._key, HardenRules.Bonus(piece, attribute._key, rate));
        }
    }

    protected internal override void Furnish(Player player)
    {
        foreach (var (place, level, progress) in Begun) Set(player, place, level, progress);
    }

    private static void Set(Player player, int place, int level, int progress)
    {
        var fitting = Fittings.At(player, place);
        (fitting.Level, fitting.Progress) = (level, progress);
    }

    /// <summary>The step that he asks for and its chance; none, and he is told why, when he may not try it.</summary>
    private static (EquipHardenDB From, EquipHardenDB To, int Rate)? Allowed(Player player, C_S_Harden ask)
    {
        var piece = Fittings.Worn(player, ask.nPos);
        if (piece is null || !Fittings.Places(Fittings.Public._canHardenPos).Contains(ask.nPos)) return Refuse("E_dress_equip");
        var now = Fittings.Hardening(player, ask.nPos);
        var step = HardenRules.Step(now.nLevel, now.nProgress);
        if (step is not { _nextId: > 0 } || JsonDB.Get_EquipHardenDB(step._nextId) is not { } next) return Refuse("P&E_H_P&8");
        var stones = HardenRules.Stones(now.nLevel, now.nProgress, Fittings.IsMountGear(piece._item_id));
        var stone = stones.FirstOrDefault(stone => stone.id == ask.nItemId);
        return stone?.RateOf(ask.nCount) is { } rate ? (step, next, rate) : Refuse("HARDEN_WRONG_STONE");

        (EquipHardenDB, EquipHardenDB, int)? Refuse(string word)
        {
            player.Refuse(word);
            return null;
        }
    }

    /// <summary>A refusal is only an alert: the panel takes every result for a blow that was struck.</summary>
    [Answer("EquipSystem", 120)]
    private void Strengthen(Player player, C_S_Harden ask)
    {
        if (Allowed(player, ask) is not var (from, to, rate)) return;
        if (!player.Pay(new Pile(ask.nItemId, ask.nCount), new Pile(Money.Silver, from._consumeSilver))) return;
        player.Did(Deed.Played, Function);

        var result = HardenRules.Failed;
        if (World.Chance.Next(HardenRules.Whole) < rate)
        {
            result = to._hardenLevel > from._hardenLevel ? HardenRules.NewLevel : HardenRules.Progressed;
            Set(player, ask.nPos, to._hardenLevel, to._progress);
            player.Renew();
            player.Did(Deed.Reached, Function, to._hardenLevel);
        }
        player.Tell(new S_C_HardenResult { nResult = result, hardenData = Fittings.Hardening(player, ask.nPos) });
    }
}
