using System.Numerics;
using Lantern.Engine;

namespace Lantern;

/// <summary>A tap on the big map, on another land: the character finds the way there.</summary>
internal sealed class JourneyStage : IStage
{
    private const string Land = "mistfall";

    private static readonly Vector2 Goal = new(57, 30);

    /// <summary>Until the picture that hides the change of maps has gone.</summary>
    private const int Covered = 60;

    private int frame;
    private int arrived;

    public string Name => "journey";

    public string? After => "world";

    public bool Reached => Global.GetMapID() == Land && DisplayMap.mTarget is { Destroyed: false } player
        && Vector2.Distance(new(player.GetTransformX(), player.GetTransformZ()), Goal) < 0.5f
        && arrived++ > Covered;

    public string Waiting => "the character to arrive in " + Land;

    public void Step()
    {
        const int opened = 20, shown = 60;
        frame++;
        if (frame == 1) UIManager.OpenPanel("npcmappanel");
        if (Ui.Input is not HandInput hand || frame < opened || Panels.Of<NpcMapPanelView>("npcmappanel") is not { } map) return;
        if (frame == opened)
        {
            map.CountryMapClick();
            map.ClickCurMap(Land);
        }
        if (frame == shown) hand.Touch(PlaceOf(map.mDisplayNpcMap));
        if (frame == shown + 1) hand.Release();
        if (frame == shown + opened) map.CloseClick();
    }

    private static Vector2 PlaceOf(DisplayObjectNpcMap picture)
    {
        var place = MapScale.Of(Land)!.Value.ToPicture(new(picture.mNpcMap.Width, picture.mNpcMap.Height), Goal.X, Goal.Y);
        return Ui.Camera.WorldToScreen(picture.Node.ToWorld(new Vector3(place, 0)));
    }
}
