using InterMsg;
using Lantern.Engine;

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

    private OverHead? place;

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
        root_go.SetActive(show);
    }

    public void OnClose() => Reset();

    public void PlaySound() => Global.OpenCloseSound();

    public void Reset()
    {
        StopRoutines();
        (currentUserTempID, followTarget, ig, player, bossReliveId, flagsCountDownTime) = (0, null, null, null, 0, 0);
        (titleShows, officeShows, lifeShows) = (false, false, false);
        foreach (var part in Parts()) part.SetActive(false);
        name_go.SetActive(true);
        otherName_go.SetActive(true);
        coupleName_npcTaskStatus_go.SetActive(true);
    }

    protected override void OnCreate()
    {
        place = new OverHead(Node.Need<Panel>());
        bossOwner_spr.Node.Add<Hover>();
        npcTaskStatus_spr.Node.Add<Hover>();
    }

    protected override void OnUpdate() => CountFlag();

    protected override void OnLateUpdate() => UpdateSceneHeadPos();

    private void ShowCharacter(InterGhost ghost, Player3D figure)
    {
        SetGodPowerName(IsOwn ? GodPowerOfOwn() : ghost.godPowerLevel);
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
                if (Map?.mMap_ID == "ghz") UpdateGuildWarCampTitle(ghost);
                break;
        }
        UpdateHP(ghost, ghost.mHp, ghost.mMaxHp);
        ShowCountryFlag(ghost, figure);
        UpdateJiMaoXin(ghost.jimaoxin);
        UpdateQiYun(ghost.qiyun);
        RecalculateHeadInfoRect();
    }

    private IEnumerable<Node> Parts() =>
    [
        followName_lbl.Node, hpProgress_sd, name_lbl.Node, camp_spr.Node, godPowerType_lbl.Node, guildName_lbl.Node, bossDieTime_lbl.Node,
        petOwnerName_lbl.Node, coupleName_lbl.Node, npcTaskStatus_spr.Node, title_tex.Node, title_lbl.Node, office_tex.Node, bossOwner_spr.Node,
        guildWarFaction_spr.Node, jiMaoXin_spr.Node, qiYunSpr_spr.Node, timer_lbl.Node, reliveBtn_go,
    ];
}

/// <summary>Rises and sinks a little, so that one notices it.</summary>
public sealed class Hover : Component
{
    private const float Height = 5;
    private const float Speed = 4;

    private float offset;

    protected override void OnLateUpdate()
    {
        var now = MathF.Sin((float)(Clock.Now * Speed % MathF.Tau)) * Height;
        Node.LocalPosition += System.Numerics.Vector3.UnitY * (now - offset);
        offset = now;
    }
}
