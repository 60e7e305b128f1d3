namespace Lantern.Forge;

/// <summary>Who and what can be made, by the names that <c>content/world/models.csv</c> uses. A new model is a line here and a row there.</summary>
public static class Cast
{
    public static readonly Dictionary<string, ModelRecipe> All = new()
    {
        ["SwordMan"] = Hero(Outfits.SwordMan), ["SwordWoman"] = Hero(Outfits.SwordWoman),
        ["BladesMan"] = Hero(Outfits.BladesMan), ["BladesWoman"] = Hero(Outfits.BladesWoman),
        ["MageMan"] = Hero(Outfits.MageMan), ["MageWoman"] = Hero(Outfits.MageWoman),
        ["GreatMan"] = Hero(Outfits.GreatMan), ["GreatWoman"] = Hero(Outfits.GreatWoman),

        ["Wolf"] = new BeastRecipe(Beast.Wolf), ["MistWolf"] = new BeastRecipe(Beast.MistWolf), ["Boar"] = new BeastRecipe(Beast.Boar),
        ["Horse"] = new BeastRecipe(Beast.Horse), ["LanternGhost"] = new GhostRecipe(), ["StoneGuardian"] = new GuardianRecipe(),
        ["Bandit"] = Fighter(Townspeople.Bandit), ["Spearman"] = Fighter(Townspeople.Spearman), ["Chief"] = Fighter(Townspeople.Chief),

        ["Elder"] = Person(Townspeople.Elder), ["Smith"] = Person(Townspeople.Smith), ["Innkeeper"] = Person(Townspeople.Innkeeper),
        ["Healer"] = Person(Townspeople.Healer), ["Trader"] = Person(Townspeople.Trader), ["Guard"] = Person(Townspeople.Guard),
        ["Ferryman"] = Person(Townspeople.Ferryman), ["Child"] = Person(Townspeople.Child), ["Scholar"] = Person(Townspeople.Scholar),
        ["Nun"] = Person(Townspeople.Nun), ["Hunter"] = Person(Townspeople.Hunter), ["LampKeeper"] = Person(Townspeople.LampKeeper),

        ["Mint"] = new ThingRecipe(Finds.Mint), ["SnowLotus"] = new ThingRecipe(Finds.SnowLotus),
        ["Mushrooms"] = new ThingRecipe(Finds.Mushrooms), ["Crate"] = new ThingRecipe(Finds.Crate),
    };

    private static FigureRecipe Hero(Outfit outfit) => new(outfit, FigureRole.Hero);

    private static FigureRecipe Fighter(Outfit outfit) => new(outfit, FigureRole.Fighter);

    private static FigureRecipe Person(Outfit outfit) => new(outfit, FigureRole.Person);
}
