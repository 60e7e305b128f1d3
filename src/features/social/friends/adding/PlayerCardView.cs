namespace Lantern;

/// <summary>Somebody to get to know: who he is, and a button that says yes.</summary>
public abstract class PlayerCardView : Component
{
    public PlayerHead head = null!;
    public Label playerName_lbl = null!;
    public Label level_lbl = null!;
    public Label power_lbl = null!;
    public Node addLoge_go = null!;

    /// <summary>The button was pressed.</summary>
    public abstract void AddFriend();

    protected void Show(string? name, int level, long power)
    {
        playerName_lbl.Text = StringHelper.GetShortName(name) ?? "";
        level_lbl.Text = Global.GetTip("HUD_LEVEL", Global.GetTotalLevelString(level, false));
        power_lbl.Text = Global.GetTip("FRIEND_POWER", StringHelper.GetShortNum(power));
    }
}
