namespace Lantern.Practice;

/// <summary>The Jade Pagoda. Its floors unlock innate skills, which hear of them as deeds.</summary>
public sealed class Tower : Ladder
{
    private const int Chart = 111;

    public override int Function => 1170;

    protected override int Type => 101;

    protected override string Map => "tower";

    protected override string Waves => "tower";

    protected override int Guardians => 5;

    protected override int Resets => 1;

    protected internal override void Start() => World.Get<Charts>().Add(Chart, player => Best(player));
}
