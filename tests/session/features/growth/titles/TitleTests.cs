using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using Lantern.Tests.Practice;
using TitleSystem;

namespace Lantern.Tests;

public sealed class TitleTests : AtTheBag
{
    private const int Ferry = 101, Gossip = 503, Bearer = 601, Own = 602, Nameplate = 3407, Sash = 3408;

    private static TitleData Panel => Ui.Root.GetBelow<TitleData>(inactive: false)!;

    [Fact]
    public void The_red_point_leads_to_an_earned_title_which_is_worn_for_others_to_see_and_after_a_new_login()
    {
        // A title of the other sex is not for him.
        JsonDB.Get_titleDB(Ferry)!._t_sex = My.Character.mGender + 1;
        Command("/level 8");
        Hands.Wait(3);
        Assert.False(RedPointTipsData.HasRedPoint(Functions.Titles));
        JsonDB.Get_titleDB(Ferry)!._t_sex = My.Character.mGender;
        Hands.Wait(2);
        Assert.True(RedPointTipsData.HasRedPoint(Functions.Titles));
        var power = Player.Power;
        OpenTitles();
        Assert.Equal(Ferry, Panel.curSelectTitle!._DB._t_id);
        Sight.Is("""
            Titles
            My titles | (0/21) | Titles owned: 0
            • | Fresh off the Ferry
            Journey
            Fresh off the Ferry | (row-on) | •
            Dusty Boots | (grey)
            Far Wanderer | (grey) | What it gives
            <0> | Life | 20
            Battle
            Base attack | 1
            Craft
            Cultivation
            Reach level 8.
            Renown
            Special
            Power | 0 | Activate
            """, Panel);
        Press("Dusty Boots");
        Assert.Contains("Reach level 25.", Sight.Of(Panel));
        Press("Fresh off the Ferry");
        Press("Activate");
        Assert.True(Panel.leftTitlesMark[1]);
        Press("Wear");
        Hands.Wait(1);
        Assert.False(RedPointTipsData.HasRedPoint(Functions.Titles));
        Assert.Contains("Titles owned: 1", Words);
        Assert.Contains("My titles | (1/21)", Sight.Of(Panel));
        Assert.Contains("Fresh off the Ferry | (row-on) | Worn", Sight.Of(Panel));
        Assert.Contains("Power | 6 | (grey) | Worn", Sight.Of(Panel));
        Assert.True(Player.Power > power);

        PictureAt(AssetsManager.data_TitleTexturePath + 9002);
        Press("Battle");
        Sight.Is("""
            Titles
            My titles | (1/21) | Titles owned: 1
            (9002) | Wolves' Bad Dream | Life | 20
            Journey | Base attack | 1
            Battle
            Wolves' Bad Dream | (row-on)(grey)
            Tireless Blade | (grey) | What it gives
            <0> | Life | 20
            Giant Toppler | (grey) | Armour | 1
            Craft
            Cultivation
            Defeat 100 monsters.
            Renown
            Special
            Power | 6 | (grey) | Activate
            """, Panel);
        Press("My titles");
        Sight.Is("""
            Titles
            My titles | (1/21) | Titles owned: 1
            Fresh off the Ferry | Life | 20
            Fresh off the Ferry | (row-on) | Worn | Base attack | 1
            Journey
            Battle
            Craft | What it gives
            <0> | Life | 20
            Cultivation | Base attack | 1
            Renown
            Special | Reach level 8.
            Power | 6 | (grey) | Worn
            """, Panel);

        Panel.Click_Close();
        LogInAgain();
        Assert.Equal(Ferry, My.Character.mUsedTitles[0]);
        var id = Player.Id;
        var other = new Visitor(World.Server).Enter("Bo");
        Assert.Equal(Ferry, other.Heard.OfType<cNotifyTitleUsed>().Last(shown => shown.id == id).titleId[0]);
    }

