using Lantern.Engine;

namespace Lantern;

public partial class GameMsgReceive
{
    public List<object> MeetList = [];

    /// <summary>Where other players and dropped things hang.</summary>
    public Node? OtherPlayers;
    public Node? MapItems;

    public void CleanPlayerItem()
    {
        OtherPlayers.OrNull()?.DestroyChildren();
        MapItems.OrNull()?.DestroyChildren();
    }
}

/// <summary>What the camera does while one map gives way to the next.</summary>
public partial class CameraEffect : Component
{
    public void DestroyMapLoading() => Enabled = false;
}

/// <summary>The banner with the name of a map.</summary>
public partial class MapCrossNameShowView : Component;
