using System.Numerics;
using Country;
using DataLibrary;

namespace Lantern;

/// <summary>
/// The nations on a map, with an arrow from each attacker to whom he has declared war on. A touch on a nation opens its diplomacy.
/// </summary>
public abstract partial class WarMapView : Component
{
    private const int HelpText = 220, Treasury = 1145;

    /// <summary>An arrow leaves both flags free.</summary>
    private const int FlagRadius = 76;

    public readonly List<nationItemView> nationItemList = [];

    /// <summary>Where arrows begin and end, by nation.</summary>
    public readonly Dictionary<int, Node> pointDic = [];
    public readonly List<Sprite> lineList = [];

    public WarIngPanelView? ingView;
    public DiplomacyPupupView? diplomacyView;

    protected abstract WarType Kind { get; }

    protected static NationSystemPanelViewData Hub => ModelManager.Instance.Get<NationSystemPanelViewData>();

    public void OnSelectNation(nationItemView? nation)
    {
        if (nation) OnClickDiplomacy(nation!.GetInfo());
    }

    public void OnClickDiplomacy(CountryInfo? info)
    {
        if (!Node.Active) return;
        if (!diplomacyView) diplomacyView = DiplomacyPupup_pref.Copy(panel_tf).Get<DiplomacyPupupView>()!;
        diplomacyView!.Node.SetActive(true);
        diplomacyView.SetInfo(info, Kind);
    }

    /// <summary>The war is being fought: its field takes the place of the map.</summary>
    public void Result_WarInfo(s_c_country_war_data_extra? war)
    {
        if (war is null) return;
        notWar_go.SetActive(false);
        if (!ingView) ingView = WarIngPanel_pref.Copy(panel_tf).Get<WarIngPanelView>()!;
        ingView!.Node.SetActive(true);
        ingView.SetInfo(war);
    }

    public abstract void AwardClick();

    public void HelpClick() => Global.ShowHelp(HelpText);

    public void TreasuryClick() => SystemOpenUtil.OpenPanel(Treasury);

    /// <summary>From one anchor to the other; it hangs on the first.</summary>
    public void SetLine(Node from, Node to, Sprite arrow)
    {
        var (start, end) = (from.Position, to.Position);
        var length = Vector3.Distance(from.Parent!.Parent!.LocalPosition, to.Parent!.Parent!.LocalPosition);
        var angle = MathF.Atan2(end.Y - start.Y, end.X - start.X);
        arrow.Node.SetParent(from);
        arrow.Node.QXReset();
        arrow.Node.LocalPosition = new(MathF.Cos(angle) * FlagRadius, MathF.Sin(angle) * FlagRadius, 0);
        arrow.Node.LocalAngles = new(0, 0, angle * 180 / MathF.PI);
        arrow.Width = Math.Max(0, (int)length - 2 * FlagRadius);
        arrow.Node.Part("head").LocalPosition = new(arrow.Width, 0, 0);
    }

    protected void ShowMap(IReadOnlyList<CountryInfo> nations, IEnumerable<(int Attacker, int Defender)> wars)
    {
        ingView.OrNull()?.Node.SetActive(false);
        notWar_go.SetActive(true);
        foreach (var slot in nation_tf.Children.Take(nations.Count).Skip(nationItemList.Count).ToArray())
        {
            nationItemList.Add(Global.AddWidget<nationItemView>(slot, nationItem_pref)!);
        }
        foreach (var item in nationItemList.Skip(nations.Count)) item.Node.SetActive(false);
        foreach (var (item, nation) in nationItemList.Zip(nations))
        {
            item.Node.SetActive(true);
            item.SetInfo(nation);
            pointDic[nation.countryId] = item.point_tf;
        }
        DrawArrows(wars);
    }

    /// <summary>Asks the server for what the page shows.</summary>
    protected abstract void Ask();

    /// <summary>A new alliance comes with the character.</summary>
    protected override void OnCreate()
    {
        this.Listen<nationItemView?>(NationSystemPanelViewData.Nation_Diplomacy, OnSelectNation);
        this.Listen(InterProtocol.cNotifyCharacterLoad, Ask);
        Ask();
    }

    private void DrawArrows(IEnumerable<(int Attacker, int Defender)> wars)
    {
        var drawn = 0;
        foreach (var (attacker, defender) in wars)
        {
            if (!pointDic.TryGetValue(attacker, out var from) || !pointDic.TryGetValue(defender, out var to)) continue;
            if (drawn == lineList.Count) lineList.Add(yellowArrow_spr.Node.Copy(nation_tf).Get<Sprite>()!);
            lineList[drawn].Node.SetActive(true);
            SetLine(from, to, lineList[drawn++]);
        }
        foreach (var old in lineList.Skip(drawn)) old.Node.SetActive(false);
    }
}
