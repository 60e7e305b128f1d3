/*
 * Switches swimming, sitting and gathering on and off, and sets off greetings. Each change keeps
 * its flag here, and tells the renderer and, where it has a part in it, the figure, if that has
 * come. CheckInSwim holds the place he is in against the swimming state and calls BeginSwim or
 * EndSwim, which return early when there is nothing to change, so it can be called again and
 * again.
 */
namespace Lantern;

// What else people do: swim, sit, gather, greet.
public partial class Player3D
{
    private const int LongestWaitToGreet = 4;

    public bool isSwim;
    public bool mIsSitting;
    public bool mIsCollect;
    public int collectingPlantId;

    /// <summary>Wet feet are enough.</summary>
    public bool CheckInSwim()
    {
        if (mObjectType is not (InterGhost.GHOST_TYPE_PLAYER or InterGhost.GHOST_TYPE_THIS)) return false;
        if (checkIdSwim) BeginSwim();
        else EndSwim();
        return checkIdSwim;
    }

    public void BeginSwim()
    {
        // A swimmer whose figure is not in a swimming movement goes through it all again, so one
        // that came late is made to swim too.
        if (isSwim && (!Body || Body.IsInSwimAni())) return;
        // While the figure is hidden the flag stays as it was, and a later call can still begin.
        if (mPlayer3DRenderComponent.playerRoot is { Destroyed: false, ActiveSelf: false }) return;
        isSwim = true;
        mPlayer3DRenderComponent.FinishMounting();
        mPlayer3DRenderComponent.SetSwimEffect(true, 0);
        if (Body) Body.BeginSwim();
        TakeBoat();
        Swimming();
    }

    public void EndSwim()
    {
        if (!isSwim) return;
        mPlayer3DRenderComponent.SetSwimEffect(false, 0);
        // Has to change before Swimming, which reads it to bring the pet back.
        isSwim = false;
        if (Body) Body.EndSwim();
        DownMount3D();
        mPlayer3DRenderComponent.LeaveBoat();
        Swimming();
    }

    public void CheckDressShip()
    {
        if (checkIdSwim && mObjectType is InterGhost.GHOST_TYPE_PLAYER or InterGhost.GHOST_TYPE_THIS) TakeBoat();
    }

    public void BeginSitting() => Sit(true);

    public void CanelSitting() => Sit(false);

    public void BeginCollect()
    {
        if (Body) Body.BeginCollect();
        mIsCollect = true;
        mPlayer3DRenderComponent.ShowCollectingEffect(true);
    }

    public void EndCollect()
    {
        if (Body) Body.EndCollect();
        mIsCollect = false;
        mPlayer3DRenderComponent.ShowCollectingEffect(false);
    }

    /// <summary>People don't all greet at once.</summary>
    public void AutoGreet()
    {
        var wait = new QXRandom();
        // Five entries of equal weight, for waits of 0 to 4 seconds.
        for (var seconds = 0; seconds <= LongestWaitToGreet; seconds++) wait.Add(1, seconds);
        DelayToBeginGreet((int)wait.MakeResult()!);
    }

    /// <summary>
    /// The figure is looked up when the wait is over, and nobody greets if it has gone by then.
    /// </summary>
    public void DelayToBeginGreet(int seconds) => After(seconds, () => Body.OrNull()?.Greet());

    public void ShowDropEffect(int mCloth)
    {
        if (UtilPlayer3DHelper.NeedShowSpecialEffectPlantClothID(mCloth)) mPlayer3DRenderComponent.ShowSpecialPlantEffect();
        else mPlayer3DRenderComponent.ShowPlantEffect();
    }

    private void Swimming()
    {
        mPlayer3DRenderComponent.OnSettingPetActive(!isSwim);
        mPlayer3DRenderComponent.RefreshParts();
    }

    private void TakeBoat()
    {
        // Without a ship he gets off his mount and swims by himself.
        if (mShipId < 1)
        {
            DownMount3D();
            return;
        }
        UtilPlayer3DHelper.ForceRenderChangeByMap(this);
        // A ship is worn in the place of a mount, and so Dress refuses it to somebody who is
        // escorting.
        Dress(Player3DLoadRenderComponent.Mount, mShipId);
    }

    private void Sit(bool down)
    {
        mIsSitting = down;
        mPlayer3DRenderComponent.Drink(down);
    }
}
