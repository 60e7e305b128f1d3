using DataLibrary;
using EquipSystem;
using LogicLibrary;
using static LogicLibrary.GuideManagerLogic;

namespace Lantern;

/// <summary>Turns a worn piece into its next form: that of a higher level, or of the next stage.</summary>
public sealed partial class EquipLevelUpPanelView : EquipPageView
{
    /// <summary>The preference with the day of the year on which he asked not to be asked before merging.</summary>
    public const string EquipLevelUpPanel_CheckOneKey = "EquipLevelUpPanel_CheckOneKey";

    private const int StageStep = 1;

    private readonly EffectSet effects = new();

    private bool clickPhaseUp;
    private ExpectedAnswer answer;
    private DayQuestion merge = null!;

    public bool isRefreshStarCheckSelect
    {
        get => merge.Select;
        set => merge.Select = value;
    }

    protected override EquipUpgradeItemShowType ShowType => EquipUpgradeItemShowType.LevelUp;

    private EquipUpLevelDB? Step => JsonDB.Get_EquipUpLevelDB(Piece?.mTypeID ?? 0);

    private IEnumerable<DBVector2> Materials => Step?._upLevelConsume.Where(cost => !InterItemDef.IsResourcesItem(cost._key)) ?? [];

    public override void Init(object? param)
    {
        base.Init(param);
        InitGuide();
    }

    /// <summary>Only the material of a stage can be merged from here.</summary>
    public bool GetOneKeySyntheticObjState() => Step is { _isUpGrade: StageStep } && Materials.Any(cost => Missing(cost) > 0);

    public int GetRefreshCheckValue() => Preferences.GetInt(EquipLevelUpPanel_CheckOneKey, -1);

    public void SetRefreshStarSelectCheck(bool ticked) => isRefreshStarCheckSelect = ticked;

    protected override void OnCreate()
    {
        base.OnCreate();
        merge = new(EquipLevelUpPanel_CheckOneKey, OkOneKeySynthetic);
        this.Listen<S_C_EquipUpLevelResult>(EquipUpgradeViewData.EquipUpLevelResult, UpdateEquipUpLevelResult);
        this.Listen<ItemChange>(InterProtocol.cNotifyItemChange, NotifyItemChange);
        this.Listen(InterProtocol.cNotifyLevelChange, ShowAgain);
    }

    protected override IEnumerable<InterItem> Pieces() => Worn(EquipUtil.roleEquipPos);

    protected override void ShowPiece(InterItem piece, bool same)
    {
        if (!same) answer.Came();
        if (JsonDB.Get_itemdefDB(piece.mTypeID) is not { } now) return;
        ShowTarget(targetItem_tf, targetName_lbl, piece);
        targetName_lbl.Text = FullName(now);

        var next = JsonDB.Get_itemdefDB(Step?._replaceEqpId ?? 0);
        var isStage = Step is { _isUpGrade: StageStep };
        var isOpen = next is not null && (isStage || EquipRules.HasLevelFor(piece.mTypeID, Step!));
        phaseUp_lbl.Text = next is null ? "" : isStage ? Global.GetTip("P&E_L_U_P&7") : Global.GetTip("S_V_P_4");
        values_lbl.Text = next is null ? Global.GetTip("EQUIP_VALUES") : Global.GetTip("LEVELUP_VALUES");
        curLevel_lbl.Text = Form(now, isStage);
        curLevel_lbl.Node.QXSetX(next is null ? 0 : -nextLevel_lbl.Node.LocalPosition.X);
        nextLevel_lbl.Text = next is null ? "" : Form(next, isStage);
        fullLv_lbl.Text = Global.GetTip("LEVELUP_WAITS", Global.GetTotalLevelString(next?._need_level ?? 0, false));
        arrow_go.SetActive(next is not null);
        maxLevel_go.SetActive(next is null);
        fullLv_go.SetActive(next is not null && !isOpen);
        phaseUpConsume_go.SetActive(isOpen);
        levelButtons_go.SetActive(next is not null && !isStage);
        Global.SetGreyRecursively(levelButtons_go, !isOpen);
        stageButtons_go.SetActive(next is not null && isStage);
        oneKeySyntheticObj_go.SetActive(GetOneKeySyntheticObjState());
        ShowCost();
        GainRows.Fill(attrItem_grid, piece.mTypeID, attribute =>
            Global.GetBasicAttributeValue(next?._item_id ?? 0, attribute) - Global.GetBasicAttributeValue(piece.mTypeID, attribute));
    }

