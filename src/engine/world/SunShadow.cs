using System.Numerics;

namespace Lantern.Engine;

/// <summary>
/// Looks from the sun at what lies before the viewer and keeps how far it sees: from that every surface knows whether it is
/// in shade. Put it on a node of its own.
/// </summary>
public sealed class SunShadow : Component
{
    private const float Height = 80;

    /// <summary>Half the side of the square that gets shadows.</summary>
    public float Spread = 24;

    /// <summary>Whose picture it serves.</summary>
    public Camera? Viewer;

    /// <summary>What the square lies around; none for the middle of the picture.</summary>
    public Node? Focus;

    /// <summary>Towards the light; none for the sun of the place.</summary>
    public Vector3? Way;

    /// <summary>Layers that throw shadows, of those that the viewer sees.</summary>
    public int Casters = -1;

    private Camera? sun;

    protected override void OnCreate()
    {
        sun = Node.Need<Camera>();
        sun.Order = -100;
        sun.Orthographic = true;
        (sun.Near, sun.Far) = (1, Height * 2);
        sun.Prepare = () =>
        {
            if (FitMap()) Aim();
        };
        sun.Replacement = PlaceMaterials.ShadowOf;
    }

    protected override void OnEnable() => sun!.Enabled = true;

    protected override void OnLateUpdate() => Aim();

    protected override void OnDisable()
    {
        if (sun) sun.Enabled = false;
        WorldDrawing.Shared.Set("shadowOn", 0);
    }

    /// <summary>Call it when the viewer moved after the frame's late step.</summary>
    public void Aim()
    {
        if (!sun || !Viewer || WorldDrawing.Shared.Vector("sun") is not { } direction) return;
        FitMap();
        var way = Vector3.Normalize(Way ?? new Vector3(direction.X, direction.Y, direction.Z));
        var eye = Viewer!.Node;
        var middle = Focus ? Focus!.Position : eye.Position + Vector3.Normalize(eye.Forward with { Y = 0 }) * (Spread * 0.75f);
        Node.Rotation = Angles.Looking(-way);
        // In whole points of the map, or the rims of shadows would swim while the viewer walks.
        var point = Spread * 2 / sun!.Target!.Picture.Width;
        var turn = Quaternion.Inverse(Node.Rotation);
        var seen = Vector3.Transform(middle, turn);
        seen = new Vector3(MathF.Round(seen.X / point) * point, MathF.Round(seen.Y / point) * point, seen.Z);
        Node.Position = Vector3.Transform(seen, Node.Rotation) + way * Height;
        (sun.OrthographicSize, sun.CullingMask, sun.ShadowsFor) = (Spread, Viewer.CullingMask & Casters, Viewer);
        // One place may give way to another that has a sun of its own.
        WorldDrawing.Shared.Set("shadowMap", sun.Target.Picture);
        WorldDrawing.Shared.Set("shadowView", sun.Look * sun.Projection);
        WorldDrawing.Shared.Set("shadowOn", 1);
    }

    /// <summary>True when the map had to be made anew.</summary>
    private bool FitMap()
    {
        var size = Fineness.Current.ShadowPoints;
        if (sun!.Target?.Picture.Width == size) return false;
        sun.Target?.Picture.Dispose();
        sun.Target?.Dispose();
        sun.Target = Graphics.Device.CreateTarget(size, size, depthOnly: true);
        return true;
    }
}
