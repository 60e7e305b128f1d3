namespace Lantern;

// Struck, dead, alive again.
public partial class Player3D
{
    private const int BurstsWhenDead = 8;
    private const int UsualFlash = 100;
    private const int Woman = 201;

    public bool IsBoss() => (mTeXiao & 1) != 0;

    public void Die()
    {
        isDie = true;
        if (IsLeap) BreakOffLeap();
        mPlayer3DRenderComponent.FinishMounting();
        DownMount3D();
        if (Body) Body.Die();
        ShowThroughWalls(false);
        mPlayer3DRenderComponent.RefreshParts();
        if (mPlayer3DRenderComponent.mountAnimator) mPlayer3DRenderComponent.mountAnimator.Node.QXHide();
        if (this is Player3DMain player)
        {
            player.CancelFly();
            MsgDispatch.SendMsg(LocalMsgType.PLAY_SOUND, mGender == Woman ? "die2" : "die1", true);
        }
        ClearWhenDie();
        if (Body && Body.Node.Get<Player3DDieEffect>() is { } end) end.dieEffect.QXHideShow();
        if (mObjectType != InterGhost.GHOST_TYPE_MONSTER) return;
        if ((mTeXiao & BurstsWhenDead) != 0) mPlayer3DRenderComponent.ShowBaokaiEffect();
        if (IsBoss()) BossFell();
    }

    /// <summary>Was dead before it came into view.</summary>
    public void QuickDie()
    {
        isDie = true;
        if (Body)
        {
            Body.QuickDie();
            Body.Die();
        }
        mPlayer3DRenderComponent.RefreshParts();
        ClearWhenDie();
        if (mObjectType != InterGhost.GHOST_TYPE_MONSTER || !IsBoss()) return;
        if (mBossDieCountDown > 0) mPlayer3DRenderComponent.ShowBossGravestone();
        BossFell();
    }

    /// <summary>For scripts.</summary>
    public void Dead() { }

    /// <summary>For scripts: called by every death.</summary>
    public void ClearWhenDie() { }

    public void Relive()
    {
        isDie = false;
        if (Body)
        {
            Body.Node.QXShow();
            Body.Relive();
        }
        ShowThroughWalls(true);
        mPlayer3DRenderComponent.playerModelTransform.QXShow();
        mPlayer3DRenderComponent.RelycleBaokaiEffect();
        mPlayer3DRenderComponent.RecycleBossGravestone();
        mPlayer3DRenderComponent.RefreshParts();
        UpMount3D();
    }

    public void Injury()
    {
        if (isDie || !Body) return;
        if (!CheckBuffNoInjureAction()) Body.Injure();
        if (mObjectType == InterGhost.GHOST_TYPE_MONSTER) Body.ToLight(Kind?._Tietuffect_tp ?? UsualFlash);
    }

    /// <summary>The ground on which he lies hides parts of him, and is no wall.</summary>
    private void ShowThroughWalls(bool on)
    {
        if (mIsMain && Body) Body.SetMainShader(on, false);
    }

    private void BossFell()
    {
        mPlayer3DRenderComponent.SetBossEffectShow(false);
        MsgDispatch.SendMsg(LocalMsgType.PLAY_SOUND, "bossdie", true);
    }
}
