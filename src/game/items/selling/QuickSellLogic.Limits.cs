namespace LogicLibrary;

// The limits up to which gear is marked. The server keeps them; they outlast the window.
public sealed partial class QuickSellLogic
{
    public const int NoLimit = -1;

    /// <summary>Travels among the limits: 1 while arriving gear is sold by itself.</summary>
    public const int AutoSellKey = 5;

    public static readonly Dictionary<int, setInfo> clientBrokenSetting = Enum.GetValues<EquipShopCategory>()
        .ToDictionary(category => (int)category, category => new setInfo { k = (int)category, v = NoLimit });

    public enum EquipShopCategory
    {
        Level = 1,
        Quality = 2,

        /// <summary>This and the next are for god-power gear alone.</summary>
        Phase = 3,
        GodPowerQuality = 4,
    }

    public static void Reset()
    {
        foreach (var key in clientBrokenSetting.Keys.ToArray()) clientBrokenSetting[key] = new setInfo { k = key, v = NoLimit };
    }

    public static setInfo? GetClientBrokenSetting(int key) => clientBrokenSetting.GetValueOrDefault(key);

    public static void SetClientBrokenSetting(int key, setInfo setting)
    {
        if (clientBrokenSetting.ContainsKey(key)) clientBrokenSetting[key] = setting;
    }

    public static int LimitOf(EquipShopCategory category) => clientBrokenSetting[(int)category].v;
}
