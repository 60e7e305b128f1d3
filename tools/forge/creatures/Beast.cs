using System.Numerics;

namespace Lantern.Forge;

public enum Muzzle { Pointed, Pig, Cat, Ox }

/// <summary>Saddle and bridle.</summary>
public sealed record Harness(Paint Cloth, Paint Trim, Paint Leather, Paint Straps, int Seats = 1)
{
    public static readonly Harness Red = new(Paint.Of(0xA4313A), Paint.Of(0xD9A850, 0.7f), Paint.Of(0x5A3A2E, 0.4f),
        Paint.Of(0x8E3030, 0.4f));
}

/// <summary>The table of a four-legged animal that looks to +Z; lengths in metres.</summary>
public sealed record Beast(string Name)
{
    /// <summary>Height of the back above the fore legs.</summary>
    public float Shoulder { get; init; } = 0.82f;
    /// <summary>Distance between fore and hind legs.</summary>
    public float Length { get; init; } = 0.74f;
    public float Chest { get; init; } = 0.225f;
    public float Belly { get; init; } = 0.165f;
    public float Rump { get; init; } = 0.175f;
    public float Leg { get; init; } = 0.046f;
    /// <summary>Where the head sits, seen from the shoulder: up and forward.</summary>
    public Vector2 Neck { get; init; } = new(0.16f, 0.36f);
    public float NeckWidth { get; init; } = 0.14f;
    public float Head { get; init; } = 0.36f;
    public float HeadWidth { get; init; } = 0.125f;
    /// <summary>How far the muzzle hangs down, degrees.</summary>
    public float HeadDown { get; init; } = 14;
    /// <summary>Length of the muzzle as a share of the head.</summary>
    public float Snout { get; init; } = 0.52f;
    public float Ear { get; init; } = 0.15f;
    public float Tail { get; init; } = 0.6f;
    public float TailWidth { get; init; } = 0.1f;

    /// <summary>So many stand up in a fan; none for one that hangs.</summary>
    public int Tails { get; init; }
    public Paint? TailTip { get; init; }

    public Muzzle Muzzle { get; init; }
    /// <summary>Round eyes and a closed mouth.</summary>
    public bool Gentle { get; init; }
    /// <summary>Thick fur around the neck.</summary>
    public bool Ruff { get; init; }
    /// <summary>Their size against those of a boar; bristles along the back come with them.</summary>
    public float Tusks { get; init; }
    public Paint Tooth { get; init; } = Paint.Of(0xF4EBD2, 0.6f);
    /// <summary>Length of those of a cat.</summary>
    public float Fangs { get; init; }
    /// <summary>The flowing mane and tail of a horse.</summary>
    public bool Mane { get; init; }
    public Paint? Stripes { get; init; }
    public Harness? Harness { get; init; }
    public bool Saddle => Harness is not null;
    /// <summary>Whatever else makes it what it is: see CreatureFinery.cs.</summary>
    public Action<Creature>? Finery { get; init; }
    public bool Hooves { get; init; }

    public Paint Coat { get; init; } = Paint.Of(0x6C7688, 0.3f);
    public Paint Pale { get; init; } = Paint.Of(0xD9DBDA, 0.25f);
    public Paint Dark { get; init; } = Paint.Of(0x3B4048, 0.35f);
    public Paint Eyes { get; init; } = Paint.Of(0xFFC648, 0, 0.7f);

    /// <summary>Radius of the trunk where a saddle lies.</summary>
    public float Girth => MathF.Max(Belly, (Belly + Chest) * 0.485f);

    /// <summary>How far ahead of the middle a saddle lies.</summary>
    public float SeatAt(int seat) => Harness is { Seats: 2 } ? 0.1f - seat * 0.6f : -0.06f;

    public static readonly Beast Wolf = new("wolf") { Ruff = true };

    public static readonly Beast MistWolf = Wolf with
    {
        Name = "mist wolf", Coat = Paint.Of(0xB9C6D2, 0.45f), Pale = Paint.Of(0xEEF4F8, 0.4f), Dark = Paint.Of(0x8496A8, 0.45f),
        Eyes = Paint.Of(0x7ADCFF, 0, 0.95f),
    };

    /// <summary>Small and light, with a brush as long as its back.</summary>
    public static readonly Beast Fox = new("fox")
    {
        Shoulder = 0.34f, Length = 0.4f, Chest = 0.1f, Belly = 0.08f, Rump = 0.085f, Leg = 0.022f, Neck = new(0.1f, 0.17f),
        NeckWidth = 0.07f, Head = 0.25f, HeadWidth = 0.11f, HeadDown = 12, Snout = 0.5f, Ear = 0.12f, Tail = 0.34f, TailWidth = 0.085f,
        Ruff = true, Gentle = true, Coat = Paint.Of(0xE0803A, 0.3f), Pale = Paint.Of(0xFBF1E2, 0.25f), Dark = Paint.Of(0x4A2E28, 0.3f),
        Eyes = Paint.Of(0x6FD0B0, 0, 0.6f),
    };

    public static readonly Beast Boar = new("boar")
    {
        Shoulder = 0.76f, Length = 0.66f, Chest = 0.27f, Belly = 0.25f, Rump = 0.22f, Neck = new(-0.04f, 0.32f), NeckWidth = 0.18f,
        Head = 0.42f, HeadWidth = 0.15f, HeadDown = 24, Snout = 0.62f, Ear = 0.1f, Tail = 0.2f, TailWidth = 0.018f, Tusks = 1,
        Hooves = true,
        Muzzle = Muzzle.Pig,
        Coat = Paint.Of(0x6B4B3C, 0.2f), Pale = Paint.Of(0x8F6A54, 0.2f), Dark = Paint.Of(0x35262A, 0.3f),
        Eyes = Paint.Of(0xE4502E, 0, 0.6f),
    };

    public static readonly Beast Horse = new("horse")
    {
        Shoulder = 1.34f, Length = 0.94f, Chest = 0.28f, Belly = 0.27f, Rump = 0.27f, Leg = 0.058f, Neck = new(0.42f, 0.46f),
        NeckWidth = 0.155f, Head = 0.6f, HeadWidth = 0.135f, HeadDown = 50, Snout = 0.6f, Ear = 0.13f, Tail = 0.85f, Mane = true,
        Harness = Harness.Red, Hooves = true, Coat = Paint.Of(0xE9E4DA, 0.35f), Pale = Paint.Of(0xF6F2EA, 0.35f),
        Dark = Paint.Of(0x5A4A4E, 0.5f), Eyes = Paint.Of(0x2A2024),
    };
}
