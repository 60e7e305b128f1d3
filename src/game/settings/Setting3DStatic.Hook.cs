namespace Lantern;

/// <summary>What the character does when he fights by himself.</summary>
public static partial class Setting3DStatic
{
    private const float PartsOfLife = 10000;

    /// <summary>Buys what he needs to drink.</summary>
    public static bool autoBuy = true;
    public static bool autoEatHP = true;

    /// <summary>Drinks below this share of his life.</summary>
    public static float hpPer = 0.8f;

    // How far he goes; none of them is as far as he sees

    public static bool rangeMap;
    public static bool rangeScreen;
    public static bool rangePoint;

    // Equipment that he breaks down

    public static bool autoBreakDown;
    public static bool breakDownGreenBlue;
    public static bool breakDownPurple;
    public static bool breakDownPurpleHuFu;
    public static bool breakDownOrangeHuFu;

    public static void LoadHookSetting()
    {
        Read(ref autoBuy, KEY_PRE_HOOK + "autobuy");
        Read(ref autoEatHP, KEY_PRE_HOOK + "autoeathp");
        LoadLifeShare();
        Read(ref rangeMap, KEY_PRE_HOOK + "rangemap");
        Read(ref rangeScreen, KEY_PRE_HOOK + "rangescreen");
        if (Preferences.HasKey(KEY_PRE_HOOK + "hookrange")) SetRange(Preferences.GetInt(KEY_PRE_HOOK + "hookrange"));
        Read(ref autoBreakDown, KEY_PRE_HOOK + "breakdown");
        Read(ref breakDownGreenBlue, KEY_PRE_HOOK + "breakdowngreenblue");
        Read(ref breakDownPurple, KEY_PRE_HOOK + "breakdownpurple");
        Read(ref breakDownPurpleHuFu, KEY_PRE_HOOK + "breakdownpurplehufu");
        Read(ref breakDownOrangeHuFu, KEY_PRE_HOOK + "breakdownorangehufu");
    }

    /// <summary>Stands in a table, which the first start reads only after the settings.</summary>
    private static void LoadLifeShare() =>
        hpPer = Global.GetGlobalConfig("Auto_Eat_HP_Per") is { Length: > 0 } share ? share.QXToInt() / PartsOfLife : 0.6f;

    /// <param name="choice">1 where he stands, 2 as far as he sees, 3 the whole map.</param>
    public static void SetRange(int choice) => (rangePoint, rangeScreen, rangeMap) = (choice == 1, choice == 2, choice == 3);

    /// <summary>For scripts: what the server keeps of <see cref="RefreshAutoBreakDown"/>. It counts from the next start on.</summary>
    public static void ServerSetBreakdown(List<int> kinds)
    {
        Keep("breakdown", !kinds.Contains(0));
        Keep("breakdowngreenblue", kinds.Contains(1) && kinds.Contains(2));
        Keep("breakdownpurple", kinds.Contains(3));
        Keep("breakdownpurplehufu", kinds.Contains(13));
        Keep("breakdownorangehufu", kinds.Contains(14));

        static void Keep(string name, bool on) => Preferences.SetInt(KEY_PRE_HOOK + name, BoolToInt(on));
    }

    /// <summary>0 nothing, 1 green, 2 blue, 3 purple, 13 purple talismans, 14 orange ones.</summary>
    public static List<int> RefreshAutoBreakDown()
    {
        if (!autoBreakDown) return [0];
        var kinds = new List<int>();
        if (breakDownGreenBlue) kinds.AddRange([1, 2]);
        if (breakDownPurple) kinds.Add(3);
        if (breakDownPurpleHuFu) kinds.Add(13);
        if (breakDownOrangeHuFu) kinds.Add(14);
        return kinds;
    }
}
