namespace Lantern;

/// <summary>Gives one renderer its place in the order of drawing.</summary>
public sealed class SortingLayerController : Component
{
    public string mLayer = "default";
    public int mRenderQueue = 3000;

    /// <summary>From the start on, and once more in the next frame.</summary>
    public bool mInitData = true;
    public bool mUpdate;
    public Renderer? mRend;

    public void Init()
    {
        SetRenderLayer(mLayer);
        SetRenderQueue(mRenderQueue);
    }

    public void SetRenderQueue(int renderQueue)
    {
        if (Find() is { SharedMaterial: { } material }) material.Queue = renderQueue;
    }

    public void SetRenderLayer(string layer)
    {
        if (Find() is { } renderer) renderer.SortingLayer = layer;
    }

    protected override void OnFirstFrame()
    {
        if (mInitData) Init();
    }

    protected override void OnUpdate()
    {
        if (!mUpdate) return;
        mUpdate = false;
        Init();
    }

    private Renderer? Find() => mRend ? mRend : mRend = Node.Get<Renderer>();
}

/// <summary>The place of one renderer within its layer.</summary>
public sealed class FixedSortingObject : Component
{
    public int sortIndex;
    public Renderer? r;

    protected override void OnFirstFrame()
    {
        if (!r) r = Node.Get<Renderer>();
        if (r) r.SortingOrder = sortIndex;
    }
}

/// <summary>The order of a whole effect.</summary>
public sealed class ParticleRenderQ : Component
{
    public List<SortingLayerController?> AllParticle = [];

    /// <param name="SetLayer">Above everything of the usual layer, whatever the number.</param>
    public void SetRenderQ(int RenderQ, bool SetLayer)
    {
        foreach (var part in AllParticle)
        {
            if (!part) continue;
            if (SetLayer) (part.mLayer, part.mUpdate) = ("Layer 1", true);
            else part.SetRenderQueue(RenderQ);
        }
    }
}
