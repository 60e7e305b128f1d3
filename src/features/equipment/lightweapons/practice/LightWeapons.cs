/*
 * Answers the client's requests about light weapons and keeps what each character has in a
 * Lightrack. A request is checked against the page, the state and the tables, then paid for where
 * it has a cost; only after that does the state change, the attributes get renewed and the answer
 * go out. Costs, limits and next steps come from the table rows of the present state, so the
 * client names what it wants but not what it costs. The same state feeds the attributes, the red
 * points and the weapon seen in his hand.
 */
using LightWeaponSystem;

namespace Lantern.Practice;

/// <summary>
/// The light weapons of a character: each is activated and raised by itself, and all share one level, seven slots for inscriptions and
/// the skills. The one that is carried is seen in his hand in place of his own blade.
/// </summary>
public sealed class LightWeapons : Service
{
    private const int WeaponPage = 133401, StrengthenPage = 133402, InscriptionPage = 133403;
    private const int InscriptionCase = 6252;

    /// <summary>
    /// The numbers of the two requests overlap: 2 is a raise of the grade in Handle, but taking out
    /// in Write.
    /// </summary>
    private const int Activate = 1, StepUp = 2, Wear = 3, PutAway = 4;
    private const int Inlay = 1, TakeOut = 2, Raise = 3;

    public override int Function => 1334;

    /// <summary>What he carries; 0 for his own blade.</summary>
    public static int Model(Role role)
    {
        var own = role.Keep<Lightrack>();
        return own.Carried > 0 ? Step(own, own.Carried)?._lightWeapon_model ?? 0 : 0;
    }

    public static int CarriedBy(Role role) => role.Keep<Lightrack>().Carried;

    /// <summary>0 for one that he has not activated.</summary>
    public static int GradeOf(Role role, int weapon) => role.Keep<Lightrack>().Steps.GetValueOrDefault(weapon);

    /// <summary>Only if he has it. The looks are for the caller to show.</summary>
    public static void Carry(Player player, int weapon)
    {
        // A weapon he lacks changes nothing, and neither does 0, so this can't put a weapon away.
        if (GradeOf(player.Role, weapon) > 0) player.Keep<Lightrack>().Carried = weapon;
    }

    protected internal override void AddTraits(Player player, Traits traits)
    {
        var own = player.Keep<Lightrack>();
        // Every activated weapon counts, carried or not.
        foreach (var weapon in own.Steps.Keys) traits.Add(Step(own, weapon)?._base_attributes ?? []);
        traits.Add(Level(own)?._addAttr ?? []);
        foreach (var written in own.Slots.Values) traits.Add(JsonDB.Get_lightWeaponInscriptionDB(written)?._attr ?? []);
        // Grades are summed over the filled slots: 7012, 7021 and 7031 make 2 + 1 + 1 = 4.
        var grades = own.Slots.Values.Sum(written => JsonDB.Get_itemdefDB(written)?._phase ?? 0);
        // Only the highest suit row reached counts, not all below it as well; this relies on the
        // rows being in rising order. A sum of 4 gives 20 life and 1 attack, a sum of 3 nothing.
        traits.Add(JsonDB.lightWeaponInscriptionSuitDBDict.Values.LastOrDefault(suit => suit._needTotalLevel <= grades)?._attr ?? []);
        foreach (var (skill, level) in own.Skills) traits.Add(JsonDB.Get_bufftriggerDB(skill * 1000 + level)?._attributecolumn ?? []);
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        var own = player.Keep<Lightrack>();
        var active = own.Steps.Count > 0;
        // Weapons not yet activated are counted too, since their step 0 row carries the price of
        // activation.
        points[WeaponPage] = JsonDB.lightWeaponCfgDBDict.Keys.Count(weapon =>
            Step(own, weapon) is { _next_step: > 0 } row && player.Has(Parse.Piles(row._consume)));
        // One point if the next level can be paid, plus one for each skill that can be learned
        // now.
        points[StrengthenPage] = !active ? 0 : (Level(own) is { _nextLevel: > 0 } level && player.Has(Parse.Piles(level._consume)) ? 1 : 0)
            + Skills.Count(skill => MayLearn(own, skill));
        // Counts open slots for which the bag holds something better. An empty slot reads as 0, so
        // there anything that fits will do.
        points[InscriptionPage] = !active ? 0 : Unlocks.Count(slot => slot._value <= own.Level && Inscriptions.Any(row =>
            row._id > own.Slots.GetValueOrDefault(slot._key) && Fits(row, slot._key) && player.Count(row._id) > 0));
    }

