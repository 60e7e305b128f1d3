using Lantern.Engine;
using LogicLibrary;
using MarloEngine;

namespace Lantern.Tests;

/// <summary>What the player chooses before the world is what he gets there.</summary>
public sealed class ChoosingTests : AtTheLogin
{
    [Fact]
    public void HeEntersAsHeChoseAndFindsServerAndCharactersAgain()
    {
        ChooseServer("5 · Stone Bridge");
        Sight.Is("""
            Film | News
            LANTERN
            a road of blades and mist
            (light-grey) | 5 · Stone Bridge | change server ›
            Enter the world
            Good roads begin with a good rest. | v …
            """, View<NewLoginData>());
        Tap("start_go");
        Name("");
        foreach (var button in new[] { "job_102_go", "girl_go", "weiNation_go", "l_go", "mangNation_go" }) Tap(button);
        Name("Lin Wan");
        Sight.Is("""
            Choose your road
            (word-spirit-staff)
            Swordsman | From afar | Elements
            Strong defence
            The wind owes you a favour.
            Twin Blades | Asks fire, ice and thunder for help, and says please.
            Fast
            (card-on) | Spirit Staff
            Elements | (nation-1) | (nation-2) | (nation-3) | (nation-4)(grey)
            Ember
            Great Blade
            Heavy | Land of the red clay. Rivers, kilns, loud songs.
            (button-grey) | All nations | Welcome gift
            (button-grey) | Back | Lin Wan | Begin
            <61003 50002>
            """, View<CharacterPanelView>());
        Assert.Equal(RoleOffer.Female, View<CharacterPanelView>().stage.ui3DModel.GetCacheUIModelData!.gender);
        Tap("create_go");
        Assert.True(Hands.WaitFor(() => InTheWorld));
        var me = Global.mInterClient!.mMainCharacter;
        // Left of the first nation is the last one that is open.
        Assert.Equal(("Lin Wan", 102, 201, 3), (me.mName, me.mJob, me.mGender, me.mNation));

        Global.FriendChatDic[-1] = [];
        MsgDispatch.SendMsg(LocalMsgType.BACKSELECTCHAR, null, true);
        Tap("New character");
        Name("Lin Wan");
        Tap("create_go");
        Reads("mC_L_10825");
        Tap("cards_go");
        Hands.Wait(0.5f);
        Sight.Is("""
            Where do you come from?
            (nation-flag-1) | (nation-flag-2) | (nation-flag-3) | (nation-flag-4)
            (card-on)
            Dawn | Frost | Ember | Thorn
            Welcome gift | Welcome gift | Welcome gift | (lock)
            Frost
            (nation-2)
            Land of the high pines. Mountains, tea, stubborn people.
            (button-grey) | Back | Join
            """, View<SelectNationPanelView>());
        Tap("Frost Welcome gift");
        Tap("enter_go");
        // Else the school is drawn by lot.
        Tap("job_100_go");
        Name("Mo Li");
        Tap("create_go");
        Assert.True(Hands.WaitFor(() => InTheWorld));
        Assert.Equal(2, Global.mInterClient!.mMainCharacter.mNation);
        // Her letters are not for him.
        Assert.False(Global.FriendChatDic.ContainsKey(-1));

        MsgDispatch.SendMsg(LocalMsgType.BACKSELECTCHAR, null, true);
        Assert.True(Hands.WaitFor(() => CanPress("Mo Li Lv 1")));
        var view = View<SelectRolePanelView>();
        view.itemList.Find(item => item.GetInfo()?.mName == "Mo Li")!.GetInfo()!.guild = "Night Lamps";
        Tap("Mo Li Lv 1");
        Hands.Wait(0.2f);
        Assert.Equal("Mo Li", Assert.Single(view.itemList, item => item.select_go.ActiveSelf).GetInfo()!.mName);
        Assert.EndsWith("Night Lamps", view.desc2_lbl.Text);
        Sight.Is("""
            Who goes on?
            (word-swordsman)
            Lin Wan | Close combat | Strong defence
            (head_201_102)
            (nation-3) | Lv | 1
            Frost
            Mo Li | (nation-flag-2) | School: Swordsman
            (head_200_100) | (card-on) | Guild: Night Lamps
            (nation-2) | Lv | 1
            New character
            (button-grey) | Back | Power | 152 | Enter
            <0>
            """, view);
        Tap("create_go");
        Assert.True(Hands.WaitFor(() => InTheWorld));
        Assert.Equal(("Mo Li", "5"), (Global.mInterClient!.mMainCharacter.mName, DisplayMap.mServerId));

        JsonDB.Get_global_configDB("NEED_MORE_ROLES_NO")!._var = "2";
        MsgDispatch.SendMsg(LocalMsgType.BACKSELECTCHAR, null, true);
        Assert.True(Hands.WaitFor(() => CanPress("Mo Li Lv 1")));
        Assert.False(CanPress("New character"));

        // The list marks the server where they are.
        Tap("return_go");
        Assert.True(Hands.WaitFor(() => CanPress("start_go")));
        Hands.Tap("changeServer_tf/plate");
        Hands.Wait(0.5f);
        Sight.Is("""
            Choose a Server
            Recommended | Your characters
            Servers 1-10 | (light-grey) | 5 · Stone Bridge
            Recommended
            1 · Lanternford | 4 · Mirror Lake
            6 · Spirit Gate
            Chosen | (light-grey) | 5 · Stone Bridge | Lively | (light-grey) | Quiet | Maintenance
            """, View<SelectListPanelData>());
        Tap("Servers 1-10");
        Hands.Wait(0.2f);
        Sight.Is("""
            Choose a Server
            Recommended
            1 · Lanternford | 2 · Mistfall
            Servers 1-10
            3 · Heron Water | 4 · Mirror Lake
            (light-grey) | 5 · Stone Bridge | 6 · Spirit Gate
            7 · Two Lanterns | 8 · High Pass
            Chosen | (light-grey) | 5 · Stone Bridge | Lively | (light-grey) | Quiet | Maintenance
            """, View<SelectListPanelData>());
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(4, false)]
    public void AServerThatIsHiddenIsListedForNobody(int flag, bool listed)
    {
        GameHttpManager.ServerInfoList![0].server_list.First(server => server.id == 5).flag = flag;
        Hands.Tap("changeServer_tf/plate");
        Tap("Servers 1-10");
        Hands.Wait(0.2f);
        Assert.Equal(listed, Hands.Buttons().Exists(button => button.Words.Contains("Stone Bridge")));
    }

