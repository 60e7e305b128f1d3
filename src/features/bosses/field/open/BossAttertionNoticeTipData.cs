using System.Numerics;
using BossAttention;
using DataLibrary;
using ServerInfoProto;

namespace Lantern;

/// <summary>Slides onto the main screen when a followed boss is back, and leads there.</summary>
public sealed partial class BossAttertionNoticeTipData : Component
{
    private const float SlideIn = 0.2f, SlideOut = 0.1f;
    private const int Walking = 1;
    private const int Lairs = 1179, PowerPage = 1302, SupremePage = 123602;

    private static readonly Vector3 Outside = new(110, 405, 0), Inside = new(-279, 405, 0);

    /// <summary>The monster that the player set out for by the last notice of a kind; the list on its map leads on.</summary>
    public int cachedWorldBossId, cachedSecretBossId, cachedMountBossId;

    public Msg_S_C_Boss_Refresh_Notice? mInfo;
    public NewBossViewData mLogic = null!;
    public readonly List<SC_ServerInfoNodeSimple> ServerList = [];

    public static BossAttertionNoticeTipData? Instance
    {
        get => field.OrNull();
        private set;
    }

    public void SetInfo(Msg_S_C_Boss_Refresh_Notice notice)
    {
        cachedWorldBossId = cachedSecretBossId = cachedMountBossId = 0;
        mInfo = notice;
        if (notice.nType == NewBossViewData.TYPE_WorldBoss) ToServer.bosswindow.DataOfBossPage("1000");
        else if (notice.nType == NewBossViewData.TYPE_CrossServerBoss) ToServer.cross_play.CrossServerBosses();
        else LuaCall();
        title_lbl.Text = Global.GetTip("TIP_BOSSFRESH_NOTICE_TITLE", mLogic.GetBossTypeName(notice.nType));
        if (JsonDB.Get_mondefDB(notice.nBossID) is { } monster)
        {
            (bosslv_lbl.Text, bossInfo_lbl.Text) = (Global.GetTotalLevelString(monster._lvl, true), monster._name);
            Icon.Set(bossIcon_spr, NewBossViewData.GetBossHeadIconSpriteName(monster._head_icon, 0));
        }
        Motion.Kill(mObj_go);
        mObj_go.SetActive(true);
        (mObj_go.LocalScale, mObj_go.LocalPosition) = (Vector3.One, Outside);
        Motion.Move(mObj_go, Inside, SlideIn);
    }

    public void GotoClick()
    {
        if (mInfo is not { } notice) return;
        switch (notice.nType)
        {
            case NewBossViewData.TYPE_WorldBoss: GoToWorldBoss(notice.nBossID); break;
            case NewBossViewData.TYPE_CrossServerBoss: GoToFarBoss(notice.nBossID); break;
            case NewBossViewData.TYPE_SecretBoss: SecretBossGotoFunc(notice.nBossID); break;
            case NewBossViewData.TYPE_MountBoss or NewBossViewData.TYPE_SelfCommonBoss: GoToMountBoss(notice.nBossID); break;
            case NewBossViewData.TYPE_GodPowerBoss: GoToGodPowerBoss(notice.nBossID); break;
            default: LuaGotoFunc(); break;
        }
        // It takes a moment to go, and a second tap would lead there twice.
        mInfo = null;
        HideObj();
    }

    public void CloseClick() => HideObj();

    public void HideObj()
    {
        Motion.Kill(mObj_go);
        Motion.Scale(mObj_go, Vector3.Zero, SlideOut).Then(Reset);
    }

    /// <summary>For scripts: more to ask for when a boss is back.</summary>
    public void LuaCall() { }

    /// <summary>To the floor of the boss, where its page says who may enter. Scripts may replace it, and lead to further kinds.</summary>
    public void LuaGotoFunc()
    {
        if (mInfo is not { } notice) return;
        var (page, floor) = notice.nType switch
        {
            NewBossViewData.TYPE_PowerBoss =>
                (PowerPage, JsonDB.powerbossDBDict.Values.FirstOrDefault(row => row._boss_id == notice.nBossID)?._level),
            NewBossViewData.TYPE_SupremeBoss =>
                (SupremePage, JsonDB.supreme_bossDBDict.Values.FirstOrDefault(row => row._boss_def_id == notice.nBossID)?._level),
            _ => (0, null),
        };
        if (floor is not null) SystemOpenUtil.OpenPanel(Lairs, $"{page};{floor}");
    }

    protected override void OnCreate()
    {
        Instance = this;
        mLogic = ModelManager.Instance.Get<NewBossViewData>();
        Reset();
        this.Listen<Msg_S_C_Boss_Refresh_Notice>(NewBossViewData.Boss_Refresh_Notice, SetInfo);
        this.Listen<SC_ServerInfos>(NewBossViewData.CrossServer_List_Data, UpdateServers);
    }

    private void Reset()
    {
        mInfo = null;
        ServerList.Clear();
        title_lbl.Text = bossInfo_lbl.Text = "";
        mObj_go.LocalPosition = Outside;
        mObj_go.SetActive(false);
    }

    private void UpdateServers(SC_ServerInfos servers)
    {
        ServerList.Clear();
        if (mObj_go.ActiveSelf) ServerList.AddRange(servers.SimpleNodes);
    }

    private void GoToWorldBoss(int monster)
    {
        if (Global.IsInCrossServer())
        {
            Global.Alert(Global.GetTip("TIP_WORLDBOSS_CANNOTCRUSADE"));
            return;
        }
        if (JsonDB.WorldBossDBDict.Values.FirstOrDefault(row => row._boss_id == monster) is not { } boss) return;
        cachedWorldBossId = monster;
        if (JsonDB.Get_mapinfoDB(boss._mapid) is not { } map) return;
        if (My.Character.mLevel < map._need_level) Global.Alert(Global.GetTip("W_B_P_D_11597", map._need_level));
        else ModelManager.Instance.Get<BossSystemViewData>().Send_EnterWorldBoss(monster);
    }

    private void GoToFarBoss(int monster)
    {
        if (JsonDB.bosswindowDBDict.Values.FirstOrDefault(row => row._mondefId == monster) is { } boss) FarBossEntry.Go(boss, ServerList);
    }

    private void SecretBossGotoFunc(int monster)
    {
        if (JsonDB.SecretBossDBDict.Values.FirstOrDefault(row => row._bossname == monster) is not { } boss) return;
        cachedSecretBossId = monster;
        SecretBossEntry.Ask(boss, () => mLogic.Send_SecretBoss_Notify_EnterScene(boss._id));
    }

    private void GoToMountBoss(int monster)
    {
        if (JsonDB.SelfCommonBossCfgDBDict.Values.All(row => row._bossId != monster)) return;
        cachedMountBossId = monster;
        mLogic.Send_SelfCommonBoss_EnterScene(monster);
    }

    private static void GoToGodPowerBoss(int monster)
    {
        if (JsonDB.GodPowerBossDBDict.Values.FirstOrDefault(row => row._bossId == monster) is not { } boss) return;
        var logic = ModelManager.Instance.Get<GodPowerEquipPanelLogic>();
        logic.lastSelectTargetBossId = monster;
        if (Global.GetMapID() != boss._mapId) logic.GoToKillGodPowerBoss_Req(monster);
        else DisplayMap.CrossAutoFindRoad(
            boss._mapId, boss._pos._key, boss._pos._value, monster.ToString(), Walking, FindCountryType.None, false, false);
    }
}
