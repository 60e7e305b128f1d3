namespace Lantern;

/// <summary>What the tip of anything but equipment shows.</summary>
public sealed class UtilNormalItemTipsData
{
    public int itemId;
    public List<UtilButtonParam> btnList = [];
    public int pos = UtilItemParam.NoPosition;

    /// <summary>Above 0 it stands in place of what the bag holds.</summary>
    public int haveNum;

    public UtilNormalItemTipsData()
    {
    }

    public UtilNormalItemTipsData(int item_id, List<UtilButtonParam>? btn_list, int pos) =>
        (itemId, btnList, this.pos) = (item_id, btn_list ?? [], pos);
}

/// <summary>What the tip of a piece of equipment shows.</summary>
public sealed class UtilRoleEquipTipsData
{
    public int itemId;
    public List<UtilButtonParam> btnList = [];
    public List<int>? checkRpBtnList;
    public int pos = UtilItemParam.NoPosition;
    public InterItem? interItem;

    /// <summary>The other player who wears it.</summary>
    public InterGhost? otherIg;

    public UtilRoleEquipTipsData()
    {
    }

    public UtilRoleEquipTipsData(int item_id, List<UtilButtonParam>? btn_list, int pos) =>
        (itemId, btnList, this.pos) = (item_id, btn_list ?? [], pos);
}
