/*
 * Keeps the generals of a player in his Retinue and answers the "slave" requests that win, feed,
 * train, awaken, send out and call back. A handler looks the general up, has the player pay, and
 * only then changes the General; a failed lookup or payment leaves him as he was. Training,
 * feeding and awakening end in Changed, which renews the player, brings the follower up to date
 * and tells the new values. SendOut turns Retinue.Out into a follower, so Out must be set before
 * it is called. The same Retinue feeds the player's traits, the red points and the chart.
 */
using System.Text;
using chart;
using Slave;

namespace Lantern.Practice;

/// <summary>The generals of a character: won with their things, fed, given stars, awakened. One of them may be out with him.</summary>
public sealed partial class Generals : Service
{
    public const int Roster = 1088, FormationPage = 1089, BondPage = 1239;

    private const int CallToArms = 6451, Chart = 123;
    /// <summary>
    /// Sent as nState, so the client must read the same two numbers.
    /// </summary>
    private const int Resting = 1, Out = 2;

    /// <summary>He joins whoever has got so far, unasked.</summary>
    private const int First = 1;

    /// <summary>Of the company: how many levels make them call one more general, and the most stars of each.</summary>
    private const int LevelsToAGeneral = 12, MostStars = 5;

    /// <summary>The share of his master's blows with which a general strikes, and what a level, a star and an awakening add.</summary>
    private const int Least = 20, ForLevel = 1, ForStar = 4, ForAwakening = 5;

    public override int Function => 1087;

    protected internal override void Start()
    {
        // RowOf takes the best general with MaxBy, which throws on an empty set of pairs; the
        // filter on the count keeps such players out of the chart.
        var charts = World.Get<Charts>();
        charts.Add(Chart, () => charts.Everybody().Where(player => player.Keep<Retinue>().Generals.Count > 0).Select(RowOf));
    }

    protected internal override void Opened(Player player, int function)
    {
        // TryAdd leaves a general who is there as he is, so opening the function again does not
        // set him back to level 1.
        if (function == Function) player.Keep<Retinue>().Generals.TryAdd(First, new());
    }

    protected internal override void Greet(Player player)
    {
        // The list goes out before SendOut, and Describe marks whoever is out by Retinue.Out, not
        // by whether a follower stands there yet.
        player.Tell(new S_C_SendActSlaveInfo { slaveList = [.. player.Keep<Retinue>().Generals.Keys.Select(id => Describe(player, id))] });
        SendOut(player);
    }

    protected internal override void AddTraits(Player player, Traits traits)
    {
        // Generals who rest add their values too; being out matters for the follower's strength,
        // not here.
        foreach (var (id, general) in player.Keep<Retinue>().Generals) traits.Add(ValuesOf(id, general));
        AddFormations(player, traits);
        AddBonds(player, traits);
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        var own = player.Keep<Retinue>();
        // One row of the table with something to do is enough for the point on the roster;
        // generals still to be won count as well.
        points[Roster] = JsonDB.pet_baseDBDict.Values.Any(HasTask) ? 1 : 0;
        points[FormationPage] = player.HasOpen(FormationPage) && JsonDB.pet_embattleDBDict.Values.Any(row => CanRaise(player, row)) ? 1 : 0;
        points[BondPage] = player.HasOpen(BondPage) && Bonds.Any(CanRaiseBond) ? 1 : 0;

        bool HasTask(pet_baseDB row)
        {
            // Whoever is not there can only be won; the three kinds of training are asked for the
            // others alone.
            if (!own.Generals.TryGetValue(row._id, out var general)) return GeneralRules.CanWin(row, player.Count);
            return GeneralRules.CanFeed(row._id, general.Stars, player.Count)
                || GeneralRules.CanRaise(general.Level, general.Experience, player.Count)
                || GeneralRules.CanAwaken(row._id, general.Level, general.Awakening, player.Count);
        }

        // Without a next step the pattern fails first, so neither the conditions nor the cost are
        // read for a bond that can go no further.
        bool CanRaiseBond(int bond) =>
            NextStep(own, bond) is { } next && IsMet(own, next) && player.Has(Parse.Piles(next._levelup_cost));
    }

