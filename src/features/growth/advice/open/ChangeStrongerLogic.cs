using ChangeStronger;
using Lantern;

namespace LogicLibrary;

/// <summary>How the player stands against what is usual at his level, and what the server suggests to him.</summary>
public sealed class ChangeStrongerLogic : ModelBase
{
    public const string ProtoName = "ChangeStronger";
    public const string ChangeStrongerAllData = "ChangeStrongerLogic_ChangeStrongeAllData";
    public const string BECOMESTRONG_POWER_CONFIG = "BECOMESTRONG_POWER_CONFIG";
    public const string BECOMESTRONG_SCORE_CONFIG = "BECOMESTRONG_SCORE_CONFIG";
    public const string BECOMESTRONG_COMMENT_CONFIG = "BECOMESTRONG_COMMENT_CONFIG";

    private const int Percent = 100;

    public S_C_SendChangeStrongerButton? StrongerButton;

    private readonly List<BecomeStrong_infoDB> retInfoList = [];
    private (int Key, string Value)[]? powerArr, scoreArr, commentArr;

    private static InterCharacter? Me => Global.mInterClient.OrNull()?.mMainCharacter;

    public void SendGetAllDataRequest() => ToServer.ChangeStronger.WaysToGrowStronger();

    public void UpdateChangeStrongerAllData(S_C_ChangeStrongeData record) => MsgDispatch.SendMsg(ChangeStrongerAllData, record);

    public void UpdateChangeStrongerBtn(S_C_SendChangeStrongerButton record) => StrongerButton = record;

    public S_C_SendChangeStrongerButton? GetStrongerBtn() => StrongerButton;

    public long GetRecommendPower() =>
        Me is { } me && long.TryParse(Reached(Bands(ref powerArr, BECOMESTRONG_POWER_CONFIG, 1), me.mLevel), out var power) ? power : 0;

    /// <summary>The grade of the highest threshold that he has reached; empty when nothing is recommended.</summary>
    public string GetScore()
    {
        if (Me is not { } me || GetRecommendPower() is not (> 0 and var recommended)) return "";
        return Reached(Bands(ref scoreArr, BECOMESTRONG_SCORE_CONFIG, Percent), (int)((float)me.mAllce / recommended * Percent)) ?? "";
    }

    /// <summary>The comment of the lowest threshold that he has not reached.</summary>
    public string GetStateStr(int percent)
    {
        var bands = Bands(ref commentArr, BECOMESTRONG_COMMENT_CONFIG, Percent);
        return Me is null || bands.Length == 0 ? "" : bands.FirstOrDefault(band => percent < band.Key, bands[^1]).Value;
    }

    public int GetMaxPower(BecomeStrong_infoDB? row) =>
        row is null || Me is not { } me ? 0 : Reached(Array.ConvertAll(row._maxconfig, step => (step._key, step._value)), me.mLevel);

    /// <summary>The same list is filled anew by every call.</summary>
    public List<BecomeStrong_infoDB> GetPageItemsDB(int pageType)
    {
        retInfoList.Clear();
        retInfoList.AddRange(JsonDB.BecomeStrong_infoDBDict.Values.Where(row => row._page == pageType));
        return retInfoList;
    }

    /// <summary>Below the first threshold the first holds.</summary>
    private static T? Reached<T>((int Key, T Value)[] bands, int value) =>
        bands.Length == 0 ? default : bands.TakeWhile(band => band.Key <= value).LastOrDefault(bands[0]).Value;

    /// <summary>A setting <c>threshold;text|…</c>, read once.</summary>
    private static (int Key, string Value)[] Bands(ref (int Key, string Value)[]? kept, string setting, int unit) =>
        (kept ??= JsonDB.Get_global_configDB(setting)?._var.Split('|')
            .Select(entry => entry.Split(';') is [var key, var text] ? (key.QXToInt() / unit, text) : (0, "")).ToArray()) ?? [];
}
