namespace Lantern.Practice;

/// <summary>The Star Palace, hall after hall.</summary>
public sealed class Palace : Ladder
{
    public override int Function => 1171;

    protected override int Type => 102;

    protected override string Map => "palace";

    protected override string Waves => "palace";

    protected override int Guardians => 5;
}
