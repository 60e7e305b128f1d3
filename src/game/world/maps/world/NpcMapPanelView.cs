/*
 * Runs the map window, whose page is held in mLeftShowType: the current map, a nation or the
 * world. OnCreate attaches the listeners and prepares the nations, and OnFirstFrame opens the
 * first page. Each change of page goes through ShowPage, which switches panels and tabs together.
 * LoadNpcMap puts a map on the first page and sets curShowMapId, by which the list picks its rows
 * and the answer about the guild is checked.
 */
using DataLibrary;
using GuildDomainWar;

namespace Lantern;

/// <summary>The big map: the land the player is on, the lands of a nation, and the nations.</summary>
public sealed partial class NpcMapPanelView : CustomBehavior
{
    private const int Current = 0;
    private const int Nation = 1;
    private const int World = 2;
    private const string ChosenTab = "btn_dt_anniu2";
    private const string OtherTab = "btn_dt_anniu1";
    private const string Clouds = "ditu_qiehuanyun_effect";
    private const float CloudSeconds = 0.7f;
    private const int DomainWindow = 1021, DomainTalk = 2;

    private readonly EffectSet effects = new();
    private DelayedCall? clouds;
    /// <summary>
    /// The cell shown last, so that the label is written only when the player enters another one;
    /// null lets the first through.
    /// </summary>
    private (int, int)? written;

    public int mLeftShowType = -1;
    public string curShowMapId = "";

    private static string Here => Global.GetMapID();

    private static NpcMapViewData Data => ModelManager.Instance.Get<NpcMapViewData>();

    /// <summary>Also leads back from another land that is looked at.</summary>
    public void CurMapClick()
    {
        if (mLeftShowType != Current) ClickCurMap("");
        else if (curShowMapId != Here) LoadNpcMap(Here);
    }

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
        youAreAt_go.SetActive(mapId == Here);
        mDisplayNpcMap.ShowMap(mapId);
        // The monsters must be loaded before ShowTagButtons, which counts the rows of each kind to
        // choose its buttons.
        Data.LoadMonsterData(mapId);
        ShowTagButtons(mapId);
        var emblem = NpcNameView.GetCountrySpriteNameInCountry(JsonDB.Get_mapinfoDB(mapId)?._county ?? 0);
        countryNameInCurMap_spr.SpriteName = emblem;
        countryNameInCurMap_spr.Node.SetActive(emblem.Length > 0);
        // Cleared until the answer reaches ResultDomainDetails, or the holder of the map before
        // would stand beside the new name.
        guildName_lbl.Text = "";
        ToServer.GuildDomainWar.OneDomain(new() { sDomainId = mapId });
    }

    /// <summary>Which guild holds the land.</summary>
    public void ResultDomainDetails(object? param)
    {
        var domain = param as S_C_DomainInfo;
        // An answer for a map that was left meanwhile is dropped. One without an id cannot be
        // compared and is taken for the map on view; a missing record or guild name shows the
        // "N_G_H" text.
        if (domain is { sDomainId.Length: > 0 } && domain.sDomainId != curShowMapId) return;
        var guild = domain?.sCaptureDomainGuildName;
        var holder = string.IsNullOrEmpty(guild) ? Global.GetTip("N_G_H") : StringHelper.GetShortName(guild)!;
        guildName_lbl.Text = Global.GetTip("MAP_HELD_BY", holder);
    }

    public void ShowEffectMask(object? param) => mWorldBoxColGo.SetActive(false);

    public void LoadEffect() => effects.Play("biaoshiguangquan_effect", mDisplayNpcMap.myPointEffect_spr.Node);

    public static void LoadBgTexture(TexturePicture widget, string name)
    {
        var picture = new UITextureParam(widget.Node) { texture = widget, texturePath = "data/CommonTex/" + name };
        UITextureManager.Instance.LoadTexture(picture, true);
    }

    public void PlaySound() => Global.OpenCloseSound();

    public void CloseClick()
    {
        PlaySound();
        UIManager.GetInstance().Close("npcmappanel");
    }

    protected override void OnCreate()
    {
        typeObj = Data;
        this.Listen<object?>("npcMap_ShowEffectMask", ShowEffectMask);
        this.Listen<object?>("npcMap_GotoFindTarget", GotoFindTarget);
        this.Listen<object?>("npcMap_GetMyPoint", GetMyPoint);
        this.Listen<string>("npcMap_ClickCity", ClickCity);
        this.Listen<object?>("Guild_DomainInfoDetails", ResultDomainDetails);
        // The details can also come through the common tunnel message, where window and talk
        // number tell them from other news.
        this.Listen<TunnelMessage>(InterMsg.InterProtocol.cResCommonLuaMsg, news =>
        {
            if (news is { windowid: DomainWindow, talkid: DomainTalk }) ResultDomainDetails(news.Record<S_C_DomainInfo>());
        });
        FindNations();
        LoadWorldMapData();
    }

    protected override void OnFirstFrame()
    {
        // The page is still -1 here, so the call passes the check in ClickCurMap, and ShowPage
        // brings no clouds.
        ClickCurMap("");
        LoadEffect();
    }

    protected override void OnUpdate()
    {
        if (DisplayMap.mTarget is not { Destroyed: false } player) return;
        // The ground lies along X and Z, and the cast cuts the fraction: 12.9 and 7.2 are shown as
        // "12,7".
        var cell = ((int)player.GetTransformX(), (int)player.GetTransformZ());
        if (cell != written) playerPos_lbl.Text = $"{cell.Item1},{cell.Item2}";
        written = cell;
        autoGo_go.SetActive(DisplayMap.mIsCrossAuto);
    }

    private void ClickCity(string map)
    {
        // An empty id is stopped here because ClickCurMap would take it for the player's own map.
        if (!string.IsNullOrEmpty(map)) ClickCurMap(map);
    }

    private void ShowPage(int page)
    {
        if (mLeftShowType >= 0)
        {
            effects.Play(Clouds, changeEffect_spr.Node);
            // With the old timer left running, a second switch after 0.5 seconds would lose its
            // clouds 0.2 seconds later.
            clouds?.Cancel();
            clouds = After(CloudSeconds, () => effects.Hide(Clouds));
        }
        mLeftShowType = page;
        curMapPanel_go.SetActive(page == Current);
        mCurMapPanel.SetActive(page == Current);
        countryMapPanel_go.SetActive(page == Nation);
        // The lands are copied below this node, so it is shown with the nation page only;
        // ShowEffectMask can hide it until the next change of page.
        mWorldBoxColGo.SetActive(page == Nation);
        worldMapPanel_go.SetActive(page == World);
        curMap_spr.SpriteName = page == Current ? ChosenTab : OtherTab;
        countryMap_spr.SpriteName = page == Nation ? ChosenTab : OtherTab;
        worldMap_spr.SpriteName = page == World ? ChosenTab : OtherTab;
    }
}
