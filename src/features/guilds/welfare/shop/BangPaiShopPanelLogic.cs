using GuildWineShop;
using Lantern;

namespace LogicLibrary;

/// <summary>Hands the answers of the guild's wine shop to its panel, and knows its prices and times.</summary>
public sealed partial class BangPaiShopPanelLogic : ModelBase
{
    public const string BpShop_RefreshPanelInfo = "BpShop_RefreshPanelInfo";
    public const string BpShop_BuySuccessRefresh = "BpShop_BuySuccessRefresh";
    public const string BpShop_UpdateGoodsData = "BpShop_UpdateGoodsData";
    public const string BpShop_RefreshChanJiuSelectState = "BpShop_RefreshChanJiuSelectState";

    public void GuildShopPanel(S_C_WineShopPanelInfo? news) => Post(BpShop_RefreshPanelInfo, news);

    public void UpdateGoodsData(S_C_UpdateGoodsData? news) => Post(BpShop_UpdateGoodsData, news);

    public void BuySucc(C_S_BuySucc? news) => Post(BpShop_BuySuccessRefresh, news);

    public void SetWineShopRefreshMult(S_C_SetWineShopRefreshMult? news) => Post(BpShop_RefreshChanJiuSelectState, news);

    /// <summary>The next time of the day at which goods come, else the first one of tomorrow.</summary>
    public string GetNextRefreshTime(int curHour, int curMinute, int curSecond)
    {
        if (GetGuildMiscDB(1) is not { } row) return "";
        var (times, now) = (row._wineShopRefrshTime.Split('|'), new TimeSpan(curHour, curMinute, curSecond));
        return Array.Find(times, time => time.Split(':') is [var hour, var minute, var second, ..]
            && int.TryParse(hour, out var hours) && int.TryParse(minute, out var minutes) && int.TryParse(second, out var seconds)
            && new TimeSpan(hours, minutes, seconds) >= now) ?? times[0];
    }

    /// <summary>What it costs the guild to have so many times the goods.</summary>
    public string GetSettingChanJiuCost(int level, int nMult)
    {
        var costs = (GetGuildWineShopDB(level)?._refreshWineShopConsume ?? "").Split('|');
        return costs.ElementAtOrDefault(nMult - 1)?.Split(';') is [_, var amount, ..] ? amount : "0";
    }

    public guild_wine_shop_refreshDB? Get_GuildWineShopItemData(int id) => JsonDB.Get_guild_wine_shop_refreshDB(id);

    public GuildMiscDB? GetGuildMiscDB(int key) => JsonDB.Get_GuildMiscDB(key);

    public GuildWineShopDB? GetGuildWineShopDB(int level) => JsonDB.Get_GuildWineShopDB(level);

    private static void Post(string id, object? news)
    {
        if (news is not null) MsgDispatch.SendMsg(id, news);
    }
}
