namespace Lantern;

/// <summary>Widgets of a page that belong into the ground of its window, and their depths there.</summary>
[Serializable]
public sealed class DepthWidgetPairs
{
    public int texDepth;
    public TexturePicture? texture;
    public int sprDepth;
    public Sprite? sprite;
}

public enum HandleMaskListEnum
{
    SetDepth,
    SetEnable,
    SetUnEnable,
    SetDestroy,
}

/// <summary>Lets a page paint the ground of the window around it.</summary>
public sealed class FuBenSetTexturesUnderFullShield(List<DepthWidgetPairs>? maskList, Node dataObject)
{
    public List<DepthWidgetPairs>? needMaskList = maskList;
    public Node panelDataTrans = dataObject;

    public void HandleNeedMaskList(HandleMaskListEnum handleType)
    {
        if (needMaskList is null or [] || Ground() is not { } ground) return;
        foreach (var pair in needMaskList)
        {
            Handle(pair.texture, pair.texDepth, handleType, ground);
            Handle(pair.sprite, pair.sprDepth, handleType, ground);
        }
    }

    private Node? Ground() =>
        panelDataTrans.GetAbove<QxMenuContentView>() is { } content
        && content.Node.Parent.OrNull()?.GetBelow<QxMenuControllerView>(inactive: false) is { } controller
            ? controller.Node.Find("BG")
            : null;

    private static void Handle(Widget? widget, int depth, HandleMaskListEnum handleType, Node ground)
    {
        if (!widget) return;
        switch (handleType)
        {
            case HandleMaskListEnum.SetDepth:
                widget.Depth = depth;
                widget.Node.SetParent(ground, keepWorld: true);
                break;
            case HandleMaskListEnum.SetEnable: widget.Node.SetActive(true); break;
            case HandleMaskListEnum.SetUnEnable: widget.Node.SetActive(false); break;
            case HandleMaskListEnum.SetDestroy: widget.Node.Destroy(); break;
        }
    }
}
