using System.Numerics;
using Lantern;

namespace LogicLibrary;

/// <summary>Icons that the server sends, and three that gather others; a tap opens their frame, a touch beside it closes it.</summary>
public sealed partial class IconsManagerLogic
{
    private const int AllFrames = 999;
    private const int Columns = 4;
    private const int BelowHub = 44;

    /// <summary>Icons that the server has sent, by function id.</summary>
    public readonly Dictionary<int, IconButtonData> SubIconObjs = [];

    private Grid[] HubGrids => [Data.SubGrid, Data.MergeGrid1, Data.MergeGrid2];

    private IconButtonData[] Hubs => [Data.btnHuoDong, Data.btnMerge1, Data.btnMerge2];

    public static (int Width, int Height) FrameFor(int icons) =>
        icons < Columns ? (78 * icons + 44, 96) : (382, 90 * ((icons + Columns - 1) / Columns) + 12);

    public void InitSubIcon()
    {
        if (Session is not { Destroyed: false } session) return;
        foreach (var id in SubIconObjs.Keys.Except(session.mSubIcons.Keys).Except(session.iconEnterIdDic.Keys).ToArray())
        {
            // Not only hidden: the next level would bring it back.
            SubIconObjs.Remove(id, out var gone);
            gone!.Node.SetActive(false);
            gone.Node.Destroy();
        }
        foreach (var (id, pushed) in session.mSubIcons) InitButtonLogic(SubIcon(id), id, pushed.nCountDown);
        foreach (var id in session.iconEnterIdDic.Keys) InitButtonLogic(SubIcon(id), id, 0);
    }

    public void FRESH_SUB_ICON()
    {
        InitSubIcon();
        RefershShow();
    }

    /// <summary>An icon that gathers nothing is not shown.</summary>
    public void ChangeSubIconActive()
    {
        foreach (var (hub, grid) in Hubs.Zip(HubGrids)) hub.Node.SetActive(grid.GetChildList().Count > 0);
    }

    public void ShowHuoDongSub(int index)
    {
        var (frame, hub) = (Data.SubObj[index], Hubs[index].Node);
        var opens = !frame.ActiveSelf && HubGrids[index].GetChildList().Count > 0;
        HideSubIcon(AllFrames);
        if (!opens) return;
        SetSubKuangSize(index);
        frame.SetActive(true);
        frame.Position = hub.Position + new Vector3(0, -Data.SubKuang[index].Height / 2f - BelowHub, 0);
        CheckClick(index, hub);
    }

    /// <param name="type">A number beyond the frames closes them all.</param>
    public void HideSubIcon(int type)
    {
        foreach (var frame in type < Data.SubObj.Count ? [Data.SubObj[type]] : Data.SubObj) frame.SetActive(false);
    }

    public void SetSubKuangSize(int type)
    {
        (Data.SubKuang[type].Width, Data.SubKuang[type].Height) = FrameFor(HubGrids[type].GetChildList().Count);
        HubGrids[type].Reposition();
    }

    public void SubisClicked(int id)
    {
        if (Session.OrNull()?.mSubIcons.GetValueOrDefault(id) is { nPos: 0 }) Data.btnHuoDong.HandleOpenEffect();
        if (id == IconButtonData.FirstRecharge) NeedShow = false;
    }

    private void ListenForHubs()
    {
        Data.Listen<int>("IconsManagerData_ShowHuoDongSub", ShowHuoDongSub);
        Data.Listen<int>("IconsManager_SubisClicked", SubisClicked);
        Data.Listen(LocalMsgType.FRESH_SUB_ICON, FRESH_SUB_ICON);
    }

    /// <summary>A function that has an icon from the start gets no second one.</summary>
    private IconButtonData SubIcon(int id) => Data.fixedButtons.Find(button => button.UID == id) is { } own
        ? own
        : SubIconObjs.TryGetValue(id, out var made) ? made : SubIconObjs[id] = NewIcon();

    private IconButtonData NewIcon() => Data.SubIconPrefab.Copy(Data.unconfigure).Get<IconButtonData>()!;

    private void CheckClick(int type, Node button) => CloseOutside.On(Data.SubObj[type], button, () => HideSubIcon(type));
}
