using HiddenWeapon;

namespace Lantern.Practice;

/// <summary>
/// Hidden weapons are made from patterns and always at hand. They are strengthened, recast for a better quality, and quenched until
/// several share a force and make a set.
/// </summary>
public sealed partial class HiddenWeapons : Service
{
    private const int Overview = 222601, StrengthPage = 222602, RecastPage = 222603, QuenchPage = 222604;

    private const int Done = 1, Failed = 2, LostLevel = 3;
    private const int Ask = 1, Roll = 2, Take = 3;
    private const int Quench = 1, Join = 2;

    /// <summary>Chances are told in thousandths. A level is lost by every other blow that fails.</summary>
    private const int Sure = 1000, LossOneIn = 2;

    private const int Forces = 4, RolledForces = 3;

    public override int Function => 2226;

    protected internal override void Greet(Player player) => Show(player);

    protected internal override void AddTraits(Player player, Traits traits)
    {
        var owned = player.Keep<HiddenArsenal>().Owned;
        foreach (var (id, weapon) in owned) AddTo(traits, id, weapon);
        foreach (var set in owned.Values.Where(weapon => weapon.Force > 0).CountBy(weapon => weapon.Force))
        {
            foreach (var (needed, values) in HiddenWeaponRules.Sets().GetValueOrDefault(set.Key) ?? [])
            {
                if (set.Value < needed) continue;
                foreach (var (type, value) in values) traits.Add(type, value);
            }
        }
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        var owned = player.Keep<HiddenArsenal>().Owned;
        var power = Totals(player).Power;
        points[Overview] = JsonDB.hiddenWeapon_baseDBDict.Values
            .Count(row => !owned.ContainsKey(row._id) && power >= row._active_limit && player.Has(Parse.Piles(row._active_consume)));
        points[StrengthPage] = owned.Count(own => Row(own.Key) is var row
            && own.Value.Level < HiddenWeaponRules.TopLevel(row) && player.Has(Cost(row._strengthen_consume, own.Value.Level)));
        points[RecastPage] = owned.Count(own => player.Has(Parse.Piles(Row(own.Key)._recast_consume)));
        points[QuenchPage] = owned.Count(own => own.Value.Force == 0
            && player.Has(Cost(Row(own.Key)._quenching_consume, own.Value.Quenched)));
    }

    protected internal override void Furnish(Player player)
    {
        var owned = player.Keep<HiddenArsenal>().Owned;
        owned[1] = new() { Quality = 4, Grade = 2, Level = 3, Force = 2, Quenched = 2, Experience = 8 };
        owned[2] = new() { Quality = 3, Grade = 3, Level = 2, Force = 2, Quenched = 1, Experience = 4 };
        owned[3] = new() { Quality = 2, Grade = 1, Level = 1 };
        foreach (var (id, weapon) in owned) weapon.Powers = RollPowers(id, weapon.Quality, weapon.Grade);
    }

    [Answer("HiddenWeapon", 100)]
    private void Show(Player player)
    {
        var totals = Totals(player);
        var given = totals.All.Where(trait => trait.Value != 0);
        player.Tell(new S_C_HiddenWeaponPanel
        {
            nAllCe = totals.Power,
            list = [.. player.Keep<HiddenArsenal>().Owned.Select(own => Tell(own.Key, own.Value))],
            sAllAttr = [.. given.Select(trait => new sAttribute { key = trait.Key, value = trait.Value })],
        });
    }

    [Answer("HiddenWeapon", 200)]
    private void Make(Player player, C_S_HiddenWeapon_Active ask)
    {
        var owned = player.Keep<HiddenArsenal>().Owned;
        if (JsonDB.Get_hiddenWeapon_baseDB(ask.nId) is not { } row || owned.ContainsKey(ask.nId)) return;
        if (Totals(player).Power < row._active_limit)
        {
            player.Refuse("HIDDEN_NEEDS_POWER", row._active_limit);
            return;
        }
        if (!player.Pay(Parse.Piles(row._active_consume))) return;
        var weapon = owned[ask.nId] = new() { Powers = RollPowers(ask.nId, 1, 1) };
        player.Renew();
        player.Did(Deed.Played, Overview);
        player.Did(Deed.Reached, Overview, owned.Count);
        player.Tell(new S_C_HiddenWeapon_Active { newInfo = Tell(ask.nId, weapon) });
    }

    [Answer("HiddenWeapon", 400)]
    private void Strengthen(Player player, C_S_HiddenWeapon_Strengthen ask)
    {
        if (!Owns(player, ask.nId, StrengthPage, out var row, out var weapon)) return;
        if (weapon.Level >= HiddenWeaponRules.TopLevel(row))
        {
            player.Refuse("HIDDEN_TOP_LEVEL");
            return;
        }
        if (!player.Pay(Cost(row._strengthen_consume, weapon.Level), ask.nAutoBuy == 1)) return;
        var outcome = World.Chance.Next(Sure) < HiddenWeaponRules.At(HiddenWeaponRules.Common?._strengthen_rate, weapon.Level) ? Done
            : World.Chance.Next(LossOneIn) == 0 ? LostLevel : Failed;
        weapon.Level += outcome == Done ? 1 : outcome == LostLevel ? -1 : 0;
        player.Renew();
        player.Did(Deed.Played, StrengthPage);
        if (outcome == Done) player.Did(Deed.Reached, StrengthPage, weapon.Level);
        player.Tell(new S_C_HiddenWeapon_Strengthen { nType = outcome, newInfo = Tell(ask.nId, weapon) });
    }

