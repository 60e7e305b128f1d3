using Lantern.Engine;
using Lantern.Practice;
using LogicLibrary;
using MarloEngine;
using Vipwindow;

namespace Lantern.Tests;

/// <summary>What tells the player how he is doing.</summary>
public sealed class PortraitTests : MainScreen
{
    private const int WeddingNews = 1228, FarNews = 1230;

    private static LeftTopControllerView Corner => LeftTopControllerView.Instance!;

    [Fact]
    public void ExperienceRisesOnTheScreenAndRunsAlongTheLine()
    {
        var line = MainPanel.instance!.Node.GetAllBelow<ExpController>(inactive: false).Single();
        World.Server.World.Get<Growth>().Learn(Player, 60);
        Hands.Wait(0.3f);
        var label = Ui.Root.GetAllBelow<Label>(inactive: false).Single(label => label.Text == "EXP +60");
        Assert.InRange(Ui.Camera.WorldToScreen(label.Node.Position).Y, 20, Ui.Pixels.Y / 2);
        Hands.Wait(3);
        Assert.Equal(0.75f, line.expSlider.FillAmount);
        Assert.Contains("75.0", line.exp_lbl.Text);

        // A level: on to the end, never backwards.
        World.Server.World.Get<Growth>().Learn(Player, 63);
        Hands.Wait(0.5f);
        Assert.True(line.expSlider.FillAmount > 0.75f);
        Hands.Wait(2);
        Assert.Equal(0.2f, line.expSlider.FillAmount);
    }

    [Fact]
    public void NewPowerIsCountedUpAndFades()
    {
        var shown = Ui.Root.GetAllBelow<PowerAnimation>(inactive: false).Single();
        var before = Session.mMainCharacter.mAllce;
        Command("/level 2");
        Hands.Wait(0.6f);
        var now = Session.mMainCharacter.mAllce;
        Assert.Equal(($"{now}", $"{now - before}", 1), (shown.Label1.Text, shown.Label2.Text, shown.mMyPanel.Alpha));
        Assert.Contains($"{now}", Corner.power_lbl.Text);
        // One more level while it is still seen.
        Command("/level 3");
        Hands.Wait(1.2f);
        Assert.Equal($"{Session.mMainCharacter.mAllce}", shown.Label1.Text);
        Hands.Wait(2);
        Assert.Equal(0, shown.mMyPanel.Alpha);

        var rise = shown.mArrow.SpriteName;
        Session.UndressItem(Looks.WeaponPlace);
        Hands.Wait(0.6f);
        Assert.NotEqual(rise, shown.mArrow.SpriteName);
    }

    [Fact]
    public void ANewcomerSeesWhatIsStillToComeAndWhatWaitsForHim()
    {
        Sight.Is("""
            (skill-off)
            (skill-off) | Lv 10
            Lv 6
            (skill-off)
            Lv 3
            (30102)
            (31406) | F
            1
            """, Global.uiMsgReceive!.Rotary!);
        Session.mRedPointDic[Functions.Recharge] = 1;
        MsgDispatch.SendMsg(LocalMsgType.FRESH_RED_POINT);
        Hands.Wait(0.1f);
        Assert.True(Corner.vipRP_go.ActiveSelf);
        World.Server.World.Get<Wounds>().Strike(Player, Player, Player.Life * 2 / 5);
        Hands.Wait(0.5f);
        Sight.Is("""
            (nation-2) | Lin Qingshan | Lv | 1
            (head_201_100) | 60% | 60.0%
            • | 100% | Catch up
            VIP | 0 | Power …
            Peace
            (button-grey) | Voice off
            Quests | Team
            [Main] Lanterns for Strangers (Talk)
            Speak with Elder Wen
            """, Corner);
    }

    [Fact]
    public void AFoeWithoutAPortraitHasTheOneForAnybody()
    {
        const int GuildPig = 23001;
        var bar = LeftTopControllerLogic.m_bossHeadController!;
        bar.Node.SetActive(true);
        var monster = InterMsg.InterGhost.GHOST_TYPE_MONSTER;
        bar.InitData(new InterMsg.InterGhost { mType = monster, mMonsterTypeID = GuildPig, mHp = 5, mMaxHp = 5 });
        Hands.Wait(0.1f);
        Assert.Equal("head_Boss01", bar.m_bossHeadIcon.SpriteName);

        // Of five bars two are empty, and one is half full.
        bar.InitData(new InterMsg.InterGhost { mType = monster, mName = "Old Greyjaw", mLevel = 8, mHp = 1_000_000, mMaxHp = 2_000_000, mOwnerName = "Su" });
        Sight.Is("""
            Old Greyjaw | Lv 8
            100% | 100% | 50% | 50% | ×3
            Spoils: Su
            """, bar);
        // It says nothing of that under somebody whose name the map gives.
        var masked = DisplayMap.mTarget!;
        masked.SpecialName = "A foe";
        bar.InitData(new InterMsg.InterGhost { mID = masked.mParam, mType = InterMsg.InterGhost.GHOST_TYPE_PLAYER, mHp = 5, mMaxHp = 5 });
        Assert.Equal(("A foe", false), (bar.m_bossNameLab.Text, bar.ownerMsg_go.ActiveSelf));
    }

