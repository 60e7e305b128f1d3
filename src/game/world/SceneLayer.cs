using Lantern.Engine;

namespace Lantern;

/// <summary>What cameras, lights and rays tell apart, by the names that assets and scripts use.</summary>
public enum SceneLayer
{
    Default = 0,
    Game = 1,
    Map = 2,
    MapCollider = 3,
    BodyShadow = 4,
    MASKEFFECT = 5,
    /// <summary>The interface.</summary>
    Pane = Ui.Layer,
}