    private static string FullName(itemdefDB row) => Global.GetTip("LEVELUP_NAME", row._name,
        ColorFormatHelper.GetColorNameByQuality(row._quality) + Global.GetTip("M_I_T_L_10885")
        + (row._phase_grade >= 1 ? $" +{row._phase_grade}" : ""));

    private static string Form(itemdefDB row, bool isStage) =>
        isStage ? EquipUtil.GetEffectLabelColor(row._quality) + FullName(row) : Global.GetTip("LEVELUP_LEVEL", row._need_level);

    private static int Missing(DBVector2 cost) => (int)Math.Max(0, cost._value - InterItemDef.GetItemNumInBag(cost._key));

    private void ShowCost()
    {
        var money = Step?._upLevelConsume.LastOrDefault(cost => InterItemDef.IsResourcesItem(cost._key)) ?? default;
        phaseUpNeedMoney_go.SetActive(money._key > 0);
        if (money._key > 0) PriceTag.ShowCost(phaseUpNeedMoney_go, money._key, money._value);
        ItemCell.Fill(phaseUpConsumeItem_grid, Materials.Select(cost =>
            new UtilItemParam { mTypeID = cost._key, mZipNum = cost._value, ShowNumInBag = true, ShowItemName = true }));
        if (Step is not { _isUpGrade: StageStep }) return;
        foreach (var cost in Materials) LoggerHelper.Debug($"锻造==TypeId-->{cost._key}==Num-->{cost._value}");
    }

    private void NotifyItemChange(ItemChange change)
    {
        RefillCell(change.position);
        if (change.position == Piece?.mPosition || Materials.Any(cost => change.MayConcern(cost._key))) ShowAgain();
    }

    private void LvUpClick() => Raise(isStage: false, oneKey: false);

    private void OneKeyLvUpClick() => Raise(isStage: false, oneKey: true);

    private void PhaseUpClick() => Raise(isStage: true, oneKey: false);

    private void Raise(bool isStage, bool oneKey)
    {
        // On a slow line the second press of two would make the stage that comes after the levels.
        if (Piece is not { } piece || answer.IsDue) return;
        answer.Expect();
        clickPhaseUp = isStage;
        ToServer.EquipSystem.RaiseLevelOfEquipment(new() { nEqpPos = piece.mPosition, nOneKey = oneKey ? 1 : 0 });
    }

    private void UpdateEquipUpLevelResult(S_C_EquipUpLevelResult result)
    {
        answer.Came();
        if (result.nResult != 1) return;
        effects.Play(clickPhaseUp ? "zhuangbei_shengjie_gaoji_effect" : "zhuangbei_shengji_effect", effect_tf);
        clickPhaseUp = false;
        ShowAgain();
    }

    private void OneKeySyntheticClick() => merge.Ask(new TipParam
    {
        Title = Global.GetTip("A_U_G_P_L_10119"),
        Text = Global.GetTip("EquipLevelUpPanel_Tip_1"),
        GouFont = Global.GetTip("TIP_COMMON_NOT_LOGIN_SHOW"),
    });

    private void OkOneKeySynthetic()
    {
        merge.Save();
        LoggerHelper.Debug("锻造==发送协议==111==一键合成");
        foreach (var cost in Materials)
        {
            LoggerHelper.Debug($"锻造==发送协议==222==nNeedMergeItemID-->{cost._key}==nNum-->{Missing(cost)}");
            ToServer.fusion.ComposeItemsInOneGo(new() { nNeedMergeItemID = cost._key, nNum = Missing(cost) });
        }
    }

    private void InitGuide()
    {
        var guide = ModelManager.Instance.Get<GuideManagerLogic>();
        if (!guide.CheckIsGuideInPanel(GuideIdentify.EquipUpRoleMsgBtn)) return;
        if (!lvUp_go.Active)
        {
            guide.BreakOff();
            return;
        }
        guide.AddGuideAllBtnDic((int)GuideIdentify.EquipUpLvUpBtn, lvUp_go, LvUpClick, true);
        guide.PointAtWindowClose(GuideIdentify.EquipUpCloseEquip);
        guide.DoNextGuideStep();
    }
}
