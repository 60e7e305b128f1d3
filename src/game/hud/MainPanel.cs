using Lantern.Engine;

namespace Lantern;

/// <summary>The main screen, with templates that other panels copy.</summary>
public partial class MainPanel : Component
{
    public static MainPanel? instance;

    /// <summary>Carries a <see cref="ReallyPayMoneyItemView"/>.</summary>
    public Node? reallyPayMoneyItem;
}
