namespace Lantern;

/// <summary>
/// The question before a secret lair: below one rank nobody enters, from another on nobody is asked, and those between confirm what
/// they pay, if they like only once a day. The page and the notice of a boss's return ask it alike.
/// </summary>
public static class SecretBossEntry
{
    public static void Ask(SecretBossDB row, Action enter)
    {
        if (Condition.Read(row._low_vip_level) is not { IsMet: true })
        {
            Refuse(Condition.Read(row._low_vip_level) ?? new(0, 0));
            return;
        }
        if (Condition.Read(row._vip_level) is { IsMet: true })
        {
            enter();
            return;
        }
        DayQuestion pay = null!;
        pay = new("SecretBossEnterTip", () =>
        {
            pay.Save();
            enter();
        });
        pay.Ask(new TipParam
        {
            Text = Global.GetTip("TIP_BOSSWINDOW_SECRETBOSSENTERTIPTEXT", row._items),
            LButtonFont = Global.GetTip("C_cancel2"), RButtonFont = Global.GetTip("Sure_tip2"),
        });
    }

    private static void Refuse(Condition needed) => Confirm.Show(new TipParam
    {
        Text = needed switch
        {
            { Tier: > 0, Level: >= 1 } =>
                Global.GetTip("TIP_BOSSWINDOW_SECRETBOSSLOWTIP1", Global.GetVipName(needed.Tier, false), needed.Level),
            { Tier: > 0 } => Global.GetTip("TIP_BOSSWINDOW_SECRETBOSSLOWTIP2", Global.GetVipName(needed.Tier, false)),
            { Level: > 0 } => Global.GetTip("TIP_BOSSWINDOW_SECRETBOSSLOWTIP3", needed.Level),
            _ => "",
        },
        RButtonFont = Global.GetTip("s_3"), RCallBack = () => SystemOpenUtil.OpenPanel(Functions.Privileges),
    });

    /// <summary>A tier of VIP and a level.</summary>
    public sealed record Condition(int Tier, int Level)
    {
        public bool IsMet => My.Character.mVip >= Tier && My.Character.mVipLevel >= Level;

        /// <summary>From <c>0;5</c>; none for anything else.</summary>
        public static Condition? Read(string text) =>
            text.Split(';') is [var tier, var level] ? new(tier.QXToInt(), level.QXToInt()) : null;
    }
}
