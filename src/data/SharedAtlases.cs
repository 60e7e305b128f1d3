namespace Lantern;

/// <summary>The atlases that all panels share. A package has the name of its atlas in lower case.</summary>
public static class SharedAtlases
{
    /// <summary>The others find here what they do not hold themselves.</summary>
    public const string Common = "OBRIX_Atlas1";

    /// <summary>They come with the program, for what is shown before anything is loaded.</summary>
    public static readonly IReadOnlyList<string> BuiltIn = ["PreHotFixAtlas", "RenderQSCAtlas"];

    /// <summary>In the order in which they are loaded.</summary>
    public static readonly IReadOnlyList<string> Keys =
    [
        "SkillIconAtlas",
        "OBRIX_Atlas1", "OBRIX_Atlas1_1", "OBRIX_Atlas1_2", "OBRIX_Atlas2", "OBRIX_Atlas2_1", "OBRIX_Atlas3", "OBRIX_Atlas4",
        "ItemQuaA1", "CreateCharAtlas",
        "KELM_Atlas1", "KELM_Atlas1_1", "KELM_Atlas1_2", "KELM_Atlas1_3", "KELM_Atlas2", "KELM_Atlas3", "KELM_Atlas4",
    ];
}
