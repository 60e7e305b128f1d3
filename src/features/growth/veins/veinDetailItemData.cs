namespace Lantern;

/// <summary>Where the points of one vein and their names lie, and the step that it is at.</summary>
public sealed partial class veinDetailItemData : Component
{
    public int ID;
    public StarPulseDB? DB;
    public Node[] pointArr = [];
    public Node[] nameTfArr = [];

    public void SetInfo(int param) => (ID, DB) = (param, JsonDB.Get_StarPulseDB(param));

    public void SetNameAndPoint()
    {
        if (nameTfArr.Length > 0) return;
        nameTfArr = [.. nameTf.Children];
        pointArr = [.. pointTf.Children.Take(nameTfArr.Length).Select(holder => holder.Children[0])];
    }
}
