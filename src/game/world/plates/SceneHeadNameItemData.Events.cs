using BossMeet;
using Country;

namespace Lantern;

/// <summary>
/// What a plate does with news of its bearer. <see cref="SceneUIManager"/> brings it only to a plate that is bound to a figure.
/// </summary>
public sealed partial class SceneHeadNameItemData
{
    /// <summary>The blessing that comes with a lent title.</summary>
    private const int LentTitleState = 100023;

    private const int LevelUpEffect = 602;

    /// <summary>Something has changed that his name, its colour or its place depends on.</summary>
    public void Rename()
    {
        SetName(ig, player);
        ShowCountryFlag(ig!, player!);
        SetModelHeight(ig!);
    }

    public void processNPCNameChange()
    {
        if (currentObjectType is InterGhost.GHOST_TYPE_NPC or InterGhost.GHOST_TYPE_MONSTER) SetName(ig, player);
    }

    public void processPKstate_Effect()
    {
        if (IsPlayer) SetName(ig, player);
    }

    /// <summary>Monsters have their colour whatever the player's mode is.</summary>
    public void processAttackModeRes()
    {
        if (IsPlayer || currentObjectType == InterGhost.GHOST_TYPE_SLAVE) SetName(ig, player);
    }

    public void processPlay_Effect(int kind)
    {
        if (IsPlayer && kind == LevelUpEffect) SetName(ig, player);
    }

    public void processUpdateShipInfoNtfy() => SetModelHeight(ig!);

    public void processTitleUsed() => UpdateTitle(ig!, player!);

    public void cNotifyStatusChange(InterStatus status)
    {
        if (status.id == LentTitleState && (status.dura < 1 || ig!.mUsedTitles[0] != LentTitle)) processTitleUsed();
    }

    public void processNpcShowFlags() => UpdateNpcTaskStateIcon(ig!);

    public void ProcessBossDie() => UpdateBossReliveTime(ig!);

    /// <summary>A boss who is back has his name again.</summary>
    public void processRelive()
    {
        if (currentObjectType != InterGhost.GHOST_TYPE_MONSTER) return;
        ig!.mBossDieCountDown = 0;
        UpdateBossReliveTime(ig);
        UpdateHP(ig, ig.mHp, ig.mMaxHp);
    }

    public void UpdateSceneObjectHP(long cur_hp, long max_hp) => UpdateHP(ig!, cur_hp, max_hp);

    public void UpdateBeHurtData() => UpdateBorderFlagHpSpr(ig!);

    public void UpdateMonsterName(S_C_AvatarChange change)
    {
        ig!.mName = change.sName ?? "";
        SetName(ig, player);
    }

    public void ProcessDynamicOwnerInfoChange(S_C_DynamicOwnerInfoChange change)
    {
        if (IsPlayer) UpdateDynamicOwner(change.nType);
    }

    public void ChangePlayerOfficeId(s_c_Inform_office_change change)
    {
        LoggerHelper.Debug("玩家官职称号显示==officeId-->" + change.newOffice);
        SetOfficeTitle(ig!.officeId = change.newOffice);
    }

    public void ChangeMyOfficeId() => SetOfficeTitle(Me!.officeId);

    public void UpdateEnterGameSendData() =>
        SetGodPowerName(ModelManager.Instance.Get<DataLibrary.GodPowerEquipPanelLogic>().godPowerEquipData?.nGodPowerLevel ?? 0);
}
