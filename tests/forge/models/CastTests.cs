/*
 * Builds the models of the cast from their recipes and measures them: triangles, height,
 * movements, colliders and saddles. Most tests look a recipe up by name in Cast.All, build a
 * prefab and read the mesh of a renderer below it. The tests on colliders and shared controllers
 * also read tables from the content folder and so tie those to the recipes. Weapons and auras are
 * no part of the cast and are counted on their own.
 */
using Lantern.Engine;
using Lantern.Forge;

namespace Lantern.Tests;

/// <summary>What every model must keep to, whatever it looks like.</summary>
public class CastTests
{
    public static readonly TheoryData<string> Everybody = [.. Cast.All.Keys];

    /// <summary>
    /// Holds figures alone, which the cast to FigureRecipe in the test of their height relies on.
    /// </summary>
    public static readonly TheoryData<string> People = [.. Cast.All.Where(pair => pair.Value is FigureRecipe).Select(pair => pair.Key)];

    private static readonly string[] HeroMoves =
    [
        "idle", "run", "fightidle", "injure", "die", "quickdie", "collect", "sitdown", "swimidle", "swimrun", "mountup", "greet", "show",
        "attack1", "attack2", "attack3", "attack4", "skill1", "skill2", "skill3", "skill4", "skill5", "skill6", "skill7", "skill8",
    ];

    [Theory, MemberData(nameof(Everybody))]
    public void Far_versions_are_light(string name)
    {
        var body = Cast.All[name].Build(name).GetBelow<MeshRenderer>()!;
        // Three indices make a triangle. The lower bound catches a far version that has come out
        // all but empty.
        Assert.InRange(body.FarMesh!.Indices.Length / 3, 20, 3500);
        // Finery raises the limit for the near version from 17,000 to 19,000 triangles; the far
        // version gets no such allowance.
        var finery = Cast.All[name] is FigureRecipe { Outfit.Finery: not null } ? 2000 : 0;
        // The far count is the lower bound here, so a far version heavier than the near one fails
        // too.
        Assert.InRange(body.Mesh!.Indices.Length / 3, body.FarMesh.Indices.Length / 3, 17_000 + finery);
    }

    [Theory, MemberData(nameof(People))]
    public void People_stand_on_the_ground(string name)
    {
        var mesh = Cast.All[name].Build(name).GetBelow<MeshRenderer>()!.Mesh!;
        Assert.InRange(mesh.Low.Y, -0.02f, 0.02f);
        var height = ((FigureRecipe)Cast.All[name]).Outfit.Body.Height;
        // Hair or a hat may rise 0.8 above the body: for a height of 1.8 the top must lie between
        // 1.78 and 2.6.
        Assert.InRange(mesh.High.Y, height - 0.02f, height + 0.8f);
    }

    [Theory, MemberData(nameof(Everybody))]
    public void States_play_movements_that_exist(string name)
    {
        var controller = Cast.All[name].Controller(name);
        var clips = controller.Clips.Select(clip => clip.Name).ToHashSet();
        // Plants and crates have none at all.
        if (clips.Count > 0) Assert.All(controller.States, state => Assert.Contains(state.Clip, clips));
        // A transition names its goal by text, so a misspelt name shows up here.
        Assert.All(controller.States.SelectMany(state => state.Transitions),
            way => Assert.Contains(controller.States, state => state.Name == way.To));
    }

    /// <summary>A monster's name stands above its collider.</summary>
    [Fact]
    public void Colliders_reach_to_the_top_of_monsters()
    {
        // The table holds whole hundredths: 180 becomes 1.8.
        var heights = CsvFile.Load(Path.Combine(TableFiles.Root!, "content/world/tables/model_collider.csv")).Rows
            .ToDictionary(row => row["key"], row => row.Whole("height") / 100f);
        var monsters = CsvFile.Load(Path.Combine(TableFiles.Root!, "content/world/models.csv")).Rows.Where(row => row["kind"] == "monster");
        Assert.All(monsters, row =>
        {
            var recipe = Cast.All[row["recipe"]];
            // The mesh is measured at its own size, so the scale of the recipe has to be applied
            // before comparing.
            var top = recipe.Build(row["model"]).GetBelow<MeshRenderer>()!.Mesh!.High.Y * recipe.Scale;
            // Up to a quarter of a unit may stand out: a collider of 2 allows a top below 2.25.
            Assert.True(top < heights[row["model"]] + 0.25f, $"{row["model"]} is {top:0.00} high");
        });
    }

