namespace Lantern;

/// <summary>What a team is for and whom it takes; its leader opens it with the settings of now.</summary>
public sealed partial class TeamSetData() : TeamHost("TeamSet")
{
    public const string panelName = "teamsetpanel";

    public void LevelInput_Change() => Tell(nameof(LevelInput_Change));

    public void PowerInput_Change() => Tell(nameof(PowerInput_Change));

    public void Gou_Click() => Tell(nameof(Gou_Click));

    public void Cancel_Click() => Tell(nameof(Cancel_Click));

    public void Sure_Click() => Tell(nameof(Sure_Click));

    public void Close_Click() => Tell(nameof(Close_Click));
}
