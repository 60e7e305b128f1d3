using TitleSystem;

namespace Lantern;

/// <summary>One title as the panel knows it; all entries that show it share this.</summary>
public sealed class TitleDate(titleDB row)
{
    /// <summary>The states. What is earned still has to be activated.</summary>
    public const int Missing = 0, Earned = 1, Owned = 2, Worn = 3;

    /// <summary>The kind that its owner names himself.</summary>
    public const int Custom = 55;

    public readonly titleDB _DB = row;
    public int t_state;

    /// <summary>The heavier stand first in their group.</summary>
    public int t_paixu;

    /// <summary>Seconds that were left when the server last told.</summary>
    public int t_ostime;
    public string? customName;
    public List<int>? attrKey;

    public bool IsCustom => _DB._t_type == Custom;

    public bool IsOwned => t_state is Owned or Worn;

    /// <summary>It is earned, or what makes it lies in the bag.</summary>
    public bool CanActivate => t_state switch
    {
        Earned => true,
        Missing when IsCustom && _DB._consume is [var cost, ..] => InterItemDef.GetItemNumInBag(cost._key) >= cost._value,
        _ => false,
    };

    public void Take(titleInfo info) => (t_state, t_ostime, customName, attrKey) = (info.state, info.ostime, info.customName, info.attrKey);

    public int state2paixu() => CanActivate ? 2 : IsOwned ? 1 : t_state;
}
