namespace Lantern;

/// <summary>What each place of the immortal war is paid.</summary>
public sealed partial class ImmortalWarAwardPreviewPanelData : CustomBehavior
{
    public void Close() => UIManager.GetInstance().Close("immortalwarawardpreviewpanel");

    public void PlaySound() => Global.OpenCloseSound();

    public void InitBg() => PopupFrame.Show(bg_tf, Global.GetTip("G_W_L_P_5"), Close, 618, 640);

    public void InitMsg()
    {
        Rows.Fill<ImmortalWarAwardItemData, cross_fightwar_awardDB>(item_grid, item_pref, JsonDB.cross_fightwar_awardDBDict.Values, (item, row) => item.Init(row._id, row._award_front));
        foreach (var row in JsonDB.cross_fightwar_awardDBDict.Values.Where(row => row._prompt.Length > 0)) prompt_lbl.Text = row._prompt;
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
        ItemCell.Fill(award_grid, list.Select(award => new UtilItemParam { mTypeID = award.typeId, mZipNum = award.num > 1 ? award.num : 0, mLocalScale = new(Scale, Scale, Scale) }));
        award_sv.ResetPosition();
    }
}
