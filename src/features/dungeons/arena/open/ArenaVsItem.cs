namespace Lantern;

/// <summary>One of the two in a duel: who he is, and the life that he has left.</summary>
public sealed partial class ArenaVsItem : Component
{
    public new Label Name = null!;

    public void ShowHead(int icon, int gender, int job, int frame)
    {
        Lantern.Icon.Set(Icon, Global.GetPlayerHeadIconName(icon, gender, job));
        Lantern.Icon.Set(IconBg, Global.FrameOrPlain(Global.GetPlayerHeadIconBgName(frame)));
    }
}
