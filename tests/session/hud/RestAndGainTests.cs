using Lantern.Engine;

namespace Lantern.Tests;

public sealed class RestAndGainTests : MainScreen
{
    private static bool Sits => DisplayMap.mIsSitting && DisplayMap.mTarget!.mIsSitting;

    private static bool Stands => !DisplayMap.mIsSitting && !DisplayMap.mTarget!.mIsSitting;

    [Theory]
    [InlineData("button")]
    [InlineData("ground")]
    [InlineData("map")]
    public void WhoSitsGetsUpAgain(string by)
    {
        Hands.Tap("sitting_btn");
        Assert.True(Hands.WaitFor(() => Sits, 1));
        Hands.Wait(2);
        Assert.True(Sits);
        if (by == "button") Hands.Tap("sitting_btn");
        if (by == "ground") Hands.Tap(new System.Numerics.Vector2(760, 420));
        if (by == "map") Command("/go mistfall 56 20");
        Assert.True(Hands.WaitFor(() => Stands, 5));
    }

    [Fact]
    public void NobodySitsInTheHauntedValley()
    {
        Command("/level 10");
        Command("/go mistnight 62 100");
        Hands.Wait(4);
        Hands.Tap("sitting_btn");
        Hands.Wait(0.3f);
        Assert.True(Stands);
        Assert.Contains(Global.GetTip("ALERT_MAP_CANNOT_SITTING"), Words);
    }

    [Fact]
    public void WhatWasGivenIsShownThingByThing()
    {
        var given = new DisItem.DisplayPanel();
        foreach (var (thing, count) in new[] { (1217, 3), (20011, 1), (19011, 12_500) }) given.listRealGet.Add(new() { nItemId = thing, nCount = count });
        Tell(84, 1, given);
        Hands.Wait(2);
        Sight.Is("""
            You received
            [Strengthening Stone 3] | [Traveller's Sword] | [Gold 12.5K]
            Accept (…)
            """, Ui.Root.GetBelow<GetItemEffect>()!);
    }

    [Fact]
    public void GainsRiseOneAfterAnotherAndAFloodIsCut()
    {
        var chat = Global.uiMsgReceive!._ChatMessage!;
        Assert.Empty(chat.tipMess);
        var seen = new List<Label>();
        for (var amount = 1; amount <= 14; amount++) World.Server.World.Get<Lantern.Practice.Purse>().Give(Player, 19011, amount);
        var texts = new List<string>();
        Watch(5);
        Assert.Equal(Enumerable.Range(1, 10).Select(amount => $"[67eb93]You got Gold x{amount}"), texts);

        World.Server.World.Get<Lantern.Practice.Purse>().Give(Player, 19011, -5);
        World.Server.World.Get<Lantern.Practice.Commands>().Obey(Player, "/give 1217 1");
        Watch(2);
        var found = JsonDB.Get_itemdefDB(1217)!;
        Assert.EndsWith($"{EquipUtil.GetEffectLabelColor(found._quality)}{found._name} x1", Assert.Single(texts.Skip(10)));
        Assert.Empty(chat.TipPanel!.Children);

        void Watch(float seconds) => Hands.WaitFor(() =>
        {
            foreach (var label in chat.TipPanel!.GetAllBelow<Label>().ToList())
            {
                if (seen.Exists(other => ReferenceEquals(other, label))) continue;
                seen.Add(label);
                texts.Add(label.Text);
            }
            return false;
        }, seconds);
    }
}
