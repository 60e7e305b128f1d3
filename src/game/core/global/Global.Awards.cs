namespace Lantern;

/// <summary>Awards of the tables and of the server as one kind of list.</summary>
public static partial class Global
{
    public static List<CommonAwardInfo> ParseAwardMsg(List<CommonSpace.AwardItemNode> award) =>
        [.. award.Select(node => Award(node.nItemID, node.nItemMinNum, node.nBind))];

    public static List<CommonAwardInfo> ParseAwardMsg(List<CommonSpace.ItemNode> award) =>
        [.. award.Select(node => Award(node.nItemID, node.nCount, node.nBind))];

    private static CommonAwardInfo Award(int typeId, int num, int bind) => new() { typeId = typeId, num = num, bind = bind > 0 };
}
