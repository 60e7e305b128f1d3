using System.Numerics;

namespace Lantern.Engine;

/// <summary>What surely holds a thing: cheap to move and to test against a view.</summary>
public readonly record struct Sphere(Vector3 Centre, float Radius)
{
    public static Sphere Around(ReadOnlySpan<Vector3> points)
    {
        if (points.IsEmpty) return default;
        Vector3 low = points[0], high = points[0];
        foreach (var point in points)
        {
            low = Vector3.Min(low, point);
            high = Vector3.Max(high, point);
        }
        var centre = (low + high) / 2;
        var farthest = 0f;
        foreach (var point in points) farthest = MathF.Max(farthest, Vector3.DistanceSquared(point, centre));
        return new Sphere(centre, MathF.Sqrt(farthest));
    }

    public Sphere Moved(in Matrix4x4 world)
    {
        var x = new Vector3(world.M11, world.M12, world.M13).LengthSquared();
        var y = new Vector3(world.M21, world.M22, world.M23).LengthSquared();
        var z = new Vector3(world.M31, world.M32, world.M33).LengthSquared();
        return new Sphere(Vector3.Transform(Centre, world), Radius * MathF.Sqrt(MathF.Max(x, MathF.Max(y, z))));
    }
}

/// <summary>The six sides of what a camera sees.</summary>
public readonly struct Frustum
{
    private readonly Plane left, right, bottom, top, near, far;

    /// <param name="seen">Look and projection, multiplied.</param>
    public Frustum(in Matrix4x4 seen)
    {
        Vector4 x = new(seen.M11, seen.M21, seen.M31, seen.M41), y = new(seen.M12, seen.M22, seen.M32, seen.M42);
        Vector4 z = new(seen.M13, seen.M23, seen.M33, seen.M43), w = new(seen.M14, seen.M24, seen.M34, seen.M44);
        left = Plane.Normalize(new Plane(w + x));
        right = Plane.Normalize(new Plane(w - x));
        bottom = Plane.Normalize(new Plane(w + y));
        top = Plane.Normalize(new Plane(w - y));
        near = Plane.Normalize(new Plane(w + z));
        far = Plane.Normalize(new Plane(w - z));
    }

    public bool Sees(in Sphere sphere) =>
        Reaches(left, sphere) && Reaches(right, sphere) && Reaches(bottom, sphere) && Reaches(top, sphere)
        && Reaches(near, sphere) && Reaches(far, sphere);

    /// <summary>Whether its shadow could fall on what is seen: then it lies within all sides that the light comes through.</summary>
    /// <param name="light">The direction towards the light.</param>
    public bool SeesShadowOf(in Sphere sphere, Vector3 light) =>
        Lets(left, sphere, light) && Lets(right, sphere, light) && Lets(bottom, sphere, light) && Lets(top, sphere, light)
        && Lets(near, sphere, light) && Lets(far, sphere, light);

    private static bool Lets(in Plane side, in Sphere sphere, Vector3 light) =>
        Plane.DotNormal(side, light) <= 0 || Reaches(side, sphere);

    private static bool Reaches(in Plane side, in Sphere sphere) => Plane.DotCoordinate(side, sphere.Centre) > -sphere.Radius;
}
