/*
 * Reads the follow info of a character and brings his looks into line with it. In state 1 he
 * mounts and gets the copy, in state 2 his own root is hidden, and in others the copy goes. Body,
 * weapon and wings of the copy are loaded separately and may come in any order, so each callback
 * joins its piece to those already there. The dressingMirror ids say what was asked for last, and
 * a callback whose id differs drops its model.
 */
namespace Lantern;

// Two on one mount: the passenger's own figure is hidden, and the driver carries a copy of it behind him.
public partial class Player3DLoadRenderComponent
{
    public Player3DAnimator? playerMirrorAnimator;
    public Player3DWeapon? playerMirrorWeapon;
    public Player3DAnimator? wingMirrorAnimator;
    public int dressingMirrorClothId;
    public int dressingMirrorWeaponId;
    public int dressingMirrorWingId;

    public void SetDoubleMount()
    {
        var info = mPlayer3d.mDoubleMountFollowInfo;
        UtilPlayer3DHelper.ForceSetMirrorID(mPlayer3d);
        SetMainPlayerFollow();
        // Runs for every state, so leaving state 2 also brings the root back.
        if (playerRoot) playerRoot.SetActive(info.nState != 2);
        if (info.nState == 1)
        {
            if (info.nSrcMountID != 0)
            {
                UtilPlayer3DHelper.ForceRenderChangeByMap(mPlayer3d);
                mPlayer3d.Dress(Mount, info.nSrcMountID);
                // Whoever has fought before stands beside the same mount.
                if (!mPlayer3d.onMount) mPlayer3d.UpMount3D();
            }
            // Outside the test of the mount, so the copy is dressed even when no mount id is
            // given.
            DressMirrorModel();
        }
        else if (info.nState != 2)
        {
            RemoveMirror();
            ResetModelAnimation();
        }
    }

    /// <summary>The player who rides with somebody goes where that one goes.</summary>
    public void SetMainPlayerFollow()
    {
        if (DisplayMap.mTarget is not { Destroyed: false } own) return;
        if (mPlayer3d != own)
        {
            // Completes a link whose other half was not on the map yet. If the own info named 57
            // before that figure existed, the id was kept with no object beside it; when the
            // figure with mParam 57 comes through here, it fills the gap.
            if (own.mControlMainPlayerId == mPlayer3d.mParam && !own.mDoubleMountMain) own.mDoubleMountMain = mPlayer3d;
            return;
        }
        var info = own.mDoubleMountFollowInfo;
        if (info.nState < 2) (own.mDoubleMountMain, own.mControlMainPlayerId) = (null, 0);
        else if (info.nTargetID != 0 && own.mControlMainPlayerId == 0)
        {
            // The id is stored even if find_object finds nobody. While it is not 0 another target
            // is not taken up; a state below 2 clears it first.
            own.mControlMainPlayerId = info.nTargetID;
            own.mDoubleMountMain = DisplayMap.mLayerMid?.find_object((uint)info.nTargetID) as Player3D;
        }
    }

    public void DressMirrorModel()
    {
        var info = mPlayer3d.mDoubleMountFollowInfo;
        // The id is stored before the load starts, so the callback finds it matching however soon
        // it comes.
        if (info.nTCloth != dressingMirrorClothId) DressMirrorCloth(dressingMirrorClothId = info.nTCloth);
        if (info.nTWeapon != dressingMirrorWeaponId) DressMirrorWeapon(dressingMirrorWeaponId = info.nTWeapon);
        if (info.nTWing != dressingMirrorWingId) DressMirrorWing(dressingMirrorWingId = info.nTWing);
    }

    public void DressMirrorCloth(int id)
    {
        // School and sex come from the follow info, not from the driver, as the same id is another
        // model for others.
        var info = mPlayer3d.mDoubleMountFollowInfo;
        if (id != 0) Model3DLoader.Instance.LoadCloth(id, info.nTJob, info.nTGender, ModelLayer.Game, OnLoadMirrorClothDone, id, Main);
    }

    public void DressMirrorWeapon(int id)
    {
        var job = mPlayer3d.mDoubleMountFollowInfo.nTJob;
        if (id != 0) Model3DLoader.Instance.LoadWeapon(id, job, ModelLayer.Game, OnLoadMirrorWeaponDone, id, Main);
    }

