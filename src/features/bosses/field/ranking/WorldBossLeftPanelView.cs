using BossMeet;
using FuBenDisplayInfo;

namespace Lantern;

/// <summary>At the left while one fights a boss of the world: who hurt it most. For a border boss also by nation.</summary>
public sealed partial class WorldBossLeftPanelView : Component, IWorldBossLeftPanel
{
    private const int Nations = 1, Teams = 2;
    private const string Chosen = "img_zjmsh_gjpm", Usual = "img_zjmsh_yqd";

    /// <summary>The server tells of a fight every second. When it has said nothing for so long, the boss has gone home.</summary>
    private const float Silence = 5;

    public int myRank, myCountryRank, bossUID;
    public long nHurt, nCountryHurt;
    public S_C_HurtRank? hurtRankInfo;
    public S_C_InjuryRanking? injuryRankingInfo;

    private int curShowRankType = Nations;
    private DelayedCall? end;

    public uint BossUID => (uint)bossUID;

    public int GetCurShowRankType
    {
        get => curShowRankType;
        set
        {
            curShowRankType = value;
            RefreshMenuBtnShow();
        }
    }

    public void InitBossId(uint uid) => bossUID = (int)uid;

    public void FreshPanel(S_C_HurtRank hurtRank)
    {
        hurtRankInfo = hurtRank;
        if (end is null) end = After(Silence, () => processMapDequeue(BossUID));
        else end.Again(Silence);
        var border = IsBianJingBoss(hurtRank.id.ToString());
        var (rank, harm) = (hurtRank.selfRank?.nRank ?? 0, hurtRank.selfRank?.nHurt ?? 0);
        SettingMenuBtnState(border);
        if (border && curShowRankType != Teams)
        {
            GetCurShowRankType = Nations;
            return;
        }
        myRank = rank;
        if (border)
        {
            nHurt = harm;
            GetCurShowRankType = Teams;
            LoggerHelper.Debug($"Count-->{hurtRank.list.Count}==nRank-->{rank}==nHurt-->{harm}");
        }
        else
        {
            SettingrankTitle2(Global.GetTip("BOSS_PLAYER"));
            ShowOwn("m_1", rank, harm);
        }
        CreateItem(hurtRank.list);
    }

    public void FreshPanel_CountryRank(S_C_InjuryRanking injuryRanking)
    {
        injuryRankingInfo = injuryRanking;
        if (curShowRankType != Nations) return;
        var nationsOnly = GhostOf(injuryRanking.nId.ToString()) is { } ghost
            && JsonDB.Get_mondefDB(ghost.mMonsterTypeID)?._boss_type == MonsterKinds.NationsBoss;
        if (!nationsOnly && !IsBianJingBoss(injuryRanking.nId.ToString())) return;
        LoggerHelper.Debug($"nType-->{injuryRanking.nType}");
        GetCurShowRankType = Nations;
        SettingMenuBtnState(!nationsOnly);
        var own = injuryRanking.list.Find(nation => nation.nId == My.Character.mNation);
        if (own is not null) (myCountryRank, nCountryHurt) = (own.nRank, own.nDamage);
        ShowOwn("BianJBoss_Tip_8", myCountryRank, own?.nDamage ?? 0);
        CreatItem_CountryRank(injuryRanking.list);
    }

    public void RefreshMenuBtnShow()
    {
        if (curShowRankType is not (Nations or Teams)) return;
        var nations = curShowRankType == Nations;
        countryRank_go.Get<Sprite>()!.SpriteName = nations ? Chosen : Usual;
        teamRank_go.Get<Sprite>()!.SpriteName = nations ? Usual : Chosen;
        countryRankBtn_lbl.Text = Global.GetTip(nations ? "BianJBoss_Tip_9" : "BianJBoss_Tip_10", Global.GetTip("BianJBoss_Tip_6"));
        teamRankBtn_lbl.Text = Global.GetTip(nations ? "BianJBoss_Tip_10" : "BianJBoss_Tip_9", Global.GetTip("BianJBoss_Tip_7"));
        SettingrankTitle2(Global.GetTip(nations ? "BOSS_NATION" : "BOSS_PLAYER"));
        if (nations) ShowOwn("BianJBoss_Tip_8", myCountryRank, nCountryHurt);
        else ShowOwn("m_1", myRank, nHurt);
    }

    /// <param name="id">Of the boss on this map.</param>
    public bool IsBianJingBoss(string id) => GhostOf(id) is { } ghost && Global.IsBianJingBoss(ghost.mMonsterTypeID.ToString());

    public void CreateItem(List<HurtRankNode> list) =>
        Rows.Fill(itemsParent_grid, WorldBossLeftPanelItem_pref, list, (WorldBossLeftPanelItemView row, HurtRankNode node) =>
        row.SetInfo(node, node.nRank == myRank));

    public void CreatItem_CountryRank(List<InjuryRankingNode> list) =>
        Rows.Fill(itemsParent_grid, WorldBossLeftPanelItem_pref, list, (WorldBossLeftPanelItemView row, InjuryRankingNode node) =>
        row.SetInfo_CountryRank(node, node.nId == My.Character.mNation));

    public void SettingMenuBtnState(bool state)
    {
        countryRank_go.SetActive(state);
        teamRank_go.SetActive(state);
        menuBtn_grid.Node.SetActive(state);
        title_lbl.Node.SetActive(!state);
    }

    public void SettingrankTitle2(string content) => rankTitle2_lbl.Text = content;

    public void HideRankItem()
    {
        foreach (var row in itemsParent_grid.Node.Children) row.SetActive(false);
        scrollView_sv.ResetPosition();
    }

    public void CountryRankClick() => Turn(Nations, CountryRankOnClick);

    public void TeamRankClick() => Turn(Teams, TeamRankOnClick);

    public void CountryRankOnClick()
    {
        HideRankItem();
        if (injuryRankingInfo is { } ranking) FreshPanel_CountryRank(ranking);
    }

    public void TeamRankOnClick()
    {
        HideRankItem();
        if (hurtRankInfo is { } ranking) FreshPanel(ranking);
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        this.Listen<uint>(InterProtocol.cNotifyMapBye, processMapDequeue);
        // It lies there for minutes, and the quests want their place back.
        this.Listen<cNotifyBossDie>(InterProtocol.cNotifyBossDie, death => processMapDequeue(death.srcID));
    }

    private static InterGhost? GhostOf(string id) => uint.TryParse(id, out var uid) ? Global.mInterClient.OrNull()?.mMap.Ghost(uid) : null;

    private static void processMapDequeue(uint param) => MsgDispatch.SendMsg("FBTipCtrl_CloseBossHead", param, true);

    private void Turn(int type, Action show)
    {
        PlaySound();
        if (curShowRankType == type) return;
        GetCurShowRankType = type;
        show();
    }

    private void ShowOwn(string word, int rank, long harm) =>
        (mRank_lbl.Text, mAtk_lbl.Text) = ($"{Global.GetTip(word)}: {rank}", StringHelper.ParseNumber(harm));
}
