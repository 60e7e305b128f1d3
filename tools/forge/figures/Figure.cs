using System.Numerics;

namespace Lantern.Forge;

/// <summary>
/// Builds a person from an <see cref="Outfit"/>. Here are body and limbs; the clothes are in FigureRobe.cs, what is worn
/// over them in FigureTrim.cs and FigureFinery.cs, the rest in FigureHead.cs, FigureHair.cs and FigureHat.cs.
/// </summary>
public sealed partial class Figure
{
    private readonly Outfit look;
    private readonly Proportions body;
    private readonly Form torso, skirt, face;

    public MeshBuilder Mesh { get; }
    public BodyFrame Frame { get; }

    public Outfit Outfit => look;

    /// <param name="coarse">1 for the near version, more for one with fewer triangles.</param>
    public Figure(Outfit look, int coarse = 1)
    {
        Mesh = new MeshBuilder { Coarse = coarse };
        this.look = look;
        body = look.Body;
        Frame = new BodyFrame(body);
        torso = TorsoForm();
        skirt = SkirtForm(look.SkirtEnd);
        face = HeadForm(0);

        Mesh.Rig = Frame.Trunk;
        Mesh.Body(torso, Frame.Hip - 0.06f, Frame.Shoulder + 0.054f, 14, 24, look.Robe, look.Robe);
        for (int side = 0; side < 2; side++)
        {
            Leg(side);
            Arm(side);
            Hand(side);
        }
        Robe();
        Face();
        Hair();
        Hat();
        if (look.Beard) Beard();
        look.Finery?.Invoke(this);

        Mesh.Rig = null;
        Occlusion.Bake(Mesh, 0.03f, 0.55f);
    }

    private Form TorsoForm()
    {
        float g = body.Girth, s = body.Shoulders, top = Frame.Shoulder, waist = Frame.Waist, hip = Frame.Hip;
        float chest = body.Woman ? 0.13f : 0.118f;
        return new Form(
            new(hip - 0.08f, 0.155f * g, 0.115f * g, 0.12f * g),
            new(hip + 0.03f, 0.15f * g, 0.108f * g, 0.115f * g),
            new(waist, 0.118f * g, 0.092f * g, 0.088f * g),
            new(float.Lerp(waist, top, 0.45f), 0.14f * g, chest * g * 0.97f, 0.1f * g),
            new(float.Lerp(waist, top, 0.66f), float.Lerp(0.15f * g, s * 0.93f, 0.6f), chest * g, 0.106f * g),
            new(top - 0.03f, s * 0.98f, 0.098f * g, 0.108f * g),
            new(top + 0.012f, s * 0.9f, 0.077f * g, 0.095f * g),
            new(top + 0.042f, s * 0.55f, 0.06f, 0.08f),
            new(top + 0.075f, 0.05f, 0.044f, 0.054f),
            new(top + 0.12f, 0.042f, 0.038f, 0.044f, -0.004f));
    }

    private void Leg(int side)
    {
        float g = body.Girth, hip = Frame.Hip, knee = Frame.Knee, ankle = Frame.Ankle, bootTop = float.Lerp(ankle, knee, 0.82f);
        var leg = new Form(
            new(ankle - 0.02f, 0.042f * g, 0.045f * g, 0.045f * g),
            new(ankle + 0.06f, 0.042f * g, 0.044f * g, 0.048f * g),
            new(float.Lerp(ankle, knee, 0.65f), 0.054f * g, 0.05f * g, 0.066f * g),
            new(knee, 0.054f * g, 0.058f * g, 0.054f * g),
            new(float.Lerp(knee, hip, 0.5f), 0.07f * g, 0.074f * g, 0.074f * g),
            new(hip + 0.04f, 0.06f * g, 0.06f * g, 0.07f * g));
        Mesh.Place = Matrix4x4.CreateTranslation(body.Hips, 0, 0) * BodyFrame.Mirror(side);
        Mesh.Rig = Frame.Leg(side);
        // Should a knee ever come through a long skirt, nobody will see it in the colour of the skirt.
        var trousers = look.SkirtEnd < 0.35f ? look.Skirt : look.Trousers;
        Mesh.Body(leg, bootTop - 0.03f, hip + 0.04f, 8, 12, trousers, trousers, 0.006f);
        Mesh.Body(leg, ankle - 0.02f, bootTop, 5, 12, look.Boots, look.Boots, look.Barefoot ? 0.006f : 0.012f);
        if (look.SkirtEnd >= 0.35f && !look.Barefoot) Mesh.Belt(leg, bootTop - 0.025f, bootTop + 0.008f, 12, 0.02f, look.Trim);
        Foot(side);
        Mesh.Place = Matrix4x4.Identity;
    }

