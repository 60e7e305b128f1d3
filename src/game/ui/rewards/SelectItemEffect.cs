namespace Lantern;

/// <summary>The light around the chosen thing.</summary>
public sealed class SelectItemEffect : Component
{
    private const float FrameTime = 0.2f;
    private const int Frames = 4;

    public float mTime;
    public int SelectedState = 1;

    protected override void OnUpdate()
    {
        if (Node.Get<Sprite>() is not { Atlas: not null } sprite) return;
        mTime += Clock.Delta;
        if (mTime < FrameTime) return;
        mTime = 0;
        SelectedState = SelectedState % Frames + 1;
        sprite.SpriteName = "000" + SelectedState;
    }
}
