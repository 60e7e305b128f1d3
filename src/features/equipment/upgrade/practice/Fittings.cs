using EquipSystem;

namespace Lantern.Practice;

/// <summary>Keeps and tells what was done to the places where gear is worn. It outlasts every change of the piece.</summary>
public sealed class Fittings : Service
{
    private const int Window = 1011;
    private const int Strengthening = 104803;

    /// <summary>Players whom the server leads have gained one star in so many levels.</summary>
    private const int LevelsToAStar = 4;

    public static EquipPublicDB Public => JsonDB.Get_EquipPublicDB(1) ?? new();

    /// <summary>The places that a column of <see cref="Public"/> lists.</summary>
    public static int[] Places(string[] column) => [.. column.SelectMany(places => Parse.Numbers(places))];

    public static bool IsMountGear(int type) => type is >= 220000 and < 270000;

    /// <summary>For changing; it is begun when nothing was done there yet.</summary>
    public static Fitting At(Player player, int place)
    {
        var places = player.Keep<WornPlaces>().Places;
        return places.TryGetValue(place, out var fitting) ? fitting : places[place] = new();
    }

    /// <summary>The row of the piece that is worn there; none for an empty place, and for one that is not worn.</summary>
    public static itemdefDB? Worn(Player player, int place) =>
        place < 0 && player.Role.Items.TryGetValue(place, out var piece) ? JsonDB.Get_itemdefDB(piece.Type) : null;

    /// <summary>What counts for his traits: an empty place gives nothing.</summary>
    public static IEnumerable<(int Place, itemdefDB Piece, Fitting Fitting)> InUse(Player player) =>
        from entry in player.Keep<WornPlaces>().Places
        let piece = Worn(player, entry.Key)
        where piece is not null
        select (entry.Key, piece, entry.Value);

    public static HardenDataNode Hardening(Player player, int place) => player.Keep<WornPlaces>().Places.TryGetValue(place, out var fitting)
        ? new() { nPos = place, nLevel = fitting.Level, nProgress = fitting.Progress }
        : new() { nPos = place };

    /// <summary>The gems of one place, hole by hole, for tips and red points.</summary>
    public static cNotifyGemStonePosChange GemSummary(Player player, int place)
    {
        var gems = At(player, place).Gems;
        var summary = new EquipGemInfo { mPosID = place };
        summary.mGemItemIdList = [.. Enumerable.Range(1, gems.Keys.LastOrDefault()).Select(hole => gems.GetValueOrDefault(hole))];
        summary.mAllce = gems.Values.Sum(gem => (long)(JsonDB.Get_itemdefDB(gem)?._combat_effectiveness ?? 0));
        return new() { id = (int)player.Id, gems = summary };
    }

    protected internal override void Greet(Player player) => Viewed(player, player);

    protected internal override void Viewed(Player player, Player viewer)
    {
        var hardened = new S_C_AllHardenData { nTargetUIID = (int)player.Id };
        var signed = new S_C_EquipSignatureData { nTargetUIID = (int)player.Id };
        foreach (var (place, fitting) in player.Keep<WornPlaces>().Places)
        {
            if (fitting.Level + fitting.Progress > 0) hardened.hardenList.Add(Hardening(player, place));
            if (fitting.Soul != 0) signed.list.Add(new() { nDressPos = place, nSoulId = fitting.Soul });
            if (fitting.Gems.Count > 0) viewer.Tell(GemSummary(player, place));
        }
        viewer.Tell(Window, 20, hardened);
        viewer.Tell(Window, 30, signed);
    }

    protected internal override void Arrived(Player player)
    {
        if (player.Client is not null || !player.HasOpen(Strengthening) || InUse(player).Any(worn => worn.Fitting.Level > 0)) return;
        foreach (var place in Places(Public._canHardenPos).Where(player.Role.Items.ContainsKey))
        {
            At(player, place).Level = Math.Min(player.Level / LevelsToAStar, HardenRules.HighestLevel);
        }
        player.Renew();
    }
}

/// <summary>What was done to one place.</summary>
public sealed class Fitting
{
    /// <summary>Of strengthening.</summary>
    public int Level { get; set; }

    public int Progress { get; set; }

    /// <summary>The soul card that is signed there; 0 for none.</summary>
    public int Soul { get; set; }

    /// <summary>By the number of the hole, from 1; an empty hole has no entry.</summary>
    public SortedDictionary<int, int> Gems { get; set; } = [];

    /// <summary>The holes whose gems come out bound, as they went in.</summary>
    public SortedSet<int> BoundGems { get; set; } = [];
}

public sealed class WornPlaces
{
    public SortedDictionary<int, Fitting> Places { get; set; } = [];
}
