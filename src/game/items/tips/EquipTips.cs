namespace Lantern;

/// <summary>A word about equipment that stays for half a minute.</summary>
public sealed partial class EquipTips : CustomBehavior
{
    private const float Shown = 30;

    public override bool StandsAside => true;

    public override void Init(object? param) => ShowEquipTips(param);

    public void ShowEquipTips(object? msg)
    {
        EquipTipLabel.Text = msg?.ToString() ?? "";
        After(Shown, CloseShowEquipTips);
    }

    public void CloseShowEquipTips() => UIManager.GetInstance().Close("equiptipspanel");
}
