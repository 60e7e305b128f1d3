using GameActivity;

namespace Lantern;

/// <summary>What the panels of all plans read from the server's rows.</summary>
internal static class Investing
{
    public const int Window = 61, Buttons = 1, Page = 2, RowChanged = 4;

    /// <summary>The number of the row that stands for the plan itself, and its state while it can be bought.</summary>
    public const int Plan = 0, ForSale = 15;

    public const int Ready = 1, Claimed = 2;

    public static void AskToBuy(NotifyPanelInfo page, string name)
    {
        var price = GameSdkManager.instance.GetAmountShow(page.rewardInfo.FirstOrDefault()?.coinNum.QXToInt() ?? 0);
        Confirm.Show(new TipParam
        {
            Title = Global.GetTip("A_U_G_P_L_10119"),
            Text = Global.GetTip("TIP_MARRY_BUY_RING_ITEM", price, name),
            RCallBack = () => Buy(page),
        });
    }

    /// <summary>Nothing when the rows do not say.</summary>
    public static bool? IsForSale(IEnumerable<NotifyRewardInfo> rows) =>
        rows.LastOrDefault(row => row.changeInfo is { nSubID: Plan })?.changeInfo!.nState is { } state ? state == ForSale : null;

    public static UtilItemParam Item(NotifyItemInfo thing) => new() { mTypeID = thing.nTypeid, mZipNum = thing.zipNum };

    private static void Buy(NotifyPanelInfo page)
    {
        if (page.rewardInfo.FirstOrDefault()?.coinType.QXToInt() is > 0 and var grade) GameSdkManager.instance.SDK_Pay(grade, "");
    }
}
