using Lantern.Engine;

namespace Lantern;

/// <summary>Knows where every asset file of the client is, and the texts that are there before the tables are.</summary>
public sealed partial class AssetsManager : Component
{
    public const string ab_dir = "ab/";
    public const string data_GoodIconPath = "data/i/";

    /// <summary>The configuration tables are loaded.</summary>
    public static bool FinishParseJsonDB;

    private static AssetsManager? single;

    public Dictionary<string, string> PreLoadConfigDataDic = [];

    public static AssetsManager instance => single ? single : new Node(nameof(AssetsManager)).Add<AssetsManager>();

    public string? GetPreLoadConfigConfig(string name) => PreLoadConfigDataDic.GetValueOrDefault(name);

    protected override void OnCreate() => single = this;
}