    [Fact]
    public void Tubes_end_square_whichever_way_they_lie()
    {
        var mesh = new MeshBuilder();
        mesh.Tube(new(0, 0, 0), new(1, 0, 0), 0.5f, Paints.Gold);
        // The tube runs along X from 0 to 1, so with square ends each vertex lies at X 0 or 1. A
        // slanting ring would have some at 0.2, say, which is too far from a whole number.
        Assert.All(mesh.Vertices.ToArray(), vertex => Assert.Equal(MathF.Round(vertex.Position.X), vertex.Position.X, 0.001f));
    }

    [Fact]
    public void Players_know_every_movement()
    {
        var states = Cast.All["SwordMan"].Controller("SwordMan").States.Select(state => state.Name);
        // Shows the moves that are missing. States beyond the list are allowed.
        Assert.Empty(HeroMoves.Except(states));
    }

    /// <summary>Models share controllers, and one that was made for other bones would tear them apart.</summary>
    [Fact]
    public void Shared_movements_fit_the_bones_of_all_who_use_them()
    {
        var models = CsvFile.Load(Path.Combine(TableFiles.Root!, "content/world/models.csv")).Rows.ToDictionary(row => row["model"],
            row => row["recipe"]);
        // Rows for models that models.csv does not know are left out. The rest are grouped by
        // controller, each model standing for the class of its recipe.
        var users = CsvFile.Load(Path.Combine(TableFiles.Root!, "content/world/tables/ani_dic.csv")).Rows
            .Where(row => models.ContainsKey(row["key"])).GroupBy(row => row["controller_name"],
                row => Cast.All[models[row["key"]]].GetType());
        // The class stands in for the bones: a controller shared by a FigureRecipe and a
        // BeastRecipe gives two classes and is named in the failure.
        Assert.All(users, group => Assert.True(group.Distinct().Count() == 1, group.Key));
    }

    [Fact]
    public void Seats_lie_on_the_saddle()
    {
        foreach (var name in new[] { "Horse", "JadeStag", "SunLion", "NightTiger", "MoonFox", "FestivalOx" })
        {
            var model = Cast.All[name].Build(name);
            var (bones, point) = (model.Get<Rig>()!.Skeleton!, model.Find("mountpt")!.Get<BonePoint>()!);
            // The seat is the resting place of its bone plus the offset of the mount point.
            var seat = bones.Bones[bones.Find(point.Bone)].Rest + point.Offset;
            // Looks at a narrow column around the seat. Vertices 0.5 or more above it are left
            // out, so that they do not pass for the saddle. If the column is empty, Max throws and
            // the test fails.
            var below = new Creature(((BeastRecipe)Cast.All[name]).Beast).Mesh.Vertices.ToArray().Select(vertex => vertex.Position)
                .Where(at => MathF.Abs(at.X) < 0.05f && MathF.Abs(at.Z - seat.Z) < 0.08f && at.Y < seat.Y + 0.5f);
            // The seat may sink 0.08 into the highest point below it or float 0.02 above it.
            Assert.InRange(seat.Y - below.Max(at => at.Y), -0.08f, 0.02f);
        }
    }

    [Fact]
    public void Auras_and_weapons_are_light_from_afar()
    {
        // Pairs each weapon style with each job. The with expression makes a copy, so the outfits
        // themselves keep their own style.
        var weapons = from style in WeaponStyle.All
                      from school in Outfits.Jobs
                      select Weapons.ToPrefab(style.Key,
            school with { Style = style.Value });
        Assert.All(Auras.All.Select(aura => aura.Value($"{aura.Key}")).Concat(weapons), model =>
        {
            // Adds up the parts of a model. One without a far mesh counts in full, since its near
            // mesh is what remains to be drawn.
            var triangles = model.GetAllBelow<MeshRenderer>().Sum(part => (part.FarMesh ?? part.Mesh!).Indices.Length / 3);
            Assert.True(triangles <= 3500, $"{model.Name} has {triangles} triangles");
        });
    }
}
