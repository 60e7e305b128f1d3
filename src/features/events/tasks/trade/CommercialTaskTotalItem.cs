using LogicLibrary;
using TaskRunBusiness;

namespace Lantern;

/// <summary>What a ring of errands gives.</summary>
public sealed partial class CommercialTaskTotalItem : Component
{
    private const int NotDone = 0, Claimable = 1, Claimed = 2;

    public Node redPoint_spr = null!;

    public ExtraAwardInfo? extraAwardInfo { get; private set; }

    public void SetInfo(ExtraAwardInfo? info, ScrollView scrollView)
    {
        extraAwardInfo = info;
        if (info is null) return;
        roundName_label.Text = Global.GetTip("TIP_TASKRUNBUSINESS_AWARDITEM_TITLE", info.nRing);
        ChangeState(info.nState);
        FreshAwardItems(scrollView);
    }

    public void ChangeState(int state)
    {
        btnName_label.Text = Global.GetTip(state switch
        {
            NotDone => "CommercialTaskTotalItem_btn_state_notDone",
            Claimed => "B_X_I_1",
            _ => "C_get_take",
        });
        btn_getRewards.Get<Sprite>()!.SpriteName = state switch
        {
            NotDone => "button-grey",
            Claimable => "button-red",
            _ => "button-jade",
        };
        redPoint_spr.SetActive(state == Claimable);
        Global.SetGreyRecursively(btn_getRewards, state == Claimed);
    }

    public void FreshAwardItems(ScrollView scrollView)
    {
        if (extraAwardInfo is not { } info || JsonDB.Get_taskRunBusinessExtraAwardDB(info.nRing) is not { } row) return;
        ItemCell.Fill(rewards_grid, Global.ParseAwardMsg(row._awards_front));
        reward_scorllView.ResetPosition();
    }

    public void GetRewardOnClick()
    {
        if (extraAwardInfo is { } info) ModelManager.Instance.Get<RunBusinessTaskPanelLogic>().Send_C_S_GetExtraAward(info.nRing);
    }

    public void PlaySound() => Global.OpenCloseSound();
}
