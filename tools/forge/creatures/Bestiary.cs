using System.Numerics;
using static Lantern.Forge.Paints;

namespace Lantern.Forge;

/// <summary>The animals of the wider world: bosses, pets and mounts.</summary>
public static class Bestiary
{
    private static readonly Paint Snow = Paint.Of(0xF2F4F8, 0.35f), Coal = Paint.Of(0x2A262E, 0.4f), Brass = Paint.Of(0xD9A645, 0.85f);

    public static readonly Beast Pig = Beast.Boar with
    {
        Name = "pig", Shoulder = 0.56f, Length = 0.46f, Chest = 0.3f, Belly = 0.32f, Rump = 0.3f, Leg = 0.05f, Neck = new(0, 0.27f),
        NeckWidth = 0.23f, Head = 0.33f, HeadWidth = 0.24f, HeadDown = 4, Snout = 0.45f, Ear = 0.17f, Tusks = 0, Gentle = true, Tails = 1,
        TailTip = Paint.Of(0xF09A9E), Coat = Paint.Of(0xF8B8B4, 0.35f), Pale = Paint.Of(0xF09A9E, 0.3f), Dark = Paint.Of(0xB8686C),
        Eyes = Paint.Of(0x3A2428), TailWidth = 0.03f,
        Finery = pig => pig.Collar(Red, 0.14f, bow: 0.19f, ring: 2.6f),
    };

    public static readonly Beast Goldbristle = Beast.Boar with
    {
        Name = "goldbristle", Shoulder = 0.92f, Length = 0.76f, Chest = 0.44f, Belly = 0.44f, Rump = 0.36f, Leg = 0.07f,
        Neck = new(0.04f, 0.44f), NeckWidth = 0.3f, Head = 0.56f, HeadWidth = 0.26f, HeadDown = -4, Snout = 0.52f, Ear = 0.2f, Tusks = 3.2f,
        Tooth = Jade, Gentle = true, Coat = Paint.Of(0xD8963A, 0.5f), Pale = Paint.Of(0xF6CC86, 0.4f),
        Dark = Paint.Of(0xFFD650, 0.8f, 0.35f), Eyes = Paint.Of(0x2E8C68, 0, 0.3f),
        Finery = boar => boar.Collar(Red, 0.17f, bells: 3, ring: 2.5f).Quills().OnHead(mesh =>
            // A grin, and an ingot worn as a crown.
            mesh.Rope(0.035f, Paint.Of(0x6A3020, 0, 0, 0), new(0.4f, -0.72f, 1.4f), new(0.62f, -0.55f, 0.95f), new(0.9f, -0.22f, 0.6f)))
            .OnHead(mesh => mesh.Horn(0.24f, Gold, new(-0.1f, 1.2f, 0.2f), new(0.35f, 1.25f, 0.2f), new(0.62f, 1.6f, 0.2f))),
    };

    public static readonly Beast MapleTiger = new("maple tiger")
    {
        Shoulder = 0.98f, Length = 1.2f, Chest = 0.33f, Belly = 0.26f, Rump = 0.27f, Leg = 0.092f, Neck = new(0.02f, 0.46f),
        NeckWidth = 0.22f, Muzzle = Muzzle.Cat, Head = 0.46f, HeadWidth = 0.25f, HeadDown = 6, Ear = 0.075f, Tail = 1, TailWidth = 0.05f,
        Ruff = true, Fangs = 0.08f, Coat = Paint.Of(0xF07C24, 0.3f), Pale = Paint.Of(0xFCF4E6, 0.25f), Dark = Coal, Stripes = Coal,
        Eyes = Paint.Of(0xFFE060, 0, 0.8f),
    };

    public static readonly Beast WinterTiger = MapleTiger with
    {
        Name = "winter tiger", Coat = Snow, Pale = Paint.Of(0xD4E8FA, 0.4f), Dark = Paint.Of(0x3C5C8C), Stripes = Light(0x4AAEF0),
        Eyes = Light(0x8CE8FF),
        Fangs = 0.3f, Finery = tiger =>
        {
            for (var i = 0; i < 15; i++)
                tiger.Body.Put(5.6f - i / 3 * 0.7f, (i % 3 - 1) * 0.55f, (i % 3 == 1 ? 0.5f : 0.32f) * (1 - i / 3 * 0.15f), () =>
                    tiger.Mesh.Crystal(-Vector3.UnitY * 0.1f, Vector3.UnitY, 0.17f, Paint.Of(0x58A8E8, 0.9f, 0.3f),
                        Paint.Of(0xC8ECFF, 0.9f, 0.5f)));
        },
    };

