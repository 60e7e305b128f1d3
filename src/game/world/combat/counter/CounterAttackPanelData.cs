using Counterattack;
using LogicLibrary;

namespace Lantern;

/// <summary>Those who have attacked the player, to strike back with one touch.</summary>
public sealed partial class CounterAttackPanelData : Component
{
    /// <summary>Waits for the server's answer.</summary>
    public CounterAttackItemData? cachedClickItem;
    public S_C_AttackerData? mInfo;

    /// <summary>Whom the answer is about; the entry may show somebody else by then.</summary>
    private AttackerDataStu? chosen;

    private IEnumerable<CounterAttackItemData> Items => itemsParent_grid.Node.Children.Where(cell => cell.ActiveSelf)
        .Select(cell => cell.Get<CounterAttackItemData>()).OfType<CounterAttackItemData>();

    public void Reset()
    {
        (mInfo, cachedClickItem, chosen) = (null, null, null);
        content_go.SetActive(false);
    }

    protected override void OnCreate()
    {
        this.Listen<S_C_AttackerData>(CounterAttackPanelLogic.Attacker_Data, UpdateAttackerData);
        this.Listen<S_C_CounterattackResult>(CounterAttackPanelLogic.Counterattack_Result, UpdateCounterAttackResult);
        this.Listen<cNotifyInjury>(InterProtocol.cNotifyInjury, Process_cNotifyInjury);
        this.Listen<CounterAttackItemData>(CounterAttackItemData.Clicked, OnClickItem);
        this.Listen(LocalMsgType.BACKLOGIN, Reset);
        this.Listen(LocalMsgType.BACKSELECTCHAR, Reset);
        this.Listen(LocalMsgType.ResetGameData, Reset);
        Reset();
    }

    private void UpdateAttackerData(S_C_AttackerData attackers)
    {
        mInfo = attackers;
        content_go.SetActive(attackers.iNum > 0);
        if (attackers.iNum < 1) return;
        tips_lbl.Text = Global.GetTip(CounterAttackPanelLogic.TIP_COUNTERATTACKPANEL_TIPS);
        Rows.Fill<CounterAttackItemData, AttackerDataStu>(itemsParent_grid, CounterAttackItem_pref, attackers.list,
            (item, attacker) => item.SetInfo(attacker));
    }

    /// <summary>Every blow in sight comes by here, and mostly there is no list.</summary>
    private void Process_cNotifyInjury(cNotifyInjury blow)
    {
        if (content_go.ActiveSelf) Refresh(blow.srcid);
    }

    private void Refresh(uint hurt)
    {
        foreach (var item in Items.Where(item => item.mInfo?.iId == (int)hurt)) item.FreshHp();
    }

    private void OnClickItem(CounterAttackItemData item)
    {
        if (item.mInfo is not { } attacker) return;
        (cachedClickItem, chosen) = (item, attacker);
        ModelManager.Instance.Get<CounterAttackPanelLogic>().Send_C_S_ChooseAttacker(attacker.iId, attacker.sRoleId);
    }

    /// <summary>Whoever has gone is struck off the list.</summary>
    private void UpdateCounterAttackResult(S_C_CounterattackResult result)
    {
        if (result.iResult != 1 || chosen is not { } attacker) return;
        if (DisplayMap.mTarget && DisplayMap.mLayerMid?.find_object((uint)attacker.iId) is Player3D { Destroyed: false } target)
        {
            DisplayMap.mTarget.AttackTarget = target;
            MsgDispatch.SendMsg("hook", true);
            return;
        }
        Global.Alert(Global.GetTip(CounterAttackPanelLogic.TIP_COUNTATTACKTARGETMISS_TIPS));
        if (cachedClickItem && cachedClickItem.mInfo == attacker) cachedClickItem.Node.SetActive(false);
        (cachedClickItem, chosen) = (null, null);
        itemsParent_grid.Reposition();
    }
}
