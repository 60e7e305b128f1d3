namespace Lantern;

/// <summary>The ring under whom the player has chosen: red under enemies.</summary>
public partial class SelectTargetRing : Component
{
    public Node? objRed;
    public Node? objBlue;

    /// <summary>What a script adds to the red one; the ring is whole without it.</summary>
    public Node? selectMonsterGo;

    public void ShowBlue() => Show(red: false);

    public void ShowRed() => Show(red: true);

    /// <summary>For scripts that have an effect to load.</summary>
    public void LoadSelectMonsterEffect() { }

    public void LoadEffectDone(object? retVal, object? param)
    {
        if (!selectMonsterGo && retVal is Node effect) selectMonsterGo = effect.Copy(objRed);
    }

    protected override void OnCreate() => this.Listen(LocalMsgType.UPDATE_CHECK_COMPLETE, LoadSelectMonsterEffect);

    private void Show(bool red)
    {
        if (objRed) objRed.SetActive(red);
        if (objBlue) objBlue.SetActive(!red);
    }
}
