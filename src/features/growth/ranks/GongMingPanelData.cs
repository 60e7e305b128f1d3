using amulet;
using LogicLibrary;

namespace Lantern;

/// <summary>
/// The two lines of ranks. One line is listed, one of its ranks is shown with what it gives; the present rank can be raised, and
/// pays its salary.
/// </summary>
public sealed partial class GongMingPanelData : CustomBehavior
{
    public const string panelName = "gongmingpanel";
    public const string uIEffect_2 = "gongmingshengji_effect";
    public const int guanZhiType_WenGuan = 1, guanZhiType_WuZhi = 2;

    private const int Claimable = 1, Claimed = 2, NotYetKnown = 3;
    private const int HelpText = 1168;
    private const float ListPause = 0.02f;
    private const string TabOn = "btn_jsjm_bq3", TabOff = "btn_jsjm_bq4";

    private readonly EffectSet effects = new();
    private S_C_Amuletpreview told = new()
    {
        cultureLevel = 1, cultureAwardState = NotYetKnown, forceLevel = 1, forceAwardState = NotYetKnown,
    };

    private GuanZhiItemScrollviewView? list;
    private achieve_amuletDB? curSelected;
    private bool playUpLevelEffIsCan;

    /// <summary>The line that is listed.</summary>
    public int UpdateCurType { get; private set; }

    public int GetCurLevel => LevelIn(UpdateCurType);

    public int GetCurExp => PointsIn(UpdateCurType);

    /// <summary>1 can be claimed, 2 was claimed today.</summary>
    public int UpdateDailyAwardState => IsCivil(UpdateCurType) ? told.cultureAwardState : told.forceAwardState;

    public bool GetIsCanUpLevel => UpLevelIsCan(UpdateCurType);

    private static GongMingPanelLogic panelLogic => ModelManager.Instance.Get<GongMingPanelLogic>();

    /// <param name="param">2 for the military line.</param>
    public override void Init(object? param)
    {
        UpdateCurType = param?.ToString() == guanZhiType_WuZhi.ToString() ? guanZhiType_WuZhi : guanZhiType_WenGuan;
        panelLogic.SendMsg(GongMingPanelLogic.msgId_1);
    }

    public void ShowGuanZhiClick_WenGuan() => Turn(guanZhiType_WenGuan);

    public void ShowGuanZhiClick_WuZhi() => Turn(guanZhiType_WuZhi);

    /// <summary>A rank of the list was tapped.</summary>
    public void RefreshGuanZhiShowInfo(int level) => FreshPanle(level);

    public achieve_amuletDB? Get_Achieve_amuletDB(int level) => Line(UpdateCurType).Find(row => row._level == level);

    /// <returns>What the next rank takes, or -1 above the highest.</returns>
    public int GetNeed_ach_point(int level, int curTypeTmp) =>
        Line(curTypeTmp < 0 ? UpdateCurType : curTypeTmp).Find(row => row._level == level + 1)?._need_ach_point ?? -1;

    public bool GetGuanZhiIsUnLock(int level) => level < 2 || GetCurLevel >= level;

    public bool UpLevelIsCan(int type) => GetNeed_ach_point(LevelIn(type), type) is >= 0 and var need && PointsIn(type) >= need;

    public long GetSelectedGuanZhiZhanDouLi(achieve_amuletDB row) =>
        Global.ComputeFightByAttri(row._attribute.ToDictionary(pair => pair._key, pair => (long)pair._value));

    protected override void OnCreate()
    {
        this.Listen<object?>(GongMingPanelLogic.talismanPanel_Data, Recieve_TalismanPanelData);
        this.Listen<S_C_SendAmuletLevel>(GongMingPanelLogic.talismanPanel_UpdateLevel, SET_TalismanPanelPanel_LEVEL);
        this.Listen<GongMingBuyItemData>("GongMingBuyItemData_ClickBuy", Recieve_ClickBuy);
        this.Listen(InterProtocol.cNotifyGameMoneyChange, () => panelLogic.SendMsg(GongMingPanelLogic.msgId_1));
    }

    private static bool IsCivil(int type) => type == guanZhiType_WenGuan;

