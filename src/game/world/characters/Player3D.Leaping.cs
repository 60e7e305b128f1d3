/*
 * Takes characters through a leap, whose place lists one or more bounds. The player's own starts
 * in CheckIsTriggerLeap and goes on to PlayerLeap; that of others starts in HandleActionLeap, and
 * the figure calls back OnLeapCallBack. NextLeap sets up a bound, FlyTo flies it step by step, and
 * at its end CheckHasNextLeap starts another or finishes. Between those calls itemdata,
 * itemdataIndex and leapOtherData hold how far he has come, until EndLeap clears them.
 */
using System.Numerics;

namespace Lantern;

/// <summary>A leap as the server is asked for it, and as it tells of it.</summary>
public sealed class LeapParam
{
    public float startX;
    public float startY;
    public float endX;
    public float endY;

    /// <summary>The place to leap from, see <see cref="JsonDB.jumpmapDBDict"/>.</summary>
    public int type;

    /// <summary>
    /// Anything but a LeapParam is read by the names of these fields, so renaming one changes the
    /// key that is looked for.
    /// </summary>
    public static LeapParam Of(object param) => param as LeapParam ?? new LeapParam
    {
        startX = BusParam.Get<float>(param, nameof(startX)), startY = BusParam.Get<float>(param, nameof(startY)),
        endX = BusParam.Get<float>(param, nameof(endX)), endY = BusParam.Get<float>(param, nameof(endY)),
        type = BusParam.Get<int>(param, nameof(type)),
    };
}

// Over gaps and up to heights, in one bound or several.
public partial class Player3D
{
    private const float FootStop = 2;

    public bool IsLeap;

    /// <summary>Goes on to where he was going, now that he has landed.</summary>
    public bool leapNext;
    public Node? leapEffect;
    public Node? endLeapEffect;

    /// <summary>Where the player was going before he leapt.</summary>
    protected Vector2? afterLeap;

    private jumpmapDB? itemdata;
    private int itemdataIndex;
    private LeapParam? leapOtherData;

    /// <summary>
    /// -1 where he has no goal to go on to.
    /// </summary>
    public float moveFinalLeapX => afterLeap?.X ?? -1;

    public float moveFinalLeapZ => afterLeap?.Y ?? -1;

    /// <summary>
    /// True when he is free: neither in a leap nor on his way on after one.
    /// </summary>
    public bool CheckIsLeapState() => !IsLeap && !leapNext;

    /// <summary>Whoever walks onto a place to leap from leaps.</summary>
    public void CheckIsTriggerLeap()
    {
        if (this is not Player3DMain player) return;
        if (DisplayMap.IsLeapPoint(GetTransformX(), GetTransformZ()) is not (>= 1 and var id)) return;
        if (JsonDB.Get_jumpmapDB(id) is not { } place) return;
        StopMove();
        // Set before the effects are asked for, because LoadLeapEffectComplete hides its effect
        // when no leap is under way.
        IsLeap = true;
        ShowLeapEffects();
        var (from, to) = (Ground, place._donwplot);
        var leap = new LeapParam { startX = from.X, startY = from.Y, endX = to.X, endY = to.Y, type = id };
        player.PlayerLeap(new UtilUseSkillParam { skillType = UtilUseSkillParam.Leap, OtherParam = leap }, place);
    }

    public void ServerLeap(object param) => HandleActionLeap(param);

    public void HandleActionLeap(object param)
    {
        if (mIsMain) return;
        DownMount3D();
        var leap = LeapParam.Of(param);
        // Without a figure, or a first bound in the table, the leap of somebody else is not shown.
        if (!Body || JsonDB.Get_jumpmapDB(leap.type) is not { _jumpAniID: [var first, ..] }) return;
        var use = new UtilUseSkillParam { isReq = false, OtherParam = leap };
        if (!Body.Leap(use, OnLeapCallBack, JsonDB.Get_jumpmapdataDB(first))) BreakOffLeap();
    }

    public void OnLeapCallBack(UtilUseSkillParam usp)
    {
        if (usp.OtherParam is not LeapParam leap) return;
        (leapOtherData, itemdata, itemdataIndex) = (leap, JsonDB.Get_jumpmapDB(leap.type), 0);
        IsLeap = true;
        NextLeap(usp);
    }

