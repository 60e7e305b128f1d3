using Activitywindow;
using LogicLibrary;

namespace Lantern;

/// <summary>What errand tokens can finish today. A row that is done goes.</summary>
public sealed partial class MiaoRenWuPanelView : CustomBehavior
{
    private const int Function = 1320, Token = 1702, Help = 236;
    private const int DailyState = 0, TimedState = 1;
    private const float BeforeHint = 0.2f;

    /// <summary>Timed ones by their state: what runs comes first.</summary>
    private static readonly int[] Order = [2, 3, 1, 4, 0];

    public readonly List<CalendarEntry> list_renwulans = [];

    public readonly List<DailyItemDataView> list_MiaoRenwus = [];

    /// <summary>The calendar may not have been opened yet.</summary>
    public void InitRenwulans()
    {
        if (DailyPanelLogic.MiaoRenwuList.Count == 0)
        {
            DailyPanelLogic.ListErrands(JsonDB.ActivitywindowDBDict.Values.Select(row => new CalendarEntry(row)));
        }
        list_renwulans.Clear();
        list_renwulans.AddRange(DailyPanelLogic.MiaoRenwuList.Where(entry => entry.IsReached));
        ShowTokens();
        None_tf.SetActive(list_renwulans.Count == 0);
    }

    public void CreatRenWuItem()
    {
        foreach (var row in list_MiaoRenwus) row.Node.DestroyNow();
        list_MiaoRenwus.Clear();
        foreach (var entry in list_renwulans)
        {
            if (Global.AddWidget<DailyItemDataView>(renwulan_grid.Node, RenWuItemPrefab) is not { } row) continue;
            row.Node.SetActive(true);
            row.isMiaoRenWu = true;
            row.Bind(entry);
            list_MiaoRenwus.Add(row);
        }
        Arrange();
    }

    public void OnDialyPanelMiaorenWuData(object? param)
    {
        if (param is Display_panel info) UpdateMiaoRenWuPanel(info);
    }

    public void UpdateMiaoRenWuPanel(Display_panel info)
    {
        if (!info.npageStateSpecified) return;
        if (info.npageState == DailyState) UpdateDaily(info.listDisplayInfo);
        else if (info.npageState == TimedState) UpdateTimed(info.listDisplayInfo);
        UpMiaoRenWuData();
    }

    public static List<DisplayInfo> SetSortNum(IEnumerable<DisplayInfo> list)
    {
        var groups = list.ToLookup(info => info.nDisState);
        return [.. Order.SelectMany(state => groups[state])];
    }

    public void OnChangeActivityData(object? param)
    {
        if (param is DisplayInfo info)
        {
            foreach (var row in list_MiaoRenwus.Where(row => row.activityID == info.nFbId)) row.SetLimitLabel(info);
        }
        UpMiaoRenWuData();
    }

    /// <summary>Takes away what is done.</summary>
    public void UpMiaoRenWuData()
    {
        foreach (var row in list_MiaoRenwus.Where(row => row.taskState == 1 || row is { mType: 1, mState: 0 or 4 }).ToArray())
        {
            list_MiaoRenwus.Remove(row);
            row.Node.DestroyNow();
        }
        ShowTokens();
        Arrange();
        After(BeforeHint, CreatNoneObj);
    }

    public void CreatNoneObj() => None_tf.SetActive(list_MiaoRenwus.Count == 0);

    public void WenHaoClick() => Global.ShowHelp(Help);

    public void GuanBiBtn_click(Node? go) => SystemOpenUtil.ClosePanel(Function);

    /// <summary>For scripts.</summary>
    public void AccomplishBtnClick(Node? go) { }

    public void AddUIObj() { }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        wenHao_go.OnClick(WenHaoClick);
        guanBi_go.OnClick(() => GuanBiBtn_click(null));
        this.Listen<object?>(DailyPanelLogic.DailyPanel_Data, OnDialyPanelMiaorenWuData);
        this.Listen<object?>(DailyPanelLogic.SomeActivity_Data, OnChangeActivityData);
        ToServer.activitywindow.CalendarData("200");
        ToServer.activitywindow.CalendarData("300");
    }

    protected override void OnEnable()
    {
        InitRenwulans();
        CreatRenWuItem();
    }

    /// <summary>What is left first, then what has given all its points.</summary>
    private void UpdateDaily(List<DisplayInfo> list)
    {
        var (open, closed) = (new List<DailyItemDataView>(), new List<DailyItemDataView>());
        foreach (var row in list_MiaoRenwus.Where(row => row.mType == 0))
        {
            if (list.Find(info => info.nFbId == row.activityID) is not { } info) continue;
            row.SetLimitLabel(info);
            (CalendarEntry.Split(info.strRightText) is var (got, most) && got == most ? closed : open).Add(row);
        }
        foreach (var (place, row) in open.Concat(closed).Index()) row.Node.SiblingIndex = place;
    }

    /// <summary>They follow the daily ones.</summary>
    private void UpdateTimed(List<DisplayInfo> list)
    {
        var place = list_MiaoRenwus.Count(row => row.mType == 0);
        foreach (var info in SetSortNum(list))
        {
            if (list_MiaoRenwus.Find(row => row.mType == 1 && row.activityID == info.nFbId) is not { } row) continue;
            row.Node.SiblingIndex = place++;
            row.SetState(info);
        }
    }

    private void Arrange()
    {
        renwulan_grid.Reposition();
        renwulan_sv.ResetPosition();
    }

    private void ShowTokens()
    {
        Icon.Set(Icon_Tex, JsonDB.Get_itemdefDB(Token)?._icon_id.ToString() ?? "");
        huobi1Value_lbl.Text = InterItemDef.GetItemNumInBag(Token).ToString();
    }
}
