using System.Numerics;
using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using MarloEngine;

namespace Lantern.Tests;

public sealed class ChatPanelTests : MainScreen
{
    private static ChatPanelData Panel => Ui.Root.GetBelow<ChatPanelData>()!;

    private static ChatMessage Lines => Global.uiMsgReceive!._ChatMessage!;

    private Player Stranger => World.Server.World.Players.First(player => player.IsCompany);

    [Fact]
    public void WhatIsWrittenBeforeTheEchoOfALineStays()
    {
        Open();
        var writer = new ChatWriter(Panel.mInputMsg, mostFaces: 1);
        Panel.mInputMsg.Value = "One";
        var line = writer.Compose(1)!;
        // The second press of two does not say it again.
        Assert.Null(writer.Compose(1));
        Panel.mInputMsg.Value += "Two";
        Assert.Equal("Two", writer.Compose(1));
        Panel.mInputMsg.Value += "Th";
        writer.ClearAfter(line);
        Assert.Equal("Th", Panel.mInputMsg.Value);
        // A line that was refused is written on.
        writer.Compose(1);
        Hands.Wait(2);
        Panel.mInputMsg.Value += "ree";
        Assert.Equal("Three", writer.Compose(1));
    }

    [Fact]
    public void ALineWithFacesAndAThingComesBackAndShowsItsTip()
    {
        Open();
        Player.Reward(new Pile(2061, 1));
        var gold = Player.Count(Money.Gold);
        Write("Look");
        // Of two things the later one is shown.
        string[] buttons = ["smile_go", "face9", "face26", "Items", "thing2061/mIconBg", "thing10071/mIconBg"];
        foreach (var button in buttons) Press(button);
        Assert.True(Panel.mInputMsg.IsSelected);
        Sight.Is("""
            Faces | (tab-sub-on) | Items | Packet | Share position
            (tab-sub-on) | All | Gear | Gems | Others
            (30800) | (31251) | (31172) | (31009)
            5 | 3 | 5 | 1
            """, Seen<ChatPicker>());
        Hear("A stranger's line leaves the draft alone");
        Press("Send");

        Assert.Matches(@"^Look#9\$#26\$\[\*\*\*=event:local_goodsTips_10071_1\]", Global.ShiJieChatList[^1].msg);
        Assert.Equal(("", gold - 10), (Panel.mInputMsg.Value, Player.Count(Money.Gold)));
        Assert.Equal(["9", "26"], ChatWriter.Recent);
        Assert.Contains("#9$#26$", Lines.AllRecieveMessage[^1]);
        Sight.Is("""
            All | A line costs | (money-gold) | 10
            (tab-sub-on) | World | World | Lin Yue [Dawn]
            (head_201_101)
            Alliance
            A stranger's line leaves the draft alone
            Nation
            Guild | [Frost] Lin Qingshan  | World
            (head_201_100)
            Look#9$#26$[Dumplings]
            Team
            Nearby
            On air
            System
            (switch-on)
            Following
            •
            (mood-3) | Send
            """, Seen<ChatPanelData>());
        TapLastLetter(Panel.ShownRows.Last().mMsg);
        Assert.Contains(JsonDB.Get_itemdefDB(10071)!._desp, Words);
    }

    [Fact]
    public void AnOfficersOwnLinesBearHisOfficeToo()
    {
        Command("/office 1");
        Session.CountryChat("Hear me", 0);
        Hands.Wait(0.5f);
        Assert.Equal(1, Global.CountryChatList[^1].country_officeId);
    }

    [Fact]
    public void ASharedPositionLeadsBack()
    {
        var (x, y) = (Player.X, Player.Y);
        Open();
        Write("On my way");
        foreach (var button in (string[])["smile_go", "Share position"]) Press(button);
        Assert.Equal("On my way", Panel.mInputMsg.Value);
        Press("close_go");
        Command("/go lanternford 60 70");
        Hands.Wait(1);
        TapLastLetter(Lines.ChatTextList[^1].Node.Get<Label>()!);
        Assert.True(Hands.WaitFor(() => Player.Distance(x, y) < 1.5f));
    }

