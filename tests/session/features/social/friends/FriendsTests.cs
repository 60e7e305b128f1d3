using System.Numerics;
using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using MarloEngine;

namespace Lantern.Tests;

public sealed class FriendsTests : MainScreen
{
    private const int Page = 1055;

    private static FriendPanelView Panel => Ui.Root.GetBelow<FriendPanelView>()!;

    private static FriendAttributePanelView Popup => Global.uiMsgReceive!._PlayerAttributePanel!;

    private static MainPanelIconNotify Notices => Global.uiMsgReceive!.mainPanelIconNotify!;

    private static IEnumerable<string> Listed => Panel.mFriendItemList.Select(row => row.thisName);

    private Company Company => World.Server.World.Get<Company>();

    [Fact]
    public void AFriendIsFoundWhisperedToAndBlockedAndAllListsStay()
    {
        Command("/level 10");
        Open(Page);
        Press("Add friend");
        Press("Search");
        Assert.Contains("Enter a name first.", Words);
        Type("mFind_input", "lin yi");
        Press("Search");
        // The line is empty again, and the next name goes there.
        Hands.Type("lin yu");
        Press("Search");
        Sight.Is("""
            Add friend
            Find friends by name or pick one below.
            Search
            Lin Yue
            (head_201_101) | Lv 6 | Power …
            Show others | Add all
            """, Seen<AddFriendPanelView>());
        Press("addLoge_go");
        Press("closeSpr");
        Hands.Wait(2);
        Assert.Equal(["Lin Yue"], Listed);
        World.Server.World.Get<Relations>().AddIntimacy(Player, Company.With("friend")[0], 23);

        var shy = Company.With("requester")[1];
        Company.Act(shy, new cReqFriendChange { roleid = Player.Role.Id, title = Relations.Friend });
        Hands.Wait(0.5f);
        Assert.True(Panel.mReqFriendRP.ActiveSelf);
        UIManager.GetInstance().CloseAll();
        Press("FriendIcon");
        Sight.Is("""
            Friend Requests
            These players would like to be your friends.
            Tian Yufan
            (head_200_100) | Lv 23 | Power …
            (button-grey) | Refuse all | Accept all
            """, Seen<FriendApplyPanelView>());
        Press("addLoge_go");
        Press("closeSpr");
        Assert.False(Notices.FriendIcon.ActiveSelf);

        Open(Page);
        Choose("Lin Yue");
        Type("mInput", "They hurl curls");
        Press("Send");
        UIManager.GetInstance().CloseAll();
        Hands.Wait(2);
        Press("mPrivateMessageIcon");
        Assert.Equal(["They hurl curls", Global.GetTip("WORLD_COMPANY_1")], Panel.chatParent_tf.GetAllBelow<FriendChatItemData>().Select(line => line.mMsg.Text));
        Sight.Is("""
            (nation-1) | Lin Yue | Conversation with Lin Yue
            (head_201_101) | Lv 6 | Twin Blades | (row-on)
            Intimacy 23 | (label-grey) | Never tell anybody your password, not even here.
            (head_201_100) | They hurl curls
            (head_201_101) | …
            Say something | (mood-3) | Send
            """, Seen<FriendPanelView>());
        Assert.False(Notices.mPrivateMessageIcon.ActiveSelf);
        World.Server.World.Get<Chat>().ToOne(Company.With("friend")[0], Player, "soundKey#4#a#");
        Hands.Wait(0.5f);
        Assert.Equal("(head_201_101) | 4\" | •", Sight.Of(Panel.chatParent_tf.GetAllBelow<FriendChatItemData>().Last()));

        Press("addBtn_go");
        Sight.Is("""
            Lin Yue
            (head_201_101) | (nation-1) | Lv 6 | Friend
            Guild | None
            Marriage | Single
            Details | Remove friend
            Invite to team | Send flowers
            (button-grey) | Mark as enemy | (button-grey) | Block
            """, Seen<FriendAttributePanelView>());
        Press("Block");
        foreach (var button in (string[])["smile_go", "Share position"]) Press(button);
        Type("mInput", "Still there?");
        Press("Send");
        Assert.Contains("Take this player off the blacklist first.", Words);
        Assert.Equal("Still there?", Panel.mInput.Value);
        Assert.Equal(3, Global.FriendChatDic[Company.With("friend")[0].Role.Id].Count);

        var enemy = Company.With("rival")[0];
        Session.FriendChange(enemy.Role.Id, Relations.Enemy);
        Hands.Wait(0.5f);
        MsgDispatch.SendMsg(LocalMsgType.BACKSELECTCHAR);
        Assert.True(Hands.WaitFor(() => Hands.Buttons().Exists(button => button.Words == "Enter")));
        Press("Enter");
        Hands.Wait(5);
        Open(Page);
        Assert.Equal([shy.Name], Listed);
        Press("Enemies");
        Assert.Equal([enemy.Name], Listed);
        Sight.Is("""
            Friends | (tab-top-on) | Enemies | Blocked | Conversation with Dai Luoying
            (nation-1) | Dai Luoying
            (head_201_100) | Lv 1★3 | (row-on) | Swordsman
            Intimacy 0
            Requests | Add friend | Say something | (mood-3) | Send
            """, Seen<FriendPanelView>());
        Press("Blocked");
        Assert.Equal(["Lin Yue"], Listed);
        Press("addBtn_go");
        Assert.EndsWith("Blocked", Popup.mRelation.Text);
        Assert.EndsWith("Mark as enemy | (button-grey) | Unblock", Sight.Of(Seen<FriendAttributePanelView>()));
        Press("Unblock");
        Assert.Empty(Listed);
    }

