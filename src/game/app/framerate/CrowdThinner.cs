namespace Lantern;

/// <summary>Chooses whose figure can be spared: players before summons before monsters, and the farthest of them.</summary>
internal static class CrowdThinner
{
    public static void HideOne()
    {
        if (Global.mInterClient.OrNull()?.mMap?.mGhosts is not { Count: > 0 } ghosts) return;
        try
        {
            Choose(ghosts.Values).OrNull()?.mPlayer3DRenderComponent.HideModel(true);
        }
        catch (Exception error)
        {
            LoggerHelper.Error(error.Message);
        }
    }

    private static Player3D? Choose(IEnumerable<InterGhost> ghosts)
    {
        Player3D? choice = null;
        var (rank, distance) = (0, 0f);
        foreach (var ghost in ghosts)
        {
            var itsRank = RankOf(ghost.mType);
            if (itsRank == 0 || itsRank < rank) continue;
            if (DisplayMap.mLayerMid?.find_object(ghost.mID) is not Player3D figure || !figure.CanBeHidden) continue;
            var place = DisplayMap.mTarget!.Node.Position;
            var itsDistance = DisplayMap.CalPointDistance(ghost.mX, ghost.mY, place.X, place.Z);
            if (choice && itsRank == rank && itsDistance <= distance) continue;
            (choice, rank, distance) = (figure, itsRank, itsDistance);
        }
        return choice;
    }

    private static int RankOf(int type) => type switch
    {
        InterGhost.GHOST_TYPE_PLAYER => 3,
        InterGhost.GHOST_TYPE_SLAVE => 2,
        InterGhost.GHOST_TYPE_MONSTER => 1,
        _ => 0,
    };
}
