using DataLibrary;
using Mount;

namespace Lantern;

/// <summary>Raises a mount star by star, and with all stars to the next grade.</summary>
public sealed partial class MountAdvancePanelView : MountPageView
{
    private const int HelpText = 249, Stars = 5;
    private const float BetweenTries = 0.3f;
    private const string StarEffect = "chibang_shengxing_effect";

    private readonly EffectSet effects = new();
    private AutoRoutine auto = null!;
    private S_C_UpGradePanel? info;

    public int mGrade, mStar, haveExp, itemID, needNum;

    /// <summary>1 buys what is missing.</summary>
    public int isAutoBuy;

    /// <summary>The row of the step that is shown.</summary>
    public int dbId => mGrade * 1000 + mStar;

    public MountAdvancedCfgDB? advacedDB => JsonDB.Get_MountAdvancedCfgDB(dbId);

    protected override string Scene => "scene-dawn";

    public void HelpClick() => Global.ShowHelp(HelpText);

    public void AntoClick() => auto.Toggle();

    public void UpClick()
    {
        auto.Stop();
        logic.Send_AdvanceUpBtn(isAutoBuy);
    }

    public void OnClickGou(bool on)
    {
        isAutoBuy = on ? 1 : 0;
        SetUpInfo();
    }

    public void OneKeyClick() => Confirm.Ask(Global.GetTip("MOUNTS_ONE_KEY"), () => ToServer.mount.AdvanceMountAsFarAsPossible());

    protected override void OnCreate()
    {
        base.OnCreate();
        auto = AutoRoutine.On(this, BetweenTries, AutoSendMsg, on => auto_lbl.Text = WordOfAutomatic(on));
        TickBox.On(gou_go, gouFlag_go, OnClickGou);
        this.Listen<S_C_UpGradePanel>(MountBasePanelViewData.MountAdvance_OpenInfo, page =>
        {
            info = page;
            haveExp = page.nExp;
            UpdateInfo();
        });
        this.Listen<S_C_CultivateResult>(MountBasePanelViewData.MountAdvance_UpResult, ResultUpInfo);
        this.Listen<object?>(InterProtocol.cNotifyItemChange, _ => SetRedPoint());
        UpdateInfo();
    }

    /// <summary>Its level may have changed meanwhile.</summary>
    protected override void OnEnable() => logic.Send_AdvanceOpenPanel();

    protected override void OnDisable() => effects.HideAll();

    private void UpdateInfo()
    {
        ShowPower();
        if (MountInfo is not { } mount) return;
        (mGrade, mStar) = (mount.nGrade, mount.nStar);
        if (advacedDB is not { } step) return;
        title_lbl.Text = Global.WithUnit(mGrade, "p_10181");
        StarRow.Show(stars_go, mStar);
        gain_lbl.Text = $"+{step._failedExp}";
        var complete = step._next_id == 0;
        up_go.SetActive(!complete);
        full_go.SetActive(complete);
        if (info is not null) SetPanelAttri(info.afterUpGradeAttrList, info.beforeUpGradeAttrList);
        SetBar();
        SetUpInfo();
    }

    private void SetPanelAttri(List<attrKeyValue> after, List<attrKeyValue> before) =>
        AttributeLines.Fill(attr_grid, before.OrderBy(value => value.nKey).Select(value => new AttributeLine(
            value.nKey == MountValues.Speed ? Global.GetTip("SPEED_TYPE") : Global.GetDBAttriTypeName(value.nKey, false),
            Global.GetAttributeNum(value.nKey, value.nValue),
            after.Find(next => next.nKey == value.nKey) is { } next ? Global.GetAttributeNum(next.nKey, next.nValue) : null)));

    private void SetBar()
    {
        if (advacedDB is not { _needExp: > 0 } step) return;
        var have = step._next_id == 0 ? step._needExp : haveExp;
        exp_lbl.Text = $"{have} / {step._needExp}";
        exp_spr.FillAmount = (float)have / step._needExp;
    }

    private void SetUpInfo()
    {
        if (CellPair.WholeOf(advacedDB?._consume) is [var price, ..]) (itemID, needNum) = price;
        if (itemID > 0) cost.Show(itemID, needNum, isAutoBuy == 1);
        SetRedPoint();
    }

    private void SetRedPoint()
    {
        var enough = itemID > 0 && InterItemDef.GetItemNum(itemID) >= needNum;
        upRp_go.SetActive(enough);
        autoRp_go.SetActive(enough);
        oneKeyRp_go.SetActive(enough);
    }

    /// <summary>The last try is made even when it can only show what is missing.</summary>
    private void AutoSendMsg()
    {
        var missing = needNum - InterItemDef.GetItemNumInBag(itemID);
        if (advacedDB is not { _next_id: > 0 } || missing > 0 && (isAutoBuy == 0 || !CanBuy(itemID, missing))) auto.Stop();
        logic.Send_AdvanceUpBtn(isAutoBuy);
    }

    internal static bool CanBuy(int item, int count)
    {
        var price = CheckFuncHelper.GetShopPrice(UtilCurrencyItemID.Diamond, item, count);
        return My.Character.mDiamond >= price || My.Character.mDiamondBind >= price;
    }

    private void ResultUpInfo(S_C_CultivateResult result)
    {
        if (result.nUpGradeSucc == 1) auto.Stop();
        haveExp = result.nExp;
        if (result.nStar == mStar && result.nGrade == mGrade)
        {
            gain_go.SetActive(false);
            gain_go.SetActive(true);
            ShowPower();
            SetBar();
            SetRedPoint();
            return;
        }
        info = new() { nExp = result.nExp };
        info.beforeUpGradeAttrList.AddRange(result.beforeUpGradeAttrList);
        info.afterUpGradeAttrList.AddRange(result.afterUpGradeAttrList);
        UpdateInfo();
        effects.Play(StarEffect, stars_go.Children.ElementAtOrDefault((mStar == 0 ? Stars : mStar) - 1));
    }
}
