using genius;

namespace Lantern.Practice;

/// <summary>Innate skills unlock by the deeds of <c>talents.csv</c>: the tower only has to report the floor that was reached.</summary>
public sealed class InnateSkills : Service
{
    private const int Refused = 1;

    private Dictionary<int, (Goal Goal, int Count)> deeds = [];
    private Dictionary<(int Type, int Level), bufftriggerDB> rows = [];

    public override int Function => 103401;

    protected internal override void Start()
    {
        deeds = Starter.Rows("talents.csv").ToDictionary(row => row.Whole("skill"), row => (Goal.Read(row["goal"]), row.Whole("count")));
        rows = JsonDB.bufftriggerDBDict.Values.Where(row => deeds.ContainsKey(row._buff_type_id))
            .ToDictionary(row => (row._buff_type_id, row._buff_level));
    }

    protected internal override void Opened(Player player, int function)
    {
        if (function == Function) CatchUp(player);
    }

    protected internal override void Did(Player player, Deed deed, int of, long count)
    {
        if (deed is Deed.Reached or Deed.Levelled) CatchUp(player);
    }

    protected internal override void AddTraits(Player player, Traits traits)
    {
        foreach (var (type, level) in Levels(player)) traits.Add(rows.GetValueOrDefault((type, level))?._attributecolumn ?? []);
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Function] = Levels(player).Keys.Count(type => Obstacle(player, type) is null && player.Has(Cost(player, type)));

    protected internal override void Furnish(Player player)
    {
        const int Begun = 4;
        foreach (var type in deeds.Keys.Take(Begun)) Levels(player)[type] = 1;
    }

    /// <summary>Unlocks the next one without its deed.</summary>
    [Command("talent")]
    private void UnlockNext(Player player)
    {
        if (player.Needs(Function)) Unlock(player, deeds.Keys.Except(Levels(player).Keys).Take(1));
    }

    [Answer("genius", 100)]
    private void List(Player player)
    {
        player.Tell(new S_C_Get_Genius_List
        {
            list = [.. Levels(player).Select(skill => new GeniusNode { nBuffTypeID = skill.Key, nLevel = skill.Value })],
        });
    }

    [Answer("genius", 200)]
    private void Raise(Player player, C_S_Genius_Upgrade ask)
    {
        var (type, obstacle) = (ask.nBuffTypeID, Obstacle(player, ask.nBuffTypeID));
        if (obstacle is not null) player.Alert(obstacle);
        if (obstacle is not null || !player.Pay(Cost(player, type), ask.bAutoBuy))
        {
            player.Tell(new S_C_Genius_Upgrade { nRet = Refused });
            return;
        }
        var level = ++Levels(player)[type];
        player.Renew();
        player.Did(Deed.Played, Function);
        player.Did(Deed.Reached, Function, Levels(player).Values.Sum());
        player.Tell(new S_C_Genius_Upgrade { info = new GeniusNode { nBuffTypeID = type, nLevel = level } });
    }

    private static SortedDictionary<int, int> Levels(Player player) => player.Keep<Talents>().Levels;

    private void CatchUp(Player player) =>
        Unlock(player, deeds.Where(skill => Deeds.Total(player, skill.Value.Goal) >= skill.Value.Count).Select(skill => skill.Key));

    private void Unlock(Player player, IEnumerable<int> types)
    {
        var fresh = types.Except(Levels(player).Keys).ToArray();
        if (fresh.Length == 0) return;
        foreach (var type in fresh)
        {
            Levels(player)[type] = 1;
            player.Alert(Starter.Say("INNATE_UNLOCKED", rows[(type, 1)]._name));
        }
        player.Renew();
        List(player);
    }

    private IEnumerable<Pile> Cost(Player player, int type) => Parse.Piles(rows[(type, Levels(player)[type])]._consume.Take(1));

    /// <summary>Why he cannot raise it, its cost aside.</summary>
    private string? Obstacle(Player player, int type)
    {
        if (!Levels(player).TryGetValue(type, out var level)) return Starter.Say("I_S_P_D_11472");
        if (!rows.ContainsKey((type, level + 1))) return Starter.Say("I_S_P_D_11477");
        return JsonDB.Get_buff_tlakDB(type)?._if_open switch
        {
            [var stage, ..] when Awakening.Stage(player) < stage._key => Starter.Say("I_S_P_D_11475", stage._key),
            [{ _key: 0 }, var skill, ..] when Levels(player).TryGetValue(skill._key, out var its) && its < skill._value =>
                Starter.Say("I_S_P_D_11476", skill._value, rows[(skill._key, its)]._name),
            _ => null,
        };
    }

    public sealed class Talents
    {
        public SortedDictionary<int, int> Levels { get; set; } = [];
    }
}
