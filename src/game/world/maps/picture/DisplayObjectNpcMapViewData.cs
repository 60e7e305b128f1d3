using System.Numerics;
using Lantern;

namespace DataLibrary;

/// <summary>Draws the big map and answers taps on it.</summary>
public sealed partial class DisplayObjectNpcMapViewData
{
    private const string Prefix = "DisplayObjectNpcMapLogic_";
    private const int ArrowPeriod = 1200;
    private const float ArrowDepth = -5;
    private const float PointDepth = -1;
    private const string War = "zyz";

    public DisplayObjectNpcMap? m_data;
    public string mMapFileName = "";
    public Texture? mCurMapTexture;
    public int mShowType = -1;
    public string curShowMapId = "";

    private MapScale? scale;

    public DisplayObjectNpcMapViewData() => MsgDispatch.AddListener(Prefix + "Awake", Awake);

    private bool IsHere => curShowMapId == Global.GetMapID();

    /// <summary>Several maps may share one ground.</summary>
    private string Ground => JsonDB.Get_mapinfoDB(curShowMapId)?._vdm ?? mMapFileName;

    private Vector2 Size => m_data ? new Vector2(m_data.mNpcMap.Width, m_data.mNpcMap.Height) : Vector2.One;

    public int GetMapTextureWidth() => (int)Size.X;

    public int GetMapTextureHeight() => (int)Size.Y;

    public void Awake(object? view)
    {
        if (m_data || view is not DisplayObjectNpcMap { Destroyed: false } own) return;
        m_data = own;
        own.mUpdateTimeInterval = ArrowPeriod;
        Hear("Start", _ => Start());
        Hear("Update", _ => Update());
        Hear("OnDestroy", _ => MsgDispatch.RemoveListener(Prefix + "Awake", Awake));
        Hear("UpdataPlayerPoint", _ => UpdataPlayerPoint());
        Hear("ClickNPCItem", ClickNPCItem);
        Hear("ClickNpcMap", _ => ClickNpcMap());
        Hear("DoubleClickNpcMap", _ => DoubleClickNpcMap());
        Hear("ShowMap", ShowMap);
        Hear("ShowLine", _ => ShowLine());
        Hear("ClickWorldMap", ClickWorldMap);
        Hear("FlyToWorldMap", _ => FlyToWorldMap());
        Hear("ShowNPCPointType", ShowNPCPointType);

        void Hear(string what, Action<object?> act) => own.Listen(Prefix + what, act);
    }

    /// <summary>The upper left corner for a map without a picture.</summary>
    public Vector2 ParseOrvelToTexturePos(float posx, float posz) => scale?.ToPicture(Size, posx, posz) ?? Vector2.Zero;

    public Vector2 ParseTextureToOrvelPos(float x, float z) => scale?.ToMap(Size, new Vector2(x, z)) ?? Vector2.Zero;

    public bool IsCampWarMap() => Global.GetMapID() == War;

    public void ShowMap(object? mapId)
    {
        if (!m_data) return;
        curShowMapId = mapId as string ?? "";
        scale = MapScale.Of(curShowMapId);
        m_data.LineTransform.SetActive(IsHere);
        m_data.mEndPoint.SetActive(false);
        if (JsonDB.Get_mapinfoDB(curShowMapId) is { _map_pic_name.Length: > 0 } row) mMapFileName = row._map_pic_name;
        m_data.playerTranParent.SetActive(IsHere);
        if (IsHere) UpdataPlayerPoint();
        else GameRecastManager._instance.LoadOtherMap(Ground);
        LoadMap();
    }

    public void UpdataPlayerPoint()
    {
        if (!m_data || !IsHere) return;
        TrimLine();
        PlaceArrow();
    }

    private void Update()
    {
        PlaceArrow();
        CheckArrival();
    }

    private void PlaceArrow()
    {
        if (!m_data || !IsHere || DisplayMap.mTarget is not { Destroyed: false } player) return;
        var place = ParseOrvelToTexturePos(player.GetTransformX(), player.GetTransformZ());
        m_data.playerTranParent.LocalPosition = new Vector3(place, ArrowDepth);
        m_data.playerTrans.LocalAngles = new Vector3(0, 0, 180 - player.GetAngleForClient());
    }

    private void LoadMap()
    {
        var picture = m_data!.mNpcMap;
        if (mCurMapTexture is not null && picture.Node.Name == mMapFileName)
        {
            LoadMiniMap();
            return;
        }
        (picture.Node.Name, mCurMapTexture) = (mMapFileName, null);
        UITextureManager.Instance.LoadTexture(new UITextureParam(picture.Node)
        {
            texture = picture, texturePath = AssetsManager.data_mmPath + mMapFileName, loadDoneAction = LoadMiniMapDone,
        }, true);
    }

    private void LoadMiniMapDone(Texture? texture, UITextureParam param)
    {
        if (texture is null || !m_data || param.texturePath != AssetsManager.data_mmPath + mMapFileName) return;
        mCurMapTexture = texture;
        LoadMiniMap();
    }

    private void LoadMiniMap()
    {
        UpdataPlayerPoint();
        ShowExits();
        ShowNPCPoint();
        ShowFindingLine();
    }

    /// <summary>A war between two nations shows who attacks.</summary>
    private void Start()
    {
        var war = IsCampWarMap();
        m_data!.xzCountryIcon_spr.Node.SetActive(war);
        m_data.beCountryIcon_spr.Node.SetActive(war);
        if (war) ShowSides(m_data);
    }

    private static void ShowSides(DisplayObjectNpcMap map)
    {
        if (Global.mInterClient is not { Destroyed: false, mMainCharacter: var me }) return;
        var wars = NationSystemPanelViewData.warInfoList;
        // Whoever fights for his ally has heard of no war of his own.
        if ((wars?.campWarAnnounce ?? wars?.allycampWarAnnounce) is not { } war) return;
        map.xzCountryIcon_spr.SpriteName = NpcNameView.GetCountrySpriteNameInCountry(war.attackCountryId);
        map.beCountryIcon_spr.SpriteName = NpcNameView.GetCountrySpriteNameInCountry(war.defenseCountryId);
        var attacks = war.attackCountryId == me.mNation || war.attackCountryId == me.mAllyNation;
        map.xzCountry_lbl.Text = Global.GetTip(attacks ? "N_M_P_5" : "N_M_P_6");
        map.beCountry_lbl.Text = Global.GetTip(attacks ? "N_M_P_6" : "N_M_P_5");
    }
}
