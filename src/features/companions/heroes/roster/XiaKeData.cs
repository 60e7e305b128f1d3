namespace Lantern;

/// <summary>A hero on the roster. One without a record has not been won yet.</summary>
public sealed class XiaKeData
{
    public const int Locked = 0, Active = 1, CanGrow = 2, CanActivate = 3;

    public int heroId;
    public hero.HeroDataNode? heroDataNode;
    public int activeState;
    public int aptitude;
    public int heroQuality;
}
