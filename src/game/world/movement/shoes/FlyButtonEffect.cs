namespace Lantern;

/// <summary>The shoes beat their wings.</summary>
public sealed class FlyButtonEffect : Component
{
    public Sprite? effect;
    public string[] spriteNames = ["feixie0", "feixie1", "feixie2", "feixie3", "feixie4"];
    public int current;
    public float div = 0.12f;
    public float time;

    protected override void OnCreate()
    {
        if (!effect) effect = Node.Get<Sprite>();
    }

    protected override void OnFixed()
    {
        time += Clock.FixedStep;
        if (time <= div || !effect) return;
        time -= div;
        current = (current + 1) % spriteNames.Length;
        effect.SpriteName = spriteNames[current];
    }
}