    protected internal override void Furnish(Player player)
    {
        // A fixed company, the same for whoever is furnished: all rest, bond 1 is at level 1, and
        // the indexers below replace generals and a formation that were there under the same
        // numbers.
        var own = player.Keep<Retinue>();
        (own.Out, own.Bonds[1]) = (0, 1);
        foreach (var (id, level, stars, awakening) in new[] { (1, 12, 3, 1), (2, 8, 2, 0), (3, 5, 1, 0), (4, 3, 0, 0), (5, 1, 0, 0) })
        {
            own.Generals[id] = new() { Level = level, Stars = stars, Awakening = awakening };
        }
        // The last two of the five seats stay empty.
        own.Formations[1] = new() { Level = 1, Seats = [1, 2, 3, 0, 0] };
    }

    /// <summary>They have called the first of them, and send none out.</summary>
    protected internal override void Outfit(Player member, Companion part)
    {
        // Companions without this service keep what they have; for the others the company is built
        // anew, and clearing first leaves no general from a higher level behind.
        if (!Serves(member)) return;
        var own = member.Keep<Retinue>().Generals;
        own.Clear();
        // Whole division: below level 12 nobody is called, at level 60 the five lowest ids are.
        foreach (var id in JsonDB.pet_baseDBDict.Keys.Order().Take(member.Level / LevelsToAGeneral))
        {
            // At member level 60, general 1 gets level (60 - 1) / 4 = 14, stars 60 / 16 = 3 and
            // awakening 60 / 40 = 1. A higher id lowers the level a little, but never below 1 or
            // beyond the rows of the level table; stars stop at 5 from member level 80.
            own[id] = new()
            {
                Level = Math.Clamp((member.Level - id) / 4, 1, JsonDB.pet_levelDBDict.Count),
                Stars = Math.Min(member.Level / 16, MostStars), Awakening = member.Level / 40,
            };
        }
    }

    protected internal override bool Use(Player player, Usage thing)
    {
        // A call to arms wins nobody by itself: it offers one thing of any general to choose from,
        // and that thing is used or saved up afterwards.
        if (thing.Piece.Type == CallToArms)
        {
            World.Get<Boxes>().Offer(thing, [.. JsonDB.pet_baseDBDict.Values.Select(row => new Pile(row._egg_id, 1))]);
            return true;
        }
        // False says that the thing belongs to no general. True says only that it was dealt with
        // here, for Win may still refuse or the payment fail.
        if (ByThing(thing.Piece.Type) is not { } row) return false;
        Win(player, row);
        return true;
    }

    /// <summary>The skill that a general casts, as far as he has learned it.</summary>
    internal skilldefDB? CastOf(Follower general)
    {
        const int cast = 1;
        // The indexer throws if the master does not have this general, so ask only for a follower
        // whose general is in the Retinue.
        var awakening = general.Master.Keep<Retinue>().Generals[general.General].Awakening;
        // When nothing learned is of this type, FirstOrDefault gives an empty tuple, hence the
        // test of skill for null below.
        var (skill, level) = GeneralRules.Skills(general.General, awakening).FirstOrDefault(learned => learned.Skill._skill_type == cast);
        // The key joins skill and level: skill 6001 at level 3 is looked up as 600103.
        return skill is null ? null : JsonDB.Get_skilldefDB(skill._real_skill_id * 100 + level);
    }