    /// <summary>Begins the next bound.</summary>
    public void NextLeap(UtilUseSkillParam usp)
    {
        // No row, because the list is at its end or the table lacks it, ends the leap.
        if (itemdata is null || RowAt(itemdataIndex) is not { } row)
        {
            EndLeap();
            return;
        }
        // A bound starts where the one before it ended, and the first at the place's own starting
        // point. The row before is sure to exist, since the index moves on just after a row was
        // found.
        var from = itemdataIndex == 0 ? itemdata._turnplot : RowAt(itemdataIndex - 1)!._donwplot;
        // While he is in the air the index points at the bound to come, which CheckHasNextLeap
        // looks up on landing.
        itemdataIndex++;
        var ground = GameRecastManager._instance;
        BeginBound(row, ground.getHeight(from.X, from.Y), ground.getHeight(row._donwplot.X, row._donwplot.Y));
        // Marks him as in flight; BreakOffLeap goes by it.
        quickMoveType = 1;
        slideTarget = null;
        Turn3D(Player3DMoveUtil.GetAngle(TfEnd, TfBegin));
        mPlayer3DRenderComponent.SetLeapTrailEffect(true);
    }

    /// <returns>Whether another bound follows.</returns>
    public bool CheckHasNextLeap()
    {
        if (RowAt(itemdataIndex) is { } next)
        {
            var use = new UtilUseSkillParam { isReq = false, OtherParam = leapOtherData };
            // Without a figure there is no movement to call NextLeap back, so it is called at
            // once.
            if (!Body) NextLeap(use);
            else if (!Body.Leap(use, NextLeap, next)) BreakOffLeap();
            else if (mIsMain) CameraShakeEffectManager.Instance.DoShake(itemdata!._jumpAniID[itemdataIndex], "MainGame");
            return true;
        }
        // Comes before the rest because it resets leapNext, which may be set again below; it
        // leaves afterLeap alone, which is still needed.
        EndLeap();
        if (!mIsMain) return false;
        mPlayer3DRenderComponent.ShowLeapDownEffect();
        LoggerHelper.Debug($"mLogicPosition: {GetTransformX()}  {GetTransformZ()}     moveFinalPixel: {moveFinalLeapX}  {moveFinalLeapZ}");
        if (endLeapEffect)
        {
            endLeapEffect.QXHideShow();
            After(FootStop, HideEndLeapEffect);
        }
        if (afterLeap is { } goal && Vector2.Distance(Ground, goal) >= Arrived)
        {
            ((Player3DMain)this).AutoGoToNavPos(new Vector3(goal.X, 0, goal.Y), 0.02f);
            // Stays true while a way has been found but he has not begun to walk it.
            leapNext = mFinding && !IsWalking;
        }
        afterLeap = null;
        return false;
    }

    public void HideEndLeapEffect() => endLeapEffect.QXHide();

    /// <summary>He can't go on with it. The server has put whoever is in the air at the end of his leap already.</summary>
    internal void BreakOffLeap()
    {
        // Has to come before EndLeap, which clears both. He is put at the end of the whole leap,
        // not of the bound he is in.
        if (quickMoveType != 0 && itemdata is { _donwplot: var end })
        {
            Node.LocalPosition = GameRecastManager._instance.getHeight(end.X, end.Y);
        }
        afterLeap = null;
        EndLeap();
        if (Body) Body.ForgetLeap();
    }

    /// <summary>However it ends, he stands on the ground again as everybody does.</summary>
    private void EndLeap()
    {
        (IsLeap, leapNext, quickMoveType, IsLeapStageCount, itemdata, itemdataIndex, leapOtherData) = (false, false, 0, 0, null, 0, null);
        leapEffect.QXHide();
        mPlayer3DRenderComponent.SetLeapTrailEffect(false);
    }

    /// <summary>
    /// Null outside a leap and past the last bound: with two in the list, index 2 ends it.
    /// </summary>
    private jumpmapdataDB? RowAt(int index) =>
        itemdata is { } place && index < place._jumpAniID.Length ? JsonDB.Get_jumpmapdataDB(place._jumpAniID[index]) : null;

    private void ShowLeapEffects()
    {
        // Loaded for the first leap and kept, so that later ones just show it again.
        if (leapEffect)
        {
            leapEffect.QXShow();
            return;
        }
        Global.netload.LoadGameAsset("feix_effect", LoadLeapEffectComplete);
        Global.netload.LoadGameAsset("feixld_effect", LoadEndLeapEffectComplete);
    }

    public void LoadLeapEffectComplete(object? retVal, object? param)
    {
        if (retVal is Node { Destroyed: false } effect && !leapEffect) leapEffect = effect.Copy(Node).QXReset();
        // The leap may be over before the effect has loaded.
        if (!IsLeap) leapEffect.QXHide();
    }

    public void LoadEndLeapEffectComplete(object? retVal, object? param)
    {
        if (retVal is Node { Destroyed: false } effect && !endLeapEffect) endLeapEffect = effect.Copy(Node).QXReset();
        // Stays hidden until CheckHasNextLeap shows it at the landing.
        endLeapEffect.QXHide();
    }
}
