using LogicLibrary;

namespace Lantern;

/// <summary>
/// A thing in the depot of the guild, or one of the player's that he could leave there. One tap asks how many, two do it at once.
/// </summary>
public sealed partial class UnionBagItemData : Component
{
    public const int Deposit = 0, Extraction = 1;

    private const float SecondTap = 0.3f;

    public bool IsDoubleClicked;
    public int operateType;

    private DelayedCall? tapped;

    /// <summary>None in an empty cell.</summary>
    public InterItem? BagItem { get; private set; }

    /// <summary>To be thrown away.</summary>
    public bool SelectStatus
    {
        get => select_go.ActiveSelf;
        set => select_go.SetActive(value);
    }

    public void SetData(int operateType, InterItem? bagItem)
    {
        Reset();
        if (bagItem is null) return;
        (this.operateType, BagItem) = (operateType, bagItem);
        item_tf.SetActive(true);
        ItemCell.Show(item_tf, new UtilItemParam
        {
            mItem = bagItem, mTypeID = bagItem.mTypeID, IsBagItem = true, ShowTag = true,
            BgClick = _ => IconBGClick(), BGDoubleClick = _ => OnDoubleClick(),
        });
    }

    public void Reset()
    {
        tapped?.Cancel();
        BagItem = null;
        SelectStatus = false;
        item_tf.SetActive(false);
    }

    public int GetOperateType() => operateType;

    public bool ChangeSelectStatus() => SelectStatus = !SelectStatus;

    public void IconBGClick()
    {
        IsDoubleClicked = false;
        tapped?.Cancel();
        tapped = this.After(SecondTap, () => MsgDispatch.SendMsg(UnionSystemLogic.CLICK_BAG_ITEM, this));
    }

    public void OnDoubleClick()
    {
        IsDoubleClicked = true;
        tapped?.Cancel();
        UseItem();
    }

    /// <summary>
    /// One of a pile goes into the depot; out of it comes the whole pile, if he has at least the points that it brought. The server asks
    /// for its price.
    /// </summary>
    public void UseItem()
    {
        if (BagItem is not { } item) return;
        if (operateType == Deposit)
        {
            Move(Deposit, item, 1);
            return;
        }
        var worth = (long)item.mZipNum * (item.DB?._guild_depot_integral ?? 0);
        if (ModelManager.Instance.Get<UnionSystemLogic>().depotMoneyNum < worth) Global.Alert("U_D_O_P_D_11734", true);
        else Move(Extraction, item, item.mZipNum);
    }

    /// <summary>Into the depot, or out of it.</summary>
    internal static void Move(int operateType, InterItem item, int count)
    {
        var (type, position) = (item.mTypeID, item.mPosition);
        if (operateType == Deposit) ToServer.guild.PutItemIntoGuildDepot(new() { nItemTypeID = type, nItemPos = position, nNum = count });
        else ToServer.guild.TakeItemOutOfGuildDepot(new() { nItemTypeID = type, nItemPos = position, nNum = count });
    }
}
