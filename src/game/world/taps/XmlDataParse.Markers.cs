using System.Numerics;

namespace Lantern;

/// <summary>Where several stand close together, a tap shows their names to choose from.</summary>
public partial class XmlDataParse
{
    private const int MostMarkers = 6;
    private const float Column = 142;
    private const float HalfRow = 40;
    private const float SideMargin = 100;
    private const float EdgeMargin = 40;
    private const string PlayerMarker = "GameController/PlayerTargetItem";
    private const string NpcMarker = "GameController/NpcTargetItem";

    public readonly List<InterGhost> mTargetList = [];
    public Node? mPlayerTargetPref;
    public Node? mNpcTargetPref;

    private static Node? Shown => Global.uiMsgReceive.OrNull()?.mTargetPrefPanel;

    public void ShowTargetItem(Vector2 pt)
    {
        DisplayMap.mLastFindTargetID = 0;
        DisplayMap.mLastFindTargetName = "";
        DisplayMap.ResetLastFindData();
        DisplayMap.mTarget.OrNull()?.StopAutoGotoLogic();
        if (!Shown) return;
        if (!mPlayerTargetPref) mPlayerTargetPref = Template(PlayerMarker);
        if (!mNpcTargetPref) mNpcTargetPref = Template(NpcMarker);
        foreach (var (i, ghost) in mTargetList.Index())
        {
            if (ghost.mType == InterGhost.GHOST_TYPE_SLAVE) continue;
            var template = ghost.mType == InterGhost.GHOST_TYPE_NPC ? mNpcTargetPref : mPlayerTargetPref;
            if (!template) continue;
            var marker = template.Copy(Shown);
            marker.SetActive(true);
            marker.LocalPosition = new Vector3(PlaceOf(i, mTargetList.Count), -100);
            marker.OnClick(SelectPlayerTarget);
            marker.Get<PlayerTargetItem>().OrNull()?.SetData(ghost);
            marker.Get<NpcTargetItem>().OrNull()?.SetData(ghost);
        }
        var at = Ui.Camera.ScreenToWorld(pt);
        Shown.Position = at with { Z = Shown.Position.Z };
        KeepOnScreen(Shown);
    }

    /// <summary>Two or three side by side, in one row or two.</summary>
    public static Vector2 PlaceOf(int i, int count)
    {
        var columns = count > 4 ? 3 : 2;
        var x = i % columns * Column - (columns - 1) * Column / 2;
        return new Vector2(x, count <= 2 ? 0 : i < columns ? HalfRow : -HalfRow);
    }

    public void SelectPlayerTarget(Node? sender)
    {
        if (sender && mGameMsg) mGameMsg.NpcTalkOver();
        if (sender && sender.Get<PlayerTargetItem>() is { } marker) Choose(marker.mID);
        else if (sender && sender.Get<NpcTargetItem>() is { } npc) Visit(npc.mID);
        ClearTargetSelect(false);
    }

    public static void ClearTargetSelect(bool gc_clean)
    {
        mInstance.OrNull()?.mTargetList.Clear();
        foreach (var marker in Shown.OrNull()?.Children.ToArray() ?? []) marker.Destroy();
        if (gc_clean) Global.GC_Unload();
    }

    private void Choose(uint id)
    {
        if (DisplayMap.mLayerMid?.find_object(id) is not { Destroyed: false } one || !DisplayMap.mTarget) return;
        if (one.mObjectType == InterGhost.GHOST_TYPE_PLAYER) MsgDispatch.SendMsg(LocalMsgType.OPEN_OTHER_PANEL, id);
        DisplayMap.mMonTarget = id;
        PointerHander(false, Vector2.Zero, id);
        DisplayMap.mTarget.AttackTarget = one;
    }

    /// <summary>The same as a tap on somebody who stands alone.</summary>
    private void Visit(uint id)
    {
        if (DisplayMap.mTarget is not { Destroyed: false } player || Global.mInterClient is not { Destroyed: false } session) return;
        if (DisplayMap.mLayerMid?.find_object(id) is not { Destroyed: false } one) return;
        if (session.mMap.Ghost(id) is { } ghost) Take(player, session, one, ghost);
    }

    private static Node? Template(string path) => Resources.Has(path) ? Resources.Load<Node>(path) : null;

    private static void KeepOnScreen(Node markers)
    {
        var half = Global.mRTAnchor is { Destroyed: false } corner ? corner.Node.LocalPosition : new Vector3(640, 360, 0);
        var place = markers.LocalPosition;
        markers.LocalPosition = place with
        {
            X = Math.Clamp(place.X, SideMargin - half.X, half.X - SideMargin),
            Y = Math.Clamp(place.Y, EdgeMargin - half.Y, half.Y - EdgeMargin),
        };
    }
}
