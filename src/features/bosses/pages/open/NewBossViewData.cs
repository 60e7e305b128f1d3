using BossAttention;
using Bosswindow;
using Lantern;
using MountBoss;
using PowerBoss;
using SecretBoss;
using SelfCommonBoss;
using ServerInfoProto;
using SupremeBoss;
using WorldBoss;

namespace DataLibrary;

/// <summary>
/// Hands on what the server says of bosses, asks to be let in to them, and has the names that all their pages share. It keeps no
/// record. Its events lie in a file of their own.
/// </summary>
public sealed partial class NewBossViewData : ModelBase
{
    public const int TYPE_WorldBoss = 1;
    public const int TYPE_CrossServerBoss = 2;
    public const int TYPE_SecretBoss = 3;
    public const int TYPE_MountBoss = 4;
    public const int TYPE_PowerBoss = 5;
    public const int TYPE_SupremeBoss = 6;
    public const int TYPE_GodPowerBoss = 7;
    public const int TYPE_SelfCommonBoss = 8;

    /// <summary>They take away the weariness of one boss, and of one mount boss.</summary>
    public const int BOSS_CHALLGE_ITEMID = 1014;
    public const int MOUNTBOSS_CHALLGE_ITEMID = 1016;

    public const string NEW_BOSS_PANEL_NAME = "newbosspanel";
    public const string BOSS_ATTENTION_REFRESH_TIME = "BOSS_ATTENTION_REFRESH_TIME";
    public const string THISSERVERBOSS_PANELPAGE_SET = "THISSERVERBOSS_PANELPAGE_SET";
    public const string CROSSSERVERPAGEBOSS_PANELPAGE_SET = "CROSSSERVERPAGEBOSS_PANELPAGE_SET";

    private const int Minute = 60;

    /// <summary>Whether the popup after following a boss is wanted; on the page of all nations it has a switch of its own.</summary>
    public bool isPopAttentionSuccessTip = true;
    public bool isPopAttentionSuccessTip_WorldBoss = true;

    /// <summary>The row that is chosen on a boss page.</summary>
    public int bossId;

    public static string GetBossHeadIconSpriteName(int id, int type) => id == -1 ? "head_Boss01" : $"head_Boss_{id}";

    public void Send_SecretBoss_Notify_EnterScene(int bossid)
    {
        WalkThereTo(bossid);
        LoggerHelper.Debug($"<color=blue>FlyPathStr-------------------->>寻找boss{bossid}</color>");
        ToServer.SecretBoss.EnterSecretBossScene(new() { nSecretBossID = bossid });
    }

    public void Send_SurpremeBoss_Notify_EnterScene(int bossid)
    {
        WalkThereTo(bossid);
        LoggerHelper.Debug($"<color=blue>FlyPathStr-------------------->>寻找boss{bossid}</color>");
        ToServer.SupremeBoss.EnterSupremeBossScene(new() { key = bossid });
    }

    public void Send_MountBoss_Notify_EnterScene(int bossid)
    {
        WalkThereTo(bossid);
        ToServer.MountBoss.EnterMountBossScene(new() { nMountBossID = bossid });
    }

    public void Send_SelfCommonBoss_EnterScene(int bossid)
    {
        WalkThereTo(bossid);
        ToServer.SelfCommonBoss.EnterSceneOfOwnBoss(new() { nBossID = bossid });
    }

    public void Send_Msg_C_S_Boss_Attention_State_Req(int type) => ToServer.bossAttention.WhichBossesAreFollowed(new() { nType = type });

    /// <param name="bossId">The monster, not its row.</param>
    /// <param name="operate">1 follows, 2 stops following.</param>
    public void Send_Msg_C_S_Boss_Attention_Action_Req(int type, int bossId, int operate) =>
        ToServer.bossAttention.FollowOrUnfollowBoss(new() { nType = type, nBossID = bossId, nOperate = operate });