    /// <summary>What was rolled waits until it is taken or rolled again.</summary>
    [Answer("HiddenWeapon", 300)]
    private void Recast(Player player, C_S_HiddenWeapon_Recast ask)
    {
        if (!Owns(player, ask.nId, RecastPage, out var row, out var weapon)) return;
        switch (ask.nType)
        {
            case Ask:
                break;
            case Roll:
                if (!player.Pay(Parse.Piles(row._recast_consume))) return;
                var quality = Draw(row._rand_quality);
                var grade = 1 + World.Chance.Next(Grades(quality));
                weapon.Recast = new() { Quality = quality, Grade = grade, Powers = RollPowers(ask.nId, quality, grade) };
                player.Did(Deed.Played, RecastPage);
                break;
            case Take when weapon.Recast is { } better:
                (weapon.Quality, weapon.Grade, weapon.Powers, weapon.Recast) = (better.Quality, better.Grade, better.Powers, null);
                player.Renew();
                player.Did(Deed.Reached, RecastPage, weapon.Quality);
                break;
            default:
                player.Refuse("HIDDEN_NOTHING_RECAST");
                return;
        }
        var answer = new S_C_HiddenWeapon_Recast { nType = ask.nType };
        if (ask.nType == Take) answer.newInfo = Tell(ask.nId, weapon);
        else if (weapon.Recast is { } waiting) answer.newInfo = Tell(ask.nId, weapon.With(waiting));
        player.Tell(answer);
    }

    /// <summary>Every request is answered, since automatic quenching goes on until one is refused.</summary>
    [Answer("HiddenWeapon", 500)]
    private void QuenchOne(Player player, C_S_HiddenWeapon_QuenChing ask)
    {
        var answer = new S_C_HiddenWeapon_QuenChing { nType = ask.nType, nId = ask.nId };
        if (Owns(player, ask.nId, QuenchPage, out var row, out var weapon))
        {
            answer.bSuccess = ask.nType switch
            {
                Quench => RollForces(player, row, weapon, ask.nAutoBuy == 1, answer),
                Join => JoinSet(player, weapon),
                _ => false,
            };
            (answer.nSuitType, answer.nSuitLv, answer.nSuitExp) = (weapon.Force, weapon.Quenched, weapon.Experience);
        }
        player.Tell(answer);
    }

    private bool RollForces(Player player, hiddenWeapon_baseDB row, HiddenArm weapon, bool buyMissing, S_C_HiddenWeapon_QuenChing answer)
    {
        if (!player.Pay(Cost(row._quenching_consume, weapon.Quenched), buyMissing)) return false;
        var rolled = Enumerable.Range(0, RolledForces).Select(_ => 1 + World.Chance.Next(Forces)).ToArray();
        var alike = rolled.CountBy(force => force).Max(force => force.Value);
        // On a slow line automatic quenching has sent another one before he sees the offer.
        if (alike == RolledForces) weapon.Offered = rolled[0];
        answer.sElement = string.Join('|', rolled);
        answer.nAddExp = Gain(weapon, Parse.Groups(HiddenWeaponRules.Common!._element_add_exp).First(gain => gain[0] == alike)[1]);
        player.Renew();
        player.Did(Deed.Played, QuenchPage);
        player.Did(Deed.Reached, QuenchPage, weapon.Quenched);
        return true;
    }

    /// <summary>Only into the set that was offered last.</summary>
    private static bool JoinSet(Player player, HiddenArm weapon)
    {
        if (weapon.Offered == 0) return player.Refuse("HIDDEN_NO_SET");
        (weapon.Force, weapon.Offered) = (weapon.Offered, 0);
        player.Renew();
        return true;
    }

    /// <summary>Nothing at the last level.</summary>
    private static int Gain(HiddenArm weapon, int experience)
    {
        var needs = HiddenWeaponRules.Common!._suit_level_exp;
        if (weapon.Quenched >= needs.Length) return 0;
        weapon.Experience += experience;
        while (weapon.Quenched < needs.Length && weapon.Experience >= needs[weapon.Quenched]._value)
        {
            weapon.Experience -= needs[weapon.Quenched++]._value;
        }
        if (weapon.Quenched == needs.Length) weapon.Experience = 0;
        return experience;
    }

    private static bool Owns(Player player, int id, int page, out hiddenWeapon_baseDB row, out HiddenArm weapon)
    {
        (row, weapon) = (JsonDB.Get_hiddenWeapon_baseDB(id)!, player.Keep<HiddenArsenal>().Owned.GetValueOrDefault(id)!);
        return player.Needs(page) && ((row is not null && weapon is not null) || player.Refuse("HIDDEN_NOT_OWNED"));
    }

    private static hiddenWeapon_baseDB Row(int id) => JsonDB.Get_hiddenWeapon_baseDB(id)!;

    private static IEnumerable<Pile> Cost(string levels, int level) =>
        LevelList.At(level, levels).Select(pair => new Pile(pair.Key, pair.Value));
}