    /// <summary>Whoever is to be out comes to his master, if he is not there.</summary>
    internal void SendOut(Player player)
    {
        var followers = World.Get<Followers>();
        var own = player.Keep<Retinue>();
        // Out is 0 while all rest and finds no general, so this branch also sends the follower
        // away after CallBack.
        if (!own.Generals.TryGetValue(own.Out, out var general))
        {
            if (followers.Of(player) is not null) followers.Send(player, null);
            return;
        }
        if (followers.Of(player)?.General != own.Out) followers.Send(player, JsonDB.Get_pet_baseDB(own.Out));
        // Asked again because Send may just have changed the follower; if there is none even now,
        // there is no strength to set.
        if (followers.Of(player) is not { } follower) return;
        // Sums the levels of the bonds to which the one who is out belongs; a bond that is not
        // active counts 0.
        var bonds = Bonds.Where(bond => Members(bond).Contains(own.Out)).Sum(bond => own.Bonds.GetValueOrDefault(bond));
        // Level 12, 3 stars and awakening 1 give 20 + 12 + 12 + 5 = 49. Bonds worth 10 percent
        // make it 49 * 110 / 100 = 53, the fraction dropped. This runs even when the follower
        // stays the same, so training shows in his blows at once.
        var strength = Least + ForLevel * general.Level + ForStar * general.Stars + ForAwakening * general.Awakening;
        follower.Strength = strength * (100 + GeneralRules.BondStrike * bonds) / 100;
    }

    [Answer("slave", 100)]
    private void Raise(Player player, C_S_ReqSlaveUpLevel ask)
    {
        // An unknown general or level gets no answer at all; refusals are kept for what the player
        // can understand.
        if (Find(player, ask.nSlaveID) is not { } general || JsonDB.Get_pet_levelDB(general.Level) is not { } row) return;
        if (row._next_id == 0)
        {
            player.Refuse("GENERALS_FULL_LEVEL");
            return;
        }
        // At a breakthrough food is of no use: the level is bought with the row's own price, and
        // the item and number asked for are ignored.
        if (GeneralRules.IsAtBreak(general.Level, general.Experience))
        {
            if (!player.Pay(new Pile(row._break_consume._key, row._break_consume._value))) return;
            // Experience gathered beyond the threshold stays; Grow with 0 then spends it on the
            // levels that have opened up.
            general.Experience -= row._exp;
            general.Level++;
            Grow(general, 0);
        }
        else
        {
            // The panel has said it already when he has none.
            var food = GeneralRules.Foods.Find(food => food.Id == ask.nItemID);
            // An item that is no food leaves Find with an empty pair of amount 0, which Meals must
            // not get, as it divides by the amount.
            if (food.Amount == 0 || ask.nUseNum < 1) return;
            // If 250 are missing and a food gives 100, Meals rounds up to 3. With 10 in the bag
            // and 5 asked for, 3 are eaten, and the 50 left over go towards the next level. The
            // lower bound of 1 lets Pay fail in the usual way when the bag is empty.
            var eaten = Math.Clamp(player.Count(food.Id), 1, Math.Min(Meals(food, row._exp - general.Experience), ask.nUseNum));
            if (!player.Pay(new Pile(food.Id, eaten))) return;
            Grow(general, eaten * food.Amount);
        }
        Changed(player, ask.nSlaveID);
        player.Did(Deed.Reached, Roster, general.Level);
        // The row was read before the change, so its level is the old one and the flag tells
        // whether at least one level was gained.
        player.Tell(new S_C_ResSlaveUpLevelResult
        {
            nSlaveID = ask.nSlaveID, nCurExp = general.Experience, nCurLevel = general.Level, nLevelUpFlag = general.Level > row._level,
        });
    }

    /// <summary>He gets as many seals as the next star takes, or all there are.</summary>
    [Answer("slave", 101)]
    private void Feed(Player player, C_S_ReqSlaveFeed ask)
    {
        if (Find(player, ask.nSlaveID) is not { } general || GeneralRules.Star(ask.nSlaveID, general.Stars) is not { } row) return;
        if (row._next_star == 0)
        {
            player.Refuse("GENERALS_ALL_STARS");
            return;
        }
        // Several things may feed him; the first that the player holds is taken. With none held
        // the first of the list is used, so that the payment fails over that one.
        var foods = CellPair.WholeOf(row._condition);
        var food = foods.Find(food => player.Count(food.Id) > 0) is { Amount: > 0 } held ? held : foods[0];
        var eaten = Math.Clamp(player.Count(food.Id), 1, Meals(food, row._exp - general.StarExperience));
        if (!player.Pay(new Pile(food.Id, eaten))) return;
        general.StarExperience += eaten * food.Amount;
        // Unlike experience for levels, what goes beyond a star is lost: with 25 missing and 10 a
        // piece, 3 are eaten and the 5 too many are dropped.
        if (general.StarExperience >= row._exp) (general.Stars, general.StarExperience) = (row._next_star, 0);
        Changed(player, ask.nSlaveID);
        player.Tell(new S_C_ResSlaveFeedResult { nSlaveID = ask.nSlaveID, nStar = general.Stars, nStarExp = general.StarExperience });
    }

