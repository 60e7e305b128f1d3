using System.Numerics;

namespace Lantern;

/// <summary>Whose nation's place is meant, where several nations have the same one.</summary>
public enum FindCountryType
{
    /// <summary>That of the map the player stands on.</summary>
    None = 0,

    /// <summary>His own.</summary>
    SameCountry = 100,

    /// <summary>That of the foreign map he stands on.</summary>
    EnermyCountry = 101,
    FriendlyCountry = 102,

    /// <summary>Just the map that was named.</summary>
    TargetCountry = 103,
}

/// <summary>Where a journey over several maps ends. Without a map there is none.</summary>
public sealed class RoadData(
    string map_id = "", string target_id = "", float target_pos_x = 0, float target_pos_y = 0, FindCountryType country_type = 0)
{
    public string targetId = target_id;
    public string targetMapId = map_id;
    public Vector2 taregtPos = new(target_pos_x, target_pos_y);
    public FindCountryType countryType = country_type;

    public void Reset()
    {
        targetId = targetMapId = "";
        taregtPos = default;
        countryType = FindCountryType.None;
    }
}
