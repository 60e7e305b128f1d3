/*
 * Carries the player between maps. CleanData clears the old map but keeps scene and loader if the
 * next looks alike; entermap then makes a new layer and a new player character, fills in its
 * state, announces it and has the ground loaded last. LoadGround either starts a loader or, for a
 * scene that is already there, reports it at once. All of it works on the static fields of
 * DisplayMap, so the order of the steps matters.
 */
using System.Numerics;

namespace Lantern;

/// <summary>From one map to the next.</summary>
public static partial class DisplayMap
{
    private const string HeroTemplate = "GameController/Player/Hero";

    /// <summary>Puts the player's character onto a new map and has its ground loaded.</summary>
    public static void entermap(string map_name, int weather, float characterx, float charactery)
    {
        GameTimeWatchLog.GameEnterMapWatchPrint("调用DisplayMap方法entermap");
        if (!isStart) start();
        mMapName = map_name;
        mLayerMid = new DisplayLayer();
        mPreLoaderFlag = true;
        if (!mPlantLoading) mPlantLoading = Global.uiMsgReceive.OrNull()?.mPlantLoad;
        if (!mGround) mGround = CameraManager.MainCamera.OrNull()?.Node.Get<DisplayGround>();
        // Decided after the new name is stored, and used by LoadGround at the end.
        mIsEnterSameVDMMap = IsSameMapVdm();
        // Needs a session with its main character; without one this throws.
        var me = Global.mInterClient!.mMainCharacter;
        var player = mTarget = MakePlayer(me);
        DressPlayer(player, me);
        player.SetPositionLogic(characterx, charactery);
        mLayerMid.add_object(player);
        var ghost = Map?.Ghost(me.mID);
        // The character may not be among the map's ghosts yet; then no map rules apply, and its
        // type below comes from the session.
        if (ghost is not null) ApplyMapRules(player, ghost);
        // Health of 0 means dead on arrival; from 1 on the bar is filled.
        if (me.mHp < 1) player.Dead();
        else player.SetHP(me.mHp, me.mMaxHp);
        initflag = true;
        MsgDispatch.SendMsg(LocalMsgType.UPDATE_SCENE_PLAYER_HEAD_INFO, new HeadInfo(me.mID, player.Node, ghost?.mType ?? me.mType, true));
        saveCache();
        LoadGround(map_name);
    }

    public static void start()
    {
        // Keeps entermap from making the template again for each map; every character is a copy of
        // Hero.
        isStart = true;
        // A drawn template may be absent.
        Hero = Resources.Has(HeroTemplate) ? Resources.Load<Node>(HeroTemplate) : CharacterTemplate.Make<Player3DMain>(nameof(Hero));
    }

    public static void saveCache()
    {
        LoggerHelper.Debug("saveCache");
        AssetsManager.instance.SaveCacheByTime();
    }

    /// <summary>The ground of the map is known.</summary>
    public static void TheInit()
    {
        UIManager.GetInstance().Close("npcmappanel");
        Global.mGameMsgReceive.OrNull()?.ContinuFindRoad();
    }

    /// <summary>Takes the last map away. Its scene stays for a map that looks alike.</summary>
    /// <param name="gc_clean">The memory behind it, too.</param>
    public static void CleanData(bool gc_clean)
    {
        var same = IsSameMapVdm();
        if (!same && netLoader is not null)
        {
            // The setting is static and would outlive the scene it was made for.
            GameRecastManager.mUseMapHeightMeshCollider = false;
            netLoader.DestroyTheEnd();
            netLoader = null;
        }
        if (mGround) mGround.CleanMap(same);
        if (gc_clean && !same) Global.GC_Unload();
    }

    public static void DestroyTheEnd(bool gc_clean)
    {
        // Dropped before the memory is cleaned, so that this field no longer holds the character.
        mTarget = null;
        if (mGround) mGround.DestroyTheEnd();
        if (gc_clean) Global.GC_Unload();
    }

    /// <summary>Last of all: a ground that is there already answers before this returns.</summary>
    private static void LoadGround(string map)
    {
        // Loads for a different scene, or when the ground's mCanCreateMapItemTag is set, even if
        // the scene is the same.
        if (!mIsEnterSameVDMMap || mGround && mGround.mCanCreateMapItemTag)
        {
            mMapVDMLoadDone = false;
            netLoader = new InterSource.NetLoaderMapData();
            netLoader.Load(map);
        }
        else if (mMapVDMLoadDone) MsgDispatch.SendMsg(LocalMsgType.VDMLOADOK, false, true);
    }

    private static Player3DMain MakePlayer(InterCharacter me)
    {
        // Hero must exist, which is why entermap calls start first.
        var node = Hero!.Copy(Global.mGameReceive);
        node.LocalScale = Vector3.One;
        node.SetActive(true);
        var player = node.Need<Player3DMain>();
        (player.mIsMain, player.mObjectType, player.mParam, player.mUniqueID) = (true, InterGhost.GHOST_TYPE_THIS, me.mID, me.mUniqueID);
        (player.mLevel, player.mTeXiao, player.mGender, player.mGhostJob) = (me.mLevel, me.mTeXiao, me.mGender, me.mJob);
        if (Global.mGameMsgReceive.OrNull()?.TargetRingObj is { Destroyed: false } ring) player.SetTargetRing(ring);
        player.Direction = me.mDir;
        UtilPlayer3DHelper.ForceRenderChangeByMap(player);
        return player;
    }

    private static void DressPlayer(Player3DMain player, InterCharacter me)
    {
        SceneLooks.DressFirst(player, me);
        var looks = player.mPlayer3DRenderComponent;
        var driving = me.escortCarStatus == CartStatus.Driving;
        // Pet and ring stay hidden while the player drives an escort cart.
        looks.ShowHousePet(!driving);
        looks.ShowHunHuan(!driving);
        looks.ShowHunGu(false);
        looks.ShowTreasure(false);
        player.SetHP(me.mHp, me.mMaxHp);
        player.hpBarColor = HPBarColor.Green;
        player.RefreshHpBar(false);
        player.SetMainMoveSpeed(me.mWalkSpeed);
    }
}
