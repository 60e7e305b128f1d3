using System.Numerics;

namespace Lantern;

// Rider and mount are two models; the rider's node follows the saddle.
public partial class Player3DLoadRenderComponent
{
    /// <summary>A mount that was called comes from behind, and goes away ahead.</summary>
    private static readonly Vector3 Approach = new(0, 0, 10);

    /// <summary>Where the pelvis of a rider is made to be.</summary>
    private const float UsualHeight = 0.8f;
    private const float JumpHeight = 1.3f;

    public Player3DAnimator? mountAnimator;
    public float mountHeight;
    public int mountAniType;
    public int mountAniFlyType;
    public float moutFlyTime = 1;
    public int curMountID;

    /// <summary>The player pressed the button for mounts, so his comes and goes before his eyes.</summary>
    private bool CalledByButton
    {
        get => Main && Global.uiMsgReceive is { Destroyed: false, isClickHandleCtrlMount: true };
        set
        {
            if (Global.uiMsgReceive) Global.uiMsgReceive.isClickHandleCtrlMount = value;
        }
    }

    public void DressMount(int id)
    {
        if (id < 1) mPlayer3d.DownMount3D();
        else Model3DLoader.Instance.LoadOther(id, ModelLayer.Game, OnLoadMountDone, id, Main);
    }

    public void OnLoadMountDone(Node? template, object? param)
    {
        if (param is not int id || id != dressingMountId || !template) return;
        if (!mountAnimator || curMountID != id)
        {
            FinishMounting();
            if (mountAnimator) mountAnimator.Node.Destroy();
            var mount = Model3DLoader.Clone(template, ModelLayer.Game, playerModelTransform)!;
            mount.LocalPosition = Vector3.Zero;
            mountAnimator = mount.Get<Player3DAnimator>();
            if (!mountAnimator)
            {
                LoggerHelper.Error($"坐骑物体:{mount.Name} 没有设置Player3DAnimator脚本");
                mount.Destroy();
                return;
            }
            Ready(mountAnimator);
        }
        if (playerAnimator) mountAnimator.Node.QXSetEulerAnglesY(playerAnimator.Node.LocalAngles.Y);
        curMountID = id;
        mountHeight = DisplayGround.GetMountingY(id, mPlayer3d.mGender) / 100f;
        var row = JsonDB.Get_mounting_yDB(id);
        (mountAniType, mountAniFlyType) = (row?._cutscene_type ?? 0, row?._mount_fly_type ?? 0);
        if (Global.mInterClient is not { Destroyed: false, mMap.mNotmount: 0 } || !mPlayer3d.CheckCanMount() || !mPlayer3d.UpMount3D())
        {
            mPlayer3d.DownMount3D();
            mPlayer3d.SendMountBack();
        }
        if (mPlayer3d.isHide) OnSettingMountActive(false);
    }

    /// <summary>Everybody takes up his pose in the saddle.</summary>
    public void ModelUpMount()
    {
        UpMountAni(playerAnimator);
        UpMountAni(playerMirrorAnimator);
        if (mountAnimator) mountAnimator.Node.QXShow();
        if (cloak.Animator) cloak.Animator.UpMount();
        SetSwimEffect(false, 0);
        RefreshParts();
    }

    public void UpMountAni(Player3DAnimator? rider)
    {
        if (!rider) return;
        rider.SetMountAniIndex(mountAniType, CalledByButton ? mountAniFlyType : -1);
        rider.UpMount();
    }

    public void UpMountEffect()
    {
        if (!Main || Take("UpMountEffectPool", playerModelTransform) is not { } effect) return;
        effect.Need<AutoRecyclePool>().SetAutoRecycle("UpMountEffectPool", 1.5f);
        if (effect.Get<SkillEffect3D>() is not { } skill) return;
        skill.Init(new Eff { ownerID = mPlayer3d.mParam });
        skill.Play();
    }

