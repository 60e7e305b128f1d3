namespace Lantern;

/// <summary>Marks where the player wants to go, for a moment.</summary>
public sealed class TargetPointer : Component
{
    private const string Pool = "ClickScreenEffectPool";
    private const float ShownSeconds = 1.5f;

    public float _time;

    /// <summary>From the scene's pool, or rings of light on the ground.</summary>
    public static TargetPointer Make()
    {
        var marker = PoolManager.Instance().Spawn(Pool);
        return (marker ? marker : GroundRings.Make()).Need<TargetPointer>();
    }

    public void Init()
    {
        _time = 0;
        Node.SetActive(false);
        Node.SetActive(true);
    }

    protected override void OnUpdate()
    {
        _time += Clock.RealDelta;
        if (_time > ShownSeconds) Node.SetActive(false);
    }
}
