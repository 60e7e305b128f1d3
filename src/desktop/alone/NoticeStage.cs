using Lantern.Engine;

namespace Lantern;

/// <summary>The start has met something that the player must know, such as a server that does not answer.</summary>
internal sealed class NoticeStage : IStage
{
    public string Name => "notice";

    public string? After => "update";

    public bool Reached => Ui.Root.GetBelow<CommTipData>() is { Destroyed: false, mObj_go.Active: true };

    public string Waiting => "a notice";
}
