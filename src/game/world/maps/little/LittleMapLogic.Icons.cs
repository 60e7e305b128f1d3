using System.Collections;
using System.Numerics;
using Lantern;
using Lantern.Engine;

namespace LogicLibrary;

/// <summary>The icons make room for the way out.</summary>
public sealed partial class LittleMapLogic
{
    private const float TurnSeconds = 0.2f;
    private const int Expanded = 1;
    private const int Collapsed = 2;

    public void CheckMapNeedShowLeave()
    {
        var row = Row;
        needShowLeave = row is { _show_leave: > 0 };
        needShowBigNewEvent = row is not { _show_leave: 1 };
        if (row is { _needShowAllIcon: Collapsed }) PickUpAllIcons();
        if (row is { _needShowAllIcon: Expanded }) ShowAllIcons();
        PlaceLeave(needShowLeave);
        if (needShowLeave) SetLeaveBtnTypeShow(row!._leavebtn_type);
        PlaceBigEvents(needShowBigNewEvent);
    }

    public void SetLeaveBtnTypeShow(int type) => littleMap.ShowLeave(type);

    /// <summary>True while the skills are tucked away and other buttons have their place.</summary>
    public void SwithcRightDown(object? param)
    {
        var hidden = param is true;
        PlaceLeave(needShowLeave && !hidden);
        PlaceBigEvents(needShowBigNewEvent && !hidden);
    }

    public void ChangeIconState(bool state)
    {
        if (!state) PickUpAllIcons();
        littleMap.pickBtnParent_tf.LocalPosition = state ? new Vector3(-13, -3, 0) : horFarVec;
        littleMap.IconsManagerDynamicParent_tf.LocalPosition = state ? Vector3.Zero : horFarVec;
        if (state && needShowLeave) ShowAllIcons();
    }

    public void PickUpMapPanel(object? param)
    {
        ShowRightTop = param as bool? ?? !ShowRightTop;
        TweenRotation.Begin(littleMap.pickArrow, TurnSeconds, new Vector3(0, 0, ShowRightTop ? 0 : 180));
        littleMap.pickUp_go.SetActive(!ShowRightTop);
        MsgDispatch.SendMsg("IconsManager_ShowStateChange", ShowRightTop, true);
    }

    public void ShowHideAllIcon(object? param)
    {
        if (param is bool show && show != ShowRightTop) PickUpMapPanel(show);
    }

    public void ShowAllIcons() => MsgDispatch.SendMsg("littleMap_ShowHideAllIcon", true, true);

    public void PickUpAllIcons() => MsgDispatch.SendMsg("littleMap_ShowHideAllIcon", false, true);

    public IEnumerator ShowBossHead(float time, bool show)
    {
        yield return Wait.Seconds(time);
        MsgDispatch.SendMsg(show ? "LeftTopController_BossHeadActive" : "LeftTopController_CloseBossHead", null, true);
    }

    private void PlaceLeave(bool shown)
    {
        littleMap.leaveBtn_tf.LocalPosition = shown ? Vector3.Zero : verFarVec;
        ChangeIconState(!shown);
    }

    private void PlaceBigEvents(bool shown)
    {
        var events = littleMap.iconsManagerData.BigNewGrid.Node;
        events.SetActive(shown);
        MsgDispatch.SendMsg("DownController_BigEventTfPos", shown ? 1 : -1);
        MsgDispatch.SendMsg("DownController_ChangeRightDown2", shown ? events.ChildCount : -1);
    }
}
