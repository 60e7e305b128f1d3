using System.Numerics;

namespace Lantern;

/// <summary>
/// Shadows of the player and of those around him, cast the way that its node looks. At low quality it stands in for the sun, which
/// has to draw every tree and house a second time.
/// </summary>
public sealed class ProjectorShadow : Component
{
    private const float Spread = 10;
    private const int LowQuality = 1;

    public int shadowCasterLayer = Layers.Mask("BodyShadow");

    private SunShadow? lamp;

    private static SunShadow? Sun => DisplayMap.mGround.OrNull()?.Sun;

    public void SetRotate(Vector3 rota) => Node.LocalAngles = rota;

    protected override void OnUpdate()
    {
        var wanted = Setting3DStatic.mQualityLevel <= LowQuality;
        TakeOver(wanted);
        if (wanted) (lamp!.Viewer, lamp.Way, lamp.Casters) = (CameraManager.MainCamera, -Node.Forward, shadowCasterLayer);
    }

    protected override void OnDisable()
    {
        if (Sun) Sun.Node.SetActive(true);
    }

    private void TakeOver(bool on)
    {
        if (on && !lamp)
        {
            lamp = new Node("Lamp", Node).Add<SunShadow>();
            (lamp.Spread, lamp.Focus) = (Spread, Node.Parent);
        }
        if (lamp) lamp.Node.SetActive(on);
        if (Sun) Sun.Node.SetActive(!on);
    }
}
