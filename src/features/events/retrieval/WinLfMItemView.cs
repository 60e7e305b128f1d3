using LogicLibrary;
using ResourceRecover;

namespace Lantern;

/// <summary>An activity that was missed: what comes back, and two ways to pay for it.</summary>
public sealed partial class WinLfMItemView : Component
{
    private const int Unknown = -2;
    private const float TitleAboveExperience = 14;

    public resource_recoverDB? GetSlefDb { get; private set; }

    public ResourceInfo? GetResourceInfo { get; private set; }

    public int state { get; private set; } = Unknown;

    private static WinLookingForPanelLogic Logic => ModelManager.Instance.Get<WinLookingForPanelLogic>();

    /// <summary>How often it was missed: the price against that of one time.</summary>
    private int Times
    {
        get
        {
            var once = CellPair.Of(GetSlefDb?._perc_80_consume).Amount;
            return once > 0 ? Math.Max(1, (GetResourceInfo?.nSilverPrice ?? 0) / once) : 1;
        }
    }

    public void InitShowInfo(ScrollView scroll, resource_recoverDB row, ResourceInfo entry)
    {
        (GetSlefDb, GetResourceInfo) = (row, entry);
        var isExperience = row._expIs >= 1;
        title_lbl.Text = Times > 1 ? $"{row._titleName} x{Times}" : row._titleName;
        title_lbl.Node.QXSetY(isExperience ? TitleAboveExperience : 0);
        // Its number is that of the activity.
        Icon.Set(activity_spr, JsonDB.Get_ActivitywindowDB(row._t_id)?._icon ?? "");
        btn1_lbl.Text = Global.GetTip(isExperience ? "WinLooking_Tip_11" : "WinLooking_Tip_7");
        btn2_lbl.Text = Global.GetTip(isExperience ? "WinLooking_Tip_12" : "WinLooking_Tip_8");
        getWinDesc_lbl.Text = isExperience ? Global.GetTip("WinLooking_Tip_13", StringHelper.GetShortNum(ExperienceOf(row) * Times)) : "";
        ShowPrice(goldIcon1_spr, goldNum1_lbl, row._perc_80_consume, entry.nSilverPrice);
        ShowPrice(goldIcon2_spr, goldNum2_lbl, row._perc_100_consume, entry.nGoldPrice);
        var items = row._getItemId.Split(';').Index().Where(part => int.TryParse(part.Item, out _)).ToArray();
        Rows.Fill(winLfWinItem_grid, winLfWinItem, items,
            (cell, part, _) => cell.Get<WinLfWinItemView>()!.Init(row, part.Index, part.Item.QXToInt(), Times));
        Apply(entry);
    }

    protected override void OnCreate()
    {
        button1_go.OnClick(() => Take(WinLookingForPanelView.clickType_1));
        button2_go.OnClick(() => Take(WinLookingForPanelView.clickType_2));
        this.Listen<ResourceInfo>(WinLookingForPanelView.Wlf_RefreshItemInfo, Apply);
    }

    private static long ExperienceOf(resource_recoverDB row) =>
        LevelBands.Find(row._perc_100_reward, My.Character.mLevel)?.Split(';') is [_, var figure, ..] ? figure.Split('|')[0].QXToInt() : 0;

    private static void ShowPrice(Sprite icon, Label figure, string consume, int price)
    {
        if (consume.Length > 0) Icon.Set(icon, consume.Split(';')[0]);
        figure.Text = price.ToString();
    }

    private void Apply(ResourceInfo entry)
    {
        if (entry.nId != GetSlefDb?._t_id) return;
        state = entry.nState;
        btnHolder_go.SetActive(state != WinLookingForPanelView.winLFItemState_3);
        getState_spr.Node.SetActive(state == WinLookingForPanelView.winLFItemState_3);
    }

    private void Take(int way)
    {
        Global.OpenCloseSound();
        if (GetSlefDb is { } row) Logic.SendMsg(200, row._t_id, way);
    }
}
