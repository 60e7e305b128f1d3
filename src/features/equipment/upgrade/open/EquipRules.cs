namespace Lantern;

/// <summary>The functions of the forge; they also number its red points.</summary>
public static class EquipFunction
{
    public const int Window = 104800;
    public const int LevelUp = 104801;
    public const int Compose = 104802;
    public const int Harden = 104803;
    public const int Signature = 104804;
    public const int Gem = Functions.Gems;
    public const int CapeWindow = 104810;
    public const int CapeTrain = 104811;
    public const int CapeWash = 104812;

    public static bool IsOpen(int function) => SystemOpenUtil.CheckSystemOpen(function) && SystemOpenUtil.CheckUIDOpen(function.ToString());
}

/// <summary>What the one row of <c>EquipPublic</c> allows at which place. Without that row nothing is allowed.</summary>
public static class EquipRules
{
    public static EquipPublicDB? Row => JsonDB.Get_EquipPublicDB(1);

    /// <summary>The character's and his mount's; suits count these too.</summary>
    public static int[] HardenPositions => [.. Groups(Row?._canHardenPos).SelectMany(places => places)];

    public static int[] SignaturePositions => [.. Groups(Row?._canSignatureDressPos).SelectMany(places => places)];

    public static int[] GemPositions => [.. Groups(Row?._canInlayGemPos).SelectMany(places => places)];

    /// <summary>By place, the sub types of the gems that it takes.</summary>
    public static Dictionary<int, List<int>> GemKinds => Groups(Row?._inlayCanDressPos)
        .SelectMany(group => group.Skip(1), (group, place) => (Kind: group[0], Place: place))
        .GroupBy(pair => pair.Place, pair => pair.Kind).ToDictionary(kinds => kinds.Key, kinds => kinds.ToList());

    /// <summary>A piece is raised while it is behind its wearer, but never to a form that he could not put on again.</summary>
    public static bool HasLevelFor(int typeId, EquipUpLevelDB step) => JsonDB.Get_itemdefDB(typeId)?._need_level < My.Character.mLevel
        && !(JsonDB.Get_itemdefDB(step._replaceEqpId)?._need_level > My.Character.mLevel);

    /// <summary>What a piece must have for this hole to open; 0 when it always is.</summary>
    public static int QualityFor(int hole) =>
        Groups(Row?._inlayHoleOpenRule).FirstOrDefault(rule => rule.Length > 1 && rule[0] == hole)?[1] ?? 0;

    /// <summary>The numbers of the holes that a piece of this quality has.</summary>
    public static int[] OpenHoles(int quality) =>
        [.. Groups(Row?._inlayHoleOpenRule).Where(rule => rule.Length > 1 && quality >= rule[1]).Select(rule => rule[0]).Distinct()];

    private static IEnumerable<int[]> Groups(string[]? column) =>
        (column ?? []).Where(group => group.Length > 0).Select(group => Array.ConvertAll(group.Split(';'), number => number.QXToInt()));
}
