namespace Lantern;

public sealed partial class CameraController
{
    /// <summary>The tables count distances in ninetieths of a unit.</summary>
    public const float Unit = 1 / 90f;

    public float initScaleDistance = 780 * Unit;
    public float minScaleDistance = 450 * Unit;
    public float maxScaleDistance = 1200 * Unit;

    /// <summary>How far a finger may tilt the view.</summary>
    public float minDistanceAngle = 5;
    public float maxDistanceAngle = 80;
    public float scaleSpeed = 0.5f;
    public float scaleDamping = 10;
    public float rotateSpeed = 0.25f;
    public float rotateDamping = 10;

    /// <summary>On long ways the view swings behind the character when it looks away by more than this.</summary>
    public float autoTrackAngleThreshold = 100;
    public float autoTrackTriggerTime = 5;
    public float autoTrackScaleDamping = 1;
    public float autoTrackRotateDamping = 1;

    /// <summary>In long automatic fights the view goes round slowly.</summary>
    public float autoRotTime = 30;
    public float autoRotSpeed = 5;
    public float rotateAutoDamping = 1;
    public float angleX2D = 36;
    public float scaleDistance2D = 830 * Unit;
    public float angleX3D = 21;
    public float scaleDistance3D = 780 * Unit;
    public float scalePingPongDamping = 1;
    public float rotatePingPongDamping = 1;

    public void UpdateCheckComplete(object? param)
    {
        ReadCameraConfig();
        currentCameraDistance = currentScaleDistance = DistanceOf(DisplayMap.GameCameraSize);
        currentScaleDamping = scaleDamping;
        currentRotateDamping = rotateDamping;
        cameraTargetHeight = MathF.Abs(minScaleDistance * MathF.Sin(minDistanceAngle * MathF.PI / 180));
    }

    /// <summary>How far off the lens stands at a size of the settings.</summary>
    public float DistanceOf(float size) =>
        size > 0 ? Math.Clamp(initScaleDistance * size / QXDragRota.UsualSize, minScaleDistance, maxScaleDistance) : initScaleDistance;

    /// <summary>A setting that is missing keeps its own default and the others are read all the same.</summary>
    public void ReadCameraConfig()
    {
        Read("CAMERA_INIT_SCALE_DISTANCE", ref initScaleDistance, Unit);
        Read("CAMERA_ANGLE_X", ref targetAngleX);
        Read("CAMERA_ANGLE_Y", ref targetAngleY);
        Read("CAMERA_MIN_SCALE_DISTANCE", ref minScaleDistance, Unit);
        Read("CAMERA_MIN_ANGLE_DISTANCE", ref minDistanceAngle);
        Read("CAMERA_MAX_SCALE_DISTANCE", ref maxScaleDistance, Unit);
        Read("CAMERA_MAX_ANGLE_DISTANCE", ref maxDistanceAngle);
        Read("CAMERA_SCALE_SPEED_MOBILE", ref scaleSpeed);
        Read("CAMERA_SCALE_DAMPING_MOBILE", ref scaleDamping);
        Read("CAMERA_ROTATE_SPEED_MOBILE", ref rotateSpeed);
        Read("CAMERA_ROTATE_DAMPING_MOBILE", ref rotateDamping);
        Read("CAMERA_AUTO_TRACK_OFFSET_THRESHOLD", ref autoTrackAngleThreshold, Unit);
        Read("CAMERA_AUTO_TRACK_TRIGGER_TIME", ref autoTrackTriggerTime);
        Read("CAMERA_AUTO_TRACK_SCALE_DAMPING", ref autoTrackScaleDamping);
        Read("CAMERA_AUTO_TRACK_ROTATE_DAMPING", ref autoTrackRotateDamping);
        Read("CAMERA_AUTO_ROT_TIME", ref autoRotTime);
        Read("CAMERA_AUTO_ROT_SPEED", ref autoRotSpeed);
        Read("CAMERA_AUTO_ROT_DAMPING", ref rotateAutoDamping);
        Read("CAMERA_2D_ANGLE_X", ref angleX2D);
        Read("CAMERA_2D_SCALE_DISTANCE", ref scaleDistance2D, Unit);
        Read("CAMERA_3D_ANGLE_X", ref angleX3D);
        Read("CAMERA_3D_SCALE_DISTANCE", ref scaleDistance3D, Unit);
        Read("CAMERA_SCALE_PINGPONG_DAMPING_PC", ref scalePingPongDamping);
        Read("CAMERA_ROTATE_PINGPONG_DAMPING_PC", ref rotatePingPongDamping);
    }

    private static void Read(string key, ref float setting, float unit = 1)
    {
        if (JsonDB.Get_camera_configDB(key) is { } row) setting = row._var.QXToFloat() * unit;
        else LoggerHelper.Error($"camera_config has no row '{key}'.");
    }
}
