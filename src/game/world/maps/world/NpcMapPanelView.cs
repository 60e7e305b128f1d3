using DataLibrary;
using GuildDomainWar;
using Lantern.Engine;

namespace Lantern;

/// <summary>The big map: the land the player is on, the lands of a nation, and the nations.</summary>
public sealed partial class NpcMapPanelView : CustomBehavior
{
    private const int Current = 0;
    private const int Nation = 1;
    private const int World = 2;
    private const string ChosenTab = "btn_dt_anniu2";
    private const string OtherTab = "btn_dt_anniu1";

    public int mLeftShowType = -1;
    public string curShowMapId = "";

    private static string Here => Global.GetMapID();

    private static NpcMapViewData Data => ModelManager.Instance.Get<NpcMapViewData>();

    public void CurMapClick() => ClickCurMap("");

    public void ClickCurMap(string mapId)
    {
        if (mLeftShowType == Current) return;
        ShowPage(Current);
        LoadNpcMap(mapId.Length > 0 ? mapId : Here);
        ShowSelectMapEffect();
    }

    public void LoadNpcMap(string mapId)
    {
        curShowMapId = mapId;
        mCurMapNameLab.Text = JsonDB.Get_mapinfoDB(mapId)?._mapname ?? "";
        mDisplayNpcMap.ShowMap(mapId);
        Data.LoadMonsterData(mapId);
        ShowTagButtons(mapId);
        var emblem = NpcNameView.GetCountrySpriteNameInCountry(JsonDB.Get_mapinfoDB(mapId)?._county ?? 0);
        countryNameInCurMap_spr.SpriteName = emblem;
        countryNameInCurMap_spr.Node.SetActive(emblem.Length > 0);
        guildName_lbl.Text = Global.GetTip("N_G_H");
        Global.SendLuaMsg("GuildDomainWar", 101, new C_S_GetDomainInfo { sDomainId = mapId });
    }

    /// <summary>Which guild holds the land.</summary>
    public void ResultDomainDetails(object? param) =>
        guildName_lbl.Text = param is S_C_DomainInfo { sCaptureDomainGuildName: { Length: > 0 } guild } ? guild : Global.GetTip("N_G_H");

    public void PlaySound() => Global.OpenCloseSound();

    public void CloseClick()
    {
        PlaySound();
        UIManager.GetInstance().Close("npcmappanel");
    }

    protected override void OnCreate()
    {
        typeObj = Data;
        this.Listen<object?>("npcMap_ShowEffectMask", _ => mWorldBoxColGo.SetActive(false));
        this.Listen<object?>("npcMap_GotoFindTarget", GotoFindTarget);
        this.Listen<string>("npcMap_ClickCity", ClickCity);
        this.Listen<object?>("Guild_DomainInfoDetails", ResultDomainDetails);
        select_go.SetActive(false);
        FindNations();
        LoadWorldMapData();
    }

    protected override void OnFirstFrame() => ClickCurMap("");

    protected override void OnUpdate()
    {
        if (DisplayMap.mTarget is not { Destroyed: false } player) return;
        playerPos_lbl.Text = $"{(int)player.GetTransformX()},{(int)player.GetTransformZ()}";
        autoGo_go.SetActive(DisplayMap.mIsCrossAuto);
    }

    private void ClickCity(string map)
    {
        if (!string.IsNullOrEmpty(map)) ClickCurMap(map);
    }

    private void ShowPage(int page)
    {
        mLeftShowType = page;
        curMapPanel_go.SetActive(page == Current);
        mCurMapPanel.SetActive(page == Current);
        countryMapPanel_go.SetActive(page == Nation);
        mWorldBoxColGo.SetActive(page == Nation);
        worldMapPanel_go.SetActive(page == World);
        curMap_spr.SpriteName = page == Current ? ChosenTab : OtherTab;
        countryMap_spr.SpriteName = page == Nation ? ChosenTab : OtherTab;
        worldMap_spr.SpriteName = page == World ? ChosenTab : OtherTab;
    }
}
