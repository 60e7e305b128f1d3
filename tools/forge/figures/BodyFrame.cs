using System.Numerics;

namespace Lantern.Forge;

/// <summary>Left comes before right everywhere, so <c>BodyBone.HandL + side * 4</c> finds the other arm.</summary>
public enum BodyBone
{
    Root, Pelvis, Spine, Chest, Neck, Head, Eyes,
    ClavicleL, UpperArmL, ForearmL, HandL, ClavicleR, UpperArmR, ForearmR, HandR,
    ThighL, ShinL, FootL, ThighR, ShinR, FootR,
    /// <summary>Ponytail or long hair, upper and lower half.</summary>
    HairTop, HairEnd,
    /// <summary>Scarf ends or cape.</summary>
    TailTop, TailEnd,
    /// <summary>What hangs below the forearm of a wide sleeve.</summary>
    SleeveL, SleeveR,
    /// <summary>Six panels around the skirt, from the waist to the knee, beginning front left and going round to the left.</summary>
    Robe,
    /// <summary>The same six from the knee to the hem.</summary>
    Hem = Robe + 6,
    Count = Hem + 6,
}

/// <summary>Where the joints lie when the figure is built: legs straight, arms a little spread, face to +Z.</summary>
public sealed partial class BodyFrame
{
    /// <summary>Arms are built hanging straight down and then spread by this much, which halves all stretching at the shoulder.</summary>
    public const float ArmSpread = 24 * MathF.PI / 180;

    public Proportions Build { get; }
    public Vector3[] Rest { get; } = new Vector3[(int)BodyBone.Count];
    public float Chin { get; }
    public float Shoulder { get; }
    public float Waist { get; }
    public float Hip { get; }
    public float Knee { get; }
    public float Ankle => 0.085f;
    public float UpperArm => Build.Arms * 0.52f;

    public BodyFrame(Proportions build)
    {
        Build = build;
        Chin = build.Height - build.Head;
        Shoulder = Chin - 0.105f;
        Hip = build.Height * build.Legs;
        Knee = float.Lerp(Ankle, Hip, 0.52f);
        Waist = float.Lerp(Hip, Shoulder, 0.3f);

        Set(BodyBone.Pelvis, 0, Hip + 0.03f, 0);
        Set(BodyBone.Spine, 0, Waist, 0);
        Set(BodyBone.Chest, 0, float.Lerp(Hip, Shoulder, 0.62f), 0);
        Set(BodyBone.Neck, 0, Chin - 0.06f, -0.012f);
        Set(BodyBone.Head, 0, Chin + 0.015f, -0.005f);
        Set(BodyBone.Eyes, 0, Chin + build.Head * 0.385f, 0);
        for (int side = 0; side < 2; side++)
        {
            float x = side == 0 ? 1 : -1;
            Set(BodyBone.ClavicleL + side * 4, x * 0.03f, Shoulder + 0.02f, 0);
            var arm = ArmPlace(side);
            Rest[(int)BodyBone.UpperArmL + side * 4] = Vector3.Transform(Vector3.Zero, arm);
            Rest[(int)BodyBone.ForearmL + side * 4] = Vector3.Transform(new Vector3(0, -UpperArm, 0), arm);
            Rest[(int)BodyBone.HandL + side * 4] = Vector3.Transform(new Vector3(0, -build.Arms, 0), arm);
            Set(BodyBone.ThighL + side * 3, x * build.Hips, Hip, 0);
            Set(BodyBone.ShinL + side * 3, x * build.Hips, Knee, 0);
            Set(BodyBone.FootL + side * 3, x * build.Hips, Ankle, 0);
        }
        Set(BodyBone.HairTop, 0, Chin + build.Head * 0.6f, -build.Head * 0.45f);
        Set(BodyBone.HairEnd, 0, Chin - 0.16f, -build.Head * 0.5f);
        Set(BodyBone.TailTop, 0, Shoulder + 0.03f, -0.1f);
        Set(BodyBone.TailEnd, 0, Waist - 0.05f, -0.16f);
        for (int side = 0; side < 2; side++)
        {
            Rest[(int)BodyBone.SleeveL + side] = Vector3.Transform(new Vector3(0, -UpperArm - 0.6f * (build.Arms - UpperArm), 0), ArmPlace(side));
        }
        for (int i = 0; i < 6; i++)
        {
            var way = RobeDirection(i);
            Rest[(int)BodyBone.Robe + i] = way * 0.11f * build.Girth + new Vector3(0, Waist, 0);
            Rest[(int)BodyBone.Hem + i] = way * 0.19f * build.Girth + new Vector3(0, Knee, 0);
        }
    }

    private void Set(BodyBone bone, float x, float y, float z) => Rest[(int)bone] = new Vector3(x, y, z);

    public static Vector3 RobeDirection(int panel)
    {
        var (x, z) = MathF.SinCos((30 + panel * 60) * MathF.PI / 180);
        return new Vector3(x, 0, z);
    }

    /// <summary>From arm space (shoulder at the origin, arm hanging down, thumb to the front) to the body; mirrored on the right.</summary>
    public Matrix4x4 ArmPlace(int side) => Matrix4x4.CreateRotationZ(ArmSpread)
        * Matrix4x4.CreateTranslation(Build.Shoulders - 0.012f, Shoulder - 0.045f * Build.Girth, 0) * Mirror(side);

    /// <summary>Where a weapon lies in the resting hand that was built upright, with the grip at the origin and its edge to +Z.</summary>
    public Matrix4x4 Grip(int side) => Mirror(side) * Matrix4x4.CreateRotationX(MathF.PI / 2)
        * Matrix4x4.CreateTranslation(-0.022f, -Build.Arms - 0.065f, 0.012f) * ArmPlace(side);

    public static Matrix4x4 Mirror(int side) => Matrix4x4.CreateScale(side == 0 ? 1 : -1, 1, 1);

    public static float Smooth(float t) => t * t * (3 - 2 * t);
}
