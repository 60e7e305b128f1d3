namespace MarloEngine;

/// <summary>Shows and hides nodes that may not be there.</summary>
public static class SceneObjectExpand
{
    public static void QXHide(this Node? obj)
    {
        if (obj) obj.SetActive(false);
    }

    public static void QXShow(this Node? obj)
    {
        if (obj) obj.SetActive(true);
    }

    /// <summary>Off and on again, so that everything on it starts anew.</summary>
    public static void QXHideShow(this Node? obj)
    {
        obj.QXHide();
        obj.QXShow();
    }

    public static void QXSwitchActive(this Node? obj)
    {
        if (obj) obj.SetActive(!obj.ActiveSelf);
    }
}
