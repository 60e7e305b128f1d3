using guildpack;
using GuildWar;
using Lantern;

namespace LogicLibrary;

/// <summary>Hands answers about depot, dial, quests, boss and war of the guild to the panels that show them.</summary>
public sealed partial class UnionSystemLogic : ModelBase
{
    public const string UPDATE_DEPOT_MONEY_DATA = "UnionSystemLogic_UPDATE_DEPOT_MONEY_DATA";
    public const string UPDATE_DEPOT_SETTING_DATA = "UnionSystemLogic_UPDATE_DEPOT_SETTING_DATA";
    public const string SET_TURNTABLE_DATA = "UnionSystemLogic_SET_TURNTABLE_DATA";
    public const string UPDATE_TURNTABLE_DATA = "UnionSystemLogic_UPDATE_TURNTABLE_DATA";
    public const string UPDATE_TASK_DATA = "UnionSystemLogic_UPDATE_TASK_DATA";
    public const string UPDATE_BOSS_DATA = "UnionSystemLogic_UPDATE_BOSS_DATA";
    public const string UPDATE_WAR_INFO_DATA = "UnionSystemLogic_UPDATE_WAR_INFO_DATA";
    public const string UPDATE_WAR_CAPABLE_DATA = "UnionSystemLogic_UPDATE_WAR_CAPABLE_DATA";
    public const string CLICK_BAG_ITEM = "UnionSystemLogic_CLICK_BAG_ITEM";
    public const string CLICK_SELECT_ITEM = "UnionSystemLogic_CLICK_SELECT_ITEM";

    private const int FirstTask = 3001, LastTask = 4000;

    /// <summary>The player's points for things of the guild's depot.</summary>
    public int depotMoneyNum;

    /// <summary>The titles that the depot asks for.</summary>
    public enum UnionTitle
    {
        Member = 201,
        Elder = 202,
        Sec_Leader = 203,
        Leader = 204,
    }

    /// <summary>The marks below which the depot throws things away.</summary>
    public enum UnionDepotDestroyCategory
    {
        RolePhase = 1,
        RoleQuality = 2,
        PetQuality = 3,
    }

    public bool HasPermission(int needTitle) => Global.mInterClient.OrNull()?.mMainCharacter.mGuildTitle >= needTitle;

    public string GetTitleName(int titleID) => titleID switch
    {
        (int)UnionTitle.Member => Global.GetTip("u_36"),
        (int)UnionTitle.Elder => Global.GetTip("F_M_T_L_11074"),
        (int)UnionTitle.Sec_Leader => Global.GetTip("F_M_T_L_11075"),
        (int)UnionTitle.Leader => Global.GetTip("u_20"),
        _ => "",
    };

    /// <summary>The guild's quests that the player has.</summary>
    public List<InterTask> CollectTasks() =>
        [.. from task in My.Character.mTasks where task.Key is >= FirstTask and <= LastTask && task.Value.mState != 0 select task.Value];

    public void OnDepositItemResult(S_C_Depot_Deposit_Item_Res? news)
    {
        if (news is { nIntegralSpecified: true }) SetPoints(news.nIntegral);
    }

    public void OnExtractItemResult(S_C_Depot_Extract_Item_Res? news)
    {
        if (news is { nIntegralSpecified: true }) SetPoints(news.nIntegral);
    }

    public void UpdateDepotMoneyData(S_C_Depot_Integral_Res? news) => SetPoints(news?.nIntegral ?? 0);

    public void UpdateDepotSettingData(S_C_Depot_Auto_Destroy_Set_Res? news) => MsgDispatch.SendMsg(UPDATE_DEPOT_SETTING_DATA, news);

    public void SetTurntableData(S_C_Get_Dial_Attribute_Res? news) => MsgDispatch.SendMsg(SET_TURNTABLE_DATA, news);

    public void UpdateTurntableData(S_C_Dial_Attribute_Res? news) => MsgDispatch.SendMsg(UPDATE_TURNTABLE_DATA, news);

    public void UpdateTaskData(TaskInfo.TaskInfo? news) => MsgDispatch.SendMsg(UPDATE_TASK_DATA, news);

    public void UpdateBossData(GuildHunt.Guildboss? news) => MsgDispatch.SendMsg(UPDATE_BOSS_DATA, news);

    public void UpdateWarInfoData(Msg_S2C_GuildWar_Answer_Main_Info? news) => MsgDispatch.SendMsg(UPDATE_WAR_INFO_DATA, news);

    public void UpdateWarCapableData(Msg_S2C_GuildWar_Answer_Join_Info? news) => MsgDispatch.SendMsg(UPDATE_WAR_CAPABLE_DATA, news);

    private void SetPoints(int points)
    {
        depotMoneyNum = points;
        MsgDispatch.SendMsg(UPDATE_DEPOT_MONEY_DATA, points);
    }
}
