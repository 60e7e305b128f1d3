using System.Numerics;

namespace Lantern.Engine;

/// <summary>Looks along its node's forward direction at all renderers whose layer is in its mask.</summary>
public sealed class Camera : Component
{
    internal static readonly List<Camera> All = [];

    /// <summary>One bit for each layer.</summary>
    public int CullingMask = -1;

    public bool Orthographic;

    /// <summary>Half the height of what an orthographic camera sees.</summary>
    public float OrthographicSize = 5;

    /// <summary>From top to bottom, in degrees.</summary>
    public float FieldOfView = 45;

    public float Near = 0.3f;
    public float Far = 1000;

    /// <summary>Width by height; 0 takes that of the picture.</summary>
    public float Aspect;

    /// <summary>
    /// The shape for which its view was arranged. A narrower picture loses nothing at the sides then, and has more above and below.
    /// </summary>
    public float ArrangedFor;

    /// <summary>Cameras draw in ascending order.</summary>
    public int Order;

    /// <summary>None leaves what earlier cameras drew.</summary>
    public Colour? Clear = Colour.Black;

    /// <summary>None draws into the window.</summary>
    public RenderTarget? Target;

    /// <summary>Trees and roofs open where they would hide who stands there.</summary>
    public Node? Subject;

    /// <summary>Where the picture is changed before it is shown: takes the <see cref="Afterwards"/>, on a clear ground.</summary>
    public RenderTarget? AfterTarget;

    /// <summary>Models that are drawn once more over the finished picture.</summary>
    public List<Node> Afterwards { get; } = [];

    /// <summary>The last moment to move it or to change its target.</summary>
    internal Action? Prepare { get; set; }

    /// <summary>Chooses what is drawn in place of each material, as for shadows.</summary>
    internal Func<Material, Material>? Replacement { get; set; }

    /// <summary>A light looks for shadows on this one's picture: what throws none there is left out.</summary>
    internal Camera? ShadowsFor { get; set; }

    /// <summary>Pixels of the window; whoever draws keeps it up to date.</summary>
    public static Vector2 Screen { get; set; } = new(1280, 720);

    private Vector2 Size => Target is { Picture: var picture } ? new Vector2(picture.Width, picture.Height) : Screen;

    public Matrix4x4 Look
    {
        get
        {
            var turn = Node.Rotation;
            return Matrix4x4.CreateLookToLeftHanded(
                Node.Position, Vector3.Transform(Vector3.UnitZ, turn), Vector3.Transform(Vector3.UnitY, turn));
        }
    }

    public Matrix4x4 Projection
    {
        get
        {
            var aspect = Aspect > 0 ? Aspect : Size.X / Size.Y;
            if (Orthographic) return Projections.Orthographic(OrthographicSize * 2 * aspect, OrthographicSize * 2, Near, Far);
            var projection = Projections.Perspective(FieldOfView, aspect, Near, Far);
            // Smaller, until the sides have room.
            var fit = ArrangedFor > 0 ? MathF.Min(1, aspect / ArrangedFor) : 1;
            (projection.M11, projection.M22) = (projection.M11 * fit, projection.M22 * fit);
            return projection;
        }
    }

    /// <summary>Pixels from the lower left corner, y up, and the distance along the view; behind the camera it is negative.</summary>
    public Vector3 WorldToScreen(Vector3 world)
    {
        var seen = Vector3.Transform(world, Look);
        var at = Vector4.Transform(seen, Projection);
        var size = Size;
        return new Vector3((at.X / at.W * 0.5f + 0.5f) * size.X, (at.Y / at.W * 0.5f + 0.5f) * size.Y, seen.Z);
    }

    /// <param name="point">Pixels from the lower left corner and the distance along the view.</param>
    public Vector3 ScreenToWorld(Vector3 point)
    {
        var size = Size;
        var projection = Projection;
        float x = point.X / size.X * 2 - 1, y = point.Y / size.Y * 2 - 1, depth = Orthographic ? 1 : point.Z;
        var seen = new Vector3(x * depth / projection.M11, y * depth / projection.M22, point.Z);
        Matrix4x4.Invert(Look, out var back);
        return Vector3.Transform(seen, back);
    }

    public Ray ScreenRay(Vector2 point)
    {
        var near = ScreenToWorld(new Vector3(point, Near));
        return new Ray(near, Vector3.Normalize(ScreenToWorld(new Vector3(point, Near + 10)) - near));
    }

    protected override void OnEnable() => All.Add(this);

    protected override void OnDisable() => All.Remove(this);
}

/// <summary>A half line, its direction of length 1.</summary>
public readonly record struct Ray(Vector3 From, Vector3 Way)
{
    public Vector3 At(float distance) => From + Way * distance;
}

/// <summary>Left-handed projections for a depth range of -1 to 1.</summary>
public static class Projections
{
    public static Matrix4x4 Perspective(float fieldOfView, float aspect, float near, float far)
    {
        var height = 1 / MathF.Tan(fieldOfView * MathF.PI / 360);
        return new Matrix4x4(
            height / aspect, 0, 0, 0,
            0, height, 0, 0,
            0, 0, (far + near) / (far - near), 1,
            0, 0, -2 * far * near / (far - near), 0);
    }

    public static Matrix4x4 Orthographic(float width, float height, float near, float far) => new(
        2 / width, 0, 0, 0,
        0, 2 / height, 0, 0,
        0, 0, 2 / (far - near), 0,
        0, 0, -(far + near) / (far - near), 1);
}
