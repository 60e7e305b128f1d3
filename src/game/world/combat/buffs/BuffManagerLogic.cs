using System.Numerics;
using Lantern;

namespace LogicLibrary;

public sealed class BuffManagerLogic(BuffManagerData data)
{
    private const int MostOnMain = 4;
    private const float MainScale = 0.75f;
    private const int RowHeight = 62, Edges = 16, MostHeight = 236;

    private static readonly Vector3 Away = new(-9999, 0, 0);
    private static readonly Vector3 ListPlace = new(430, -378, 0);

    public readonly BuffManagerData data = data;
    public readonly List<BuffIconLogic> iconLogicList = [];

    /// <summary>Whose they are.</summary>
    public uint paramID;
    public int buffNum;

    /// <summary>Those that are at work and can be shown, in the order in which they first came.</summary>
    private IEnumerable<(InterStatus Status, buff_msgDB Row)> Running =>
        from status in Global.mInterClient.OrNull()?.mMap.Ghost(paramID)?.mStatus.Values.ToList() ?? []
        where status.dura >= 1
        let row = Global.Get_buff_msgDB(status.id)
        where row is not null
        select (status, row);

    public void Init(uint paramID)
    {
        this.paramID = paramID;
        var shown = data.isMainBuff ? Running.Take(MostOnMain).ToList() : Running.ToList();
        buffNum = shown.Count;
        iconLogicList.Clear();
        Rows.Fill(data.icon_grid, data.BuffIcon_pref, shown, (cell, buff, _) =>
        {
            cell.LocalScale = new Vector3(data.isMainBuff ? MainScale : 1);
            var icon = cell.Need<BuffIconData>().logic;
            icon.Init(this, buff.Status, buff.Row);
            iconLogicList.Add(icon);
        });
        if (data.isMainBuff)
        {
            data.buff_go.SetActive(buffNum > 0);
            if (buffNum == 0) data.itemPanel_go.LocalPosition = Away;
        }
        if (data.itemPanel_go.Active) RefreshItem();
    }

    public void ShowBuff()
    {
        var open = data.itemPanel_go.ActiveSelf && data.itemPanel_go.LocalPosition.X >= 0;
        data.itemPanel_go.QXShow();
        data.itemPanel_go.LocalPosition = open ? Away : ListPlace;
        RefreshItem();
    }

    public void OnClickBuff(bool hide)
    {
        if (!data.isMainBuff)
        {
            data.itemPanel_go.QXHide();
        }
        else if (hide || buffNum == 0)
        {
            data.itemPanel_go.LocalPosition = Away;
        }
        else
        {
            ShowBuff();
        }
    }

    public void RefreshItem()
    {
        var running = Running.ToList();
        Rows.Fill(data.item_grid, data.BuffItem_pref, running,
            (cell, buff, _) => cell.Need<BuffItemData>().logic.Init(buff.Status, buff.Row));
        data.ground_spr.Height = Math.Min(MostHeight, Edges + running.Count * RowHeight);
        if (!data.isMainBuff && running.Count == 0) data.itemPanel_go.QXHide();
    }

    public void Clear() => Init(0);

    /// <summary>Each second; the server says when one is really over. Those without an icon count too: the list shows their time.</summary>
    public void CountDown()
    {
        foreach (var (status, _) in Running)
        {
            if (status.passive != 1 && status.nowDura > 0) status.nowDura--;
        }
    }
}
