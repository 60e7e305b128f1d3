using System.Numerics;

namespace Lantern;

/// <summary>Two golden rings that close around a place on the ground.</summary>
public static class GroundRings
{
    private const float AboveGround = 0.08f;

    public static Node Make()
    {
        var marker = new Node("GroundRings");
        var rings = new Node("Rings", marker) { LocalPosition = new Vector3(0, AboveGround, 0), LocalAngles = new Vector3(90, 0, 0) };
        var light = rings.Add<ParticleSystem>();
        light.Form = ParticleForm.Flat;
        light.Picture = EffectPicture.Ring;
        light.StartLifetime = 0.7f;
        light.StartSize = 1.3f;
        light.StartColour = light.OtherColour = new Colour(1, 0.86f, 0.5f, 1);
        light.SizeOverLife = MinMaxCurve.Along(Curve.Of((0, 1), (0.6f, 0.45f), (1, 0.35f)));
        light.Colours =
        [
            new() { Colour = Colour.White },
            new() { Age = 0.6f, Colour = Colour.White },
            new() { Age = 1, Colour = Colour.White.WithAlpha(0) },
        ];
        light.Bursts = [new() { Count = 1 }, new() { Time = 0.3f, Count = 1 }];
        light.SharedMaterials = [EffectMaterials.Light];
        return marker;
    }
}
