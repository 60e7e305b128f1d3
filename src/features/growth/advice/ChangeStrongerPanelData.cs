using ChangeStronger;
using LogicLibrary;

namespace Lantern;

/// <summary>Both tabs of the advice window: where the player lags behind, and where things are to be had.</summary>
public sealed partial class ChangeStrongerPanelData : CustomBehavior
{
    private const int AdviceTab = 129501, ResourcesTab = 129502;
    private const int PageByScore = 1;
    private const int NoValue = -1;
    private const string HeadPicture = AssetsManager.data_CommonTexPath + "img_bqiangggt";

    public int UID = Functions.BecomeStronger;
    public S_C_ChangeStrongeData? mInfo;
    public ChangeStrongerTypeItemData? curTypeItem;
    public readonly List<ChangeStrongerTypeItemData> cachedTypeItems = [];

    private bool waitsForData;

    private static ChangeStrongerLogic mLogic => ModelManager.Instance.Get<ChangeStrongerLogic>();

    public override void Init(object? param)
    {
        if (param is not null) UID = param.ToString().QXToInt();
        mLogic.SendGetAllDataRequest();
        InitTypeItems();
    }

    public void InitTypeItems()
    {
        if (UID is not (AdviceTab or ResourcesTab)) return;
        var (tab, template) = UID == AdviceTab ? (1, ChangeStrongerTypeItem_pref) : (2, ChangeStrongerZiYuanTypeItem_pref);
        cachedTypeItems.Clear();
        curTypeItem = null;
        var categories = JsonDB.BecomeStrongTotalDBDict.Values.Where(row => row._max_type == tab);
        Rows.Fill<ChangeStrongerTypeItemData, BecomeStrongTotalDB>(typeItem_grid, template, categories, (cell, row) =>
        {
            cell.SetInfo(row);
            cachedTypeItems.Add(cell);
        });
        itemScrollView_sv.ResetPosition();
        cachedTypeItems.FirstOrDefault().OrNull()?.BgClick();
    }

    public void OnClickTypeItem(object? param)
    {
        if (param is not ChangeStrongerTypeItemData cell || cell == curTypeItem || !cachedTypeItems.Contains(cell)) return;
        curTypeItem = cell;
        ChangeTypeItemBg();
        ChangeUpperRightBg();
        if (!(waitsForData = mInfo is null)) FreshPanel();
    }

    /// <summary>A later answer is kept for the next category; the rows in sight stay as they are.</summary>
    public void ProcessChangeStrongerAllData(object? param)
    {
        mInfo = param as S_C_ChangeStrongeData;
        if (!waitsForData || mInfo is null) return;
        waitsForData = false;
        FreshPanel();
    }

    public void OnArrowClick() => table_tb.Reposition();

    public void ChangeTypeItemBg() => cachedTypeItems.ForEach(cell => cell.ShowChosen(cell == curTypeItem));

    public void ChangeUpperRightBg()
    {
        if (upperRightBg_tex.MainTexture is not null) return;
        UITextureManager.Instance.LoadTexture(new(upperRightBg_tex.Node) { texturePath = HeadPicture, texture = upperRightBg_tex }, true);
    }

    public void FreshPanel()
    {
        if (curTypeItem.OrNull()?.mDB is not { } category) return;
        var rows = mLogic.GetPageItemsDB(category._type);
        rows.Sort(category._type == PageByScore ? SortScore : SortStar);
        // One cell serves both kinds of rows: it shows a bar or stars.
        Rows.Fill(table_tb, ChangeStrongerItem_pref, rows, (node, row, _) =>
        {
            var cell = node.Get<ChangeStrongerItemData>()!;
            cell.SetDB(row);
            if (row._showtype == ChangeStrongerItemData.Progress && EntryOf(row) is { } entry) cell.SetInfo(entry);
        });
        itemScrollView_sv.ResetPosition();
    }

    public static int SortStar(BecomeStrong_infoDB left, BecomeStrong_infoDB right) => Compare(left, right, row => -row._star);

    public int SortScore(BecomeStrong_infoDB left, BecomeStrong_infoDB right) =>
        Compare(left, right, row => Math.Min(1, (EntryOf(row)?.nValue ?? NoValue) / (float)Math.Max(1, mLogic.GetMaxPower(row))));

    protected override void OnCreate()
    {
        this.Listen<object?>(ChangeStrongerLogic.ChangeStrongerAllData, ProcessChangeStrongerAllData);
        this.Listen<object?>(ChangeStrongerTypeItemData.Clicked, OnClickTypeItem);
        this.Listen("ChangeStrongerItemData_ArrowClick", OnArrowClick);
    }

    protected override void OnFirstFrame()
    {
        myPower_lbl.Text = My.Character.mAllce.ToString();
        score_lbl.SpriteName = GradePicture(mLogic.GetScore());
        score_lbl.MakePixelPerfect();
        recommendPower_lbl.Text = Global.GetTotalLevelString(My.Character.mLevel, true, false, false) + Global.GetTip("J_J_I_4");
        recommendPowerNum_lbl.Text = mLogic.GetRecommendPower().ToString();
    }

    /// <summary>What is open comes first, by its weight; the rest by the level that opens it.</summary>
    private static int Compare(BecomeStrong_infoDB left, BecomeStrong_infoDB right, Func<BecomeStrong_infoDB, float> weight)
    {
        return Math.Sign(Place(left).CompareTo(Place(right)));

        (bool Closed, float Order, int Id) Place(BecomeStrong_infoDB row) => SystemOpenUtil.CheckUIDOpen(row._panel_id.ToString())
            ? (false, weight(row), row._id)
            : (true, SystemOpenUtil.GetUIDOPenLevel(row._panel_id), row._id);
    }

    private static string GradePicture(string grade) => grade.ToUpperInvariant() switch
    {
        "C" => "img_1C_1",
        "B" => "img_2A_1",
        "A" => "img_3B_1",
        "S" => "img_4S_1",
        "SS" or "SSS" => "img_5S_1",
        "SSR" => "img_SSR",
        "UR" => "img_UR",
        _ => "",
    };

    private ChangeStrongerInfo? EntryOf(BecomeStrong_infoDB row) => mInfo?.list.FirstOrDefault(entry => entry.nType == row._id);
}