    /// <summary>Tells how often a boss returns that was just followed.</summary>
    public void ShowAttentionSuccessTip(BossAttentionState? msg)
    {
        if (!isPopAttentionSuccessTip || msg is not { nState: 1 } || JsonDB.Get_mondefDB(msg.nBossID) is not { } boss) return;
        var times = Global.GetGlobalConfig(BOSS_ATTENTION_REFRESH_TIME).Split(';');
        if (JsonDB.mongenDBDict.Values.FirstOrDefault(row => row._mon_def_id == boss._id) is not { } generation || times.Length < 2) return;
        var time = times[generation._time <= Minute ? 0 : 1].QXToInt();
        TellFollowed(boss, time < Minute ? time + Global.GetTip("P_S_10285") : time / Minute + Global.GetTip("N_B_L_10941"), never =>
            isPopAttentionSuccessTip = !never);
    }

    /// <summary>The same on the page of all nations, whose bosses take the longer of the two times.</summary>
    public void ShowWorldAttentionSuccessTip(BossAttentionState? msg)
    {
        if (!isPopAttentionSuccessTip_WorldBoss || msg is not { nState: 1 } || JsonDB.Get_mondefDB(msg.nBossID) is not { } boss) return;
        if (Global.GetGlobalConfig(BOSS_ATTENTION_REFRESH_TIME).Split(';') is not [_, var longer, ..]) return;
        var time = longer.QXToInt();
        TellFollowed(boss, (time < Minute ? time : time / Minute) + Global.GetTip("N_B_L_10941"), never =>
            isPopAttentionSuccessTip_WorldBoss = !never);
    }

    public string GetBossTypeName(int type) => type switch
    {
        TYPE_WorldBoss => Global.GetTip("N_B_L_10949"),
        TYPE_CrossServerBoss => Global.GetTip("N_B_L_10943"),
        TYPE_SecretBoss => Global.GetTip("N_B_L_10944"),
        TYPE_MountBoss => Global.GetTip("N_B_L_10945"),
        _ => LuaGetBossTypeName(type),
    };

    /// <summary>The name of a page's tab, by the function of the page.</summary>
    public string GetPageName(int key) => key switch
    {
        1016 or 1105 => Global.GetTip("N_B_L_10943"),
        1103 => Global.GetTip("N_B_L_10949"),
        1104 => Global.GetTip("N_B_L_10944"),
        1107 => Global.GetTip("N_B_L_10947"),
        1179 => Global.GetTip("N_B_L_10946"),
        1238 => Global.GetTip("N_B_L_10945"),
        1302 => Global.GetTip("N_B_L_10948"),
        123602 => Global.GetTip("N_B_L_10957"),
        123800 => Global.GetTip("N_B_L_10950"),
        123801 => Global.GetTip("N_B_L_10951"),
        123802 => Global.GetTip("N_B_L_10952"),
        123803 => Global.GetTip("N_B_L_10953"),
        123804 => Global.GetTip("N_B_L_10954"),
        123805 => Global.GetTip("N_B_L_10955"),
        123806 => Global.GetTip("N_B_L_10956"),
        123807 => Global.GetTip("N_B_L_10958"),
        _ => LuaGetPageName(key),
    };

    /// <summary>Scripts replace it to name further kinds.</summary>
    public string LuaGetBossTypeName(int type) => type switch
    {
        TYPE_PowerBoss => Global.GetTip("N_B_L_10948"),
        TYPE_SupremeBoss => Global.GetTip("N_B_L_10957"),
        TYPE_GodPowerBoss => Global.GetTip("BOSS_OF_GOD_POWER"),
        TYPE_SelfCommonBoss => Global.GetTip("N_B_L_10945"),
        _ => "",
    };

    /// <summary>For scripts: names of pages that the client does not know.</summary>
    public string LuaGetPageName(int key) => "";

    public override void Dipsose()
    {
        base.Dipsose();
        isPopAttentionSuccessTip = true;
    }

    private static void TellFollowed(mondefDB boss, string duration, CommTipData.GouClick silence) =>
        MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, new TipParam
        {
            Text = Global.GetTip("TIP_BOSSATTENTIONSUCCESSS_TEXT", Global.GetTotalLevelString(boss._lvl, true), boss._name, duration),
            TextFontSize = 22,
            isOneButton = true, MButtonFont = Global.GetTip("N_B_L_10942"), GouFont = Global.GetTip("TIP_COMMON_NOT_LOGIN_SHOW"),
            GCallBack = silence,
        });

    /// <summary>After the next change of maps the player is led to it.</summary>
    private static void WalkThereTo(int boss)
    {
        if (Global.mGameMsgReceive is { Destroyed: false } scene) scene.flyBossId = boss;
    }
}
