using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class GuildWelfarePanelTests : InAGuild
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

    [Fact]
    public void WhatTheGuildKnowsIsLearntForContribution()
    {
        const int Soup = 208001, Grip = 208002;
        Join(20);
        var known = Guild.Keep<GuildSkills.GuildStudies>().Levels;
        (known[Soup], known[Grip]) = (1, 2);
        Have(Guilds.Contribution, 199);
        Sight.Is("""
            Guild Welfare
            Guild skills | •
            (31480) | Learn
            What the guild has researched, every member can learn. It stays for good.
            Wine shop
            Shop
            <32012> | Wine, feed and pills for those who give to the guild. The shelves are filled three times a day.
            Wage
            Wage
            Every Monday the guild pays silver for what you gave in the week before.
            For our own | The city's share
            Whoever carries bricks on Monday may sit at the warm end of the table on Tuesday. | (grey) | No city
            A guild that holds a city shares out what comes in at its gates.
            """, Show<BangPaiWelfarePanelView>("bangpaiwelfarepanel"));
        var skills = Show<BangPaiSkillPanelView>("bangpaiskillpanel");
        Sight.Is("""
            Guild Skills
            Old Soup | • | The guild researches
            (31515) | Level 1 | (row-on)
            Life +60 | Life +130
            Firm Grip | •
            (31481) | Guild funds | 8000
            Level 2
            (31466) | Patched Coat | (31515)
            Level 0 | (money-guild) | 1000 | Research
            (31486) | Lucky Knot
            Level 0 | You learn
            Life +60
            Old Soup Lv 1 | Your contribution | 199
            Good for everybody who was there when it was first cooked.
            •
            (money-contribution) | 100 | Learn
            You know 0 of 1 levels
            """, skills);

        Tap(skills.liJiLearn_go);
        Hands.Wait(0.5f);
        Sight.Is("""
            Guild Skills
            (31515) | Old Soup | (row-on) | The guild researches
            Level 1
            Life +60 | Life +130
            (31481) | Firm Grip | Guild funds | 8000
            Level 2
            (31466) | Patched Coat | (31515)
            Level 0 | (money-guild) | 1000 | Research
            (31486) | Lucky Knot
            Level 0 | You learn
            Life +60 | Life +130
            Old Soup Lv 1 | Your contribution | 99
            Good for everybody who was there when it was first cooked.
            (money-contribution) | 200 | Learn
            You know 1 of 1 levels
            """, skills);
        // For the other one he needs a point more.
        foreach (var more in (int[])[0, 1])
        {
            Have(Guilds.Contribution, 99 + more);
            Hands.Wait(1);
            Assert.Equal(more == 1, Sight.Of(Seen<BangPaiWelfarePanelView>()).Contains("Guild skills | •", StringComparison.Ordinal));
        }
        Have(Guilds.Contribution, 99);
        Hands.Tap($"{Grip}/select_spr");
        Hands.Wait(0.5f);
        Sight.Is("""
            Guild Skills
            (31515) | Old Soup | The guild researches
            Level 1
            Base attack +4 | Base attack +7
            (31481) | Firm Grip | (row-on) | Guild funds | 8000
            Level 2
            Needs the martial club at level 2
            (31466) | Patched Coat | (31481)
            Level 0 | (money-guild) | 2000 | (grey) | Research
            (31486) | Lucky Knot
            Level 0 | You learn
            Base attack +2
            Firm Grip Lv 2 | Your contribution | 99
            How the guild has always carried its chairs, and its blades.
            (money-contribution) | 100 | Learn
            You know 0 of 2 levels
            """, skills);
    }

    [Fact]
    public void EachEntryOpensWhatItOffers()
    {
        Join(20);
        foreach (var (entry, words) in new[]
        {
            ("Learn", "The guild researches"), ("Shop", "This delivery"), ("Wage", "Wages of all members"),
            ("No city", "Your guild holds no city."),
        })
        {
            UIManager.GetInstance().CloseAll();
            Show<BangPaiWelfarePanelView>("bangpaiwelfarepanel");
            Press(entry);
            Assert.Contains(words, Words);
        }
    }

    [Fact]
    public void ASkillIsResearchedBeforeItIsLearntAndPaidFor()
    {
        Join(20, Guilds.Deputy);
        Have(Guilds.Contribution, 99);
        var skills = Show<BangPaiSkillPanelView>("bangpaiskillpanel");
        Press("Learn");
        Assert.Contains("The guild has to research the next level first.", Words);
        Press("Research");
        string[] changed =
        [
            "Guild funds | 7500", "Old Soup Lv 1 | Your contribution | 99", "(money-contribution) | 100 | Learn", "You know 0 of 1 levels",
        ];
        Assert.All(changed, line => Assert.Contains(line, Sight.Of(skills)));
        Press("Learn");
        Assert.Contains("Not enough contribution.", Words);
        Have(Guilds.Contribution, 100);
        Assert.Contains("Your contribution | 100", Sight.Of(skills));
    }
}
