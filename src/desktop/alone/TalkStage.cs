using Lantern.Engine;

namespace Lantern;

/// <summary>The character walks up to the elder and speaks to him.</summary>
internal sealed class TalkStage : IStage
{
    private const int Elder = 10001;
    private const float Near = 2;

    private bool asked;

    public string Name => "talk";

    public string Panel => "npctalkpanel";

    public string? After => "world";

    public bool Reached => NpcTalkPanelView.Instance is { Destroyed: false, objContent.Active: true };

    public string Waiting => "the elder to answer";

    public void Step()
    {
        if (asked || DisplayMap.mTarget is not { Destroyed: false, mFinding: false } player) return;
        if (Global.mInterClient is not { Destroyed: false } session) return;
        var elder = session.mMap.mGhosts.Values.First(ghost => ghost.mNpcDefId == Elder);
        asked = DisplayMap.CalPointDistance(player.GetTransformX(), player.GetTransformZ(), elder.mX, elder.mY) <= Near + 1;
        if (asked) session.NpcTalk((int)elder.mID, "100", 0, 0);
        else player.AutoGoToNavPos(new(elder.mX, 0, elder.mY), Near);
    }
}
