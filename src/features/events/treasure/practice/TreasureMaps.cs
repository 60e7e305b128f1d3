using System.Runtime.CompilerServices;
using DigSystem;

namespace Lantern.Practice;

/// <summary>A treasure map leads to a cross in the fields of a nation. The map is used up where he digs.</summary>
public sealed class TreasureMaps : Service
{
    /// <summary>Nobody digs where he stands, and from further away he does not reach the cross.</summary>
    private const float Away = 4, Reach = 3;

    /// <summary>From the plainest to the finest, and how much more of everything lies there.</summary>
    private static readonly Dictionary<int, int> Kinds = new() { [1456] = 1, [2120] = 2, [2121] = 4, [2122] = 8 };

    private readonly ConditionalWeakTable<Player, Cross> crosses = [];
    private Pond pond = null!;

    protected internal override void Start() =>
        pond = new Pond(Starter.Rows("digs.csv").Select(row =>
            (new Pile(row.Whole("item"), row.Whole("count")) { Bound = true }, row.Whole("weight"))));

    protected internal override bool Use(Player player, Usage thing)
    {
        if (!Kinds.ContainsKey(thing.Piece.Type)) return false;
        Lead(player, thing.Piece.Type);
        return true;
    }

    private void Lead(Player player, int type)
    {
        var fields = FieldsFor(player);
        var places = Parse.Groups(Starter.Setting("TreasureMapRandom_Pos"))
            .Where(place => player.Place?.Id != fields || player.Distance(place[0], place[1]) > Away).ToArray();
        var chosen = places[World.Chance.Next(places.Length)];
        crosses.AddOrUpdate(player, new Cross(type, fields, chosen[0], chosen[1]));
        player.Tell(new DigInfo { strMap = fields, nPosX = chosen[0], nPosY = chosen[1], nTargetid = type });
    }

    /// <summary>Whoever is abroad is led to the fields there: clients keep a walk within the nation where it begins.</summary>
    private static string FieldsFor(Player player)
    {
        var fields = JsonDB.worldmapDBDict.Values
            .Where(row => row._srcmapid.StartsWith(Maps.DawnFields, StringComparison.Ordinal))
            .ToLookup(row => row._in_country, row => row._srcmapid);
        return fields[player.Place?.Row._county ?? 0].Concat(fields[player.Role.Nation]).First();
    }

    [Answer("DigSystem", 101)]
    private void Next(Player player)
    {
        if (Kinds.Keys.FirstOrDefault(type => player.Count(type) > 0) is > 0 and var map) Lead(player, map);
    }

    [Answer("DigSystem", 100)]
    private void Dig(Player player, string target)
    {
        if (!crosses.TryGetValue(player, out var cross) || target != cross.Map.ToString()) return;
        if (player.Place?.Id != cross.Fields || player.Distance(cross.X, cross.Y) > Reach)
        {
            player.Refuse("DIG_TOO_FAR");
            return;
        }
        crosses.Remove(player);
        if (!player.Pay(new Pile(cross.Map, 1))) return;
        player.Did(Deed.Used, cross.Map);
        var (won, more) = (pond.Draw(World.Chance), Kinds[cross.Map]);
        // The client tells it when its light stands.
        player.Reward((pond[won] * more) with { Untold = true });
        player.Tell(new Msg_S2C_DigSystem_Notify_Lottery
        {
            AwardInfo =
            [
                .. pond.All.Select((prize, place) =>
                    new sAwardInfo { nAwardId = prize.Item, nAwardNum = prize.Count * more, nIsAward = place == won ? 1 : 0 }),
            ],
        });
    }

    private sealed record Cross(int Map, string Fields, int X, int Y);
}