    [Answer("slave", 102)]
    private void Follow(Player player, C_S_ReqSlaveFollow ask)
    {
        var own = player.Keep<Retinue>();
        // Whoever is out already is not sent again, which also keeps the deed from being counted
        // twice.
        if (Find(player, ask.nSlaveID) is null || own.Out == ask.nSlaveID) return;
        // The one before is reported as resting first; Out still holds his id here and is
        // overwritten on the next line.
        if (own.Out != 0) player.Tell(new S_C_ResSlaveStateChange { nSlaveID = own.Out, nState = Resting });
        own.Out = ask.nSlaveID;
        SendOut(player);
        player.Did(Deed.Played, Roster);
        player.Tell(new S_C_ResSlaveStateChange { nSlaveID = ask.nSlaveID, nState = Out });
    }

    [Answer("slave", 103)]
    private void CallBack(Player player, C_S_ReqSlaveRegain ask)
    {
        var own = player.Keep<Retinue>();
        // Id 0 would equal Out while all rest, so it is turned away by itself.
        if (ask.nSlaveID == 0 || own.Out != ask.nSlaveID) return;
        own.Out = 0;
        SendOut(player);
        player.Tell(new S_C_ResSlaveStateChange { nSlaveID = ask.nSlaveID, nState = Resting });
    }

    /// <summary>From the roster he is named; from the bag comes the place of one of his things, as a text.</summary>
    [Answer("slave", 114)]
    private void Win(Player player, ArraySegment<byte> asked)
    {
        // Two kinds of message share this number: digits alone are a place in the bag, anything
        // else is a C_S_Slave_Active. All is true for no bytes, so the count is tested too and an
        // empty message goes on to the serializer.
        if (asked.Count > 0 && asked.All(sign => char.IsAsciiDigit((char)sign)))
        {
            var place = Parse.Number(Encoding.ASCII.GetString(asked));
            // An empty place, or a thing that belongs to no general, ends here without an answer.
            if (player.Role.Items.TryGetValue(place, out var thing) && ByThing(thing.Type) is { } called) Win(player, called);
            return;
        }
        if (JsonDB.Get_pet_baseDB(ModelSerializer.FromBytes<C_S_Slave_Active>(asked).slaveId) is not { } row) return;
        // Whoever is not won from the roster is refused with the name of his thing, or with no
        // name if the item table lacks it.
        if (row._act_way == GeneralRules.FromRoster) Win(player, row);
        else player.Refuse("GENERALS_BY_SEAL", JsonDB.Get_itemdefDB(row._egg_id)?._name ?? "");
    }

    /// <summary>A page of the generals was opened: what they give may have changed meanwhile.</summary>
    [Answer("slave", 115)]
    private void Look(Player player)
    {
        foreach (var id in player.Keep<Retinue>().Generals.Keys) TellValues(player, id);
    }

