using System.Numerics;
using Lantern.Engine;
using MarloEngine;

namespace Lantern.Tests;

/// <summary>What comes over the main screen for a moment covers neither each other nor anything that is pressed.</summary>
public sealed class LaneTests : MainScreen
{
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1024, 768)]
    public void NoticesKeepToTheirLanes(int width, int height)
    {
        Ui.Pixels = Camera.Screen = new(width, height);
        Command("/veteran");
        Hands.Wait(8);
        var crossings = new SortedSet<string>();
        Together("place", "news", "people", "power", "attributes", "gains", "alert", "streak");
        Together("blessings", "call", "experience", "gains", "road", "loudspeaker", "boss");
        Together("skill", "quest", "purchase", "attackers", "attributes", "journey", "alert");
        Together("hint", "quest", "alert", "gains", "rolls");
        Assert.True(crossings.Count == 0, string.Join("\n", crossings));

        void Together(params string[] names)
        {
            var raised = names.Select(name => PassingNotices.All.Single(notice => notice.Name == name)).ToList();
            raised.ForEach(notice => notice.Raise());
            for (var moment = 0; moment < 8; moment++)
            {
                Hands.Wait(0.25f);
                var words = raised.ConvertAll(notice => notice.Place() is { } place ? Words(place) : []);
                for (var one = 0; one < raised.Count; one++)
                {
                    for (var other = 0; other < one; other++)
                    {
                        if (!words[one].Exists(box => words[other].Exists(box.Overlaps))) continue;
                        crossings.Add($"{raised[one].Name} and {raised[other].Name}");
                    }
                    foreach (var button in MainPanel.instance!.Node.GetAllBelow<KeepClear>(inactive: false))
                    {
                        if (IsBelow(button.Node, raised[one].Place()) || !words[one].Exists(button.Box.Overlaps)) continue;
                        crossings.Add($"{raised[one].Name} and {button.Node}");
                    }
                }
            }
            Hands.Wait(12);
        }
    }

    [Fact]
    public void NothingButTheTitleOfAChapterKeepsPeopleSilent()
    {
        Command("/veteran");
        Hands.Wait(8);
        foreach (var notice in PassingNotices.All.Where(notice => notice.Name != "chapter"))
        {
            notice.Raise();
            Hands.Wait(0.3f);
            Assert.False(Session.hasMainPanelOpen(), notice.Name);
        }
    }

    [Fact]
    public void NoticesThatHaveFadedHideNoNames()
    {
        Command("/go lanternford 63 72");
        Assert.True(Hands.WaitFor(IsNamed, 5));

        static bool IsNamed() =>
            SceneUIManager.sceneObjHeadNames.Values.Any(plate => plate is { playerName: "Elder Wen", Place.HasRoom: true });
    }

    [Fact]
    public void OverAPageGainsRiseSmallerAndAttributesAreAddedUp()
    {
        Command("/veteran");
        Hands.Wait(8);
        Hands.Tap("Bag");
        Hands.Wait(1);
        Raise("gains", "attributes", "attributes", "news");
        var risen = new HashSet<TipsLabel>();
        Assert.True(Hands.WaitFor(() =>
        {
            risen.UnionWith(Global.uiMsgReceive!._ChatMessage!.TipPanel!.GetAllBelow<TipsLabel>());
            return risen.Count == 9;
        }));
        Assert.All(risen, gain => Assert.Equal(0.8f, gain.Node.LocalScale.X));
        var attributes = Ui.Root.GetBelow<AttributeChangePanelData>(inactive: false)!;
        Assert.Empty(attributes.itemList);
        Assert.True(News.curShowLabGo!.Active);

        Hands.Tap("close_go");
        Assert.True(Hands.WaitFor(() => attributes.itemList.Count == 5));
        Assert.Equal(["2468", "2468", "246", "246", "246"], attributes.itemList.Select(item => item.labelValue.Text));
    }

    [Fact]
    public void OnATallScreenGainsRiseBelowAPage()
    {
        Ui.Pixels = Camera.Screen = new(1024, 768);
        Hands.Wait(0.5f);
        Hands.Tap("Bag");
        Hands.Wait(1);
        Raise("gains");
        Assert.True(Hands.WaitFor(() => Gains().Any()));
        Hands.Wait(0.5f);
        var page = KeepClear.All.Select(words => words.Box).MaxBy(box => box.Width);
        Assert.All(Gains(), gain => Assert.InRange(gain.Node.Position.Y, Ui.Camera.Node.Position.Y - Ui.Size.Y / 2 + 12, page.Bottom - 12));

        static IEnumerable<TipsLabel> Gains() => Global.uiMsgReceive!._ChatMessage!.TipPanel!.GetAllBelow<TipsLabel>(inactive: false);
    }

    [Fact]
    public void WhatWaitsIsNotShownToTheNextCharacter()
    {
        Hands.Tap("Bag");
        Hands.Wait(1);
        Raise("attributes");
        Hands.Wait(1);
        MsgDispatch.SendMsg(LocalMsgType.BACKSELECTCHAR, null, true);
        Assert.True(Hands.WaitFor(() => Hands.Buttons().Exists(button => button.Words == "Enter"), 30));
        Hands.Wait(0.5f);
        Hands.Tap("Enter");
        Assert.True(Hands.WaitFor(() => Session.isEnterGameOver && DisplayMap.mTarget, 30));
        var attributes = Ui.Root.GetBelow<AttributeChangePanelData>(inactive: false)!;
        Assert.False(Hands.WaitFor(() => attributes.itemList.Count > 0, 3));
    }

    private static ActivityTips News => Global.uiMsgReceive!.activityTipsPanelForSystem!.Get<ActivityTips>()!;

    private static void Raise(params string[] names)
    {
        foreach (var name in names) PassingNotices.All.Single(notice => notice.Name == name).Raise();
    }

    private static bool IsBelow(Node node, Node? other) => node == other || node.Parent is { } parent && IsBelow(parent, other);

    /// <summary>Where its texts can be read.</summary>
    private static new List<Rectangle> Words(Node notice) =>
    [
        .. from label in notice.GetAllBelow<Label>(inactive: false)
           where label.Enabled && label.Text.Length > 0 && label.Panel is { Alpha: > 0 } && label.Node.WorldScale.X > 0
           let size = label.PrintedSize * label.Node.WorldScale.X
           let area = label.Area
           let corner = label.Node.ToWorld(new Vector3(area.Centre - label.PrintedSize / 2, 0))
           let box = new Rectangle(corner.X, corner.Y, size.X, size.Y)
           let seen = label.Panel is { Clips: true } panel ? box.Intersect(Clip(panel)) : box
           where seen is { Width: > 2, Height: > 2 }
           select seen,
    ];

    private static Rectangle Clip(Panel panel)
    {
        var region = panel.FinalClipRegion;
        var centre = panel.Node.ToWorld(new Vector3(region.X, region.Y, 0));
        return Rectangle.Around(new(centre.X, centre.Y), new Vector2(region.Z, region.W) * panel.Node.WorldScale.X);
    }
}
