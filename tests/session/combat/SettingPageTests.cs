using Lantern.Engine;

namespace Lantern.Tests.Combat;

public sealed class SettingPageTests : Battle
{
    [Fact]
    public void WhatIsSetOnAllThreePagesIsThereAtTheNextStart()
    {
        Enter();
        Open(1278);
        Hands.Tap(PlaceOf(Ui.Root.GetBelow<Setting3DEffectView>()!.barMusic.Node) - new System.Numerics.Vector2(75, 0));
        Tap("Low", "Hide auras", "Block whispers");
        Sight.Is("""
            Graphics | Sound
            Quality | (radio-on) | Low | (radio-off) | Medium | (radio-off) | High | (tick-on) | Music
            Camera | (radio-off) | Near | (radio-on) | Normal | (radio-off) | Far | (tick-on) | Effects
            Other players | Players shown: 15 | Privacy
            (tick-off) | Decline team invitations
            (tick-on) | Hide skill effects | (tick-off) | Hide auras | (tick-off) | Decline friend requests
            (tick-off) | Hide flower showers | (tick-on) | Hide dragons | (tick-off) | Decline guild invitations
            (tick-on) | Hide pets and cloaks, yours too | (tick-on) | Block whispers
            (button-grey) | Switch character | (button-grey) | Switch account | Restore defaults
            """, Ui.Root.GetBelow<Setting3DEffectView>()!);
        Tap("Auto-fight", "Whole map", "Whirl");
        Tap("Reminders", "On");
        Sight.Is("""
            Never miss an hour
            Shown on your desktop while the game is in the background
            Lantern hour | Daily | 20:30 | Off | (switch-off)
            The lanterns are lit. Come home, or come hunting.
            Morning tea | Daily | 09:00 | On | (switch-on)
            Auntie Luo has the kettle on. Your free revivals are back.
            Old Greyjaw | Mon, Wed, Fri | 19:00 | On | (switch-on)
            A good evening to hunt the leader of the wolves.
            Night in the valley | Sat, Sun | 21:00 | On | (switch-on)
            The Seal Guardian waits at the pagoda. Bring friends.
            (button-grey) | Switch character | (button-grey) | Switch account | Restore defaults
            """, Ui.Root.GetBelow<Setting3DNotifyData>()!);
        Tap("close_go");
        Assert.Equal(0, SkillUtil.autoSkillStateDic[5]);

        // Looking at a page changes nothing.
        Open(1278);
        Assert.True(Ui.Root.GetBelow<Setting3DEffectView>()!.privateChatFlag_go.ActiveSelf);
        Tap("Auto-fight", "close_go");

        (Setting3DStatic.mQualityLevel, Setting3DStatic.musicValue, Setting3DStatic.rangeMap, Setting3DStatic.hideOtherSkillEffect) = (3, 1, false, false);
        Setting3DStatic.LoadData();
        Assert.Equal((1, true, true, false), (Setting3DStatic.mQualityLevel, Setting3DStatic.rangeMap, Setting3DStatic.hideOtherSkillEffect, Setting3DStatic.hideOtherBodyEffect));
        Assert.Equal(0.25f, Setting3DStatic.musicValue, 0.03f);
        Open(1278);
        Tap("Reminders", "close_go");
        Assert.Contains("\"enabled\":false", Preferences.GetString(NewNotification.NOTIFY_DAILY_KEY));
        DayOfWeek[] days = [DayOfWeek.Monday, DayOfWeek.Wednesday, DayOfWeek.Friday, DayOfWeek.Saturday, DayOfWeek.Sunday];
        Assert.Equal(days, JsonHelper.FromJson<NotifyWeekly>(Preferences.GetString(NewNotification.NOTIFY_WEEKLY_KEY)).Select(one => one.dayOfWeek));
    }

    [Fact]
    public void TheTickOfTheMusicCountsWhenThePageIsLeft()
    {
        Enter();
        Open(1278);
        Hands.Tap(PlaceOf(Ui.Root.GetBelow<Setting3DEffectView>()!.objGouMusic));
        Assert.True(Setting3DStatic.openMusic);
        Tap("Low", "Far", "close_go");
        Assert.Equal((false, 1, 450), (Setting3DStatic.openMusic, Setting3DStatic.mQualityLevel, DisplayMap.GameCameraSize));
        Assert.Equal(450, CameraManager.MainCamera!.Node.Get<QXDragRota>()!.mCurSize);
        var sound = AudioManager.instance!;
        sound.curBgAudioID = "";
        Open(1278);
        Tap("Normal", "Medium");
        Assert.Equal((350, 2), (DisplayMap.GameCameraSize, Setting3DStatic.mQualityLevel));
        Tap("Restore defaults", "close_go");
        Assert.Equal((true, 3), (Setting3DStatic.openMusic, Setting3DStatic.mQualityLevel));
        // The map begins the music that it was refused before.
        Hands.Wait(0.1f);
        Assert.Equal($"audio_{Global.MapRow!._musicid}", sound.curBgAudioID);
    }

