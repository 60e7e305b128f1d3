using BossMeet;
using Country;
using GuildWar;
using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>Tells the one plate that is meant what has changed.</summary>
public static partial class SceneUIManager
{
    private static IEnumerable<SceneHeadNameItemData> All => sceneObjHeadNames.Values.Where(plate => plate);

    public static void Init(Component owner)
    {
        sceneObjHeadNames.Clear();
        sceneNpcHeadsTalk.Clear();
        owner.Listen<HeadInfo>(LocalMsgType.UPDATE_SCENE_PLAYER_HEAD_INFO, UpdateScenePlayerHeadInfo);
        owner.Listen<int>(LocalMsgType.DESTROY_SCENE_PLAYER_HEAD_INFO, DestroySceneObjectHeadInfo);
        owner.Listen<object>(LocalMsgType.SHOW_SCENE_PLAYER_HEAD_INFO, ShowScenePlayerHeadInfo);

        // His name, or what its colour tells

        foreach (var id in new[]
                 {
                     InterProtocol.cNotifyNPCNameChange, InterProtocol.cNotifyPlayerChange, InterProtocol.cNotifyPKStateChange, InterProtocol.S_C_ChangeName,
                     InterProtocol.cNotifyNameAdd, InterProtocol.cNotifyRebornAttributeChange,
                 })
        {
            owner.Listen<object>(id, param => Rename(BusParam.Get<uint>(param, "id")));
        }
        owner.Listen<string>(InterProtocol.S_C_DoubleMount_State_Ntfy, id => Rename(id.QXToUInt()));
        owner.Listen<object>(InterProtocol.cNotifyGhostGuildInfo, param => Rename(BusParam.Get<uint>(param, "id")));
        owner.Listen<object>(InterProtocol.cResInfoPlayer, param => Rename(BusParam.Get<uint>(param, "player_id")));
        foreach (var id in new[] { InterProtocol.cNotifyGuildInfo, InterProtocol.cNotGuildStateChange, InterProtocol.cNotifyVipChange, LocalMsgType.SPIRITTIPREFRESH, LocalMsgType.LEVELUP })
        {
            owner.Listen(id, () => Rename(DisplayMap.mTarget ? DisplayMap.mTarget.mParam : 0));
        }
        foreach (var id in new[]
                 {
                     InterProtocol.cResChangeAttackMode, LocalMsgType.SETTING_OTHER_NAME_ACTIVE, InterProtocol.cNotifyLimitBattleState,
                     InterProtocol.S_C_Join_Group, InterProtocol.S_C_Leave_Group,
                 })
        {
            owner.Listen(id, RenameAll);
        }

        // Marks

        owner.Listen<string>(InterProtocol.S_C_UpdateShipInfo_Ntfy, id => On(id.QXToUInt(), (plate, ghost, _) => plate.SetModelHeight(ghost)));
        owner.Listen<uint>(InterProtocol.cNotifyTitleUsed, id => On(id, (plate, ghost, figure) => plate.UpdateTitle(ghost, figure)));
        owner.Listen<StatusChange>(InterProtocol.cNotifyStatusChange, change => On(change.ID, (plate, ghost, figure) =>
        {
            if (change.status.id == LentTitleState) plate.UpdateTitle(ghost, figure);
        }));
        owner.Listen(LocalMsgType.SETTING_TITLE_ACTIVE, () => OnAll((plate, ghost, figure) => plate.UpdateTitle(ghost, figure)));
        owner.Listen<cNotifyBossDie>(InterProtocol.cNotifyBossDie, death => On(death.srcID, (plate, ghost, _) => plate.UpdateBossReliveTime(ghost)));
        owner.Listen<InterGhost>(InterProtocol.cNotifyNpcShowFlags, ghost => On(ghost.mID, (plate, npc, _) => plate.UpdateNpcTaskStateIcon(npc)));
        owner.Listen<UtilDomainFlagParam>(InterProtocol.S_C_DomainWarFlag, flag => On((uint)flag.mSrcId, (plate, _, _) => plate.UpdateBorderFlagParam(flag)));
        owner.Listen<S_C_DynamicOwnerInfoChange>(
            InterProtocol.S_C_DynamicOwnerInfoChange, owned => On((uint)owned.nSrcID, (plate, _, _) => plate.UpdateDynamicOwner(owned.nType)));
        owner.Listen<object>(LocalMsgType.UPDATE_SCENE_OBJECT_HP_BY_ATTACK, life => On(BusParam.Get<uint>(life, "userTempID"), (plate, ghost, _) =>
            plate.UpdateHP(ghost, BusParam.Get<long>(life, "cur_hp"), BusParam.Get<long>(life, "max_hp"))));
        ListenToFeatures(owner);
    }

