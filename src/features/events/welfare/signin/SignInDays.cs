namespace Lantern;

/// <summary>What both pages for signing in know of a week.</summary>
internal static class SignInDays
{
    public const int Ready = 1, Signed = 2, Ahead = 3, Missed = 4;
    public const int Prize = 7;

    private const int RowsApart = 10;
    private const int PayPage = 2;

    public static week_sign_inDB? Row(int week, int day) => JsonDB.Get_week_sign_inDB(week * RowsApart + day);

    public static bool IsDoubled(week_sign_inDB row) => row._vip > 0 && My.Character.mVipLevel >= row._vip;

    /// <summary>A day was tapped: sign, buy back, or say why not.</summary>
    public static void Press(int day, int state, Func<int> price, Action<int, string> send)
    {
        Global.OpenCloseSound();
        if (state == Missed) Confirm.Ask(Global.GetTip("Q_D_L_10703", price()), () => CatchUp(day, price(), send));
        else if (state == Ahead) Global.Alert("QianDaoLogic_ClickSignIn_Tips", true);
        else if (state == Ready) send(200, day.ToString());
    }

    private static void CatchUp(int day, int price, Action<int, string> send)
    {
        if (My.Character.mDiamond < price) SystemOpenUtil.OpenPanel(Functions.Recharge, PayPage);
        else send(300, day.ToString());
    }
}

/// <summary>A day with its gift and its button.</summary>
public sealed partial class SignInDayView : Component
{
    public void Show(week_sign_inDB row, int state, bool isToday, Action press)
    {
        day_lbl.Text = Global.GetTip("H_B_L_10688", StringHelper.NumberToCharacter(row._week));
        today_go.SetActive(isToday);
        vip_go.SetActive(SignInDays.IsDoubled(row));
        if (GiftList.Awards(row._reward).FirstOrDefault() is { } gift) ItemCell.Show(item_tf, gift.typeId, gift.num);
        sign_spr.Node.SetActive(state is not (SignInDays.Signed or SignInDays.Missed));
        catchUp_go.SetActive(state == SignInDays.Missed);
        done_go.SetActive(state == SignInDays.Signed);
        red_go.SetActive(state == SignInDays.Ready);
        Global.SetGrey(sign_spr, state == SignInDays.Ahead);
        sign_spr.Node.OnClick(press);
        catchUp_go.OnClick(press);
    }
}
