using BossPrivilege;
using DataLibrary;

namespace Lantern;

/// <summary>The cards that open the throne halls, one at a time: what each gives, its price, and its gift of the day.</summary>
public sealed partial class BossPrivilegeView : CustomBehavior
{
    private const int Nothing = 0, Ready = 1, Claimed = 2;
    private const int ModelSystem = 1009;
    private const float NameAlone = 0, NameOverPrice = -17;

    public int CurId;
    public S_C_BossPrivilegePanel? AllInfo;
    public BossPrivilegeNode? CurInfo;
    public UI3DModel? ui3DModel;
    public List<string> TitleName = ["medal-3", "medal-2", "medal-1"];
    public Node? Go_Effect;
    public Node? Go_Effect2;

    private static BossPrivilegeLogic Logic => ModelManager.Instance.Get<BossPrivilegeLogic>();

    private BossPrivilegeDB? Row => CurInfo is { } card ? JsonDB.Get_BossPrivilegeDB(card.nId) : null;

    public override void Init(object? param)
    {
        if (param is int card) CurId = card;
    }

    public void CloseClick() => UIManager.GetInstance().Close("bossprivilege");

    public void BuyClick()
    {
        if (CurInfo is not { } card || Row is not { } row) return;
        if (card.nRechargeState != 0) Logic.Send_GetAward(card.nId);
        else GameSdkManager.instance.SDK_Pay(row._recharge_id, "");
    }

    public void RightClick()
    {
        if (CurInfo is not { } card || Row is not { } row) return;
        if (card.nRechargeState == 0) Global.Alert(Global.GetTip("BossPrivilege_Tips1"));
        else if (row._next_id > 0) Choose(row._next_id);
    }

    public void LeftClick()
    {
        if (CurInfo is not { } card) return;
        if (card.nId < 2) Global.Alert(Global.GetTip("BossPrivilege_Tips2"));
        else if (JsonDB.Get_BossPrivilegeDB(card.nId - 1) is { } row) Choose(row._id);
    }

    public void PlaySound() => Global.OpenCloseSound();

    public void LoadIllModel(int id) => ShowModel(new PlayerSculptParam { instanceID = id });

    protected override void OnCreate()
    {
        ui3DModel = UI3DModelMgr.Pool(model_spr.Node);
        ui3DModel.OrNull()?.SetRotateStatus(true);
        this.Listen<S_C_BossPrivilegePanel>(BossPrivilegeLogic.BossPrivilege_OpenInfo, OpenInfo);
        this.Listen<S_C_BossPrivilegeAward>(BossPrivilegeLogic.BossPrivilege_PrivilegeAward, UpdateAward);
    }

    protected override void OnFirstFrame()
    {
        Global.LoadEffect("ui_lbtq_ziti_effect", effect_tf, made => Go_Effect = made, isUseShardedMat: false);
        Global.LoadEffect("ui_lbtq_model_effect", effect2_tf, made => Go_Effect2 = made, isUseShardedMat: false);
        Logic.Send_OpenPanel();
    }

    /// <summary>First the card that was asked for, else one with a gift, else the next to buy. What is shown stays.</summary>
    private void OpenInfo(S_C_BossPrivilegePanel cards)
    {
        AllInfo = cards;
        CurInfo = CurId >= 1 ? Find(CurId) ?? CurInfo : CurInfo is { } shown ? Find(shown.nId) ?? shown : Usual(cards.privilegeList);
        InitPanel();
    }

    private BossPrivilegeNode? Usual(List<BossPrivilegeNode> cards) =>
        cards.Find(card => card.nAwardState == Ready) ?? Find(Logic.ActiveId + 1) ?? cards.FirstOrDefault();

    private void UpdateAward(S_C_BossPrivilegeAward news)
    {
        if (CurInfo is not { } shown || news.singleData is not { } state) return;
        foreach (var card in new[] { Find(state.nId), shown.nId == state.nId ? shown : null }.OfType<BossPrivilegeNode>())
        {
            (card.nRechargeState, card.nAwardState) = (state.nRechargeState, state.nAwardState);
        }
        BuyBtnState();
        ChangeRLRed();
    }

    private BossPrivilegeNode? Find(int id) => AllInfo?.privilegeList.Find(card => card.nId == id);

    private void Choose(int id)
    {
        CurInfo = Find(id) ?? CurInfo;
        // A list that comes later keeps to what he chose.
        CurId = 0;
        InitPanel();
    }

    private void InitPanel()
    {
        if (CurInfo is not { } card || Row is not { } row) return;
        BuyBtnState();
        name_lbl.Text = row._name;
        Rows.Fill(desc_tb, desc_pref, row._PrivilegeDes.Split('#'), (line, text, _) => line.Get<Label>()!.Text = "• " + text);
        desc_sv.ResetPosition();
        ShowAwards(lGrid_grid, lGrid_sv, row._active_award);
        ShowAwards(rGrid_grid, rGrid_sv, row._daily_award);
        if (TitleName.ElementAtOrDefault(card.nId - 1) is { } title) title_spr.SpriteName = title;
        ChangeRLRed();
        var own = InterItemDef.ItemTipsIsGender(row._modelId) ? My.Character : null;
        ShowModel(new PlayerSculptParam { instanceID = row._modelId, job = own?.mJob ?? 0, gender = own?.mGender ?? 0 });
        rBtn_go.SetActive(row._next_id >= 1);
        lBtn_go.SetActive(row._id >= 1);
    }

    private static void ShowAwards(Grid grid, ScrollView list, DBVector3[] awards)
    {
        ItemCell.Fill(grid, awards.Select(award => new CommonAwardInfo { typeId = award._value_x, num = award._value_y }));
        list.ResetPosition();
    }

    private void ShowModel(PlayerSculptParam model)
    {
        (model.systemUId, model.centerSprite) = (ModelSystem, model_spr);
        ui3DModel.OrNull()?.LoadOtherModel(model);
    }

    private void BuyBtnState()
    {
        if (CurInfo is not { } card || Row is not { } row) return;
        var bought = card.nRechargeState != 0;
        var price = JsonDB.Get_RechargeGradeDB(row._recharge_id)?._rechargePrice;
        if (price is { } known) price_lbl.Text = GameSdkManager.instance.GetAmountShow(known);
        price_lbl.Node.SetActive(!bought);
        btnName_lbl.Node.QXSetY(bought ? NameAlone : NameOverPrice);
        buyRed_go.SetActive(card.nAwardState == Ready);
        if (card.nAwardState is not (Nothing or Ready or Claimed)) return;
        Global.SetGreyRecursively(buy_go, card.nAwardState == Claimed || card.nAwardState == Nothing && bought);
        btnName_lbl.Text = Global.GetTip(
            card.nAwardState == Claimed ? "B_X_I_1" : card.nAwardState == Nothing && !bought ? "P&A_I_P&2" : "C_get_take");
    }

    private void ChangeRLRed()
    {
        var waiting = AllInfo?.privilegeList.Where(card => card.nAwardState == Ready).Select(card => card.nId).ToList() ?? [];
        lRed_go.SetActive(waiting.Exists(id => id < CurInfo?.nId));
        rRed_go.SetActive(waiting.Exists(id => id > CurInfo?.nId));
    }
}
