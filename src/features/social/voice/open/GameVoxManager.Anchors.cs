using System.Globalization;
using System.Text.Json.Nodes;

namespace Lantern;

/// <summary>Questions about anchors: who is on duty, what they got, who gave.</summary>
public sealed partial class GameVoxManager
{
    // A new question of a kind replaces who waits for the answer.

    private Action<PrAnchorScheInfo?>? AnchorScheInfoCallback;
    private Action<PrAnchorBaseInfo>? AnchorBaseInfoCallback;
    private Action<PrAnchorScoreInfo?>? AnchorScoreCallback;
    private Action<Dictionary<string, PrRankInfo>>? RankInfoCallback;

    private static DateTime Today => Clock.Wall.GetLocalNow().DateTime;

    public void GetAnchorChannel() => Ask("query_anchor_channel", new() { ["AppID"] = GameParlasdkConfig.mAppIDbody });

    public void GetAnchor(Action<PrAnchorScheInfo?> callback)
    {
        AnchorScheInfoCallback = callback;
        Ask("query_anchor_sche", new() { ["ChannelID"] = GameParlasdkConfig.mAnchorChannelID });
    }

    public void GetAnchorInfo(string gameID, string anchorID, Action<PrAnchorBaseInfo> callback)
    {
        AnchorBaseInfoCallback = callback;
        Ask("query_anchor_info", new() { ["UserID"] = gameID, ["AnchorID"] = anchorID });
    }

    /// <summary>What the anchor got in this month.</summary>
    public void GetAnchorScoreInfo(string anchorID, Action<PrAnchorScoreInfo?> callback)
    {
        AnchorScoreCallback = callback;
        Ask("query_im_gift_score", new()
        {
            ["AnchorID"] = anchorID, ["StartDate"] = ToText(Today.AddDays(1 - Today.Day)), ["EndDate"] = ToText(Today),
        });
    }

    public void GetGiftScoreRank(PrRankMode timemode, Action<Dictionary<string, PrRankInfo>> callback)
    {
        RankInfoCallback = callback;
        var body = new JsonObject { ["NeedFavoriteAnchor"] = 1, ["Limit"] = 100 };
        if (timemode is PrRankMode.today or PrRankMode.yesterday)
        {
            var day = ToText(timemode == PrRankMode.today ? Today : Today.AddDays(-1));
            body["StartDate"] = day;
            body["EndDate"] = day;
        }
        Ask("query_im_gift_score_rank", body);
    }

    /// <summary>The answer to whatever was asked: question and result are texts inside it.</summary>
    public void OnRequestRestApi(string strResult)
    {
        try
        {
            var answer = JsonNode.Parse(strResult);
            var command = QXJsonUtil.GetString(JsonNode.Parse(QXJsonUtil.GetString(answer, "query")), "command");
            var result = JsonNode.Parse(QXJsonUtil.GetString(answer, "result"));
            Tell($"OnRequestRestApi {command} ErrorCode={QXJsonUtil.GetString(result, "ErrorCode")}");
            switch (command)
            {
                case "query_anchor_channel": Tell("Channels " + result?["Channel"]?.ToJsonString()); break;
                case "query_anchor_sche": AnchorScheInfoCallback?.Invoke(Try(() => OnDuty(result!))); break;
                case "query_anchor_info": AnchorBaseInfoCallback?.Invoke(AnchorAnswers.ReadAnchor(result!)); break;
                case "query_im_gift_score": AnchorScoreCallback?.Invoke(Try(() => AnchorAnswers.ReadScore(result!))); break;
                case "query_im_gift_score_rank": RankInfoCallback?.Invoke(AnchorAnswers.ReadRanks(result!)); break;
            }
        }
        catch (Exception error) when (AnchorAnswers.IsDamaged(error))
        {
            LoggerHelper.Error("OnRequestRestApi: " + error.Message);
        }
    }

    public bool JsonDataContain(JsonNode? data, string key) => JsonCastHelper.JsonDataContainsKey(data, key);

    public bool CheckIsValid(string param) => int.TryParse(param, out _);

    private static PrAnchorScheInfo? OnDuty(JsonNode result)
    {
        var now = Today;
        var day = ToText(now).QXToInt();
        return AnchorAnswers.ReadSchedule(result).FirstOrDefault(entry => entry.Date == day
            && DateTime.Parse(entry.BeginTime, CultureInfo.InvariantCulture) <= now
            && now < DateTime.Parse(entry.EndTime, CultureInfo.InvariantCulture));
    }

    private static T? Try<T>(Func<T?> read) where T : class
    {
        try
        {
            return read();
        }
        catch (Exception error) when (AnchorAnswers.IsDamaged(error))
        {
            LoggerHelper.Error("OnRequestRestApi: " + error.Message);
            return null;
        }
    }

    private static void Ask(string command, JsonObject body) =>
        Succeeds(command, Service.Ask(command, body.ToJsonString(JsonParse.ByName)));

    private static string ToText(DateTime day) => day.ToString("yyyyMMdd", CultureInfo.InvariantCulture);
}
