namespace Lantern;

/// <summary>Looks for the nearest plant of the wanted kind and goes there.</summary>
public abstract class PlantFinder : Component
{
    private const float Near = 0.5f;

    public float mCollectTime;

    /// <summary>Seconds that it takes, and that have passed.</summary>
    public float mPlantTime;
    public float mUpdateTime;

    /// <summary>The player stands next to a plant.</summary>
    public bool isNear;

    protected static Player3DMain? Player => DisplayMap.mTarget.OrNull();

    protected static InterMap? Map => Global.mInterClient.OrNull()?.mMap;

    /// <summary>The button stays, wherever the player stands.</summary>
    protected virtual bool IsGathering => DisplayMap.mIsCollecting;

    public void OnNotifyNearbyPlantStatus(object? param)
    {
        isNear = param is uint and not 0;
        if (isNear) ShowButton(true);
        if (IsGathering) return;
        if (isNear) ShowShare(0);
        else ShowButton(false);
    }

    public void StartToCollectPlant()
    {
        if (!Player) return;
        if (FindNearestTarget(DisplayMap.mLastFindTargetName) is { mType: InterGhost.GHOST_TYPE_PLANT } plant) CollectPlant(plant);
    }

    public InterGhost? FindNearestTarget(string id)
    {
        LoggerHelper.Debug("测试idFindNearestTarget------------------->>> id:" + id);
        if (Map is not { } map || Player is not { } player) return null;
        return map.mGhosts.Values.Where(ghost => ghost.mUniqueID == id && ghost.mDead != 1).MinBy(ghost => Away(player, ghost));
    }

    /// <summary>Walks there first, if need be; the end of that walk asks the server.</summary>
    public void CollectPlant(InterGhost plant)
    {
        if (Player is not { } player) return;
        player.AttackTarget = DisplayMap.mLayerMid?.find_object(plant.mID);
        DisplayMap.mLastFindTargetID = plant.mID;
        if (Away(player, plant) > Near) player.AutoGotoNavPosHasDis(plant.mX, plant.mY, 0.02f);
        else Gather();
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected abstract void Gather();

    protected abstract void ShowButton(bool show);

    protected abstract void ShowShare(float share);

    /// <summary>Once a second, until a plant is chosen.</summary>
    protected void Search()
    {
        if (!DisplayMap.mIsCollecting || Player is { AttackTarget: { Destroyed: false } }) return;
        mCollectTime += Clock.Delta;
        if (mCollectTime < 1) return;
        mCollectTime = 0;
        StartToCollectPlant();
    }

    private static float Away(Player3DMain player, InterGhost ghost) =>
        DisplayMap.CalPointDistance(player.GetTransformX(), player.GetTransformZ(), ghost.mX, ghost.mY);
}
