namespace Lantern;

/// <summary>A block for scripts: a character between his gear, and places for what is known of him.</summary>
public sealed partial class ViewingPlayerInfoPanelView : CustomBehavior
{
    public PubPlayerShowData? playerShowData;

    protected override void OnFirstFrame()
    {
        var himself = new PubPlayerShowParam(Node, true, null, 0, true, true, true);
        playerShowData = Global.uiMsgReceive.OrNull()?.ShowPubPlayerShowPrefab(himself);
        if (playerShowData) UIManager.GetInstance().ChangeInternalLayer(playerShowData.Node, 1, 0);
    }
}
