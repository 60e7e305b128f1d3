namespace Lantern;

/// <summary>A player's head in its frame, for rows, cards and popups: the template <c>player-head</c>.</summary>
public sealed partial class PlayerHead : Component
{
    public const int FrameLook = 2000, BubbleLook = 2100, IconLook = 2200;

    /// <param name="icon">0: the plain one of his sex and school.</param>
    public void Show(int icon, int sex, int job, int frame, bool away = false)
    {
        Icon.Set(head_spr, Global.GetPlayerHeadIconName(icon, sex, job));
        head_spr.Effect = away ? WidgetEffect.Grey : WidgetEffect.None;
        Icon.Set(frame_spr, Global.FrameOrPlain(Global.GetPlayerHeadIconBgName(frame)));
    }

    public void ShowOwn()
    {
        var me = My.Character;
        Show(me.GetAppearanceID(IconLook), me.mGender, me.mJob, me.GetAppearanceID(FrameLook));
    }
}
