namespace Lantern;

/// <summary>Finds the way to any place on any map.</summary>
public static partial class DisplayMap
{
    /// <summary>Sets out for a place, or goes on after a change of maps.</summary>
    /// <param name="target_npc">Whom he looks for there; empty for nobody.</param>
    public static void CrossAutoFindRoad(
        string map_name, float x, float z, string target_npc, int walk, FindCountryType country_type, bool flytofight, bool is_continue_road)
    {
    }

    /// <summary>What a link says whose command is to go somewhere.</summary>
    public static void DoGotoCommand(string[] param) { }
}
