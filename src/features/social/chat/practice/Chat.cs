namespace Lantern.Practice;

/// <summary>Carries what is said. The speaker gets his own line back, everybody else a notice.</summary>
public sealed class Chat : Service
{
    private const int Horn = 1603;
    private const int LongestLine = 2047, LongestHornLine = 256;

    /// <summary>Clients keep what was shown to them under its key; with keys that come round again they keep no more than this.</summary>
    private const int MostShown = 1000;

    private int lastShown;

    /// <summary>Whom he would reach; he is among them himself unless he has no such channel.</summary>
    public IReadOnlyCollection<Player> Hearers(Player player, Channel channel) => Address(player, channel, "").Hearers;

    /// <summary>A line without checks and costs, such as a call for a team. The speaker gets no echo.</summary>
    public void Say(Player player, Channel channel, string text) => Deliver(Address(player, channel, text));

    /// <summary>The same, but he reads it too, as if he had typed it.</summary>
    public void SayAndEcho(Player player, Channel channel, string text)
    {
        var speech = Address(player, channel, text);
        player.Tell(Echo(speech));
        Deliver(speech);
    }

    public void ToWorld(Player player, string text) => Say(player, Channel.World, text);

    public void ToNearby(Player player, string text) => Say(player, Channel.Near, text);

    public void ToOne(Player player, Player other, string text) => Deliver(Address(player, Channel.Private, text, other));

    /// <summary>A line for the world with all checks and costs, which comes back to him too. False when it was refused.</summary>
    public bool Shout(Player player, string text, int position = 0) => Speak(player, Channel.World, text, position);

    [Answer]
    private void ToAll(Player player, cReqWorldChat ask) => Shout(player, ask.msg, ask.pos);

    [Answer]
    private void Nearby(Player player, cReqNormalChat ask) => Speak(player, Channel.Near, ask.msg, ask.pos);

    [Answer]
    private void Team(Player player, cReqGroupChat ask) => Speak(player, Channel.Team, ask.msg, ask.pos);

    [Answer]
    private void Guild(Player player, cReqGuildChat ask) => Speak(player, Channel.Guild, ask.msg, ask.pos);

    [Answer]
    private void Nation(Player player, cReqCountryChat ask) => Speak(player, Channel.Nation, ask.msg, ask.pos);

    [Answer]
    private void Allies(Player player, cReqCountryAllyChat ask) => Speak(player, Channel.Allies, ask.msg, ask.pos);

    [Answer]
    private void Loudly(Player player, C_S_Cross_Server_Horn_Chat ask) => Speak(player, Channel.Horn, ask.msg, ask.pos);

    [Answer]
    private void Private(Player player, cReqPrivateChat ask)
    {
        var other = World.Players.Find(other => other.Role.Id == ask.roleid);
        var refusal = other is null ? "WORLD_NOT_HERE"
            : Relations.Blocks(player, other.Role) ? "F_D_11608"
            : Relations.Blocks(other, player.Role) || Shields.Blocks(other, Shields.Whispers) ? "FRIEND_NO_WHISPERS"
            : null;
        if (refusal is not null)
        {
            player.Refuse(refusal);
            return;
        }
        if (Speak(player, Channel.Private, ask.msg, ask.pos, other)) World.Each(service => service.Whispered(player, other!, ask.msg));
    }

    /// <summary>A line that begins with a stroke is a command for the server and is not passed on.</summary>
    private bool Speak(Player player, Channel channel, string text, int position, Player? to = null)
    {
        if (string.IsNullOrWhiteSpace(text) || (channel != Channel.Private && World.Get<Commands>().Obey(player, text))) return false;
        if (text.Length > (channel == Channel.Horn ? LongestHornLine : LongestLine)) return player.Refuse("CHAT_LINE_FULL");
        var speech = Address(player, channel, text, to);
        if (speech.Refusal is { } reason) return player.Refuse(reason);
        if (!speech.Hearers.Contains(player)) return player.Refuse(channel == Channel.Guild ? "UIM_R_10514" : "UIM_R_10515");
        if (!Pay(player, channel)) return false;
        Show(speech, position);
        player.Tell(Echo(speech, to));
        Deliver(speech);
        player.Did(Deed.Played, Functions.Chat);
        return true;
    }

