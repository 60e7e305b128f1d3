namespace Lantern;

/// <summary>Nothing on the ground may keep him for ever.</summary>
public partial class HookController
{
    private const float LongestWalk = 3;
    private const float LongestWait = 1;

    /// <summary>What he asked for last.</summary>
    public uint mLastPickUpItemID;

    private DelayedCall? walk;

    /// <summary>He walks to a thing; after a while he gives up.</summary>
    public void FetchItem()
    {
        DisplayMap.mIsPickUpItem = true;
        walk?.Cancel();
        walk = After(LongestWalk, ResetPickItem);
    }

    /// <summary>He asked for a thing; when it still lies there a little later, the server may think him elsewhere.</summary>
    public void WaitForItem(uint item)
    {
        mLastPickUpItemID = item;
        if (DisplayMap.mUpdatePos) return;
        DisplayMap.mUpdatePos = true;
        After(LongestWait, CheckItemExist);
    }

    public void ResetPickItem() => DisplayMap.mIsPickUpItem = false;

    public void CheckItemExist()
    {
        if (Global.mInterClient.OrNull() is not { } session || session.mMap.Ghost(mLastPickUpItemID) is null)
        {
            // Nothing to report, so the next thing may be waited for again.
            DisplayMap.mUpdatePos = false;
            return;
        }
        ForgetRoad();
        DisplayMap.mPickUpItemID = 0;
        if (Player is { } player) session.MainPlayerLocalPosition(player.GetTransformX(), player.GetTransformZ(), player.Direction);
    }
}
