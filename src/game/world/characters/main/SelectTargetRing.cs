using Lantern.Engine;

namespace Lantern;

/// <summary>The ring under whom the player has chosen: red under enemies.</summary>
public partial class SelectTargetRing : Component
{
    public Node? objRed;
    public Node? objBlue;

    public void ShowBlue() => Show(red: false);

    public void ShowRed() => Show(red: true);

    private void Show(bool red)
    {
        if (objRed) objRed.SetActive(red);
        if (objBlue) objBlue.SetActive(!red);
    }
}
