using Lantern.Engine;
using Lantern.Practice;
using Lantern.Tests.Practice;

namespace Lantern.Tests;

public sealed class ChangesTests : MainScreen
{
    private const int NameCard = 1013;

    private static ChangeNamePanelData? Panel => ChangeNamePanelData.instance.OrNull();

    [Fact]
    public void ARenameIsPaidInOneKindOfJadeAndOnlyForAFreeName()
    {
        (Player.Role.Money[Money.Jade], Player.Role.Money[Money.BoundJade]) = (0, 0);
        Player.Reward(new Pile(Money.Jade, 49), new Pile(Money.BoundJade, 49));
        var own = Player.Name;
        World.Server.World.Get<Teams>().Make(Player);
        Ask("Su Lan");
        Assert.Contains("Recharge now?", Words);
        Hands.Tap("Cancel");

        Player.Reward(new Pile(Money.Jade, 1));
        foreach (var name in new[] { World.Server.World.Players.First(player => player.IsCompany).Name, "[ff0000]Su", " Su" })
        {
            Ask(name);
            Confirm();
            Assert.Equal((own, 50), (My.Character.mName, Player.Count(Money.Jade)));
        }
        Ask("Su Lan");
        Confirm();
        Assert.Equal(("Su Lan", 0, 49), (My.Character.mName, Player.Count(Money.Jade), Player.Count(Money.BoundJade)));
        // By his name he is known as the leader of his team.
        Assert.True(Hands.WaitFor(() => Session.mGroupMemberList.Single().name == "Su Lan", 2));
    }

    [Fact]
    public void ADemandedRenameEndsOnlyWithANewName()
    {
        Command("/rename");
        Hands.Wait(1);
        UIManager.GetInstance().CloseAllCommon();
        Assert.False(CanTap(Panel!.close_btn) || Panel.price_go.ActiveSelf);
        Sight.Is("""
            A New Name
            Choose the name that you will go by, up to 12 letters.
            Enter a name
            Rename
            """, Panel);
        Tap(Panel.range_btn);
        Assert.NotEmpty(Panel.mInput.Value);
        Ask(Player.Name);
        Assert.Contains("already has this name", Panel!.note_lbl.Text);
        Ask("A name much too long");
        Assert.Null(Panel);
        Assert.Equal("A name much", My.Character.mName);

        // The next one has its price again.
        (Player.Role.Money[Money.Jade], Player.Role.Money[Money.BoundJade]) = (0, 0);
        ToServer.change_name.ChangeCharacterName(new() { newName = "Su Lan", tp = 1 });
        Hands.Wait(0.5f);
        Assert.Equal("A name much", My.Character.mName);
    }

    [Fact]
    public void ANameCardIsTakenWithTheNewNameAndNothingIsFreeWithoutOne()
    {
        var own = Player.Name;
        ToServer.change_name.ChangeCharacterName(new() { newName = "Su Lan", tp = 2 });
        Hands.Wait(0.3f);
        Command($"/give {NameCard} 1");
        // In capitals his own name is a new one.
        foreach (var (name, cards) in new[] { (own, 1), (own.ToUpperInvariant(), 0) })
        {
            Assert.Equal(own, Player.Name);
            Session.BagUseItem(RoleMsgData.GetGaiMingKa()!.mPosition, NameCard, 1, 0, 0);
            Hands.Wait(1);
            Ask(name);
            Assert.Equal((name, cards), (Player.Name, Player.Count(NameCard)));
            Assert.Null(Panel);
        }
    }