    [Answer("slave", 117)]
    private void Awaken(Player player, c_s_slave_awake_action ask)
    {
        // No row for the present awakening means no answer; next level 0 marks the last step. The
        // level is tested before paying, so a general who is too low costs nothing.
        if (Find(player, ask.slaveId) is not { } general || GeneralRules.Awakening(ask.slaveId, general.Awakening) is not { } row) return;
        if (row._next_level == 0) player.Refuse("GENERALS_AWAKE");
        else if (general.Level < row._slave_level) player.Refuse("GENERALS_TOO_LOW", row._slave_level);
        else if (player.Pay(Parse.Piles(row._cost)))
        {
            general.Awakening = row._next_level;
            Changed(player, ask.slaveId);
            // Skills are drawn from the awakening, so their list is sent anew, after the awakening
            // was set.
            player.Tell(new S_C_SlaveSkillChange { nSlaveID = ask.slaveId, slaveSkillList = [.. SkillsOf(ask.slaveId, general)] });
            player.Tell(new s_c_slave_awake_data { slaveId = ask.slaveId, awakeLevel = general.Awakening });
        }
    }

    /// <summary>
    /// Gives null for a thing that no general is won with; callers use that as the test.
    /// </summary>
    private static pet_baseDB? ByThing(int item) => JsonDB.pet_baseDBDict.Values.FirstOrDefault(row => row._egg_id == item);

    private static General? Find(Player player, int id) => player.Keep<Retinue>().Generals.GetValueOrDefault(id);

    private void Win(Player player, pet_baseDB row)
    {
        // Tested before the payment, so a general who is there costs nothing more and keeps his
        // progress.
        if (Find(player, row._id) is not null) player.Refuse("GENERALS_THERE", row._name);
        else if (player.Pay(new Pile(row._egg_id, row._cost_egg_num)))
        {
            var own = player.Keep<Retinue>();
            // Describe below looks him up in the Retinue, so he must be entered first. He starts
            // at level 1 without stars and rests.
            own.Generals[row._id] = new();
            player.Renew();
            player.Did(Deed.Reached, Function, own.Generals.Count);
            player.Tell(new S_C_SendSingleSlaveInfo { slaveList = { Describe(player, row._id) } });
        }
    }

    /// <summary>How many of a food fill what is missing.</summary>
    private static int Meals(CellPair food, int missing) => (missing + food.Amount - 1) / food.Amount;

    /// <summary>Up to the next breakthrough; what he has learned beyond it counts afterwards.</summary>
    private static void Grow(General general, int experience)
    {
        // Levels asking 100 and then 120 turn 250 experience into two levels with 30 left. The
        // loop halts at a level that needs a breakthrough and keeps the surplus there for Raise.
        general.Experience += experience;
        while (JsonDB.Get_pet_levelDB(general.Level) is { _next_id: not 0, _need_break: 0 } row && general.Experience >= row._exp)
        {
            general.Experience -= row._exp;
            general.Level = row._next_id;
        }
        // At the last level nothing is left to count towards, so the rest is dropped.
        if (JsonDB.Get_pet_levelDB(general.Level) is not { _next_id: not 0 }) general.Experience = 0;
    }

    private void Changed(Player player, int id)
    {
        // Call it after the General was changed: these steps work from what the Retinue holds by
        // then. SendOut is needed for the strength of a follower who has just been trained.
        player.Renew();
        player.Did(Deed.Played, Roster);
        SendOut(player);
        TellValues(player, id);
    }

    /// <summary>
    /// The extra levels and stars are for a look ahead; the general himself is not changed. The id
    /// must be in the table of generals.
    /// </summary>
    private static Dictionary<int, long> ValuesOf(int id, General general, int levels = 0, int stars = 0) =>
        GeneralRules.Values(JsonDB.Get_pet_baseDB(id)!, general.Level + levels, general.Stars + stars, general.Awakening);

    /// <summary>
    /// Counts what he gives himself, without formations and bonds.
    /// </summary>
    private static long PowerOf(int id, General general) => new Traits(ValuesOf(id, general)).Power;

    /// <summary>Whoever has generals is ranked by the best of them.</summary>
    private SingleChartData RowOf(Player player)
    {
        // Among equals MaxBy keeps the first, which is the lowest id, since the generals are
        // sorted by it.
        var (id, best) = player.Keep<Retinue>().Generals.MaxBy(general => PowerOf(general.Key, general.Value));
        var row = World.Get<Charts>().RowOf(player, PowerOf(id, best), id);
        row.szParam.Add(Encoding.UTF8.GetBytes(JsonDB.Get_pet_baseDB(id)!._name));
        return row;
    }

