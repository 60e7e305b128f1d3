/*
 * Keeps whom the player has chosen and makes the screen agree with it. Everything goes through the
 * setter of AttackTarget: it hides the health bar of the one before, stores the new one, then
 * calls Choose or ChooseNobody. These move the ring and send the messages that open or close the
 * head display. SetTargetRing has to supply the ring first; without it the target is still kept,
 * but nothing is marked.
 */
using System.Numerics;

namespace Lantern;

// Whom he fights or talks to.
public partial class Player3DMain
{
    private DisplayPixesObject? mAttackTarget;

    /// <summary>Lies under whoever is chosen.</summary>
    public Node? TargetRingObj { get; private set; }

    public DisplayPixesObject? AttackTarget
    {
        get => mAttackTarget.OrNull();
        set
        {
            // Has to come before the field is overwritten, or nobody would know whose bar to hide.
            // Choosing the same one again turns his bar off and on.
            if (mAttackTarget is Player3D { Destroyed: false } before && HasBar(before)) ShowBar(before, false);
            mAttackTarget = value.OrNull();
            if (mAttackTarget) Choose(mAttackTarget);
            else ChooseNobody();
        }
    }

    public void SetTargetRing(Node ring) => TargetRingObj = ring;

    public void ShowTargetRingObj(Player3D target)
    {
        if (!TargetRingObj || TargetRingObj.Get<SelectTargetRing>() is not { } ring) return;
        if (target.mObjectType is InterGhost.GHOST_TYPE_NPC or InterGhost.GHOST_TYPE_PLANT) ring.ShowBlue();
        else ring.ShowRed();
        TargetRingObj.QXShow();
    }

    private void Choose(DisplayPixesObject target)
    {
        if (TargetRingObj)
        {
            TargetRingObj.SetParent(target.Node);
            TargetRingObj.LocalPosition = Vector3.Zero;
        }
        // Anything that is not a Player3D gets the ring as a child, but neither its colour nor a
        // bar nor a change of the head display.
        if (target is not Player3D somebody) return;
        if (somebody.isHide) ShowAgain(somebody);
        ShowTargetRingObj(somebody);
        if (HasBar(somebody)) ShowBar(somebody, true);
        var player = somebody.mObjectType == InterGhost.GHOST_TYPE_PLAYER;
        if (player) MsgDispatch.SendMsg(LocalMsgType.OPEN_OTHER_PANEL, somebody.mParam);
        // Binds as player, or monster and boss. An ordinary monster is therefore not important,
        // and choosing it closes the head display.
        var important = player || somebody.mObjectType == InterGhost.GHOST_TYPE_MONSTER && somebody.IsBoss();
        if (important && !Global.NeedHidePlayerHead() && somebody.Record is { } record)
        {
            MsgDispatch.SendMsg("LeftTopController_ShowBossHead", record, true);
        }
        else MsgDispatch.SendMsg("LeftTopController_CloseBossHead", null, true);
    }

    /// <summary>A slow machine has left him out. Other players may be hidden by what is set, too.</summary>
    private static void ShowAgain(Player3D somebody)
    {
        var looks = somebody.mPlayer3DRenderComponent;
        if (somebody.mObjectType == InterGhost.GHOST_TYPE_MONSTER) looks.ShowModel();
        else looks.OnSettingPlayerActive(null);
    }

    private void ChooseNobody()
    {
        if (TargetRingObj)
        {
            // The ring hangs under the last target, so it is moved elsewhere before it is hidden.
            TargetRingObj.SetParent(Global.mGameMsgReceive.OrNull()?.Node);
            TargetRingObj.QXHide();
        }
        MsgDispatch.SendMsg("LeftTopController_CloseBossHead", null, true);
        MsgDispatch.SendMsg("CloseIfNear", null, true);
    }

    private static bool HasBar(Player3D somebody) => somebody.mObjectType is InterGhost.GHOST_TYPE_PLAYER or InterGhost.GHOST_TYPE_MONSTER;

    private static void ShowBar(Player3D somebody, bool on)
    {
        somebody.ShowName_Hp = on;
        somebody.SetHP(somebody.mCurHp, somebody.mMaxHp);
    }
}
