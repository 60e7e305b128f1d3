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

        ["Wolf"] = new BeastRecipe(Beast.Wolf) { Flourish = Flourishes.Claws }, ["MistWolf"] = new BeastRecipe(Beast.MistWolf) { Flourish = Flourishes.Claws },
        ["Boar"] = new BeastRecipe(Beast.Boar),
        ["LanternGhost"] = new GhostRecipe { Flourish = Flourishes.Ghost }, ["StoneGuardian"] = new GuardianRecipe { Flourish = Flourishes.Guardian },
        ["Horse"] = new BeastRecipe(Beast.Horse) { Flourish = Flourishes.Hooves }, ["Skiff"] = new SkiffRecipe { Flourish = Flourishes.Wake },
        ["Bandit"] = Fighter(Townspeople.Bandit), ["Spearman"] = Fighter(Townspeople.Spearman), ["Chief"] = Fighter(Townspeople.Chief),

        ["Elder"] = Person(Townspeople.Elder), ["Smith"] = Person(Townspeople.Smith), ["Innkeeper"] = Person(Townspeople.Innkeeper),
        ["Healer"] = Person(Townspeople.Healer), ["Trader"] = Person(Townspeople.Trader), ["Guard"] = Person(Townspeople.Guard),
        ["Ferryman"] = Person(Townspeople.Ferryman), ["Child"] = Person(Townspeople.Child), ["Scholar"] = Person(Townspeople.Scholar),
        ["Nun"] = Person(Townspeople.Nun), ["Hunter"] = Person(Townspeople.Hunter), ["LampKeeper"] = Person(Townspeople.LampKeeper),

        ["CraneWings"] = new WingsRecipe(0xF4F4EE, 0x46506A, 0), ["PhoenixWings"] = new WingsRecipe(0xD8452E, 0xFFC24A, 0.55f),
        ["NightWings"] = new WingsRecipe(0x3A3B66, 0x8FD8FF, 0.6f),
        ["RedCloak"] = new CloakRecipe(0xA8262C, 0xE0B25A), ["PineCloak"] = new CloakRecipe(0x24584C, 0xD9E2D0),
        ["Fox"] = new BeastRecipe(Beast.Fox), ["LotusLamp"] = new ThingRecipe(Treasures.LotusLamp),

        ["Mint"] = new ThingRecipe(Finds.Mint), ["SnowLotus"] = new ThingRecipe(Finds.SnowLotus),
        ["Mushrooms"] = new ThingRecipe(Finds.Mushrooms), ["Crate"] = new ThingRecipe(Finds.Crate),
        ["Waystone"] = new ThingRecipe(Finds.Waystone),
    };

    private static FigureRecipe Hero(Outfit outfit) => new(outfit, FigureRole.Hero);

    private static FigureRecipe Fighter(Outfit outfit) => new(outfit, FigureRole.Fighter);

    private static FigureRecipe Person(Outfit outfit) => new(outfit, FigureRole.Person);
}
