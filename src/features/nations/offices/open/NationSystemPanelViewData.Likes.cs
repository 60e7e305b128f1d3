using Country;
using Lantern;

namespace DataLibrary;

public sealed partial class NationSystemPanelViewData
{
    private const int Silver = 1;

    /// <summary>A like was given: it counts for that side of whatever was announced.</summary>
    public void Reault_LikeSucc(s_c_advance_do_like_succ? news)
    {
        foreach (var like in Likes(news?.nType).Where(like => like.sId == news!.sId))
        {
            if (news!.nLikeType == Silver) like.nSilverFlag = news.nLikeFlag;
            else like.nGlodFlag = news.nLikeFlag;
        }
        Post(Nation_LikeSucc, news);
    }

    /// <summary>Whether the player has a like left for a war of nations or guilds.</summary>
    public bool HaveLikeNum()
    {
        if (warInfoList is not { } wars) return false;
        var (nation, guild) = (My.Character.mNation.ToString(), My.Character.mGuildName);
        return wars.announce is { attackCountryId: > 0 } own && own.likeInfo.Exists(like => like.sId == nation && Lacks(like))
            || wars.allyAnnounce is { attackCountryId: > 0 } ally && ally.likeInfo.Exists(Lacks)
            || wars.guildList.Exists(war => MayLike(war, guild));
    }

    /// <summary>Whose guild fights likes that one alone; likes stand in the order of the guilds.</summary>
    private static bool MayLike(GuildDomainWarAdvance war, string guild)
    {
        var sides = war.sWarringGuild.Zip(war.likeInfo).ToList();
        var own = sides.FindIndex(side => side.First.sGuildName == guild);
        return own >= 0 ? Lacks(sides[own].Second) : sides.Exists(side => Lacks(side.Second));
    }

    private static bool Lacks(PlayerLikeInfo like) => like.nGlodFlag == 0 || like.nSilverFlag == 0;

    /// <param name="kind">1 wars of nations, 2 of guilds, 3 escorts, 4 camp wars.</param>
    private static IEnumerable<PlayerLikeInfo> Likes(string? kind) => kind switch
    {
        "1" => [.. warInfoList?.announce?.likeInfo ?? [], .. warInfoList?.allyAnnounce?.likeInfo ?? []],
        "2" => warInfoList?.guildList.SelectMany(war => war.likeInfo) ?? [],
        "3" => [.. warInfoList?.escortAnnounce?.likeInfo ?? [], .. warInfoList?.allyEscortAnnounce?.likeInfo ?? []],
        "4" => [.. warInfoList?.campWarAnnounce?.likeInfo ?? [], .. warInfoList?.allycampWarAnnounce?.likeInfo ?? []],
        _ => [],
    };
}
