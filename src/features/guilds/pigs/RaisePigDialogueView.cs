namespace Lantern;

/// <summary>All that can be done for the guild's pig, in a window for scripts. The pig itself offers the same in its talk.</summary>
public sealed partial class RaisePigDialogueView : CustomBehavior
{
    public const string panelName = "raisepigdialoguepanel";

    private const int AboveAll = 1000;

    public void PlaySound() => Global.OpenCloseSound();

    private void Close() => UIManager.GetInstance().Close(panelName);

    /// <param name="panel">It asks the server by itself, or waits for an answer.</param>
    private void Open(string panel)
    {
        PlaySound();
        UIManager.GetInstance().Open(panel, null, AboveAll);
    }
}
