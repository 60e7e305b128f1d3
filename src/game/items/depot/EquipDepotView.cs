/*
 * Passes the depot's clicks and drags on to delegates that its logic fills, and holds the state
 * that both use. OnCreate makes the logic and then sends the view out in the Awoke message, on
 * which EquipDepotLogic binds itself. A delegate that nobody has filled makes its click do
 * nothing.
 */
using LogicLibrary;

namespace Lantern;

/// <summary>The depot beside the bag. Its logic fills the callbacks.</summary>
public sealed partial class EquipDepotView : ItemShelf
{
    /// <summary>
    /// Static, so the records outlive a view and are shared by all of them; the index is the cell's
    /// number.
    /// </summary>
    public static readonly List<BagItemParam> warehouseParamList = [];
    public static EquipDepotView? instance;

    /// <summary>Slides from page to page; only a layout with pages has it.</summary>
    public Node? mPageAnim;
    /// <summary>
    /// Written by the logic's Show_Depot and HideDepot; its Refresh does nothing while this is
    /// false.
    /// </summary>
    public bool depotIsOpen;
    public object? Logic;

    public DataCallLogic? LogicStart;
    public DataCallLogic? LogicOnDestroy;
    public DataCallLogic? LogicClick_All;
    public DataCallLogic? LogicClick_Equip;
    public DataCallLogic? LogicClick_Item;
    public DataCallLogic? LogicClick_BaoXiang;
    public DataCallLogic? LogicClick_Refresh;
    public DataCallLogic? LogicClick_Locked;
    public DataCallLogic? LogicDragStart;
    public DataCallLogic? LogicDragEnd;

    public void Click_All() => LogicClick_All?.Invoke(this);

    public void Click_Equip() => LogicClick_Equip?.Invoke(this);

    public void Click_Item() => LogicClick_Item?.Invoke(this);

    /// <summary>The tab of the boxes.</summary>
    public void Click_BaoXiang() => LogicClick_BaoXiang?.Invoke(this);

    public void Click_Refresh() => LogicClick_Refresh?.Invoke(this);

    public void Click_Locked() => LogicClick_Locked?.Invoke(this);

    public void DragStart() => LogicDragStart?.Invoke(this);

    public void DragEnd() => LogicDragEnd?.Invoke(this);

    protected override void OnCreate()
    {
        scroll = Node.GetBelow<PaneInfiniteScroll>();
        // Has to come before the message, since the logic's constructor is what starts listening
        // for it.
        Logic = HotInterface.InitObject("LogicLibrary.EquipDepotLogic");
        MsgDispatch.SendMsg(EquipDepotLogic.Awoke, this, true);
        // Set after the message, so whoever handles Awoke has to use the view that is passed, not
        // instance.
        instance = this;
    }

    protected override void OnFirstFrame() => LogicStart?.Invoke(this);

    protected override void OnDestroy()
    {
        LogicOnDestroy?.Invoke(this);
        // A newer view may have taken the place already, and the going of the old one must not
        // clear it.
        if (ReferenceEquals(instance, this)) instance = null;
    }
}
