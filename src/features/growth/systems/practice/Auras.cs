namespace Lantern.Practice;

public sealed class MagicArray : Aura
{
    public override int Function => 1039;

    protected internal override string AskedAs => "matrix";

    protected override int System => 300;

    protected override int Begun => 13;
}

public sealed class Footprint : Aura
{
    public override int Function => 1146;

    protected internal override string AskedAs => "step";

    protected override int System => 401;

    protected override int Begun => 6;
}

/// <summary>The only one that others see.</summary>
public sealed class SoulRing : Aura
{
    private const int Worn = 407;

    public override int Function => 1270;

    protected internal override string AskedAs => "jade";

    protected override int System => 410;

    protected override int Window => 108;

    protected override int[] KnownAs => [Worn, System];

    protected override int Begun => 10;

    /// <summary>Its skills are asked for under a name of their own.</summary>
    [Answer("HunHuan", 108)]
    private void LearnRing(Player player, funcsystem.C_S_UpgradeSkill ask) => Learn(player, ask.nSkillTypeID);

    protected internal override void AddLooks(Player player, IDictionary<int, int> looks) => looks[Worn] = Row(player)._avata;

    protected internal override void Opened(Player player, int function)
    {
        if (function == Function) player.ShowLooks();
    }

    protected override void GradeChanged(Player player) => player.ShowLooks();
}

public sealed class Shield : Aura
{
    public override int Function => 1271;

    protected internal override string AskedAs => "cloak";

    protected override int System => 408;

    protected override int Window => 109;

    protected override int Begun => 2;

    protected override bool IsTaught => false;
}