    [Fact]
    public void EachTickCountsForItselfAndStandsThereAtTheNextLook()
    {
        Enter();
        Open(1278);
        Tap("Near", "High", "Effects", "Hide skill effects", "Hide dragons", "Hide flower showers");
        Tap("Decline team invitations", "Decline friend requests", "Decline guild invitations");
        const string chosen = """
            Graphics | Sound
            Quality | (radio-off) | Low | (radio-off) | Medium | (radio-on) | High | (tick-on) | Music
            Camera | (radio-on) | Near | (radio-off) | Normal | (radio-off) | Far | (tick-off) | Effects
            Other players | Players shown: 15 | Privacy
            (tick-on) | Decline team invitations
            (tick-on) | Hide skill effects | (tick-off) | Hide auras | (tick-on) | Decline friend requests
            (tick-on) | Hide flower showers | (tick-on) | Hide dragons | (tick-on) | Decline guild invitations
            (tick-off) | Hide pets and cloaks, yours too | (tick-off) | Block whispers
            (button-grey) | Switch character | (button-grey) | Switch account | Restore defaults
            """;
        Sight.Is(chosen, Ui.Root.GetBelow<Setting3DEffectView>()!);
        Tap("close_go");
        Assert.Equal(
            (false, true, false, true, true, false, 300f),
            (Setting3DStatic.openSound, Setting3DStatic.hideOtherSkillEffect, Setting3DStatic.hideOtherBodyEffect,
                Setting3DStatic.hideOtherRaiseDragonEffect, Setting3DStatic.hideFlowerEffect, Setting3DStatic.hideOtherAttendants,
                DisplayMap.GameCameraSize));
        Open(1278);
        Sight.Is(chosen, Ui.Root.GetBelow<Setting3DEffectView>()!);

        Tap("Auto-fight", "On the spot", "Drink when hurt", "Buy when out", "White", "Pink", "Purple talismans");
        Sight.Is("""
            Notice
            Decomposing by itself takes a VIP rank. Have a look at the ranks?
            (button-grey) | Cancel | OK
            """, Ui.Root.GetBelow<CommTipData>()!);
        Tap("Cancel", "close_go");
        Assert.Equal((true, false, false), (Setting3DStatic.rangePoint, Setting3DStatic.autoEatHP, Setting3DStatic.autoBuy));
        Open(1279);
        Sight.Is("""
            Range | Potions
            (tab-sub-on) | On the spot | Nearby | Whole map | (tick-off) | Drink when hurt | (tick-off) | Buy when out
            Skills to use | (tick-off) | Select all
            …
            Gear to pick up
            (tick-off) | White | (tick-on) | Green | (tick-on) | Blue | (tick-on) | Purple | (tick-on) | Orange | (tick-on) | Red | (tick-off) | Pink
            Gear to decompose | (tick-off) | By itself (VIP)
            (tick-off) | Green and blue | (tick-off) | Purple | (tick-off) | Purple talismans | (tick-off) | Orange talismans
            (button-grey) | Switch character | (button-grey) | Switch account | Restore defaults
            """, Ui.Root.GetBelow<Setting3DHookView>()!);
        Tap("By itself (VIP)", "OK");
        Assert.Contains("VIP Privileges", WordsOf(Ui.Root));
    }

    [Theory]
    [InlineData(1278, "Switch character", "Enter")]
    [InlineData(1279, "Switch account", "start_go")]
    public void ThePagesLeadOutOfTheWorld(int page, string way, string next)
    {
        Enter();
        Open(page);
        Tap(way);
        Assert.True(Hands.WaitFor(() => Hands.Buttons().Exists(button => button.Words == next || button.Node.Name == next), 20));
    }

    [Fact]
    public void GearIsDecomposedByItselfExceptTheBestUntilTheDefaultsAreRestored()
    {
        Enter();
        Served.Role.VipLevel = 1;
        Served.Tell(new InterMsg.cNotifyVipChange { vipLevel = 1 });
        Hands.Wait(0.3f);
        Open(1279);
        Tap("By itself (VIP)", "Whole map", "Whirl");
        Sight.Is("""
            Range | Potions
            On the spot | Nearby | (tab-sub-on) | Whole map | (tick-on) | Drink when hurt | (tick-on) | Buy when out
            Skills to use | (tick-off) | Select all
            …
            Gear to decompose | (tick-on) | By itself (VIP)
            (tick-on) | Green and blue | (tick-on) | Purple | (tick-on) | Purple talismans | (tick-off) | Orange talismans
            (button-grey) | Switch character | (button-grey) | Switch account | Restore defaults
            """, Ui.Root.GetBelow<Setting3DHookView>()!);
        Tap("close_go");
        Assert.Equal([1, 2, 3, 13], Setting3DStatic.RefreshAutoBreakDown());
        Open(1279);
        Tap("Restore defaults", "close_go");
        Assert.Equal([0], Setting3DStatic.RefreshAutoBreakDown());
        Assert.Equal((true, 1), (Setting3DStatic.rangeScreen, SkillUtil.autoSkillStateDic[5]));
        Open(1279);
        Assert.Equal(2, Ui.Root.GetBelow<Setting3DHookView>()!.selectRange);
        Tap("Select all", "Select all", "close_go");
        Assert.Equal(0, SkillUtil.autoSkillStateDic[5]);
    }

    [Fact]
    public void AKnobAtTheEndOfItsTrackCanBeTakenByItsRim()
    {
        Enter();
        Assert.Equal(15, Setting3DStatic.showPlayerNumber);
        Open(1278);
        var slider = Ui.Root.GetBelow<Setting3DEffectView>()!.barPeople.Node.Get<Slider>()!;
        Assert.Equal(1, slider.Value);
        Hands.Drag(PlaceOf(slider.Thumb!) + new System.Numerics.Vector2(9, 9), PlaceOf(slider.Node));
        Assert.Equal(0.5f, slider.Value, 0.05f);
        Assert.InRange(Setting3DStatic.showPlayerNumber, 6, 8);
    }
}
