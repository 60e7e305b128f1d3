namespace Lantern;

public sealed class HeroesDetailSheetView : CustomBehavior
{
    /// <summary>The answer opens his page.</summary>
    public override void Init(object? param) => ToServer.Hero.OneHero(new() { nHeroId = 1 });
}
