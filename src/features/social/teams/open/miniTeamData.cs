namespace Lantern;

/// <summary>The player's team at the left of the main screen, in the place of his quests.</summary>
public sealed partial class miniTeamData() : TeamHost("miniTeam")
{
    public void BgClick() => Tell("BG_Click");
}
