using System.Numerics;
using DataLibrary;
using Lantern;

namespace LogicLibrary;

/// <summary>The life of the player's target. A great monster has several bars over each other, each in a colour of its own.</summary>
public sealed partial class BossHeadControllerLogic
{
    private const float ShakeSeconds = 0.1f, Trail = 0.3f;
    private const string Friendly = "img_zjm_xt5", Hostile = "img_zjm_xt4";

    /// <summary>From the uppermost bar on; they repeat.</summary>
    private static readonly string[] Layers = ["img_zjm_xt5", "img_zjm_xt3", "img_zjm_xt1", "img_zjm_xt2", "img_zjm_xt4"];

    private static readonly Vector3[] mBossHead_MovePath = [new(0, 0, 0), new(7, -10, 0), new(14, 0, 0), new(7, -10, 0), new(0, 0, 0)];

    public BossHeadControllerView? m_data;
    public InterGhost? m_ig;
    public int m_bloodNum = 5;
    public long m_lastBossBlood;

    private readonly ListenerSet listeners;
    private Routine? updateBloodCor;
    private Vector3 home;

    public BossHeadControllerLogic() => listeners = new()
    {
        { "BossHeadControllerLogic_Awake", Awake },
        { "BossHeadControllerLogic_OnDisable", () => updateBloodCor?.Stop() },
        { "BossHeadControllerLogic_Destroy", Destroy },
        { "BossHeadControllerLogic_InitData", InitData },
        { "BossHeadControllerLogic_UpdateBossBlood", UpdataBossBlood },
        { "BossHeadControllerLogic_ShowPlayerMsg", ShowPlayerMsg },
        { InterProtocol.S_C_DynamicOwnerInfoChange, Process_S_C_DynamicOwnerInfoChange },
    };

    private bool IsPlayer => m_ig?.mType == InterGhost.GHOST_TYPE_PLAYER;

    /// <summary>How many bars so much life is drawn as.</summary>
    public static int LayersFor(long most) => most switch
    {
        <= 1_000_000 => 1,
        <= 4_000_000 => 5,
        <= 20_000_000 => 10,
        <= 50_000_000 => 20,
        _ => 30,
    };

    /// <summary>Which bar from above is being emptied, and how much of it is left.</summary>
    public static (int Layer, float Share) BarOf(long life, long most, int layers)
    {
        if (most <= 0 || life <= 0) return (layers, 0);
        var one = (most + layers - 1) / layers;
        var (full, rest) = Math.DivRem(Math.Min(life, most), one);
        return rest == 0 ? (layers - (int)full + 1, 1) : (Math.Max(1, layers - (int)full), (float)rest / one);
    }

    /// <param name="curBloodNum">Which bar from above; -1 for a foe with one.</param>
    public static string GetBOSSHpSpriteName(long curBloodNum) =>
        curBloodNum < 1 ? Hostile : Layers[(curBloodNum - 1) % Layers.Length];

    public void InitData(object? param)
    {
        if (m_data is not { Destroyed: false } view || param is not InterGhost ig) return;
        m_ig = ig;
        m_lastBossBlood = ig.mHp;
        var row = JsonDB.Get_mondefDB(ig.mMonsterTypeID);
        m_bloodNum = IsPlayer ? 1 : row is { _blood_num: > 0 } ? row._blood_num : LayersFor(ig.mMaxHp);
        Global.mInterClient.OrNull()?.ReqGetStatus((int)ig.mID, 2, 0);
        BuffManagerData.InstanceOther.OrNull()?.Init(ig.mID);
        view.obj_PlayerPanel.SetActive(IsPlayer);
        view.obj_BossPanel.SetActive(!IsPlayer);
        if (IsPlayer) ShowPlayer(view, ig);
        else LoadBossHeadTexture(NewBossViewData.GetBossHeadIconSpriteName(row is { _head_icon: > 0 } ? row._head_icon : -1, 0));
        ShowGodPower(view, ig);
        ShowName(view, ig);
        ShowLife();
        Motion.Kill(view.m_hpTF);
        view.m_hpTF.FillAmount = view.m_curBloodSpr.FillAmount;
        updateBloodCor?.Stop();
        updateBloodCor = Global.uiMsgReceive.OrNull()?.StartRoutine(view.UpdateBossBlood());
    }

