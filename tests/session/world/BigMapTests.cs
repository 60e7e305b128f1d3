using System.Numerics;
using InterMsg;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class BigMapTests : InTheWorld
{
    private const int Shoes = 1132;

    private static NpcMapPanelView Map => Shown<NpcMapPanelView>();

    [Fact]
    public void Everybody_in_town_has_a_point_and_no_name_covers_another()
    {
        Open();
        var names = Map.Node.GetAllBelow<MiniMapNpcPointData>(inactive: false).Select(point => (point.m_NameLab.Text, point.NameSize, At: point.Node.LocalPosition + point.m_NameLab.Node.LocalPosition)).ToList();
        Assert.Superset(new HashSet<string> { "Elder Wen", "Keeper Yu", "Reed Marsh" }, names.Select(name => name.Text).ToHashSet());
        Assert.DoesNotContain(names, one => names.Exists(other => other != one
            && MathF.Abs(one.At.X - other.At.X) < (one.NameSize.X + other.NameSize.X) / 2 && MathF.Abs(one.At.Y - other.At.Y) < one.NameSize.Y));
        Assert.Equal("Held by: Nobody", Map.guildName_lbl.Text);
    }

    [Fact]
    public void A_tap_on_another_land_walks_there_but_a_closed_land_stays_closed()
    {
        Open("World", "Wu", "The High Pass");
        Assert.Equal("lanternford", Map.curShowMapId);
        Tap("Mistfall Valley");
        Hands.Tap(OnPicture(60, 30));
        Hands.Wait(1);
        Hands.Press((Key)'m');
        Hands.Wait(0.5f);
        Assert.True(Shown<AutoActTipView>().objAutoGo.Active);
        AssertComesTo("mistfall", 60, 30, 40);
        Assert.False(Shown<AutoActTipView>().objAutoGo.Active);
    }

    [Theory]
    [InlineData("lanternford", false)]
    [InlineData("mistfall", false)]
    [InlineData("lanternford", true)]
    public void Two_taps_fly_there_for_one_pair_of_shoes(string land, bool atOnce)
    {
        var shoes = InterItemDef.GetItemNumInBag(Shoes);
        Open("Nation", JsonDB.Get_mapinfoDB(land)!._mapname);
        if (atOnce) Tap("makeSureFly_go");
        Hands.Tap(OnPicture(20, 20));
        Hands.Tap(OnPicture(20, 20));
        Hands.Wait(0.5f);
        if (!atOnce) Tap("sure_go");
        AssertComesTo(land, 20, 20, 2);
        Assert.Equal((shoes - 1, false), (InterItemDef.GetItemNumInBag(Shoes), DisplayMap.mIsCrossAuto));
    }

    [Fact]
    public void The_shoes_beside_the_road_end_it_at_once_and_the_ferryman_takes_him_on()
    {
        Command("/go lanternford 20 20");
        Open("Ferryman Gu", "close_go", "shoesFly_go");
        Hands.Wait(3);
        Tap("Mistfall Valley");
        AssertComesTo("mistfall", 56, 20);
    }

    [Fact]
    public void A_slain_boss_says_when_he_comes_back()
    {
        Command("/go mistfall 100 20");
        Open("Monsters");
        var row = Map.npcNameList.Single(row => row.mNpcName.StartsWith("Old Greyjaw"));
        Assert.Equal("Alive", row.state_lbl.Text);
        Game.Server.World.Get<Deaths>().Die(Player.Place!.Things.OfType<Monster>().Single(monster => monster.Name == "Old Greyjaw"), Player);
        Tap("People", "Monsters");
        Assert.Equal(("Dead", "2 min"), (row.state_lbl.Text, row.refreshTime_lbl.Text));
        Hands.Wait(124);
        Assert.Equal(("Alive", ""), (row.state_lbl.Text, row.refreshTime_lbl.Text));
    }

    [Fact]
    public void A_flight_with_a_bar_asks_the_server_before_and_after()
    {
        DisplayMap.mTarget!.Fly(new FlyParam("mistfall", 100, 20) { flyTime = 2 });
        Hands.Wait(1);
        Assert.InRange(Ui.Root.GetBelow<FlyProgress>()!.spriteFg.FillAmount, 0.3f, 0.6f);
        AssertComesTo("mistfall", 100, 20);
    }

    [Fact]
    public void A_button_of_a_transfer_list_follows_the_link_of_its_own_list()
    {
        var (list, other) = (new Node("list").Add<TransferControllerData>(), new Node("other").Add<TransferControllerData>());
        list.Init(0);
        other.Init(1);
        Command("/go lanternford 60 78");
        var elder = Player.Place!.Things.OfType<Person>().Single(person => person.Name == "Elder Wen");
        XmlDataParse.mInstance!.mCurNpcID = (int)elder.Id;
        var answers = 0;
        list.Listen((int)InterProtocol.S_C_NPCProtoTalk, () => answers++);
        other.ClickToFly(new Node("npc_100"));
        Hands.Wait(0.5f);
        Assert.Equal(0, answers);
        list.ClickToFly(new Node("npc_100"));
        Hands.Wait(0.5f);
        Assert.Equal(1, answers);
    }

    private void Open(params string[] buttons)
    {
        Hands.Press((Key)'m');
        Hands.Wait(0.5f);
        Tap(buttons);
    }

    private void Tap(params string[] buttons)
    {
        foreach (var button in buttons)
        {
            Hands.Tap(button);
            Hands.Wait(0.5f);
        }
    }

    private static Vector2 OnPicture(float x, float z)
    {
        var picture = Map.mDisplayNpcMap;
        var place = MapScale.Of(Map.curShowMapId)!.Value.ToPicture(new(picture.mNpcMap.Width, picture.mNpcMap.Height), x, z);
        var screen = Ui.Camera.WorldToScreen(picture.Node.ToWorld(new Vector3(place, 0)));
        return screen with { Y = Ui.Pixels.Y - screen.Y };
    }
}