    public static readonly Beast AshFox = Beast.Fox with
    {
        Name = "ash fox", Gentle = false, Shoulder = 1.2f, Length = 0.92f, Chest = 0.25f, Belly = 0.18f, Rump = 0.2f, Leg = 0.058f,
        Neck = new(0.34f, 0.38f), NeckWidth = 0.15f, Head = 0.54f, HeadWidth = 0.19f, Ear = 0.32f, Tail = 1.25f, TailWidth = 0.17f,
        Tails = 5, TailTip = Light(0xA860F8), Coat = Paint.Of(0x77747F, 0.35f), Pale = Paint.Of(0xC8C4D0, 0.3f), Dark = Coal,
        Eyes = Light(0xD8A0FF),
        Finery = fox => fox.Marked(Light(0xB878FF)),
    };

    public static readonly Beast Ox = new("ox")
    {
        Shoulder = 1.12f, Length = 0.95f, Chest = 0.36f, Belly = 0.34f, Rump = 0.31f, Leg = 0.075f, Neck = new(0.02f, 0.48f),
        NeckWidth = 0.22f, Muzzle = Muzzle.Ox, Head = 0.52f, HeadWidth = 0.18f, HeadDown = 30, Ear = 0.13f, Tail = 0.6f, TailWidth = 0.028f,
        Hooves = true, Gentle = true, Coat = Paint.Of(0xA8703E, 0.25f), Pale = Paint.Of(0xE8D0B0), Dark = Paint.Of(0x3E302C),
        Eyes = Paint.Of(0x4A3020),
        Finery = ox => ox.Horns(Ivory, 2).Collar(Red, 0.13f),
    };

    public static readonly Beast IronOx = Ox with
    {
        Name = "iron ox", Shoulder = 1.42f, Length = 1.15f, Chest = 0.58f, Belly = 0.46f, Rump = 0.42f, Leg = 0.12f,
        Neck = new(-0.08f, 0.72f), NeckWidth = 0.34f, Head = 0.68f, HeadWidth = 0.27f, Gentle = false, Coat = Paint.Of(0x35323A, 0.4f),
        Pale = Paint.Of(0x5C565E), Dark = Coal, Eyes = Light(0xFF5A30),
        Finery = ox => ox.Horns(Brass, 4.2f).Plates(Iron, Brass, spikes: 0.22f),
    };

    public static readonly Beast Pup = Beast.Fox with
    {
        Name = "pup", Shoulder = 0.3f, Length = 0.25f, Chest = 0.11f, Belly = 0.105f, Rump = 0.1f, Leg = 0.037f, Neck = new(0.14f, 0.12f),
        NeckWidth = 0.08f, Muzzle = Muzzle.Cat, Head = 0.24f, HeadWidth = 0.135f, HeadDown = 0, Ear = 0.001f, Tail = 0.2f,
        TailWidth = 0.045f, Tails = 1, Ruff = false, Coat = Paint.Of(0xF2D8A4, 0.3f), Pale = Paint.Of(0xFFF8EA),
        Eyes = Paint.Of(0x6A4020),
        Finery = pup => pup.Collar(Red, 0.06f, ring: 2.3f).OnHead(mesh =>
        {
            mesh.Strand(0.36f, 0.12f, new(1, 0.3f, 0.4f), Paint.Of(0xC88E50), new(0.5f, 0.78f, 0.1f), new(1.08f, 0.65f, 0.15f),
                new(1.25f, -0.3f, 0.25f));
            mesh.Ball(new(0.04f, -0.72f, 1.14f), new Vector3(0.12f, 0.18f, 0.07f), Paint.Of(0xF07888, 0.4f), 6);
        }),
    };

    public static readonly Beast CloudCub = Pup with
    {
        Name = "cloud cub", Shoulder = 0.32f, Length = 0.28f, Chest = 0.135f, Belly = 0.135f, Rump = 0.125f, Leg = 0.042f, Head = 0.25f,
        HeadWidth = 0.155f, Ear = 0.052f, Tail = 0.34f, TailWidth = 0.026f, Tails = 0, Coat = Snow, Stripes = Light(0xF0A828),
        Eyes = Paint.Of(0x48A8F0, 0, 0.5f),
        Finery = cub => cub.CloudPaws(0.075f),
    };

    public static readonly Beast JadeStag = Beast.Horse with
    {
        Name = "jade stag", Shoulder = 1.42f, Length = 1, Chest = 0.26f, Belly = 0.245f, Rump = 0.25f, Leg = 0.044f,
        Neck = new(0.46f, 0.46f), NeckWidth = 0.135f, Head = 0.46f, HeadWidth = 0.135f, HeadDown = 22, Snout = 0.52f, Ear = 0.2f,
        Tail = 0.24f, TailWidth = 0.08f, Tails = 1, Mane = false, Gentle = true, Coat = Paint.Of(0x3A9C9C, 0.4f),
        Pale = Paint.Of(0xEAF8F0, 0.3f), Dark = Paint.Of(0x1E4C54, 0.5f), Eyes = Paint.Of(0x1C3038),
        Harness = new(Paint.Of(0xF2F4EC), Silver, Paint.Of(0x28585C, 0.4f), Silver),
        Finery = stag => stag.Antlers(Jade, Paint.Of(0xFFC0D4, 0.3f, 0.4f)).Dapples(White).Collar(Silver, 0.08f, bells: 3, ring: 2.2f),
    };

