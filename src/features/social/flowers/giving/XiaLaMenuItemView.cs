namespace Lantern;

/// <summary>A kind of flower in the list that opens.</summary>
public sealed partial class XiaLaMenuItemView : Component
{
    private const float Dim = 0.1f;

    public string showNumInfo = "";
    public flower_systemDB? flowerDB;

    public void SetData(flower_systemDB? flower)
    {
        if (flower is null) LoggerHelper.Debug("XiaLaMenuItemView.SetData，flower_systemDB表读取不到");
        flowerDB = flower;
        showNumInfo = itemNum_lbl.Text = flower?._name ?? "";
    }

    public void Mark(bool chosen) => bgKuang_spr.Alpha = chosen ? 1 : Dim;

    public void ItemClick()
    {
        if (flowerDB is not null) MsgDispatch.SendMsg("RefreshItem", flowerDB._item_id);
        MsgDispatch.SendMsg("CloseXiaLaMenu");
        MsgDispatch.SendMsg("CloseChangeFriendPanel");
    }
}
