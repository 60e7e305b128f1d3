namespace Lantern.Forge;

/// <summary>
/// Who and what can be made, by the names that <c>content/world/models.csv</c> uses. A new model is a line here and a row there.
/// </summary>
public static partial class Cast
{
    public static readonly Dictionary<string, ModelRecipe> All =
        new([.. Beginning, .. People, .. Creatures, .. Mounts, .. Worn, .. Prizes, .. Things]);

    /// <summary>The schools, and those who live around Lanternford.</summary>
    private static Dictionary<string, ModelRecipe> Beginning => new()
    {
        ["SwordMan"] = Hero(Outfits.SwordMan), ["SwordWoman"] = Hero(Outfits.SwordWoman),
        ["BladesMan"] = Hero(Outfits.BladesMan), ["BladesWoman"] = Hero(Outfits.BladesWoman),
        ["MageMan"] = Hero(Outfits.MageMan), ["MageWoman"] = Hero(Outfits.MageWoman),
        ["GreatMan"] = Hero(Outfits.GreatMan), ["GreatWoman"] = Hero(Outfits.GreatWoman),

        ["Wolf"] = new BeastRecipe(Beast.Wolf) { Flourish = Flourishes.Claws },
        ["MistWolf"] = new BeastRecipe(Beast.MistWolf) { Flourish = Flourishes.Claws },
        ["Boar"] = new BeastRecipe(Beast.Boar),
        ["LanternGhost"] = new GhostRecipe(GhostLook.Common) { Flourish = Flourishes.Ghost },
        ["StoneGuardian"] = new GuardianRecipe(Warden.Temple) { Flourish = Flourishes.Guardian },
        ["Horse"] = new BeastRecipe(Beast.Horse) { Flourish = Flourishes.Hooves },
        ["Skiff"] = new BoatRecipe(Boats.Skiff) { Flourish = Flourishes.Wake },
        ["Bandit"] = Fighter(Townspeople.Bandit), ["Spearman"] = Fighter(Townspeople.Spearman), ["Chief"] = Fighter(Townspeople.Chief),

        ["Elder"] = Person(Townspeople.Elder), ["Smith"] = Person(Townspeople.Smith), ["Innkeeper"] = Person(Townspeople.Innkeeper),
        ["Healer"] = Person(Townspeople.Healer), ["Trader"] = Person(Townspeople.Trader), ["Guard"] = Person(Townspeople.Guard),
        ["Ferryman"] = Person(Townspeople.Ferryman), ["Child"] = Person(Townspeople.Child), ["Scholar"] = Person(Townspeople.Scholar),
        ["Nun"] = Person(Townspeople.Nun), ["Hunter"] = Person(Townspeople.Hunter), ["LampKeeper"] = Person(Townspeople.LampKeeper),

        ["Fox"] = new BeastRecipe(Beast.Fox) { IsPet = true }, ["LotusLamp"] = new ThingRecipe(Treasures.LotusLamp),

        ["Mint"] = new ThingRecipe(Finds.Mint), ["SnowLotus"] = new ThingRecipe(Finds.SnowLotus),
        ["Mushrooms"] = new ThingRecipe(Finds.Mushrooms), ["Crate"] = new ThingRecipe(Finds.Crate),
        ["Waystone"] = new ThingRecipe(Finds.Waystone),
    };

    private static FigureRecipe Hero(Outfit outfit, params Shimmer[] shimmers) => new(outfit, FigureRole.Hero) { Shimmers = shimmers };

    private static FigureRecipe Fighter(Outfit outfit, float scale = 1, params Shimmer[] shimmers) =>
        new(outfit, FigureRole.Fighter) { Scale = scale, Shimmers = shimmers };

    private static FigureRecipe Person(Outfit outfit, params Shimmer[] shimmers) => new(outfit, FigureRole.Person) { Shimmers = shimmers };
}
