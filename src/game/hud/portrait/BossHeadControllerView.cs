using System.Numerics;
using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>The life of the player's target. A great monster has several bars over each other, each in a colour of its own.</summary>
public sealed partial class BossHeadControllerView : Component
{
    private const float SecondsBetweenLooks = 0.3f;
    private const float ShakeSeconds = 0.1f;
    private const string Friendly = "img_zjm_xt5";
    private const string Hostile = "img_zjm_xt4";

    /// <summary>From the uppermost bar on; they repeat.</summary>
    private static readonly string[] Layers = ["img_zjm_xt5", "img_zjm_xt3", "img_zjm_xt1", "img_zjm_xt2", "img_zjm_xt4"];

    private InterGhost? target;
    private int layers = 1;
    private long seen;
    private Vector3 home;
    private bool shaking;

    private bool IsPlayer => target?.mType == InterGhost.GHOST_TYPE_PLAYER;

    public void InitData(InterGhost ig)
    {
        target = ig;
        seen = ig.mHp;
        var row = JsonDB.Get_mondefDB(ig.mMonsterTypeID);
        layers = IsPlayer ? 1 : row is { _blood_num: > 0 } ? row._blood_num : LayersFor(ig.mMaxHp);
        Global.mInterClient.OrNull()?.ReqGetStatus((int)ig.mID, 2, 0);
        BuffManagerData.InstanceOther.OrNull()?.Init(ig.mID);
        obj_PlayerPanel.SetActive(IsPlayer);
        obj_BossPanel.SetActive(!IsPlayer);
        if (IsPlayer) ShowPlayer(ig);
        else Icon.Set(m_bossHeadIcon, m_bossHeadIconTex, "head_Boss_" + Math.Max(1, row?._head_icon ?? 1));
        m_bossNameLab.Text = StringHelper.GetShortName(ig.mName) ?? "";
        m_bossNameLevel.Text = Global.GetTip("HUD_LEVEL", Global.GetTotalLevelString(Global.NeedShowDBLevel(ig.mUniqueID) && row is not null ? row._lvl : ig.mLevel, false));
        ShowOwner(ig.mOwnerName, ig.mOwnerGroupFlag == 1);
        ShowLife();
        m_hpTF.FillAmount = m_curBloodSpr.FillAmount;
    }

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

    public void ShowPlayerMsg()
    {
        if (target is null || !IsPlayer || Global.uiMsgReceive is not { Destroyed: false } shell) return;
        shell.ShowPlayerAttribute(new Dictionary<string, object>
        {
            ["job"] = target.mGhostJob, ["level"] = target.mLevel, ["name"] = target.mName, ["ullRoleID"] = target.roleID,
            ["title"] = Global.mInterClient!.mMainCharacter.mFriends.GetValueOrDefault(target.roleID)?.title ?? 0,
            ["guildName"] = target.mGuildName, ["isNear"] = true, ["gender"] = target.mGhostGender, ["countryId"] = target.mNation,
            ["head_icon"] = target.GetAppearanceID(2200), ["head_bg_id"] = target.GetAppearanceID(2000), ["igId"] = target.mID.ToString(),
        }, 300, 60, true);
    }

    protected override void OnCreate()
    {
        home = Node.LocalPosition;
        Every(SecondsBetweenLooks, SecondsBetweenLooks, Look);
        this.Listen<object?>(InterProtocol.S_C_DynamicOwnerInfoChange, change =>
        {
            if (target is null || IsPlayer || BusParam.Get<uint>(change, "nSrcID") != target.mID) return;
            ShowOwner(BusParam.Get<int>(change, "nType") == 1 ? BusParam.Get<string>(change, "strOwnerName") : "", BusParam.Get<int>(change, "nOwnerGroupFlag") == 1);
        });
    }

    private void Look()
    {
        if (!Node.Active) return;
        if (target is not { mHp: > 0 } || !DisplayMap.mTarget.OrNull()?.AttackTarget)
        {
            Node.SetActive(false);
            return;
        }
        if (target.mHp == seen) return;
        var hurt = target.mHp < seen;
        seen = target.mHp;
        var before = m_curBloodSpr.FillAmount;
        ShowLife();
        var now = m_curBloodSpr.FillAmount;
        Motion.Kill(m_hpTF);
        // What was lost runs after the bar; a new bar starts full.
        if (!hurt) m_hpTF.FillAmount = now;
        else Motion.Value(m_hpTF, now > before ? 1 : m_hpTF.FillAmount, now, SecondsBetweenLooks, share => m_hpTF.FillAmount = share);
        if (hurt) Shake();
    }

    private void ShowLife()
    {
        if (target is null) return;
        var (layer, share) = BarOf(target.mHp, target.mMaxHp, layers);
        m_curBloodSpr.FillAmount = share;
        var single = layers == 1;
        m_curBloodSpr.SpriteName = single ? SpriteOfSingle(target) : Layers[(layer - 1) % Layers.Length];
        m_nextBloodSpr.Enabled = layer < layers;
        m_nextBloodSpr.SpriteName = Layers[layer % Layers.Length];
        m_hpNum.Text = single ? "" : "×" + (layers - layer + 1);
        playerBloodNum_lbl.Text = single ? $"{share * 100:f1}%" : "";
    }

    private static string SpriteOfSingle(InterGhost target) =>
        Global.mInterClient!.mMainCharacter.mAttackMode is not (100 or 105) && target.mNation > 0 && UtilGameHelper.IsSameCountryOrAllyCountry(target.mID.ToString())
            ? Friendly
            : Hostile;

    private void ShowPlayer(InterGhost ig)
    {
        sprite_PlayerHead.SpriteName = Global.GetPlayerHeadIconName(ig.GetAppearanceID(2200), ig.mGhostGender, ig.mGhostJob, false);
        playerCamp_spr.SpriteName = Global.GetCountryIconName(ig.mNation);
    }

    private void ShowOwner(string? name, bool team)
    {
        ownerMsg_go.SetActive(!string.IsNullOrEmpty(name));
        ownerName_lbl.Text = StringHelper.GetShortName(name) + (team ? Global.GetTip("B_H_C_L_10791") : "");
    }

    private void Shake()
    {
        if (shaking) return;
        shaking = true;
        Motion.Value(Node, 0, 1, ShakeSeconds, share => Node.LocalPosition = home + new Vector3(MathF.Sin(share * MathF.Tau) * 7, (MathF.Cos(share * MathF.Tau) - 1) * 5, 0))
            .Then(() => shaking = false);
    }
}
