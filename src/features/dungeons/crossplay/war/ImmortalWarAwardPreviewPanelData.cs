namespace Lantern;

/// <summary>What each place of the immortal war is paid.</summary>
public sealed partial class ImmortalWarAwardPreviewPanelData : CustomBehavior
{
    public void Close() => UIManager.GetInstance().Close("immortalwarawardpreviewpanel");

    public void PlaySound() => Global.OpenCloseSound();

    public void InitBg() => PopupFrame.Show(bg_tf, Global.GetTip("G_W_L_P_5"), Close, 618, 640);

    public void InitMsg()
    {
        var places = JsonDB.cross_fightwar_awardDBDict.Values;
        Rows.Fill(item_grid, item_pref, places, (ImmortalWarAwardItemData item, cross_fightwar_awardDB row) =>
            item.Init(row._id, row._award_front));
        if (places.LastOrDefault(row => row._prompt.Length > 0) is { } last) prompt_lbl.Text = last._prompt;
    }

    protected override void OnFirstFrame()
    {
        InitBg();
        InitMsg();
    }
}

public sealed partial class ImmortalWarAwardItemData : Component
{
    private const int Medals = 3;
    private const float Scale = 0.9f;

    public void Init(int rank, int awardId)
    {
        honour_spr.SpriteName = rank <= Medals ? "img_ph" + rank : "";
        honour_spr.Node.SetActive(rank <= Medals);
        rank_lbl.Text = rank <= Medals ? "" : rank.ToString();
        SetAwards(Global.ParseAwardMsg(awardId));
    }

    public void SetAwards(IEnumerable<CommonAwardInfo> list)
    {
        ItemCell.Fill(award_grid, list.Select(award =>
            new UtilItemParam { mTypeID = award.typeId, mZipNum = award.num > 1 ? award.num : 0, mLocalScale = new(Scale) }));
        award_sv.ResetPosition();
    }
}
