/*
 * Keeps the levels of a player's formations and bonds and the seats of his generals, all in his
 * Retinue, and turns them into traits. A request is checked first, paid for where it costs
 * something, and only then changes the Retinue; after that the player is renewed and told.
 * FormationOf is the way to a single formation, as it creates and opens it on demand. Seat and
 * Leave both empty a seat through GetUp, which relies on a general having no more than one.
 */
using Slave;

namespace Lantern.Practice;

// Formations, in which they sit, and bonds between some of them.
public sealed partial class Generals
{
    /// <summary>
    /// The table has a row for each level of a bond, so its ids repeat.
    /// </summary>
    private static IEnumerable<int> Bonds => JsonDB.pet_fetterDBDict.Values.Select(row => row._fetterId).Distinct();

    /// <summary>
    /// Members are read from the row of level 1, whatever the bond's level. That row must exist,
    /// which RaiseBond checks before it comes here.
    /// </summary>
    private static int[] Members(int bond) => Parse.Numbers(GeneralRules.Bond(bond, 1)!._need_pet_info);

    /// <summary>The row that activating or raising a bond leads to; none at its top.</summary>
    private static pet_fetterDB? NextStep(Retinue own, int bond)
    {
        // A bond that was never activated counts as level 0 and leads to the row of level 1. From
        // level 2 on, or any other, the _next_id of the present row leads further, and one of 0
        // means the top.
        var level = own.Bonds.GetValueOrDefault(bond);
        if (level == 0) return GeneralRules.Bond(bond, 1);
        return GeneralRules.Bond(bond, level) is { _next_id: > 0 } row ? JsonDB.Get_pet_fetterDB(row._next_id) : null;
    }

    /// <summary>
    /// Each member must be owned and have the stars that this step asks for; one with too few holds
    /// back the whole bond.
    /// </summary>
    private static bool IsMet(Retinue own, pet_fetterDB step) =>
        Array.TrueForAll(Members(step._fetterId), id => own.Generals.TryGetValue(id, out var general) && general.Stars >= step._pet_star);

    /// <summary>
    /// Only the row of the present level counts; those of lower levels are not added to it.
    /// </summary>
    private static void AddBonds(Player player, Traits traits)
    {
        foreach (var (bond, level) in player.Keep<Retinue>().Bonds) traits.Add(GeneralRules.Bond(bond, level)?._attributr ?? "");
    }

    private static void AddFormations(Player player, Traits traits)
    {
        foreach (var id in JsonDB.pet_embattleDBDict.Keys)
        {
            // This may open the formation, so one that has just come within the player's level
            // counts even if he has not looked at the page.
            var formation = FormationOf(player, id);
            if (GeneralRules.Formation(id, formation.Level) is not { } row) continue;
            traits.Add(row._formation_attr);
            // Seats of the row and seated generals are paired by their order. Each seat names
            // types and ratios, and gives that share of the base attributes of the general on it.
            foreach (var (seat, general) in GeneralRules.Seats(row).Zip(formation.Seats))
            {
                var values = CellPair.WholeOf(JsonDB.Get_pet_baseDB(general)?._base_attr);
                foreach (var (type, ratio) in seat)
                {
                    traits.Add(type, GeneralRules.Share(ratio, values.Find(value => value.Id == type).Amount));
                }
            }
            // Too few seated generals only cost the formation its skill; what the row and the
            // seats give has been added already.
            if (formation.Seats.Count(general => general != 0) < GeneralRules.SeatsForSkill) continue;
            if (GeneralRules.Trigger(row._skill_id, formation.Level) is { } skill) traits.Add(skill._attributecolumn);
        }
    }

    /// <summary>Those that have a level of their own open by themselves.</summary>
    private static Formation FormationOf(Player player, int id)
    {
        var formations = player.Keep<Retinue>().Formations;
        // A formation is stored when it is first asked for, at first with no level and nobody
        // seated.
        if (!formations.TryGetValue(id, out var formation)) formations[id] = formation = new();
        if (formation.Level == 0 && OpensByItself()) formation.Level = 1;
        return formation;

        // With an _act_level of 30 it opens at player level 30, once the page is open too. A
        // negative one never opens by itself and has to be activated for its price.
        bool OpensByItself() =>
            JsonDB.Get_pet_embattleDB(id) is { _act_level: >= 0 and var level } && player.Level >= level && player.HasOpen(FormationPage);
    }

    /// <summary>What it costs to activate or to raise it; none when that is not for sale.</summary>
    private static string? Price(Player player, pet_embattleDB row)
    {
        var level = FormationOf(player, row._id).Level;
        var waitsForHisLevel = level == 0 && row._act_level >= 0;
        // There are two reasons for no price: it is still waiting for the player's level, or the
        // next level has no row. RaiseFormation tells them apart by the level.
        if (waitsForHisLevel || GeneralRules.Formation(row._id, level + 1) is null) return null;
        // The cost stands in the row of the present level, and level 0 borrows that of level 1. So
        // activating and raising from 1 to 2 read the same row, and raising from 3 to 4 reads row
        // 3.
        return GeneralRules.Formation(row._id, Math.Max(1, level))!._consume;
    }

    private static bool CanRaise(Player player, pet_embattleDB row) => Price(player, row) is { } price && player.Has(Parse.Piles(price));

    private static FormationData Shown(Player player, int id)
    {
        var formation = FormationOf(player, id);
        // The seats are copied, so seating someone later does not change a message already made.
        return new() { nId = id, nLevel = formation.Level, nSlaveId = [.. formation.Seats] };
    }

