using Lantern.Engine;

namespace Lantern;

/// <summary>Turns what the session reports about the scene into changes of the world.</summary>
public partial class GameMsgReceive : Component
{
    /// <summary>Kind of height effect by monster; filled on first use.</summary>
    public Dictionary<int, int> mPlantScaleDic = [];
}