    private const int LentTitleState = 100023;

    private static void ListenToFeatures(Component owner)
    {
        owner.Listen<S_C_CanbeDamage>("BossSystemViewData_UpdateBeHurtData", boss => On((uint)boss.id, (plate, ghost, _) => plate.UpdateBorderFlagHpSpr(ghost)));
        owner.Listen<S_C_AvatarChange>("PigAvatarChange", pig => On((uint)pig.id, (plate, ghost, figure) =>
        {
            ghost.mName = pig.sName ?? "";
            plate.SetName(ghost, figure);
        }));
        owner.Listen<s_c_Inform_office_change>("Nation_ChangePlayerOfficeId", change => On((uint)change.srcId, (plate, ghost, _) =>
            plate.SetOfficeTitle(ghost.officeId = change.newOffice)));
        owner.Listen("Nation_ChangOffice", () => OnOwn(plate => plate.SetOfficeTitle(Global.mInterClient!.mMainCharacter.officeId)));
        owner.Listen("GodPowerEquipPanelLogic_EnterGameSendData", () => OnOwn(plate => plate.SetGodPowerName(Global.mInterClient!.mMainCharacter.godPowerLevel)));
        owner.Listen<object>("YunShiPanel_data", level => OnOwn(plate => plate.UpdateQiYun(level)));
        owner.Listen<object>("JiMaoXinChangePanel_Data", level => OnOwn(plate => plate.UpdateJiMaoXin(level)));
        owner.Listen<InterGhost>("UpdateQiYunOrJiMaoIconShow_Add", ghost => On(ghost.mID, (plate, changed, _) => plate.ServeiceRefreshQiYunIcon(changed)));
        owner.Listen<InterGhost>(LocalMsgType.GUILD_WAR_MOSTER_NAME, GuildWarNames.Rename);
        owner.Listen<InterGhost>(LocalMsgType.GUILD_WAR_ROLE_CAMP, GuildWarNames.Rename);
        owner.Listen<Msg_S2C_GuildWar_Update_War_Info>("GuildWarPanelLogic_UPDATE_WAR_DATA", GuildWarNames.TakeState);
        owner.Listen<Msg_S2C_GuildWar_Send_Init>("GuildWarPanelLogic_UPDATE_MONSTER_DATA", GuildWarNames.TakeColumns);
    }

    private static void Rename(uint id) => On(id, (plate, ghost, figure) =>
    {
        plate.SetName(ghost, figure);
        plate.SetModelHeight(ghost);
    });

    private static void RenameAll() => OnAll((plate, ghost, figure) => plate.SetName(ghost, figure));

    private static void On(uint id, Action<SceneHeadNameItemData, InterGhost, Player3D> change)
    {
        if (PlateOf(id) is { ig: { } ghost, player: { Destroyed: false } figure } plate) change(plate, ghost, figure);
    }

    private static void OnAll(Action<SceneHeadNameItemData, InterGhost, Player3D> change)
    {
        foreach (var plate in All.ToArray())
        {
            if (plate is { ig: { } ghost, player: { Destroyed: false } figure }) change(plate, ghost, figure);
        }
    }

    private static void OnOwn(Action<SceneHeadNameItemData> change)
    {
        if (DisplayMap.mTarget && PlateOf(DisplayMap.mTarget.mParam) is { } plate) change(plate);
    }
}
