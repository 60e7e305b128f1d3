namespace Lantern;

/// <summary>The name of a blessing, which pales from one side while its time runs.</summary>
public sealed partial class BuffWord : Component
{
    public int buffID;

    private BuffWordManagerData manager = null!;
    private string type = "";
    private int index;
    private float allTime;
    private float nowTime;

    public void Begin(BuffWordManagerData manager, string bgName, string fgName, float time, string type)
    {
        (this.manager, allTime, this.type) = (manager, time, type);
        (spriteBg.SpriteName, spriteFg.SpriteName) = (bgName, fgName);
    }

    public new string GetType() => type;

    public bool IsType(string targetType) => type == targetType;

    public void SetIndex(int index) => this.index = index;

    public int GetIndex() => index;

    protected override void OnUpdate()
    {
        if (!manager) return;
        nowTime += Clock.Delta;
        if (nowTime < allTime) spriteFg.FillAmount = 1 - nowTime / allTime;
        else manager.Remove(this);
    }
}
