using System.Numerics;

namespace Lantern;

/// <summary>Makes the figure of everybody who comes into view.</summary>
public partial class GameMsgReceive
{
    public void processMapMeet(InterGhost ghost)
    {
        if (DisplayMap.mLayerMid is not { } layer || layer.find_object(ghost.mID)) return;
        var show = true;
        DisplayPixesObject? figure = ghost.mType switch
        {
            InterGhost.GHOST_TYPE_MAP_ITEM => Drop(layer, ghost),
            InterGhost.GHOST_TYPE_NPC or InterGhost.GHOST_TYPE_PLAYER or InterGhost.GHOST_TYPE_MONSTER or InterGhost.GHOST_TYPE_SLAVE
                or InterGhost.GHOST_TYPE_NEUTRAL or InterGhost.GHOST_TYPE_PLANT or InterGhost.GHOST_TYPE_GHOST_ITEM
                => Somebody(layer, ghost, out show),
            _ => null,
        };
        if (!figure) return;
        MsgDispatch.SendMsg(LocalMsgType.UPDATE_SCENE_PLAYER_HEAD_INFO, new HeadInfo(ghost.mID, figure.Node, ghost.mType, show));
    }

    /// <summary>The box that one carries on a journey as a merchant looks like a monster.</summary>
    public bool IsEscortCar(int monster_id) => monster_id == 4700001;

    public void UpdateSceneObjectMarriageName(MarrySystem.S_C_DisMateTitle title)
    {
        if (Record((uint)title.nID) is not { } ghost) return;
        ghost.mCoupleName = title.strMateName;
        SceneUIManager.PlateOf(ghost.mID).OrNull()?.UpdateCoupleName(
            ghost, StringHelper.GetShortName(title.strMateName) ?? "", SceneNameColour.Of("Default"), false);
    }

    private DisplayObjectItem? Drop(DisplayLayer layer, InterGhost ghost)
    {
        if (Copy(dropItemPrefab, dropItemParent).OrNull()?.Get<DisplayObjectItem>() is not { } drop) return null;
        (drop.mParam, drop.mTeXiao, drop.mNumber) = (ghost.mID, ghost.mTeXiao, ghost.mNumber);
        (drop.mObjectType, drop.mUniqueID) = (ghost.mType, ghost.mUniqueID);
        drop.Display_ObjectItem(ghost);
        layer.add_object(drop);
        return drop;
    }

    private Player3D? Somebody(DisplayLayer layer, InterGhost ghost, out bool show)
    {
        show = true;
        if (Copy(otherPlayerPrefab, otherPlayerParent).OrNull()?.Get<Player3D>() is not { } figure) return null;
        figure.Node.Name = $"{ghost.mID} {ghost.mName}";
        if (ghost.mNameHeight > 0) figure.mPlayerTitlePos.Y = ghost.mNameHeight;
        (figure.mParam, figure.mObjectType, figure.mUniqueID) = (ghost.mID, ghost.mType, ghost.mUniqueID);
        (figure.mGhostJob, figure.mGender) = (ghost.mGhostJob, ghost.mGhostGender);
        (figure.mTeXiao, figure.mShipId) = (ghost.mTeXiao, ghost.mShipID);
        UtilPlayer3DHelper.ForceRenderChangeByMap(figure);
        figure.mIsMainSlave = ghost.mType == InterGhost.GHOST_TYPE_SLAVE && ghost.mOwnerID != 0 && ghost.mOwnerID == (int?)Me?.mID;
        SceneLooks.DressFirst(figure, ghost);
        figure.mDoubleMountFollowInfo = ghost.mDoubleMountFollowInfo;
        if (figure.IsDoubleMountMode()) figure.SetDoubleMount();
        figure.SetPositionLogic(ghost.mX, ghost.mY);
        figure.SetMoveSpeed(ghost.mWalkSpeed);
        layer.add_object(figure);
        show = Introduce(figure, ghost);
        figure.Direction = ghost.mDir;
        if (ghost.mMaxHp > 0)
        {
            figure.SetHP(Math.Max(0, ghost.mHp), ghost.mHp < 1 ? 0 : ghost.mMaxHp);
            if (ghost.mHp < 1) figure.QuickDie();
        }
        if (ghost is { mType: InterGhost.GHOST_TYPE_PLAYER, mHp: < 1 }) figure.isDie = true;
        return figure;
    }

