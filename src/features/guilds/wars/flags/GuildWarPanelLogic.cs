using GuildWar;
using Lantern;

namespace LogicLibrary;

/// <summary>Hands on what the server tells of the war for the three flags.</summary>
public sealed class GuildWarPanelLogic : ModelBase
{
    public const string UPDATE_WAR_DATA = "GuildWarPanelLogic_UPDATE_WAR_DATA";
    public const string UPDATE_SCORE_DATA = "GuildWarPanelLogic_UPDATE_SCORE_DATA";
    public const string UPDATE_MONSTER_DATA = "GuildWarPanelLogic_UPDATE_MONSTER_DATA";
    public const string SET_START_STATUS = "GuildWarPanelLogic_SET_START_STATUS";
    public const string SET_HELP_INFO = "GuildWarPanelLogic_SET_HELP_INFO";

    private const int Result = 992, ResultSeconds = 60;

    public void UpdateWarData(Msg_S2C_GuildWar_Update_War_Info? news) => MsgDispatch.SendMsg(UPDATE_WAR_DATA, news);

    public void UpdateScoreData(Msg_S2C_GuildWar_Answer_Score? news) => MsgDispatch.SendMsg(UPDATE_SCORE_DATA, news);

    public void SetHelpInfo(Msg_S2C_GuildWar_send_help_info? news) => MsgDispatch.SendMsg(SET_HELP_INFO, news);

    /// <summary>The battle runs: where its columns stand, and for how long.</summary>
    public void UpdateMonsterData(Msg_S2C_GuildWar_Send_Init? news)
    {
        if (news is null) return;
        CountDown(news.nRemainTime);
        DisplayMap.mGuildWarHaveDefend = news.bHaveOwner ? 1 : 0;
        MsgDispatch.SendMsg(UPDATE_MONSTER_DATA, news);
    }

    /// <summary>It is about to begin.</summary>
    public void SetStartStatus(Msg_S2C_GuildWar_Send_Ready_Info? news)
    {
        if (news is null) return;
        CountDown(news.nRemainTime);
        MsgDispatch.SendMsg(SET_START_STATUS, news);
    }

    public void OnFightingResult(Msg_S2C_GuildWar_Send_Result? news)
    {
        if (news is null) return;
        static string Dye(NewPanelColor colour, string text) => ColorFormatHelper.NewGetPanelColorStr(colour, true) + text + "[-]";
        var winner = StringHelper.GetShortName(news.strWinGuildName) ?? "";
        SystemOpenUtil.OpenPanel(Result, new Dictionary<string, object?>
        {
            ["time"] = ResultSeconds,
            ["title"] = news.bSuccess ? "word_gongfangsheng" : "word_shoufangsheng",
            ["otherTip"] = Dye(NewPanelColor.blue_dark_2, Global.GetTip("G_W_P_L_10809")) + Dye(NewPanelColor.green_lihgt_6, winner),
            ["rewards"] = news.itemList.SelectMany(item => new[] { item.nItemID, item.nCount }).ToList(),
        });
    }

    /// <summary>As if the server had told the clock of a dungeon.</summary>
    private static void CountDown(int seconds)
    {
        var clock = new cNotifyFBCountDown { flag = 0, limittime = seconds, msg = Global.GetTip("G_W_P_L_10810") };
        Global.mInterClient.OrNull()?.dispatchMsg(InterProtocol.cNotifyFBCountDown, clock.AsEvent);
    }
}