    [Fact]
    public void WhatIsRefusedStaysInTheInputAlsoAfterClosing()
    {
        Open();
        Player.Pay(new Pile(Money.Gold, Player.Count(Money.Gold)));
        Write("Anybody?");
        Press("Team");
        Press("Send");
        Assert.Contains("You are not in a team.", Words);
        Press("World");
        Press("Send");
        Assert.Contains("Not enough Gold.", Words);
        UIManager.GetInstance().CloseAll();
        MsgDispatch.SendMsg(DataLibrary.ItemTipsViewData.CloseTips, null, true);
        Hands.Wait(0.3f);
        Open();
        Assert.Equal("Anybody?", Panel.mInputMsg.Value);
        Assert.Empty(Global.ShiJieChatList);

        Panel.mInputMsg.Value = "/help";
        Press("Send");
        Assert.Equal("", Panel.mInputMsg.Value);
    }

    [Theory]
    [InlineData("smile_go", "Items")]
    [InlineData("Send")]
    [InlineData("Team")]
    public void WhoeverPressesAButtonBesideHisEmptyLineStillWrites(params string[] buttons)
    {
        Open();
        Press("mInputMsg");
        foreach (var button in buttons) Press(button);
        Assert.True(Panel.mInputMsg.IsSelected);
    }

    /// <summary>Enter would tell everybody what he means for a friend, the loudspeaker or a packet.</summary>
    [Theory]
    [InlineData("friend_go")]
    [InlineData("horn")]
    [InlineData("smile_go", "packet_go")]
    public void WhoeverGoesToWriteElsewhereNoLongerWritesHere(params string[] buttons)
    {
        Command("/level 20");
        Open();
        Press("mInputMsg");
        foreach (var button in buttons) Press(button);
        Assert.False(Panel.mInputMsg.IsSelected);
    }

    [Fact]
    public void ALinkThatAPlayerTypedDoesNotActButTheSystemsDoes()
    {
        const string Link = "[url=event:local_1041_panel]Free jade[/url]";
        Hear(Link.Replace("url", "***"));
        TapLastLetter(Lines.ChatTextList[^1].Node.Get<Label>()!);
        Hands.Wait(1);
        TapLastLetter(Panel.ShownRows.Last().mMsg);
        Assert.DoesNotContain("Depot", Words);

        Player.Tell(new cNotifyAlert { lv = 10, msg = Link });
        Hands.Wait(0.5f);
        TapLastLetter(Panel.ShownRows.Last().mMsg);
        Assert.Contains("Depot", Words);
    }

    [Fact]
    public void AFloodKeepsTheLastRowsAndALockedListCountsThem()
    {
        Open();
        Press("lock");
        for (var i = 0; i < 250; i++) World.Server.World.Get<Chat>().ToWorld(Stranger, $"Line {i}");
        Hands.Wait(1);
        Assert.Equal((200, 36), (Global.ShiJieChatList.Count, Panel.ShownRows.Count()));
        Press("New lines: 250");

        var (last, view) = (Panel.ShownRows.Last(), Panel.mMsgItemListNew.Panel.Area);
        Assert.Equal("Line 249", last.mMsg.Text);
        Assert.Equal(view.Bottom, last.Node.LocalPosition.Y - last.Height, 1f);
    }

    [Fact]
    public void AnUntickedChannelStaysOffTheMainScreenAlsoAfterANewLogin()
    {
        Open();
        foreach (var button in (string[])["settings", "little_chat_world", "closeSpr", "close_go"]) Press(button);
        Hear("Before");
        Assert.Equal("Before", Global.ShiJieChatList[^1].msg);
        Assert.DoesNotContain("Before", Words);
        Player.Tell(new cNotifyGuildChat { ullRoleID = 7, name = "Mei", msg = "Supper" });
        Hands.Wait(0.3f);
        Assert.Contains("Supper", Lines.AllRecieveMessage[^1]);

        MsgDispatch.SendMsg(LocalMsgType.BACKSELECTCHAR);
        Assert.True(Hands.WaitFor(() => Hands.Buttons().Exists(button => button.Words == "Enter")));
        Press("Enter");
        Hands.Wait(5);
        Hear("After");
        Assert.Equal("After", Global.ShiJieChatList[^1].msg);
        Assert.DoesNotContain(Lines.AllRecieveMessage, line => line.Contains("After"));
    }

