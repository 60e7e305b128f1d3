namespace Lantern;

/// <summary>One of the dragon gods, to choose from.</summary>
public sealed partial class dragonTypeItemView : Component
{
    private const float NameAboveLevel = 12;

    public DragonGodTargetDB DB = new();

    private Action? choose;

    public void SetDB(DragonGodTargetDB row, Action choose)
    {
        (DB, this.choose) = (row, choose);
        name_lbl.Text = row._dragon_name;
        Icon.Set(icon_spr, row._icon);
    }

    public void SetRp(bool show) => rp_go.SetActive(show);

    /// <summary>One who waits for a higher level says for which.</summary>
    public void ShowChosen(bool chosen)
    {
        bg_spr.SpriteName = chosen ? "btn_longshenmubiao_jnqh" : "btn_longshenmubiao_jnqh1";
        var isLocked = My.Character.mLevel < DB._open_level;
        Global.SetGrey(icon_spr, isLocked);
        lock_lbl.Node.SetActive(isLocked);
        lock_lbl.Text = Global.GetTotalLevelString(DB._open_level, true);
        name_lbl.Node.LocalPosition = name_lbl.Node.LocalPosition with { Y = isLocked ? NameAboveLevel : 0 };
    }

    private void Click() => choose?.Invoke();
}
