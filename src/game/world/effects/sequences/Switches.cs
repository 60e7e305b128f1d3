namespace Lantern;

/// <summary>Parts of an effect that others show and hide by their number.</summary>
public sealed class EffectArrayControl : Component
{
    public Node?[] effects = [];

    public void SetEffectState(int index, bool isShow)
    {
        if (effects.ElementAtOrDefault(index) is { Destroyed: false } effect) effect.SetActive(isShow);
    }

    public void SetAllEffectState(bool isShow)
    {
        for (var i = 0; i < effects.Length; i++) SetEffectState(i, isShow);
    }
}

/// <summary>A single one.</summary>
public sealed class EffectParticleController : Component
{
    public Node? mParticleObj;

    public void ShowParticleObj(bool show)
    {
        if (mParticleObj) mParticleObj.SetActive(show);
    }
}

/// <summary>For assets: parts in three groups.</summary>
public sealed class ParticleEffectBase : Component
{
    public Node?[] effects1 = [];
    public Node?[] effects2 = [];
    public Node?[] effects3 = [];
    public int layer;
}

/// <summary>For assets: how something that was picked up flies to whom.</summary>
public sealed class PickUpItemEffect : Component
{
    public Player3D? player;
    public float moveSpeed = 300;
    public float time;
    public bool autoFly;
}
