/*
 * Serves the page of a nation and the page of the world. FindNations and LoadWorldMapData fill two
 * dictionaries keyed by nation, which the click handlers read later. A click sets
 * curSelectCountry, lets ShowPage switch the panels and then brings the pictures, lands or flags
 * of that page. The views of the lands are kept in ClickObjs and reused from nation to nation.
 */
using DataLibrary;

namespace Lantern;

/// <summary>The lands of each nation, and where the player, his nation and its ally are.</summary>
public sealed partial class NpcMapPanelView
{
    /// <summary>The page of a nation; none on the page of the world.</summary>
    public int curSelectCountry = 2;
    public readonly List<WorldClickView> ClickObjs = [];

    /// <summary>By nation; 0 are lands that belong to nobody and are shown on every page.</summary>
    public readonly Dictionary<int, List<worldmapDB>> worldMapDBDic = [];

    private readonly Dictionary<int, Node> nations = [];

    private static InterMsg.InterCharacter? Me => Global.mInterClient.OrNull()?.mMainCharacter;

    private static int NationHere => JsonDB.Get_mapinfoDB(Here)?._county ?? 0;

    /// <summary>
    /// The nation that owns the player's map goes first; on land of nobody it is the player's own
    /// nation, and 0 without a character.
    /// </summary>
    public void CountryMapClick() => ClickCountryMap(NationHere > 0 ? NationHere : Me?.mNation ?? 0);

    public void ClickCountryMap(int country)
    {
        if (mLeftShowType == Nation && curSelectCountry == country) return;
        // Has to be set before CreatWorldClickObjs, which picks the lands by it.
        curSelectCountry = country;
        ShowPage(Nation);
        CreatWorldClickObjs();
        countryNameInCountryMap_spr.SpriteName = NpcNameView.GetCountrySpriteNameInCountry(country);
        countryName_lbl.Text = Nations.NameOf(country);
        // Only nations 1 to 3 have a ground; for another number the picture loaded last stays.
        if (GetCountryBgTextureName(country) is { Length: > 0 } ground) LoadBgTexture(countryBg_tex, ground);
    }

    public void WorldMapClick()
    {
        if (mLeftShowType == World) return;
        curSelectCountry = 0;
        ShowPage(World);
        LoadBgTexture(worldBg_tex, "img_dt_world");
        PutFlag(selfFlag_tf, NationHere > 0 ? NationHere : Me?.mNation ?? 0);
        PutFlag(myCountryFlag_tf, Me?.mNation ?? 0);
        PutFlag(friendCountryFlag_tf, Me?.mAllyNation ?? 0);
    }

    public void SelectCountry(Node nation)
    {
        PlaySound();
        var id = nation.Name.QXToInt();
        if (NationSystemPanelViewData.GetNationIDShow(id)) ClickCountryMap(id);
        else Global.Alert(Global.GetTip("LOCK_Nation_Tip"));
    }

    public void LoadWorldMapData()
    {
        foreach (var row in JsonDB.worldmapDBDict.Values)
        {
            // Rows are added without clearing, so a second call would list each land twice.
            if (!worldMapDBDic.TryGetValue(row._in_country, out var lands)) worldMapDBDic[row._in_country] = lands = [];
            lands.Add(row);
        }
    }

    public void CreatWorldClickObjs()
    {
        // Nation 0 gets an empty list here because the next line adds the lands of nobody anyway;
        // they would appear twice.
        var own = curSelectCountry > 0 ? worldMapDBDic.GetValueOrDefault(curSelectCountry, []) : [];
        var lands = worldMapDBDic.GetValueOrDefault(0, []).Concat(own).Where(row => row._map_showLevel <= (Me?.mLevel ?? 0)).ToList();
        for (var i = 0; i < Math.Max(lands.Count, ClickObjs.Count); i++)
        {
            if (i == ClickObjs.Count) ClickObjs.Add(WorldClickPrefab.Node.Copy(mWorldBoxColGo).Need<WorldClickView>());
            ClickObjs[i].Node.SetActive(i < lands.Count);
            if (i < lands.Count) ClickObjs[i].InitMap(lands[i]);
        }
        // The views may stand for other lands now, so the mark of the player's map is set anew.
        ShowSelectMapEffect();
    }

    public void ShowSelectMapEffect() => ClickObjs.ForEach(city => city.ShowSelectEffect(Here));

    public static string GetCountryBgTextureName(int country) => country switch
    {
        1 => "img_dt_xiandt",
        2 => "img_dt_mdt",
        3 => "img_dt_yaodt",
        _ => "",
    };

    private void FindNations()
    {
        // Each child needs its nation's number as its name and a Label below it; SelectCountry
        // reads the number from the name again.
        foreach (var nation in countryMap_tf.Children)
        {
            var id = nation.Name.QXToInt();
            nations[id] = nation;
            nation.GetBelow<Label>()!.Text = Nations.NameOf(id);
            Global.SetGreyRecursively(nation, !NationSystemPanelViewData.GetNationIDShow(id));
            nation.OnClick(SelectCountry);
        }
    }

    private void PutFlag(Node flag, int nation)
    {
        var found = nations.TryGetValue(nation, out var place);
        flag.SetActive(found);
        // The local position is copied, so flags and nations must sit under parents with the same
        // frame.
        if (found) flag.LocalPosition = place!.LocalPosition;
    }
}
