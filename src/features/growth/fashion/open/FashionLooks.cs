namespace Lantern;

/// <summary>What the cells of looks and suits read alike from a row.</summary>
public static class FashionLooks
{
    private const int SexOrJob = 100;
    private const int FirstRare = 5;

    /// <summary>One of a list that goes by job and sex, or the only one.</summary>
    public static string IconOf(string icons)
    {
        var names = StringHelper.SplitString(icons, '|');
        if (names.Length < 2) return icons;
        var (sex, job) = (My.Character.mGender % SexOrJob, My.Character.mJob % SexOrJob);
        return names.ElementAtOrDefault(sex + 2 * job) ?? names.ElementAtOrDefault(sex) ?? "";
    }

    /// <summary>Whether the look is for the player's level and the server's age.</summary>
    public static bool IsListed(fashionsystemDB row) =>
        row._show >= 1 && My.Character.mLevel >= row._show && TimerManager.serverOpenDates >= row._open_date;

    /// <summary>Whether the player has the material, be it a thing or money.</summary>
    public static bool Holds(DBVector2 material) =>
        CheckFuncHelper.CheckBagNumOrCurrencyIsEnough(material._key, material._value, false, false);

    /// <summary>The mark in the corner and the light behind the icon of a rare one.</summary>
    /// <param name="lights">For each quality from 5 on.</param>
    public static void ShowRarity(Sprite mark, List<Node> lights, int quality)
    {
        var name = UtilGameHelper.GetFashionQualitySmallIcon(quality);
        mark.Node.SetActive(name.Length > 0);
        if (name.Length > 0) mark.SpriteName = name;
        for (var i = 0; i < lights.Count; i++) lights[i].SetActive(i == quality - FirstRare);
    }
}
