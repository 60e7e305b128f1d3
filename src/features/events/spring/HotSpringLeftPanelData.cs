/*
 * Keeps the side panel of the hot spring in step with the server's messages. Init takes the full
 * state, while InitExp and InitBossTime each take a single value. The buttons for boats obey the
 * flags that Init works out. Two countdowns run in between, one for the boat in use and one for
 * the boss. The first also ages the entries of curMsgInfo, and as this same message is handed to
 * the boat panel, that panel starts from the current times.
 */
using LogicLibrary;
using Sauna;

namespace Lantern;

/// <summary>What one has of the hot spring: the boat, the experience, and when the boar comes.</summary>
public sealed partial class HotSpringLeftPanelData : Component, IHotSpringLeftPanel
{
    private const int ModelSystem = 3022, ModelZ = 1000, Barrage = 14, InSpring = 2;

    public int defaultShowID = 1;
    public UI3DModel? ui3DModel;
    public Msg_S2C_Sauna_Update_Main_Info? curMsgInfo;
    public Countdown? countTimeCor, countBossTimeCor;

    /// <summary>Not all boats are his; he has more than one to choose from.</summary>
    public bool canBuy, canHuanhua;

    public int boatTime => countTimeCor ? countTimeCor.SecondsLeft : 0;

    public int bossTime => countBossTimeCor ? countBossTimeCor.SecondsLeft : 0;

    private bool IsInCompany => curMsgInfo is { nLoveSign: 1 };

    public void Init(Msg_S2C_Sauna_Update_Main_Info msg)
    {
        curMsgInfo = msg;
        // Both stay 0 when no boat is in use: then the default boat is shown and no boat clock
        // runs.
        var (seconds, avatar) = (0, 0);
        foreach (var boat in msg.boatList.Where(boat => boat.dress == 1))
        {
            seconds = boat.remainTime;
            if (ModelOf(boat.id) is { } own) avatar = own;
        }
        // With 4 boats in the table, 2 held allow both buying and choosing, 1 held allows only
        // buying, and 4 held only choosing.
        var held = msg.boatList.Count(HotSpringPanelLogic.IsHeld);
        (canHuanhua, canBuy) = (held > 1, held < JsonDB.sauna_boatDBDict.Count);
        Global.SetGrey(buy_spr, buy_lbl, !canBuy);
        Global.SetGrey(huanhua_spr, huanhua_lbl, !canHuanhua);
        partner_lbl.Text = Global.GetTip(IsInCompany ? "SPRING_PART" : "SPRING_PARTNER");
        // Falls back twice: a boat without a model gives way to defaultShowID, and if that has
        // none either, the 0 makes LoadModel do nothing.
        LoadModel(avatar != 0 ? avatar : ModelOf(defaultShowID) ?? 0);
        CountBoat(seconds);
        CountToBoss(msg.bossRefreshTime);
        // The rates of all boats with time other than 0 add up, not just that of the one in use:
        // 10 and 20 show as +30%. A boat missing from the table adds 0.
        var rates = msg.boatList.Where(boat => boat.remainTime != 0).Select(boat => JsonDB.Get_sauna_boatDB(boat.id)?._exp_rate ?? 0);
        addExp_lbl.Text = $"+{rates.Sum()}%";
    }

    public void InitExp(Msg_S2C_Sauna_Update_Exp_Info msg) => totalExp_lbl.Text = StringHelper.GetExpShortNum(msg.nTotalExp);

    public void InitBossTime(Msg_S2C_Send_BossRefreshTime msg) => CountToBoss(msg.bossRefreshTime);

    public void HuanhuaClick() => OpenBoats(canHuanhua, "H_S_L_P_D_11468");

    public void BuyClick() => OpenBoats(canBuy, "H_S_L_P_D_11469");

    public void SendBarrageClick() => UIManager.OpenPanel("barrageeditpanel", Barrage);

    public void SelectPlayerClick()
    {
        if (IsInCompany) Global.CancelDoubleMountBox(InSpring);
        else UIManager.OpenPanel(HotSpringSelectPlayerPanelData.panelName);
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        ui3DModel = UI3DModelMgr.Pool(model_spr.Node);
        ModelManager.Instance.Get<BarrageLogic>().SetBarrageStatus(true);
    }

    /// <summary>
    /// Forms a pair with OnDisable: the layer added for the node here is taken away again when the
    /// panel is hidden.
    /// </summary>
    protected override void OnEnable() => UIManager.GetInstance().AddOtherPanelLayer(Node, false, ModelZ);

    protected override void OnDisable() => UIManager.GetInstance().RemoveOtherPanelLayer(Node);

    private static int? ModelOf(int boat) =>
        JsonDB.Get_sauna_boatDB(boat) is { } row ? JsonDB.Get_fashionsystemDB(row._fashion_id)?._avata : null;

    private void OpenBoats(bool can, string reason)
    {
        if (can) UIManager.OpenPanel(HotSpringBoatPanelData.panelName, curMsgInfo);
        else Global.Alert(reason, true);
    }

    private void LoadModel(int avatar)
    {
        if (avatar == 0) return;
        ui3DModel.OrNull()?.LoadOtherModel(new PlayerSculptParam
        {
            job = My.Character.mJob,
            gender = My.Character.mGender,
            instanceID = avatar,
            clothID = avatar,
            systemUId = ModelSystem,
            scale = 0.3f,
            centerSprite = model_spr,
            _modelRotate = new(0, HotSpringBoatItemData.Turn, 0),
        });
    }

    private void CountBoat(int seconds)
    {
        // Needed before a restart: an old countdown would go on calling Age beside the new one and
        // take the time off twice.
        if (countTimeCor) countTimeCor.Stop();
        (countTimeCor, boatTime_lbl.Text) = (null, "");
        if (seconds < 1) return;
        var before = seconds;
        // The countdown's text callback also does the ageing. Since before holds the last value
        // seen, Age gets only the difference: from 100 to 99 it takes off 1, and from 99 to 95 it
        // takes off 4.
        countTimeCor = Countdown.Start(boatTime_lbl, seconds, () => ToServer.sauna.BoatInUseHasExpired(), left =>
        {
            Age(before - left);
            before = left;
            return HotSpringPanelLogic.TimeLeft(left);
        });
    }

    /// <summary>All boats that are his for a time lose it together.</summary>
    private void Age(int seconds)
    {
        foreach (var boat in curMsgInfo!.boatList)
        {
            // Entries at 0 or below are left alone. The floor matters because Init counts any time
            // other than 0 towards the experience: 3 less 5 must give 0, not -2.
            if (boat.remainTime > 0) boat.remainTime = Math.Max(0, boat.remainTime - seconds);
        }
    }

    /// <summary>
    /// Serves both the full state and the single boss message, so either one replaces the running
    /// clock. A time below 1 shows the boss as present at once and sends nothing.
    /// </summary>
    private void CountToBoss(int seconds)
    {
        if (countBossTimeCor) countBossTimeCor.Stop();
        countBossTimeCor = null;
        if (seconds < 1) ShowBossIsThere();
        else countBossTimeCor = Countdown.Start(bossTime_lbl, seconds, BossComes, left => TimeFormatHelper.ConvertTime(left, false, false));
    }

    /// <summary>
    /// Reached only when a countdown ends; unlike the direct case in CountToBoss, it also tells the
    /// server, after the label has changed.
    /// </summary>
    private void BossComes()
    {
        ShowBossIsThere();
        ToServer.sauna.NextHotSpringBoss();
    }

    private void ShowBossIsThere() => bossTime_lbl.Text = Global.GetTip("H_S_L_P_D_11467");
}
