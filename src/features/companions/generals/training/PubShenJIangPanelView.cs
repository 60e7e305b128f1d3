/*
 * Shows one general at a time: ChangeItemInfo takes him, keeps him in CurItemData and redraws
 * skills, name, power, model and button from there. Clicks on the arrows and on the button only
 * send something out; the panel itself changes when a new general is handed in or the model
 * reports a change. OnCreate must have run before a model can be shown, since it makes the 3D
 * stage.
 */
using DataLibrary;
using Slave;

namespace Lantern;

/// <summary>A general on his stage, with his skills and the button that sends him out or calls him back.</summary>
public sealed partial class PubShenJIangPanelView : Component
{
    public const string ToPrevious = "PubShenJiangPanel_ClickLeft";
    public const string ToNext = "PubShenJiangPanel_ClickRight";

    /// <summary>What a general can be: he rests, or is out with the player.</summary>
    public const int Resting = 1, Out = 2;

    private const int Models = 1175;
    private const string Awakened = "[FFF34C]";

    private UI3DModel? ui3DModel;
    private int curShowModelId;

    public ShenJiangData? CurItemData;
    public ShenJiangSkillTipsView? ShenJiangSkillTipsView;

    private static ShenJiangSystemViewData Model => ModelManager.Instance.Get<ShenJiangSystemViewData>();

    public static string GetItemQuality(int quality) => QualityLetter.Alone(quality);

    public void ChangeItemInfo(ShenJiangData? general)
    {
        if (general is null) return;
        // Set before the helpers below, which take no general but read this field.
        CurItemData = general;
        var row = general.pet_baseDB;
        CreateItemSkill();
        // Kinds 1 to 3 use the tips numbered 2 to 4, so kind 1 reads the one ending in 2. For
        // other kinds the label keeps its text.
        if (row._race_type is >= 1 and <= 3) shenJiangJob_lbl.Text = Global.GetTip($"P&S_J_M_P&{row._race_type + 1}");
        itemType_spr.SpriteName = GetItemQuality(row._quality);
        itemName_lbl.Text = general.NameWithAwakening(Awakened);
        ShowPower();
        ShowModel(row._modelID);
        ChangeBtnType();
    }

    public void ClickLeftBtn() => MsgDispatch.SendMsg(ToPrevious, 0);

    public void ClickRightBtn() => MsgDispatch.SendMsg(ToNext, 1);

    public void ChuZhanClick()
    {
        if (DisplayMap.mTarget is { Destroyed: false, isSwim: true })
        {
            Global.Alert(Global.GetTip("游泳中不能出战神将！"));
            return;
        }
        // Only asks the server, and changes no state here: the button turns when the answer comes
        // through UpdateFollowStatus. A state other than the two sends nothing.
        if (CurItemData is not { pet_baseDB._id: var general, State.nState: var state }) return;
        if (state == Resting) ToServer.slave.SendGeneralToBattle(new() { nSlaveID = general });
        else if (state == Out) ToServer.slave.CallGeneralBack(new() { nSlaveID = general });
    }

    protected override void OnCreate()
    {
        ui3DModel = UI3DModelMgr.Still(model_spr.Node);
        chuZhan_go.OnClick(ChuZhanClick);
        this.Listen<S_C_ResSlaveStateChange>(ShenJiangSystemViewData.UPDATE_FOLLOW_STATUS, UpdateFollowStatus);
        // What the message carries is not read; the power is taken afresh from CurItemData.
        this.Listen<S_C_SendSlaveAttrSum>(ShenJiangSystemViewData.UPDATE_PETALLATTRCHANGE, _ => ShowPower());
        this.Listen<ShenJiangSkillItemView>(ShenJiangSkillItemView.ClickedOnPage, ClickSkillItem);
    }

    private void ShowPower() => pownerValue_lbl.Text = $"{CurItemData?.State.nCE}";

    private void ShowModel(int model)
    {
        // A model already on stage is not loaded again. The id is stored only past this check, so
        // a call made without a stage does not count as shown.
        if (model == 0 || model == curShowModelId || !ui3DModel) return;
        curShowModelId = model;
        ui3DModel.LoadOtherModel(new PlayerSculptParam { systemUId = Models, instanceID = model, centerSprite = model_spr });
    }

    private void ChangeBtnType()
    {
        var state = CurItemData?.State.nState ?? 0;
        // State 0, also used when there is no general, hides the button; 1 and 2 show it. Other
        // numbers leave it as it is.
        if (state is >= 0 and <= Out) chuZhan_go.SetActive(state > 0);
        if (state is Resting or Out) chuZhanName_lbl.Text = Global.GetTip(state == Out ? "P_E_P_D_11777" : "P_E_P_D_11778");
    }

    private void UpdateFollowStatus(S_C_ResSlaveStateChange told)
    {
        var isShown = told.nSlaveID == CurItemData?.pet_baseDB._id;
        // The model may hold another object for him by now, so it is fetched again before the
        // button reads its state.
        if (isShown && Model.ShenJiangDataDict.TryGetValue(told.nSlaveID, out var now)) CurItemData = now;
        ChangeBtnType();
    }

    private void ClickSkillItem(ShenJiangSkillItemView cell) =>
        ShenJiangSkillTipsView.On(this, ref ShenJiangSkillTipsView, ShenJiangSkillTips_pre).SetInfo(cell);

    /// <summary>One cell for each skill: at the level that he has learned, else as it will first be.</summary>
    private void CreateItemSkill()
    {
        var learned = CurItemData!.sSlaveInfo?.slaveSkillList ?? [];
        var rows = Model.itemSkill_dic.GetValueOrDefault(CurItemData.pet_baseDB._id)?.Values.ToList() ?? [];
        // The table has a row for each level of a skill, and this keeps one of them: a skill
        // learned at level 3 takes the row of level 3, an unlearned one that of level 1.
        Rows.Fill<ShenJiangSkillItemView, pet_skillDB>(
            itemSkill_grid, ShenJiangSkillItem_pre, rows.Where(row => row._level == (Known(row)?.nSkillLevel ?? 1)),
            (cell, row) => cell.SetInfo(row, Known(row), ShenJiangSkillItemView.OnPage));

        sSlaveSkillInfo? Known(pet_skillDB row) => learned.Find(skill => skill.nSkillID == row._real_skill_id);
    }
}
