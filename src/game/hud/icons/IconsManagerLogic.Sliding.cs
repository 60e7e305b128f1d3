using System.Numerics;
using Lantern;

namespace LogicLibrary;

/// <summary>One after the other the icons run off the screen, and back.</summary>
public sealed partial class IconsManagerLogic
{
    private const float Stagger = 1 / 120f;
    internal static readonly Vector3 TuckedAway = new(2000, 0, 0);

    public float tweenTime = 0.4f;

    /// <summary>They are at home, or on their way there.</summary>
    public bool isShowing = true;

    public void ShowStateChange(bool show)
    {
        isShowing = show;
        NeedShow = false;
        SettingDownGridPosOther();
        HideSubIcon(AllFrames);
        Data.pickUp_spr.Flip = show ? Flip.None : Flip.Horizontal;
        foreach (var line in buttonDic.Where(entry => Slides(entry.Key)).GroupBy(entry => entry.Value.mLine))
        {
            foreach (var (frame, (icon, place)) in line.Index())
            {
                if (show) SlideIcon(icon, frame, place.mPos, Ease.OutBack);
                else SlideIcon(icon, frame, place.mPos + TuckedAway, Ease.InBack);
            }
        }
    }

    public void SlideIcon(IconButtonData icon, int frame, Vector3 toPos, Ease easeType)
    {
        Motion.Kill(icon.Node);
        Motion.Move(icon.Node, toPos, tweenTime).With(easeType).After(frame * Stagger);
    }

    /// <summary>Those in the frames go with the icon that gathers them.</summary>
    private bool Slides(IconButtonData button) => button && button.Node.ActiveSelf && buttonDic[button].mLine != 0
        && button.Node.Parent.OrNull()?.Get<Grid>() is { } grid && !HubGrids.Contains(grid);
}