    [Fact]
    public void LoudspeakerLinesCostAndFollowEachOtherOnTheBanner()
    {
        Command("/give 19008 10");
        World.Server.World.Get<Chat>().Say(Stranger, Channel.Horn, "First");
        Open();
        Press("horn");
        Sight.Is("""
            Loudspeaker
            Everybody sees your words on a banner.
            Say something
            A line costs | (money-jade) | 10 | or one horn (you have 0) | (mood-3)
            (button-grey) | Cancel | Send
            """, Seen<ChatHornPanelData>());
        foreach (var button in (string[])["biaoQing_go", "face1", "face2", "face3", "face4", "face5"]) Press(button);
        Assert.Contains("At most 4 faces", Words);
        // The open picker goes first.
        Press("Cancel");
        Sight.Is("""
            Loudspeaker
            Everybody sees your words on a banner.
            #1$#2$#3$#4$
            A line costs | (money-jade) | 10 | or one horn (you have 0) | (mood-3)
            (button-grey) | Cancel | Send
            """, Seen<ChatHornPanelData>());
        Press("labapanel/send_go");

        var banner = Global.uiMsgReceive!.mChatHornItemData!;
        Assert.Equal(0, Player.Count(Money.Jade));
        Assert.EndsWith("First", banner.mMsgLab.Text);
        // The small notices make room for one line.
        var notices = Global.uiMsgReceive.mainPanelIconNotify!;
        Assert.Equal(35, notices.Lift);
        Assert.True(Hands.WaitFor(() => banner.mMsgLab.Text.EndsWith(": #1$#2$#3$#4$")));
        Assert.Equal(35, notices.Lift);
        Assert.True(Hands.WaitFor(() => !banner.Node.ActiveSelf, 11));
        Assert.Equal(0, notices.Lift);
        // Many of them would cover what the character does by himself.
        foreach (var icon in notices.otherGrid.Node.Children) icon.SetActive(true);
        notices.Reposition();
        Assert.True(notices.Lift > 40);
    }

    [Fact]
    public void ClipsOfTheChosenChannelPlayInTurnAlsoInAFullHistory()
    {
        var played = new List<string>();
        Lines.Listen<object>("GetSoundMsg_Key", clip => played.Add(BusParam.Get<string>(clip, "sounekey")!));
        Preferences.SetInt("little_chat_worldYunYin", 1);
        for (var i = 0; i < 200; i++) World.Server.World.Get<Chat>().ToWorld(Stranger, $"Line {i}");
        Hear("soundKey#4#a#");
        Hands.Wait(1);
        Hear("soundKey#1#b#");
        Hear("soundKey#8");
        Hands.Wait(1.5f);
        Assert.Equal(["a"], played);
        Assert.Equal(0, AudioManager.instance!.backgroundSource.Volume);
        Hands.Wait(4);
        Hear("soundKey#1#c#");
        Hands.Wait(1);
        Assert.Equal(["a", "b", "c"], played);
        // The second clip of the team need not wait for the first when it is tapped.
        Preferences.SetInt("little_chat_worldYunYin", 0);
        Preferences.SetInt("little_chat_duiwuYunYin", 1);
        foreach (var key in (string[])["d", "e"])
        {
            Player.Tell(new cNotifyGroupChat { ullRoleID = 7, name = "Mei", msg = $"soundKey#9#{key}#" });
        }
        Hands.Wait(2.5f);
        Lines.ChatTextList.Find(line => line.clip?.Key == "e")!.PlaySound();
        Hands.Wait(0.5f);
        Assert.Equal(["a", "b", "c", "d", "e"], played);
    }

