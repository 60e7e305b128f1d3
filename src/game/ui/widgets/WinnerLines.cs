namespace Lantern;

/// <summary>What lists of recent winners say.</summary>
public static class WinnerLines
{
    /// <summary>The thing in the colour of its quality, as 【Sky Stone】.</summary>
    public static string Prize(int item) => JsonDB.Get_itemdefDB(item) is { } row
        ? $"{ColorFormatHelper.GetHexColorByQuality(row._quality, false, false)}【{row._name}】[-]"
        : Global.GetTip("X_Y_Z_P_L_11140");

    /// <summary>The chat tells what the player has won himself.</summary>
    public static void Announce(int item, int count) => MsgDispatch.SendMsg(
        LocalMsgType.CLIENT_GET_ITEM_CHATMESSAGE, new Dictionary<string, int> { ["typeId"] = item, ["num"] = count });

    /// <summary>A new line in a list that only grows.</summary>
    public static Label Add(Grid list, Label template, string text, bool first = false)
    {
        var line = template.Node.Copy(list.Node).Need<Label>();
        line.Node.SetActive(true);
        line.Text = text;
        if (first) line.Node.SiblingIndex = 0;
        return line;
    }
}