    private static IEnumerable<sSlaveSkillInfo> SkillsOf(int id, General general) => GeneralRules.Skills(id, general.Awakening)
        .Select(learned => new sSlaveSkillInfo { nSkillID = learned.Skill._real_skill_id, nSkillLevel = learned.Level });

    private static IEnumerable<sSlaveAttrInfo> Listed(Dictionary<int, long> values) =>
        values.Select(value => new sSlaveAttrInfo { nAttrKey = value.Key, nAttrValue = value.Value });

    /// <summary>
    /// At the last level or star the step ahead is 0, so the client gets the present values again
    /// and no row beyond the table is asked for.
    /// </summary>
    private static (Dictionary<int, long> Now, Dictionary<int, long> Level, Dictionary<int, long> Star) Outlook(int id, General general) =>
        (ValuesOf(id, general), ValuesOf(id, general, levels: JsonDB.Get_pet_levelDB(general.Level) is { _next_id: not 0 } ? 1 : 0),
            ValuesOf(id, general, stars: GeneralRules.Star(id, general.Stars) is { _next_star: not 0 } ? 1 : 0));

    private static void TellValues(Player player, int id)
    {
        // The general must be in the Retinue; callers look him up or take the id from its keys
        // beforehand.
        var general = Find(player, id)!;
        var (now, level, star) = Outlook(id, general);
        player.Tell(new S_C_SendSlaveAttrSum
        {
            nSlaveID = id,
            nCE = PowerOf(id, general),
            slaveAttrAllList = [.. Listed(now)],
            slaveNextLevelAttrAllList = [.. Listed(level)],
            slaveNextStarAttrAllList = [.. Listed(star)],
        });
    }

    /// <summary>
    /// Like TellValues it needs a general who is there. State and progress are added for a client
    /// that does not know him yet.
    /// </summary>
    private static sSlaveInfo Describe(Player player, int id)
    {
        var (own, general) = (player.Keep<Retinue>(), Find(player, id)!);
        var (now, level, star) = Outlook(id, general);
        return new()
        {
            nSlaveID = id,
            slaveExtraDataList = new()
            {
                nState = own.Out == id ? Out : Resting, nLevel = general.Level, nExp = general.Experience, nStar = general.Stars,
                nStarExp = general.StarExperience, nAwakeLevel = general.Awakening, nCE = PowerOf(id, general),
            },
            slaveSkillList = [.. SkillsOf(id, general)],
            slaveAttrAllList = [.. Listed(now)],
            slaveNextLevelAttrAllList = [.. Listed(level)],
            slaveNextStarAttrAllList = [.. Listed(star)],
        };
    }

    /// <summary>
    /// What is kept for one player. The generals go by their id in pet_baseDB, and Out is one of
    /// these ids or 0.
    /// </summary>
    public sealed class Retinue
    {
        public SortedDictionary<int, General> Generals { get; set; } = [];

        /// <summary>0 while all rest.</summary>
        public int Out { get; set; }

        public SortedDictionary<int, Formation> Formations { get; set; } = [];

        /// <summary>The levels of those that are active.</summary>
        public SortedDictionary<int, int> Bonds { get; set; } = [];
    }

    public sealed class General
    {
        public int Level { get; set; } = 1;

        /// <summary>
        /// Counts from the present level, not from the first: Grow takes off what a level has cost.
        /// </summary>
        public int Experience { get; set; }

        public int Stars { get; set; }

        /// <summary>
        /// Counts towards the next star and goes back to 0 when it is reached.
        /// </summary>
        public int StarExperience { get; set; }

        public int Awakening { get; set; }
    }

    public sealed class Formation
    {
        public int Level { get; set; }

        /// <summary>Who sits there; 0 for nobody.</summary>
        public int[] Seats { get; set; } = new int[5];
    }
}
