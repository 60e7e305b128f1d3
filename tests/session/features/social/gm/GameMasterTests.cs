using Lantern.Engine;

namespace Lantern.Tests;

public sealed class GameMasterTests : MainScreen
{
    private static GMChatItemData[] Rows => [.. Ui.Root.GetBelow<DialogBoxData>()!.chatItemParent_tf.Children.Select(row => row.Get<GMChatItemData>()!)];

    [Fact]
    public void WhatHeSaysWhileTheTalkIsPutAsideWaitsAtTheIcon()
    {
        Command("/gm");
        Press("mGmBtn");
        Press("sendMsg_btn");
        Assert.Single(Rows);
        Press("mInput");
        Hands.Type("I am stuck, and I have been so for the whole of this long and rainy evening");
        Press("sendMsg_btn");
        Press("scale_btn");
        Hands.Wait(3);
        Assert.Equal(2, Rows.Length);
        Press("mGmBtn");
        Assert.Equal([true, false, true], Rows.Select(row => row.isGM));
        Assert.Contains("none the worse", Rows[2].mMsg_lbl.Text);
        Assert.Equal(Rows[1].Node.LocalPosition.Y - Rows[1].Height, Rows[2].Node.LocalPosition.Y);
        Command("/gm");
        Assert.Equal(4, Rows.Length);
        Press("close_btn");
        Assert.DoesNotContain(Hands.Buttons(), button => button.Node.Name == "mGmBtn");
        Command("/gm");
        Press("mGmBtn");
        Assert.Single(Rows);
        Press("mInput");
        Hands.Type("Mounts?");
        Press("sendMsg_btn");
        Hands.Wait(3);
        Assert.Contains("Your horse", Rows[^1].mMsg_lbl.Text);
    }

    private void Press(string what)
    {
        Hands.Tap(what);
        Hands.Wait(0.3f);
    }
}
