using QuanMinDaTiSpace;

namespace Lantern;

// Two gifts for many right answers.
public sealed partial class QuanMinDaTiData
{
    private const int Frame = 7, Count = 6;

    public GiftInfo? giftInfo;
    public int giftRightNumber;

    public void UpdateGift(GiftInfo info)
    {
        (giftInfo, giftRightNumber) = (info, info.nAlreadyRight?.nRight ?? 0);
        ShowGifts();
    }

    public void UpdateRightNum(RightNum info)
    {
        giftRightNumber = info.nRight;
        ShowGifts();
    }

    private static void ShowGift(Node holder, Label name, int item)
    {
        if (InterClient.mItemDesp2.GetValueOrDefault(item)?._DB is { } row) name.Text = row._name;
        ItemCell.Show(holder, item);
    }

    private void ShowGifts()
    {
        if (giftInfo is not { } gifts) return;
        (rewardNumFirst_lbl.Text, rewardNumSecond_lbl.Text) = (Progress(gifts.nNeedRightOfKing), Progress(gifts.nNeedRightOfGod));
        alreadyGetFirst_go.SetActive(gifts.nStateOfKing == 1);
        alreadyGetSecond_go.SetActive(gifts.nStateOfGod == 1);
        ShowGift(itemTransFirst_tf, rewardNameFirst_lbl, gifts.nKingItem);
        ShowGift(itemTransSecond_tf, rewardNameSecond_lbl, gifts.nGodItem);
    }

    private string Progress(int needed) => ColorFormatHelper.NewChangeSingleColor(Global.GetTip("Q_M_D_T_D_11665"), Frame)
        + ColorFormatHelper.NewChangeSingleColor(giftRightNumber.ToString(), Count)
        + ColorFormatHelper.NewChangeSingleColor($"/{needed}", Frame);
}
