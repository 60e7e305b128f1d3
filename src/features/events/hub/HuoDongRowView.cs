using GameActivity;

namespace Lantern;

/// <summary>A row of an event's page: a goal, or something to exchange or to buy.</summary>
public sealed partial class HuoDongRowView : Component
{
    private const int OfServer = 2;

    /// <summary>The button, whatever the number of the row says of it.</summary>
    public string Caption { get; private set; } = "";

    public void Show(NotifyRewardInfo row, string text, bool isExchange, bool isMarked)
    {
        new RewardRow(goal_go).Show(isExchange ? "" : text, Awards(row.rewardList));
        mark_go.SetActive(isMarked);
        exchange_go.SetActive(isExchange);
        limit_go.SetActive(isExchange && row.duihuanInfo is not null);
        if (!isExchange || row.duihuanInfo is not { } exchange) return;
        ItemCell.Fill(source_grid, exchange.sourceList.Select(item =>
            new UtilItemParam { mTypeID = item.nTypeid, mZipNum = item.zipNum, ShowNumInBag = true, freshNum = true }));
        limit_lbl.Text = Global.GetTip(
            exchange.nDuiHuanType == OfServer ? "TIP_CONVERTACTIVITY_SERVERTIPS" : "TIP_CONVERTACTIVITY_PERSIONTIPS",
            exchange.leftCount, exchange.totalCount);
        limit_lbl.Colour = ColorFormatHelper.GetUIColor(
            exchange.leftCount == exchange.totalCount ? UtilUIColor.Red : UtilUIColor.Yellow_Light);
    }

    public void ShowLimit(NotifyActivityChange change, bool show)
    {
        limit_lbl.Text = $"{Global.GetTip("F_S_I_D_11359")}{change.nRemainCnt}/{change.nTotalCnt}";
        limit_go.SetActive(show);
    }

    public void ShowState(HuoDongButton look, Action pressed)
    {
        Caption = look.Caption;
        look.Show(goal_go.Find("claim")!, goal_go.Find("done")!.Get<Sprite>()!);
        goal_go.Find("claim")!.OnClick(pressed);
        goal_go.Get<Sprite>()!.SpriteName = look.State switch
        {
            RewardState.Ready => "row-gold",
            RewardState.Claimed => "row-off",
            _ => "row",
        };
        goal_go.Find("items")!.Get<Widget>()!.Alpha = look.State == RewardState.Claimed ? 0.5f : 1;
    }

    public static IEnumerable<CommonAwardInfo> Awards(IEnumerable<NotifyItemInfo> items) =>
        items.Select(item => new CommonAwardInfo { typeId = item.nTypeid, num = item.zipNum });
}
