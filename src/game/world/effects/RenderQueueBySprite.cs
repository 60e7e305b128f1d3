namespace Lantern;

/// <summary>
/// Draws models and effects of a panel right above one of its pictures, wherever that lies between the others. The picture carries
/// them, so they are seen only while it is, and no queue of a material has to follow it.
/// </summary>
public abstract class RenderQueueByWidget : Component
{
    /// <summary>Begins only after <see cref="delayUpdateTime"/>.</summary>
    public bool delayUpdate;
    public float delayUpdateTime = 0.4f;

    /// <summary>Among the things that one picture carries. The usual ones leave each renderer what it has.</summary>
    public string _sortLayer = UsualLayer;
    public int _sortingOrder;

    private const string UsualLayer = "default";

    private Widget? carrier;
    private Node? carried;
    private bool follows;

    protected abstract Widget? Centre { get; }

    /// <summary>What is carried; none for all that hangs on this node.</summary>
    protected Node? Load { get; set; }

    /// <summary>After renderers were added, or the order changed.</summary>
    public void ForeceUpdate()
    {
        follows = true;
        UpdateState();
        if (!carried || _sortLayer == UsualLayer && _sortingOrder == 0) return;
        foreach (var renderer in carried.GetAllBelow<Renderer>())
        {
            renderer.SortingLayer = _sortLayer;
            renderer.SortingOrder = _sortingOrder;
        }
    }

    /// <summary>Goes over to the picture that is named now.</summary>
    public void UpdateState()
    {
        var load = Load ? Load : Node;
        if (ReferenceEquals(Centre.OrNull(), carrier) && ReferenceEquals(load, carried)) return;
        LetGo();
        (carrier, carried) = (Centre.OrNull(), load);
        if (carrier) carrier.Carry(load);
    }

    public void RemoveRenderAction()
    {
        follows = false;
        LetGo();
    }

    protected override void OnFirstFrame()
    {
        if (follows) return;
        if (!Centre) Complain();
        if (delayUpdate) After(delayUpdateTime, ForeceUpdate);
        else ForeceUpdate();
    }

    protected override void OnLateUpdate()
    {
        if (follows) UpdateState();
    }

    protected override void OnDestroy() => LetGo();

    protected abstract void Complain();

    private void LetGo()
    {
        // A node that is gone must leave the list too.
        if (carrier && !ReferenceEquals(carried, null)) carrier.Drop(carried);
        (carrier, carried) = (null, null);
    }
}

/// <summary>Above a sprite.</summary>
public partial class RenderQueueBySprite : RenderQueueByWidget
{
    public Sprite? centerSprite;

    protected override Widget? Centre => centerSprite;

    public void SetRenderAction(Sprite? center) => SetRenderAction(center, Node);

    public void SetRenderAction(Sprite? center, Node what)
    {
        (centerSprite, Load) = (center, what);
        ForeceUpdate();
    }

    public void RefreshQueue() => UpdateState();

    protected override void Complain() => LoggerHelper.Warning("centerSprite is null!");
}

/// <summary>Above a picture of its own.</summary>
public partial class RenderQueueByTexture : RenderQueueByWidget
{
    public TexturePicture? centerTexture;

    protected override Widget? Centre => centerTexture;

    public void EditorUpdate() => ForeceUpdate();

    protected override void Complain() => LoggerHelper.Error("centerTexture is null!");
}
