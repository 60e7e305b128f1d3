using GameActivity2;

namespace Lantern;

/// <summary>Who got most back on a day, or which guild in all. The page below hears the answers and passes them on.</summary>
public sealed partial class guildRebateRankPanelData : CustomBehavior
{
    public const string Change = "GuildRetbateRank_Change";
    public const int OfDay = 0, OfGuilds = 1;

    private const int Width = 668, Height = 610;
    private const float FirstColumn = -230, NameColumn = -270;

    private int type = -1;

    public int day;

    public int Type
    {
        get => type;
        set
        {
            type = value;
            // Asked from here, so that no answer comes before somebody listens.
            if (type == OfGuilds) ToServer.GameActivity.RebateRankingOfGuilds();
            else if (type == OfDay) ToServer.GameActivity.RebateRankingOfDay(new() { nDay = day });
            SetUI(type);
            var title = type == OfGuilds
                ? Global.GetTip("GUILD_RANKTIP")
                : Global.GetTip("H_B_L_10688", StringHelper.NumberToCharacter(day));
            PopupFrame.Show(bg_tf, title, OnClickCloseBtn, Width, Height);
        }
    }

    /// <param name="param">"Type", and for a day "Day".</param>
    public override void Init(object? param)
    {
        day = BusParam.Get<int>(param, "Day");
        if (BusParam.Get<int?>(param, "Type") is { } kind) Type = kind;
    }

    public void SetUI(int type)
    {
        var ofDay = type == OfDay;
        tip1_lbl.Pivot = ofDay ? Pivot.Left : Pivot.Centre;
        tip1_lbl.Node.QXSetX(ofDay ? NameColumn : FirstColumn);
        tip1_lbl.Text = Global.GetTip(ofDay ? "P&G_R_R_P&4" : "Ranking");
        tip2_lbl.Text = ofDay ? "" : Global.GetTip("u_29");
        tip3_lbl.Text = Global.GetTip(ofDay ? "P&G_R_R_P&3" : "GUILD_TIP1");
    }

    public void ChangInfo(object? param)
    {
        if (BusParam.Get<int?>(param, "Type") != Type) return;
        switch (BusParam.Get<object>(param, "Info"))
        {
            case S_C_GetGuildRebateGuildRank ranking:
                SetMy1(ranking.nMyRank);
                CreatItem(ranking.list);
                break;
            case S_C_GetDailyRebate ranking:
                (myNum_lbl.Text, myTitle_lbl.Text) = ($"{ranking.nTotalRebate}", Global.GetTip("P&G_R_R_P&2"));
                dayRank_go.SetActive(true);
                guildRank_go.SetActive(false);
                CreatItem(ranking.list);
                break;
        }
    }

    public void SetMy1(int value)
    {
        (guildRank_lbl.Text, myTitle_lbl.Text) = (Global.GetTip("A_P_L_10563", value), Global.GetTip("P&G_R_R_P&1"));
        guildRank_go.SetActive(true);
        dayRank_go.SetActive(false);
    }

    public void CreatItem(List<GuildRebateStringStruct> list)
    {
        Rows.Fill(rank_grid, item_go, list, (row, entry, i) => row.Get<guildRebateRankItemData>()!.SetData(Type, i, entry));
        NoneRank_tf.SetActive(list.Count == 0);
    }

    public void OnClickCloseBtn() => UIManager.GetInstance().Close("guildrebaterankpanel");

    protected override void OnCreate() => this.Listen<object?>(Change, ChangInfo);
}
