using Lantern.Engine;

namespace Lantern;

public partial class GameMsgReceive
{
    public void CleanPlayerItem()
    {
        otherPlayerParent.OrNull()?.DestroyChildren();
        dropItemParent.OrNull()?.DestroyChildren();
    }
}

/// <summary>What the camera does while one map gives way to the next.</summary>
public partial class CameraEffect : Component
{
    public void DestroyMapLoading() => Enabled = false;
}

/// <summary>The banner with the name of a map.</summary>
public partial class MapCrossNameShowView : Component;
