namespace Lantern;

/// <summary>For scripts: six results of an event, each on a line.</summary>
public sealed partial class ActivitySettlementView : Component
{
    public Label defeatEnemy_lbl = null!, speedRank_lbl = null!, promoteNum_lbl = null!, integralTime_lbl = null!;
    public Label integralRank_lbl = null!, getIntegralNum_lbl = null!, date_lbl = null!;
    public Grid integralRankGrid_grid = null!, speedRankGrid_grid = null!;
    public int defeatEnemy_num, speed_rank, up_num, integral_time, integral_rank, getintegral_num;

    public void SetData()
    {
        Show(defeatEnemy_lbl, 1, defeatEnemy_num);
        Show(integralTime_lbl, 2, integral_time);
        Show(integralRank_lbl, 3, integral_rank);
        Show(promoteNum_lbl, 4, up_num);
        Show(getIntegralNum_lbl, 5, getintegral_num);
        Show(speedRank_lbl, 6, speed_rank);
    }

    public void UpData(object? param) { }

    public void PlaySound() => Global.OpenCloseSound();

    private static void Show(Label label, int line, int value) => label.Text = Global.GetTip($"FeiShenInfo_{line}", value);
}
