using GameActivity;

namespace Lantern;

/// <summary>The plan of seven days: a cell for each, and the button that buys it.</summary>
public sealed partial class SevenDayInvestPanelData : CustomBehavior
{
    private const string PanelName = "sevendayinvestpanel";
    private const int Icon = 10075;

    /// <summary>Up to four cells stand in a row in the middle, more in two rows.</summary>
    private const int FewRows = 5, CellsInRow = 4;
    private const float Apart = 181, Indent = 64, SecondRow = -180;
    private const float MiddleX = 176, MiddleY = 20;

    public readonly Dictionary<int, InvestItemData> itemDic = [];
    public NotifyPanelInfo? panelInfo;
    public IconPic? iconPic;

    public void CreatItem(List<NotifyRewardInfo> rows)
    {
        var days = rows.Select((row, index) => (Row: row, Index: index))
            .Where(day => day.Row.changeInfo is { nSubID: not Investing.Plan }).ToList();
        foreach (var gone in itemDic.Keys.Except(days.Select(day => day.Row.changeInfo!.nSubID)).ToArray())
        {
            itemDic[gone].Node.Destroy();
            itemDic.Remove(gone);
        }
        foreach (var (row, index) in days)
        {
            var id = row.changeInfo!.nSubID;
            if (!itemDic.TryGetValue(id, out var cell))
            {
                itemDic[id] = cell = Global.AddWidget<InvestItemData>(itemParent_tf, InvestItem_pref)!;
            }
            cell.Node.SetActive(true);
            cell.SetData(row, index);
            cell.Node.LocalPosition = index < CellsInRow
                ? new(index * Apart, 0, 0)
                : new(index % CellsInRow * Apart + Indent, SecondRow, 0);
        }
        if (rows.Count < FewRows) Centre();
        if (Investing.IsForSale(rows) is { } forSale) ShowSale(forSale);
    }

    public void BuyClick(Node? button)
    {
        if (panelInfo is { rewardInfo.Count: > 0 } && iconPic is not null) Investing.AskToBuy(panelInfo, iconPic.sActName ?? "");
    }

    public void CloseClick(Node? button) => UIManager.GetInstance().Close(PanelName);

    /// <summary>For scripts: the rows have buttons of their own.</summary>
    /// <param name="button">Its name is the number of the row.</param>
    public void OnClickGetBtn(Node button)
    {
        if (iconPic is null) return;
        ToServer.GameActivity.PressButtonOfActivityRow(new() { nActType = iconPic.nActType, nSubID = button.Name.QXToInt() });
    }

    public void ShowPanel()
    {
        if (iconPic is null) return;
        if (iconPic.nPic is not { Length: > 0 } picture) UITextureManager.Instance.ClearTexture(tip_tex);
        else CommonTexture.Change(tip_tex, picture);
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        buy_go.OnClick(BuyClick);
        close_go.OnClick(CloseClick);
        this.ListenRecord<NotifyActivityChange>(Investing.Window, Investing.RowChanged,
            change => itemDic.GetValueOrDefault(change.nSubID).OrNull()?.RefreshState(change));
        this.ListenRecord<NotifyPanelInfo>(Investing.Window, Investing.Page, page =>
        {
            panelInfo = page;
            CreatItem(page.rewardInfo);
        });
    }

    protected override void OnFirstFrame()
    {
        iconPic = UtilGameHelper.GetActIconPic(Icon);
        if (iconPic is not null) ToServer.GameActivity.ContentOfActivityPage(iconPic.nActType.ToString());
        Global.LoadEffect("gaoftz_effect", effect_spr);
    }

    private void Centre()
    {
        itemParent_tf.LocalPosition = new(MiddleX, MiddleY, 0);
        var grid = itemParent_tf.Need<Grid>();
        (grid.CellWidth, grid.Pivot) = (Apart, Pivot.Centre);
        grid.Reposition();
    }

    private void ShowSale(bool open)
    {
        buy_go.SetActive(open);
        bought_go.SetActive(!open);
        if (!open) return;
        buyBtn_lbl.Text = panelInfo?.nInfo?.coinString ?? "";
        if (JsonDB.Get_RechargeGradeDB(panelInfo?.rewardInfo[0].coinType.QXToInt() ?? 0) is { } grade)
        {
            Global.AddReallyPayMoneyItem(GameSdkManager.instance.GetRealAmount(grade._rechargePrice), reallyPay_tf, 1);
        }
    }
}
