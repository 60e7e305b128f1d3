using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class GuildWelfarePanelTests : MainScreen
{
    /// <summary>Of the first entry, which asks for both buildings at level 2.</summary>
    [Theory]
    [InlineData(20, 2, 2, true)]
    [InlineData(20, 2, 1, false)]
    [InlineData(17, 2, 2, false)]
    public void AnEntryIsGreyUntilItsLevelsAreThere(int level, int hall, int club, bool open)
    {
        var (world, row) = (World.Server.World, JsonDB.Get_GuildWelfareDB(1)!);
        row._otherLevel = $"{Guild.Hall};2|{Guild.MartialClub};2";
        var guild = world.Get<Guilds>().Find("Lamplighters")!;
        (guild.Buildings[Guild.Hall], guild.Buildings[Guild.MartialClub]) = (hall, club);
        world.Get<Growth>().Raise(Player, level);
        world.Get<Guilds>().Join(Player, guild);
        Hands.Wait(1);
        ToServer.guild.GuildBuildings();
        Hands.Wait(0.5f);
        UIManager.OpenPanel("bangpaiwelfarepanel");
        Hands.Wait(0.5f);
        var entry = Ui.Root.GetAllBelow<BpWelfareItemView>().First(entry => entry.selfDb == row);
        Assert.Equal((open, open ? "Learn" : "Not yet"), (entry.button_go.Get<Sprite>()!.Effect != WidgetEffect.Grey, entry.button_lbl.Text));
        Tap(entry.button_go);
        Hands.Wait(0.5f);
        var skills = Ui.Root.GetBelow<BangPaiSkillPanelView>(inactive: false);
        Assert.Equal(open, (bool)skills);
        if (!open) return;
        // What the next level brings stands beside what this one does, and below it what it costs.
        Assert.NotEqual(skills!.curLife_lbl.Text, skills.nextLife_lbl.Text);
        Assert.Contains("100", skills.learnCost_lbl.Text);
    }
}
