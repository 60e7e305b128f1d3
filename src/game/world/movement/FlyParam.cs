namespace Lantern;

/// <summary>Where the player wants to be at once, and how long the bar runs before he goes.</summary>
public sealed class FlyParam(string mapName = "", float x = 0, float y = 0, int level = 0, string npcID = "", int type = 0)
{
    private const float Cancelled = -1;

    public string mapName = mapName;
    public float x = x;
    public float y = y;
    public int level = level;
    public string npcID = npcID;
    public int type = type;

    /// <summary>Seconds; below 0 the journey was called off.</summary>
    public float flyTime;

    public static FlyParam CreateCancelParam() => new() { flyTime = Cancelled };
}
