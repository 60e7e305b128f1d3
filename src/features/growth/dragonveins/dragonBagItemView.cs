/*
 * Fills one cell of the bead bag with the entry of the shared bagList at the cell's index.
 */
using DataLibrary;

namespace Lantern;

public sealed partial class dragonBagItemView : BeadCell
{
    public override void DataConfig(int index) => SetInfo(DragonVienSystemViewData.Instance.bagList[index]);

    public void SetInfo(InterItem info)
    {
        Show(info, Bead.Row(info));
        name_lbl.Text = ItemName.Of(info.mTypeID);
    }
}