    public void LoadBossHeadTexture(string iconStr)
    {
        if (m_data) Icon.Set(m_data.m_bossHeadIcon, m_data.m_bossHeadIconTex, iconStr);
    }

    public void UpdataBossBlood()
    {
        if (m_data is not { Destroyed: false } view || !view.Node.Active) return;
        if (m_ig is not { mHp: > 0 } || !DisplayMap.mTarget.OrNull()?.AttackTarget)
        {
            view.Node.SetActive(false);
            return;
        }
        var before = view.m_curBloodSpr.FillAmount;
        // Its colour also follows the mode of attack.
        ShowLife();
        if (m_ig.mHp == m_lastBossBlood) return;
        var hurt = m_ig.mHp < m_lastBossBlood;
        m_lastBossBlood = m_ig.mHp;
        var now = view.m_curBloodSpr.FillAmount;
        Motion.Kill(view.m_hpTF);
        // What was lost runs after the bar; a new bar starts full.
        if (!hurt) view.m_hpTF.FillAmount = now;
        else Motion.Value(view.m_hpTF, now > before ? 1 : view.m_hpTF.FillAmount, now, Trail, share => view.m_hpTF.FillAmount = share);
        if (hurt) Shake(view);
    }

    public void CallInitData() => m_data.OrNull()?.InitData(1);

    /// <summary>For scripts: name and owner have been written.</summary>
    public void ChangeBossNameLevelPos() { }

    public void Process_S_C_DynamicOwnerInfoChange(object? change)
    {
        if (m_data is not { Destroyed: false } view || m_ig is null || IsPlayer || BusParam.Get<uint>(change, "nSrcID") != m_ig.mID) return;
        const int Owned = 1, Ownerless = 2;
        var shown = view.ownerMsg_go.ActiveSelf;
        ShowOwner(view, BusParam.Get<string>(change, "strOwnerName"), BusParam.Get<int>(change, "nOwnerGroupFlag") == 1);
        var type = BusParam.Get<int>(change, "nType");
        view.ownerMsg_go.SetActive(type == Owned || type != Ownerless && shown);
    }

    /// <summary>Of a masked one the server does not say who he is.</summary>
    public void ShowPlayerMsg()
    {
        if (m_ig is not { roleID: not 0 } || !IsPlayer || SpecialName(m_ig).Length > 0) return;
        if (Global.uiMsgReceive is not { Destroyed: false } shell) return;
        shell.ShowPlayerAttribute(new Dictionary<string, object>
        {
            ["job"] = m_ig.mGhostJob, ["level"] = m_ig.mLevel, ["name"] = m_ig.mName, ["ullRoleID"] = m_ig.roleID,
            ["title"] = My.Character.mFriends.GetValueOrDefault(m_ig.roleID)?.title ?? 0,
            ["guildName"] = m_ig.mGuildName, ["isNear"] = true, ["gender"] = m_ig.mGhostGender, ["countryId"] = m_ig.mNation,
            ["head_icon"] = m_ig.GetAppearanceID(UtilPlayerSystemType.HEAD_ICON),
            ["head_bg_id"] = m_ig.GetAppearanceID(UtilPlayerSystemType.HEAD_BACKGROUND),
            ["igId"] = m_ig.mID.ToString(),
        }, 300, 60, true);
    }

    /// <summary>Masked, or named by the map.</summary>
    private static string SpecialName(InterGhost ig) => DisplayMap.mLayerMid?.find_object(ig.mID).OrNull()?.SpecialName ?? "";

    private static void ShowPlayer(BossHeadControllerView view, InterGhost ig)
    {
        view.sprite_PlayerHead.SpriteName =
            Global.GetPlayerHeadIconName(ig.GetAppearanceID(UtilPlayerSystemType.HEAD_ICON), ig.mGhostGender, ig.mGhostJob, false);
        view.playerCamp_spr.SpriteName = Global.GetCountryIconName(ig.mNation);
        var frame = Global.GetPlayerHeadIconBgName(ig.mPlayerSystem.GetValueOrDefault(UtilPlayerSystemType.HEAD_BACKGROUND));
        Icon.Set(view.sprite_PlayerHeadBg, view.sprite_PlayerHeadBgTex, Global.FrameOrPlain(frame));
    }

