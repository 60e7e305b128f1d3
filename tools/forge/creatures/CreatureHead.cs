using System.Numerics;

namespace Lantern.Forge;

public sealed partial class Creature
{
    /// <summary>In head space: the joint with the neck at the origin, the muzzle to +Z.</summary>
    private void Head()
    {
        Mesh.Place = Matrix4x4.CreateRotationX(Beast.HeadDown * MathF.PI / 180) * Matrix4x4.CreateTranslation(skull);
        Mesh.Rig = BodyFrame.Fixed((BodyBone)BeastBone.Head);
        if (Beast.Muzzle == Muzzle.Cat) CatHead();
        else if (Beast.Muzzle == Muzzle.Ox) OxHead();
        else PointedHead();
        // Only what has hooves takes a bit.
        if (Beast is { Harness: { } harness, Hooves: true, Muzzle: Muzzle.Pointed })
            Bridle(harness, Beast.HeadWidth, Beast.Head, 1 - Beast.Snout);
        Mesh.Place = Matrix4x4.Identity;
    }

    private void PointedHead()
    {
        float h = Beast.Head, w = Beast.HeadWidth, stop = 1 - Beast.Snout;
        Paint coat = Beast.Coat, pale = Beast.Pale;
        // Fox spirits have a finer face than any dog.
        var fine = Beast.Tails > 1 || Beast is { Ruff: true, Gentle: true } ? 0.5f : 1;
        Skull = new Hide(Mesh, [
            Cut(0, -0.22f, 0.5f, 0.6f, coat), Cut(0.03f, -0.1f, 0.95f, 1.05f, coat), Cut(0, 0.12f, 1, 1.08f, coat),
            Cut(-0.18f, stop - 0.12f, 0.78f, 0.86f, coat), Cut(-0.32f, stop + 0.1f, 0.2f + 0.32f * fine, 0.2f + 0.4f * fine, coat),
            Cut(-0.38f, 0.72f, 0.46f * fine, 0.5f * fine, pale, 2.4f), Cut(-0.4f, 0.79f, 0.36f * fine, 0.38f * fine, pale, 2.4f)], 14,
            Vector3.UnitY);
        if (Beast.Muzzle == Muzzle.Pig)
        {
            Mesh.Ball(new(0, -w * 0.34f, h * 0.79f), new Vector3(w * 0.46f, w * 0.4f, h * 0.05f), pale.Shade(1.04f), 10);
            Mesh.Both(() => Mesh.Dot(new(w * 0.17f, -w * 0.32f, h * 0.84f), Vector3.UnitZ, w * 0.09f, pale.Shade(0.4f)));
        }
        else Mesh.Ball(new(0, w * (0.34f * fine - 0.46f), h * 0.79f), new Vector3(w * 0.2f, w * 0.15f, h * 0.05f) * MathF.Sqrt(fine),
            Beast.Dark, 9);
        for (int side = -1; side <= 1; side += 2)
        {
            if (!Beast.Gentle && Beast.Tails == 0) Eye(new(side * w * 0.8f, w * 0.28f, h * (stop - 0.2f)), side, w * 0.19f);
            Ear(new(side * w * 0.52f, w * 0.75f, -h * 0.08f), side);
            if (Beast.Tusks > 0) Tusk(new(side * w * 0.4f, -w * 0.6f, h * 0.62f), side);
        }
        if (Beast.Gentle || Beast.Tails > 0) FrontEyes(2.85f, 0.9f, w * 0.17f);
        if (fine < 1) Mesh.Both(() => Cheek(w, h * 0.5f));
        else if (Beast.Ruff) Jaw(w, h);
    }

    private void Eye(Vector3 at, int side, float size)
    {
        Mesh.Ball(at, new Vector3(0.62f, 0.8f, 1) * size, Beast.Eyes with { Ink = 0.4f }, 8);
        Mesh.Ball(at + new Vector3(side * 0.42f, 0, 0.25f) * size, new Vector3(0.3f, 0.55f, 0.4f) * size, Paint.Of(0x120E12, 0.8f, 0, 0),
            6);
    }

    private void Ear(Vector3 root, int side)
    {
        float size = Beast.Ear;
        var tip = root + new Vector3(side * 0.28f, 1, -0.1f) * size;
        Mesh.Loft([
            new(root, size * 0.3f, size * 0.14f, Beast.Coat), new(Vector3.Lerp(root, tip, 0.45f), size * 0.28f, size * 0.1f, Beast.Coat),
            new(tip, size * 0.03f, 0.004f, Beast.Dark)], 7, Vector3.UnitZ);
    }

    private void Tusk(Vector3 root, int side) => Mesh.Put(root, Beast.Tusks, () =>
        Mesh.Strand(0.02f, 0.02f, Vector3.UnitZ, Beast.Tooth, Vector3.Zero, new(side * 0.055f, 0.02f, 0.03f),
            new(side * 0.07f, 0.12f, 0.02f)));

