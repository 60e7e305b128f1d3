/*
 * Adds player details from the game's HTTP service to a gift ranking and logs the result.
 * ParseRankInfo asks for the ids in the ranking; when the answer comes, WriteRanks walks the
 * ranking in its own order, writes a line for each player found and counts places up to the user's
 * own. For that user it then asks the voice service for the anchor named in the score.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Lantern;

public sealed partial class GameTalkTestDemoUI
{
    /// <summary>Writes who gave most, with what the game's own ranking knows of these players.</summary>
    public void ParseRankInfo(Dictionary<string, PrRankInfo> ranks) =>
        GameHttpManager.instance.GetRankInfo((answer, _) => WriteRanks(ranks, answer?.ToString()), ranks.Keys);

    private static void WriteRanks(Dictionary<string, PrRankInfo> ranks, string? answer)
    {
        if (string.IsNullOrEmpty(answer))
        {
            LoggerHelper.Warning("GetGiftScoreRank查询不到玩家详细信息");
            return;
        }
        try
        {
            var players = JsonNode.Parse(answer);
            PrRankInfo? own = null;
            var (place, placeHere) = (0, 0);
            foreach (var (id, rank) in ranks)
            {
                // A player missing from the answer is skipped before anything is counted, so the
                // places number only players with details.
                if (!JsonCastHelper.JsonDataContainsKey(players, id)) continue;
                WriteRank(rank, players![id]);
                var here = rank.SvrArea == config.serverThisID.ToString();
                // Once the own entry is found the counters stand still, while the players after it
                // are still written. With areas 1, 2, 1, the user third and this server 1, the
                // counters end at place 3 and placeHere 2.
                if (own is not null) continue;
                place++;
                if (here) placeHere++;
                if (id == GameParlasdkConfig.GetUserID()) own = rank;
            }
            // Without the user among the players found there is no place to log and no anchor to
            // ask for.
            if (own is null) return;
            LoggerHelper.Debug($"{own.NickName}: {place}, {placeHere}");
            GameVoxManager.instance.GetAnchorInfo(
                "", own.GetScoreAnchor().AnchorID, anchor => LoggerHelper.Debug("最爱主播名字-->" + anchor.Nickname));
        }
        catch (JsonException error)
        {
            LoggerHelper.Error("GetGiftScoreRank(解析文件失败)--->" + error.Message);
        }
    }

    private static void WriteRank(PrRankInfo rank, JsonNode? player) => LoggerHelper.Debug(
        $"SvrArea={rank.SvrArea}#Location={rank.Location}#UserID={rank.UserID}#GiftScore={rank.GiftScore}"
        + $"#NickName={QXJsonUtil.GetString(player, "name")}#guildName={QXJsonUtil.GetString(player, "guild")}"
        + $"#lv={QXJsonUtil.GetString(player, "lv")}#country={QXJsonUtil.GetString(player, "country")}");
}
