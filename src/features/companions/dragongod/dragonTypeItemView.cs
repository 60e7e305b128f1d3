namespace Lantern;

/// <summary>One of the dragon gods, to choose from.</summary>
public sealed partial class dragonTypeItemView : Component
{
    public DragonGodTargetDB DB = new();

    private Action? choose;

    public void SetDB(DragonGodTargetDB row, Action choose)
    {
        (DB, this.choose) = (row, choose);
        name_lbl.Text = row._dragon_name;
        Icon.Set(icon_spr, row._icon);
    }

    public void SetRp(bool show) => rp_go.SetActive(show);

    public void ShowChosen(bool chosen) => bg_spr.SpriteName = chosen ? "btn_longshenmubiao_jnqh" : "btn_longshenmubiao_jnqh1";

    private void Click() => choose?.Invoke();
}
