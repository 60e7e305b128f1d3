using Lantern.Engine;

namespace Lantern;

/// <summary>Marks whom the player has chosen, for a moment.</summary>
public sealed class TargetPointer : Component
{
    private const float ShownSeconds = 1.5f;

    public float _time;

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
