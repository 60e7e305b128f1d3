using MonthCard;

namespace Lantern;

/// <summary>What every card for sale shows: what it gives at once and every day, and a few words.</summary>
public abstract class CardView : Component
{
    private const int CellsInSight = 3;

    public Table desp_tb = null!;
    public ScrollView desp_sv = null!;
    public Node YueKaDespItem_pref = null!;
    public Node dailyReward_tf = null!;
    public Grid reward_grid = null!;
    public ScrollView reward_sv = null!;
    public Node reallyPay_tf = null!;

    private bool isFilled;

    public void PlaySound() => Global.OpenCloseSound();

    protected static bool IsForGood(card_info card) => card.nRemDay == -1;

    /// <summary>Built once and kept.</summary>
    protected void ShowContent(MonthAndWeekCardDB? row)
    {
        if (isFilled || row is null) return;
        isFilled = true;
        ShowDesp(row);
        ShowReward(row);
    }

    private void ShowDesp(MonthAndWeekCardDB row)
    {
        if (row._desp.Length == 0) return;
        Rows.Fill(desp_tb, YueKaDespItem_pref, row._desp.Split('#'), (line, text, _) => line.Get<YueKaDespItemView>()!.Init(text));
        desp_sv.ResetPosition();
    }

    private void ShowReward(MonthAndWeekCardDB row)
    {
        ItemCell.Show(dailyReward_tf, Thing(row._itemId, row._dayGetNum));
        if (row._active_reward.Length > CellsInSight) reward_sv.ContentPivot = Pivot.Left;
        ItemCell.Fill(reward_grid, row._active_reward.Select(reward => Thing(reward._value_x, reward._value_y)));
        reward_sv.ResetPosition();

        static UtilItemParam Thing(int item, int count) => new() { mTypeID = item, mZipNum = count, mAlwaysShowNum = true };
    }

    protected void ShowRealPrice(int price) => Global.AddReallyPayMoneyItem(GameSdkManager.instance.GetRealAmount(price), reallyPay_tf, 1);
}

/// <summary>One line about a card.</summary>
public sealed partial class YueKaDespItemView : Component
{
    public void Init(string desp) => desp_lbl.Text = desp;
}