    [Fact]
    public void ANewSchoolBringsItsFigureWheelAndWeaponAndPaysTheSkillsBack()
    {
        Command("/level 10");
        // Its second and its third level.
        Player.Role.Skills[5].Level = 3;
        const int back = 30 + 55;
        var (potential, sword, body) = (Player.Count(Money.Potential), Player.Role.Items[UtilEquipPos.Weapon].Type, Body());
        (Player.Role.Money[Money.Jade], Player.Role.Money[Money.BoundJade]) = (0, 0);
        Player.Reward(new Pile(Money.BoundJade, 300));

        // A full bag has no room for the sword that he could no longer hold.
        var full = World.Server.World.Get<Bags>().Bag(Player).Places.Where(place => !Player.Role.Items.ContainsKey(place)).ToList();
        foreach (var place in full) Player.Role.Items[place] = new Item { Type = NameCard };
        ToServer.misc.ChangeJobOfCharacter(new() { newJob = 102 });
        Hands.Wait(0.5f);
        Assert.Equal((100, 300), (My.Character.mJob, Player.Count(Money.BoundJade)));
        foreach (var place in full) Player.Role.Items.Remove(place);

        UIManager.OpenPanel(SwitchJobPanelData.PanelName);
        Hands.Wait(1);
        // Every school has men and women.
        Assert.Equal(My.Character.mGender, Seen<SwitchJobPanelData>().ui3DModel!.GetCacheUIModelData!.gender);
        Hands.Tap("Spirit Staff");
        Assert.Equal("word-spirit-staff", Ui.Root.GetBelow<SwitchJobPanelData>()!.job_spr.SpriteName);
        Sight.Is("""
            Change School
             From afar, elements
            (job-100) | (word-spirit-staff)
            (job-102) | The wind owes you a favour. Asks fire, ice and thunder for help, and says please.
            Swordsman
            (job-101) | Damage | ★★★★☆
            Survival | ★★☆☆☆
            Twin Blades | Control | ★★★★★
            <51001>
            (job-102) | Skills
            (row-on)
            Spirit Staff | (31444) | (31448) | (31450) | (31447)
            (job-103) | (money-jade-bound) | 200
            Great Blade | Join this school
            """, Seen<SwitchJobPanelData>());
        var skill = Ui.Root.GetAllBelow<skillItemView>(inactive: false)[0].kuang_go;
        Tap(skill);
        Hands.Wait(0.3f);
        Sight.Is("""
            Lotus Bloom
            A lotus opens under your feet and pushes for 150% damage.
            """, Seen<SwitchJobPanelData>().skillTip_go);
        Tap(skill);
        Hands.Wait(0.3f);
        Hands.Tap("Great Blade");
        Hands.Wait(0.6f);
        Sight.Is("""
            Change School
             Close combat, heavy
            (job-100) | (word-great-blade)
            (job-103) | One swing is enough. Slow to anger, slow to start, impossible to stop.
            Swordsman
            (job-101) | Damage | ★★★★☆
            Survival | ★★★★☆
            Twin Blades | Control | ★★☆☆☆
            <51001>
            (job-102) | Skills
            Spirit Staff | (31465) | (31462) | (31469) | (31466)
            (job-103) | (money-jade-bound) | 200
            (row-on)
            Great Blade | Join this school
            """, Seen<SwitchJobPanelData>());
        Hands.Tap("Spirit Staff");
        Hands.Tap("Join this school");
        Hands.Wait(0.5f);
        Confirm();
        Assert.Equal((102, potential + back), (My.Character.mJob, Player.Count(Money.Potential)));
        // Automatic battle asks for these: the ticks of its page stay with their places.
        Assert.Contains(JsonDB.Get_jobskilldefDB(102)!._skill1, SkillUtil.autoSkillStateDic.Keys);
        Assert.Equal((1, 22001), (Player.Count(sword), My.Character.mItems[UtilEquipPos.Weapon].mTypeID));
        Assert.All(My.Character.mSkills.Keys, skill => Assert.InRange(skill, 201, 212));
        Assert.All(Ui.Root.GetBelow<RotaryContrillerView>()!.ButtonTrans, button => Assert.True(button.ButtonID is 0 or > 200));
        Assert.NotEqual(body, body = Body());

        Session.LuaMsg("misc", 113, "");
        Hands.Wait(1);
        Assert.NotEqual(body, body = Body());

        // The jade is spent.
        ToServer.misc.ChangeJobOfCharacter(new() { newJob = 100 });
        Session.LuaMsg("misc", 113, "");
        Hands.Wait(1);
        Assert.Equal(body, Body());

        static (int, int) Body() => (DisplayMap.mTarget!.mGhostJob, DisplayMap.mTarget.mGender);
    }

    [Fact]
    public void WhoStandsNearSeesTheNewNameSexAndSchool()
    {
        var other = new Visitor(World.Server).Enter("Bai Mo");
        var id = other.Player.Id;
        other.Player.Reward(new Pile(Money.Jade, 1000));
        Hands.Wait(3);
        Assert.Equal(("Bai Mo", 100, UtilSexType.man), Seen());

        other.Say("misc", 113);
        other.Say("misc", 114, new Misc.c_s_changeJob { newJob = 102 });
        other.Say("change_name", 100, new ChangeName.c_s_change_name { newName = "Bai Lian", tp = 1 });
        Hands.Wait(3);
        Assert.Equal(("Bai Lian", 102, UtilSexType.woman), Seen());

        (string, int, int) Seen()
        {
            var body = DisplayMap.mLayerMid!.mObjs.OfType<Player3D>().Single(one => one.mID == id);
            return (body.Record!.mName, body.mGhostJob, body.mGender);
        }
    }

    private void Ask(string name)
    {
        if (!Panel) UIManager.OpenPanel(ChangeNamePanelData.PanelName);
        Hands.Wait(0.5f);
        Panel!.mInput.Value = name;
        Panel.OnChange();
        Panel.mInput.Value = Panel.mInput.Value.TrimEnd();
        Tap(Panel.sure_btn);
        Hands.Wait(0.5f);
    }

    private void Confirm()
    {
        Hands.Tap("OK");
        Hands.Wait(1);
    }
}