    [Fact]
    public void OneChannelPlaysItsClipsByItselfAndOneIsSpokenTo()
    {
        Open();
        foreach (var button in (string[])["settings", "little_chat_worldYunYin", "little_chat_guojiaYunYin"]) Press(button);
        Sight.Is("""
            Chat Settings
            Shown on the main screen
            (tick-on) | World | (tick-on) | Alliance | (tick-on) | Nation | (tick-on) | Guild
            (tick-on) | Team | (tick-on) | Nearby | (tick-on) | On air | (tick-on) | System
            Voice clips that play by themselves
            (tick-off) | World | (tick-off) | Alliance | (tick-on) | Nation | (tick-off) | Guild
            (tick-off) | Team | (tick-off) | Nearby
            More
            (tick-off) | Listen in at login | (tick-on) | Show flying words
            """, Seen<ChatSelectData>());
        Press("closeSpr");
        Assert.Equal(NewChatType.Country, Global.mAutoChatSoundType);
        Press("inputType_go");
        Assert.False(CanTap(Panel.mKeyBoardType.Children[0]));
        Press("inputType_go");
        Write("By hand again");
        Assert.Equal("By hand again", Panel.mInputMsg.Value);
        Hear("soundKey#4#a#");
        Sight.Is("""
            World | Lin Yue [Dawn]
            (head_201_101) | •
            4"
            """, Panel.ShownRows.Last());
        Panel.ShownRows.Last().playSound();
        Assert.DoesNotContain("•", Sight.Of(Panel.ShownRows.Last()));
        Panel.ShownRows.Last().playSound();
        var waves = Panel.ShownRows.Last().voice.mSoundEffect_Icons;
        Assert.False(Hands.WaitFor(() => waves.Exists(wave => !wave.Node.ActiveSelf), 1));
        Press("close_go");

        Press("voice_go");
        Press("Alliance");
        Assert.Equal("Alliance", LittleChatPanelData.Instance!.channel_lbl.Text);
        Assert.Equal((int)UtilMainUISoundType.GroupCountries, Preferences.GetInt("LittleChatPanel_SoundType"));
    }

    [Fact]
    public void AHeldButtonRecordsForThirtySecondsAtMostAndNotForAMissingTeam()
    {
        var heard = new List<string>();
        Lines.Listen<object>("SoundRecording", recording => heard.Add(BusParam.Get<string>(recording, "type")!));
        Lines.Listen("EndSoundRecording", () => heard.Add("end"));
        var talk = new HoldToTalk(Lines, 1);
        talk.Begin(NewChatType.TEAM);
        talk.Begin(NewChatType.Country);
        Hands.Wait(31);
        Assert.Equal(["9", "end"], heard);
        talk.End();
        Assert.Equal(2, heard.Count);
    }

    [Fact]
    public void AlertsGoWhereLevelAndFlagsSay()
    {
        (int Lv, int Flags, int[] Tabs, bool Tip)[] cases =
        [
            (0, 0, [6], false), (100, 0, [], true), (100, 1, [6], true), (10, 0, [0], false), (10000, 13, [1, 0], false),
            (10000, 2, [4], false), (10000, 10, [6], false), (11, 4, [], false), (1000, 1, [], false), (999, 0, [6], true),
        ];
        ChatItemParam? entry = null;
        Lines.Listen<ChatItemParam>(ChatMessage.NewEntry, heard => entry = heard);
        foreach (var (lv, flags, tabs, tip) in cases)
        {
            entry = null;
            Lines.tipMess.Clear();
            Lines.ShowSystemMessage(new cNotifyAlert { lv = lv, flags = flags, msg = "News" });
            Assert.Equal($"{lv}/{flags} {string.Join(',', tabs)} {tip}",
                $"{lv}/{flags} {string.Join(',', entry?.showTypes ?? [])} {Lines.tipMess.Count > 0}");
        }

        Session.mMaxWarEmailNum = 2;
        foreach (var news in (string[])["one", "two", "a@b"]) Lines.ShowSystemMessage(new cNotifyAlert { lv = 20, flags = 2, msg = news });
        Global.uiMsgReceive!.LocalEmailInit();
        Assert.Equal(["0#two", "0#a＠b"], UIMsgReceive.mLocalEmail.Where(mail => mail.Length > 0));
    }

    [Fact]
    public void ATeamLineShowsAsABannerARepeatIsDroppedAndAWhisperIsKept()
    {
        var chat = World.Server.World.Get<Chat>();
        Player.Tell(new cNotifyGroupChat { ullRoleID = 7, name = "Mei", msg = "[FF0000]Run[-]" });
        Player.Tell(new cNotifyGroupChat { ullRoleID = 7, name = "Mei", msg = "[FF0000]Run[-]" });
        chat.ToOne(Stranger, Player, "Psst");
        Hands.Wait(1);
        Assert.Single(Global.DuiWuChatList);
        Assert.EndsWith("[Team] Mei: Run", StringHelper.RemoveColorStr(Ui.Root.GetBelow<BarrageTipsPanelView>()!.text_lbl.Text));
        Assert.Equal("Psst", Global.PrivateChatDic[Stranger.Role.Id].Single().msg);
        Assert.True(My.Character.mListPrivate[Stranger.Role.Id].isNew);
        Hands.Wait(4);
        Assert.False(UIManager.GetInstance().IsPanelDisplay(BarrageTipsPanelView.panelName));
        // Later it is news.
        Player.Tell(new cNotifyGroupChat { ullRoleID = 7, name = "Mei", msg = "[FF0000]Run[-]" });
        Hands.Wait(0.3f);
        Assert.Equal(2, Global.DuiWuChatList.Count);
        var place = Seen<BarrageTipsPanelView>().lane_tf.Position.X;
        Hands.Wait(4);
        Open();
        Player.Tell(new cNotifyGroupChat { ullRoleID = 7, name = "Mei", msg = "Stop" });
        Hands.Wait(0.3f);
        Assert.True(Seen<BarrageTipsPanelView>().lane_tf.Position.X > place, "It lies on the chat.");
    }

