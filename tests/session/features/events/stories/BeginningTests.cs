using Lantern.Engine;
using Lantern.Practice;
using MarloEngine;

namespace Lantern.Tests;

public sealed class BeginningTests : IDisposable
{
    private readonly Delivery delivery = new(stories: true);
    private readonly AloneWorld world;
    private readonly Hands hands;

    public BeginningTests()
    {
        Log.Output = null;
        world = delivery.Start();
        hands = new Hands(world);
        Assert.Null(PlayAlone.Play(world, Stages.To("newcomer")));
    }

    private static string Words => string.Join('\n', Hands.Words(Ui.Root));

    /// <summary>How clearly the title of the chapter is seen.</summary>
    private static float Title => Scene.Find("chapterbegin")!.GetBelow<ChapterBeginData>()!.mTextureTA.Value;

    private Player Player => world.Server.World.Players.Single(player => player.Client is not null);

    public void Dispose()
    {
        world.Dispose();
        delivery.Dispose();
    }

    [Fact]
    public void ASceneAGreetingAndATitleFollowOneAnotherAndThenHeSetsOut()
    {
        hands.Wait(1);
        Assert.False(DisplayMap.mIsDoingTask);
        // On a slow machine the greeting takes its time, and still comes first.
        var (packages, greet) = (PanelTemplates.Load, default(Action));
        PanelTemplates.Load = (name, done) =>
        {
            if (name == "newplayertips") greet = () => packages(name, done);
            else packages(name, done);
        };
        hands.Tap("Skip");
        Assert.Equal([1], Player.Keep<Scenes.SeenScenes>().Ids);
        Assert.True(hands.WaitFor(() => greet is not null && Scene.Find("chapterbegin")));
        hands.Wait(2);
        Assert.Equal(0, Title);
        PanelTemplates.Load = packages;
        greet!();
        Assert.True(hands.WaitFor(() => Words.Contains("Set out")));
        hands.Wait(1);
        Assert.Equal(0, Title);
        Sight.Is("""
            Welcome to Lanternford
            A light hangs here for everybody who has set out.
            Yours was lit a moment ago.
            Go where the road is bad. Somebody has to.
            Set out
            """, Ui.Root.GetBelow<NewPlayerTipsData>(inactive: false)!);
        hands.Tap("Set out");
        Assert.True(hands.WaitFor(() => Title == 1));
        Assert.Equal("word_zj1", Scene.Find("chapterbegin")!.GetBelow<ChapterBeginData>()!.mTitleList[0].SpriteName);
        Assert.True(hands.WaitFor(() => DisplayMap.mIsDoingTask));
        Assert.False(UIManager.GetInstance().IsPanelDisplay("chapterbegin"));

        MsgDispatch.SendMsg(LocalMsgType.BACKSELECTCHAR, null, true);
        Assert.True(hands.WaitFor(() => Scene.Find("selectrolepanel").OrNull()?.GetBelow<SelectRolePanelView>() is { Destroyed: false, stage.IsReady: true }, 20));
        hands.Tap("create_go");
        Assert.True(hands.WaitFor(() => DisplayMap.mGround is { Destroyed: false, initflag: DisplayGround.Shown }));
        hands.Wait(2);
        Assert.False(StoryManager._instance.IsBusy);
        Assert.DoesNotContain(UIManager.GetInstance().DisplayedPanels, panel => panel is "newplayertips" or "chapterbegin");
    }

    [Fact]
    public void ScenesOfTheStoryCountFromNoughtAndThoseOfOthersAreLeftToThem()
    {
        var stories = StoryManager._instance;
        stories.Dispose();
        JsonDB.Get_storyConfigDB(2)!._storySort = 0;
        stories.GetStoryRecord([]);
        Assert.Equal([2, 1], stories.waitStoryIDs);
    }

    [Fact]
    public void AnotherSceneTakesThePlaceOfOneThatWasReadyAndStillPlays()
    {
        var stories = StoryManager._instance;
        stories.StopStory();
        Assert.Equal(2, stories.cacheStoryConfig?._id);
        // A scene that nobody expected, loaded in between.
        stories.completeStoryIDs.Clear();
        stories.PreloadStory(1, true);
        hands.Wait(1);
        var second = JsonDB.Get_storyConfigDB(2)!;
        second._triggerType = [];
        stories.TryPlayStory();
        Assert.True(hands.WaitFor(stories.IsPlayStorying));
        Assert.Equal(2, stories.currentStoryConfig?._id);
        Assert.True(hands.WaitFor(() => Ui.Root.GetBelow<StoryTalkPanelData>(inactive: false)));
        hands.Wait(4);
        Sight.Is("""
            <32010> | Sister Jing
            Do not call out to them. Whoever is called by name in the mist forgets it.
            """, Ui.Root.GetBelow<StoryTalkPanelData>(inactive: false)!);
        Assert.False(Ui.Root.GetBelow<Typewriter>(inactive: false)!.Enabled, "She is still being written out.");
        Assert.True(hands.WaitFor(() => Ui.Root.GetBelow<StoryBossPicturePanelData>(inactive: false)));
        hands.Wait(1);
        Sight.Is("""
            The Guardian
            <31005>
            It was told to let nobody pass. Nobody told it when to stop.
            """, Ui.Root.GetBelow<StoryBossPicturePanelData>(inactive: false)!);
        stories.Skip();
        Assert.False(stories.IsBusy);
    }
}
