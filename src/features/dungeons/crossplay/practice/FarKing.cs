using FuBenDisplayInfo;

namespace Lantern.Practice;

/// <summary>The king of the shared server. Whoever bows to him gets prestige; he alone sets the announcement.</summary>
public sealed class FarKing : Service
{
    private const int Gift = 40;
    private const int Freely = 1, ForJade = 2, FreeTimes = 1, PaidTimes = 3, Price = 20;

    /// <summary>The first title of the far offices, and letters of an announcement.</summary>
    private const int Title = 2161, LongestNotice = 50;

    public override int Function => 1162;

    private FarCrown Crown => World.Keep<FarCrown>();

    public void Enthrone(Role role)
    {
        (Crown.King, Crown.Notice) = (role.Id, "");
        World.Tell(Herald.Note(Starter.Say("FAR_KING_CROWNED", role.Name)));
    }

    protected internal override void CompanyArrived()
    {
        if (World.Characters.Find(Crown.King) is not null) return;
        if (World.Get<Company>().With("farking").FirstOrDefault() is { } first) Crown.King = first.Role.Id;
    }

    protected internal override void NewDay(Player player, int days) => Show(player);

    /// <summary>Anybody's own words, or those of the page's editor.</summary>
    internal void Announce(Player player, string? words)
    {
        if (Crown.King != player.Role.Id)
        {
            player.Refuse("ALERT_ONLY_KINGCANEDIT");
            return;
        }
        var notice = Speech.Plain(words);
        Crown.Notice = notice.Length > LongestNotice ? notice[..LongestNotice] : notice;
        World.Tell(Routes.Message(36, 23, new NoticeInfo { strNotice = Crown.Notice }));
    }

    [Answer("crossfightwar", 500)]
    private void Show(Player player)
    {
        var (king, today) = (World.Reach(Crown.King), player.Today<Bows>());
        var (free, paid) = (FreeTimes - today.GetValueOrDefault(Freely), PaidTimes - today.GetValueOrDefault(ForJade));
        var page = new MoBaiPanel
        {
            strName = king?.Name ?? "", strNotice = new NoticeInfo { strNotice = Crown.Notice }, nNeedMoney = Price, nTitleID = Title,
            nFreeRemainTms = free, nDiamRemainTms = paid, listAwardDes = [Describe(free), Describe(paid)],
        };
        if (king is not null)
        {
            (page.nJob, page.nKingRoleID) = (king.Role.Job, $"{king.Role.Id}");
            page.strGuildName = World.Get<Guilds>().Of(king)?.Name ?? "";
        }
        player.Tell(page);
    }

    [Answer("crossfightwar", 600)]
    private void Edit(Player player, C2S_Edit_Notice ask) => Announce(player, ask.strNotice);

    /// <param name="way">1 for nothing, 2 for jade.</param>
    [Answer("crossfightwar", 700)]
    private void Worship(Player player, string way)
    {
        var kind = Parse.Number(way);
        if (kind is not (Freely or ForJade)) return;
        var today = player.Today<Bows>();
        if (today.GetValueOrDefault(kind) >= (kind == Freely ? FreeTimes : PaidTimes))
        {
            player.Refuse("FAR_KING_ENOUGH");
            return;
        }
        if (kind == ForJade && !player.Pay(Costs.InJade(player, Price))) return;
        today[kind] = today.GetValueOrDefault(kind) + 1;
        player.Reward(new Pile(Money.Prestige, Gift));
        player.Did(Deed.Played, Function);
        player.Alert(Starter.Say("FAR_KING_BOWED", Gift));
        Show(player);
    }

    [Command("crown")]
    private void Take(Player player) => Enthrone(player.Role);

    private AwardDes Describe(int left) => new() { strFreeAwardDes = Starter.Say("FAR_KING_GIFT", Gift, left) };

    public sealed class FarCrown
    {
        public long King { get; set; }

        public string Notice { get; set; } = "";
    }

    public sealed class Bows : Daily;
}
