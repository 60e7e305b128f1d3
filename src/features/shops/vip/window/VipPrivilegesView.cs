namespace Lantern;

/// <summary>The privileges in a window of their own, for questions that ask for VIP.</summary>
public sealed partial class VipPrivilegesView : VipLevelsView
{
    protected override Node LevelPage => levels_pre;

    public override void ChangeVIPLvprogressBars() => ChangeVIPLevelPanel(LevelToShow);

    public void Recharge() => SystemOpenUtil.OpenPanel(Functions.Recharge, 2);
}
