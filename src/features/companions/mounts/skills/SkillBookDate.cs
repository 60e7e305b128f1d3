namespace Lantern;

public enum UtilBookType
{
    MountSkill = 0,
    MountBlood = 1,
}

/// <summary>What the popup with books, or with bloodlines, shall show.</summary>
public sealed class SkillBookDate
{
    public delegate void ClickBuyBtn(BookItemView row);

    public delegate void ClickBg(BookItemView row);

    /// <summary>The rows in their order: the thing and how many are needed, <c>4701;1</c>.</summary>
    public Dictionary<int, string> itemDic = [];
    public UtilBookType bookType;
    public string titleName = "";
    public string DownTip = "";

    /// <summary>Empty: the rows have no button.</summary>
    public string btnName = "";
    public ClickBuyBtn? buyBtnCallBack;
    public ClickBg? bgBtnCallBack;

    /// <summary>In place of the thing's name.</summary>
    public Dictionary<int, string> names = [];
}
