namespace Lantern.Practice;

/// <summary>The Jade Pagoda. Its floors unlock innate skills, which hear of them as deeds.</summary>
public sealed class Tower() : Ladder(1170, 101, "tower", "tower", guardians: 5)
{
    private const int Chart = 111;

    protected override int Resets => 1;

    protected internal override void Start() => World.Get<Charts>().Add(Chart, player => Best(player), player => player.Level);
}
