using BigEvent;

namespace Lantern;

/// <summary>An icon for what begins soon. Scripts make it, and give it its notice.</summary>
public sealed partial class PreviewEventIcon : Component
{
    private static readonly Colour Green = new(0, 1, 10 / 255f);

    private DelayedCall? count;

    public Sprite ICON = null!;

    public Label TimeLabel = null!;

    public BigEventCountDown? iconinfo { get; private set; }

    public void Init(BigEventCountDown? info)
    {
        count?.Cancel();
        iconinfo = info;
        if (info is null)
        {
            SetActiveFalse();
            return;
        }
        TimeLabel.Colour = Green;
        CountTime(info.nCountDown);
    }

    public void SetActiveFalse() => Node.SetActive(false);

    public void CountTime(int mTime)
    {
        if (mTime < 1)
        {
            SetActiveFalse();
            return;
        }
        TimeLabel.Text = (mTime >= 3600 ? $"{mTime / 3600:00}:" : "") + $"{mTime / 60 % 60:00}:{mTime % 60:00}";
        count = After(1, () => CountTime(mTime - 1));
    }

    public void SetIcon()
    {
        if (iconinfo is not { nUIID: Functions.GuildWar }) LoggerHelper.Error($"Set Icon! UID = {iconinfo?.nUIID}");
        ICON.SpriteName = iconinfo is { nUIID: Functions.GuildWar } ? "2" : "null";
        ICON.MakePixelPerfect();
    }

    public void OnClick()
    {
        // The panel may be absent.
        if (iconinfo is { nUIID: Functions.GuildWar }) UIManager.OpenPanel("guildwarpanel");
        else LoggerHelper.Error($"Icon Clicked! UID = {iconinfo?.nUIID}");
    }
}
