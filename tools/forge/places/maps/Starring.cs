using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>The ring at midnight: silver clouds, and the lotus shining in the floor.</summary>
public sealed class Starring : Cloudring
{
    public override string Name => "starring";

    public override string Ambience => "night";

    public override Atmosphere Air { get; } = new()
    {
        Sun = new Vector3(-0.55f, 0.62f, -0.4f), Disc = new Vector3(-0.36f, 0.14f, 1), SunTint = Colour.Parse("94A4D4"),
        ShadeTint = Colour.Parse("48508C"),
        SkyTop = Colour.Parse("080C28"), SkyLow = Colour.Parse("1C2858"), Fog = Colour.Parse("34447C"), FogGlow = Colour.Parse("5870B4"),
        FogRange = new Vector4(45, 360, 5, 0.3f), Clouds = 0.1f, Stars = 130, Lamps = 1, LampTint = Colour.Parse("90C8FF"),
    };

    public override (string Grass, string Meadow, string Wood)? Season => ("7888B8", "8C9CC8", "7888B8");

    protected override Model Floor => HeightsKit.ShiningRing;

    protected override MeshBuilder Clouds => HeightsKit.Sea(0xB4C0E4, 0.25f);

    public override void Decorate(Node root, Terrain ground) =>
        Afloat(root, "stardust", "A8D8FF", 0.06f, new Vector3(0.1f, 0.25f, 0), 170, glows: true);
}
