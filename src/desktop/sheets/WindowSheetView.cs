/*
 * Builds a window's menu as JSON from a kind, a number of tabs and a number of parts, and shows
 * the window with it. Init files the menu in the cache under the name in Definition before it
 * opens the panel, because the message carries that name and not the menu. OnDestroy closes the
 * panel again.
 */
using Lantern.Engine;

namespace Lantern;

/// <summary>A window of each kind, around a page that shows where its edges are.</summary>
public sealed class WindowSheetView : CustomBehavior
{
    [Copied] public int Type = 1;
    [Copied] public int Tabs = 5;
    [Copied] public int SubTabs;

    private string Definition => "sheet-window-" + Type + Tabs + SubTabs;

    public override void Init(object? param)
    {
        var tabs = Enumerable.Range(0, Tabs).Select(i => Item(i, "Tab " + (i + 1))).ToList();
        if (SubTabs > 0)
        {
            var inside = string.Join(",", Enumerable.Range(0, SubTabs).Select(i => Item(100 + i, "Part " + (i + 1), "sheet-subpage")));
            // Takes the closing brace off the second tab, appends the submenus and closes it
            // again; SubTabs above 0 therefore needs at least two Tabs.
            tabs[1] = tabs[1][..^1] + $",\"SubMenus\":[{inside}]}}";
        }
        var isBare = Type == 0 ? "true" : "false";
        var text = $$"""{"title":"Window","nolist":{{isBare}},"panelType":{{Type}},"menus":[{{string.Join(",", tabs)}}]}""";
        for (var i = 0; i < Tabs; i++) Global.mInterClient!.serverSystemOpenDic[("9" + i).QXToInt()] = 1;
        QxWindow.cacheMenuDic[Definition] = QxWindow.CreateMenuNew(text);
        // Five tabs open on "91", the second; a single tab opens on "90".
        UIManager.OpenPanel(UIManager.WindowName, new FullShieldWindowMsg(Definition, "", "9" + Math.Min(1, Tabs - 1)));
    }

    protected override void OnDestroy() => UIManager.GetInstance().Close(UIManager.WindowName);

    private static string Item(int id, string name, string page = "sheet-page") =>
        $$"""{"Name":"{{name}}","UID":"9{{id}}","DisplayName":"ic_skill","ShowCoinBar":true,"Path":"{{page}}.assetbundle"}""";
}
