using AnswerQuestion;

namespace Lantern;

// Two gifts for many right answers, and the ranking of the week.
public sealed partial class AnswerPanelData
{
    private const int Ranking = 131, PageSize = 10;

    public readonly List<AnswerRankItemData> answerRankItemList = [];
    public GiftInfo? giftInfo;
    public int alreadyRightNum;
    public PubItemView? kingGiftItem, godGiftItem;

    public void UpdateGift(GiftInfo gifts)
    {
        (giftInfo, alreadyRightNum) = (gifts, gifts.nAlreadyRight?.nRight ?? 0);
        kingGiftItem = ShowGift(leftItem_tf, leftName_lbl, gifts.nKingItem);
        godGiftItem = ShowGift(rightItem_tf, rightName_lbl, gifts.nGodItem);
        alreadyGetKingGift_go.SetActive(gifts.nStateOfKing == 1);
        alreadyGetGodGift_go.SetActive(gifts.nStateOfGod == 1);
        ShowProgress();
    }

    public void UpdateRightNum(RightNum count)
    {
        alreadyRightNum = count.nRight;
        ShowProgress();
    }

    public void UpdateRank(dischoose change) => AskRanking();

    public void OnGetChartInfo(List<ChartRow> rows)
    {
        if (My.Session.mChartType != Ranking) return;
        var mine = My.Session.mChartMyRank;
        myRank_lbl.Text = mine == 0 ? Global.GetTip("P_A_I_D_11543") : Global.GetTip("Asw_P_D_1", StringHelper.GetShortNum(mine));
        if (rows.Count == 0) return;
        foreach (var (i, entry) in rows.Index())
        {
            var place = i + PageSize * entry.DDpage;
            var row = answerRankItemList.ElementAtOrDefault(place);
            if (!row)
            {
                row = Global.AddWidget<AnswerRankItemData>(rank_grid.Node, answerRankItem);
                if (!row) return;
                answerRankItemList.Add(row);
            }
            row.Node.SetActive(true);
            row.SetData(new AnswerRankData(entry.DDName, entry.DDParam.ToString(), place + 1));
        }
        rank_grid.Reposition();
        rank_sv.ResetPosition();
    }

    private static void AskRanking() => My.Session.GetChartInfo(Ranking, 0);

    private static PubItemView? ShowGift(Node holder, Label name, int item)
    {
        if (JsonDB.Get_itemdefDB(item) is { } row) name.Text = row._name;
        return ItemCell.Show(holder, item);
    }

    private void ShowProgress()
    {
        if (giftInfo is not { } gifts) return;
        leftPro_lbl.Text = Global.GetTip("Asw_P_9", gifts.nNeedRightOfKing, alreadyRightNum, gifts.nNeedRightOfKing);
        rightPro_lbl.Text = Global.GetTip("Asw_P_9", gifts.nNeedRightOfGod, alreadyRightNum, gifts.nNeedRightOfGod);
    }
}
