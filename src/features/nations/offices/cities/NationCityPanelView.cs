using DataLibrary;
using GuildDomainWar;

namespace Lantern;

/// <summary>The cities that guilds hold: first the royal cities of two nations, then all cities of one.</summary>
public sealed partial class NationCityPanelView : Component
{
    private const int CityHelp = 218;
    private const float CellWidth = 330;
    private const string Ours = "img_dt_bgicon", Allied = "img_dt_mgicon";

    public S_C_DomainPanelData? Info;
    public List<int> idList = [];

    /// <summary>The nation whose cities are shown, and its place among all.</summary>
    public int NationType;
    public int NationIndex;

    public DomainPanelNode? myNode, enemyNode;
    public GuildDomainWarCfgDB? myDb, enemyDb;
    public List<cityItemView> itemList = [];

    private static BangPaiDuiZhanViewData Hub => ModelManager.Instance.Get<BangPaiDuiZhanViewData>();

    public void SetIndex()
    {
        idList = NationSystemPanelViewData.GetShowIdList();
        NationIndex = Math.Max(0, idList.IndexOf(NationType));
    }

    public void SetNationInfo()
    {
        var (own, ally) = (My.Character.mNation, My.Character.mAllyNation);
        nation_lbl.Text = Nations.NameOf(NationType);
        nation_spr.SpriteName = Global.GetNationSprName((UtilCountryType)NationType);
        tip_spr.Node.SetActive(NationType == own || NationType == ally);
        tip_spr.SpriteName = NationType == own ? Ours : Allied;
    }

    public void Result_OpenDomainInfo(S_C_DomainPanelData? news)
    {
        if (news is null) return;
        Info = news;
        CreateItemNew(news.domainList);
    }

    /// <summary>The royal city of the chosen nation, and that of another one.</summary>
    public void CreateItemNew(List<DomainPanelNode> domainList)
    {
        foreach (var node in domainList)
        {
            if (JsonDB.Get_GuildDomainWarCfgDB(node.sDomainId ?? "") is not { _isKingCity: 1 } row) continue;
            if (row._country == NationType) (myNode, myDb) = (node, row);
            else (enemyNode, enemyDb) = (node, row);
        }
        SetNationInfo();
        ShowRival(enemyDb is not null);
        Fill([(myNode, myDb), (enemyNode, enemyDb)]);
        (myOccupy_lbl.Text, enemyOccupy_lbl.Text) = (Holder(myNode), Holder(enemyNode));
    }

    /// <summary>All cities of the chosen nation.</summary>
    public void CreatItem(List<DomainPanelNode> domainList)
    {
        domainList.Sort((one, other) => string.Compare(one.sDomainId, other.sDomainId, StringComparison.CurrentCulture));
        SetNationInfo();
        ShowRival(false);
        var cities = domainList
            .Select(node => (Node: (DomainPanelNode?)node, Row: JsonDB.Get_GuildDomainWarCfgDB(node.sDomainId ?? "")))
            .Where(city => city.Row?._country == NationType)
            .ToArray();
        Fill(cities);
        myOccupy_lbl.Text = Holder(cities.FirstOrDefault(city => city.Row!._isKingCity == 1).Node);
    }

    public void RightClick() => Turn(1);

    public void LeftClick() => Turn(-1);

    public void OnClickCityItem(cityItemView? city)
    {
        if (city) UIManager.OpenPanel("cityinfopanel", city);
    }

    protected override void OnCreate()
    {
        NationType = My.Character.mNation;
        SetIndex();
        SetNationInfo();
        ShowRival(false);
        this.Listen<S_C_DomainPanelData?>("Guild_DomainInfo", Result_OpenDomainInfo);
        this.Listen<cityItemView?>("CityItemClick_Info", OnClickCityItem);
        Hub.Send_DomainInfo();
    }

    private static string Holder(DomainPanelNode? city)
    {
        var guild = StringHelper.GetShortName(city?.sGuildName);
        return Global.GetTip("occupy_tip", string.IsNullOrEmpty(guild) ? Global.GetTip("P&H_D_S_P&11") : guild);
    }

    /// <summary>Whether the player's guild holds a city of his own nation.</summary>
    private static bool IsOurs(DomainPanelNode city, GuildDomainWarCfgDB row) =>
        city.sGuildName is { Length: > 0 } guild && guild == My.Character.mGuildName && row._country == My.Character.mNation;

    private void Turn(int by)
    {
        Global.OpenCloseSound();
        if (Info is null || idList.Count == 0) return;
        NationIndex = (NationIndex + by + idList.Count) % idList.Count;
        NationType = idList[NationIndex];
        CreatItem(Info.domainList);
    }

    private void ShowRival(bool shown)
    {
        enemyNation_spr.Node.SetActive(shown);
        enemyOccupy_lbl.Node.SetActive(shown);
        if (shown) enemyNation_spr.SpriteName = Global.GetNationSprName((UtilCountryType)enemyDb!._country);
    }

    /// <summary>As many as there is room for, side by side in the middle; a cell without a city is hidden.</summary>
    private void Fill((DomainPanelNode? Node, GuildDomainWarCfgDB? Row)[] cities)
    {
        var shown = Math.Min(cities.Count(city => city.Node is not null), city_tf.Children.Count);
        foreach (var (index, place) in city_tf.Children.Index())
        {
            place.LocalPosition = new((index - (shown - 1) / 2f) * CellWidth, 0, 0);
            var (node, row) = cities.ElementAtOrDefault(index);
            if (itemList.Count == index && node is not null) itemList.Add(Global.AddWidget<cityItemView>(place, cityItem_pref)!);
            if (itemList.ElementAtOrDefault(index) is not { } cell) continue;
            cell.Node.SetActive(node is not null && row is not null);
            if (node is null || row is null) continue;
            var ours = IsOurs(node, row);
            if (ours) NationSystemPanelViewData.mDomainName = row._name;
            cell.SetIsMy(ours);
            cell.SetInfo(node, row);
        }
    }

    private void HelpClick()
    {
        Global.OpenCloseSound();
        Global.ShowHelp(CityHelp);
    }
}
