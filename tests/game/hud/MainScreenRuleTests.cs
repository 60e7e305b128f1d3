using System.Numerics;
using LogicLibrary;

namespace Lantern.Tests;

/// <summary>Rules of the main screen that need no screen.</summary>
public sealed class MainScreenRuleTests
{
    /// <summary>Life, the most, bars; which bar is emptied and how full it is.</summary>
    [Theory]
    [InlineData(500, 500, 5, 1, 1f)]
    [InlineData(450, 500, 5, 1, 0.5f)]
    [InlineData(400, 500, 5, 2, 1f)]
    [InlineData(50, 500, 5, 5, 0.5f)]
    [InlineData(0, 500, 5, 5, 0f)]
    [InlineData(503, 503, 5, 1, 1f)]
    [InlineData(0, 0, 1, 1, 0f)]
    public void GreatMonstersHaveSeveralBars(long life, long most, int layers, int layer, float share)
    {
        var bar = BossHeadControllerLogic.BarOf(life, most, layers);
        Assert.Equal(layer, bar.Layer);
        Assert.Equal(share, bar.Share, 0.05f);
    }

    [Fact]
    public void WhatCanBeHandedInComesFirstAfterTheStory()
    {
        TaskData Quest(int id, int state) => new() { mTaskID = id, mState = state };
        TaskData[] quests =
            [Quest(6001, 3), Quest(1001, 1), Quest(1002, 3), Quest(1003, 0), Quest(2001, 2), Quest(150, 12), Quest(1004, 2)];
        Array.Sort(quests, MiniTaskControllerData.SortTaskItem);
        Assert.Equal([150, 2001, 1002, 1004, 1001, 1003, 6001], quests.Select(quest => quest.mTaskID));
    }

    [Theory]
    [InlineData("[url=event:redpacket_12_3]5 coins[/url]", 12)]
    [InlineData("[url=event:local_goto_x_1_2]there[/url]", 0)]
    [InlineData("[url=event:redpacket_99999999999_3][/url]", 0)]
    public void ARedPacketIsFoundByTheNumberOfItsLink(string line, int packet) => Assert.Equal(packet, MainPanelIconNotify.GetPackID(line));

    [Theory]
    [InlineData(80, 80, 501)]
    [InlineData(-80, -80, 502)]
    [InlineData(80, -80, 0)]
    [InlineData(60, 60, 0)]
    public void ALongSwipeChoosesATarget(float x, float y, int kind) => Assert.Equal(kind, RotarySlider.KindOf(new Vector2(x, y)));
}
