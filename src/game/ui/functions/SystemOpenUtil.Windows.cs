namespace Lantern;

public static partial class SystemOpenUtil
{
    /// <summary>Function id to the window that shows it on a tab.</summary>
    private static readonly Dictionary<int, string> qxWindowPanelNameDic = [];

    public static void ClearQxWindowPanelNameDic() => qxWindowPanelNameDic.Clear();

    public static void SetSpecialQxWindowPanelNameDic(string key, int[] ids)
    {
        foreach (var id in ids) qxWindowPanelNameDic[id] = key;
    }
}
