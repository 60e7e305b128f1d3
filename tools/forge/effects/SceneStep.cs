using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>Effects and small things that the scene asks for by fixed names, and the pools that many of them come from.</summary>
internal sealed class SceneStep : IForgeStep
{
    private const string Pools = "resources/gamecontroller/pools";
    private const string TargetRing = "resources/gamecontroller/player/targetring";

    private static readonly Colour Gold = Colour.Parse("FFCF6A"), Jade = Colour.Parse("7CE3A0"), Sky = Colour.Parse("8CC8FF"),
        Orange = Colour.Parse("FFA24A");

    private static readonly Dictionary<string, Func<Node>> Assets = new()
    {
        ["effect3dlevelup"] = Moments.LevelUp,
        ["playercollect_effect"] = () => Moments.Gathering("playercollect_effect", Jade),
        ["collectitem_effect"] = () => Lasting.Sparkle("collectitem_effect", Jade, 1.4f),
        ["scene_orange"] = () => Lasting.Sparkle("scene_orange", Orange, 2.6f),
        ["dropquality3_effect"] = () => Lasting.Sparkle("dropquality3_effect", Colour.Parse("C89CFF"), 1.6f),
        ["dropquality4_effect"] = () => Lasting.Sparkle("dropquality4_effect", Orange, 2.2f),
        ["dropquality5_effect"] = () => Lasting.Sparkle("dropquality5_effect", Colour.Parse("FF6A50"), 2.8f),
        ["jumpdown_effect"] = () => Moments.Landing("jumpdown_effect", 1.1f),
        ["bossbigskill_effect"] = Lasting.BigSkill,
        ["feixld_effect"] = () => Moments.Landing("feixld_effect", 1.5f),
        ["feix_effect"] = () => Worn.LeapTrail("feix_effect"),
        ["dazuo_effect"] = Lasting.Meditation,
        ["z3_drink_wan"] = () => Thing("z3_drink_wan", Drops.Bowl()),
        ["70101"] = () => Thing("70101", Drops.Coins()), ["70102"] = () => Thing("70102", Drops.Ingot()),
        ["70103"] = () => Thing("70103", Drops.Gourd()), ["70104"] = () => Thing("70104", Drops.Scroll()),
        ["70106"] = () => Thing("70106", Drops.Gem()), ["70107"] = () => Thing("70107", Finds.Crate(), 0.5f),
        ["70105_1"] = () => Thing("70105_1", Drops.Bundle(0xB9A482, 0xF2F2F2)),
        ["70105_2"] = () => Thing("70105_2", Drops.Bundle(0x5C7FA8, 0x7ADCFF)),
        ["70105_3"] = () => Thing("70105_3", Drops.Bundle(0x7A4A8A, 0xFFC24A)),
    };

    /// <summary>Pool, the package of its template, and how many idle copies it keeps.</summary>
    private static readonly (string Pool, string Package, int Kept, Func<Node> Build)[] Pooled =
    [
        ("InjureEffectPool", "injure_effect", 20, () => Moments.Hit("injure_effect", Colour.Parse("FFE2A0"), "EffectInjure")),
        ("BuffReflectionPool", "buffreflection_effect", 4, () => Moments.Hit("buffreflection_effect", Sky)),
        ("ClickScreenEffectPool", "clickscreen_effect", 1, Moments.Tap),
        ("MapconnPool", "mapconn_effect", 12, Lasting.Portal),
        ("ModelLoadingPool", "modelloading_effect", 20, () => Thing("modelloading_effect", Drops.LayFigure())),
        ("BossFootCirclePool", "bossfootcircle_effect", 2, Lasting.BossCircle),
        ("BossGravestonePool", "bossgravestone", 2, () => Thing("bossgravestone", Drops.Gravestone())),
        ("BannerPool", "banner", 2, () => Thing("banner", Treasures.Banner())),
        ("BaoKaiEffPool", "baokai_effect", 6, Moments.BurstOpen),
        ("UpMountEffectPool", "upmount_effect", 1, () => Moments.Vanish("upmount_effect", Gold, outward: true)),
        ("PortalPreEffPool", "portalpre_effect", 1,
            () => Moments.Vanish("portalpre_effect", Sky, outward: false, new(0.27f, -0.16f, 0.04f))),
        ("PickUpItemEffectPool", "pickupitem_effect", 4, () => Moments.Vanish("pickupitem_effect", Gold, outward: false)),
        ("JumpTrailEffectPool", "jumptrail_effect", 8, () => Worn.LeapTrail("jumptrail_effect")),
        ("SwimEffectPool", "swim_effect", 8, Worn.Ripples),
        ("MonsterAppearPool", "monsterappear_effect", 8,
            () => Moments.Vanish("monsterappear_effect", Colour.Parse("C89CFF"), outward: true, new(0.2f, -0.16f, 0.04f))),
    ];

    public IEnumerable<string> Code =>
    [
        "tools/forge/effects", "tools/forge/things", "tools/forge/meshes", "tools/forge/creatures/Serpent.cs", "src/engine/particles",
        "src/engine/prefabs",
    ];

    public static bool HasPool(string name) => Array.Exists(Pooled, each => each.Pool == name);

    public IEnumerable<Job> Plan(SourceTree sources)
    {
        foreach (var (name, build) in Assets) yield return Package($"ab/{name}", build);
        foreach (var (id, build) in Auras.All) yield return Package($"ab/{id}", () => build($"{id}"));
        foreach (var (_, name, _, build) in Pooled) yield return Package($"ab/{name}", build);
        foreach (var row in sources.Rows(EffectStep.Effects).Rows)
        {
            if (row["skill"].Length > 0) continue;
            yield return Package($"ab/{row["effect"]}",
                () => Lasting.Buff(row["effect"], row["family"], row.Colour("colour"), row.OneOf<EffectPicture>("sign")),
                string.Join(' ', row.Cells));
        }
        yield return Package(TargetRing, Lasting.TargetRing);
        yield return Package(Pools, AllPools);
    }

    /// <summary>One node for each pool; the game only has to copy the whole.</summary>
    private static Node AllPools()
    {
        var root = Node.Template("pools");
        foreach (var (pool, package, kept, _) in Pooled)
        {
            Node.Template(pool, root).Add(new NamedComponent
            {
                Class = "ObjectPool",
                Values = new() { ["PoolName"] = pool, ["prefabObjName"] = package, ["mLimitCacheCount"] = kept, ["isEncrypt"] = true },
            });
        }
        return root;
    }

    private static Node Thing(string name, MeshBuilder mesh, float scale = 1)
    {
        var root = Node.Template(name);
        Prefabs.AddMesh(root, "body", mesh.ToMesh()).Node.LocalScale = new Vector3(scale);
        return root;
    }

    private static Job Package(string path, Func<Node> build, string settings = "") =>
        Job.Package($"{path}.assetbundle", [], package => new PrefabWriter(package).Write(build()), settings);
}
