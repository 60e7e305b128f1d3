namespace Lantern;

/// <summary>
/// Chooses whose figure can be spared: players before summons before monsters, and the farthest of them. Nobody can fight what he does
/// not see, so the target and bosses stay.
/// </summary>
internal static class CrowdThinner
{
    private const int Boss = 1;

    private static IEnumerable<InterGhost> Ghosts => Global.mInterClient.OrNull()?.mMap?.mGhosts.Values.AsEnumerable() ?? [];

    /// <summary>Players and summons come back with the settings and owners that show them; for monsters nobody else does it.</summary>
    public static void ShowMonsters()
    {
        foreach (var ghost in Ghosts.Where(ghost => ghost.mType == InterGhost.GHOST_TYPE_MONSTER))
        {
            if (FigureOf(ghost) is { isHide: true } figure) figure.mPlayer3DRenderComponent.ShowModel();
        }
    }

    public static void HideOne()
    {
        try
        {
            Choose(Ghosts).OrNull()?.mPlayer3DRenderComponent.HideModel(true);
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
            var itsRank = RankOf(ghost);
            if (itsRank == 0 || itsRank < rank) continue;
            if (FigureOf(ghost) is not { CanBeHidden: true } figure || figure == DisplayMap.mTarget!.AttackTarget) continue;
            var place = DisplayMap.mTarget.Node.Position;
            var itsDistance = DisplayMap.CalPointDistance(ghost.mX, ghost.mY, place.X, place.Z);
            if (choice && itsRank == rank && itsDistance <= distance) continue;
            (choice, rank, distance) = (figure, itsRank, itsDistance);
        }
        return choice;
    }

    private static Player3D? FigureOf(InterGhost ghost) => DisplayMap.mLayerMid?.find_object(ghost.mID) as Player3D;

    private static int RankOf(InterGhost ghost) => ghost.mType switch
    {
        InterGhost.GHOST_TYPE_PLAYER => 3,
        InterGhost.GHOST_TYPE_SLAVE => 2,
        InterGhost.GHOST_TYPE_MONSTER when (ghost.mTeXiao & Boss) == 0 => 1,
        _ => 0,
    };
}
