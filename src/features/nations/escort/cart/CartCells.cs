namespace Lantern;

/// <summary>For scripts: a grade of cart.</summary>
public sealed partial class YaBiaoCarItemView : Component
{
    public int itemNum { get; private set; }

    public void Init(int index)
    {
        itemNum = index;
        (carIcon_spr.SpriteName, ItemBg_spr.SpriteName) = ("img_hua" + index, "img_wupinlan" + index);
    }

    public void IsShowSelect(bool shown) => selectspr_spr.Node.SetActive(shown);
}

/// <summary>For scripts: the thing that stands for a grade of cart, and how many of it the player has.</summary>
public sealed partial class DartcarItemView : Component
{
    private const int BeforeFirst = 3300;

    public PubItemView? dartcarItem;

    public int ItemIndex { get; private set; }

    public void Init(int index)
    {
        ItemIndex = index;
        var count = InterItemDef.GetItemNumInBag(BeforeFirst + index);
        var shown = new UtilItemParam
        {
            mParent = itemBg_spr.Node, mTypeID = BeforeFirst + index, mZipNum = count, mAlwaysShowNum = true, IsSetGrey = count < 1,
            mLocalScale = new System.Numerics.Vector3(1.1f),
        };
        if (dartcarItem) dartcarItem.Create(shown);
        else dartcarItem = Global.uiMsgReceive!.CreatPubItem(shown);
        quaBg_spr.SpriteName = EquipUtil.GetQualityBgSprName(index - 1);
    }
}
