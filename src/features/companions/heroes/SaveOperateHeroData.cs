namespace LogicLibrary;

/// <summary>How a hero was when the player asked for his next level or star.</summary>
public sealed class SaveOperateHeroData
{
    public const int Star = 1, Level = 2;

    public int operateType;
    public int heroId;
    public int nStar;
    public int nLevel;
}
