namespace Lantern;

/// <summary>For scripts: a round of the isles.</summary>
public sealed partial class ImmortalTypeItemData : Component
{
    public int itemRound;

    public void Init(int round)
    {
        itemRound = round;
        type_lbl.Text = Global.GetTip("I_T_I_D_11358", round);
    }
}
