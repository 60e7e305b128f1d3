using Lantern.Engine;

namespace Lantern;

/// <summary>What a territory yields, with its figures.</summary>
public sealed class TerritoryAward
{
    public string GroupName = "", TerritoryName = "", MyGroupJob = "";
    public int GroupFund, OccupyNum, BreachNum, TerritoryBaseNum, IsGetGroupFund, RoleisGetAward, Country;
}

/// <summary>A simpler page about the yield of a territory, for scripts that feed it.</summary>
public sealed partial class TerritoryAwardView : Component
{
    private const float LostByBreach = 0.1f, Bonus = 1.1f;

    public TerritoryAward Info = new();

    public void GetData(object? param)
    {
        (Info.GroupName, Info.GroupFund) = (My.Character.mGuildName, 1000);
        Init();
    }

    public void Init()
    {
        var daily = (1 - LostByBreach * Info.BreachNum) * Info.TerritoryBaseNum;
        var officer = Info.MyGroupJob == Global.GetTip("u_20") || Info.MyGroupJob == Global.GetTip("F_M_T_L_11075");
        var claimable = Info.IsGetGroupFund == 1;
        country_spr.SpriteName = CountryIcon(Info.Country);
        groupFund_lbl.Text = Global.GetTip("TERRITORY_DAILY", daily);
        tip1_lbl.Node.SetActive(!officer && claimable);
        linQu_go.SetActive(officer && claimable);
        yiLingQu_go.SetActive(!claimable);
        todayYinzi_lbl.Text = todayExp_lbl.Text = $"{daily * Bonus}";
        todayBreach_lbl.Text = Global.GetTip(Info.RoleisGetAward == 1 ? "TERRITORY_YESTERDAY" : "TERRITORY_TODAY");
        linQu2_go.SetActive(Info.RoleisGetAward == 1);
        yiLingQu2_go.SetActive(Info.RoleisGetAward != 1);
        breachNum_lbl.Text = $"{Info.BreachNum}";
        breachTip_lbl.Text = Global.GetTip("TERRITORY_LOWERED", Info.BreachNum * LostByBreach * 100);
        (groupJob_lbl.Text, jobMakeUp_lbl.Text) = (Info.MyGroupJob, Global.GetTip("TERRITORY_BONUS"));
        (occupysiteName_lbl.Text, occupyNum_lbl.Text) = (Info.TerritoryName, $"{Info.OccupyNum}");
    }

    public string CountryIcon(int country) => Global.GetCountryIconName(country);

    public void LinQuClick() { }

    public void LinQu2Click() { }
}

/// <summary>A line in a list of who did how much harm.</summary>
public sealed partial class FactionHurtItemView : Component
{
    public int rankNum;
    public string RoleName = "";
    public long hurtNum;
    public List<Colour> colors = [];

    public void Init(int _rank, string _name, long _hurt)
    {
        (rankNum, RoleName, hurtNum) = (_rank, _name, _hurt);
        (rankNum_lbl.Text, roleName_lbl.Text, hurtNum_lbl.Text) = ($"{_rank}", _name, $"{_hurt}");
        foreach (var label in (Label[])[rankNum_lbl, roleName_lbl, hurtNum_lbl]) label.Colour = colors[_rank % 3];
    }
}

/// <summary>Both with samples.</summary>
public sealed partial class TerritorySheetView : CustomBehavior
{
    private static readonly string[] Names = ["Lin Qingshan", "Little Sparrow", "Old Reed", "Fern"];

    protected override void OnFirstFrame()
    {
        page.Info = new TerritoryAward
        {
            TerritoryName = "Morning Gate", TerritoryBaseNum = 5000, OccupyNum = 3, BreachNum = 2,
            IsGetGroupFund = 1, Country = 1, MyGroupJob = Global.GetTip("u_20"),
        };
        page.GetData(null);
        Rows.Fill<FactionHurtItemView, string>(list, row_pref, Names, (row, name) =>
        {
            var place = Array.IndexOf(Names, name) + 1;
            row.colors = [heading_lbl.Colour, page.groupFund_lbl.Colour, page.tip1_lbl.Colour];
            row.Init(place, name, 500_000 / place);
        });
    }
}
