/*
 * Opens the help with nine numbered copies of one rule on lines of their own, and sends the
 * closing message when destroyed, since the help is not held here.
 */
using Lantern.Engine;

namespace Lantern;

/// <summary>The help with a long text.</summary>
public sealed class HelpSheetView : CustomBehavior
{
    private const string Rule = "Each attempt adds experience to the star, also one that fails. "
        + "At ten stars the mount reaches its next grade, and its [C28451]speed[-] rises.";

    public override void Init(object? param) =>
        Global.ShowHelp(string.Join("\n", Enumerable.Range(1, 9).Select(i => $"{i}. {Rule}")));

    protected override void OnDestroy() => MsgDispatch.SendMsg("PubHelp_CloseHelp");
}
