using System.Text.Json;
using System.Text.Json.Nodes;

namespace Lantern;

/// <summary>Reads what the voice provider tells of anchors. A missing member or a number that is none is an error.</summary>
internal static class AnchorAnswers
{
    public static bool IsDamaged(Exception error) =>
        error is JsonException or FormatException or OverflowException or InvalidOperationException or KeyNotFoundException;

    public static IEnumerable<PrAnchorScheInfo> ReadSchedule(JsonNode result) => Member(result, "Sche").AsArray().Select(ReadDuty);

    public static PrAnchorBaseInfo ReadAnchor(JsonNode result) => new()
    {
        AnchorID = Text(result, "AnchorID"),
        Nickname = Text(result, "Nickname"),
        ProfilePhoto = Text(result, "ProfilePhoto"),
        UserID = Text(result, "UserID"),
        Signature = Text(result, "Signature"),
    };

    public static PrAnchorScoreInfo ReadScore(JsonNode result) => new()
    {
        ActionStatus = Text(result, "ActionStatus"),
        GiftCount = Number(result, "GiftCount"),
        GiftScore = Number(result, "GiftScore"),
    };

    /// <summary>Players by their id, in the order of the answer. Rows without the number of a server are no players.</summary>
    public static Dictionary<string, PrRankInfo> ReadRanks(JsonNode result)
    {
        var ranks = new Dictionary<string, PrRankInfo>();
        foreach (var row in result["RankList"]?.AsArray() ?? [])
        {
            if (!int.TryParse(Text(row, "SvrArea"), out _)) continue;
            ranks.TryAdd(Text(row, "UserID"), new PrRankInfo
            {
                GiftCount = Number(row, "GiftCount"),
                GiftScore = Number(row, "GiftScore"),
                Location = Text(row, "Location"),
                UserID = Text(row, "UserID"),
                NickName = Text(row, "NickName"),
                SvrArea = Text(row, "SvrArea"),
                FavoriteAnchor = [.. Member(row, "FavoriteAnchor").AsArray().Select(ReadFavourite)],
            });
        }
        return ranks;
    }

    private static PrAnchorScheInfo ReadDuty(JsonNode? row) => new()
    {
        AnchorID = Text(row, "AnchorID"),
        BeginTime = Text(row, "BeginTime"),
        ChannelID = Text(row, "ChannelID"),
        Date = (int)Number(row, "Date"),
        EndTime = Text(row, "EndTime"),
        GameID = Text(row, "GameID"),
    };

    private static PrFavoriteAnchorInfo ReadFavourite(JsonNode? row) => new()
    {
        AnchorID = Text(row, "AnchorID"),
        GiftCount = Number(row, "GiftCount"),
        GiftScore = Number(row, "GiftScore"),
    };

    private static JsonNode Member(JsonNode? row, string name) =>
        row?[name] ?? throw new KeyNotFoundException($"'{name}' is missing in the answer.");

    private static string Text(JsonNode? row, string name) => Member(row, name).ToString();

    private static long Number(JsonNode? row, string name) => long.Parse(Text(row, name));
}
