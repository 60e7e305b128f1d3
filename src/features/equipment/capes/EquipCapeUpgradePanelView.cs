namespace Lantern;

/// <summary>The tab "Cape" of the forge: training and washing.</summary>
public sealed partial class EquipCapeUpgradePanelView : InnerTabsView
{
    protected override string? PanelOf(int function) => function switch
    {
        EquipFunction.CapeTrain => "equipcapetrainpanel",
        EquipFunction.CapeWash => "equipcapewashpanel",
        _ => null,
    };
}
