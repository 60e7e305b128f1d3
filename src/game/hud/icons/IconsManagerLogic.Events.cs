using Lantern;

namespace LogicLibrary;

/// <summary>An icon for each great event that is going on.</summary>
public sealed partial class IconsManagerLogic
{
    public static readonly Dictionary<int, IconButtonData> bigNewItemDic = [];

    public static void ClearBigNewItems()
    {
        foreach (var icon in bigNewItemDic.Values)
        {
            if (icon) icon.Node.Destroy();
        }
        bigNewItemDic.Clear();
    }

    /// <summary>Those that began before the main screen was there.</summary>
    public void RefreshBigNewEvent()
    {
        foreach (var waiting in Session.OrNull()?.BigNewEventDic.Values.ToArray() ?? []) OnBigNewChangeState(waiting);
    }

    public void OnBigNewChangeState(object? param)
    {
        var (id, seconds) = (BusParam.Get<int>(param, "eventID"), BusParam.Get<int>(param, "countdownSec"));
        Session.OrNull()?.BigNewEventDic.Remove(id);
        if (bigNewItemDic.TryGetValue(id, out var icon) && icon) icon.UpdateBigNewEventData(id, seconds);
        else
        {
            InitButtonLogic(icon = NewIcon(), IconButtonData.BigEvent, 0);
            icon.UpdateBigNewEventData(id, seconds);
            // Known only now: without seconds it would end itself, and it stays until the server ends it.
            bigNewItemDic[id] = icon;
        }
        Arrange();
    }

    public void OnCloseBigNewEvent(int id)
    {
        if (!bigNewItemDic.Remove(id, out var icon) || !icon) return;
        icon.Node.SetActive(false);
        icon.Node.Destroy();
        Arrange();
    }

    private void ListenForBigEvents()
    {
        Data.Listen<object?>(LocalMsgType.UPDATABIGNEW, OnBigNewChangeState);
        Data.Listen<int>(LocalMsgType.CLOSEBIGNEW, OnCloseBigNewEvent);
        RefreshBigNewEvent();
    }

    private void Arrange()
    {
        Data.BigNewGrid.Reposition();
        MsgDispatch.SendMsg("DownController_ChangeRightDown2", bigNewItemDic.Count);
    }
}