    protected internal override void Furnish(Player player)
    {
        // Set directly, without payment, but within the rules that requests must meet: at level 4
        // the slots 1 to 3 are open and the first skill level is reached.
        var own = player.Keep<Lightrack>();
        (own.Steps[1], own.Level) = (2, 4);
        own.Skills[Skills.First()] = 1;
        (own.Slots[1], own.Slots[2], own.Slots[3]) = (7012, 7021, 7031);
    }

    protected internal override bool Use(Player player, Usage thing)
    {
        if (thing.Piece.Type != InscriptionCase) return false;
        // The draw is among the lowest grade of each kind: 7011, 7021, 7031 and 7041.
        World.Get<Boxes>().Draw(thing, [.. Inscriptions.GroupBy(row => row._type).Select(kind => new Pile(kind.Min(row => row._id), 1))]);
        return true;
    }

    private static DBVector2[] Unlocks => JsonDB.Get_lightWeaponPublicDB(1)!._inscription_unLock_level;

    private static IEnumerable<lightWeaponInscriptionDB> Inscriptions => JsonDB.lightWeaponInscriptionDBDict.Values;

    /// <summary>
    /// The table has a row for each level of a skill, hence Distinct.
    /// </summary>
    private static IEnumerable<int> Skills => JsonDB.lightWeaponSkillDBDict.Values.Select(row => row._buff_id).Distinct();

    [Answer("LightWeaponSystem", 100)]
    private void Show(Player player)
    {
        // Weapons are listed only once activated, skills always, with level 0 for those not
        // learned.
        var own = player.Keep<Lightrack>();
        player.Tell(new S_C_LightWeapon_Panel
        {
            nStrengthenLv = own.Level,
            lightWeaponlist = [.. own.Steps.Keys.Select(weapon => Tell(own, weapon))],
            inspriptionList = [.. Written(own)],
            skillList = [.. Skills.Select(skill => Tell(own.Skills, skill))],
        });
    }

    [Answer("LightWeaponSystem", 200)]
    private void Handle(Player player, C_S_LightWeaponHandle ask)
    {
        var own = player.Keep<Lightrack>();
        if (!player.Needs(WeaponPage) || JsonDB.Get_lightWeaponCfgDB(ask.nId) is null) return;
        var active = own.Steps.ContainsKey(ask.nId);
        // Activating and raising are the same step up, told apart only by whether he has the
        // weapon. Putting away works only for the one he carries. An unknown type ends as false
        // and gets no answer.
        var done = ask.nType switch
        {
            Activate => !active && Lift(player, own, ask.nId),
            StepUp => active && Lift(player, own, ask.nId),
            Wear => active && Show(player, own, ask.nId),
            PutAway => active && own.Carried == ask.nId && Show(player, own, 0),
            _ => false,
        };
        if (done) player.Tell(new S_C_LightWeaponHandleSuccess { nType = ask.nType, newInfo = Tell(own, ask.nId) });
    }

    [Answer("LightWeaponSystem", 401)]
    private void Strengthen(Player player)
    {
        var own = player.Keep<Lightrack>();
        if (!player.Needs(StrengthenPage) || !HasOne(player, own)) return;
        // The row of the present level holds both the price and the level that follows; 0 there
        // marks the top.
        if (Level(own) is not { _nextLevel: > 0 } row)
        {
            player.Refuse("LIGHTWEAPONS_TOP_LEVEL");
            return;
        }
        if (!player.Pay(Parse.Piles(row._consume))) return;
        own.Level = row._nextLevel;
        player.Renew();
        player.Did(Deed.Played, StrengthenPage);
        player.Did(Deed.Reached, StrengthenPage, own.Level);
        player.Tell(new S_C_StrengthenSucc { nStrengthenLv = own.Level });
    }

