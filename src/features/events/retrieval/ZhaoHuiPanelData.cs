using Activitywindow;

namespace Lantern;

/// <summary>What was missed yesterday: a row for each activity, and three ways to have all of it at once.</summary>
public sealed partial class ZhaoHuiPanelData : Component
{
    private const int Window = 5, List = 2, Preview = 3;
    private const int FirstRow = 400, LastRow = 499;
    private const int RowsAtOnce = 3;

    public readonly List<TaskZhaoHuiItemData> zhaoHuiItems = [];

    /// <summary>What comes back in part, and in full.</summary>
    public readonly ZhaoHuiData mZhaoHui70 = new(), mZhaoHui100 = new();

    private DelayedCall? building;
    private (ActivitywindowDB Row, FindBackData Entry)[] shown = [];

    public string mAll_gold { get; private set; } = "0";

    public string mAll_diamond { get; private set; } = "0";

    public bool isHaveResource { get; set; } = true;

    public ActivitywindowDB[] nowJsonList { get; } =
        [.. JsonDB.ActivitywindowDBDict.Values.Where(row => row._id is >= FirstRow and <= LastRow)];

    public void Show(FindBack_panel? page)
    {
        building?.Cancel();
        mZhaoHui70.Clear();
        mZhaoHui100.Clear();
        shown = [.. from entry in page?.listFindBack ?? [] from row in nowJsonList where row._id == entry.nId select (row, entry)];
        wuZhaoHui.SetActive(shown.Length == 0);
        zhaoHui.SetActive(shown.Length > 0);
        (mAll_gold, mAll_diamond) = ($"{page?.nNeedMoney ?? 0}", $"{page?.nDiamond ?? 0}");
        (yl_lbl.Text, xy_lbl.Text) = (mAll_gold, mAll_diamond);
        foreach (var (row, entry) in shown)
        {
            mZhaoHui70.Add(row._perc_70_resource, entry, entry.nItemId_seven, entry.nCount_seven);
            mZhaoHui100.Add(row._perc_100_resource, entry, entry.nItemId_ten, entry.nCount_ten);
        }
        Build(0, RowsAtOnce + 1);
    }

    /// <param name="msg">0 for nothing, 1 for gold, 2 for jade.</param>
    public void ReBack_click(string msg)
    {
        if (!isHaveResource)
        {
            Global.Alert("Z_H_P_D_11401", true);
            return;
        }
        if (!reBackItem_pref.ActiveSelf)
        {
            reBackItem_pref.SetActive(true);
            UIManager.GetInstance().AddInternalPanelLayer(reBackItem_pref, false, 1000);
        }
        ReBackPanel.Sums = (mZhaoHui70, mZhaoHui100);
        if (msg == "0") ReBackPanel.MianFei();
        else if (msg == "1") ReBackPanel.JinBi(mAll_gold);
        else if (msg == "2") ReBackPanel.ZhuanShi(mAll_diamond);
    }

    protected override void OnCreate()
    {
        this.ListenRecord<FindBack_panel>(Window, List, Show);
        this.ListenRecord<FindBackAward>(Window, Preview, award => ReBackPanel.SetData(award));
        ToServer.activitywindow.CalendarData("400");
    }

    /// <summary>A few rows a frame. Those that are there are filled anew, and what is left over goes.</summary>
    private void Build(int from, int count)
    {
        foreach (var (i, (row, entry)) in shown.Index().Skip(from).Take(count))
        {
            if (i == zhaoHuiItems.Count)
            {
                if (Global.AddWidget<TaskZhaoHuiItemData>(m_ItemGrid.Node, taskZhaoHuiItem_pref) is not { } added) return;
                added.Page = this;
                zhaoHuiItems.Add(added);
            }
            zhaoHuiItems[i].Node.SetActive(true);
            zhaoHuiItems[i].GetData(row, entry);
        }
        if (from + count < shown.Length) building = After(0, () => Build(from + count, RowsAtOnce));
        else foreach (var surplus in zhaoHuiItems.Skip(shown.Length)) surplus.Node.SetActive(false);
        m_ItemGrid.Reposition();
    }

    /// <summary>Sums of what everybody counts.</summary>
    public sealed class ZhaoHuiData
    {
        public int mReback_YongWu, mReback_Exp, mReback_RongYu, mReback_Gold;

        public void Clear() => mReback_YongWu = mReback_Exp = mReback_RongYu = mReback_Gold = 0;

        /// <summary>The server may say what comes back; else the row does, for each time.</summary>
        public void Add(string resources, FindBackData entry, List<int> items, List<double> counts)
        {
            if (entry.nFlag == 1)
            {
                foreach (var (item, count) in items.Zip(counts)) Add(item, (int)count);
                return;
            }
            foreach (var part in resources.Split('|').Select(part => part.Split('#')))
            {
                if (part is [var item, var count, ..]) Add(item.QXToInt(), count.QXToInt());
            }
        }

        private void Add(int item, int count)
        {
            if (item == Money.Courage) mReback_YongWu += count;
            else if (item == Money.Experience) mReback_Exp += count;
            else if (item == Money.Honour) mReback_RongYu += count;
            else if (item == Money.Gold) mReback_Gold += count;
        }
    }
}
