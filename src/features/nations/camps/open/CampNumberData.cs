namespace Lantern;

/// <summary>One member of the player's side in a battle.</summary>
public sealed partial class CampNumberData : Component
{
    public readonly Dictionary<int, string> headDic = new() { [100] = "txc100", [101] = "txc101", [102] = "txc102", [103] = "txc103" };

    public string strName = "";
    public int iGameID;

    public void SetData(InterCampMunber campData)
    {
        iGameID = campData.iGameID;
        ChangeMyName(campData.mName);
        mLevel.Text = campData.level.ToString();
        if (headDic.TryGetValue(campData.mjob, out var head)) mTouXiang.SpriteName = head;
    }

    public void ChangeMyName(string mname) => mName.Text = StringHelper.GetShortName(strName = mname) ?? "";
}
