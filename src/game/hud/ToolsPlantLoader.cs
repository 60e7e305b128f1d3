using Lantern.Engine;

namespace Lantern;

/// <summary>Gathers plants and shows how far the player has got.</summary>
public partial class ToolsPlantLoader : Component
{
    public bool mShowLoading;

    public void ShowLoadingProcess() { }

    public void StopLoading() { }

    public void StartToCollectPlant() { }

    public void SendCollectMsgToServer() { }
}
