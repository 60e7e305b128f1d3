using System.Numerics;
using InterMsg;
using Lantern.Engine;

namespace Lantern.Tests;

public sealed class TapTests : InTheWorld
{
    private const uint One = 70001, Two = 70002;

    public TapTests() : base(bodies: true) => Hands.Wait(2);

    private static PlayerTargetItem[] Markers => [.. Ui.Root.GetAllBelow<PlayerTargetItem>(inactive: false)];

    [Fact]
    public void Of_several_under_one_finger_names_are_shown_and_the_chosen_one_is_the_target()
    {
        Hear([Meet(One, InterGhost.GHOST_TYPE_PLAYER, 3, 0), .. Wolf(Two, 3, 0)]);
        for (var round = 0; round < 2; round++)
        {
            var crowd = CameraManager.MainCamera!.WorldToScreen(Layer.find_object(One)!.Node.Position);
            Hands.Tap(new Vector2(crowd.X, Ui.Pixels.Y - crowd.Y));
            Hands.Wait(0.3f);
            Assert.Equal([One, Two], Markers.Select(marker => marker.mID).Order());
            var name = Ui.Camera.WorldToScreen(Markers.Single(marker => marker.mID == Two).Node.Position);
            Hands.Tap(name with { Y = Ui.Pixels.Y - name.Y });
            Hands.Wait(0.3f);
            Assert.Empty(Markers);
            Assert.Equal(Two, DisplayMap.mTarget!.AttackTarget!.mParam);
        }
    }

    [Fact]
    public void Who_follows_somebody_is_not_led_away()
    {
        var start = Place;
        DisplayMap.mFollowTargetID = One;
        for (var tap = 0; tap < 2; tap++)
        {
            Hands.Tap(new Vector2(520, 470));
            Hands.Wait(0.5f);
        }
        Assert.Equal(start, Place);
    }

    [Fact]
    public void Who_is_busy_is_warned_by_the_first_tap_on_the_ground_and_led_away_by_the_second()
    {
        var (start, ground) = (Place, new Vector2(520, 470));
        DisplayMap.mIsDoingTask = true;
        Hands.Tap(ground);
        Hands.Wait(1);
        Assert.Equal(start, Place);
        Hands.Tap(ground);
        Hands.Wait(1);
        Assert.NotEqual(start, Place);

        // Later he is warned again.
        Hands.Wait(3);
        start = Place;
        DisplayMap.mIsDoingTask = true;
        Hands.Tap(ground);
        Hands.Wait(1);
        Assert.Equal(start, Place);
    }

    [Fact]
    public void The_second_of_two_quick_taps_on_a_button_does_not_reach_the_ground_behind_it()
    {
        var (start, answers) = (Place, 0);
        Confirm.Ask("Rest here?", () => answers++);
        Hands.Wait(1);
        var button = Hands.PlaceOf("OK");
        Hands.Tap(button);
        Hands.Wait(0.15f);
        Hands.Tap(button);
        Hands.Wait(1);
        Assert.Equal((start, 1), (Place, answers));

        // Later the same place means the ground again.
        Hands.Tap(button);
        Hands.Wait(1);
        Assert.NotEqual(start, Place);
    }
}
