using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

public static partial class Kit
{
    internal static (float, float) Corners => (0.12f, 0.4f);

    /// <summary>Leads from west to east over a stream.</summary>
    public static readonly Model Bridge = new("bridge", _ => Street.Bridge())
    {
        Corners = Corners,
        Parts = [new(Vector2.Zero, new(4.6f, 1.3f), at => 0.12f + 1.5f * MathF.Sin(Math.Clamp(at.X / 9 + 0.5f, 0, 1) * MathF.PI))],
    };

    /// <summary>A flatter and longer one, for wide water.</summary>
    public static readonly Model LongBridge = new("longbridge", _ => Street.Bridge(15, 2.8f, 1.3f))
    {
        Corners = Corners,
        Parts = [new(Vector2.Zero, new(7.6f, 1.4f), at => 0.12f + 1.3f * MathF.Sin(Math.Clamp(at.X / 15 + 0.5f, 0, 1) * MathF.PI))],
    };

    public static readonly Model LanternPost = new("lanternpost", Street.LanternPost)
    {
        Corners = Corners,
        Parts = [Part.Round(0, 0, 0.15f)],
        Lights = [new(-0.52f, 2.25f, 0)],
    };

    public static readonly Model StoneLantern = new("stonelantern", from => Street.StoneLantern(0xFFC878, from))
    {
        Corners = Corners, Parts = [Part.Round(0, 0, 0.3f)], Lights = [new(0, 1, 0)],
    };

    public static readonly Model GraveLight = new("gravelight", from => Street.StoneLantern(0xA8E8D0, from))
    {
        Corners = Corners, Parts = [Part.Round(0, 0, 0.3f)], Lights = [new(0, 1, 0)],
    };

    public static readonly Model DrownedLantern = new("drownedlantern", from => Street.LooseLantern(0xF0A03C, from))
    { Lights = [new(0, 0.3f, 0)] };

    public static readonly Model RedStall = Stall("redstall", 0xB8493C, 1);
    public static readonly Model BlueStall = Stall("bluestall", 0x3F7F88, 2);
    public static readonly Model YellowStall = Stall("yellowstall", 0xC98F3C, 3);

    public static readonly Model Crate = new("crate", _ => Street.Crate()) { Corners = Corners, Parts = [Part.Block(0, 0, 0.25f, 0.25f)] };
    public static readonly Model BrownJar = Jar("brownjar", 0x7A5238);
    public static readonly Model BlueJar = Jar("bluejar", 0x3F5E62);

    public static readonly Model Fence = new("fence", from => Yard.Fence(1, from)) { Parts = [Part.Block(0, 0, 1.5f, 0.1f)] };
    public static readonly Model Well = new("well", Yard.Well) { Corners = Corners, Parts = [Part.Round(0, 0, 0.9f)] };
    public static readonly Model Beds = new("beds", from => Yard.Beds(2, from)) { Corners = Corners, Pad = 2.6f };
    public static readonly Model Haystack = new("haystack", Yard.Haystack) { Parts = [Part.Round(0, 0, 1)] };
    public static readonly Model RedBanner = new("redbanner", from => Yard.Banner(0xB03A30, from)) { Parts = [Part.Round(0, 0, 0.2f)] };
    public static readonly Model BlueBanner = new("bluebanner", from => Yard.Banner(0x2F6A78, from)) { Parts = [Part.Round(0, 0, 0.2f)] };

    private static Model Stall(string name, int cloth, int seed) => new(name, from => Street.Stall(cloth, seed, from))
    {
        Corners = Corners,
        Parts = [Part.Block(0, 0.3f, 1.35f, 0.5f), Part.Round(-1.25f, -0.75f, 0.1f), Part.Round(1.25f, -0.75f, 0.1f)],
    };

    private static Model Jar(string name, int colour) => new(name, _ => Street.Jar(colour))
    { Corners = Corners, Parts = [Part.Round(0, 0, 0.3f)] };
}