    [Answer("slave", 111)]
    private void ShowFormations(Player player) =>
        player.Tell(new S_C_Slave_Embattle_Panel { list = [.. JsonDB.pet_embattleDBDict.Keys.Select(id => Shown(player, id))] });

    [Answer("slave", 113)]
    private void RaiseFormation(Player player, C_S_Slave_Up_Embattle_Level ask)
    {
        if (!player.Needs(FormationPage) || JsonDB.Get_pet_embattleDB(ask.nFormationId) is not { } row) return;
        var formation = FormationOf(player, row._id);
        if (Price(player, row) is not { } price)
        {
            if (formation.Level == 0) player.NeedsLevel(row._act_level);
            else player.Refuse("TIP_GODSKILL_MAXLEVEL");
        }
        else if (player.Pay(Parse.Piles(price)))
        {
            formation.Level++;
            player.Renew();
            player.Did(Deed.Reached, FormationPage, formation.Level);
            player.Tell(new S_C_Slave_Up_Embattle_Level_Succ { list = { Shown(player, row._id) } });
        }
    }

    /// <summary>A general has one seat: he leaves his old one, and whoever sat on the new one gets up.</summary>
    [Answer("slave", 112)]
    private void Seat(Player player, C_S_Slave_Join_Formation ask)
    {
        if (!player.Needs(FormationPage) || Find(player, ask.nSlave) is null) return;
        if (JsonDB.Get_pet_embattleDB(ask.nFormationId) is not { } row) return;
        var formation = FormationOf(player, row._id);
        // Positions count from 1, the seats from 0.
        if (ask.nPos < 1 || ask.nPos > formation.Seats.Length) return;
        if (formation.Level == 0)
        {
            player.Refuse("LW_NONE_TIP", row._name);
            return;
        }
        var answer = new S_C_Slave_Join_Formation_Succ();
        // He gets up before the new seat is read. If he moves within one formation, his old seat
        // is then already empty, and the formation is listed just once, at the end.
        if (GetUp(player, ask.nSlave) is var left and not 0 && left != row._id) answer.list.Add(Shown(player, left));
        // Whoever has to get up is told without a formation, which means that he now sits in none.
        if (formation.Seats[ask.nPos - 1] is var before and not 0) answer.slaveList.Add(new() { nSlaveId = before });
        formation.Seats[ask.nPos - 1] = ask.nSlave;
        player.Renew();
        player.Did(Deed.Played, FormationPage);
        answer.list.Add(Shown(player, row._id));
        answer.slaveList.Add(new() { nSlaveId = ask.nSlave, nFormationId = row._id });
        player.Tell(answer);
    }

    [Answer("slave", 119)]
    private void Leave(Player player, C_S_Slave_Leave_Formation ask)
    {
        // An empty seat holds 0, so looking for general 0 would find one; that is turned away
        // first.
        if (ask.nSlave == 0 || GetUp(player, ask.nSlave) is not (not 0 and var left)) return;
        player.Renew();
        player.Tell(new S_C_Slave_Leave_Formation_Succ
        {
            list = { Shown(player, left) }, slaveList = { new SlaveBelongFomation { nSlaveId = ask.nSlave } },
        });
    }

    /// <summary>The formation that he has left; 0 when he sat in none.</summary>
    private static int GetUp(Player player, int general)
    {
        // The first seat found is enough, since Seat never gives a general a second one.
        foreach (var (id, formation) in player.Keep<Retinue>().Formations)
        {
            if (Array.IndexOf(formation.Seats, general) is not (>= 0 and var seat)) continue;
            formation.Seats[seat] = 0;
            return id;
        }
        return 0;
    }

    [Answer("slave", 109)]
    private void ShowBonds(Player player)
    {
        var levels = player.Keep<Retinue>().Bonds;
        // Every bond of the table is listed, with level 0 for those not activated.
        player.Tell(new S_C_Fetter_Race_Data_Res
        {
            starList = [.. Bonds.Select(bond => new FetterStarNode { nFetterId = bond, nLevel = levels.GetValueOrDefault(bond) })],
        });
    }

    [Answer("slave", 110)]
    private void RaiseBond(Player player, C_S_Fetter_Upgrade ask)
    {
        var own = player.Keep<Retinue>();
        if (!player.Needs(BondPage) || GeneralRules.Bond(ask.nFetterId, 1) is null) return;
        // The refusals go from the top level to missing generals to missing stars, and paying
        // comes last, so a refused request costs nothing.
        if (NextStep(own, ask.nFetterId) is not { } next) player.Refuse("TIP_GODSKILL_MAXLEVEL");
        else if (!Array.TrueForAll(Members(ask.nFetterId), own.Generals.ContainsKey)) player.Refuse("No_Active");
        else if (!IsMet(own, next)) player.Refuse("ShenJiang_JiBan_Condition", next._pet_star);
        else if (player.Pay(Parse.Piles(next._levelup_cost)))
        {
            // The level is taken from the row that was paid for, not counted up.
            own.Bonds[ask.nFetterId] = next._fetter_level;
            player.Renew();
            SendOut(player);
            player.Did(Deed.Reached, BondPage, next._fetter_level);
            player.Tell(new S_C_Fetter_Upgrade_Res
            {
                nErrCode = 1, data = new() { nFetterId = ask.nFetterId, nLevel = next._fetter_level },
            });
        }
    }
}
