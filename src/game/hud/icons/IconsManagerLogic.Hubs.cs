using System.Numerics;
using Lantern;
using Lantern.Engine;

namespace LogicLibrary;

/// <summary>Three icons gather others; a tap opens their frame, a touch beside it closes it.</summary>
public sealed partial class IconsManagerLogic
{
    private const int Columns = 4;
    private const int Margin = 20;

    /// <summary>Icons that the server has sent, by function id.</summary>
    public readonly Dictionary<int, IconButtonData> SubIconObjs = [];

    public void InitSubIcon()
    {
        if (Global.mInterClient is not { Destroyed: false } session) return;
        foreach (var (id, icon) in SubIconObjs)
        {
            if (!session.mSubIcons.ContainsKey(id) && !session.iconEnterIdDic.ContainsKey(id)) icon.Node.SetActive(false);
        }
        foreach (var (id, picture) in session.mSubIcons)
        {
            if (!SubIconObjs.TryGetValue(id, out var icon) || !icon)
            {
                var node = data.SubIconPrefab.Copy(data.unconfigure);
                node.SetActive(true);
                SubIconObjs[id] = icon = node.Get<IconButtonData>()!;
            }
            InitButtonLogic(icon, id, picture.nCountDown);
            if (picture.nPos == 0) icon.Node.SetParent(data.SubGrids[0].Node);
        }
        ChangeSubIconActive();
        RefershShow();
    }

    /// <summary>An icon that gathers nothing is not shown.</summary>
    public void ChangeSubIconActive()
    {
        for (var i = 0; i < data.SubGrids.Count; i++) HubOf(i).Node.SetActive(data.SubGrids[i].GetChildList().Count > 0);
    }

    public void ShowHuoDongSub(int frame)
    {
        var open = data.SubObj[frame].ActiveSelf;
        HideSubIcon();
        if (open) return;
        SetSubKuangSize(frame);
        var hub = HubOf(frame).Node;
        data.SubObj[frame].SetActive(true);
        data.SubObj[frame].Position = hub.Position + new Vector3(0, -data.SubKuang[frame].Height / 2f - 44, 0);
        CloseOutside.On(data.SubObj[frame], hub, HideSubIcon);
    }

    public void HideSubIcon()
    {
        foreach (var frame in data.SubObj) frame.SetActive(false);
    }

    public void SetSubKuangSize(int frame)
    {
        var grid = data.SubGrids[frame];
        var count = Math.Max(1, grid.GetChildList().Count);
        data.SubKuang[frame].Width = (int)(Math.Min(count, Columns) * grid.CellWidth) + Margin;
        data.SubKuang[frame].Height = (int)((count + Columns - 1) / Columns * grid.CellHeight) + Margin;
        grid.Reposition();
    }

    private void ListenForHubs()
    {
        data.Listen<int>("IconsManagerData_ShowHuoDongSub", ShowHuoDongSub);
        data.Listen(LocalMsgType.FRESH_SUB_ICON, InitSubIcon);
    }

    private IconButtonData HubOf(int frame) => frame switch
    {
        0 => data.btnHuoDong,
        1 => data.btnMerge1,
        _ => data.btnMerge2,
    };
}
