namespace Lantern;

/// <summary>Some things look different in builds that a shop examines.</summary>
public sealed class BuffSongShen : Component
{
    public List<Node> objNormalList = [];
    public List<Node> objSongShenList = [];

    protected override void OnFirstFrame()
    {
        Switch();
        // Made before the tables were read, it could not know yet.
        if (!AssetsManager.FinishParseJsonDB) MsgDispatch.AddListener(LocalMsgType.UPDATE_CHECK_COMPLETE, Again);
    }

    protected override void OnDestroy() => MsgDispatch.RemoveListener(LocalMsgType.UPDATE_CHECK_COMPLETE, Again);

    private void Again(object? param) => Switch();

    private void Switch()
    {
        // From the table itself: the ground learns of it only when a character enters.
        var review = JsonDB.Get_client_configDB(1)?._is_songshen == 1;
        var (shown, hidden) = review ? (objSongShenList, objNormalList) : (objNormalList, objSongShenList);
        foreach (var node in hidden) node.QXHide();
        foreach (var node in shown) node.QXShow();
    }
}
