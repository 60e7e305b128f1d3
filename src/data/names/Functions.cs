namespace Lantern;

/// <summary>
/// What can be opened, by its key in <c>system_open</c>: a window, a tab or a whole feature. Here stand those that several features
/// ask for; what one feature alone needs stays with it.
/// </summary>
public static class Functions
{
    public const int GuildBoss = 1006;
    public const int Arena = 1010;
    public const int GuildWar = 1017;
    public const int Goods = 1026;
    public const int Attributes = 1034;
    public const int Fashion = 1035;
    public const int Bag = 1041;
    public const int PersonalShop = 1044;
    public const int QuickSale = 1045;
    public const int Merging = 1047;
    public const int Forge = 1048;
    public const int Gems = 1054;
    public const int Friends = 1055;
    public const int Mail = 1056;
    public const int Guild = 1058;
    public const int Rankings = 1059;
    public const int Goals = 1060;
    public const int Titles = 1061;
    public const int DailyPage = 1093;
    public const int SecretBosses = 1104;

    /// <summary>The window of VIP; <see cref="BuyJade"/> is its tab where jade is bought.</summary>
    public const int Recharge = 1108;

    public const int Bounties = 1109;
    public const int GuildQuests = 1110;
    public const int MonthCards = 1128;
    public const int Awakening = 1137;
    public const int Quiz = 1142;
    public const int Marriage = 1167;
    public const int Tower = 1170;
    public const int Team = 1183;

    /// <summary>Shows what is new: a function that opened, a look that was unlocked.</summary>
    public const int Presentation = 1186;

    public const int Flowers = 1204;
    public const int Privileges = 1220;
    public const int Shop = 1227;
    public const int PlayerDetails = 1233;
    public const int Wings = 1234;
    public const int Riding = 1235;
    public const int AuctionShelf = 1275;
    public const int Whispers = 1282;
    public const int Chat = 1283;
    public const int BecomeStronger = 1295;
    public const int Chapters = 1300;
    public const int LifetimeCard = 1332;
    public const int GodPowerShop = 2215;
    public const int FirstBuy = 10003;
    public const int Guardians = 105902;
    public const int PeakFight = 107218;
    public const int RiftCave = 107219;
    public const int BuyJade = 122901;
    public const int BossHunt = 123605;
    public const int RedPackets = 132501;
    public const int SevenDays = 133102;
}
