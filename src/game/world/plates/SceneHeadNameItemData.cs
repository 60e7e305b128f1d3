namespace Lantern;

/// <summary>
/// The plate over somebody's head: name, guild, titles, life and marks. It comes from a pool; <see cref="SceneUIManager"/> tells it
/// what has changed.
/// </summary>
public sealed partial class SceneHeadNameItemData : Component
{
    public uint currentUserTempID;
    public int currentObjectType;
    public Node? followTarget;

    /// <summary>What the session knows of him, and his figure; things on the ground have none.</summary>
    public InterGhost? ig;
    public Player3D? player;
    public string mUniqueID = "";

    /// <summary>The name as it is written, before its additions.</summary>
    public string playerName = "";

    /// <summary>He flies or rides behind another: nothing is shown.</summary>
    public bool isFlying;
    public bool isShowTopInfo = true;

    public OverHead Place { get; private set; } = null!;

    private static InterCharacter? Me => Global.mInterClient.OrNull()?.mMainCharacter;

    private static InterMap? Map => Global.mInterClient.OrNull()?.mMap;

    private bool IsOwn => currentObjectType == InterGhost.GHOST_TYPE_THIS;

    private bool IsPlayer => currentObjectType is InterGhost.GHOST_TYPE_PLAYER or InterGhost.GHOST_TYPE_THIS;

    public void SetObjectData(uint userTempID, Node target, int objectType)
    {
        Reset();
        (currentUserTempID, followTarget, currentObjectType) = (userTempID, target, objectType);
        ReadRanges();
        ig = Map?.Ghost(userTempID);
        if (ig is null || DisplayMap.mLayerMid?.find_object(userTempID) is not { Destroyed: false } thing)
        {
            LoggerHelper.Debug("SceneHeadNameItemData.SetName,ig==null");
            return;
        }
        player = thing as Player3D;
        mUniqueID = ig.mUniqueID;
        if (player) ShowCharacter(ig, player);
        else NameThing(ig, thing);
        SetModelHeight(ig);
        ShowByDistance();
        UpdateSceneHeadPos();
    }

    /// <summary>Everything anew, for one who has become a cart or stopped being one.</summary>
    public void UpdateEscortCarName()
    {
        if (followTarget) SetObjectData(currentUserTempID, followTarget, currentObjectType);
    }

    public void SetInfoShow(bool show)
    {
        (isFlying, isShowTopInfo) = (!show, show);
        root_go.SetActive(show && player.OrNull()?.mDoubleMountFollowInfo.nState != 2);
        RecalculateHeadInfoRect();
    }

    public void OnClose() => Reset();

    public void PlaySound() => Global.OpenCloseSound();

    public void Reset()
    {
        StopRoutines();
        (currentUserTempID, followTarget, ig, player, bossReliveId, flagsCountDownTime) = (0, null, null, null, 0, 0);
        (isShowTitle, isShowOffice, isShowHp) = (false, false, false);
        foreach (var part in Parts()) part.SetActive(false);
        name_lbl.Text = followName_lbl.Text = guildName_lbl.Text = "";
        hpColor_spr.SpriteName = redSliderSpriteName;
        UITextureManager.Instance.ClearTexture(title_tex);
        UITextureManager.Instance.ClearTexture(office_tex);
        Place.Reset();
    }

    protected override void OnCreate() => Place = new OverHead(Node.Need<Panel>());

    protected override void OnUpdate()
    {
        ListenerQiYunTaskIconState();
        UpdateFlagsRefreshTime();
    }

    protected override void OnLateUpdate() => UpdateSceneHeadPos();

    private void ShowCharacter(InterGhost ghost, Player3D figure)
    {
        if (figure.mIsMain) UpdateEnterGameSendData();
        else SetGodPowerName(ghost.godPowerLevel);
        SetOfficeTitle(OfficeOf(ghost));
        SetName(ghost, figure);
        switch (currentObjectType)
        {
            case InterGhost.GHOST_TYPE_MONSTER:
                UpdateBossReliveTime(ghost);
                UpdateBorderFlagHpSpr(ghost);
                UpdateBorderFlagParam(ghost.flagParam);
                break;
            case InterGhost.GHOST_TYPE_NPC: UpdateNpcTaskStateIcon(ghost); break;
            case InterGhost.GHOST_TYPE_PLAYER or InterGhost.GHOST_TYPE_THIS:
                UpdateTitle(ghost, figure);
                UpdateDynamicOwner(ghost.mOwnerType);
                if (Map?.mMap_ID == Maps.GuildWar) UpdateGuildWarCampTitle(ghost);
                break;
        }
        UpdateHP(ghost, ghost.mHp, ghost.mMaxHp);
        ShowCountryFlag(ghost, figure);
        UpdateJiMaoXin(ghost.jimaoxin);
        UpdateQiYun(ghost.qiyun);
    }

    private IEnumerable<Node> Parts() =>
    [
        followName_lbl.Node, hpProgress_sd, name_lbl.Node, camp_spr.Node, godPowerType_lbl.Node, guildName_lbl.Node, bossDieTime_lbl.Node,
        petOwnerName_lbl.Node, coupleName_lbl.Node, npcTaskStatus_spr.Node, npcTaskEffect_go, title_go, office_tex.Node, bossOwner_spr.Node,
        guildWarFaction_spr.Node, jiMaoXin_spr.Node, qiYunSpr_spr.Node, timer_lbl.Node, reliveBtn_go,
    ];
}
