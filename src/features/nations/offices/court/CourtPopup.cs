namespace Lantern;

/// <summary>A window inside the page of the court. Closed it is only hidden, and keeps what was chosen.</summary>
public abstract class CourtPopup : Component
{
    private const int Width = 756, Height = 515, Apart = 1000;

    public virtual void OnClickClose()
    {
        Node.SetActive(false);
        UIManager.GetInstance().RemoveInternalPanelLayer(Node);
    }

    protected void Frame(Node parent, string title) => PopupFrame.Show(parent, title, OnClickClose, Width, Height);

    protected override void OnEnable() => UIManager.GetInstance().AddInternalPanelLayer(Node, false, Apart);
}
