using Lantern.Engine;

namespace Lantern;

/// <summary>Draws models and effects of a panel right above one of its pictures, wherever that lies between the others.</summary>
public abstract class RenderQueueByWidget : Component
{
    /// <summary>Begins only after <see cref="delayUpdateTime"/>.</summary>
    public bool delayUpdate;
    public float delayUpdateTime = 0.4f;

    private Widget? carrier;
    private Node? carried;

    protected abstract Widget? Centre { get; }

    public void RemoveRenderAction()
    {
        // A node that is gone must leave the list too.
        if (carrier && !ReferenceEquals(carried, null)) carrier.Drop(carried);
        (carrier, carried) = (null, null);
    }

    protected void Follow(Widget? centre, Node what)
    {
        RemoveRenderAction();
        if (!centre)
        {
            LoggerHelper.Warning("centerSprite is null!" + Node);
            return;
        }
        (carrier, carried) = (centre, what);
        centre.Carry(what);
    }

    protected override void OnFirstFrame()
    {
        if (carrier) return;
        if (delayUpdate) After(delayUpdateTime, () => Follow(Centre, Node));
        else Follow(Centre, Node);
    }

    protected override void OnDestroy() => RemoveRenderAction();
}

/// <summary>Above a sprite.</summary>
public partial class RenderQueueBySprite : RenderQueueByWidget
{
    public Sprite? centerSprite;

    protected override Widget? Centre => centerSprite;

    public void SetRenderAction(Sprite? center) => SetRenderAction(center, Node);

    public void SetRenderAction(Sprite? center, Node what)
    {
        centerSprite = center;
        Follow(center, what);
    }
}

/// <summary>Above a picture of its own.</summary>
public partial class RenderQueueByTexture : RenderQueueByWidget
{
    public TexturePicture? centerTexture;

    protected override Widget? Centre => centerTexture;
}