    /// <summary>A cloth boot: white sole, and a toe that turns up.</summary>
    private void Foot(int side)
    {
        Mesh.Rig = BodyFrame.Fixed(BodyBone.FootL + side * 3);
        Ring Upper(float y, float z, float width, float height) => new(new(0, y, z), width, height, look.Boots);
        Ring Sole(float y, float z, float width) => new(new(0, y, z), width, 0.012f, look.Barefoot ? look.Skin : look.Inner);
        var toe = look.Barefoot ? 0 : 1;
        Mesh.Loft([
            Upper(0.045f, -0.062f, 0.022f, 0.03f), Upper(0.05f, -0.045f, 0.038f, 0.05f), Upper(0.055f, 0, 0.044f, 0.056f),
            Upper(0.042f, 0.06f, 0.047f, 0.043f),
            Upper(0.036f, 0.11f, 0.046f, 0.032f), Upper(0.022f + toe * 0.02f, 0.155f, 0.033f, 0.022f),
            Upper(0.016f + toe * 0.04f, 0.178f, 0.014f, 0.012f)], 12, Vector3.UnitY);
        Mesh.Loft([Sole(0.012f, -0.066f, 0.032f), Sole(0.012f, 0, 0.046f), Sole(0.012f, 0.08f, 0.05f), Sole(0.02f, 0.15f, 0.034f)], 10,
            Vector3.UnitY);
    }

    /// <summary>
    /// A loose fist that fits around any grip, open where there is none. In arm space: the arm hangs down from the origin, the thumb points to +Z,
    /// the palm to the body at -X.
    /// </summary>
    private void Hand(int side)
    {
        Mesh.Place = Frame.ArmPlace(side);
        Mesh.Rig = BodyFrame.Fixed(BodyBone.HandL + side * 4);
        float size = body.Woman ? 0.88f : 1, wrist = -body.Arms;
        Ring Joint(float x, float y, float z, float width, float depth, float square = 2) =>
            new(new(x * size, wrist + y * size, z * size), width * size, depth * size, look.Skin, square);

        Mesh.Loft([
            Joint(0, 0.035f, 0, 0.02f, 0.024f), Joint(0, 0, 0, 0.021f, 0.026f), Joint(-0.002f, -0.03f, 0, 0.021f, 0.036f, 2.6f),
            Joint(-0.004f, -0.07f, 0, 0.02f, 0.04f, 2.8f), Joint(-0.01f, -0.088f, 0, 0.014f, 0.034f, 2.6f)], 12, Vector3.UnitZ);
        // How far each joint of a finger lies before the palm and below the knuckle.
        (float In, float Down)[] bend = look.Weapon == WeaponKind.None
            ? [(0.007f, 0.03f), (0.015f, 0.054f), (0.025f, 0.07f)]
            : [(0.014f, 0.028f), (0.036f, 0.03f), (0.046f, 0.008f)];
        // From afar four fingers are a blur.
        for (int finger = 0; finger < 4 && Mesh.Coarse == 1; finger++)
        {
            float z = 0.029f - finger * 0.0195f, length = finger is 1 or 2 ? 1 : 0.88f;
            Ring Bent(int joint, float width) => Joint(-bend[joint].In, -0.07f - bend[joint].Down * length, z, width, width);
            Mesh.Loft([Joint(-0.004f, -0.07f, z, 0.0115f, 0.0115f), Bent(0, 0.0115f), Bent(1, 0.011f), Bent(2, 0.0095f)], 6, Vector3.UnitZ);
        }
        Mesh.Loft([
            Joint(-0.008f, -0.022f, 0.024f, 0.014f, 0.014f), Joint(-0.016f, -0.045f, 0.043f, 0.0135f, 0.0135f),
            Joint(-0.03f, -0.066f, 0.04f, 0.0115f, 0.0115f), Joint(-0.038f, -0.078f, 0.03f, 0.009f, 0.009f)], 7, Vector3.UnitX);
        Mesh.Place = Matrix4x4.Identity;
    }
}
