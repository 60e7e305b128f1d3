using Country;

namespace Lantern;

/// <summary>A land that one can be taken to.</summary>
public sealed partial class NPCSelectMapItemView : Component
{
    private const string Words = "C&N_P_C_M_I_V&";
    private const int Foreigners = 1;
    private const float LongestWait = 5;

    public uint driverNpcUid;
    public int driverNpcDefId;
    public string mapId = "";

    public void InitMapID(int map_type, string id, CountryState state, uint driver_uid, int driver_def_id)
    {
        (mapId, driverNpcUid, driverNpcDefId) = (id, driver_uid, driver_def_id);
        if (JsonDB.Get_mapinfoDB(id) is not { } map || Global.mInterClient is not { Destroyed: false, mMainCharacter: var me }) return;
        countryIcon_spr.Node.SetActive(map._county >= 1);
        if (map._county >= 1) countryIcon_spr.SpriteName = Global.GetCountryIconName(map._county);
        var (nation, strength) = ("", "");
        if (map_type == Foreigners || map._county == me.mAllyNation && map._county > 0)
        {
            nation = JsonDB.Get_country_baseDB(map._county) is { } row ? row._name + "·" : "";
            if (map._county == me.mNation) strength = Global.GetTip(Words + 1, GetNationState(state, false));
            else if (map._county == me.mAllyNation) strength = Global.GetTip(Words + 2, GetNationState(state, false));
            else strength = GetNationState(state, true);
        }
        mapName_lbl.Text = $"[927A71]{nation}{map._mapname}[-]{(strength.Length > 0 ? " " + strength : "")}";
    }

    public string GetNationState(CountryState state, bool is_enermy)
    {
        if (state is < CountryState.enStateNormal or > CountryState.enStateSuper) return "";
        return Global.GetTip(Words + ((int)state + (is_enermy ? 5 : 2)));
    }

    public void ClickItemClick()
    {
        Global.OpenCloseSound();
        ToServer.misc.TravelWithTransportNPC(new() { nNpcId = driverNpcUid, nNpcDefId = driverNpcDefId, sDestMapId = mapId });
        // Whoever is refused does not set out again on the next map. A road that leads on is taken up there before.
        DisplayMap.mTarget.OrNull()?.After(LongestWait, DisplayMap.lastEnermyCountryLoadData.Reset);
        UIManager.GetInstance().Close("npcselectmappanel");
    }
}
