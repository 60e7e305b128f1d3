using System.Numerics;
using Lantern;

namespace LogicLibrary;

/// <summary>A busy map has several lines side by side; the player may change between them.</summary>
public sealed partial class LittleMapLogic
{
    private const int Closed = 150;
    private const int Opened = 16;
    private const int RowHeight = 33;
    private const float SlideSeconds = 0.2f;

    /// <summary>How full each line is, in percent.</summary>
    public List<int> mLinePeopleList = [];

    /// <summary>Where the list stands.</summary>
    public int AnimX = Closed;

    public void ShowMapLine(object? param)
    {
        if (param is not IEnumerable<int> loads) return;
        foreach (var row in littleMap.mLineParent.Children.ToArray()) row.Destroy();
        var shown = Row?._show_line == 1;
        if (shown != littleMap.mLinePanel.ActiveSelf)
        {
            littleMap.mLinePanel.SetActive(shown);
            SetMapNameLabel();
        }
        mLinePeopleList = [.. loads];
        var current = Global.mInterClient.OrNull()?.mMap.mLine ?? 0;
        var isListed = current >= 1 && current <= mLinePeopleList.Count;
        if (isListed) littleMap.mCurLineData.InitData(new LineLoad(current, mLinePeopleList[current - 1]));
        // Loads change all the time, and whoever is choosing shall not be left with an empty box.
        if (AnimX == Opened) ListLines();
    }

    public void ShowLineList(object? param)
    {
        AnimX = AnimX == Opened ? Closed : Opened;
        TweenPosition.Begin(littleMap.mLineParent, SlideSeconds, new Vector3(AnimX, -26, 0));
        TweenPosition.Begin(littleMap.mLineBg.Node, SlideSeconds, new Vector3(AnimX - 58, -7, 0));
        littleMap.CloseBj.SetActive(AnimX == Opened);
        if (littleMap.mLineParent.ChildCount == 0) ListLines();
    }

    private void ListLines()
    {
        foreach (var (i, people) in mLinePeopleList.Index())
        {
            var row = littleMap.mLineItem.Copy(littleMap.mLineParent);
            row.Name = (i + 1).ToString();
            row.PlaceLocally(new Vector3(0, -RowHeight * i, 0), default, Vector3.One);
            row.SetActive(true);
            row.Need<LineItemData>().InitData(new LineLoad(i + 1, people));
        }
        littleMap.mLineBg.Height = mLinePeopleList.Count * RowHeight + 5;
    }

    private void CloseLines()
    {
        littleMap.mLinePanel.SetActive(false);
        SetMapNameLabel();
        AnimX = Closed;
        littleMap.mLineParent.LocalPosition = new Vector3(Closed, -26, 0);
        littleMap.mLineBg.Node.LocalPosition = new Vector3(Closed - 45, -7, 0);
        littleMap.CloseBj.SetActive(false);
    }
}