    /// <summary>What only some kinds have. False: nothing is written over its head.</summary>
    private bool Introduce(Player3D figure, InterGhost ghost)
    {
        figure.mDisableRun = ghost.mType is InterGhost.GHOST_TYPE_MONSTER or InterGhost.GHOST_TYPE_SLAVE
            or InterGhost.GHOST_TYPE_NEUTRAL or InterGhost.GHOST_TYPE_PLANT;
        switch (ghost.mType)
        {
            case InterGhost.GHOST_TYPE_NPC: MeetNpc(figure, ghost); break;
            case InterGhost.GHOST_TYPE_PLAYER: MeetPlayer(figure, ghost); break;
            case InterGhost.GHOST_TYPE_MONSTER: MeetMonster(figure, ghost); break;
            case InterGhost.GHOST_TYPE_SLAVE: return MeetSummon(figure, ghost);
            case InterGhost.GHOST_TYPE_NEUTRAL: (figure.mName, figure.mID) = (ghost.mName, ghost.mID); break;
            case InterGhost.GHOST_TYPE_PLANT:
                figure.mName = ghost.mName;
                figure.ShowDropEffect(ghost.mCloth);
                break;
        }
        return true;
    }

    private void MeetNpc(Player3D figure, InterGhost ghost)
    {
        if (LastFindNpcName.Length > 0 && ghost.mName == LastFindNpcName)
        {
            (TalkToNpc, LastFindNpcID, mTalkNpc) = (true, ghost.mID, figure);
            if (Player is { } player) player.AttackTarget = figure;
            var cover = Global.uiMsgReceive.OrNull()?.GameCameraEffect;
            if (cover is { Destroyed: false, showLoading: true }) cover.GreetLater(ghost.mName, figure);
            else Speak(ghost.mName, figure);
        }
        figure.AutoGreet();
    }

    private static void Speak(string name, DisplayPixesObject person) =>
        XmlDataParse.PlayNpcSound(name, person.GetTransformX(), person.GetTransformY(), person.GetTransformZ());

    private void MeetPlayer(Player3D figure, InterGhost ghost)
    {
        (figure.mID, figure.mName, figure.mLevel) = (ghost.mID, ghost.mName, ghost.mLevel);
        figure.RefreshHpBar(true);
        LoggerHelper.Debug("Meet==mId-->" + ghost.mID);
        processPlayer_Buff(ghost.mID);
        if (ghost.mSittingState <= 0) return;
        figure.mSittingState = ghost.mSittingState;
        figure.BeginSitting();
    }

    private void MeetMonster(Player3D figure, InterGhost ghost)
    {
        (figure.mID, figure.mLevel, figure.mBossDieCountDown) = (ghost.mID, ghost.mLevel, ghost.mBossDieCountDown);
        if (IsEscortCar(ghost.mMonsterTypeID)) processPlayer_Buff(ghost.mID);
        figure.mSpecialMonster = ghost.mSpecialMonster;
        (figure.IsHookMonster, figure.IsCruiseMonster) = (ghost.IsHookMonster(), ghost.IsCruiseMonster());
        figure.mPlayer3DRenderComponent.PlayRefreshMonsterEffect();
    }

    private static bool MeetSummon(Player3D figure, InterGhost ghost)
    {
        figure.RefreshHpBar(true);
        if (figure.mIsMainSlave)
        {
            figure.hpBarColor = HPBarColor.Green;
            figure.RefreshHpBar(false);
        }
        var owner = (uint)ghost.mOwnerID;
        if (Record(owner) is { } master) master.mPetID = ghost.mID;
        return DisplayMap.mLayerMid!.find_object(owner) is not Player3D { Destroyed: false, isSwim: true };
    }

    private static Node? Copy(Node? template, Node? parent)
    {
        if (!template) return null;
        var copy = template.Copy(parent);
        copy.LocalScale = Vector3.One;
        copy.SetActive(true);
        return copy;
    }
}

/// <summary>Somebody's plate, bubble and bar are to follow his node, or to be hidden.</summary>
public sealed record HeadInfo(uint userTempID, Node? modelTf, int objectType, bool show);
