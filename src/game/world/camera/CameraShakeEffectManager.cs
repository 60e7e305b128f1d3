/*
 * Finds the CameraShakeEffect that belongs to a camera name and hands requests on to it. DoShake
 * reads which movements a table row asks for and starts them; the effects then run by themselves.
 * CameraController asks for the main camera's effect in every frame it places the lens. That
 * camera is registered on first need, while others must call Register first, or requests for them
 * do nothing.
 */
namespace Lantern;

/// <summary>Shakes cameras by name, as the rows of the shake table say.</summary>
public sealed class CameraShakeEffectManager : Component
{
    public const string mainCamera = "MainGame";
    public const string createCharacterCamera = "CreateCharacter";

    private static CameraShakeEffectManager? instance;

    public Dictionary<string, CameraShakeEffect> shakeCameraDic = [];

    public static CameraShakeEffectManager Instance
    {
        get
        {
            // Also true after the old one was destroyed. The new one starts with an empty
            // dictionary, so other cameras must register again.
            if (!instance) instance = new Node(nameof(CameraShakeEffectManager)).Add<CameraShakeEffectManager>();
            return instance;
        }
    }

    /// <summary>From now on this camera is shaken under that name.</summary>
    public void Register(string cameraName, Camera camera) => shakeCameraDic[cameraName] = camera.Node.Need<CameraShakeEffect>();

    public void DoShake(int shakeId, string cameraName)
    {
        // The type is a set of bits: 5 starts the pulse and the sideways shake. A movement already
        // under way ignores a second request.
        if (JsonDB.Get_camera_shake_eff_configDB(shakeId) is not { } row) return;
        if ((row._shake_type & 1) != 0) InitScale(cameraName, shakeId);
        if ((row._shake_type & 2) != 0) InitVerticalShake(cameraName, shakeId);
        if ((row._shake_type & 4) != 0) InitHorizontalShake(cameraName, shakeId);
    }

    public void InitScale(string cameraName, int shakeId)
    {
        // A pulse works on the distance of CameraController, which other cameras do not have.
        if (cameraName == mainCamera) GetCameraShakeEffect(cameraName).OrNull()?.InitScale(shakeId);
    }

    public void InitVerticalShake(string cameraName, int shakeId) =>
        GetCameraShakeEffect(cameraName).OrNull()?.InitVerticalShake(shakeId, cameraName == mainCamera);

    public void InitHorizontalShake(string cameraName, int shakeId) =>
        GetCameraShakeEffect(cameraName).OrNull()?.InitHorizontalShake(shakeId, cameraName == mainCamera);

    public void EndScale(string cameraName) => GetCameraShakeEffect(cameraName).OrNull()?.EndScale();

    public void EndVerticalShake(string cameraName) => GetCameraShakeEffect(cameraName).OrNull()?.EndVerticalShake();

    public void EndHorizontalShake(string cameraName) => GetCameraShakeEffect(cameraName).OrNull()?.EndHorizontalShake();

    /// <summary>0 none, 2 up and down, 4 sideways, 6 both.</summary>
    public int CheckIsShaking(string cameraName) => GetCameraShakeEffect(cameraName).OrNull()?.CheckShakingType() ?? 0;

    public bool CheckIsScaling(string cameraName) => GetCameraShakeEffect(cameraName).OrNull()?.CheckIsScaling() ?? false;

    /// <summary>A real null when nobody registered the name or the camera is gone.</summary>
    public CameraShakeEffect? GetCameraShakeEffect(string cameraName)
    {
        if (shakeCameraDic.GetValueOrDefault(cameraName) is { Destroyed: false } known) return known;
        if (cameraName != mainCamera || CameraManager.MainCamera is not { Destroyed: false } game) return null;
        // Overwrites the entry of a destroyed camera, so a new map's camera can be shaken without
        // any call from outside.
        Register(mainCamera, game);
        return shakeCameraDic[mainCamera];
    }
}
