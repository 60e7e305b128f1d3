namespace Lantern;

/// <summary>The teams that somebody without one can join.</summary>
public sealed partial class TeamListData() : TeamHost("TeamList")
{
    public void Gou_Click() => Tell(nameof(Gou_Click));

    /// <summary>Founds a team.</summary>
    public void Button1_Click() => Tell(nameof(Button1_Click));

    /// <summary>Asks for the list again.</summary>
    public void Button3_Click() => Tell(nameof(Button3_Click));

    public void ClickGuanBi() => QxMenuControllerView.Instance.OrNull()?.Close();
}