    /// <summary>Up into the saddle: at once, or while the mount comes if it was called with the button.</summary>
    public void MountFlyAnim()
    {
        if (!mPlayer3d.onMount || !mountAnimator || !mountAnimator.mountPoint || !playerMountTf) return;
        var seat = playerMountTf.Parent!.ToLocal(mountAnimator.mountPoint.Position);
        if (!CalledByButton)
        {
            playerMountTf.LocalPosition = seat;
            playerAnimator.OrNull()?.Node.Get<Rig>().OrNull()?.Settle();
            return;
        }
        CalledByButton = false;
        mPlayer3d.isOnMounting = true;
        // He jumps, and the mount runs in under him.
        var rider = playerMountTf;
        Motion.Value(rider, 0, 1, moutFlyTime, share =>
        {
            var height = JumpHeight * MathF.Sin(MathF.Sqrt(share) * MathF.PI);
            rider.LocalPosition = seat * share + new Vector3(0, height, 0);
        }).Then(() => mPlayer3d.isOnMounting = false);
        var mount = mountAnimator;
        mount.Node.LocalPosition = AheadOf(mount, -1);
        mount.Run();
        Motion.Move(mount.Node, Vector3.Zero, moutFlyTime).Then(mount.Stop);
    }

    public void DownMount()
    {
        if (playerAnimator)
        {
            if (Main) Global.CancelDoubleMount();
            SendMountAway();
            playerAnimator.SetMountAniIndex(mountAniType, -1);
            playerAnimator.ResetToIdle();
            playerAnimator.DownMount();
            if (playerMountTf) playerMountTf.LocalPosition = Vector3.Zero;
            playerAnimator.Node.Get<Rig>().OrNull()?.Settle();
            SetSwimEffect(true, 0);
            if (cloak.Animator) cloak.Animator.DownMount();
        }
        RefreshParts();
    }

    public void UpdateMountPos()
    {
        if (!mPlayer3d.onMount || mPlayer3d.isOnMounting || !playerAnimator || playerAnimator.mIsMounting) return;
        if (!mountAnimator || !mountAnimator.mountPoint) return;
        var two = mPlayer3d.IsDoubleMountMode();
        Sit(playerMountTf, two ? mountAnimator.mountPoint1 : mountAnimator.mountPoint);
        Sit(playerMountTf2, two ? mountAnimator.mountPoint2 : mountAnimator.mountPoint);
    }

    /// <summary>A mount that is coming or going is there, or gone, at once.</summary>
    internal void FinishMounting()
    {
        if (!mPlayer3d.isOnMounting) return;
        if (playerMountTf) Motion.Kill(playerMountTf, complete: true);
        if (mountAnimator) Motion.Kill(mountAnimator.Node, complete: true);
        mPlayer3d.isOnMounting = false;
    }

    /// <summary>It stays on the water, or the next ride would be in it.</summary>
    internal void LeaveBoat()
    {
        dressingMountId = 0;
        if (!mountAnimator || curMountID != mPlayer3d.mShipId) return;
        mountAnimator.Node.Destroy();
        (mountAnimator, curMountID) = (null, 0);
    }

    private void Sit(Node? rider, Node? seat)
    {
        if (!rider || !seat) return;
        rider.Position = seat.Position;
        if (mountHeight > 0) rider.LocalPosition += new Vector3(0, mountHeight - UsualHeight, 0);
    }

    private void SendMountAway()
    {
        if (!mountAnimator) return;
        if (!CalledByButton || !mountAnimator.Node.Active)
        {
            mountAnimator.Node.QXHide();
            return;
        }
        CalledByButton = false;
        mPlayer3d.isOnMounting = true;
        var mount = mountAnimator;
        mount.Run();
        Motion.Move(mount.Node, AheadOf(mount, 1), moutFlyTime).Then(() =>
        {
            mount.Node.QXHide();
            mount.Node.LocalPosition = Vector3.Zero;
            mount.Stop();
            mPlayer3d.isOnMounting = false;
        });
    }

    /// <summary>So far in front of where it stands, or behind it.</summary>
    private static Vector3 AheadOf(Player3DAnimator mount, int way) => Vector3.Transform(Approach * way, mount.Node.LocalRotation);
}
