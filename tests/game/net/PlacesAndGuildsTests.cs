using InterMsg;

namespace Lantern.Tests.Net;

public sealed class PlacesAndGuildsTests : SessionFixture
{
    [Fact]
    public void Whoever_leaves_a_map_leaves_everybody_on_it()
    {
        Say(new cNotifyCharacterLoad { roleID = 9, mName = "Lan", mID = 123 }, new cNotifyMapEnter { mapKey = "valley#2", mMapFile = "valley", runFlags = 2 });
        MeetMonster(5, 100);
        Session.mMap.mSafeArea[1] = new();
        Assert.Equal(("valley", 2, false, true), (Session.mMap.mMap_ID, Session.mMap.mLine, Session.mMap.mRunMonster, Session.mMap.mRunPlayer));

        Say(new cNotifyMapLeave(), new cNotifyMapEnter { mapKey = "valley_night", mMapFile = "valley" });
        Assert.Equal(["123"], Session.mMap.mGhosts.Keys);
        Assert.Equal(("valley", 2), (Session.mMap.mLastMap_ID, Session.mMap.mLine));
        Assert.NotEmpty(Session.mMap.mSafeArea);

        Say(new cNotifyMapLeave(), new cNotifyMapEnter { mapKey = "town", mMapFile = "town" });
        Assert.Empty(Session.mMap.mSafeArea);
        Say(new cNotifyMapOption { mapId = "valley#2", mNotmount = 1 }, new cNotifyMapOption { mapId = "town#1", mNotmount = 2 });
        Assert.Equal(2, Session.mMap.mNotmount);
    }

    [Fact]
    public void Members_of_a_guild_come_in_parts_and_are_shown_when_all_are_there()
    {
        Say(new cResGetGuildInfo { mName = "Herons" });
        void Part(int kind, params string[] names) => Say(new cResListGuildMember
        {
            guild_name = "Herons", kind = kind, members = Array.ConvertAll(names, name => new GuildMemberEntry { nick_name = name }),
        });
        var guild = Session.mGuildList["Herons"];
        Session.ListGuildMember("Herons", 101);
        Part(101, "Lan", "Mei");
        Part(101, "Su");
        Assert.Null(guild.mRealMembers);
        Say(new cReqGuildMemberEnd());
        Assert.Equal(["Lan", "Mei", "Su"], guild.mRealMembers!.Keys);

        Part(100, "Bo");
        Part(101, "Lan");
        Say(new cReqGuildMemberEnd());
        Assert.Equal(["Bo"], guild.mEnteringMembers!.Keys);
        Assert.Equal(["Lan"], guild.mRealMembers!.Keys);
    }

    [Fact]
    public void A_team_is_in_order_again_when_somebody_leaves()
    {
        // Told again after each change of maps.
        for (var time = 0; time < 2; time++)
        {
            Say(new S_C_Get_Group_Member_List
            {
                members = [new() { rollid = 1, level = 9 }, new() { rollid = 2, level = 8 }, new() { rollid = 3, level = 7 }],
            });
        }
        Say(new S_C_Update_Group_Member { member = new() { rollid = 3, level = 20 } });
        Assert.Equal([1L, 2, 3], Session.mGroupMemberList.Select(member => member.rollid));
        Say(new S_C_Del_Group_Member { rollid = 1 });
        Assert.Equal([3L, 2], Session.mGroupMemberList.Select(member => member.rollid));
    }

    [Fact]
    public void Guilds_that_a_new_list_lacks_are_gone()
    {
        Say(new cNotifyListGuildItem { guilds = [new() { mName = "Herons" }, new() { mName = "Larks" }] });
        Say(new cNotifyListGuildItem { guilds = [new() { mName = "Larks" }] });
        Assert.Equal(["Larks"], Session.mGuildList.Keys);
    }

    [Fact]
    public void Whoever_leaves_takes_back_or_is_left_is_forgotten()
    {
        Say(new cNotApplyGuildChange { operation = 1, name = ["Herons", "Larks"] }, new cNotApplyGuildChange { operation = 0, name = ["Herons"] });
        Assert.Equal(["Larks"], Session.applyGuildNameList);
        Say(new cNotApplyGuildChange { operation = 2, name = ["Rooks"] });
        Assert.Equal(["Rooks"], Session.applyGuildNameList);

        var me = Session.mMainCharacter;
        Say(new cNotifyGuildInfo { mGuildName = "Larks", mGuildTitle = 201 });
        Assert.Equal("Larks", me.mGuildName);
        Say(new cNotifyGuildInfo { mGuildName = "Larks", mGuildTitle = 100 });
        Assert.Equal("", me.mGuildName);

        Say(new cResFriendChange { ullRoleID = 7, title = 1 });
        me.mListPrivate[7] = me.mFriends[7];
        Say(new cResFriendChange { ullRoleID = 7, title = -1 });
        Assert.Equal((0, 0), (me.mFriends.Count, me.mListPrivate.Count));
    }

    /// <summary>A state lends a title; when it ends, the own one is worn again.</summary>
    [Fact]
    public void A_lent_title_is_given_back()
    {
        const int TitleState = 100023;
        MeetMonster(5, 100);
        var titles = Session.mMap.mGhosts["5"].mUsedTitles;
        titles[0] = 12;
        short Worn(int seconds)
        {
            Say(new cNotifyStatusChange { srcID = 5, status = new() { id = TitleState, dura = seconds, param = [], from_name = "" } });
            return titles[0];
        }
        Assert.Equal([11401, 11401, 12], new[] { 9, 8, 0 }.Select(seconds => (int)Worn(seconds)));
    }

    [Fact]
    public void Whoever_speaks_to_the_nation_belongs_to_it_and_an_ally_to_his_own()
    {
        Session.mMainCharacter.mNation = 2;
        Say(new cNotifyCountryChat { name = "Mei", msg = "Hello" });
        Assert.Equal(2, Session.mChatHistroy[^1].countryId);
        Say(new cNotifyCountryAllyChat { name = "Bo", msg = "Hello", countryId = 3 });
        Assert.Equal(3, Session.mChatHistroy[^1].countryId);
    }
}
