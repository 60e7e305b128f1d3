namespace Lantern;

/// <summary>A card that a fate takes.</summary>
public sealed partial class CyWuPinItemDataView : Component
{
    public int wupID;
    public int wupNum;

    /// <param name="isActive">Then it is there for good, whatever the player still has.</param>
    public void Init(int wupID, int wupNum, bool isActive)
    {
        (this.wupID, this.wupNum) = (wupID, wupNum);
        ItemCell.Show(wupIcon_sprite, new UtilItemParam
        {
            mTypeID = wupID, mZipNum = wupNum, ShowNumInBag = true, freshNum = true,
            IsSetGrey = !isActive && InterItemDef.GetItemNumInBag(wupID) < wupNum,
        });
        wupName_label.Text = JsonDB.Get_itemdefDB(wupID)?._name ?? "";
    }
}
