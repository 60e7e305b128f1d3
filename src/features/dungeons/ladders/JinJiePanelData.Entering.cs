using LogicLibrary;
using Step = LogicLibrary.GuideManagerLogic.GuideIdentify;

namespace Lantern;

// The way in, and what may stand before it: the server says what, the panel asks.
public sealed partial class JinJiePanelData
{
    private const int FirstRecharge = 3, Recharge = 2;

    public bool isLevelEnough;

    /// <summary>The chosen dungeon cannot be entered at once.</summary>
    public bool NoTime;

    /// <summary>Which question stands before it.</summary>
    public int mTipWindId;

    public void ComeIn()
    {
        if (!NoTime) Sure();
        else if (!isLevelEnough) TellLocked();
        else if (mTipWindId == 0) Sure();
        else if (mTipWindId == 1) AskForVip(2);
        else if (mTipWindId == 2) Ask(Global.GetTip("TIP_MATERIAL_MONEY_NOT_ENOUGH"), ChongZhiPanel);
        else if (mTipWindId == 3) AskForReset();
        else if (mTipWindId == 4) AskForVip(1);
        else if (mTipWindId == 5) AskForVip(3);
    }

    public void Sure()
    {
        if (!isLevelEnough)
        {
            TellLocked();
            return;
        }
        reqId = ID.QXToInt();
        DataLibrary.InstanceDungeonViewData.InstanceDungeonName = JsonDB.Get_jinjie_fb_configDB(reqId)?._name ?? "";
        ToServer.jinjiefb.EnterAdvancementDungeon(ID);
    }

    public void OpenVIPPanel() => SystemOpenUtil.OpenPanel(Functions.Privileges);

    public void ChongZhiPanel() => SystemOpenUtil.OpenPanel(Functions.Recharge, 2);

    private static void TellLocked() => Global.Alert(Global.GetTip("TIP_MATERIAL_LOCK"), false);

    private static void Ask(string text, Action yes) => Confirm.Show(new TipParam
    {
        Title = Global.GetTip("A_U_G_P_L_10119"), Text = text,
        LButtonFont = Global.GetTip("C_cancel2"), RButtonFont = Global.GetTip("Sure_tip2"), RCallBack = yes.Invoke,
    });

    private void AskForVip(int level) => Ask(Global.GetTip("TIP_MATERIAL_VIP_NOT_ENOUGH", Global.GetVipName(level, true)), OpenVIPPanel);

    private void AskForReset()
    {
        if (!Global.JinJieItemData_Reset_isPopWindow) Sure();
        else Confirm.Show(new TipParam
        {
            Title = Global.GetTip("A_U_G_P_L_10119"), Text = Global.GetTip("TIP_MATERIAL_RESET", mNum.Text),
            LButtonFont = Global.GetTip("C_cancel2"), RButtonFont = Global.GetTip("J_J_I_1"), RCallBack = Sure,
            GouFont = Global.GetTip("TIP_COMMON_NOT_LOGIN_SHOW"),
        }, ticked => Global.JinJieItemData_Reset_isPopWindow = !ticked);
    }

    private void Show(JinJieFuBenServerInfo state)
    {
        NoTime = state.mButton != Global.GetTip("Challenge_tip");
        (NoTime ? mChongZhiButton_Label : Button_Label).Text = state.mButton;
        TiaoZhan_Button.SetActive(!NoTime);
        ChongZhi_Panel.SetActive(NoTime);
        (mNum.Text, mTipWindId, mMianFei_Time.Text) = (state.mConsume.ToString(), state.mTipWindId, state.strLable);
        shouChong_go.SetActive(isLevelEnough && state.mDouble == FirstRecharge);
        chongZhi_go.SetActive(isLevelEnough && state.mDouble == Recharge);
        CostTip.SetActive(!state.strLable.Contains(Free));
        mShowTip.SetActive(state.bNeedDisPrice);
    }

    private void Guide()
    {
        var guide = ModelManager.Instance.Get<GuideManagerLogic>();
        var ledHere = guide.CheckIsGuideInPanel(Step.GuideCopyMaterialDailyItem)
            || guide.CheckLastStepIsOpenPanel((int)Step.GuidePanelMaterial);
        if (!ledHere) return;
        if (ItemDataList.Count == 0)
        {
            guide.BreakOff();
            return;
        }
        guide.AddGuideAllBtnDic((int)Step.GuideCopyMaterialInItemChallenge, TiaoZhan_Button, ComeIn, false);
        guide.DoNextGuideStep();
    }
}