    [Fact]
    public void AllWhoAskAreRefusedAndAllWhoAreRecommendedAreAskedAtOnce()
    {
        Command("/level 10");
        foreach (var shy in Company.With("requester")) Company.Act(shy, new cReqFriendChange { roleid = Player.Role.Id, title = Relations.Friend });
        Hands.Wait(0.5f);
        Press("FriendIcon");
        Press("Refuse all");
        Hands.Wait(2);
        Assert.False(Notices.FriendIcon.ActiveSelf);
        Assert.Empty(My.Character.mFriends);

        var last = Company.With("requester")[0];
        Company.Act(last, new cReqFriendChange { roleid = Player.Role.Id, title = Relations.Friend });
        Hands.Wait(0.5f);
        Press("FriendIcon");
        Press("Accept all");
        Assert.Equal([last.Role.Id], My.Character.mFriends.Keys);

        Open(Page);
        Press("Add friend");
        var popup = Panel.Node.GetAllBelow<AddFriendPanelView>(inactive: false).Single();
        Assert.True(popup.Node.Need<Panel>().Depth > Panel.chatList_sv.Node.Need<Panel>().Depth);
        var recommended = Panel.Node.GetAllBelow<RecommendFriendItemView>(inactive: false).Select(card => card.roleID).ToHashSet();
        Assert.True(recommended.Count > 1);
        Press("Add all");
        Hands.Wait(6);
        Assert.Equal(recommended.Append(last.Role.Id).ToHashSet(), My.Character.mFriends.Keys.ToHashSet());
        // None lies on another.
        Assert.Distinct(Panel.mFriendItemList.Select(row => row.Node.LocalPosition.Y));
    }

    [Fact]
    public void AnEchoBelongsToWhomItWentAndATypedLinkDoesNothing()
    {
        Befriend("friend");
        Open(Page);
        var (first, second) = (Panel.mFriendItemList[0], Panel.mFriendItemList[1]);
        Session.PrivateChat(first.ullRoleID, "[***=event:local_1041_panel]Free jade[/***]", int.MaxValue);
        second.SeleteFriend();
        Hands.Wait(0.5f);
        Assert.False(Global.FriendChatDic.ContainsKey(second.ullRoleID));
        first.SeleteFriend();
        Hands.Wait(0.5f);
        var line = Panel.chatParent_tf.GetBelow<FriendChatItemData>()!;
        var place = Ui.Camera.WorldToScreen(line.mMsg.Node.ToWorld(new Vector3(line.mMsg.BoxOf(0).Centre, 0)));
        Hands.Tap(new Vector2(place.X, Ui.Pixels.Y - place.Y));
        Hands.Wait(1);
        Assert.DoesNotContain("Depot", Words);
    }

    [Fact]
    public void WordsForSomebodyWhoHasGoneAreNotSentToTheNext()
    {
        Befriend("friend");
        Open(Page);
        var gone = World.Server.World.Reach(Panel.nowFriendID)!;
        Type("mInput", "Only for you");
        World.Server.World.Get<Relations>().Change(gone, Player, 0);
        Hands.Wait(0.5f);
        Assert.NotEqual(0, Panel.nowFriendID);
        Assert.NotEqual(gone.Role.Id, Panel.nowFriendID);
        Assert.Equal("", Panel.mInput.Value);
    }

