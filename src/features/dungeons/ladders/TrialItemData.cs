using LogicLibrary;

namespace Lantern;

/// <summary>A small floor for panels of scripts: won, open or locked.</summary>
public sealed partial class TrialItemData : Component
{
    private const int Open = 1, Won = 2;

    public void Init(int num, int type)
    {
        floorlabel_lbl.Text = Global.Counted(num, ExperiencePanelLogic.UNIT_DEFAULT);
        pass_go.SetActive(type == Won);
        lock_go.SetActive(type is not (Open or Won));
        Global.SetGreyRecursively(bg_go, type is not (Open or Won));
    }

    public void PlaySound() => Global.OpenCloseSound();
}