    private static List<achieve_amuletDB> Line(int type) =>
        [.. JsonDB.achieve_amuletDBDict.Values.Where(row => IsCivil(row._type) == IsCivil(type)).OrderBy(row => row._level)];

    private int LevelIn(int type) => IsCivil(type) ? told.cultureLevel : told.forceLevel;

    private int PointsIn(int type) => IsCivil(type) ? told.cultureExp : told.forceExp;

    private void Recieve_TalismanPanelData(object? answer)
    {
        if (answer is not S_C_Amuletpreview news)
        {
            panelLogic.MyDebugLog("接收的数据为空值");
            return;
        }
        told = news;
        ShowLine();
        if (playUpLevelEffIsCan) effects.Play(uIEffect_2, effectParent2_tf);
        playUpLevelEffIsCan = false;
    }

    private void SET_TalismanPanelPanel_LEVEL(S_C_SendAmuletLevel levels)
    {
        (told.cultureLevel, told.forceLevel) = (levels.cultureLevel, levels.forceLevel);
        ShowLine();
    }

    private void Turn(int type)
    {
        if (UpdateCurType == type) return;
        UpdateCurType = type;
        if (list) list.Node.Destroy();
        list = null;
        ShowLine();
    }

    /// <summary>The list of the line and its present rank.</summary>
    private void ShowLine()
    {
        var civil = IsCivil(UpdateCurType);
        needTltle_lbl.Text = Global.GetTip(civil ? "P&G_M_P&14" : "GM_NeedWuXun");
        img_sssd_bq2_spr.SpriteName = civil ? TabOn : TabOff;
        img_sssd_bq1_spr.SpriteName = civil ? TabOff : TabOn;
        if (!list)
        {
            list = Global.AddWidget<GuanZhiItemScrollviewView>(GuanZhiItems, GuanZhiItemScrollview)!;
            list.Node.SetActive(true);
        }
        var name = Global.GetTip(civil ? "GongMing_GuanZhi_2" : "GongMing_GuanZhi_1");
        Rows.Fill<GongMingItemView, achieve_amuletDB>(
            list.guanZhiItem_grid, gongMingGaunZhiItem, Line(UpdateCurType),
            (cell, row) => cell.InitInfo(GetGuanZhiIsUnLock(row._level), row, name, row._level == GetCurLevel));
        FreshPanle(GetCurLevel);
        After(ListPause, UpdateScrollBarLeftPos);
    }

    private void UpdateScrollBarLeftPos()
    {
        if (!list) return;
        var before = list.guanZhiItem_grid.GetChildList().ElementAtOrDefault(GetCurLevel - 2);
        list.list_sbar.Value = before ? Global.GetScrollBarValue(list.guanZhiItem_grid, list.list_sv, before) : 0;
    }

    /// <summary>What a rank gives. Only the present one can be raised and pays.</summary>
    private void FreshPanle(int level)
    {
        if (Get_Achieve_amuletDB(level) is not { } row) return;
        curSelected = row;
        var (unlocked, present, need) = (GetGuanZhiIsUnLock(level), level == GetCurLevel, GetNeed_ach_point(level, -1));
        zhoutongTxt_lbl.Text = row._name;
        Icon.Set(middleIcon_spr, row._icon);
        FreshAttributeShow(row);
        zhandouliValue_lbl.Text = GetSelectedGuanZhiZhanDouLi(row).ToString();
        mingwangValue_lbl.Text = unlocked
            ? Global.GetTip("GongMing_Exp", GetCurExp, need < 0 ? GetCurExp : need)
            : Global.GetTip("GongMing_UnLockTip");
        img_jindulv_spr.FillAmount = !unlocked ? 0 : need <= 0 ? 1 : Math.Min(1, (float)GetCurExp / need);
        anniuConfirm_btn.SetActive(present && need >= 0);
        highest_go.SetActive(present && need < 0);
        UpdateItemClickState(level);
        FreshDailyAwardInfo(level);
        anniuConfirmBtnRp_spr.Node.SetActive(GetIsCanUpLevel);
        wgRedPoint_spr.Node.SetActive(told.cultureAwardState == Claimable || UpLevelIsCan(guanZhiType_WenGuan));
        wzRedPoint_spr.Node.SetActive(told.forceAwardState == Claimable || UpLevelIsCan(guanZhiType_WuZhi));
    }

