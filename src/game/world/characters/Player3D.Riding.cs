namespace Lantern;

// Up into the saddle and down again, alone or in company.
public partial class Player3D
{
    private const float BuffHeight = 0.5f;
    private const float BetweenCalls = 2;

    public bool onMount;

    /// <summary>A mount is coming or going; until then he stays where he is.</summary>
    public bool isOnMounting;
    public DoubleMountFollowInfo mDoubleMountFollowInfo = new();

    /// <summary>Whom the player rides with, and his number.</summary>
    public Player3D? mDoubleMountMain;
    public int mControlMainPlayerId;

    private double nextCall;

    /// <summary>What the player does cannot be done in the saddle.</summary>
    private static bool IsAtWork => DisplayMap.mIsCollecting || DisplayMap.mIsSitting || DisplayMap.mAutoFightState is 1 or 2;

    public bool OnMount => onMount;

    public bool IsOnMount() => onMount;

    public bool CheckCanMount()
    {
        if (isDie || !CheckIsLeapState() || Body.OrNull()?.IsInFightAni() == true) return false;
        if (!SystemOpenUtil.CheckSystemOpen(Functions.Riding) || !SystemOpenUtil.CheckUIDOpen(Functions.Riding.ToString())) return false;
        if (this is Player3DMain player && (IsAtWork || player.IsWeddingPartyFollowMode(false))) return false;
        if (isSwim) return mShipId > 0 && mPlayer3DRenderComponent.dressingMountId == mShipId;
        if (Global.mInterClient.OrNull()?.mMap.mNotmount is > 0 or < 0)
        {
            // Only whoever pressed the button is told, and once: on a long road he tries in every frame.
            if (mIsMain && !onMount && Global.uiMsgReceive is { Destroyed: false, isClickHandleCtrlMount: true } hand)
            {
                hand.isClickHandleCtrlMount = false;
                Global.Alert(Global.GetTip("CanNotUpMountTips"));
            }
            return false;
        }
        return !IsEscorting;
    }

    /// <returns>Whether he is in the saddle now.</returns>
    public bool UpMount3D()
    {
        if (isOnMounting) return true;
        var owns = mIsMain ? Own?.HasMountAvata() == true : mPlayer3DRenderComponent.dressingMountId > 0;
        if (!(owns || isSwim) || IsEscorting || !CheckCanMount()) return false;
        if (!mPlayer3DRenderComponent.mountAnimator)
        {
            CallMount();
            return false;
        }
        if (onMount)
        {
            mPlayer3DRenderComponent.ModelUpMount();
            return true;
        }
        // The server keeps whoever sits behind somebody out of his own saddle: he would ride on alone as slowly as on foot.
        if (mIsMain && IsDoubleMountFollow(false)) return false;
        onMount = true;
        mPlayer3DRenderComponent.UpMountEffect();
        mPlayer3DRenderComponent.ModelUpMount();
        mPlayer3DRenderComponent.MountFlyAnim();
        if (mIsMain)
        {
            SkillUtil.bestSkillIndex = -1;
            TellOfMount(1);
        }
        return true;
    }

    public void DownMount3D()
    {
        if (isOnMounting) return;
        if (!onMount)
        {
            if (mPlayer3DRenderComponent.mountAnimator) mPlayer3DRenderComponent.mountAnimator.Node.QXHide();
            return;
        }
        if (!isDie && Body.OrNull()?.IsInFightAni() == true) return;
        onMount = false;
        mPlayer3DRenderComponent.DownMount();
        if (mIsMain) TellOfMount(2);
    }

    /// <summary>He has called it, and has begun to fight or sat down before it came. Everybody else would see him ride.</summary>
    public void SendMountBack()
    {
        if (mIsMain && !onMount && !IsDoubleMountMode()) TellOfMount(2);
    }

    public void SetDoubleMount() => mPlayer3DRenderComponent.SetDoubleMount();

    public bool IsDoubleMountMode() => mDoubleMountFollowInfo.nState is 1 or 2;

    /// <summary>Sits behind somebody. <paramref name="showBox"/> offers him to get down.</summary>
    public bool IsDoubleMountFollow(bool showBox)
    {
        if (mDoubleMountFollowInfo.nState != 2) return false;
        if (showBox) Global.CancelDoubleMountBox(mDoubleMountFollowInfo.nType);
        return true;
    }

    public bool IsWeddingPartyMode(bool showBox)
    {
        if (mDoubleMountFollowInfo.nType != 1) return false;
        if (showBox) LoggerHelper.Warning("禁止使用改功能");
        return true;
    }

    /// <summary>Nobody sits on air: he gets up when its model has come. Which one that is, the server may have yet to say.</summary>
    private void CallMount()
    {
        const int Mount = Player3DLoadRenderComponent.Mount;
        if (Record?.mPlayerSystem.GetValueOrDefault(Mount) is > 0 and var id) Dress(Mount, id);
        else if (mIsMain && Clock.Now >= nextCall)
        {
            // On a long road he tries in every frame.
            nextCall = Clock.Now + BetweenCalls;
            Global.mInterClient.OrNull()?.OperatorMount(1, 0);
        }
    }

    /// <param name="what">1 up, 2 down.</param>
    private void TellOfMount(int what)
    {
        Global.mInterClient.OrNull()?.OperatorMount(what, 0);
        MsgDispatch.SendMsg(LocalMsgType.UPDATE_MAIN_PLAYER_MOUNT_STATUS, onMount);
        if (buffParent) buffParent.QXSetY(onMount ? BuffHeight : 0);
    }
}