    [Fact]
    public void TheLittleChatOffersTheGuildsNewsAndATalkWithWhoIsNear()
    {
        Player.Tell(new cNotifyGuildChat { ullRoleID = 7, name = "Mei", title = 213, sex = 201, job = 102, msg = "Supper" });
        Hands.Wait(0.3f);
        // Whoever looks at another channel has not read it.
        LittleChatPanelData.Instance!.ShowChatPanel();
        Hands.Wait(1);
        Press("close_go", "guild_go");
        Sight.Is("""
            Guild | Mei [Leader]
            (head_201_102)
            Supper
            """, Panel.ShownRows.Single());
        // Nor is that news which he reads as it comes.
        Player.Tell(new cNotifyGuildChat { ullRoleID = 7, name = "Mei", msg = "It gets cold" });
        Hands.Wait(0.3f);
        Press("close_go");
        Player.Tell(new cResGuildChat { msg = "My own" });
        Hands.Wait(0.3f);
        Assert.Equal("My own", Global.GongHuiChatList[^1].msg);
        Assert.False(LittleChatPanelData.Instance!.guild_go.ActiveSelf || LittleChatPanelData.Instance.NPCTalkButton.ActiveSelf);

        foreach (var appears in (int[])[1, 0])
        {
            Tell(100, 3, new NpcContentSpace.S_C_ScoreBar { nAppear = appears, nScore = 30, nScoreMax = 120 });
            Assert.Equal(appears == 1, Words.Contains("30/120"));
        }
        Command("/go lanternford 60 78");
        Hands.Wait(1);
        Press("NPCTalkButton");
        Assert.NotNull(Ui.Root.GetBelow<NpcTalkPanelView>());
    }

    [Fact]
    public void TheChatLeadsToWhoSpokeToThePacketsAndToWhoIsOnTheAir()
    {
        Command("/level 30");
        Open();
        Hear("Hello");
        Press("World");
        var (tag, name) = (Panel.ShownRows.Last().mType, Panel.ShownRows.Last().mNameLabel);
        Assert.InRange(name.Node.LocalPosition.X - tag.Node.LocalPosition.X - tag.Width, 0, 12);
        Tap(Panel.ShownRows.Last().mIcon.Node);
        Hands.Wait(0.5f);
        Sight.Is("""
            Lin Yue
            (head_201_101) | (nation-1) | Lv 6 | Stranger
            Marriage | Single
            Details | Add friend
            Invite to team | Send flowers
            (button-grey) | Mark as enemy | (button-grey) | Block
            """, Seen<FriendAttributePanelView>());
        Press("node/close");
        // Of a friend it shows what is known by now: he has left, and belongs to the player's nation, so he can be whispered to.
        Player.Tell(new cResFriendChange
        {
            ullRoleID = Stranger.Role.Id, name = "Lin Yue", title = 100, level = 6, guildName = "Frost", countryId = Player.Role.Nation,
        });
        Hands.Wait(0.3f);
        Tap(Panel.ShownRows.Last().mIcon.Node);
        Hands.Wait(0.5f);
        Sight.Is("""
            Lin Yue
            (head_201_101) | (nation-2) | Lv 6 | Friend
            (light-grey)
            Guild | Frost
            Marriage | Single
            Whisper | Details
            Remove friend | Invite to team
            Send flowers | (button-grey) | Mark as enemy
            (button-grey) | Block
            """, Seen<FriendAttributePanelView>());
        Press("node/close");
        Press("System");
        Assert.EndsWith("\nChoose a channel on the left to write.", Sight.Of(Panel));
        Press("On air");
        Hands.Wait(1);
        Assert.Matches(@"^All \| On air: \w+ \w+ \| \d+\n", Sight.Of(Panel));
        Write("Well sung");
        Press("Send");
        Assert.Contains(Global.ZhuBoChatList, line => line.msg == "Well sung");
        (string Tab, string Button, Func<Component> Page)[] ways =
        [
            ("On air", "gift_go", Seen<SendGiftsPanelView>), ("On air", "rank_go", Seen<GuardianPanelView>),
            ("World", "sendPacket_go", Seen<SendRedPacketSelectPanelView>),
        ];
        foreach (var (tab, button, page) in ways)
        {
            UIManager.GetInstance().CloseAll();
            Hands.Wait(0.3f);
            Open();
            Press(tab);
            Hands.Wait(0.5f);
            Press(button);
            Assert.NotNull(page());
        }
        UIManager.GetInstance().CloseAll();
        Hands.Wait(0.3f);
        Press("View");
        Assert.Contains("(lock)", Sight.Of(LittleChatPanelData.Instance!));
    }