    [Fact]
    public void A_nameplate_is_taken_only_for_a_proper_name_and_the_right_number_of_attributes()
    {
        Command("/level 8");
        Lay(20, Nameplate);
        OpenTitles();
        Press("Special");
        Assert.Equal((Own, true), (Panel.curSelectTitle!._DB._t_id, Panel.sprite_UseButtonCollider.Enabled));
        Assert.Contains("[Blank Nameplate 1/1] | Activate", Sight.Of(Panel));
        Panel.Click_Close();
        Session.BagUseItem(20, Nameplate, 1, 0, 0);
        Hands.Wait(1);
        var popup = Ui.Root.GetBelow<TitleSelectAttrPanelView>(inactive: false)!;
        (string Name, int[] Kinds)[] refused =
        [
            ("", [1, 4]), ("[FF0000]Red", [1, 4]), ("Far too long for a banner", [1, 4]),
            ("Moth", [1, 1]), ("Moth", [1, 4, 5]), ("Moth", [1, 8]),
        ];
        foreach (var (name, kinds) in refused)
        {
            var ask = new C_S_ActCustomTitle { nItemPosition = 20, sCustomName = name };
            ask.attrKey.AddRange(kinds);
            ToServer.title.ActivateCustomTitle(ask);
        }
        Hands.Wait(0.3f);
        Assert.Equal(1, Player.Count(Nameplate));

        popup.inputName_ip.Value = "Moth";
        var lines = popup.selectAttr_grid.Node.GetAllBelow<TitleSelectAttrItemView>(inactive: false);
        foreach (var line in new[] { 3, 0, 2, 3 }) Tap(lines[line].select_go);
        Sight.Is("""
            A Title of Your Own
            Moth
            Choose 2 attributes
            (tick-on) | Life | 40
            (tick-off) | Base attack | 2
            (tick-on) | Armour | 4
            (tick-off) | Ward | 4
            Activate
            """, popup);
        Press("Activate");
        Assert.True(popup.Destroyed);
        Assert.Equal(0, Player.Count(Nameplate));
        Assert.Equal([1, 4], ((Dictionary<int, long>)My.Character.mTitleAttributeDic["AttributeDatas"]).Keys);
        ToServer.title.WearTitle(Own);
        Hands.Wait(0.3f);
        Assert.Equal("Moth", My.Character.mCustomTitles[0]);
        Assert.Equal("Moth", SceneUIManager.PlateOf(Player.Id)!.title_lbl.Text);
        OpenTitles();
        Press("Special");
        Assert.Contains("Moth | (row-on) | Worn", Sight.Of(Panel));
        Panel.Click_Close();

        Player.Reward(new Pile(Nameplate, 1));
        ToServer.title.ActivateCustomTitle(new() { nTitleId = Own, sCustomName = "Bat", attrKey = [1, 5] });
        Hands.Wait(0.3f);
        Assert.Equal((1, "Moth"), (Player.Count(Nameplate), Player.Keep<Titles.TitleBook>().Held[Own].Name));
    }

    [Fact]
    public void The_second_sash_is_offered_for_decomposition()
    {
        Command("/level 8");
        Command($"/give {Sash} 1");
        ToServer.title.ActivateTitle(Bearer);
        var silver = Player.Count(Money.Silver);
        Assert.Equal(2, Player.Count(Sash));
        foreach (var _ in Enumerable.Range(0, 2))
        {
            Session.BagUseItem(Session.BagItemDic.First(place => place.Value.mTypeID == Sash).Key, Sash, 1, 0, 0);
            Hands.Wait(1);
        }
        Assert.Equal(1, Player.Count(Sash));
        Sight.Is("""
            Spare Title
            You have this title already. Its item yields:
            [Silver] | x1000
            (button-grey) | Keep | Decompose
            """, Seen<TitleTips>());
        Press("Decompose");
        Assert.Equal((0, silver + 1000), (Player.Count(Sash), Player.Count(Money.Silver)));
        Assert.Empty(Player.Keep<Titles.TitleBook>().Held);
    }

    [Fact]
    public void A_timed_title_counts_down_runs_out_and_is_not_earned_again()
    {
        Command("/level 15");
        ToServer.title.ActivateTitle(Ferry);
        ToServer.title.WearTitle(Ferry);
        ToServer.title.ActivateTitle(Gossip);
        Hands.Wait(3);
        OpenTitles();
        Press("Renown");
        Press("Wear");
        Assert.Equal((TitleDate.Owned, TitleDate.Worn), (Panel.mTitleDates[Ferry].t_state, Panel.mTitleDates[Gossip].t_state));
        Assert.Equal("59 min left", Panel.label_time.Text);
        Tell(22, 1, new titleInfo { id = Gossip, state = TitleDate.Worn, ostime = 5 * 3600 + 600 });
        Hands.Wait(1);
        Assert.Equal("5 h left", Panel.label_time.Text);
        // The one that he wears stands first among his own.
        Panel.Click_Close();
        OpenTitles();
        Assert.Equal([Gossip, Ferry], Panel.mMyTitleList.Select(title => title._DB._t_id));
        Press("Renown");

        Tell(22, 1, new titleInfo { id = Gossip, state = TitleDate.Worn, ostime = 0 });
        Hands.Wait(2);
        Assert.Equal("Run out", Panel.label_time.Text);

        var life = Player.MostLife;
        Player.World.Get<Days>().Skip(TimeSpan.FromHours(1));
        Hands.Wait(2);
        Assert.Equal((0, TitleDate.Missing), (My.Character.mUsedTitles[0], Panel.curSelectTitle!.t_state));
        Assert.True(Player.MostLife < life);

        // Given anew, it is activated once and lasts for another hour.
        var held = Player.Keep<Titles.TitleBook>().Held;
        Player.World.Get<Titles>().Offer(Player, Gossip);
        ToServer.title.ActivateTitle(Gossip);
        Hands.Wait(1);
        Assert.Contains(Gossip, held.Keys);
        Player.World.Get<Days>().Skip(TimeSpan.FromHours(1));
        Hands.Wait(2);
        ToServer.title.ActivateTitle(Gossip);
        Hands.Wait(0.3f);
        Assert.DoesNotContain(Gossip, held.Keys);
    }

    private void OpenTitles()
    {
        SystemOpenUtil.OpenPanel(Functions.Titles);
        Hands.Wait(1.5f);
    }
}
