using System.Numerics;
using static Lantern.Forge.Ornaments;
using static Lantern.Forge.Paints;

namespace Lantern.Forge;

// The heads that are not pointed, in head space as all others.
public sealed partial class Creature
{
    private Ring Cut(float y, float z, float width, float height, Paint paint, float square = 2) =>
        new(new(0, Beast.HeadWidth * y, Beast.Head * z), Beast.HeadWidth * width, Beast.HeadWidth * height, paint, square);

    private void CatHead()
    {
        var (w, h, coat, pale) = (Beast.HeadWidth, Beast.Head, Beast.Coat, Beast.Pale);
        Skull = new Hide(Mesh, [
            Cut(0, -0.3f, 0.5f, 0.5f, coat), Cut(0, -0.18f, 0.9f, 0.84f, coat), Cut(0, 0.05f, 1.05f, 0.95f, coat),
            Cut(-0.03f, 0.28f, 0.96f, 0.84f, coat),
            Cut(-0.14f, 0.46f, 0.66f, 0.6f, coat), Cut(-0.25f, 0.57f, 0.44f, 0.38f, coat), Cut(-0.28f, 0.7f, 0.32f, 0.27f, coat)], 16,
            Vector3.UnitY);
        Mesh.Ball(new(0, -w * 0.15f, h * 0.71f), new Vector3(w * 0.17f, w * 0.11f, w * 0.1f), Paint.Of(0x8A4448, 0.5f), 8);
        Mesh.Ball(new(0, -w * 0.68f, h * 0.48f), new Vector3(w * 0.34f, w * 0.2f, h * 0.17f), pale, 10);
        Mesh.Both(() =>
        {
            Mesh.Ball(new(w * 0.21f, -w * 0.41f, h * 0.6f), new Vector3(w * 0.29f, w * 0.24f, h * 0.15f), pale, 10);
            var ear = new Vector3(w * 0.68f, w * 0.82f, -h * 0.02f);
            Mesh.Ball(ear, new Vector3(0.9f, 1, 0.4f) * Beast.Ear, coat, 10);
            Mesh.Dot(ear + new Vector3(0, 0.1f, 0.36f) * Beast.Ear, Vector3.UnitZ, Beast.Ear * 0.55f,
                Beast.Gentle ? Paint.Of(0xF4B0B0) : Beast.Dark);
            if (!Beast.Gentle || Beast.Stripes is not null) Cheek(w, h);
            if (Beast.Fangs > 0)
                Mesh.Horn(w * 0.05f + Beast.Fangs * 0.06f, Ivory, new(w * 0.28f, -w * 0.5f, h * 0.64f),
                    new(w * 0.3f, -w * 0.55f - Beast.Fangs * 0.5f, h * 0.67f), new(w * 0.3f, -w * 0.55f - Beast.Fangs, h * 0.6f));
        });
        FrontEyes(3.6f, 0.74f, w * (Beast.Gentle ? 0.23f : 0.17f));
        if (Beast.Stripes is not { } stripe) return;
        for (var i = 0; i < 3; i++) Skull.Stripe(2.2f + i * 0.42f, 0, 0.62f - i * 0.12f, 0.2f, stripe);
        for (var i = 0; i < 2; i++) Skull.Stripe(2.2f + i * 0.55f, 1.05f, 1.9f, 0.24f, stripe);
    }

    /// <summary>Tufts of pale fur on the left one.</summary>
    private void Cheek(float w, float h)
    {
        for (var i = 0; i < 4; i++)
        {
            var root = new Vector3(w * (0.8f - i * i * 0.04f), w * (0.05f - i * 0.22f), h * 0.22f);
            var way = new Vector3(w * (0.62f - i * 0.06f), -w * (0.05f + i * 0.16f), -h * 0.2f);
            Mesh.Leaf(w * 0.22f, Vector3.UnitZ, _ => Beast.Pale, root, root + way);
        }
    }

    private void OxHead()
    {
        var (w, h, coat, pale) = (Beast.HeadWidth, Beast.Head, Beast.Coat, Beast.Pale);
        Skull = new Hide(Mesh, [
            Cut(0, -0.22f, 0.6f, 0.6f, coat), Cut(0.03f, -0.1f, 1, 1, coat, 2.5f), Cut(0, 0.14f, 1.02f, 1.02f, coat, 2.5f),
            Cut(-0.15f, 0.38f, 0.76f, 0.78f, coat),
            Cut(-0.24f, 0.55f, 0.68f, 0.66f, coat), Cut(-0.26f, 0.6f, 0.74f, 0.68f, pale, 2.5f),
            Cut(-0.28f, 0.76f, 0.74f, 0.62f, pale, 2.5f),
            Cut(-0.28f, 0.82f, 0.5f, 0.42f, pale)], 16, Vector3.UnitY);
        Mesh.Hoop(new(0, -w * 0.55f, h * 0.84f), Vector3.UnitZ, w * 0.3f, w * 0.05f, Gold);
        Mesh.Both(() =>
        {
            Mesh.Ball(new(w * 0.34f, -w * 0.05f, h * 0.8f), new Vector3(w * 0.13f, w * 0.1f, w * 0.07f), Black, 6);
            Mesh.Leaf(w * 0.26f, new(0, 0.5f, 1), _ => coat, new(w * 0.9f, w * 0.2f, -h * 0.1f),
                new(w * 0.9f + Beast.Ear * 1.5f, 0, -h * 0.12f));
        });
        FrontEyes(2.5f, 1, w * 0.17f);
    }

    /// <summary>Both look ahead: round and dark in a gentle face, else under a heavy brow.</summary>
    private void FrontEyes(float ring, float angle, float size) => Mesh.Both(() =>
        Mesh.Put(Skull.Point(ring, -angle), Skull.Normal(ring, -angle) + new Vector3(0, -0.25f, 0.35f), size, () =>
        {
            Paint pupil = Paint.Of(0x16121A, 0.6f, 0, 0);
            Mesh.Ball(Vector3.Zero, new Vector3(1.18f, 0.42f, 1.12f), pupil, 10);
            Mesh.Ball(Up(0.1f), new Vector3(0.98f, 0.45f, 0.92f), Beast.Eyes with { Ink = 0 }, 10);
            Mesh.Ball(Up(0.32f), Beast.Gentle ? new Vector3(0.7f, 0.33f, 0.7f) : new Vector3(0.3f, 0.3f, 0.62f), pupil, 8);
            Mesh.Dot(new(0.25f, 0.64f, 0.25f), Vector3.UnitY, 0.22f, Light(0xFFFFFF));
            if (!Beast.Gentle)
                Mesh.Leaf(0.42f, Vector3.UnitY, _ => Beast.Dark, new(1.4f, 0.2f, 0.1f), new(0.1f, 0.5f, 0.75f), new(-1.6f, 0, 1.25f));
        }));
}
