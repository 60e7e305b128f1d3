namespace Lantern;

/// <summary>What came of doing many things with one press: what it cost, and up to six results.</summary>
public sealed partial class OneKeyResult : Component
{
    private const int Most = 6;

    public readonly List<ResultObj> AllObjs = [];

    /// <param name="msg">Cost, <c>#</c>, then results as <c>name_count</c> with <c>;</c> between.</param>
    public void ShowResuilt(string msg)
    {
        Node.QXShow();
        mYBCount.Text = "";
        foreach (var result in AllObjs) result.Node.QXHide();
        var parts = msg.Split('?')[0].Split('#');
        if (parts.Length < 2) return;
        mYBCount.Text = parts[0].Replace("-", "");
        if (!parts[1].Contains(';')) return;
        foreach (var (place, text) in parts[1].Split(';').Take(Most).Index())
        {
            if (text.Length == 0) continue;
            while (AllObjs.Count <= place)
            {
                AllObjs.Add(Global.AddWidget<ResultObj>(mGrid.Node, ObjPrefab)!);
                AllObjs[^1].Node.QXHide();
            }
            AllObjs[place].SetParam(text);
        }
        Arrange(AllObjs.Where(result => result.Node.ActiveSelf).ToArray());
    }

    public void Close_Click()
    {
        mYBCount.Text = "";
        foreach (var result in AllObjs) result.Node.QXHide();
        Node.QXHide();
    }

    public void ReGrid() => mGrid.Reposition();

    public void ButtonSound() => Global.OpenCloseSound();

    /// <summary>The fewer there are, the larger they stand.</summary>
    private void Arrange(ResultObj[] results)
    {
        if (results.Length == 0)
        {
            Close_Click();
            return;
        }
        var (height, scale) = results.Length switch { 1 => (0, 1f), 2 => (80, 0.9f), _ => (55, 0.8f) };
        mGrid.CellHeight = height;
        mGrid.MaxPerLine = results.Length <= 3 ? 0 : (results.Length + 2) / 3;
        foreach (var result in results) result.Node.LocalScale = new(scale, scale, 1);
        ReGrid();
    }
}