    [Fact]
    public void TheBarOfAFoeGoesWhenHeIsLetGo()
    {
        Command("/go mistfall 59 24");
        Hands.Wait(4);
        var rival = World.Server.World.Players.First(player => player.IsCompany && player.Role.Nation == Player.Role.Nation);
        World.Server.World.Get<Travel>().Go(rival, "mistfall", Player.X + 2, Player.Y);
        Hands.Wait(1);
        DisplayMap.mTarget!.AttackTarget = DisplayMap.mLayerMid!.find_object(rival.Id);
        Hands.Wait(0.5f);
        Assert.Equal(rival.Name, LeftTopControllerLogic.m_bossHeadController!.m_bossNameLab.Text);
        Sight.Is($"""
            {rival.Name} | Lv {rival.Level}
            (head_{rival.Role.Gender}_{rival.Role.Job}) | 100.0% | 100% | 100% | 100%
            (nation-{rival.Role.Nation})
            """, LeftTopControllerLogic.m_bossHeadController!);
        Assert.True(LeftTopControllerLogic.GetHeadActive());
        // Whoever may be fought has a red bar.
        var life = LeftTopControllerLogic.m_bossHeadController!.m_curBloodSpr;
        Assert.Equal("img_zjm_xt5", life.SpriteName);
        Session.ChangeAttackMode(AttackMode.All);
        Hands.Wait(1);
        Assert.Equal("img_zjm_xt4", life.SpriteName);
        DisplayMap.mTarget.AttackTarget = null;
        Assert.False(LeftTopControllerLogic.GetHeadActive());
    }

    [Fact]
    public void ATrialOfVipCountsDownOffersItsGiftAndEnds()
    {
        foreach (var _ in new[] { 1, 2 }) Tell(13, 5, new S_C_Free_vip_Grade_Info { nIndex = 1, nRemainTime = 60 });
        Hands.Wait(2);
        Assert.Equal("00:00:58", Corner.tiyanVipTime_lbl.Text);
        Tell(13, 5, new S_C_Free_vip_Grade_Info { nIndex = 1, nRemainTime = 3 });
        Assert.Equal("00:00:03", Corner.tiyanVipTime_lbl.Text);
        Tell(13, 1, new s_c_vip_info_res { stateList = { new() { level = 1 }, new() { level = 2, freeState = 1 } } });
        Assert.True(Corner.vipRp_spr.Node.Active);
        Tell(13, 3, new s_c_vip_get_level_award { level = 2, newInfo = new() { level = 2 } });
        Assert.False(Corner.vipRp_spr.Node.Active);
        Hands.Wait(3);
        Assert.False(Corner.tiyanVip_go.Active);
    }

    [Fact]
    public void NewsComesWithItsLevelAndGoesWhenItIsNone()
    {
        Assert.False(Corner.notice_go.ActiveSelf);
        RiseTo(Functions.SecretBosses);
        Tap(Corner.secretBossNotice_go);
        UIManager.GetInstance().CloseAll();
        RiseTo(WeddingNews);
        Assert.Equal((true, false), (Corner.marryNotice_go.Active, Corner.secretBossNotice_go.Active));

        RiseTo(Functions.Marriage);
        Assert.False(Corner.notice_go.ActiveSelf);
        LogInAgain();
        Hands.Wait(2);
        Assert.False(Corner.notice_go.ActiveSelf);

        RiseTo(FarNews);
        Assert.True(Corner.notice_go.ActiveSelf && Corner.kuaFuNotice_go.ActiveSelf);

        void RiseTo(int function)
        {
            Command($"/level {JsonDB.Get_system_openDB(function)!._t_level_active}");
            Hands.Wait(3);
        }
    }

    [Fact]
    public void VoiceRoomsAreOfferedByTheSettingAndTheGuildsNeedsAGuild()
    {
        var logic = Corner.GetLogic<LeftTopControllerLogic>()!;
        JsonDB.Get_global_configDB("ANCHOR_ON_OFF")!._var = "0;Nation;1|1;Anchor;0|2;Guild;1|3;Off;1";
        logic.SetVoiceControl();
        Tap(Corner.voiceControl_go);
        Hands.Wait(0.2f);
        Hands.Tap("voiceItem_grid/2");
        Hands.Wait(0.3f);
        Assert.Contains(Global.GetTip("NONE_GUILD"), Words);

        Hands.Tap("voiceItem_grid/0");
        Assert.Equal(("Nation", false), (Corner.voiceControlName_lbl.Text, Corner.voiceDown_go.ActiveSelf));
        MsgDispatch.SendMsg("Nation_GrabMicrophone", new Country.s_c_open_microphone_broadcast { channel = 2, name = "Qu Bo" }, true);
        Assert.DoesNotContain("Qu Bo", Corner.anchorName_lbl.Text);
        MsgDispatch.SendMsg("Nation_GrabMicrophone", new Country.s_c_open_microphone_broadcast { channel = 9, name = "Qu Bo" }, true);
        Assert.EndsWith("Qu Bo", Corner.anchorName_lbl.Text);

        Tap(Corner.voiceControl_go);
        Hands.Wait(0.3f);
        Assert.True(Corner.voiceDown_go.ActiveSelf);
        Hands.Tap(new System.Numerics.Vector2(640, 500));
        Hands.Wait(0.3f);
        Assert.False(Corner.voiceDown_go.ActiveSelf);
    }
}
