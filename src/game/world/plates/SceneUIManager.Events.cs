using BossMeet;
using Country;
using GuildWar;

namespace Lantern;

/// <summary>Tells the one plate that is meant what has changed.</summary>
public static partial class SceneUIManager
{
    private static SceneHeadNameItemData? Own => DisplayMap.mTarget ? Of(DisplayMap.mTarget.mParam) : null;

    public static void Init(Component owner)
    {
        sceneObjHeadNames.Clear();
        sceneNpcHeadsTalk.Clear();
        owner.Node.Need<HeadCrowd>();
        owner.Listen<HeadInfo>(LocalMsgType.UPDATE_SCENE_PLAYER_HEAD_INFO, UpdateScenePlayerHeadInfo);
        owner.Listen<int>(LocalMsgType.DESTROY_SCENE_PLAYER_HEAD_INFO, DestroySceneObjectHeadInfo);
        owner.Listen<object>(LocalMsgType.SHOW_SCENE_PLAYER_HEAD_INFO, ShowScenePlayerHeadInfo);
        ListenToNames(owner);
        ListenToMarks(owner);
        ListenToFeatures(owner);
    }

    private static void ListenToNames(Component owner)
    {
        int[] ofOne =
        [
            InterProtocol.cNotifyPlayerChange, InterProtocol.S_C_ChangeName, InterProtocol.cNotifyNameAdd,
            InterProtocol.cNotifyRebornAttributeChange, InterProtocol.cNotifyGhostGuildInfo, InterProtocol.cNotifyGroupInfo,
        ];
        int[] ofOwn = [InterProtocol.cNotifyVipChange, LocalMsgType.SPIRITTIPREFRESH];
        // The player's own guild and team colour everybody else's name.
        int[] ofAll =
        [
            InterProtocol.cNotifyLimitBattleState, InterProtocol.cNotifyGuildInfo, InterProtocol.cNotGuildStateChange,
            InterProtocol.S_C_Create_Group, InterProtocol.S_C_Join_Group, InterProtocol.S_C_Leave_Group,
            InterProtocol.S_C_Update_Group_Member, LocalMsgType.SETTING_OTHER_NAME_ACTIVE,
        ];
        int[] effects = [InterProtocol.cNotifyPlayEffect, LocalMsgType.PLAY_EFFECT];
        foreach (var id in ofOne) owner.Listen<object>(id, param => Named(param).OrNull()?.Rename());
        foreach (var id in ofOwn) owner.Listen(id, () => Own.OrNull()?.Rename());
        foreach (var id in ofAll) owner.Listen(id, () => OnAll(plate => plate.Rename()));
        foreach (var id in effects)
        {
            owner.Listen<object>(id, effect =>
                Of(BusParam.Get<uint>(effect, "ownerID")).OrNull()?.processPlay_Effect(BusParam.Get<int>(effect, "skill_type")));
        }
        owner.Listen<object>(InterProtocol.cNotifyNPCNameChange, param => Named(param).OrNull()?.processNPCNameChange());
        owner.Listen<object>(InterProtocol.cNotifyPKStateChange, param => Named(param).OrNull()?.processPKstate_Effect());
        owner.Listen(InterProtocol.cResChangeAttackMode, () => OnAll(plate => plate.processAttackModeRes()));
        owner.Listen<string>(InterProtocol.S_C_DoubleMount_State_Ntfy, id => Of(id.QXToUInt()).OrNull()?.Rename());
        owner.Listen<string>(InterProtocol.S_C_UpdateShipInfo_Ntfy, id => Of(id.QXToUInt()).OrNull()?.processUpdateShipInfoNtfy());
        owner.Listen<object>(InterProtocol.cResInfoPlayer, param => Of(BusParam.Get<uint>(param, "player_id")).OrNull()?.Rename());
        owner.Listen<object>(InterProtocol.cResNPCTalkWindow, NpcTalkWindow);
        owner.Listen<object>(LocalMsgType.LOCALQUICKBUY, NpcTalkWindow);
    }

