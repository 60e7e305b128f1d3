using System.Numerics;
using Lantern.Engine;

namespace Lantern.Tests;

/// <summary>The scene with the couple's promise, on ground that has been made.</summary>
public sealed class CeremonyTests : IDisposable
{
    private readonly Delivery delivery = new(stories: true);
    private readonly AloneWorld world;
    private readonly Hands hands;

    public CeremonyTests()
    {
        world = delivery.Start();
        Assert.Null(PlayAlone.Play(world, Stages.To("world")));
        hands = new Hands(world);
    }

    private static StoryManager Scenes => StoryManager._instance;

    private static WeddingTopPanelData Party => Ui.Root.GetBelow<WeddingTopPanelData>()!;

    public void Dispose()
    {
        world.Dispose();
        delivery.Dispose();
    }

    [Fact]
    public void ItIsSeenToItsEndUnlessOneLeavesTheParty()
    {
        Scenes.StopStory();
        Begin();
        Assert.True(hands.WaitFor(Scenes.IsPlayStorying));
        hands.Wait(1);
        Assert.False(UIManager.GetInstance().IsPanelDisplay("storyskippanel"));
        Leave();
        Assert.False(Scenes.IsBusy);

        // The second time he is gone before it has been loaded.
        Begin();
        Assert.True(Scenes.IsBusy);
        Leave();
        hands.Wait(3);
        Assert.False(Scenes.IsBusy);

        Begin();
        Assert.True(hands.WaitFor(Scenes.IsPlayStorying));
        Assert.False(Party.notice_go.ActiveSelf);
        // Here nobody acts, so somebody takes the part of the groom. He looks where he goes.
        var groom = new Node("groom", Scenes.currentStoryObj!);
        Scenes.currentStory!.Tracks.Single(track => track.Name == "groom").Bound = groom;
        hands.Wait(2);
        var start = groom.Position;
        hands.Wait(1);
        Assert.InRange(Vector3.Dot(groom.Position - start, groom.Forward), 1, 9);
        Assert.True(hands.WaitFor(() => !Scenes.IsBusy, 30));
        Assert.True(Party.notice_go.ActiveSelf);
    }

    private void Begin()
    {
        UIManager.OpenPanel("weddingtoppanel");
        hands.Wait(0.5f);
        Party.SetStatusData(new() { nWeddingType = 1, nActState = 2 });
    }

    private void Leave()
    {
        UIManager.GetInstance().Close("weddingtoppanel");
        hands.Wait(0.1f);
    }
}