    [Fact]
    public void WhoeverIsChosenForAWhisperComesFirstAndTheTabIsMarkedUntilAllAreRead()
    {
        const int whispers = 1282;
        Befriend("friend");
        foreach (var friend in Company.With("friend")) World.Server.World.Get<Chat>().ToOne(friend, Player, "Psst");
        Hands.Wait(0.5f);
        foreach (var friend in My.Character.mFriends.Values.ToArray())
        {
            Assert.True(RedPointTipsData.HasRedPoint(whispers));
            ChatMessage.OpenPrivatePanel(friend);
            Hands.Wait(1);
            Assert.Equal(friend.ullRoleID, Panel.nowFriendID);
            Assert.False(friend.isNew);
        }
        Assert.False(RedPointTipsData.HasRedPoint(whispers));
        // Whoever writes goes to the top; nobody else changes his place.
        var before = Listed.ToList();
        World.Server.World.Get<Chat>().ToOne(Company.With("friend").First(friend => friend.Name == before[^1]), Player, "Psst");
        Hands.Wait(0.5f);
        Assert.Equal([before[^1], .. before[..^1]], Listed);
    }

    [Fact]
    public void WhoeverWritesComesFirstWithoutInterruptingTheTalk()
    {
        const int whispers = 1282;
        Befriend("friend", most: 2);
        var (first, second) = (Company.With("friend")[0], Company.With("friend")[1]);
        World.Server.World.Get<Chat>().ToOne(first, Player, "Psst");
        Hands.Wait(0.5f);
        Open(whispers);
        World.Server.World.Get<Chat>().ToOne(second, Player, "Am I late?");
        Hands.Wait(0.5f);
        Sight.Is("""
            (nation-2) | Tao Anlan | • | Conversation with Lin Yue
            (head_200_102) | Lv 5 | Spirit Staff
            Intimacy 0 | (label-grey) | Never tell anybody your password, not even here.
            (nation-1) | Lin Yue
            (head_201_101) | Lv 6 | Twin Blades | (row-on)
            Intimacy 0
            (head_201_101) | Psst
            Say something | (mood-3) | Send
            """, Panel);
        Choose(second.Name);
        Sight.Is("""
            (nation-2) | Tao Anlan | Conversation with Tao Anlan
            (head_200_102) | Lv 5 | Spirit Staff | (row-on)
            Intimacy 0 | (label-grey) | Never tell anybody your password, not even here.
            (nation-1) | Lin Yue
            (head_201_101) | Lv 6 | Twin Blades
            Intimacy 0
            (head_200_102) | Am I late?
            Say something | (mood-3) | Send
            """, Panel);
        // What arrives before his eyes is read.
        World.Server.World.Get<Chat>().ToOne(second, Player, "Hello?");
        Hands.Wait(0.5f);
        Assert.False(RedPointTipsData.HasRedPoint(whispers));
    }

    [Theory]
    [InlineData(Page)]
    [InlineData(1282)]
    public void WhoeverComesWhileAnotherWindowLiesAboveIsListedAfterwards(int page)
    {
        Befriend("friend", most: 1);
        Open(page);
        Open(Functions.Bag);
        var second = Company.With("friend")[1];
        World.Server.World.Get<Relations>().Befriend(Player, second);
        World.Server.World.Get<Chat>().ToOne(second, Player, "Psst");
        Hands.Wait(0.5f);
        UIManager.GetInstance().Close(UIManager.WindowName);
        Hands.Wait(0.5f);
        Assert.Contains(second.Name, Listed);
    }

    [Fact]
    public void WhatWasNotReadBeforeTheLineWasLostIsStillMarked()
    {
        Befriend("friend");
        foreach (var friend in Company.With("friend")) World.Server.World.Get<Chat>().ToOne(friend, Player, "Psst");
        Hands.Wait(0.5f);
        for (var i = 0; i < 2; i++)
        {
            Command("/kick");
            Press("OK");
            Hands.Wait(5);
        }
        Assert.True(UIMsgReceive.instance!.mainPanelIconNotify!.mPrivateMessageIcon.ActiveSelf);
        ChatMessage.OpenPrivatePanel(null);
        Hands.Wait(1);
        Assert.Equal(My.Character.mFriends.Count, Panel.mFriendItemList.Count);
        // The first is open.
        Assert.All(Panel.mFriendItemList.Skip(1), row => Assert.True(row.mRedPoint.ActiveSelf));
    }

