using Lantern;
using protectCyHero;

namespace LogicLibrary;

/// <summary>Asks for the place among the heroes, and hands the answer to its panel.</summary>
public sealed class HGYXRewardPanelLogic : ModelBase
{
    public const string systemName = "protectCyHero";
    public const int msgId_1 = 100, msgId_2 = 200;

    public void SendMsg(int msgId, object? param = null)
    {
        if (msgId == msgId_1) ToServer.protectCyHero.NationProtectorRewards();
        else if (msgId == msgId_2) ToServer.protectCyHero.ClaimOwnProtectorReward();
    }

    public void Get_PanelData(S_C_PanelData? news)
    {
        if (news is not null) MyDebugLog("我的排名==" + news.playerRank);
        MsgDispatch.SendMsg(HGYXRewardPanelView.HGYX_ShowPanelInfo, news);
    }

    public List<protectCyHeroCfgDB> GetProtectCyHeroCfgs() => [.. JsonDB.protectCyHeroCfgDBDict.Values];

    public protectCyHeroCfgDB? GetProtectCyHeroCfgDB(int key) => JsonDB.Get_protectCyHeroCfgDB(key);

    public void MyDebugLog(string text) => LoggerHelper.Debug("护国英雄==" + text);

    public void MyDebugError(string text) => LoggerHelper.Error("护国英雄==" + text);

    public void RetClick_Back(object? answer)
    {
    }
}
