using GodPowerEquip;

namespace Lantern.Practice;

// What is done to the gear: wearing, strengthening, the next phase.
public sealed partial class GodPower
{
    private const int Chest = 6253, ShownInChest = 6, MostPieces = 3;

    protected internal override bool Use(Player player, Usage thing)
    {
        if (thing.Piece.Type == Chest) World.Get<Boxes>().Draw(thing, Inside(player));
        else if (GodPowerRules.IsGear(thing.Row)) Wear(player, thing.Position, thing.Row);
        else return false;
        return true;
    }

    /// <summary>Pieces of the first phase, of any system that is open to him.</summary>
    private Pile[] Inside(Player player)
    {
        var pieces = JsonDB.itemdefDBDict.Values
            .Where(row => GodPowerRules.IsGear(row) && row._phase == 1 && player.Level >= row._need_level).ToArray();
        World.Chance.Shuffle(pieces);
        return [.. pieces.Take(ShownInChest).Select(row => new Pile(row._item_id, 1))];
    }

    private void Wear(Player player, int position, itemdefDB row) =>
        World.Get<Gear>().Wear(player, position, row, GodPowerRules.PlaceOf(GodPowerRules.SystemOf(row), GodPowerRules.PartOf(row)));

    [Answer("GodPowerEquip", 100)]
    private void ShowAttributes(Player player, C_S_GetGodPowerPanelData ask) => player.Tell(Attributes(player, ask.nSystemId));

    [Answer("GodPowerEquip", 103)]
    private void Wear(Player player, C_S_DressEquip ask)
    {
        var isHis = World.Get<Bags>().Bag(player).Has(ask.nPos) && Bags.Owns(player, ask.nPos, ask.nEquipId) is not null;
        if (!isHis || JsonDB.Get_itemdefDB(ask.nEquipId) is not { } row || !GodPowerRules.IsGear(row)) player.Refuse("GODPOWER_GONE");
        else Wear(player, ask.nPos, row);
    }

    [Answer("GodPowerEquip", 101)]
    private void Strengthen(Player player, C_S_Strengthen ask)
    {
        if (Piece(player, ask.nSystemId, ask.nPos) is not var (_, row) || !Bags.IsWorn(ask.nPos))
        {
            player.Refuse("E_dress_equip");
            return;
        }
        var level = LevelAt(player, ask.nPos);
        if (GodPowerRules.Step(steps, row, level) is not { } step)
        {
            var isLast = !steps.ContainsKey(GodPowerRules.Key(ask.nSystemId, GodPowerRules.PartOf(row), level + 1));
            player.Refuse(isLast ? "GODPOWER_TOP_LEVEL" : "GODPOWER_PHASE_FIRST");
            return;
        }
        if (!player.Pay(Parse.Piles(step._consume))) return;
        player.Keep<GodPowerPlaces>().Levels[ask.nPos] = level + 1;
        World.Get<Bags>().Tell(player, ask.nPos);
        player.Renew();
        player.Did(Deed.Played, Equipment);
        player.Did(Deed.Reached, Equipment, level + 1);
        player.Tell(new S_C_RefreshStrengthenData { Strengthenlist = [Node(ask.nPos, level + 1)] });
    }

    /// <summary>Certain where the row names no rates. Else it takes pieces, and with bad luck these and the materials are gone.</summary>
    [Answer("GodPowerEquip", 102)]
    private void Upgrade(Player player, C_S_EquipUpGrage ask)
    {
        if (Piece(player, ask.nSystemId, ask.nPos) is not var (piece, row))
        {
            player.Refuse("GODPOWER_GONE");
            return;
        }
        if (JsonDB.Get_GodPowerEquipConfigDB(row._item_id) is not { _getEqpId: > 0 } step)
        {
            player.Refuse(JsonDB.Get_GodPowerEquipConfigDB(row._item_id)?._getEqpId == -1 ? "TreasureMaxLv" : "P&G_P_E_P&7");
            return;
        }
        var rates = step._upGradeConsumeEqpSuccRate;
        int[] food = rates.Length == 0 ? [] : [.. ask.nConsumePos.Distinct()];
        if (!MayUpgrade(player, ask.nPos, row, step, food) || !Pay(player, ask.nPos, step, food)) return;

        var works = rates.Length == 0 || World.Chance.Next(GodPowerRules.Whole) < GodPowerRules.RateOf(rates, food.Length);
        // The next phase sells for far more than it takes to make it.
        if (works) (piece.Type, piece.Bound) = (step._getEqpId, true);
        World.Get<Bags>().Tell(player, ask.nPos);
        if (works && Bags.IsWorn(ask.nPos))
        {
            player.Renew();
            player.ShowLooks();
            Dressed(player);
        }
        player.Did(Deed.Played, Compose);
        if (!works) player.Alert(Starter.Say("GODPOWER_FAILED"));
        player.Tell(new S_C_EquipUpGrageSucc { nSystemId = ask.nSystemId, nPos = ask.nPos, nFlag = works ? 1 : 0 });
    }

    /// <summary>A piece of the system that he wears, or has in his bag.</summary>
    private (Item Piece, itemdefDB Row)? Piece(Player player, int system, int position)
    {
        if (!Bags.IsWorn(position) && !World.Get<Bags>().Bag(player).Has(position)) return null;
        var piece = player.Role.Items.GetValueOrDefault(position);
        return RowOf(piece) is { } row && GodPowerRules.IsGear(row) && GodPowerRules.SystemOf(row) == system ? (piece!, row) : null;
    }

    private bool MayUpgrade(Player player, int position, itemdefDB row, GodPowerEquipConfigDB step, int[] food)
    {
        if (ValueOf(player) < step._upGradeNeedGodPowerVal) return player.Refuse("P&G_P_E_P&11", step._upGradeNeedGodPowerVal);
        if (step._upGradeConsumeEqpSuccRate.Length > 0 && food.Length == 0) return player.Refuse("GODPOWER_PUT_IN");
        var bag = World.Get<Bags>().Bag(player);
        var fit = food.Length <= MostPieces && Array.TrueForAll(food, place => place != position && bag.Has(place)
            && RowOf(player.Role.Items.GetValueOrDefault(place)) is { } other && GodPowerRules.IsAlike(row, other));
        return fit || player.Refuse("GODPOWER_GONE");
    }

    /// <summary>A material may be gear itself: neither the piece that rises nor one that was put in counts for it.</summary>
    private bool Pay(Player player, int position, GodPowerEquipConfigDB step, int[] food)
    {
        var (bags, spent) = (World.Get<Bags>(), new List<int>(food));
        var cost = Parse.Piles(step._upGradeConsumeMoney.Take(1)).ToList();
        foreach (var material in step._upGradeConsume)
        {
            if (!GodPowerRules.IsGear(JsonDB.Get_itemdefDB(material._key)))
            {
                cost.Add(new Pile(material._key, material._value));
                continue;
            }
            var spare = bags.Bag(player).Of(player).Where(place => place.Value.Type == material._key).Select(place => place.Key)
                .Where(place => place != position && !spent.Contains(place)).Take(material._value).ToArray();
            if (spare.Length < material._value) return player.Refuse("Relive_MoneyTip", JsonDB.Get_itemdefDB(material._key)!._name);
            spent.AddRange(spare);
        }
        if (!player.Pay(cost)) return false;
        foreach (var place in spent) bags.TakeFrom(player, place, 1);
        return true;
    }
}