    /// <summary>Whoever has too little god power for such a boss is told, and where to raise it.</summary>
    private static void ShowGodPower(BossHeadControllerView view, InterGhost ig)
    {
        var needed = JsonDB.GodPowerBossDBDict.Values.FirstOrDefault(row => row._bossId == ig.mMonsterTypeID)?._needGodPowerValue ?? 0;
        var lacks = ig.mType == InterGhost.GHOST_TYPE_MONSTER
            && ModelManager.Instance.Get<GodPowerEquipPanelLogic>().godPowerEquipData?.nGodPowerValue < needed;
        view.godPowerBossTips_go.SetActive(lacks);
        if (lacks) view.godPowerBossTips_lbl.Text = Global.GetTip("B_H_P_4", needed);
    }

    private static string LevelOf(InterGhost ig)
    {
        var row = JsonDB.Get_mondefDB(ig.mUniqueID.QXToInt());
        if (Global.NeedShowDBLevel(ig.mUniqueID) && row is not null) return Level(row._lvl);
        return row?._boss_type is MonsterKinds.Cart or MonsterKinds.Unmeasured ? "" : Level(ig.mLevel);

        static string Level(long level) => Global.GetTip("HUD_LEVEL", Global.GetTotalLevelString(level, false));
    }

    private static void ShowOwner(BossHeadControllerView view, string? name, bool team)
    {
        view.ownerMsg_go.SetActive(!string.IsNullOrEmpty(name));
        view.ownerName_lbl.Text =
            Global.GetTip("HUD_BOSS_OWNER", StringHelper.GetShortName(name) + (team ? Global.GetTip("B_H_C_L_10791") : ""));
    }

    private void Awake(object? param)
    {
        m_data = (BossHeadControllerView)param!;
        home = m_data.Node.LocalPosition;
    }

    private void Destroy(object? param)
    {
        updateBloodCor?.Stop();
        listeners.End();
    }

    private void ShowName(BossHeadControllerView view, InterGhost ig)
    {
        var special = SpecialName(ig);
        view.m_bossNameLab.Text = StringHelper.GetShortName(special.Length > 0 ? special : ig.mName) ?? "";
        view.m_bossNameLevel.Text = LevelOf(ig);
        ShowOwner(view, ig.mOwnerName, ig.mOwnerGroupFlag == 1);
        if (special.Length == 0) ChangeBossNameLevelPos();
    }

    private void ShowLife()
    {
        if (m_ig is null || !m_data) return;
        var (layer, share) = BarOf(m_ig.mHp, m_ig.mMaxHp, m_bloodNum);
        var single = m_bloodNum == 1;
        m_data.m_curBloodSpr.FillAmount = share;
        m_data.m_curBloodSpr.SpriteName = single ? SpriteOfSingle(m_ig) : GetBOSSHpSpriteName(layer);
        m_data.m_nextBloodSpr.Enabled = layer < m_bloodNum;
        m_data.m_nextBloodSpr.SpriteName = GetBOSSHpSpriteName(layer + 1);
        m_data.m_hpNum.Text = single ? "" : "×" + (m_bloodNum - layer + 1);
        m_data.playerBloodNum_lbl.Text = single ? $"{share * 100:f1}%" : "";
    }

    private static string SpriteOfSingle(InterGhost target)
    {
        if (target.mNation <= 0 || My.Character.mAttackMode is AttackMode.All or AttackMode.Camp) return Hostile;
        return UtilGameHelper.IsSameCountryOrAllyCountry(target.mID.ToString()) ? Friendly : Hostile;
    }

    private void Shake(BossHeadControllerView view)
    {
        if (view.mBossHead_IsDoingAnim) return;
        view.mBossHead_IsDoingAnim = true;
        Motion.Value(view.Node, 0, mBossHead_MovePath.Length - 1, ShakeSeconds, way =>
        {
            var step = Math.Min((int)way, mBossHead_MovePath.Length - 2);
            view.Node.LocalPosition = home + Vector3.Lerp(mBossHead_MovePath[step], mBossHead_MovePath[step + 1], way - step);
        }).Then(CallInitData);
    }
}