    /// <summary>Both ends of the attack share a line.</summary>
    private void FreshAttributeShow(achieve_amuletDB row)
    {
        var unlocked = GetGuanZhiIsUnLock(row._level);
        var lines = new List<(int Type, string Value, string Most)>();
        for (var i = 0; i < row._attribute.Length; i++)
        {
            var type = row._attribute[i]._key;
            var ranges = type is UtilAttriType.AttackDown or UtilAttriType.AttackUp && i + 1 < row._attribute.Length;
            lines.Add((type, Number(type, i), ranges ? Number(type, ++i) : ""));
        }
        Rows.Fill<AttrItemView, (int Type, string Value, string Most)>(attrItem_grid, attrItem, lines, (cell, line) =>
            cell.InitInfo(Global.GetAttributeName(line.Type), line.Value, unlocked, line.Most, Pivot.Right, "", ""));

        string Number(int type, int at) => Global.GetAttributeNum(type, row._attribute[at]._value);
    }

    private void FreshDailyAwardInfo(int level)
    {
        if (CellPair.Of(Get_Achieve_amuletDB(level)?._daily_award) is not { Id: > 0 } salary) return;
        Icon.Set(goldIcon_spr, $"{salary.Id}");
        fenglu_lbl.Text = $"{salary.Amount}";
        var state = UpdateDailyAwardState;
        btn_lbl.Text = Global.GetTip(state switch { Claimable => "GM_GetBtnTip_1", Claimed => "GM_GetBtnTip_2", _ => "GM_GetBtnTip_3" });
        anniu1_btn.Get<Sprite>()!.SpriteName = state == Claimable ? "btn_anniu1" : "btn_anniu2";
        anniu1_btn.SetActive(level == GetCurLevel && state is Claimable or Claimed);
        anniu1BtnRp_spr.Node.SetActive(state == Claimable);
    }

    private void UpdateItemClickState(int level)
    {
        foreach (var cell in GuanZhiItems.GetAllBelow<GongMingItemView>())
        {
            cell.UpdateClickState(cell.curKey == level, GetGuanZhiIsUnLock(cell.curKey));
        }
    }

    private void AnniuConfirmClick()
    {
        if (GetIsCanUpLevel)
        {
            playUpLevelEffIsCan = true;
            panelLogic.SendMsg(GongMingPanelLogic.msgId_2, UpdateCurType);
        }
        else if (GetNeed_ach_point(GetCurLevel, -1) < 0)
        {
            Global.Alert("GongMing_MaxExpTip", true);
        }
        else if (curSelected is not null)
        {
            JssxJiaClick();
            if (JsonDB.Get_itemdefDB(curSelected._cost_item_id) is { } points) Global.Alert(points._name + Global.GetTip("T_P_D_10351"));
        }
    }

    private void Anniu1Click()
    {
        playUpLevelEffIsCan = false;
        if (UpdateDailyAwardState == Claimable) panelLogic.SendMsg(GongMingPanelLogic.msgId_3, UpdateCurType);
        else Global.Alert(UpdateDailyAwardState == Claimed ? "T_P_D_10353" : "T_P_D_10352", true);
    }

    /// <summary>What the points are, and where they come from.</summary>
    private void JssxJiaClick()
    {
        if (curSelected is { } row) Global.ShowItemTips(row._cost_item_id);
    }

    private void MakeBuyPanel()
    {
        buyPanel_go.SetActive(true);
        var offers = JsonDB.buy_achieve_pointDBDict.Values;
        Rows.Fill<GongMingBuyItemData, buy_achieve_pointDB>(BuyItemParent, buyItem_pref, offers, (cell, row) =>
        {
            cell.Init(row);
            cell.SetDeleSprite(Money.Silver.ToString());
        });
    }

    private void ClickCloseBuyPanel() => buyPanel_go.SetActive(false);

    private void Recieve_ClickBuy(GongMingBuyItemData cell)
    {
        if (cell.mDB is { } row) panelLogic.SendMsg(GongMingPanelLogic.msgId_4, row._id);
    }

    private void _jssx_xqanClick() => Global.ShowHelp(HelpText);

    private void ClosePanel() => UIManager.GetInstance().Close(panelName);
}