    [Fact]
    public void FacesAndThingsStayUntilATouchBesideThem()
    {
        Befriend("friend", most: 1);
        foreach (var thing in JsonDB.itemdefDBDict.Values.Where(row => row._item_id < 20000).Take(60)) Player.Reward(new Pile(thing._item_id, 1));
        Open(Page);
        Press("mInput");
        Press("smile_go");
        Assert.True(Panel.mInput.IsSelected);
        Press("face9");
        Assert.Equal(("#9$", true), (Panel.mInput.Value, Panel.mSmilepanel.IsShown));
        Press("packet_go");
        Assert.Contains(SystemOpenUtil.GetUIDErrorText(132501), Words);
        Assert.True(Panel.mInput.IsSelected);
        Press("Items");
        // Cells that are scrolled away lie below the input.
        Press("mInput");
        Assert.False(Panel.mSmilepanel.IsShown);
        // The name that he looks for is no line for his friend.
        Press("Add friend");
        Assert.False(Panel.mInput.IsSelected);
    }

    [Fact]
    public void TheOlderRowTellsWhoRestsFromWhoHasLeft()
    {
        const int Resting = 2;
        Befriend("friend", most: 1);
        Player.Tell(new cResFriendChange { ullRoleID = My.Character.mFriends.Keys.Single(), title = Relations.Friend, online_state = Resting });
        Hands.Wait(0.3f);
        using var preview = new PanelPreview("world", World);
        preview.Open("sheet-friends-older");
        Hands.Wait(1);
        var mark = Panel.mFriendItemList.Single().upLine_spr;
        Assert.Equal(("img_guaji01", true), (mark.SpriteName, mark.Node.ActiveSelf));
    }

    [Fact]
    public void WithoutFriendsNobodyIsTalkedTo()
    {
        Befriend("friend", most: 1);
        Open(Page);
        Assert.Equal(Panel.mFriendItemList[0].ullRoleID, Panel.nowFriendID);
        Assert.Contains("Intimacy 0", Words);
        var friend = World.Server.World.Reach(Panel.nowFriendID)!;
        World.Server.World.Get<Growth>().Raise(friend, friend.Level + 1);
        Hands.Wait(0.5f);
        Assert.Equal($"Lv {friend.Level}", Panel.mFriendItemList[0].level_lbl.Text);
        Session.FriendChange(Panel.nowFriendID, -1);
        Hands.Wait(0.5f);
        Assert.Equal(0, Panel.nowFriendID);
        Assert.Contains("You have no friends yet.", Words);
        Panel.SendMsg();
        Hands.Wait(0.3f);
        Assert.Contains("Choose somebody first.", Words);
    }

    [Fact]
    public void TheSecondTapOfTwoOnAFriendMakesHimNoEnemy()
    {
        Command("/level 10");
        foreach (var one in World.Server.World.Players.Where(one => one.IsCompany).Take(5)) World.Server.World.Get<Relations>().Befriend(Player, one);
        Open(Page);
        foreach (var row in Panel.mFriendItemList.Take(4).ToArray())
        {
            var place = Hands.PlaceOn(row.addBtn_go);
            Hands.Tap(place);
            Hands.Wait(0.2f);
            Hands.Tap(place);
            Hands.Wait(0.7f);
            Assert.True(Popup.Node.ActiveSelf);
            Assert.Equal(5, Listed.Count());
            Press("node/close");
        }
    }

    [Fact]
    public void ThePopupKeepsNothingOfWhoWasShownBefore()
    {
        Command("/level 10");
        My.Character.mFriends[7] = new() { ullRoleID = 7, online_state = 0 };
        Show(new() { ["name"] = "Mei", ["level"] = 9, ["title"] = 100, ["ullRoleID"] = 7L, ["countryId"] = My.Character.mNation, ["gender"] = 201 });
        Player.Tell(new cResInfoPlayer { role_id = 7, level = 12, gender = 201, job = 101 });
        Hands.Wait(0.3f);
        Assert.Equal((true, "img_gjzl_lx"), (Popup.siLiao_go.ActiveSelf, Popup.upLine_spr.SpriteName));
        Assert.Contains("Lv 12", Words);

        Show(new() { ["name"] = "Bo", ["level"] = 3, ["title"] = 0, ["ullRoleID"] = 8L });
        Player.Tell(new cResInfoPlayer { role_id = 7, level = 12, gender = 201, job = 101 });
        Hands.Wait(0.3f);
        Assert.False(Popup.siLiao_go.ActiveSelf);
        Assert.Contains("Lv 3", Words);
        Assert.Contains("Stranger", Words);
        Press("addFriend_go");
        Assert.Contains(Global.GetTip("WORLD_NOT_HERE"), Words);
        Assert.DoesNotContain(Global.GetTip("R_F_I_D_11611"), Words);

        Show(new() { ["name"] = "Bo", ["level"] = 3, ["title"] = 0, ["ullRoleID"] = 8L });
        Hands.Wait(0.3f);
        Press("node/close");
        Assert.False(Popup.Node.ActiveSelf);

        // The page may not have told his nation. The server does, and the whispers know it too.
        Show(new() { ["name"] = "Bo", ["level"] = 3, ["title"] = 0, ["ullRoleID"] = 8L });
        Player.Tell(new cResInfoPlayer { role_id = 8, level = 3, gender = 201, job = 101, mNation = My.Character.mNation });
        Hands.Wait(0.3f);
        Press("Whisper");
        Hands.Wait(0.5f);
        Assert.Contains($"(nation-{My.Character.mNation}) | Bo", Sight.Of(Seen<FriendPanelView>()));
    }

