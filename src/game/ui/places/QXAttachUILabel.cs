namespace Lantern;

/// <summary>Stands at the end of a text, however long that is.</summary>
public sealed class QXAttachUILabel : Component
{
    [Copied] public Label? labelTarget;

    /// <summary>Distance from the text.</summary>
    [Copied] public float offset;

    /// <summary>At its beginning instead.</summary>
    [Copied] public bool isLeft;

    /// <summary>Lies below the label, so that places count from there.</summary>
    [Copied] public bool isChild;

    public void Refresh()
    {
        if (labelTarget) Node.QXSetX(GetX() + offset);
    }

    public float GetX()
    {
        if (!labelTarget) return 0;
        var side = isLeft ? -1 : 1;
        var width = labelTarget.PrintedSize.X * labelTarget.Pivot switch
        {
            Pivot.TopLeft or Pivot.Left or Pivot.BottomLeft => side,
            Pivot.TopRight or Pivot.Right or Pivot.BottomRight => 0,
            _ => side / 2f,
        };
        return (isChild ? 0 : labelTarget.Node.LocalPosition.X) + width;
    }

    protected override void OnFirstFrame() => Refresh();
}