    [Answer("LightWeaponSystem", 402)]
    private void Learn(Player player, C_S_UpSkill ask)
    {
        var own = player.Keep<Lightrack>();
        // An unknown skill id has no row and is dropped without an answer.
        if (!player.Needs(StrengthenPage) || !HasOne(player, own) || SkillRow(own, ask.nSkillId) is not { } row) return;
        if (!MayLearn(own, ask.nSkillId))
        {
            // MayLearn fails for two reasons; the top level is tested first because its row names
            // no requirement to report.
            if (row._next_level == 0) player.Refuse("LIGHTWEAPONS_TOP_LEVEL");
            else player.Refuse("LIGHTWEAPONS_SKILL_LOCKED", row._needStrengthenLv);
            return;
        }
        // Learning has no price, only the required weapon level.
        own.Skills[ask.nSkillId] = row._next_level;
        player.Renew();
        player.Tell(new S_C_UpSkillSucc { skilInfo = Tell(own.Skills, ask.nSkillId) });
    }

    [Answer("LightWeaponSystem", 300)]
    private void Write(Player player, C_S_InscriptionHandle ask)
    {
        var own = player.Keep<Lightrack>();
        if (!player.Needs(InscriptionPage) || !HasOne(player, own)) return;
        // Return succeeds on an empty slot as well, so taking out must first check that something
        // is there.
        var done = ask.nType switch
        {
            Inlay => Put(player, own, ask.nPos, ask.nItemId),
            TakeOut => own.Slots.ContainsKey(ask.nPos) ? Return(player, own, ask.nPos) : player.Refuse("LIGHTWEAPONS_SLOT_EMPTY"),
            Raise => RaiseIn(player, own, ask.nPos),
            _ => false,
        };
        if (!done) return;
        player.Renew();
        player.Did(Deed.Played, InscriptionPage);
        // The whole list goes back, not just the slot that changed.
        player.Tell(new S_C_InscriptionHandleSuccess { nType = ask.nType, inspriptionList = [.. Written(own)] });
    }

    /// <summary>Makes as many as it can of one kind in the bag, from the lowest grade up. Only the bag tells of it.</summary>
    [Answer("LightWeaponSystem", 400)]
    private void Compose(Player player, C_S_OneKeyCompose ask)
    {
        if (!player.Needs(InscriptionPage)) return;
        var made = false;
        // The order matters: what one grade yields is counted in the next. Five of 7011 become two
        // of 7012 with one left over, and those two become one 7013.
        foreach (var row in Inscriptions.Where(row => row._type == ask.nTypeId && row._up_get > 0).OrderBy(row => row._id))
        {
            var times = player.Count(row._id) / row._need_num;
            if (times == 0) continue;
            // Only full sets are used up, and the results are bound.
            var (used, raised) = (new Pile(row._id, times * row._need_num), new Pile(row._up_get, times) { Bound = true });
            // One trade that succeeds is enough; a later one that fails doesn't turn made back to
            // false.
            made |= World.Get<Costs>().Trade(player, [used], raised);
        }
        if (!made) player.Refuse("LIGHTWEAPONS_NOTHING_TO_COMPOSE");
    }

    private static bool HasOne(Player player, Lightrack own) =>
        own.Steps.Count > 0 || player.Refuse("LW_NONE_TIP", Starter.Say("P&L_W_P&4"));

    private static bool Lift(Player player, Lightrack own, int weapon)
    {
        // Step 0 stands for a weapon he lacks, so its first lift goes from 0 to 1 and creates the
        // entry in Steps.
        if (Step(own, weapon) is not { _next_step: > 0 } row)
        {
            return player.Refuse("LIGHTWEAPONS_TOP_GRADE");
        }
        if (!player.Pay(Parse.Piles(row._consume))) return false;
        own.Steps[weapon] = row._step + 1;
        player.Renew();
        // The others are not seen, so only the carried one needs its looks sent again.
        if (own.Carried == weapon) player.ShowLooks();
        player.Did(Deed.Played, WeaponPage);
        // Reports the sum over all weapons: grades 2 and 1 count as 3.
        player.Did(Deed.Reached, WeaponPage, own.Steps.Values.Sum());
        return true;
    }

    private static bool Show(Player player, Lightrack own, int weapon)
    {
        own.Carried = weapon;
        player.ShowLooks();
        return true;
    }

