using EquipSystem;

namespace Lantern.Practice;

/// <summary>Turns worn pieces into the next form of their chain. The piece stays the same, with all that it keeps.</summary>
public sealed class GearLevels : Service
{
    private const int StageStep = 1;

    /// <summary>The veteran has let these fall behind: the weapon has levels and a stage before it.</summary>
    private static readonly (int Place, int Level)[] Behind = [(-4, 30), (-8, 40), (-12, 45)];

    public override int Function => 104801;

    protected internal override void Furnish(Player player)
    {
        foreach (var (place, level) in Behind)
        {
            if (Fittings.Worn(player, place) is not { } worn) continue;
            var earlier = GearChains.Fitting(player.Role.Job, level, worn._quality).Single(row => Bags.PlaceOf(row._item_id) == place);
            player.Role.Items[place].Type = earlier._item_id;
        }
    }

    [Answer("EquipSystem", 100)]
    private void Raise(Player player, C_S_EquipUpLevel ask)
    {
        var piece = Fittings.Worn(player, ask.nEqpPos) is null ? null : player.Role.Items[ask.nEqpPos];
        if (!(piece is null ? player.Refuse("E_dress_equip") : TakeStep(player, piece))) return;
        while (ask.nOneKey == 1 && MayGoOn(player, piece!) && TakeStep(player, piece!)) { }
        // The panel draws the result from the piece that it has.
        World.Get<Bags>().Tell(player, ask.nEqpPos);
        player.Renew();
        player.ShowLooks();
        player.Tell(new S_C_EquipUpLevelResult { nResult = 1 });
    }

    private static (EquipUpLevelDB Step, itemdefDB Form)? Next(Item piece) =>
        JsonDB.Get_EquipUpLevelDB(piece.Type) is { } step && JsonDB.Get_itemdefDB(step._replaceEqpId) is { } form ? (step, form) : null;

    /// <summary>A stage is never raised in passing.</summary>
    private static bool MayGoOn(Player player, Item piece) => Next(piece) is var (step, form)
        && step._isUpGrade != StageStep && form._need_level <= player.Level && player.Has(Parse.Piles(step._upLevelConsume));

    private bool TakeStep(Player player, Item piece)
    {
        if (Next(piece) is not var (step, form)) return player.Refuse("LEVELUP_LAST");
        if (!player.NeedsLevel(form._need_level) || !player.Pay(Parse.Piles(step._upLevelConsume))) return false;
        piece.Type = form._item_id;
        player.Did(Deed.Played, Function);
        player.Did(Deed.Reached, Function, form._need_level);
        return true;
    }
}
