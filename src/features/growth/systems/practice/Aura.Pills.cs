using funcsystem;

namespace Lantern.Practice;

// Pills: the plain one adds to the values, the rare one a share of what the steps give.
public abstract partial class Aura
{
    private const int PillState = 2, PillResult = 3;
    private const int Plain = 1, Rare = 2, Thousand = 1000;

    [Answer(104)]
    private void ShowPlain(Player player) => TellPills(player, Plain);

    [Answer(105)]
    private void ShowRare(Player player) => TellPills(player, Rare);

    [Answer(106)]
    private void Take(Player player, string which)
    {
        var kind = Parse.Number(which);
        if (kind is not (Plain or Rare)) return;
        var (pill, most) = Pill(Row(player), kind);
        var (taken, tier) = (Step(player).Pills, JsonDB.Get_itemdefDB(pill)?._need_param ?? 0);
        if (Grade(player) < tier) player.Refuse("AURA_NEEDS_TIER", tier);
        else if (taken.GetValueOrDefault(kind) >= most) player.Refuse(NextTier(player, kind) > 0 ? "AURA_PILLS_LATER" : "AURA_PILLS_ALL");
        else if (player.Pay(new Pile(pill, 1)))
        {
            taken[kind] = taken.GetValueOrDefault(kind) + 1;
            player.Renew();
            player.Did(Deed.Played, Function);
            player.Tell(Window, PillResult, new SysMedicalResult { nResult = 1 });
            TellValues(player);
        }
    }

    private void AddPills(Player player, Traits traits)
    {
        var row = Row(player);
        var steps = CellPair.AllOf(JsonDB.Get_playersystem_attri_csv_jsonDB(row._id)?._attributecolumn)
            .ToDictionary(pair => pair.Id, pair => pair.Amount);
        foreach (var (kind, count) in Step(player).Pills)
        {
            foreach (var gift in JsonDB.Get_itemdefDB(Pill(row, kind).Pill)?._attributes ?? [])
            {
                var gain = gift._value * count;
                traits.Add(gift._key, kind == Rare ? steps.GetValueOrDefault(gift._key) * gain / Thousand : gain);
            }
        }
    }

    private void TellPills(Player player, int kind) => player.Tell(Window, PillState, new SysMedicalInfo
    {
        nMedicalType = kind, nNowUse = Step(player).Pills.GetValueOrDefault(kind),
        nCanUse = Pill(Row(player), kind).Most, nNextAdd = NextTier(player, kind),
    });

    /// <summary>How many more he may take in the next tier.</summary>
    private int NextTier(Player player, int kind)
    {
        var (now, grade) = (Pill(Row(player), kind).Most, Grade(player));
        return steps.FirstOrDefault(row => GradeOf(row) > grade) is { } next ? Math.Max(0, Pill(next, kind).Most - now) : 0;
    }

    /// <summary>Of those that he has, how many he may take now.</summary>
    private int Takeable(Player player, int kind)
    {
        var (pill, most) = Pill(Row(player), kind);
        return Math.Max(0, Math.Min(player.Count(pill), most - Step(player).Pills.GetValueOrDefault(kind)));
    }

    private static (int Pill, int Most) Pill(playersystem_lua_jsonDB row, int kind) =>
        Parse.Groups(row._danuse).ElementAtOrDefault(kind - 1) is [var pill, var most, ..] ? (pill, most) : default;
}