    private static bool Put(Player player, Lightrack own, int slot, int item)
    {
        if (JsonDB.Get_lightWeaponInscriptionDB(item) is not { } row || !Fits(row, slot)) return player.Refuse("LIGHTWEAPONS_WRONG_SLOT");
        // First would throw for a slot without an entry, so Fits has to come before it; the kinds
        // name only slots that have one.
        var opens = Unlocks.First(unlock => unlock._key == slot)._value;
        if (own.Level < opens) return player.Refuse("LIGHTWEAPONS_SLOT_LOCKED", opens);
        // The new one is paid before the old one goes back, so a failed payment leaves the slot as
        // it was. Putting 7013 over 7012 returns a bound 7012 to the bag.
        if (!player.Pay(new Pile(item, 1))) return false;
        Return(player, own, slot);
        own.Slots[slot] = item;
        return true;
    }

    /// <summary>The one in the slot counts as one of those needed.</summary>
    private static bool RaiseIn(Player player, Lightrack own, int slot)
    {
        if (!own.Slots.TryGetValue(slot, out var written)) return player.Refuse("LIGHTWEAPONS_SLOT_EMPTY");
        if (JsonDB.Get_lightWeaponInscriptionDB(written) is not { _up_get: > 0 } row) return player.Refuse("LIGHTWEAPONS_TOP_LEVEL");
        // With a need of 2, one copy in the bag is enough. The result goes straight into the slot:
        // 7012 and one more 7012 leave 7013 there.
        if (player.Count(written) < row._need_num - 1) return player.Refuse("LIGHTWEAPONS_NEEDS_MORE", row._need_num);
        if (!player.Pay(new Pile(written, row._need_num - 1))) return false;
        own.Slots[slot] = row._up_get;
        return true;
    }

    private static bool Return(Player player, Lightrack own, int slot)
    {
        // An empty slot gives nothing back, which lets Put call this without a check.
        if (own.Slots.Remove(slot, out var written)) player.Reward(new Pile(written, 1) { Bound = true });
        return true;
    }

    /// <summary>
    /// The slots are stored as text such as 1|4, which fits slots 1 and 4.
    /// </summary>
    private static bool Fits(lightWeaponInscriptionDB row, int slot) => Parse.Numbers(row._pos, '|').Contains(slot);

    /// <summary>
    /// A weapon he has not activated gives its step 0 row, not null; null means that the tables
    /// have no such row.
    /// </summary>
    private static lightWeaponStepDB? Step(Lightrack own, int weapon) =>
        LightWeaponRules.Step(weapon, own.Steps.GetValueOrDefault(weapon));

    private static lightWeaponLevelDB? Level(Lightrack own) => JsonDB.Get_lightWeaponLevelDB(own.Level);

    private static lightWeaponSkillDB? SkillRow(Lightrack own, int skill) =>
        LightWeaponRules.Skill(skill, own.Skills.GetValueOrDefault(skill));

    private static bool MayLearn(Lightrack own, int skill) =>
        SkillRow(own, skill) is { _next_level: > 0 } row && own.Level >= row._needStrengthenLv;

    private static IEnumerable<inspriptionInfo> Written(Lightrack own) =>
        own.Slots.Select(slot => new inspriptionInfo { nPos = slot.Key, nItemId = slot.Value });

    private static lightWeaponSkill Tell(SortedDictionary<int, int> known, int skill) =>
        new() { nSkillId = skill, nLevel = known.GetValueOrDefault(skill) };

    private static lightWeaponInfo Tell(Lightrack own, int weapon)
    {
        // nCe is the power of the weapon's own grade alone, without level, inscriptions or skills.
        // The client reads a value below 1 as not activated.
        var (values, step) = (new Traits(), own.Steps.GetValueOrDefault(weapon));
        values.Add(Step(own, weapon)?._base_attributes ?? []);
        return new() { nId = weapon, nStep = step, nCe = (int)values.Power, nWear = own.Carried == weapon ? 1 : 0 };
    }

    /// <summary>
    /// What is kept for each character. An entry in Steps means activated, so nothing may store a
    /// grade of 0 there.
    /// </summary>
    public sealed class Lightrack
    {
        /// <summary>The grade of each that he has activated.</summary>
        public SortedDictionary<int, int> Steps { get; set; } = [];

        /// <summary>0 while his own blade is seen.</summary>
        public int Carried { get; set; }

        public int Level { get; set; }

        /// <summary>Filled slots only.</summary>
        public SortedDictionary<int, int> Slots { get; set; } = [];

        /// <summary>
        /// Level by skill id, for learned skills only; a missing entry reads as 0.
        /// </summary>
        public SortedDictionary<int, int> Skills { get; set; } = [];
    }
}
