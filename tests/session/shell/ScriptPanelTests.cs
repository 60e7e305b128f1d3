using Lantern.Engine;
using MarloEngine;

namespace Lantern.Tests;

/// <summary>Scripts that come with the client, in a client that runs.</summary>
public sealed class ScriptPanelTests : IDisposable
{
    private readonly Delivery delivery = new();

    public void Dispose() => delivery.Dispose();

    [Fact]
    public void TheTermsOfUseStandBeforeTheLoginUntilTheyAreAgreedTo()
    {
        Log.Output = null;
        using var world = delivery.Start();
        var (hands, panels) = (new Hands(world), UIManager.GetInstance());
        Assert.True(hands.WaitFor(() => AssetsManager.FinishParseJsonDB));
        const string Branch = "CURRENT_BRANCH_ENVIRONMENT";
        JsonDB.global_configDBDict[Branch] = new global_configDB { _var = "Korean" };
        try
        {
            Assert.True(hands.WaitFor(() => panels.IsPanelDisplay("termsofusepanel")));
            hands.Tap("I agree");
            hands.Wait(1);
            Assert.False(panels.IsPanelDisplay("login"));
            hands.Tap("read_go");
            hands.Tap("I agree");
            Assert.True(hands.WaitFor(() => panels.IsPanelDisplay("login")));
            hands.Wait(0.5f);
            Assert.True(NewLuaManager.Instance.PatchScript("assert(GlobalData)", "test"));
            Assert.False(UIMsgReceive.instance!.NeedOpenTermsOfUsePanel());
        }
        finally
        {
            JsonDB.global_configDBDict.Remove(Branch);
        }
    }

    [Fact]
    public void WhatScriptsKnowOfACharacterGoesWithHim()
    {
        Log.Output = null;
        using var world = delivery.Start();
        Assert.Null(PlayAlone.Play(world, Stages.To("world")));
        Assert.True(NewLuaManager.Instance.PatchScript("GlobalData.oil = 3", "test"));
        MsgDispatch.SendMsg(LocalMsgType.BACKSELECTCHAR);
        new Hands(world).Wait(1);
        Assert.True(NewLuaManager.Instance.PatchScript("assert(GlobalData.oil == nil)", "test"));
    }
}
