namespace Lantern.Forge;

/// <summary>Stuffs that many models are made of.</summary>
public static class Paints
{
    public static readonly Paint Gold = Paint.Of(0xEDBB4E, 0.85f), Silver = Paint.Of(0xD5DEE8, 0.95f), Bronze = Paint.Of(0xB5803C, 0.8f);
    public static readonly Paint Iron = Paint.Of(0x6C717E, 0.85f), Black = Paint.Of(0x2C2830, 0.35f), Ivory = Paint.Of(0xF5ECD6, 0.5f);
    public static readonly Paint Red = Paint.Of(0xC52C2C, 0.35f), White = Paint.Of(0xF6F6F2, 0.3f), Wood = Paint.Of(0x77503A);
    public static readonly Paint Jade = Paint.Of(0x4FD8A4, 0.8f, 0.4f), Pearl = Paint.Of(0xFFF6EA, 0.8f, 0.3f, 0.4f),
        Straw = Paint.Of(0xDDBB62);

    /// <summary>Shines by itself, with hardly an outline.</summary>
    public static Paint Light(int hex) => Paint.Of(hex, 0.2f, 0.95f, 0.25f);

    /// <summary>From one to the other, along a strand.</summary>
    public static Func<float, Paint> Fade(Paint root, Paint tip, float from = 0, float to = 1) =>
        along => Paint.Mix(root, tip, Math.Clamp((along - from) / (to - from), 0, 1));
}
