namespace Lantern;

/// <summary>The call for players: one cooldown for all of its buttons, which goes on while their pages are closed.</summary>
internal static class RecruitCall
{
    private const int WorldChannel = 1, Cooldown = 15;

    private static double readyAt;

    public static int SecondsLeft => (int)Math.Ceiling(Math.Max(0, readyAt - Clock.RealNow));

    /// <summary>What a line of the world's channel costs: the last entry for it counts.</summary>
    public static (int Money, int Amount) Cost
    {
        get
        {
            var channels = (JsonDB.Get_global_configDB("CHAT_LIMIT")?._var ?? "").Split('|').Select(entry => entry.Split(';'));
            var world = channels.LastOrDefault(entry => entry[0].QXToInt() == WorldChannel);
            return world is [_, _, _, var money, var amount, ..] ? (money.QXToInt(), amount.QXToInt()) : default;
        }
    }

    /// <summary>Sends it, or says why not.</summary>
    public static bool Send()
    {
        Global.OpenCloseSound();
        var (money, amount) = Cost;
        if (SecondsLeft > 0)
        {
            Global.Alert("Z_D_Y_Q_L_10978", true);
            return false;
        }
        if (amount > 0 && !CheckFuncHelper.CheckBagNumOrCurrencyIsEnough(money, amount, true, true)) return false;
        readyAt = Clock.RealNow + Cooldown;
        My.Session.OneKeyGroupTalk(0);
        return true;
    }

    /// <summary>Counts down on a button, which is grey until then.</summary>
    public static void Show(Sprite button, Label caption)
    {
        var left = SecondsLeft;
        Global.SetGrey(button, left > 0);
        if (left < 1)
        {
            caption.Text = Global.GetTip("m_7");
            return;
        }
        LoggerHelper.Debug($"时间4==={left}");
        Countdown.Start(caption, left, () => Show(button, caption), seconds => seconds + Global.GetTip("P_S_10285"));
    }
}
