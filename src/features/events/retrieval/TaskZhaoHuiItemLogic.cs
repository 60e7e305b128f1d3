using Activitywindow;
using Lantern;

namespace LogicLibrary;

/// <summary>Fills a row of what was missed, and opens its popup.</summary>
public sealed class TaskZhaoHuiItemLogic
{
    private const int MostCells = 4, Gap = 80, WideGap = 88;

    private readonly HostMessages<TaskZhaoHuiItemData> host = new(nameof(TaskZhaoHuiItemData));

    public TaskZhaoHuiItemLogic()
    {
        host.Hear("GetData", GetData);
        host.Hear("ZhaoHui", _ => OpenPopup());
        host.Hear("ReBack_click", ReBack_click);
    }

    public TaskZhaoHuiItemData DataClass => host.Host!;

    public Dictionary<string, object> mJsonData { get; private set; } = [];

    /// <summary>How often it was missed.</summary>
    public int getBackTime { get; private set; }

    public FindBackData? findData { get; private set; }

    public string mAll_gold { get; private set; } = "";

    public string mAll_diamond { get; private set; } = "";

    public void GetData(object? param)
    {
        var (row, entry) = (BusParam.Get<ActivitywindowDB>(param, "json"), BusParam.Get<FindBackData>(param, "server"));
        if (row is null || entry is null) return;
        (findData, getBackTime, DataClass.mID) = (entry, entry.nUnDoneNum, row._id);
        mJsonData = new()
        {
            ["id"] = row._id,
            ["need_gold"] = row._need_gold,
            ["need_diamond"] = row._need_diamond,
            ["findData"] = entry,
        };
        DataClass.ConName.Text = getBackTime > 1 ? $"{row._name} x{getBackTime}" : row._name;
        (mAll_gold, mAll_diamond) = ($"{(long)row._need_gold * getBackTime}", $"{(long)row._need_diamond * getBackTime}");
        (DataClass.ylLab.Text, DataClass.xyLab.Text) = (mAll_gold, mAll_diamond);
        Fill(InFull(entry, row), Gap);
    }

    /// <summary>What the row itself promises, for scripts.</summary>
    public void SetShowItem(int id, ActivitywindowDB row)
    {
        var parts = row._perc_100_resource.Split('|').Select(part => part.Split('#')).Where(part => part.Length > 1);
        Fill(parts.Select(part => new UtilItemParam { mTypeID = part[0].QXToInt(), mZipNum = part[1].QXToInt() }), WideGap);
    }

    /// <summary>What the server lists, or the reward that the row names.</summary>
    internal static IEnumerable<UtilItemParam> InPart(FindBackData? entry, ActivitywindowDB? row) =>
        entry is { nFlag: 1 } ? Listed(entry.nItemId_seven, entry.nCount_seven) : Named(row?._front_perc_70_resource);

    internal static IEnumerable<UtilItemParam> InFull(FindBackData? entry, ActivitywindowDB? row) =>
        entry is { nFlag: 1 } ? Listed(entry.nItemId_ten, entry.nCount_ten) : Named(row?._front_perc_100_resource);

    internal static IEnumerable<UtilItemParam> Listed(List<int> items, List<double> counts) =>
        items.Zip(counts, (item, count) => new UtilItemParam { mTypeID = item, mZipNum = (long)count });

    private static IEnumerable<UtilItemParam> Named(int? award) =>
        Global.ParseAwardMsg(award ?? 0).Select(gift => new UtilItemParam { mTypeID = gift.typeId, mZipNum = gift.num });

    private void ReBack_click(object? param)
    {
        if (OpenPopup() is not { } popup) return;
        var way = BusParam.Get<string>(param, "num");
        if (way == "1") popup.JinBi(mAll_gold, findData);
        else if (way == "2") popup.XianYu(mAll_diamond, findData);
    }

    private BackItemData? OpenPopup()
    {
        if (DataClass.Page is not { } page || Global.AddWidget<BackItemData>(page.Node, page.zhaoHuiPanel) is not { } popup) return null;
        popup.Node.SetActive(true);
        popup.SetData(mJsonData, getBackTime);
        UIManager.GetInstance().AddInternalPanelLayer(popup.Node, false, 1000);
        return popup;
    }

    private void Fill(IEnumerable<UtilItemParam> gifts, int gap)
    {
        foreach (var old in DataClass.mGetBack_Parant.Children.ToArray()) old.DestroyNow();
        foreach (var (i, gift) in gifts.Take(MostCells).Index())
        {
            (gift.mParent, gift.mLocalPos) = (DataClass.mGetBack_Parant, new(gap * i, 0, 0));
            Global.uiMsgReceive.OrNull()?.CreatPubItem(gift);
        }
    }
}