    public void DressMirrorWing(int id)
    {
        if (id > 0) Model3DLoader.Instance.LoadOther(id, ModelLayer.Game, OnLoadMirrorWingDone, id, Main);
    }

    public void OnLoadMirrorClothDone(Node? template, object? param)
    {
        // The id travels as a boxed object, hence Equals, which compares the numbers and is false
        // for null.
        if (!Equals(param, dressingMirrorClothId) || mPlayer3d.isDie) return;
        if (Model3DLoader.Clone(template, ModelLayer.Game, playerMountTf2) is not { } body) return;
        // The weapon's pieces hang on the old body's hands and would be destroyed with it, so they
        // go home first. The old body is destroyed last, after the new one has been given wings
        // and weapon.
        if (playerMirrorWeapon) playerMirrorWeapon.ResetHand();
        var old = playerMirrorAnimator;
        playerMirrorAnimator = body.Get<Player3DAnimator>();
        if (playerMirrorAnimator)
        {
            // The copy is set up with the driver as its player, so whatever asks its player gets
            // the driver's state.
            playerMirrorAnimator.Init(mPlayer3d);
            playerMirrorAnimator.SetBodyShadow(true);
            if (wingMirrorAnimator) SetWingTransform(wingMirrorAnimator.Node, playerMirrorAnimator);
            SetWeaponTransform(playerMirrorWeapon, playerMirrorAnimator);
            UpMountAni(playerMirrorAnimator);
        }
        if (old) old.Node.Destroy();
        mPlayer3d.AdjustAngle();
        OnSettingMirrorPlayerActive();
    }

    public void OnLoadMirrorWeaponDone(Node? template, object? param)
    {
        if (!Equals(param, dressingMirrorWeaponId) || Model3DLoader.Clone(template, ModelLayer.Game, playerRoot) is not { } weapon) return;
        Drop(playerMirrorWeapon);
        playerMirrorWeapon = weapon.Get<Player3DWeapon>();
        if (!playerMirrorWeapon) return;
        // If the body is still on its way, OnLoadMirrorClothDone places the weapon later.
        SetWeaponTransform(playerMirrorWeapon, playerMirrorAnimator);
        playerMirrorWeapon.SetBodyShadow(true);
        playerMirrorWeapon.InitSetIsMain(Main);
        OnSettingMirrorWeaponActive();
    }

    public void OnLoadMirrorWingDone(Node? template, object? param)
    {
        if (!Equals(param, dressingMirrorWingId) || Model3DLoader.Clone(template, ModelLayer.Game, playerRoot) is not { } wings) return;
        if (wingMirrorAnimator) wingMirrorAnimator.Node.Destroy();
        wingMirrorAnimator = wings.Get<Player3DAnimator>();
        if (!wingMirrorAnimator)
        {
            LoggerHelper.Debug($">>>>>翅膀物体:{wings.Name} 没有设置控制器");
            // Wings are held by their animator alone; without one nothing could remove them later,
            // so they go at once.
            wings.Destroy();
            return;
        }
        SetWingTransform(wings, playerMirrorAnimator);
        wingMirrorAnimator.Init(mPlayer3d);
        wingMirrorAnimator.SetBodyShadow(true);
        OnSettingMirrorWingActive();
    }

    /// <summary>
    /// The copy has no state of its own for this: it is seen or hidden with the driver.
    /// </summary>
    public void OnSettingMirrorPlayerActive() => Show(playerMirrorAnimator, !mPlayer3d.isHide && !mPlayer3d.isDie);

    public void OnSettingMirrorWingActive() => Show(wingMirrorAnimator, !mPlayer3d.isHide && !mPlayer3d.isDie);

    public void OnSettingMirrorWeaponActive() => ShowWeapon(playerMirrorWeapon, HandsFree && !mPlayer3d.mIsCollect);

    private void RemoveMirror()
    {
        Drop(playerMirrorWeapon);
        if (wingMirrorAnimator) wingMirrorAnimator.Node.Destroy();
        if (playerMirrorAnimator) playerMirrorAnimator.Node.Destroy();
        (playerMirrorWeapon, wingMirrorAnimator, playerMirrorAnimator) = (null, null, null);
        // Zero makes loads still on their way miss: a body asked for as 3001 no longer equals 0
        // and is dropped. It also lets the same passenger be dressed afresh on the next ride,
        // since 3001 differs from 0 again.
        dressingMirrorClothId = dressingMirrorWeaponId = dressingMirrorWingId = 0;
    }
}
