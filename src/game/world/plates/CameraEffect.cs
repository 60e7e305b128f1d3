using Lantern.Engine;

namespace Lantern;

/// <summary>What covers the world while one map gives way to the next.</summary>
public partial class CameraEffect : Component
{
    public bool showLoading;
    public void DestroyMapLoading() { }
    public void GreetLater(string name, Player3D npc) { }
}

/// <summary>The banner with the name of a map.</summary>
public partial class MapCrossNameShowView : Component;