    /// <summary>Half open, with four fangs.</summary>
    private void Jaw(float w, float h)
    {
        Paint gum = Paint.Of(0x8E3B3A, 0.3f), tooth = Paint.Of(0xF8F2E0, 0.5f, 0, 0.5f);
        Mesh.Loft([Cut(-0.55f, 0.2f, 0.5f, 0.2f, Beast.Coat), Cut(-0.98f, 0.45f, 0.42f, 0.15f, Beast.Pale),
            Cut(-1.2f, 0.68f, 0.26f, 0.12f, Beast.Pale)], 10, Vector3.UnitY);
        Mesh.Loft([Cut(-0.5f, 0.28f, 0.3f, 0.1f, gum), Cut(-0.86f, 0.5f, 0.28f, 0.05f, gum),
            Cut(-1.02f, 0.66f, 0.18f, 0.04f, gum.Shade(1.3f))], 8, Vector3.UnitY);
        for (int side = -1; side <= 1; side += 2)
        {
            Mesh.Blade(new(side * w * 0.3f, -w * 0.72f, h * 0.7f), new(side * w * 0.3f, -w * 1.12f, h * 0.71f), w * 0.08f, w * 0.07f,
                Vector3.UnitX, tooth);
            Mesh.Blade(new(side * w * 0.22f, -w * 1.1f, h * 0.64f), new(side * w * 0.22f, -w * 0.8f, h * 0.65f), w * 0.06f, w * 0.06f,
                Vector3.UnitX, tooth);
        }
    }

    private void Bridle(Harness harness, float w, float h, float stop)
    {
        Paint strap = harness.Straps, gold = harness.Trim;
        void Around(float z, float y, float width, float height) => Mesh.Loft(Enumerable.Range(0, 15).Select(i =>
        {
            var (x, up) = MathF.SinCos(i * MathF.Tau / 14);
            return new Ring(new Vector3(x * width, y + up * height, z), 0.006f, 0.014f, strap);
        }).ToArray(), 5, Vector3.UnitZ);
        Around(h * 0.62f, -w * 0.36f, w * 0.54f, w * 0.6f);
        Around(h * 0.02f, 0, w * 1.06f, w * 1.15f);
        for (int side = -1; side <= 1; side += 2)
        {
            Vector3 bit = new(side * w * 0.56f, -w * 0.36f, h * 0.62f), brow = new(side * w * 1.07f, 0, h * 0.02f);
            Mesh.Tube(brow, bit, 0.011f, strap, 5);
            Mesh.Ball(bit, 0.02f, gold, 8);
            Mesh.Ball(brow, 0.022f, gold, 8);
        }
        Mesh.Strand(0.035f, 0.03f, Vector3.UnitZ, strap, new(0, w * 1.1f, h * 0.06f), new(0, w * 1.1f, h * (stop - 0.1f)),
            new(0, w * 0.75f, h * (stop + 0.02f)));
    }

    private void Saddle(Harness harness, int seat)
    {
        var (cloth, gold, leather, _, _) = harness;
        Mesh.Place = Matrix4x4.CreateTranslation(0, 0, Beast.SeatAt(seat) + 0.06f);
        float middle = Beast.Shoulder * 0.86f, belly = Beast.Girth * 1.06f, back = middle + belly;
        Mesh.Rig = BodyFrame.Fixed((BodyBone)(seat == 0 ? BeastBone.Chest : BeastBone.Rump));
        // Cloths lie over the back like half hoops; reach says how far down the flanks.
        void Cloth(float from, float to, float lift, float reach, Paint paint)
        {
            Vector3[] Arc(float z, float raise) => Enumerable.Range(0, 15).Select(i =>
            {
                var (x, y) = MathF.SinCos((i / 7f - 1) * reach);
                return new Vector3(x * (belly + raise), middle + y * (belly * 1.02f + raise), z);
            }).ToArray();
            Mesh.Sheet([Arc(to, lift - 0.02f), Arc(to - 0.004f, lift), Arc(from + 0.004f, lift), Arc(from, lift - 0.02f)], paint, false);
        }
        Cloth(-0.34f, 0.2f, 0.022f, 1.95f, gold);
        Cloth(-0.31f, 0.17f, 0.03f, 1.86f, cloth);
        Cloth(-0.22f, 0.1f, 0.045f, 1.1f, leather);
        Mesh.Loft([
            new(new(0, back - 0.005f, -0.27f), 0.14f, 0.05f, leather), new(new(0, back + 0.02f, -0.2f), 0.16f, 0.08f, leather),
            new(new(0, back + 0.005f, -0.06f), 0.13f, 0.05f, leather),
            new(new(0, back + 0.025f, 0.1f), 0.09f, 0.07f, leather), new(new(0, back + 0.025f, 0.15f), 0.05f, 0.05f, gold)], 12,
            Vector3.UnitY);
        for (int side = -1; side <= 1; side += 2)
        {
            var stirrup = new Vector3(side * (belly + 0.062f), Beast.Shoulder * 0.52f, 0.04f);
            Mesh.Tube(new(side * (belly + 0.045f), Beast.Shoulder * 0.84f, 0.02f), stirrup + new Vector3(0, 0.05f, 0), 0.012f, leather, 6);
            Mesh.Hoop(stirrup, Vector3.UnitX, 0.055f, 0.011f, gold, 8);
        }
        Mesh.Place = Matrix4x4.Identity;
    }
}
