using RaiseDragons;

namespace Lantern.Practice;

/// <summary>Dragons are woken by eggs, raised with scales, trained with fruit, and go with their master.</summary>
public sealed partial class Dragons : Service
{
    public const int Grading = 222503, Training = 222501, Washing = 222502;
    private const int Look = 3300;

    public override int Function => 2225;

    private static IEnumerable<int> AllKinds => JsonDB.RaiseDragonsOverviewDBDict.Keys;

    protected internal override void AddTraits(Player player, Traits traits)
    {
        foreach (var (id, dragon) in player.Keep<Eyrie>().Dragons) AddTo(traits, id, dragon);
    }

    protected internal override void AddLooks(Player player, IDictionary<int, int> looks)
    {
        var eyrie = player.Keep<Eyrie>();
        // Clients keep a look until they hear of another.
        var grade = eyrie.Dragons.TryGetValue(eyrie.Shown, out var dragon) ? DragonRules.Grade(eyrie.Shown, dragon.Grade) : null;
        looks[Look] = grade?._model ?? 0;
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        var dragons = player.Keep<Eyrie>().Dragons;
        points[Grading] = JsonDB.RaiseDragonsOverviewDBDict.Values.Count(row => dragons.TryGetValue(row._id, out var dragon)
            ? GradingCost(row._id, dragon) is { } cost && player.Has(cost)
            : player.Level >= row._needLevel && player.Has(Parse.Piles(row._actConsume)));
        points[Training] = dragons.Count(dragon => Enumerable.Range(1, dragon.Value.Columns.Length)
            .Any(column => TrainingCost(dragon.Key, dragon.Value, column) is { } cost && player.Has(cost)));
        points[Washing] = dragons.Count(dragon =>
            player.HasOpen(Washing) && WashingCost(dragon.Key, dragon.Value, 0) is { } cost && player.Has(cost));
    }

    protected internal override void Furnish(Player player)
    {
        var dragon = player.Keep<Eyrie>().Dragons[1] = Born(1);
        (dragon.Grade, dragon.Level, dragon.Experience, dragon.Columns) = (2, 3, 10, [4, 3, 2, 2]);
    }

    /// <summary>Whoever is seen with a dragon owns it as it looks.</summary>
    protected internal override void Outfit(Player member, Companion part)
    {
        var eyrie = member.Keep<Eyrie>();
        eyrie.Dragons.Clear();
        var seen = part.Wears.Where(look => look[0] == Look).Select(look => look[1]).FirstOrDefault();
        if (JsonDB.RaiseDragonsUpGradeDBDict.Values.FirstOrDefault(row => row._model == seen) is not { } grade) return;
        eyrie.Dragons[eyrie.Shown = grade._dragonId] = new() { Grade = grade._id % 1000, Level = 8, Columns = [8, 8, 8, 8] };
    }

    private static Traits AddTo(Traits traits, int id, Dragon dragon)
    {
        foreach (var (type, value) in Growth(id, dragon.Level, dragon.Grade)) traits.Add(type, value);
        foreach (var (i, level) in dragon.Columns.Index()) traits.Add(DragonRules.Column(i + 1, level)?._attr_1 ?? "");
        foreach (var value in dragon.Washed) traits.Add(value.Trait, value.Amount);
        return traits;
    }

    private static long PowerOf(int id, Dragon dragon) => AddTo(new(), id, dragon).Power;

    private static List<(int Type, long Value)> Growth(int id, int level, int grade) =>
        DragonRules.Values(DragonRules.Level(id, level), DragonRules.Grade(id, grade));

    /// <summary>None for one that is full grown.</summary>
    private static IEnumerable<Pile>? GradingCost(int id, Dragon dragon) =>
        DragonRules.Grade(id, dragon.Grade + 1) is null ? null : Parse.Piles(DragonRules.Grade(id, dragon.Grade)!._consume);

    /// <summary>None for a value that does not exist, or is as high as the dragon's level allows.</summary>
    private static IEnumerable<Pile>? TrainingCost(int id, Dragon dragon, int column) =>
        dragon.Columns.ElementAtOrDefault(column - 1) is > 0 and var level
        && level < DragonRules.Level(id, dragon.Level)?._attrColumnLvMax
        && DragonRules.Column(column, level) is { } row ? Parse.Piles(row._consume) : null;

    private Dragon Born(int id)
    {
        var dragon = new Dragon();
        dragon.Washed = Roll(id, dragon, new WashedValue?[WashedValues], mostStars: false);
        return dragon;
    }

    /// <summary>One that is with him; he is told when it is not.</summary>
    private static Dragon? Find(Player player, int id)
    {
        if (player.Keep<Eyrie>().Dragons.TryGetValue(id, out var dragon)) return dragon;
        player.Refuse("DRAGON_ASLEEP");
        return null;
    }

    private static int ShownState(Player player, int id) => player.Keep<Eyrie>().Shown == id ? 1 : 0;

    private static IEnumerable<CultureColumnInfo> Columns(Dragon dragon) =>
        dragon.Columns.Select((level, i) => new CultureColumnInfo { nColumnId = i + 1, nColumnLevel = level });

