namespace Lantern;

/// <summary>Shows a red point as long as its number has something to do.</summary>
public static class RedDot
{
    /// <param name="view">It ends with the view, or when the answer is disposed.</param>
    public static IDisposable Follow(Component view, Node point, int id)
    {
        Refresh();
        return view.Listen(LocalMsgType.FRESH_RED_POINT, Refresh);

        void Refresh() => point.OrNull()?.SetActive(RedPointTipsData.HasRedPoint(id));
    }
}
