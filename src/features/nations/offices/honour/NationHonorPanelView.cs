using Country;
using DataLibrary;

namespace Lantern;

/// <summary>The nations by their victories, and the people of the player's nation by what they have done for it.</summary>
public sealed partial class NationHonorPanelView : Component
{
    public s_c_country_rank? info;

    private Choice tabs = null!;

    private static NationSystemPanelViewData Hub => ModelManager.Instance.Get<NationSystemPanelViewData>();

    public void Update_OpenInfo(s_c_country_rank? news)
    {
        info = news;
        Rows.Fill<nationHonorItemView, (countryRankInfo Nation, int Place)>(
            item_tf, nationHonorItem_pref, Placed(info?.rankList ?? []), (row, entry) => row.SetInfo(entry.Nation, entry.Place));
        if (tabs.Chosen == 0) ShowNone(info is not { rankList.Count: > 0 });
    }

    public void Resut_RankInfo(List<ChartRow> people)
    {
        Rows.Fill<nationHonorPersonItemView, (ChartRow Person, int Place)>(
            personItem_tf, nationHonorPersonItem_pref, Placed(people), (row, entry) => row.SetInfo(entry.Place, entry.Person));
        if (tabs.Chosen == 1) ShowNone(people.Count == 0);
    }

    public void ShowNone(bool isShow)
    {
        none_tf.SetActive(isShow);
    }

    protected override void OnCreate()
    {
        var nation = My.Character.mNation;
        nation_spr.SpriteName = Global.GetNationSprName((UtilCountryType)nation);
        country_lbl.Text = Nations.NameOf(nation);
        this.Listen<s_c_country_rank?>(NationSystemPanelViewData.Nation_RankInfo, Update_OpenInfo);
        this.Listen<List<ChartRow>>(InterProtocol.cResGetChartInfo, Resut_RankInfo);
        tabs = new Choice([nation_go, person_go], Show, again: true);
        tabs.Choose(0);
    }

    private static IEnumerable<(T, int)> Placed<T>(IEnumerable<T> ranking) => ranking.Select((entry, index) => (entry, index + 1));

    private void Show(int tab)
    {
        var nations = tab == 0;
        nationTip_go.SetActive(nations);
        item_sv.Node.SetActive(nations);
        personTip_go.SetActive(!nations);
        personItem_sv.Node.SetActive(!nations);
        ShowNone(false);
        Global.OpenCloseSound();
        if (nations) Hub.Send_Rank();
        else Hub.Send_GetPersonaltRankInfo(My.Character.mNation);
    }
}

public sealed partial class nationHonorItemView : Component
{
    public void SetInfo(countryRankInfo param, int rank)
    {
        RankPlace.Show(rank_spr, rank_lbl, rank);
        num_lbl.Text = $"{param.winScale}%";
        (maxAttackNum_lbl.Text, feat_lbl.Text, power_lbl.Text) = ($"{param.warFailSum}", $"{param.warWinSum}", $"{param.power}");
        name_lbl.Text = param.kingRoleName is { Length: > 0 } king ? StringHelper.GetShortName(king) ?? "" : Global.GetTip("P&U_I&24");
        icon_spr.SpriteName = Global.GetNationSprName((UtilCountryType)param.countryId);
        nation_lbl.Text = Nations.NameOf(param.countryId);
        bg_spr.SpriteName = param.countryId == My.Character.mNation ? "row-jade" : "row";
    }
}

public sealed partial class nationHonorPersonItemView : Component
{
    public void SetInfo(int rank, ChartRow dic)
    {
        icon_spr.Node.SetActive(false);
        RankPlace.Show(rank_spr, rank_lbl, rank);
        (name_lbl.Text, nation_lbl.Text) = (StringHelper.GetShortName(dic.DDName) ?? "", Nations.NameOf(dic.country));
        feat_lbl.Text = $"{dic.DDParam}";
        (maxAttackNum_lbl.Text, num_lbl.Text) = ($"{dic.SubParamRank.ElementAtOrDefault(0)}", $"{dic.SubParamRank.ElementAtOrDefault(1)}");
        bg_spr.Alpha = RowGround.Alpha(rank);
    }
}

/// <summary>Every other row of a table lies on the bare page.</summary>
internal static class RowGround
{
    private const float Bare = 0.05f;

    /// <param name="place">From 1 on.</param>
    public static float Alpha(int place) => place % 2 == 1 ? 1 : Bare;
}