    public static readonly Beast NightTiger = MapleTiger with
    {
        Name = "night tiger", Shoulder = 1.14f, Length = 1.25f, Coat = Paint.Of(0x262838, 0.55f), Pale = Paint.Of(0x59628A, 0.4f),
        Stripes = Light(0x38E0F0), Eyes = Light(0x8CFFFF), Fangs = 0.14f,
        Harness = new(Paint.Of(0x2C3C8C), Silver, Silver.Shade(0.8f), Silver),
    };

    public static readonly Beast SunLion = NightTiger with
    {
        Name = "sun lion", Shoulder = 1.42f, Length = 1.5f, Chest = 0.42f, Belly = 0.29f, Rump = 0.33f, Leg = 0.12f, Neck = new(0.1f, 0.7f),
        NeckWidth = 0.27f, Head = 0.56f, HeadWidth = 0.29f, Tail = 1.15f, Ruff = false, Coat = Ivory, Pale = White, Dark = Bronze,
        Stripes = null, Eyes = Light(0xFF9A28),
        Harness = new(Red, Gold, Paint.Of(0x8A2420, 0.5f), Gold),
        Finery = lion => lion.Plates(Gold, Bronze).FlameMane(Light(0xFFD040), Light(0xF8601C)).CloudPaws(0.27f),
    };

    public static readonly Beast MoonFox = AshFox with
    {
        Name = "moon fox", Shoulder = 1.26f, Length = 1.1f, Chest = 0.27f, Belly = 0.23f, Rump = 0.24f, Leg = 0.056f,
        Neck = new(0.26f, 0.48f), Tails = 7, Tail = 1.3f, TailWidth = 0.16f, TailTip = Light(0xFF8CB4), Coat = Snow, Pale = White,
        Dark = Paint.Of(0xE0587C), Eyes = Paint.Of(0xF0A030, 0, 0.6f), Gentle = true,
        Harness = new(Paint.Of(0xF8C4D4), Red, Red.Shade(0.8f), Red),
        Finery = fox => fox.Marked(Red).Collar(Red, 0.1f, bells: 3, ring: 1.9f),
    };

    public static readonly Beast FestivalOx = Ox with
    {
        Name = "festival ox", Shoulder = 1.32f, Length = 1.4f, Chest = 0.42f, Belly = 0.33f, Rump = 0.35f, Leg = 0.1f,
        Neck = new(0.02f, 0.58f), NeckWidth = 0.27f, Head = 0.6f, HeadWidth = 0.22f, Coat = Paint.Of(0xF2EEE4, 0.35f),
        Pale = Paint.Of(0xF0C8B8), Dark = Bronze, Harness = Harness.Red with { Seats = 2 },
        Finery = ox => ox.Horns(Gold, 3.8f, lanterns: true).Collar(Red, 0.16f, bells: 3).Canopy(Red),
    };

    /// <summary>The signs of a spirit, on brow and cheeks.</summary>
    private static Creature Marked(this Creature fox, Paint paint)
    {
        fox.Skull.Put(2.3f, 0, 0.06f, () => fox.Mesh.Star(Vector3.UnitY * 0.15f, Vector3.UnitY, 1, paint));
        for (var i = 0; i < 2; i++) fox.Skull.Stripe(2.2f + i * 0.6f, 1.45f, 2.2f, 0.25f, paint, -0.3f);
        return fox;
    }

    /// <summary>A whole back of bristles.</summary>
    private static Creature Quills(this Creature boar)
    {
        for (var i = 0; i < 36; i += boar.Mesh.Coarse == 1 ? 1 : 2)
        {
            var (ring, angle) = (1.8f + i / 6 * 0.75f, (i % 6 - 2.5f) * 0.36f + i / 6 % 2 * 0.1f);
            Vector3 root = boar.Body.Point(ring, angle, -0.03f), way = boar.Body.Normal(ring, angle) * (0.2f + i / 6 * 0.03f);
            boar.Body.With(() => boar.Mesh.Horn(0.07f, Fade(boar.Beast.Coat, boar.Beast.Dark, 0, 0.5f),
                root, root + way * 0.6f - Vector3.UnitZ * 0.06f, root + way - Vector3.UnitZ * 0.24f));
        }
        return boar;
    }
}
