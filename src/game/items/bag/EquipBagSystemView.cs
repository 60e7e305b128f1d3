/*
 * Builds the bag window from its panels and leaves its behaviour to EquipBagSystemLogic, which
 * hooks itself in through the two delegates that Init and OnDestroy call.
 */
using LogicLibrary;

namespace Lantern;

/// <summary>The bag window: the figure or the quick sale on the left, the bag on the right.</summary>
public sealed partial class EquipBagSystemView : CustomBehavior
{
    public EquipBagView mBag = null!;
    public QuickSellView mQuickSell = null!;
    public PubPlayerShowData? pubPlayerShowData;
    public DataCallLogic? LogicOnDestroy;
    public DataCallLogic? LogicInit;

    public override void Init(object? param) => LogicInit?.Invoke(param);

    public override void OnStart() => MsgDispatch.SendMsg("EquipBagSystem_OnStart", this);

    protected override void OnCreate()
    {
        LoadLogic(nameof(EquipBagSystemLogic));
        // Must follow LoadLogic: the logic's constructor subscribes to this message, and its
        // handler sets LogicInit and LogicOnDestroy.
        MsgDispatch.SendMsg(EquipBagSystemLogic.Awoke, this, true);
        mBag = Global.AddWidget<EquipBagView>(bag_tf, BagPanel_pref)!;
        mBag.Node.SetActive(true);
        mQuickSell = Global.AddWidget<QuickSellView>(quickSell_tf, QuickSellPanel_pref)!;
        mQuickSell.Node.SetActive(true);
        // Stays null without a uiMsgReceive; the logic's ShowMode then moves nothing.
        pubPlayerShowData = Global.uiMsgReceive.OrNull()?.ShowPubPlayerShowPrefab(new(Node, true, null, 0, true, true, true));
    }

    protected override void OnDestroy() => LogicOnDestroy?.Invoke(this);
}
