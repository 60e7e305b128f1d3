using System.Numerics;

namespace Lantern;

/// <summary>A row gives way under the finger, a little more in each frame, and comes back likewise.</summary>
public sealed class MiniTaskItemScale : Component, ITouched
{
    private const float Step = 0.01f;

    public float scale = 0.95f;

    /// <summary>What shrinks; without it the row itself.</summary>
    public Node? tran;

    public float now = 1;

    private bool pressed;

    void ITouched.OnPress(bool down) => pressed = down;

    protected override void OnDisable()
    {
        pressed = false;
        Apply(1);
    }

    protected override void OnUpdate()
    {
        if (pressed && now > scale) Apply(now - Step);
        else if (!pressed && now < 1) Apply(Math.Min(1, now + Step));
    }

    private void Apply(float size) => (tran ? tran : Node).LocalScale = new Vector3(now = size);
}
