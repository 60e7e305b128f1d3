using System.Collections;
using Country;

namespace Lantern;

/// <summary>Somebody who knows the ways offers to take the player to another land.</summary>
public sealed partial class NPCSelectMapPanelView : CustomBehavior
{
    private const string Nowhere = "0";
    private const int Friends = 0;
    private const int Foreigners = 1;
    private const int InnerMargin = 17;
    private const int OuterMargin = 168;

    /// <summary>The kind of the list and the maps: "kind#map|map".</summary>
    public string mapData = "";
    public readonly Dictionary<int, CountryState> countryStateDic = [];
    public uint driverNpcUid;
    public int driverNpcDefId;
    public NPCSelectMapItemView? autoClickItem;

    private readonly List<NPCSelectMapItemView> items = [];
    private Routine? choosing;

    private static InterMsg.InterCharacter? Me => Global.mInterClient.OrNull()?.mMainCharacter;

    public override void Init(object? param)
    {
        mapData = param is null ? "" : BusParam.Get<string>(param, "MapData") ?? "";
        if (mapData is "" or Nowhere)
        {
            CloseClick();
            return;
        }
        (driverNpcUid, driverNpcDefId) = (BusParam.Get<uint>(param, "NpcUid"), BusParam.Get<int>(param, "NpcDefId"));
        ToServer.Country.StrengthOfAllNations();
        ShowMapBtn();
    }

    /// <summary>Whoever knows ways to other lands shows them; false for everybody else.</summary>
    public static bool Offer(uint npc)
    {
        if (Global.mInterClient.OrNull()?.mMap.Ghost(npc) is not { } person) return false;
        var maps = JsonDB.Get_npcdefDB(person.mNpcDefId)?._is_map_npc;
        if (maps is null or "" or Nowhere) return false;
        var offer = new Dictionary<string, object> { ["MapData"] = maps, ["NpcUid"] = npc, ["NpcDefId"] = person.mNpcDefId };
        UIManager.OpenPanel("npcselectmappanel", offer);
        return true;
    }

    /// <summary>The list is there already; now it also says how strong each nation is.</summary>
    public void UpdateCountryStrengthData(object? param)
    {
        if (param is not Country.S_C_CountryStengthData news) return;
        foreach (var nation in news.list) countryStateDic.TryAdd(nation.nCountry, (CountryState)nation.state);
        ShowMapBtn();
    }

    public void ShowMapBtn()
    {
        if (mapData.Split('#') is not [var kindText, var maps, ..] || Global.MapRow is not { } here) return;
        var kind = kindText.QXToInt();
        items.ForEach(item => item.Node.Destroy());
        items.Clear();
        autoClickItem = null;
        curMapName_lbl.Text = Global.GetTip("TRAVEL_HERE", UtilGameHelper.NameWithNation(here, "·"));
        foreach (var map in maps.Split('|').Where(map => map != Global.GetMapID()))
        {
            var row = JsonDB.Get_mapinfoDB(map);
            if (row is not null && !IsOffered(kind, row._county, here._county)) continue;
            var item = NPCSelectMapItem_pref.Copy(map_grid.Node).Need<NPCSelectMapItemView>();
            item.Node.SetActive(true);
            item.InitMapID(kind, map, row is null ? default : countryStateDic.GetValueOrDefault(row._county), driverNpcUid, driverNpcDefId);
            items.Add(item);
            // The last land of that nation, unless the very one is there.
            var isFound = autoClickItem.OrNull()?.mapId == DisplayMap.lastEnermyCountryLoadData.targetMapId;
            if (!isFound && row is not null && LeadsOn(row._county)) autoClickItem = item;
        }
        map_grid.Reposition();
        innerBg_spr.Height = (int)(map_grid.CellHeight * items.Count) + InnerMargin;
        bg_spr.Height = innerBg_spr.Height + OuterMargin;
        choosing?.Stop();
        if (autoClickItem) choosing = StartRoutine(DelayAutoClickItem());
    }

    public IEnumerator DelayAutoClickItem()
    {
        yield return DelayWaitCache.Delay_05;
        if (autoClickItem) autoClickItem.ClickItemClick();
    }

    public void CloseClick() => UIManager.GetInstance().Close("npcselectmappanel");

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() => this.Listen<object?>("Nation_UpdateCountryStrengthData", UpdateCountryStrengthData);

    private static bool IsOffered(int kind, int nation, int here) => kind switch
    {
        Friends => nation == here || nation == Me?.mAllyNation,
        Foreigners => nation != here,
        _ => true,
    };

    /// <summary>The player is on a road into a land of that nation, so nobody needs to ask him.</summary>
    private static bool LeadsOn(int nation)
    {
        if (DisplayMap.lastEnermyCountryLoadData is not { targetMapId.Length: > 0 } road) return false;
        if (road.countryType != FindCountryType.EnermyCountry) return JsonDB.Get_mapinfoDB(road.targetMapId)?._county == nation;
        return nation != Me?.mNation && Nations.InPlay.Count() == 2;
    }
}