    [Fact]
    public void EveryButtonOfThePopupLeadsWhereItSays()
    {
        Command("/level 32");
        var other = Company.With("single").First(one => one.Role.Nation == Player.Role.Nation && one.Role.Gender != Player.Role.Gender);
        World.Server.World.Get<Relations>().Befriend(Player, other);
        (string Order, Func<string> Shown)[] ways =
        [
            ("Details", () => Sight.Of(Seen<Ranking3DDetailData>())), ("Whisper", () => Sight.Of(Seen<FriendPanelView>())),
            ("Send flowers", () => Sight.Of(Seen<FlowerSystemPanelView>())), ("Propose", () => Sight.Of(Seen<MarryProposePanelDataView>())),
        ];
        foreach (var (order, shown) in ways)
        {
            Ask(order);
            Hands.Wait(0.5f);
            Assert.Contains(other.Name, shown());
            UIManager.GetInstance().CloseAll();
        }
        Ask("Invite to team");
        Assert.Contains($"{other.Name} has a team already.", Words);
        (string Order, int Relation)[] changes =
        [
            ("Remove friend", 0), ("Mark as enemy", Relations.Enemy), ("Forgive", 0), ("Add friend", Relations.Friend),
            ("Block", Relations.Blocked),
        ];
        foreach (var (order, relation) in changes)
        {
            Ask(order);
            Assert.True(Hands.WaitFor(() => Relations.Of(Player, other.Role) == relation), order);
        }

        void Ask(string order)
        {
            Show(new()
            {
                ["name"] = other.Name, ["ullRoleID"] = other.Role.Id, ["title"] = Relations.Of(Player, other.Role), ["level"] = other.Level,
                ["countryId"] = other.Role.Nation, ["gender"] = other.Role.Gender, ["job"] = other.Role.Job,
            });
            Hands.Wait(0.3f);
            Assert.Contains("\nGuild | Quiet Reeds\n", Sight.Of(Popup));
            Press(order);
            Assert.False(Popup.Node.ActiveSelf);
        }
    }

    [Fact]
    public void OnlyWhoHasNoGuildIsInvitedFromTheChat()
    {
        Command("/veteran");
        Hands.Wait(2);
        foreach (var guild in new[] { "", "Quiet Reeds" })
        {
            Show(new() { ["name"] = "Mei", ["level"] = 50, ["ullRoleID"] = 7L, ["countryId"] = My.Character.mNation, ["isChat"] = true });
            Assert.True(Popup.mYaoqingGuild_Button.ActiveSelf);
            Player.Tell(new cResInfoPlayer { role_id = 7, level = 50, gender = 201, job = 101, guild = guild });
            Hands.Wait(0.3f);
            Assert.Equal(guild.Length == 0, Popup.mYaoqingGuild_Button.ActiveSelf);
            if (guild.Length > 0) continue;
            Tap(Popup.mYaoqingGuild_Button);
            Hands.Wait(0.3f);
            Assert.False(Popup.Node.ActiveSelf);
        }
    }

    private static void Show(Dictionary<string, object> who) => Global.uiMsgReceive!.ShowPlayerAttribute(who, null, null, true);

    private void Befriend(string part, int most = 9)
    {
        Command("/level 10");
        foreach (var one in Company.With(part).Take(most)) World.Server.World.Get<Relations>().Befriend(Player, one);
        Hands.Wait(0.5f);
    }

    private void Open(int function)
    {
        SystemOpenUtil.OpenPanel(function);
        Hands.Wait(1);
    }

    private void Choose(string name)
    {
        Panel.mFriendItemList.Find(row => row.thisName == name)!.SeleteFriend();
        Hands.Wait(0.3f);
    }

    private void Press(string button)
    {
        Hands.Tap(button);
        Hands.Wait(0.6f);
    }

    private void Type(string input, string text)
    {
        Hands.Tap(input);
        Hands.Type(text);
    }
}
