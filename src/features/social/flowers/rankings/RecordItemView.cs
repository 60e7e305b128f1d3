namespace Lantern;

/// <summary>A line of the flower record.</summary>
public sealed partial class RecordItemView : Component
{
    public string roleName = "";
    public int recordNum;
    public int country;

    /// <param name="index">From 1; every other line has a ground.</param>
    public void Init(string name, int count, int nation, ScrollView list, int index)
    {
        (roleName, recordNum, country) = (name, count, nation);
        roleName_lbl.Text = StringHelper.GetShortName(name) ?? "";
        flowerNum_lbl.Text = count.ToString();
        countrySpr_spr.SpriteName = Global.GetCountryIconName(nation);
        bg_spr.Node.SetActive(index % 2 == 0);
    }
}
