namespace InterMsg;

/// <summary>The map that the player is on, and everything that the server has shown of it.</summary>
public partial class InterMap
{
    public string mMap_ID = "";
    public string? mLastMap_ID;

    /// <summary>Two maps with the same file share their scene.</summary>
    public string? mMapFile;
    public string? mLastMapFile;
    public string? mName;
    public int mMiniMapID = -1;
    public int mWeather = -1;
    public int mMaskType;
    public int mLine = 1;

    /// <summary>Attack modes that are allowed here.</summary>
    public List<int> pkMode = [];
    public bool mRunMonster;
    public bool mRunPlayer;
    public int mOptionPKProhibit;
    public int mOptionPKAllow;
    public int mOptionAutoAlive;
    public int mNotmount;
    public bool mIsShowPlayerHead = true;

    /// <summary>Objects by their number as text.</summary>
    public Dictionary<string, InterGhost> mGhosts = [];

    /// <summary>Players that were looked at, by their number.</summary>
    public Dictionary<uint, InterGhost> mMiniGhosts = [];
    public Dictionary<string, InterGhost> TeamGhosts = [];

    public List<InterMapConn>? mConn;
    public Dictionary<int, InterMapSafeArea> mSafeArea = [];
    public List<InterMapMiniNpc> mMiniNpc = [];

    /// <summary>Cells of barriers that come and go, by y + 10000 x.</summary>
    public Dictionary<int, InterMapBlockFlagPos> mMapStopBlockPos = [];

    /// <summary>The object of that number; null while the server has not shown it.</summary>
    public InterGhost? Ghost(uint id)
    {
        Span<char> text = stackalloc char[10];
        id.TryFormat(text, out var length);
        return mGhosts.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(text[..length], out var ghost) ? ghost : null;
    }

    /// <summary>The object of that number, made when it is not there yet: what is told of it early is not lost.</summary>
    public InterGhost NeedGhost(uint id)
    {
        if (Ghost(id) is { } known) return known;
        var ghost = new InterGhost { mID = id };
        mGhosts[id.ToString()] = ghost;
        return ghost;
    }
}

/// <summary>A way from one map to another.</summary>
public sealed class InterMapConn
{
    public string? mMapID;
    public float mFromX;
    public float mFromY;
    public string? mDesMapID;
    public string? mDesMapName;
    public float mDesX;
    public float mDesY;
    public int mSize;
    public int mNeedLevel;
}

public sealed class InterMapSafeArea
{
    public int mX;
    public int mY;
}

public sealed class InterMapBlockFlagPos
{
    public int mKey;
    public int mX;
    public int mY;
}
