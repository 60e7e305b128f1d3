namespace Lantern.Practice;

/// <summary>Lets texts fly across the screens of all who are at the same place.</summary>
public sealed class FlyingTexts : Service
{
    private const int Coloured = 2;
    private const int Pause = 10;
    private const int Longest = 50;

    /// <summary>Level of the alert; its flags are 1 for a small text and 2 for a large one.</summary>
    private const int Flying = 1000;

    [Answer("DanMu", 102)]
    private void TellPause(Player player) =>
        player.Tell(new DanMu.S_C_OpenTextArea { nCoolTime = Math.Max(0, player.Keep<LastFlyingText>().Sent + Pause - World.Seconds) });

    [Answer("DanMu", 100)]
    private void Send(Player player, DanMu.C_S_SendDanMu ask)
    {
        var sent = TrySend(player, ask.strLable ?? "", ask.nDanMuType == Coloured);
        player.Tell(new DanMu.S_C_SendDanMu { bSuccess = sent });
        if (sent) TellPause(player);
    }

    private bool TrySend(Player player, string text, bool coloured)
    {
        var (row, last) = (JsonDB.Get_danmuDB(1)!, player.Keep<LastFlyingText>());
        var words = Speech.Plain(text);
        if (words.Length == 0) return player.Refuse("F_D_11609");
        if (words.Length > Longest) return player.Refuse("B_E_P_D_11286", Longest);
        if (!coloured && last.Sent + Pause > World.Seconds) return player.Refuse("BARRAGE_TOO_SOON");
        if (coloured && !player.Pay(Parse.Piles(row._color_need))) return false;
        if (!coloured) last.Sent = World.Seconds;
        var colour = coloured ? row._color_random.FirstOrDefault(text.Contains) ?? row._color_random[0] : "f2edd4";
        foreach (var other in player.Place?.Players ?? [player])
        {
            other.Tell(new cNotifyAlert { lv = Flying, flags = coloured ? 2 : 1, msg = $"[{colour}]{words}[-]" });
        }
        return true;
    }

    public sealed class LastFlyingText
    {
        /// <summary>Seconds since 1970.</summary>
        public int Sent { get; set; }
    }
}
