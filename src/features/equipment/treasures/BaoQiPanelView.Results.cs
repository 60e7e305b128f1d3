using LogicLibrary;
using TreasureWare;

namespace Lantern;

// What the server answered, and what the bag holds now.
public sealed partial class BaoQiPanelView
{
    public const string uIEffect_1 = "baoqi_hecheng_effect";
    public const string uIEffect_2 = "xiake_shengji_effect";
    public const string uIEffect_3 = "baoqi_shengxing_effect";
    public const string uIEffect_4 = "baoqi_xiangqian_effect";

    private readonly EffectSet effects = new();

    private void BackRequestRefreshShow(S_C_RetTreasureWareInfo answer)
    {
        if (answer.newInfo is not { } told) return;
        readFirst.Answered();
        var risen = answer.bResult && answer.nType == BaoQiPanelLogic.msgId2_Type2 && lastLv < told.nLevel;
        if (answer.bResult) PlayResult(answer.nType, risen);
        MenuRefreshItemShow();
        if (risen || !answer.bResult) auto.Stop();
        if (panelLogic.GetBqItemData(told.nId) is not { } treasure) return;
        MsgDispatch.SendMsg(Choose, told.nId);
        MsgDispatch.SendMsg(Redraw, treasure);
    }

    private void PlayResult(int type, bool risen)
    {
        switch (type)
        {
            case BaoQiPanelLogic.msgId2_Type1 when GetCurShowPanel == BqPanelType.BaoQi_Synthetic:
                effects.Play(uIEffect_1, effect_tf.Node);
                break;
            case BaoQiPanelLogic.msgId2_Type2 when risen:
                effects.Play(uIEffect_2, stageEffect_spr.Node);
                break;
            case BaoQiPanelLogic.msgId2_Type3:
                effects.Play(uIEffect_3, stageEffect_spr.Node);
                break;
            case BaoQiPanelLogic.msgId2_Type4:
                foreach (var slot in panelLogic.spilitBeadPosIndexs) slots[slot - 1].PlayInlay();
                break;
        }
    }

    private void NotifyItemChange()
    {
        if (selectBqItemData is not { } treasure) return;
        if (middleSynthetic_tf.ActiveSelf) ShowFee(treasure);
        if (upLvPanel_go.ActiveSelf) ShowFood(treasure);
        if (upStarPanel_go.ActiveSelf) RefreshUpStarNumShow();
        if (fuLing_go.ActiveSelf) ShowSlots(treasure);
    }
}
