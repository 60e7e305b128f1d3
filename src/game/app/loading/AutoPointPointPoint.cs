namespace Lantern;

/// <summary>Shows a text and, when it asks for patience ("Loading..."), lets its dots walk.</summary>
public sealed partial class AutoPointPointPoint : Component
{
    public int pointNumber = 3;
    public float changeTime = 1;

    private int nowPointNumber;
    private float nowTime;
    private string cacheText = "";
    private bool isAutoPoint;

    public void SetText(string? text)
    {
        text ??= "";
        // A size such as "1.5 MB" has a dot too, but it means something else.
        isAutoPoint = text.Contains('.') && !text.Contains("MB");
        cacheText = isAutoPoint ? text.Replace(".", "") : text;
        Show(cacheText);
    }

    protected override void OnUpdate()
    {
        if (!isAutoPoint) return;
        nowTime += Clock.Delta;
        if (nowTime <= changeTime) return;
        nowTime = 0;
        nowPointNumber = nowPointNumber % pointNumber + 1;
        Show(cacheText + new string('.', nowPointNumber));
    }

    protected override void OnDisable()
    {
        isAutoPoint = false;
        cacheText = "";
        Show("");
    }

    private void Show(string text)
    {
        if (label) label.Text = text;
    }
}
