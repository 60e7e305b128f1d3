namespace Lantern;

/// <summary>A picture that turns while something loads, at the same pace on every screen.</summary>
public sealed class QXLoading : Component
{
    private const float DegreesPerSecond = -480;
    private const int Size = 96;

    /// <summary>For the sprite that it makes where there is none.</summary>
    [Copied] public int depth;

    protected override void OnFirstFrame()
    {
        if (Node.Get<Sprite>() is not { } sprite)
        {
            sprite = Node.Add<Sprite>();
            (sprite.Depth, sprite.Width, sprite.Height) = (depth, Size, Size);
        }
        if (Global.AtlasDic.TryGetValue("ItemQuaA1", out var atlas)) sprite.Atlas = atlas;
        sprite.SpriteName = "yuanl";
    }

    protected override void OnUpdate() =>
        Node.LocalRotation = System.Numerics.Quaternion.CreateFromAxisAngle(
            System.Numerics.Vector3.UnitZ, (float)(Clock.RealNow * DegreesPerSecond % 360) * MathF.PI / 180);
}
