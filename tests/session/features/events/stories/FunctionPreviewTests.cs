using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class FunctionPreviewTests : MainScreen
{
    private const int FarRealms = 21;

    [Fact]
    public void WhoHasReachedEverythingStillFindsHisRewardsAndTheLastOneWaitsForTheStory()
    {
        Command("/story 41");
        Command("/level 48");
        var entry = Ui.Root.GetBelow<NewFunctionPreviewData>()!;
        Assert.True(Hands.WaitFor(() => entry.objContent.ActiveSelf));
        Tap(entry.di_EffParent.Node.Parent!);
        Hands.Wait(1);
        Assert.Contains("\"Against the Rule\" is told", Words);
        Sight.Is("""
            What the road brings
            <36001>
            Shop | Mount | Forge | Dungeons | Daily
            Open | Open | Open | Open | Open
            [Small Healing Draught 5] | [Strengthening Stone 2] | …
            Claim | Claim | Claim | Claim | Claim
            """, Ui.Root.GetBelow<FunctionPreviewPanelData>()!);
        Assert.Contains("""
            Far Realms | •
            Lv 48 Beyond the last map
            """, Sight.Of(entry));
        var dark = Seen<FunctionPreviewPanelData>().funcItemDict.Where(lantern => !lantern.Value.getEffect_spr.Node.ActiveSelf);
        Assert.Equal([FarRealms], dark.Select(lantern => lantern.Key));
        Claim(FarRealms);
        Assert.DoesNotContain(FarRealms, Claimed);

        Command("/story 42");
        Ui.Root.GetBelow<FunctionPreviewPanelData>()!.CloseClick();
        Hands.Wait(0.5f);
        Tap(entry.di_EffParent.Node.Parent!);
        Hands.Wait(1);
        foreach (var lantern in JsonDB.level_noticeDBDict.Keys) Claim(lantern);
        Assert.Equal(JsonDB.level_noticeDBDict.Keys.Order(), Claimed.Order());
        Assert.Contains("(stamp-claimed) | (stamp-claimed) | (stamp-claimed)", Sight.Of(Ui.Root.GetBelow<FunctionPreviewPanelData>()!));
        Assert.True(Hands.WaitFor(() => !entry.objContent.ActiveSelf));
        Assert.True(Ui.Root.GetBelow<FunctionPreviewPanelData>());
    }

    [Fact]
    public void WhatIsAnnouncedHasThePictureOfItsButton()
    {
        var cards = JsonDB.level_noticeDBDict.Values.Select(card => (Name: card._system_name, Picture: card._texture));
        var shows = JsonDB.function_showDBDict.Values.Select(show => (Name: show._desc, Picture: show._iconID));
        var buttons = JsonDB.main_btn_configDBDict.ToDictionary(entry => entry.Value._system_name, entry =>
            new[] { entry.Value._btn_bg_name, entry.Value._icon_name, entry.Key.ToString() }.First(name => name is not (null or "" or "none")));
        foreach (var (name, picture) in cards.Concat(shows).Where(one => buttons.ContainsKey(one.Name)))
        {
            Assert.Equal((name, buttons[name]), (name, picture));
        }
    }

    private HashSet<int> Claimed => Player.Keep<FunctionAwards.FunctionBook>().Claimed;

    private void Claim(int lantern)
    {
        Ui.Root.GetBelow<FunctionPreviewPanelData>()!.funcItemDict[lantern].OnClickGetAwards();
        Hands.Wait(0.2f);
    }
}
