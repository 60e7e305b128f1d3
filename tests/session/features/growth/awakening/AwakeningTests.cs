using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class AwakeningTests : AtTheBag
{
    private Instance? Run => Player.World.Get<Instances>().Of(Player);

    [Fact]
    public void The_server_calls_a_level_as_its_bearer_reads_it()
    {
        foreach (var level in new[] { 9, 50, 51, 62, 75 })
        {
            Assert.Equal(Global.GetTotalLevelString(level, false), Awakening.NameOf(level));
        }
    }

    [Fact]
    public void The_level_waits_for_the_boss_whose_fall_frees_the_experience_and_leads_out()
    {
        Command("/level 50");
        var (home, levels, life) = (Player.Place, Player.World.Starter.Levels, Player.Traits[Trait.Life]);
        Player.World.Get<Growth>().Learn(Player, levels[51].Experience + 1);
        Hands.Wait(3);
        Assert.Equal(50, Player.Level);

        // A lost fight takes nothing, and can be fought again.
        Challenge();
        Run!.Lose();
        Assert.True(Hands.WaitFor(() => Player.Place == home, 2 * Instance.ResultSeconds + 1));
        Hands.Wait(2);
        Assert.Equal((50, 0), (Player.Level, My.Character.mRebornLevel));

        Challenge();
        Run!.Win();
        Assert.True(Hands.WaitFor(() => Words.Contains("+200")));
        Assert.Contains("Life +200 | Base attack +4 | Armour +2", Sight.Of(Seen<AwakeRewardPanelData>()));
        Assert.Equal((1, "1★2"), (My.Character.mRebornLevel, Global.GetTotalLevelString(My.Character.mLevel, true)));
        Assert.Equal(life + levels[52].Life - levels[50].Life + 200, Player.Traits[Trait.Life]);
        Assert.True(Hands.WaitFor(() => Player.Place == home, Instance.ResultSeconds + 1));
        Hands.Wait(2);
        Assert.False(LeftTopControllerView.Instance!.zhuanShengNotice_go.ActiveSelf);

        void Challenge()
        {
            Tap(LeftTopControllerView.Instance!.zhuanShengNotice_go);
            Hands.Wait(1);
            Sight.Is("""
                Awakening
                What it gives
                (rebirth-0) | (rebirth-1)
                Life | 0 | 200
                Base attack | 0 | 4
                Armour | 0 | 2
                <61001 37001> | Its title
                Soothorn's Shadow
                (head_Boss_3) | Power 5700
                Lv 50/Lv 50 reached
                •
                Your level waits at each stage until you awaken; no experience is lost. | Awaken
                """, Seen<AwakePanelData>());
            Tap(Ui.Root.GetBelow<AwakePanelData>(inactive: false)!.awake_btn);
            Hands.Wait(0.6f);
            Press("OK");
            Assert.True(Hands.WaitFor(() => Run?.Phase == Phase.Fighting, 20));
        }
    }

    [Theory]
    [InlineData(69, 1)]
    [InlineData(80, 2)]
    public void Below_the_next_stage_and_after_the_last_there_is_no_fight(int level, int stage)
    {
        Command($"/level {level}");
        LogicLibrary.AwakePanelLogic.Instance.Send_C2S_ChallengeBoss();
        Hands.Wait(3);
        SystemOpenUtil.OpenPanel(Functions.Awakening);
        Hands.Wait(1);
        var panel = Ui.Root.GetBelow<AwakePanelData>(inactive: false)!;
        Tap(panel.awake_btn);
        Hands.Wait(0.5f);
        Assert.Contains(stage == 2 ? "fully awake" : "too low", Words);
        Assert.Equal(stage == 2, Sight.Of(panel).Contains("(stamp-max)\nYou are fully awake."));
        Assert.Equal((stage, false), (My.Character.mRebornLevel, panel.awakeBtnRedPoint_go.Active));
        Assert.Null(Run);
    }
}
