using Lantern;

namespace DataLibrary;

/// <summary>What the hub of events tells the bus.</summary>
public sealed class GameActivityViewData : ModelBase
{
    public const string GameActivityView_ClickBtn = "GameActivityView_ClickBtn";
    public const string GameActivityView_RefreshCommonAwardRP = "GameActivityView_RefreshCommonAwardRP";
    public const string GameActivityView_CztgClickBtn = "GameActivityView_CztgClickBtn";
}