    private static void ListenToMarks(Component owner)
    {
        owner.Listen<uint>(InterProtocol.cNotifyTitleUsed, id => Of(id).OrNull()?.processTitleUsed());
        owner.Listen(LocalMsgType.SETTING_TITLE_ACTIVE, () => OnAll(plate => plate.processTitleUsed()));
        owner.Listen<StatusChange>(InterProtocol.cNotifyStatusChange, change => Of(change.ID).OrNull()?.cNotifyStatusChange(change.status));
        owner.Listen<cNotifyBossDie>(InterProtocol.cNotifyBossDie, death => Of(death.srcID).OrNull()?.ProcessBossDie());
        owner.Listen<cNotifyRelive>(InterProtocol.cNotifyRelive, revival => Of(revival.srcid).OrNull()?.processRelive());
        owner.Listen<InterGhost>(InterProtocol.cNotifyNpcShowFlags, ghost => Of(ghost.mID).OrNull()?.processNpcShowFlags());
        owner.Listen<UtilDomainFlagParam>(InterProtocol.S_C_DomainWarFlag, flag =>
            Of((uint)flag.mSrcId).OrNull()?.UpdateBorderFlagParam(flag));
        owner.Listen<S_C_DynamicOwnerInfoChange>(InterProtocol.S_C_DynamicOwnerInfoChange, owned =>
            Of((uint)owned.nSrcID).OrNull()?.ProcessDynamicOwnerInfoChange(owned));
        owner.Listen<object>(LocalMsgType.UPDATE_SCENE_OBJECT_HP_BY_ATTACK, life =>
        {
            var (now, most) = (BusParam.Get<long>(life, "cur_hp"), BusParam.Get<long>(life, "max_hp"));
            Of(BusParam.Get<uint>(life, "userTempID")).OrNull()?.UpdateSceneObjectHP(now, most);
        });
    }

    private static void ListenToFeatures(Component owner)
    {
        owner.Listen<S_C_CanbeDamage>("BossSystemViewData_UpdateBeHurtData", boss => Of((uint)boss.id).OrNull()?.UpdateBeHurtData());
        owner.Listen<S_C_AvatarChange>("PigAvatarChange", pig => Of((uint)pig.id).OrNull()?.UpdateMonsterName(pig));
        owner.Listen<s_c_Inform_office_change>("Nation_ChangePlayerOfficeId", change =>
            Of((uint)change.srcId).OrNull()?.ChangePlayerOfficeId(change));
        owner.Listen("Nation_ChangOffice", () => Own.OrNull()?.ChangeMyOfficeId());
        owner.Listen("GodPowerEquipPanelLogic_EnterGameSendData", () => Own.OrNull()?.UpdateEnterGameSendData());
        owner.Listen<object>("YunShiPanel_data", level => Own.OrNull()?.UpdateQiYun(level));
        owner.Listen<object>("JiMaoXinChangePanel_Data", level => Own.OrNull()?.UpdateJiMaoXin(level));
        owner.Listen<InterGhost>("UpdateQiYunOrJiMaoIconShow_Add", ghost => Of(ghost.mID).OrNull()?.ServeiceRefreshQiYunIcon(ghost));
        owner.Listen<InterGhost>(LocalMsgType.GUILD_WAR_MOSTER_NAME, GuildWarNames.UpdateMosterName);
        owner.Listen<InterGhost>(LocalMsgType.GUILD_WAR_ROLE_CAMP, GuildWarNames.UpdateWarRoleCamp);
        owner.Listen<Msg_S2C_GuildWar_Update_War_Info>("GuildWarPanelLogic_UPDATE_WAR_DATA", GuildWarNames.UpdateWarData);
        owner.Listen<Msg_S2C_GuildWar_Send_Init>("GuildWarPanelLogic_UPDATE_MONSTER_DATA", GuildWarNames.UpdateMonsterData);
    }

    private static void NpcTalkWindow(object? window)
    {
        if ((BusParam.Get<int>(window, "windowid"), BusParam.Get<int>(window, "talkid")) == (5, 1)) Own.OrNull()?.Rename();
    }

    /// <summary>None for whoever has no plate, or one without a figure.</summary>
    private static SceneHeadNameItemData? Of(uint id) => PlateOf(id) is { ig: not null, player.Destroyed: false } plate ? plate : null;

    private static SceneHeadNameItemData? Named(object? news) => Of(BusParam.Get<uint>(news, "id"));

    private static void OnAll(Action<SceneHeadNameItemData> change)
    {
        foreach (var plate in sceneObjHeadNames.Values)
        {
            if (plate is { ig: not null, player.Destroyed: false }) change(plate);
        }
    }
}