    [Fact]
    public void TheChestOnANationOpensItsGifts()
    {
        Tap("start_go");
        Name("");
        Tap("weiNation_go");
        Hands.Tap("shuNation_go/gift");
        var view = View<CharacterPanelView>();
        Assert.Equal((2, true), (view.MNation, view.giftShow_go.Active));
        Assert.Single(view.giftItem_tf.GetAllBelow<PubItemView>());
        // The cards begin with the nation that he has chosen.
        Tap("cards_go");
        Tap("enter_go");
        Assert.Equal(2, view.MNation);
    }

    [Fact]
    public void AGirlIsOfferedAGirlsNameAndNoNameIsTooLong()
    {
        Tap("start_go");
        Name("");
        var view = View<CharacterPanelView>();
        Tap("girl_go");
        Hands.Tap("random_go");
        var names = JsonDB.name_libraryDBDict.Values.Select(row => row._t_femalelast);
        Assert.Contains(names, name => view.inputName.Value.EndsWith(name, StringComparison.Ordinal));
        Name(new string('o', 25));
        Assert.Equal(20, view.inputName.Value.Length);
    }

    [Fact]
    public void FromTheNationsTooBackLeavesTheCreation()
    {
        Tap("start_go");
        Name("");
        EndFilm();
        Tap("cards_go");
        Tap("return_go");
        Assert.True(Hands.WaitFor(() => CanPress("start_go")));
        EndFilm();
        Assert.False(UIManager.GetInstance().IsPanelDisplay("characterpanel"));

        // One that was begun at the login leads nowhere.
        void EndFilm()
        {
            MsgDispatch.SendMsg(LocalMsgType.PLAY_MOVIE_OVER, "movie1");
            Hands.Wait(0.5f);
            Assert.False(Global.uiMsgReceive!.loginController!.progressUIPanel!.ActiveSelf());
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheTerraceWaitsForHisFigureButNotForEver(bool comes)
    {
        Tap("start_go");
        Name("Lin Wan");
        Tap("create_go");
        Assert.True(Hands.WaitFor(() => InTheWorld));
        MsgDispatch.SendMsg(LocalMsgType.BACKSELECTCHAR, null, true);
        Assert.True(Hands.WaitFor(() => UIManager.GetInstance().IsPanelDisplay("selectrolepanel")));
        // This client has no models.
        Hands.Wait(2);
        var view = View<SelectRolePanelView>();
        Assert.False(view.stage.IsReady);
        if (comes) view.stage.ui3DModel.GetCacheUIModelData!.modelLoadAction!(0);
        Hands.Wait(comes ? 0.5f : 4);
        Assert.True(view.stage.IsReady);
    }

    [Fact]
    public void WhileTheWorldLoadsItsBarIsSeenBeforeThePicture()
    {
        Tap("start_go");
        Name("Lin Wan");
        Tap("create_go");
        var login = Global.uiMsgReceive!.loginController!;
        Assert.True(Hands.WaitFor(() => login.progressUIPanel!.ActiveSelf()));
        Assert.True(login.mBg.Node.Active && login.progressUIPanel!.Node.Need<Panel>().Depth > login.mBg.Depth);
    }

    [Fact]
    public void ScriptsHearOfEachStepAtTheLogin()
    {
        string[] steps =
        [
            "selectListPanel_Awake", "ServerItemLogic_Awake", "selectListPanel_Init", "selectListPanel_Start", "selectListPanel_OnDestroy",
            "BullentinLabel_Awake", "BullentinController_Init", "BullentinController_ShowDetail_Click", "BullentinController_Close",
            "BullentinController_OnDestroy", "NewLogin_Awake",
        ];
        var heard = new List<string>();
        foreach (var step in steps) MsgDispatch.AddListener(step, _ => heard.Add(step));
        ChooseServer("5 · Stone Bridge");
        Tap("news_go");
        Tap("Your first steps");
        Tap("closeSpr");
        UIMsgReceive.instance!.BackToLogin(true);
        Hands.Wait(1);
        Assert.Equal(steps.Order(), heard.Distinct().Order());
    }

    [Fact]
    public void ALongNoticeComesInPagesThatCutNoTag()
    {
        Tap("news_go");
        Tap("Your first steps");
        var view = View<BullentinControllerView>();
        Assert.Equal("Your first steps", view.title_lbl.Text);
        Sight.Is("""
            News
            Your first steps
            (tag-news)
            Forty lanterns are burning
            (tag-event)
            The clinic pays for Moonmint | Walk with W, A, S and D, … Your feet know the road.
            (tag-update)
            (row-on) | Your first steps
            (tag-notice)
            From the captain of the guard
            """, view);
        var first = string.Concat(Enumerable.Repeat("mist ", BullentinControllerLogic.PageLength / 5 - 1));
        view.CallMethodOneParam("SetOtherContent", first + "[FF0000]red[-][br]end");
        Hands.Wait(1);
        Assert.Equal([first, "[FF0000]red[-]\nend"], Hands.Words(view.content_sv.Node));
    }

    [Fact]
    public void WhoThinksBetterOfASecondCharacterIsBackAtHisFirst()
    {
        Tap("start_go");
        Name("Lin Wan");
        Tap("create_go");
        Assert.True(Hands.WaitFor(() => InTheWorld));
        MsgDispatch.SendMsg(LocalMsgType.BACKSELECTCHAR, null, true);
        Tap("New character");
        Name("");
        Tap("return_go");
        Assert.True(Hands.WaitFor(() => CanPress("New character")));
        Assert.False(UIManager.GetInstance().IsPanelDisplay("characterpanel"));
    }
}
