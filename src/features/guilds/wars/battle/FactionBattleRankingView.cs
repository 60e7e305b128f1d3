using DataLibrary;
using GuildDomainWar;

namespace Lantern;

/// <summary>Who has won how many points in the battle for a city.</summary>
public sealed partial class FactionBattleRankingView : CustomBehavior
{
    public const string panelName = "factionbattleranking";

    private const int Width = 978, Height = 585;

    public List<DomainWarPointRankNode> data_lsit = [];

    /// <summary>How often the order was turned.</summary>
    public int Num;

    public void SetData(S_C_DomainWarPointRank? ranking)
    {
        if (ranking is null) return;
        data_lsit = ranking.rankList;
        CreatItem();
    }

    public void CreatItem()
    {
        Rows.Fill<RoleItemView, DomainWarPointRankNode>(itemGrid_grid, RoleItem_pre, data_lsit, (row, one) =>
            row.Init(one.nRank, one.sName, one.nLeve, one.sGuildName, one.nGuildLevel, one.nPoint, itemSv));
        itemSv.ResetPosition();
    }

    /// <summary>The fewest points first.</summary>
    public static int Compared(DomainWarPointRankNode left, DomainWarPointRankNode right) => left.nPoint.CompareTo(right.nPoint);

    /// <summary>The most points first.</summary>
    public static int Compared2(DomainWarPointRankNode left, DomainWarPointRankNode right) => right.nPoint.CompareTo(left.nPoint);

    public void PaixuTypeClick()
    {
        var falling = Num++ % 2 == 0;
        data_lsit.Sort(falling ? Compared2 : Compared);
        UIJianTou.Flip = falling ? Flip.Vertical : Flip.None;
        CreatItem();
    }

    public void Close() => UIManager.GetInstance().Close(panelName);

    protected override void OnCreate()
    {
        PopupFrame.Around(this, Global.GetTip("L_D_J_L_2"), Width, Height);
        this.Listen<S_C_DomainWarPointRank?>(BangPaiDuiZhanViewData.Guild_RankingData, SetData);
    }

    protected override void OnEnable() => ModelManager.Instance.Get<BangPaiDuiZhanViewData>().Send_OpenRankingPanel();
}

/// <summary>One fighter in that ranking.</summary>
public sealed partial class RoleItemView : Component
{
    public int rank, roleLevel, factionLevel, Jifen;
    public string roleName = "", factionName = "";

    public void Init(int _rankid, string? _name, int _level, string? _f_name, int _f_level, int _jifen, ScrollView uIScroll)
    {
        (rank, roleLevel, factionLevel, Jifen) = (_rankid, _level, _f_level, _jifen);
        (roleName, factionName) = (StringHelper.GetShortName(_name) ?? "", StringHelper.GetShortName(_f_name) ?? "");
        if (Node.Get<DragScroll>() is { } dragSv) dragSv.ScrollView = uIScroll;
        Refresh();
    }

    public void Refresh()
    {
        ground_spr.SpriteName = roleName == StringHelper.GetShortName(My.Character.mName) ? "row-jade" : "row";
        RankPlace.Show(medal_spr, paiMingNum_lbl, rank);
        (roleName_lbl.Text, roleLevel_lbl.Text, contributeNum_lbl.Text) = (roleName, $"{roleLevel}", $"{Jifen}");
        (factionName_lbl.Text, factionLevel_lbl.Text) = (factionName, $"{factionLevel}");
    }
}
