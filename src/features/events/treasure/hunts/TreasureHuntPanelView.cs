using DataLibrary;
using TreasureHunt;

namespace Lantern;

/// <summary>The gear hunt and the jade hunt: what can be found, how much luck has gathered, and what a draw costs.</summary>
public sealed partial class TreasureHuntPanelView : CustomBehavior
{
    private const string Panel = "treasurehuntpanel";
    private const string selectBtnName = "img_xb_xz", unSelectBtnName = "img_xb_wxz";
    private const int GearHunt = 1, JadeHunt = 2;
    private const int GearFunction = 222401, JadeFunction = 222402, GearShop = 222411, JadeShop = 222412;
    private const int GearHelp = 285, JadeHelp = 286;
    private const int LongScore = 1_000_000;

    /// <summary>The latest finds stand on the page itself, the others in the record.</summary>
    private const int FindsShown = 4;

    public readonly TreasureHuntSytemViewData viewData = ModelManager.Instance.Get<TreasureHuntSytemViewData>();
    public readonly TreasureHuntPublicDB? pubDb = JsonDB.Get_TreasureHuntPublicDB(1);

    public int nType = GearHunt;
    public int maxLuckyNum;

    /// <summary>By the number of a prize: the thing, its count, and 1 for a great one.</summary>
    public readonly Dictionary<int, (int Item, int Count, int Extra)> pondDic = [];

    public Node[] awardArr = [];

    /// <summary>The key of the gear pool in force.</summary>
    public int selectEquipType;
    public Grid type_tf = null!;
    public readonly List<Node> typeList = [];
    public List<ServerRecord> recordList = [];
    public string recordTip = "";
    public int helpId, uid;
    public Sprite? selectBtnSpr;

    private bool IsGear => nType == GearHunt;

    /// <param name="param">The function of a hunt.</param>
    public override void Init(object? param)
    {
        if (param is null) return;
        nType = param.ToString().QXToInt() == JadeFunction ? JadeHunt : GearHunt;
        SendOpenMsg();
    }

    public void EquipClick() => Choose(GearHunt);

    public void GoldClick() => Choose(JadeHunt);

    public void CloseClick() => UIManager.GetInstance().Close(Panel);

    public void HelpClick() => Global.ShowHelp(helpId);

    /// <summary>To the shop that takes the points of this hunt.</summary>
    public void ConversionClick()
    {
        SystemOpenUtil.OpenPanel(uid);
        CloseClick();
    }

    public void DepotClick() => UIManager.OpenPanel("treasuredepot");

    public void RecordClick() => UIManager.OpenPanel("treasurehuntrecordpanel", CreateRecord());

    /// <summary>The latest find first.</summary>
    public string CreateRecord() => string.Join('\n', Finds().Select(find => Global.GetTip(recordTip, find.Name, PrizeName.Of(find.Row))));

    public void SendOpenMsg()
    {
        if (selectBtnSpr) selectBtnSpr.SpriteName = unSelectBtnName;
        selectBtnSpr = IsGear ? equip_spr : gold_spr;
        selectBtnSpr.SpriteName = selectBtnName;
        (maxLuckyNum, recordTip, helpId, uid) = IsGear
            ? (pubDb?._eqpHuntMaxLuck ?? 0, "TreasureHunt_tip2", GearHelp, GearShop)
            : (pubDb?._diaHuntMaxLuck ?? 0, "TreasureHunt_tip3", JadeHelp, JadeShop);
        tip_lbl.Text = Global.GetTip("P&T_H_P&8", maxLuckyNum);
        equipBg_go.SetActive(IsGear);
        type_go.SetActive(IsGear);
        goldBg_go.SetActive(!IsGear);
        viewData.Send_OpenInfo(nType);
        GameMoneyChange();
    }

    public void GameMoneyChange() => score_lbl.Text = Global.GetTip(
        "P&B_T_T_P&1",
        StringHelper.GetMoneyShortNum(IsGear ? My.Character.mEquipTreasureHuntScore : My.Character.mDiamondTreasureHuntScore, LongScore));

    public void Update_OpenInfo(S_C_SendPanelData state)
    {
        if (state.nType != nType) return;
        SetBar(state.nLuckVal);
        SetDB(state.nKey);
        refreshTime_lbl.Text = IsGear ? "" : Global.GetTip("TreasureHuntRefreshTime", state.nRefreshDay);
        recordList = state.recordList;
        ShowFinds();
        if (!IsGear) return;
        selectEquipType = state.nKey;
        type_lbl.Text = JsonDB.Get_EquipTreasureHuntDB(state.nKey)?._name ?? "";
    }

    public void Result_ChangePond(S_C_ChangePondSucc change)
    {
        if (change.nType == nType) SetDB(change.nKey);
    }

    public void SetBar(int luck)
    {
        barNum_lbl.Text = $"{luck}/{maxLuckyNum}";
        bar_spr.FillAmount = maxLuckyNum > 0 ? (float)luck / maxLuckyNum : 0;
    }

    protected override void OnCreate()
    {
        awardArr = [award1_tf, award2_tf];
        this.Listen<S_C_SendPanelData>(TreasureHuntSytemViewData.TreasureHunt_OpenInfo, Update_OpenInfo);
        this.Listen<S_C_LotteryResult>(TreasureHuntSytemViewData.TreasureHunt_LotteryResult, Result_LotteryInfo);
        this.Listen<S_C_ChangePondSucc>(TreasureHuntSytemViewData.TreasureHunt_ChangePondSucc, Result_ChangePond);
        this.Listen(TreasureHuntSytemViewData.TreasureHunt_Again, LotteryAgain);
        this.Listen(LocalMsgType.LEVELUP, CreateType);
        this.Listen((int)InterProtocol.cNotifyGameMoneyChange, GameMoneyChange);
        this.Listen((int)InterProtocol.cNotifyItemChange, ShowDepotPoint);
        // Keys lie in the depot too.
        this.Listen((int)InterProtocol.cNotifyItemChange, RefreshPriceNum);
        RedDot.Follow(this, equipRp_go, GearFunction);
        RedDot.Follow(this, goldRp_go, JadeFunction);
    }

    protected override void OnFirstFrame()
    {
        CreateType();
        ShowDepotPoint();
    }

    private void Choose(int hunt)
    {
        nType = hunt;
        DropDownMaskClick();
        SendOpenMsg();
    }

    private void ShowDepotPoint() => depotRp_go.SetActive(RedPointTipsData.BaoZangPoint());

    private void ShowFinds() => Rows.Fill(finds_grid, find_pref, Finds().Take(FindsShown), (line, find, _) =>
    {
        line.Part("name").Need<Label>().Text = find.Name;
        line.Part("value").Need<Label>().Text = PrizeName.Of(find.Row);
    });

    private IEnumerable<(string Name, itemdefDB Row)> Finds()
    {
        for (var i = recordList.Count - 1; i >= 0; i--)
        {
            var find = recordList[i];
            if (JsonDB.Get_itemdefDB(find.nItemID) is { } row) yield return (StringHelper.GetShortName(find.sName) ?? "", row);
        }
    }
}
