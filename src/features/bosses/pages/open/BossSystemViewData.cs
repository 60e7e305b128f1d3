using BossMeet;
using FuBenDisplayInfo;
using Lantern;
using WorldBoss;

namespace DataLibrary;

/// <summary>
/// The bosses of the nations and the demon: what the server says of them, and of all whom the player may hurt now or not.
/// </summary>
public sealed class BossSystemViewData : ModelBase
{
    public const string ProtoName_World = "WorldBoss";
    public const string ProtoName_Tumo = "KillDevilMgr";

    public const string Boss_Info = "Boss_Info";
    public const string Boss_AttackRank = "Boss_AttackRank";
    public const string Boss_AttackRank_CountryRank = "Boss_AttackRank_CountryRank";
    public const string Boss_WorldOpen = "Boss_WorldOpen";
    public const string Select_WorldBossItem = "Select_WorldBossItem";
    public const string UpdateBeHurtData = "BossSystemViewData_UpdateBeHurtData";

    private const int Nations = 3;

    /// <summary>The world bosses of each nation, in the order of their table.</summary>
    public static readonly Dictionary<int, List<WorldBossDB>> bossDbDic = [];

    /// <summary>The red point on the tab of each nation.</summary>
    public static readonly bool[] TypeRpArr = new bool[Nations];

    public void InitDic()
    {
        if (bossDbDic.Count > 0) return;
        foreach (var nation in JsonDB.WorldBossDBDict.Values.GroupBy(row => row._country)) bossDbDic[nation.Key] = [.. nation];
    }

    public void ResetRpArr() => Array.Clear(TypeRpArr);

    public void Send_OpenWroldBossInfo() => ToServer.WorldBoss.WorldBosses();

    public void Send_EnterWorldBoss(int nWorldBossID) => ToServer.WorldBoss.EnterWorldBossScene(new() { nWorldBossID = nWorldBossID });

    public void Send_EnterTumoBoss() => ToServer.KillDevilMgr.FightDemonEventBoss();

    /// <summary>The page of the lairs shows the same bosses, and hears of them through the hub of all kinds.</summary>
    public void Update_OpenWorldBoss(Msg_S2C_WorldBoss_Notify_WorldBossInfo list)
    {
        MsgDispatch.SendMsg(Boss_WorldOpen, list);
        ModelManager.Instance.Get<NewBossViewData>().UpdateWorldBossData(list);
    }

    public void Update_BossInfo(S_C_BossInfo boss) => MsgDispatch.SendMsg(Boss_Info, boss);

    public void Update_BossRank(S_C_HurtRank ranking)
    {
        LoggerHelper.Debug($"Boss伤害排名==id-->{ranking.id}");
        MsgDispatch.SendMsg(Boss_AttackRank, ranking);
    }

    public void Update_BossCountryRank(S_C_InjuryRanking ranking)
    {
        LoggerHelper.Debug($"Boss伤害排名==nType-->{ranking.nType}==nBossId-->{ranking.nId}");
        MsgDispatch.SendMsg(Boss_AttackRank_CountryRank, ranking);
    }

    public void Update_S_C_KillDevilEndPanel(S_C_KillDevilEndPanel end) => UIManager.OpenPanel("tumorankpanel", end);

    public void Update_S_C_CanbeDamage(S_C_CanbeDamage? change)
    {
        if (change is null || Global.mInterClient.OrNull()?.mMap.Ghost((uint)change.id) is not { } ghost) return;
        ghost.mIsBeHurt = change.canBeDamaged;
        MsgDispatch.SendMsg(UpdateBeHurtData, change, true);
    }
}