    [Fact]
    public void TheQuickThingShowsItsTipWhileThereIsNoneAndIsUsedOnceThereIs()
    {
        const int drum = 2061;
        var about = JsonDB.Get_itemdefDB(drum)!._desp;
        Press("medicine_go/medicine");
        Assert.Contains(about, Words);
        UIManager.GetInstance().CloseAll();
        MsgDispatch.SendMsg(DataLibrary.ItemTipsViewData.CloseTips, null, true);

        Command("/level 50");
        Player.Reward(new Pile(drum, 2));
        Hands.Wait(0.3f);
        Assert.Equal("2", LittleChatPanelData.Instance!.medicineNum_lbl.Text);
        Press("medicine_go/medicine");
        Assert.DoesNotContain(about, Words);
        Assert.NotNull(Ui.Root.GetBelow<SummonUsePanelView>());
    }

    [Fact]
    public void ALogicOfScriptsHearsAllThatThePanelWasOpenedWith()
    {
        object? heard = null;
        Lines.Listen<object?>("ChatPanel_QXUIInit", opening => heard = opening);
        var scripts = HotInterface.ScriptClasses;
        HotInterface.ScriptClasses = name => name.EndsWith("ChatPanelLogic", StringComparison.Ordinal) ? new object() : scripts?.Invoke(name);
        try
        {
            UIManager.OpenPanel(ChatMessage.PanelName, new Dictionary<string, object> { ["text"] = "Anybody?" });
            Hands.Wait(0.5f);
        }
        finally
        {
            HotInterface.ScriptClasses = scripts;
        }
        Assert.Equal(("Anybody?", Panel, null), (BusParam.Get(heard, "text"), BusParam.Get(heard, "data"), BusParam.Get(heard, "way")));
    }

    [Fact]
    public void WhatIsWrittenToNationOrAllianceGoesThere()
    {
        var heard = new List<BinaryMessage>();
        World.Server.Heard += heard.Add;
        Open();
        foreach (var channel in (string[])["Nation", "Alliance"])
        {
            Press(channel);
            Write($"To our {channel}");
            Press("Send");
        }
        Assert.Equal("To our Nation", Assert.Single(heard.OfType<cReqCountryChat>()).msg);
        Assert.Equal("To our Alliance", Assert.Single(heard.OfType<cReqCountryAllyChat>()).msg);
    }

    private void Open() => Press("chat");

    private void Press(string button)
    {
        Hands.Tap(button);
        Hands.Wait(0.6f);
    }

    private void Write(string text)
    {
        Hands.Tap("mInputMsg");
        Hands.Type(text);
    }

    private void Hear(string text)
    {
        World.Server.World.Get<Chat>().ToWorld(Stranger, text);
        Hands.Wait(0.3f);
    }

    private void TapLastLetter(Label label)
    {
        var place = Ui.Camera.WorldToScreen(label.Node.ToWorld(new Vector3(label.BoxOf(label.LetterCount - 1).Centre, 0)));
        Hands.Tap(new Vector2(place.X, Ui.Pixels.Y - place.Y));
        Hands.Wait(1);
    }
}