    private static GradeGradeData Describe(Player player, int id)
    {
        if (!player.Keep<Eyrie>().Dragons.TryGetValue(id, out var dragon)) return new() { nDragonId = id };
        var next = DragonRules.Grade(id, dragon.Grade + 1);
        return new()
        {
            nDragonId = id, nState = 1, nHuanHuaState = ShownState(player, id),
            nLevel = dragon.Level, nLevelExp = dragon.Experience, nGrade = dragon.Grade, nTotalCE = PowerOf(id, dragon),
            columnList = [.. Columns(dragon)], curAttr = Values(dragon.Grade), nextAttr = next is null ? [] : Values(dragon.Grade + 1),
        };

        List<AttrStu> Values(int grade) =>
            [.. Growth(id, dragon.Level, grade).Select(value => new AttrStu { nKey = value.Type, nValue = value.Value })];
    }

    [Answer("RaiseDragons", 100)]
    private void ShowTraining(Player player) =>
        player.Tell(new S_C_CulturePanel { cultureList = [.. AllKinds.Select(id => TrainingOf(player, id))] });

    private static CultureInfo TrainingOf(Player player, int id)
    {
        if (!player.Keep<Eyrie>().Dragons.TryGetValue(id, out var dragon)) return new() { nDragonId = id };
        return new()
        {
            nDragonId = id, nState = 1, nHuanHuaState = ShownState(player, id),
            nLevel = dragon.Level, nLevelExp = dragon.Experience, nGrade = dragon.Grade, nTotalCE = PowerOf(id, dragon),
            columnList = [.. Columns(dragon)],
        };
    }

    /// <summary>A refusal has an answer of its own, or automatic training would wait for ever.</summary>
    [Answer("RaiseDragons", 101)]
    private void Train(Player player, C_S_ReqCulture ask)
    {
        if (!Trains(player, ask))
        {
            player.Tell(Window, NotTrained, new S_C_CulturePanel());
            return;
        }
        var dragon = player.Keep<Eyrie>().Dragons[ask.nDragonId];
        player.Tell(new S_C_CultureSuccResult
        {
            nDragonId = ask.nDragonId, nLevel = dragon.Level, nLevelExp = dragon.Experience, nTotalCE = PowerOf(ask.nDragonId, dragon),
            column = new() { nColumnId = ask.nColumnId, nColumnLevel = dragon.Columns[ask.nColumnId - 1] },
        });
    }

    private static bool Trains(Player player, C_S_ReqCulture ask)
    {
        if (Find(player, ask.nDragonId) is not { } dragon) return false;
        var (id, column) = (ask.nDragonId, ask.nColumnId);
        var grows = DragonRules.Level(id, dragon.Level + 1) is not null;
        if (TrainingCost(id, dragon, column) is not { } cost) return player.Refuse(grows ? "DRAGON_COLUMN_WAITS" : "DRAGON_COLUMN_FULL");
        if (!player.Pay(cost, ask.nAutoBuy == 1)) return false;
        dragon.Experience += grows ? DragonRules.Column(column, dragon.Columns[column - 1])!._addDragonExp : 0;
        dragon.Columns[column - 1]++;
        if (grows && dragon.Experience - DragonRules.Level(id, dragon.Level)!._exp is >= 0 and var left)
        {
            (dragon.Level, dragon.Experience) = (dragon.Level + 1, left);
        }
        player.Renew();
        player.Did(Deed.Played, Training);
        player.Did(Deed.Reached, Training, dragon.Level);
        return true;
    }

    [Answer("RaiseDragons", 105)]
    private void TakeAlong(Player player, C_S_HuanHua ask)
    {
        if (Find(player, ask.nDragonId) is null) return;
        var eyrie = player.Keep<Eyrie>();
        eyrie.Shown = eyrie.Shown == ask.nDragonId ? 0 : ask.nDragonId;
        player.Tell(new S_C_HuanHuaResult { drogon = [.. eyrie.Dragons.Keys.Select(State)] });
        player.ShowLooks();

        DragonHuanHuaState State(int id) => new() { nDragonId = id, nHuanHuaState = ShownState(player, id) };
    }

    [Answer("RaiseDragons", 106)]
    private void ShowGrades(Player player) =>
        player.Tell(new S_C_UpGradePanel { gradeData = [.. AllKinds.Select(id => Describe(player, id))] });

    [Answer("RaiseDragons", 107)]
    private void Raise(Player player, C_S_ReqUpGrade ask)
    {
        if (Find(player, ask.nDragonId) is not { } dragon) return;
        if (GradingCost(ask.nDragonId, dragon) is not { } cost) player.Refuse("DRAGON_FULL_GROWN");
        else if (player.Pay(cost))
        {
            dragon.Grade++;
            player.Renew();
            if (player.Keep<Eyrie>().Shown == ask.nDragonId) player.ShowLooks();
            player.Tell(new S_C_UpGradeSucc { gradeData = { Describe(player, ask.nDragonId) } });
            player.Did(Deed.Played, Grading);
            player.Did(Deed.Reached, Grading, dragon.Grade);
        }
    }

    [Answer("RaiseDragons", 108)]
    private void Activate(Player player, C_S_ReqActivate ask)
    {
        if (JsonDB.Get_RaiseDragonsOverviewDB(ask.nDragonId) is not { } row) return;
        var dragons = player.Keep<Eyrie>().Dragons;
        if (dragons.ContainsKey(row._id)) player.Refuse("DRAGON_AWAKE");
        else if (player.NeedsLevel(row._needLevel) && player.Pay(Parse.Piles(row._actConsume)))
        {
            dragons[row._id] = Born(row._id);
            player.Renew();
            player.Tell(new S_C_ActivateSucc { gradeData = { Describe(player, row._id) } });
            player.Did(Deed.Played, Function);
            player.Did(Deed.Reached, Function, dragons.Count);
        }
    }
}
