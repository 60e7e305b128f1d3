using System.Numerics;

namespace Lantern;

// Led by hand, and made to stop whatever he does by himself.
public partial class Player3DMain
{
    /// <summary>Hundredths of a metre, as the stick leads him.</summary>
    public void MovePixelAdd(Vector3 add)
    {
        if (IsLeap) return;
        CancelFly();
        afterLeap = null;
        MovePixel(GetTransformX() + add.X / 100, GetTransformZ() + add.Y / 100);
    }

    /// <summary>Up is away from the camera.</summary>
    public void MoveByDirection(Vector3 add)
    {
        var yaw = CameraController.instance is { Destroyed: false } camera ? (int)camera.targetAngleY : 0;
        MovePixelAdd(MathCastHelper.PointRotate3D(add, Vector3.Zero, -Vector3.UnitZ, yaw));
    }

    public void StopAutoMove()
    {
        StopAutoGotoLogic();
        DisplayMap.SetmAutoFightState(Global.NeedRotationMap() ? 2 : 0);
        DisplayMap.mStartAutoFight = false;
        StopWork();
        if (DisplayMap.mIsSitting) SittingData.Instance.OrNull()?.CanelSitting();
        DisplayMap.mIsCollecting = DisplayMap.mIsSitting = DisplayMap.mOneAttack = false;
        DisplayMap.mOneSkill = 0;
    }

    /// <summary>Gathering and the like, whose bars are still filling.</summary>
    public static void StopWork()
    {
        if (DisplayMap.mPlantLoading is { Destroyed: false, mShowLoading: true } gathering) gathering.StopLoading();
        // Features with a bar of their own listen to this.
        MsgDispatch.SendMsg("Player3DMain_StopWork", null, true);
    }
}
