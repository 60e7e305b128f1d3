using LogicLibrary;

namespace Lantern;

/// <summary>A dungeon that is asked for by its type, with its entries left, its team and the way in.</summary>
public abstract class ExpeditionPane : Component
{
    /// <summary>The way to a team, for whoever has none.</summary>
    internal const int FormTeam = 998;

    public Label tip_lbl = null!;
    public Grid awardGrid_grid = null!;

    protected static ExperiencePanelLogic logic => ExperiencePanelLogic.Instance;

    protected abstract int Type { get; }

    protected abstract int Help { get; }

    protected abstract string Tip { get; }

    /// <summary>Its entry was chosen.</summary>
    public void Init() => logic.GetBriefInfo(Type);

    public void InitItem()
    {
        if (logic.GetCommonCopyConfigDb(Type, 1) is { } row)
        {
            logic.SetAwardItemList(awardGrid_grid, logic.ParseRewardMsg(row._front_daily_finish_awards));
        }
        tip_lbl.Text = Global.GetTip(Tip);
    }

    public void HelpClick() => logic.ShowHelp(Help);

    public void ChallengeButtonClick() => logic.EnterCopy(Type, 1);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() => InitItem();

    /// <summary>"2 left", red when there is none.</summary>
    internal static string Left(int count) =>
        $"{ColorFormatHelper.GetEnoughColorHex(count > 0, true)}{count}{Global.GetTip("X_Y_Z_P_P_3")}[-]";
}
