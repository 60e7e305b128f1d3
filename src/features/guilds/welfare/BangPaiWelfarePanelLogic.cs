using guildpack;
using GuildDomainWar;
using Lantern;

namespace LogicLibrary;

/// <summary>What the entries of the guild's welfare depend on, as the server told it last.</summary>
public sealed partial class BangPaiWelfarePanelLogic : ModelBase
{
    /// <summary>Levels of the buildings, by their type.</summary>
    public readonly Dictionary<int, int> levelData = [];

    /// <summary>Who holds which city.</summary>
    public List<DomainBelongNode> domainBelongData = [];

    public void Result_Interior(S_C_InteriorPanel? news)
    {
        foreach (var building in news?.list ?? []) levelData[building.nType] = building.nLevel;
    }

    public void Result_InteriorUpLv(S_C_InteriorUpLevelResult? news)
    {
        if (news?.data is { } building) levelData[building.nType] = building.nLevel;
    }

    public void GetOccupationCityInfo(S_C_UpdateDomainBelong? news)
    {
        if (news is not null) domainBelongData = news.list;
    }

    public bool IsOccupationCity() => domainBelongData.Exists(city => city.sGuildName == My.Character.mGuildName);

    public bool GetRedPointState(int redPointUIID) => My.Session.mRedPointDic.GetValueOrDefault(redPointUIID) > 0;

    public List<GuildWelfareDB> GetGuildWelfareDBs() => [.. JsonDB.GuildWelfareDBDict.Values];

    public GuildWelfareDB? GetGuildWelfareDb(int key) => JsonDB.Get_GuildWelfareDB(key);

    public void MyDebugLog(string content) => LoggerHelper.Debug("帮派福利主页面==" + content);

    public void MyDebugError(string content) => LoggerHelper.Error("帮派福利主页面==" + content);
}
