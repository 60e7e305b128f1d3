namespace Lantern;

/// <summary>A place in the flag war and what it is paid.</summary>
public sealed partial class ZhanJiangRankWinItemView : Component
{
    public const string rankIconName_1 = "img_phb_dymicon", rankIconName_2 = "img_phb_demicon", rankIconName_3 = "img_phb_dsmicon";

    private const float CellScale = 0.92f;

    public void InitInfoShow(ScrollView uIScroll, int rank, int awardId)
    {
        bg_spr.Node.Need<DragScroll>().ScrollView = uIScroll;
        var medal = rank switch { 1 => rankIconName_1, 2 => rankIconName_2, 3 => rankIconName_3, _ => "" };
        rank_spr.Node.SetActive(medal.Length > 0);
        if (medal.Length > 0) rank_spr.SpriteName = medal;
        rank_lbl.Text = medal.Length > 0 ? "" : rank.ToString();
        ShowWinItem(Global.ParseAwardMsg(awardId));
    }

    public void ShowWinItem(List<CommonAwardInfo> awardList) =>
        ItemCell.Fill(winItem_grid, awardList.Select(award =>
            new UtilItemParam { mTypeID = award.typeId, mZipNum = award.num, mLocalScale = new(CellScale) }));

    public void PlaySound() => Global.OpenCloseSound();
}
