using amulet;
using Lantern;

namespace LogicLibrary;

/// <summary>Asks about the player's ranks, keeps them with his character, and tells the panel.</summary>
public sealed class GongMingPanelLogic : ModelBase
{
    public const string systemName = "achieveAmulet";

    /// <summary>State, promotion, salary, points.</summary>
    public const int msgId_1 = 100, msgId_2 = 200, msgId_3 = 300, msgId_4 = 400;

    public const string talismanPanel_Data = "TalismanPanelLogic_talismanPanel_Data";
    public const string talismanPanel_UpdateLevel = "TalismanPanel_UpdateLevel";
    public const string SET_TalismanPanelPanel_LEVEL = "TalismanPanelLogic_SET_GongMingPanel_LEVEL";

    private const string Title = "功名页面==";

    /// <param name="param1">The line, or the offer of points; anything but a whole number sends nothing.</param>
    public void SendMsg(int msgId, object? param1 = null, object? param2 = null)
    {
        if (msgId == msgId_1) ToServer.achieveAmulet.ResonanceRanksOfAllLines();
        if (!int.TryParse(param1?.ToString(), out var number)) return;
        if (msgId == msgId_2) ToServer.achieveAmulet.PromoteRankLine(new() { type = number });
        if (msgId == msgId_3) ToServer.achieveAmulet.ClaimDailySalaryOfLine(new() { type = number });
        if (msgId == msgId_4) ToServer.achieveAmulet.BuyPointsForRankLine(new() { key = number });
    }

    public void UpdateTalismanPanelData(S_C_Amuletpreview told)
    {
        Keep(told.cultureLevel, told.forceLevel);
        MsgDispatch.SendMsg(talismanPanel_Data, told, true);
    }

    /// <summary>Comes at the login too: the talisman is in its slot before any panel is opened.</summary>
    public void UpdateMainCharacterTalismanLevel(S_C_SendAmuletLevel told)
    {
        Keep(told.cultureLevel, told.forceLevel);
        MsgDispatch.SendMsg(talismanPanel_UpdateLevel, told, true);
        MsgDispatch.SendMsg(SET_TalismanPanelPanel_LEVEL, told);
    }

    public void MyDebugLog(string content) => LoggerHelper.Debug(Title + content);

    public void MyDebugError(string content) => LoggerHelper.Error(Title + content);

    private static void Keep(int civil, int military) => (My.Character.mTalismanLevel, My.Character.mForceLevel) = (civil, military);
}
