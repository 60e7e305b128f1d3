using Lantern;
using Lantern.Engine;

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

    public void OnBigNewChangeState(object? param)
    {
        var (id, seconds) = (BusParam.Get<int>(param, "eventID"), BusParam.Get<int>(param, "countdownSec"));
        if (!bigNewItemDic.TryGetValue(id, out var icon) || !icon)
        {
            // One that is over already needs no icon.
            if (seconds <= 0) return;
            var node = data.SubIconPrefab.Copy(data.BigNewGrid.Node);
            bigNewItemDic[id] = icon = node.Get<IconButtonData>()!;
        }
        icon.eventID = id;
        InitButtonLogic(icon, IconButtonData.BigEvent, seconds);
        if (JsonDB.Get_bigdealDB(id) is { } row) icon.ShowEvent(row);
        Arrange();
    }

    public void OnCloseBigNewEvent(int id)
    {
        if (!bigNewItemDic.Remove(id, out var icon)) return;
        if (icon) icon.Node.Destroy();
        Arrange();
    }

    private void ListenForBigEvents()
    {
        data.Listen<object?>(LocalMsgType.UPDATABIGNEW, OnBigNewChangeState);
        data.Listen<int>(LocalMsgType.CLOSEBIGNEW, OnCloseBigNewEvent);
        data.Listen(LocalMsgType.ResetGameData, ClearBigNewItems);
    }

    private void Arrange()
    {
        data.BigNewGrid.Reposition();
        MsgDispatch.SendMsg("DownController_ChangeRightDown2", bigNewItemDic.Count);
    }
}
