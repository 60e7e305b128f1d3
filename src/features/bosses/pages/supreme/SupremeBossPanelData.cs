using DataLibrary;
using SupremeBoss;
using Step = LogicLibrary.GuideManagerLogic.GuideIdentify;

namespace Lantern;

/// <summary>The bosses below the thrones. A card of the boss hunters opens each floor; where none does, a rank of VIP.</summary>
public sealed class SupremeBossPanelData : LayeredBossPage<SupremeBossInfo>
{
    private const int Cards = 1352;

    public List<int> myTitleList = [];

    protected override int FollowType => NewBossViewData.TYPE_SupremeBoss;

    private static int ActiveCard => ModelManager.Instance.Get<BossPrivilegeLogic>().ActiveId;

    private supreme_bossDB? Row => (curItem as SupremeBossPanelItemData).OrNull()?.mDB;

    public override void SendPanelMsg()
    {
        base.SendPanelMsg();
        SendMsg(100, "");
    }

    public void SendMsg(int id, string text) => My.Session.LuaMsg("SupremeBoss", id, text);

    public override void ClickHelp()
    {
        if (Row is { } row) Global.ShowHelp(row._boss_ii);
    }

    public override void ClickOperateBtn()
    {
        if (Row is not { } row) return;
        if (CardOf(row) is { } card)
        {
            if (ActiveCard < card._id) Refuse(Global.GetTip("SupremeBossPanel_Tip_2", card._name), Cards);
            else Go();
        }
        else if (My.Character.mVipLevel < row._vip_limit)
        {
            var title = TitleOf(row) is { Length: > 0 } name ? "\n" + TitleLine(name) : "";
            Refuse(Global.GetTip("SupremeBossPanel_Tip_1", row._vip_limit) + title, Functions.Recharge);
        }
        else Go();

        void Go()
        {
            mLogic.Send_SurpremeBoss_Notify_EnterScene(row._id);
            UIManager.GetInstance().CloseAll();
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        ListenToClicks<SupremeBossPanelItemData, SupremeBossLayerItemData>();
        this.Listen<s_c_supremeBoss_bossInfo>(NewBossViewData.Supreme_Boss_Data, UpdateSupremeBossData);
        // A refusal leads to the cards, and whoever bought one comes back to this page.
        this.Listen<object?>(BossPrivilegeLogic.BossPrivilege_OpenInfo, _ => SetCondition());
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        BossGuide.Show(Step.GuideSupremeBoss, 123602, Step.GuideSupremeBossChallengeBtn, btn_Operate_go, ClickOperateBtn);
    }

    protected override int? LayerOf(SupremeBossInfo boss) => JsonDB.Get_supreme_bossDB(boss.key)?._level;

    protected override int KeyOf(SupremeBossInfo boss) => boss.key;

    protected override bool IsLocked(SupremeBossInfo boss) => IsMapLocked(JsonDB.Get_supreme_bossDB(boss.key)?._map_id);

    protected override string TipOf(SupremeBossInfo boss) => JsonDB.Get_supreme_bossDB(boss.key)?._layerbtn_tip ?? "";

    protected override void Fill(BossItemView item, SupremeBossInfo boss) =>
        ((SupremeBossPanelItemData)item).SetSecretBossData(JsonDB.Get_supreme_bossDB(boss.key), boss.reliveTime, boss.isRefresh, lastTime);

    protected override void FreshPanel()
    {
        if (Row is not { } row) return;
        mLogic.bossId = row._id;
        ShowChosen(row._show_drop, row._map_id);
        SetCondition();
    }

    /// <summary>Several cards may open a floor; the last one counts.</summary>
    private static BossPrivilegeDB? CardOf(supreme_bossDB row) =>
        JsonDB.BossPrivilegeDBDict.Values.LastOrDefault(card => card._zzboss_can_enter == row._level);

    private static string TitleOf(supreme_bossDB row) => JsonDB.Get_titleDB(row._title_id.QXToInt())?._t_title ?? "";

    private static string TitleLine(string name) => Global.GetTip("SUPREMEBOSS_CONDITION", name, Global.GetTip("P_P_S_1"));

    private static void Refuse(string text, int wayOut) => Confirm.Show(new TipParam
    {
        Text = text, RButtonFont = Global.GetTip(wayOut == Cards ? "BOSS_SEE_CARDS" : "s_3"),
        RCallBack = () => SystemOpenUtil.OpenPanel(wayOut),
    });

    private void UpdateSupremeBossData(s_c_supremeBoss_bossInfo news)
    {
        myTitleList = news.titleList;
        UpdateBosses(news.bossInfo);
    }

    private void SetCondition()
    {
        if (Row is not { } row) return;
        var lines = new List<string>();
        if (CardOf(row) is { } card) Ask(ActiveCard >= card._id, Global.GetTip("SupremeBossPanel_Tip_2", card._name));
        else if (row._vip_limit > 0) Ask(My.Character.mVipLevel >= row._vip_limit, Global.GetTip("SupremeBossPanel_Tip_1", row._vip_limit));
        if (TitleOf(row) is { Length: > 0 } title) Ask(myTitleList.Contains(row._title_id.QXToInt()), TitleLine(title));
        condition_lbl.Text = string.Join('\n', lines);

        void Ask(bool met, string text) => lines.Add(ColorFormatHelper.GetEnoughColorHex(met, false) + text + "[-]");
    }
}

public sealed class SupremeBossLayerItemData : BossLayerView;

public sealed class SupremeBossPanelItemData : BossItemView
{
    public supreme_bossDB? mDB;

    public override int Monster => mDB?._boss_def_id ?? 0;

    public void SetSecretBossData(supreme_bossDB? row, int freshTime, int isRefresh, int lastTime)
    {
        mDB = row;
        if (mDB is null) return;
        SetState(mDB._pk);
        ShowMonster(mDB._boss_def_id);
        ShowReturn(isRefresh, freshTime - lastTime);
        ShowHead(mDB._boss_icon);
    }
}
