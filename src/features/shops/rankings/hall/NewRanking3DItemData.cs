using System.Numerics;
using static Lantern.ChartRows;
using static Lantern.Ranking3DUtil;

namespace Lantern;

/// <summary>A row of the ranking with figures.</summary>
public sealed partial class NewRanking3DItemData : Component
{
    private const int White = 1, Usual = 20, Smaller = 18, Larger = 22;

    /// <summary>Rows of <c>title</c> that name the offices, each for a range of places.</summary>
    private static readonly int[] Offices = [11301, 11302, 11303, 11304, 11305];

    private static readonly Vector3[] SingleColumns = [new(-90, -2, 0), new(60, 0, 0), new(186, -2, 0)];
    private static readonly Vector3[] CoupleColumns = [new(-91.6f, -1, 0), new(73, -1, 0), new(188.5f, -1, 0)];

    public string selectSprName = "btn_bkdi3", unselectSprName = "btn_bkdi2";
    public int rank, rankType;

    public ChartRow dic { get; private set; } = null!;

    private bool IsCouple => rankType == CHART_TYPE_MATE;

    public void SetInfo(int type, int rank, ChartRow dic)
    {
        (rankType, this.rank, this.dic) = (type, rank, dic);
        FreshItem();
    }

    public void FreshItem()
    {
        RankPlace.Show(sprite_flagIcon_spr, label_rankNum_lbl, rank);
        SetObjectTransformInfo(IsCouple);
        var (columns, level) = (ChartColumns.Of(rankType), Global.GetTotalLevelString(dic.DDLevel, false));
        label_param1_lbl.Text = ColorFormatHelper.NewChangeSingleColor(Short(dic.DDName), White)!;
        (label_param2_lbl.Text, label_param3_lbl.Text) = rankType switch
        {
            CHART_TYPE_LEVEL_ALL => (Short(dic.DDNewGuildName), level),
            CHART_TYPE_CHARM => (level, dic.DDParam.ToString()),
            CHART_TYPE_OFFICIAL => (Short(dic.DDNewGuildName), ""),
            CHART_TYPE_MATE => (Short(dic.Partner().Name), dic.DDParam.ToString()),
            _ => (columns.Entries == ChartColumns.Player ? Short(dic.DDNewGuildName) : columns.Second(dic), columns.Value(dic)),
        };
        if (rankType == CHART_TYPE_OFFICIAL) SetOFFCIALParam();
    }

    public void SetObjectTransformInfo(bool isMateType)
    {
        heart_spr.Node.SetActive(isMateType);
        var places = isMateType ? CoupleColumns : SingleColumns;
        label_param1_lbl.Node.LocalPosition = places[0];
        label_param2_lbl.Node.LocalPosition = places[1];
        label_param3_lbl.Node.LocalPosition = places[2];
    }

    /// <summary>The office that goes with the place.</summary>
    public void SetOFFCIALParam()
    {
        var titles = Offices.Select(JsonDB.Get_titleDB).OfType<titleDB>().ToList();
        if (titles.Count < Offices.Length) return;
        if (titles.Find(row => row._t_param1 <= rank && rank <= row._t_param2) is { } title) label_param3_lbl.Text = title._t_title;
    }

    public void ClickItem() => MsgDispatch.SendMsg(GeRenItemView.Clicked, this, true);

    public int GetLabelParam1FontSize() => IsCouple ? Smaller : Usual;

    public int GetLabelParam2FontSize() => GetLabelParam1FontSize();

    public int GetLabelParam3FontSize() => IsCouple ? Larger : Usual;

    public Colour GetLabelParam2Color() => Tone(yellow: !IsCouple);

    public Colour GetLabelParam3Color() => Tone(rankType is CHART_TYPE_LEVEL_ALL or CHART_TYPE_CHARM or CHART_TYPE_OFFICIAL || IsCouple);

    public static Colour GetLabelParam3EffectColor() => QXUtil.BuildColor(0, 0, 0, 255);

    public TextEdge GetLabelParam3EffectType() => rankType == CHART_TYPE_ComatEffectiveness ? TextEdge.Shadow : TextEdge.None;

    private static Colour Tone(bool yellow) =>
        ColorFormatHelper.NewGetPanelColor(yellow ? NewPanelColor.yellow_dark_14 : NewPanelColor.white_light_1);
}
