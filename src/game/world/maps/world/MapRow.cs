namespace Lantern;

/// <summary>A line of the list beside the map.</summary>
public sealed class MapRow
{
    /// <summary>0 monsters, 1 somebody to talk to, 2 a way out.</summary>
    public int type;

    /// <summary>0 for none.</summary>
    public int level;
    public string name = "";
    public float posx;
    public float posy;
    public int defID;

    /// <summary>1 to 3 are bosses.</summary>
    public int monsterType;
    public int country;

    public bool IsBoss => monsterType is >= 1 and <= 3;
}
