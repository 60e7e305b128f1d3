namespace Lantern;

/// <summary>The row of sub tabs over a page.</summary>
public sealed partial class QxSubMenu : Component
{
    private const int NormalY = 15;
    private const int LittleY = -5;

    public readonly List<string> subNames = [];
    public readonly List<Node> subBtns = [];
    public int curNameIndex;
    public string curRootMenu = "";
    public string curRootMenuUid = "";

    public void Show(string[] names, string highlight, QXWindowType type)
    {
        switch (type)
        {
            case QXWindowType.None: Fill(names, highlight, 45, 120, 108, NormalY); break;
            case QXWindowType.Activites: Fill(names, highlight, 90, 120, 108, NormalY); break;
            default: Fill(names, highlight, -98, 160, 138, NormalY); break;
        }
    }

    public void LittleWindowShow(string[] names, string highlight) => Fill(names, highlight, 84, 120, 108, LittleY);

    public void Close()
    {
        itemsParent.DestroyChildren();
        subNames.Clear();
        subBtns.Clear();
    }

    public void SetCurMenu(string menu, string menuUid) => (curRootMenu, curRootMenuUid) = (menu, menuUid);

    public Node? GetBtnTransform(string name) => subBtns.ElementAtOrDefault(subNames.IndexOf(name));

    public void ChangeLoc(float x, float y, float z) => Node.QXSetXYZ(x, y, z);

    public void SubBtnClick(Node button)
    {
        var chosen = subBtns.IndexOf(button);
        if (chosen < 0 || chosen == curNameIndex) return;
        Global.OpenCloseSound();
        Node.GetAbove<QxWindow>()!.ClickSub(curRootMenu, curRootMenuUid, subNames[chosen]);
    }

    private void Fill(string[] names, string highlight, int start, int step, int width, int y)
    {
        Close();
        // The first one stands at the edge of the page, wherever its row begins to count.
        itemsParent.QXSetX(width / 2 - start);
        foreach (var name in names)
        {
            var button = itemPref.Copy(itemsParent);
            button.QXReset().QXSetXY(start + subNames.Count * step, y);
            button.SetActive(true);
            button.OnClick(SubBtnClick);
            if (button.GetBelow<Label>() is { } label) label.Text = name;
            var picture = button.Get<Sprite>()!;
            picture.Width = width;
            if (name == highlight) curNameIndex = subNames.Count;
            if (name == highlight) GuildUtil.SelectButtonSprite(picture);
            else GuildUtil.UnSelectButtonSprite(picture);
            subNames.Add(name);
            subBtns.Add(button);
        }
    }
}