    private static BinaryMessage Echo(Speech said, Player? to = null)
    {
        var (text, title, nation, office) = (said.Text, said.Title, said.Speaker.Role.Nation, said.Office);
        return said.Channel switch
        {
            Channel.Near => new cResNormalChat { msg = text, title = title, countryId = nation, office = office },
            Channel.Team => new cResGroupChat { msg = text, title = title, countryId = nation, office = office },
            Channel.Guild => new cResGuildChat { msg = text, title = title, countryId = nation },
            Channel.Nation => new cResCountryChat { msg = text, office = office },
            Channel.Allies => new cResCountryAllyChat { msg = text, countryId = nation, office = office },
            Channel.Horn => new S_C_Cross_Server_Horn_Chat { msg = text, title = title, countryId = nation },
            Channel.Private => new cResPrivateChat
            {
                uid = $"{to!.Role.Id}", targetname = to.Name, msg = text, countryId = nation, office = office,
            },
            _ => new cResWorldChat { msg = text, title = title, countryId = nation, office = office },
        };
    }

    private Speech Address(Player player, Channel channel, string text, Player? to = null)
    {
        var speech = new Speech(player, channel, text);
        speech.Hearers.UnionWith(channel switch
        {
            Channel.World or Channel.Horn => World.Players,
            Channel.Nation or Channel.Allies => World.Players.Where(other => other.Role.Nation == player.Role.Nation),
            Channel.Near => player.Place?.Players ?? [player],
            Channel.Team when World.Get<Teams>().Has(player) => World.Get<Teams>().Of(player),
            Channel.Private => [player, to!],
            _ => [],
        });
        World.Each(service => service.Speaking(speech));
        return speech;
    }

    /// <summary>The loudspeaker takes a horn, or else its price; the other channels what <c>CHAT_LIMIT</c> says.</summary>
    private static bool Pay(Player player, Channel channel)
    {
        if (channel == Channel.Horn)
        {
            var horn = new Pile(Horn, 1);
            return player.Pay(!player.Has(horn) && JsonDB.Get_server_hornDB(1) is { } price
                ? new Pile(price._money_type, price._need_num) : horn);
        }
        var terms = Parse.Groups(Starter.Setting("CHAT_LIMIT")).FirstOrDefault(entry => entry[0] == (int)channel);
        if (terms is not [_, var level, var vip, var money, var cost, ..]) return true;
        return player.NeedsLevel(level) && (player.Role.VipLevel >= vip || player.Refuse("anchor_cannot_send_msg_tip", level, vip))
            && (cost == 0 || player.Pay(new Pile(money, cost)));
    }

    /// <summary>
    /// The link of a thing gets a key, and everybody the thing before the line; one that he does not have there gets none.
    /// </summary>
    private void Show(Speech speech, int position)
    {
        const string Blank = "_%d]";
        if (!speech.Text.Contains(Blank)) return;
        if (speech.Speaker.Role.Items.TryGetValue(position, out var piece) && speech.Text.Contains($"goodsTips_{piece.Type}{Blank}"))
        {
            lastShown = lastShown % MostShown + 1;
            var shown =
                new CommonSpace.ChatItemInfo { nID = lastShown, nType = 1, tabItemInfo = new() { nItemID = piece.Type, nPos = position } };
            foreach (var hearer in speech.Hearers) hearer.Tell(shown);
            speech.Text = speech.Text.Replace($"goodsTips_{piece.Type}{Blank}", $"goodsTips_{piece.Type}_{lastShown}]");
        }
        speech.Text = speech.Text.Replace(Blank, "_0]");
    }

    private static void Deliver(Speech speech)
    {
        var notice = ChatNotices.Of(speech);
        var others = speech.Hearers.Where(hearer => hearer != speech.Speaker && !Relations.Blocks(hearer, speech.Speaker.Role));
        foreach (var hearer in others) hearer.Tell(notice);
    }
}
