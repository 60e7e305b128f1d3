using Counterattack;
using Lantern.Engine;
using Lantern.Practice;
using LogicLibrary;
using MarloEngine;

namespace Lantern.Tests.Combat;

public sealed class OtherPlayerTests : Battle
{
    public OtherPlayerTests()
    {
        Enter();
        Command("/go mistfall 59 24", 6);
    }

    [Fact]
    public void ATouchOnAnAttackerTakesUpTheFight()
    {
        Service<Travel>().Go(Stranger, "mistfall", Served.X + 2, Served.Y);
        Service<Wounds>().Strike(Stranger, Served, 1);
        Hands.Wait(0.5f);
        Service<Wounds>().Strike(Served.Place!.Things.OfType<Monster>().Last(), Stranger, Stranger.Life / 2);
        Hands.Wait(0.3f);
        var entry = Ui.Root.GetAllBelow<CounterAttackItemData>(inactive: false).Single();
        Assert.Equal(0.5f, entry.hp_spr.FillAmount, 0.05f);
        Sight.Is($"""
            {FaceOf(Stranger)} | Choose an attacker to strike back. | {Stranger.Name}
            50%
            """, Ui.Root.GetBelow<CounterAttackPanelData>()!);

        Hands.Tap(PlaceOf(entry.Node));
        Assert.True(Hands.WaitFor(() => HookController.instance!.mIsHooking, 1));
        Assert.True(Hero.AttackTarget is Player3D target && target.mID == Stranger.Id);
        // Also in peace, since he began it.
        var life = Stranger.Life;
        Assert.True(Hands.WaitFor(() => Stranger.Life < life, 10));

        // Elsewhere it is over, also if both go there.
        foreach (var who in new[] { Stranger, Served }) Service<Travel>().Go(who, "lanternford", 60, 54);
        Hands.Wait(3);
        Assert.Empty(Ui.Root.GetAllBelow<CounterAttackItemData>(inactive: false));
    }

    [Fact]
    public void HeStrikesBackAtWhomHeTouchedThoughTheListHasChanged()
    {
        Service<Travel>().Go(Stranger, "mistfall", Served.X + 2, Served.Y);
        Hands.Wait(1);
        Attack(Stranger.Id);
        MsgDispatch.SendMsg(CounterAttackItemData.Clicked, Ui.Root.GetAllBelow<CounterAttackItemData>(inactive: false).Single(), true);
        Attack(1);
        MsgDispatch.SendMsg(CounterAttackPanelLogic.Counterattack_Result, new S_C_CounterattackResult { iResult = 1 }, true);
        Assert.True(Hero.AttackTarget is Player3D target && target.mID == Stranger.Id);

        // Whoever has gone meanwhile is struck off.
        MsgDispatch.SendMsg(CounterAttackItemData.Clicked, Ui.Root.GetAllBelow<CounterAttackItemData>(inactive: false).Single(), true);
        MsgDispatch.SendMsg(CounterAttackPanelLogic.Counterattack_Result, new S_C_CounterattackResult { iResult = 1 }, true);
        Assert.Empty(Ui.Root.GetAllBelow<CounterAttackItemData>(inactive: false));
        Assert.Equal(Stranger.Id, ((Player3D)Hero.AttackTarget!).mID);

        static void Attack(uint attacker)
        {
            var list = new S_C_AttackerData { iNum = 1 };
            list.list.Add(new AttackerDataStu { iId = (int)attacker, sAttackerName = "Somebody" });
            MsgDispatch.SendMsg(CounterAttackPanelLogic.Attacker_Data, list, true);
        }
    }

    [Fact]
    public void WhoAnswersACallForHelpIsTakenThereAndOldCallsRunOut()
    {
        Service<Travel>().Go(Stranger, "mistfall", 47, 86);
        Service<DistressCalls>().Call(Stranger);
        Hands.Wait(1);
        Assert.Empty(DeadHelpPanel.msgDic);
        Service<Wounds>().Strike(Stranger, Stranger, Stranger.Life);
        Service<DistressCalls>().Call(Stranger);
        Service<DistressCalls>().Call(Stranger);
        Hands.Wait(50);
        Assert.Single(DeadHelpPanel.msgDic);
        Service<DistressCalls>().Call(Stranger);
        Hands.Wait(0.3f);
        DeadHelpPanel.AddParam(new() { nIndex = 99, playerInfo = new() { nOsEndTime = (int)TimerManager.GetUnixTimeStamp() - 1 } });
        UIManager.OpenPanel("deadhelppanel");
        Hands.Wait(1);
        var panel = Ui.Root.GetBelow<DeadHelpPanel>()!;
        Assert.Equal(2, panel.itemList.Count);
        Sight.Is($"""
            Calls for Help
            {FaceOf(Stranger)} | {Stranger.Name} needs help in Mistfall Valley. Bring a light. | Help (__)
            {Stranger.Level}
            {FaceOf(Stranger)} | {Stranger.Name} needs help in Mistfall Valley. Bring a light. | Help (__)
            {Stranger.Level}
            Helpers receive | [Healing Draught] | [Dumplings] | (button-grey) | What is this?
            """, panel);
        const int Thanks = 10071;
        Assert.Contains(panel.rewardItemTran.Node.GetAllBelow<PubItemView>(), gift => gift.itemParam!.mTypeID == Thanks);
        Hands.Wait(11);

        var before = Served.Count(Thanks);
        Hands.Tap(PlaceOf(Assert.Single(panel.itemList).labelButtonText.Node));
        Hands.Wait(0.5f);
        Assert.InRange(Served.Distance(Stranger), 0, 4);
        Assert.False(panel);
        Assert.Empty(DeadHelpPanel.msgDic);
        Assert.False(UIMsgReceive.instance!.mainPanelIconNotify!.mHelpOther.ActiveSelf);
        Assert.Equal(before + 1, Served.Count(Thanks));

        // One fall is worth the help of one.
        Hands.Wait(15);
        Service<DistressCalls>().Call(Stranger);
        Hands.Wait(1);
        Assert.Empty(DeadHelpPanel.msgDic);
    }

    private static string FaceOf(Player player) => $"(head_{player.Role.Gender}_{player.Role.Job})";
}
