using System.Collections;
using System.Numerics;
using Lantern;

namespace LogicLibrary;

/// <summary>The icons make room for the way out.</summary>
public sealed partial class LittleMapLogic
{
    private const int Expanded = 1;
    private const int Collapsed = 2;

    public bool _needShowBossBtn;

    /// <summary>It was not the player who put the icons away, so they come back by themselves.</summary>
    private bool tuckedAway;

    private static TopTips? Top => UIMsgReceive.instance.OrNull()?._GamePanelController.OrNull()?.mTopTips;

    public void CheckMapNeedShowLeave()
    {
        var row = Row;
        needShowLeave = row is { _show_leave: > 0 };
        needShowBigNewEvent = row is not { _show_leave: 1 };
        _needShowBossBtn = row is null or { _needShowBossBtn: 1 };
        if (row is { _needShowAllIcon: Collapsed })
        {
            PickUpAllIcons();
            tuckedAway = false;
        }
        if (row is { _needShowAllIcon: Expanded }) ShowAllIcons();
        Arrange(needShowLeave, needShowBigNewEvent);
        if (needShowLeave) SetLeaveBtnTypeShow(row!._leavebtn_type);
    }

    public void SetLeaveBtnTypeShow(int type) => littleMap.ShowLeave(type);

    /// <summary>True while the skills are tucked away and other buttons have their place.</summary>
    public void SwithcRightDown(object? param) => Arrange(needShowLeave && param is not true, needShowBigNewEvent && param is not true);

    public void SetShowLeaveBtnPos()
    {
        littleMap.leaveBtn_tf.LocalPosition = Vector3.Zero;
        ChangeIconState(false);
        ShowTop();
    }

    public void SetHideLeaveBtnPos()
    {
        littleMap.leaveBtn_tf.LocalPosition = verFarVec;
        ChangeIconState(true);
        HideTop();
    }

    /// <param name="state">False while the way out has the corner.</param>
    public void ChangeIconState(bool state)
    {
        if (!state) PickUpAllIcons();
        littleMap.IconsManagerDynamicParent_tf.LocalPosition = state ? Vector3.Zero : horFarVec;
        var icons = littleMap.iconsManagerData;
        icons.mObjParent_tf.LocalPosition = state || _needShowBossBtn ? Vector3.Zero : horFarVec;
        // They would stand on the words below the way out.
        icons.lowerRows_tf.LocalPosition = state ? Vector3.Zero : horFarVec;
        icons.arrow_go.LocalScale = state ? Vector3.One : Vector3.Zero;
        if (state && tuckedAway) ShowAllIcons();
        tuckedAway = !state;
    }

    /// <summary>The count-downs below the upper edge belong to closed places, and end when one is left.</summary>
    public void HideTop()
    {
        if (Top is not { Destroyed: false } top) return;
        top.Node.Parent!.LocalPosition = verFarVec;
        top.ResetUI();
    }

    public void ShowTop()
    {
        if (Top is { Destroyed: false } top) top.Node.Parent!.LocalPosition = Vector3.Zero;
    }

    public void ShowBigNewEvent() => PlaceBigEvents(true);

    public void HideBigNewEvent() => PlaceBigEvents(false);

    public void PickUpMapPanel(object? param)
    {
        ShowRightTop = param as bool? ?? !ShowRightTop;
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

    private void Arrange(bool leave, bool events)
    {
        if (leave) SetShowLeaveBtnPos();
        else SetHideLeaveBtnPos();
        if (events) ShowBigNewEvent();
        else HideBigNewEvent();
    }

    private void PlaceBigEvents(bool shown)
    {
        var events = littleMap.iconsManagerData.BigNewGrid.Node;
        events.SetActive(shown);
        MsgDispatch.SendMsg("DownController_BigEventTfPos", shown ? 1 : -1);
        MsgDispatch.SendMsg("DownController_ChangeRightDown2", shown ? events.ChildCount : -1);
    }
}
