namespace Lantern;

/// <summary>Part of the free level: the level itself, or its gifts, which a tap lists.</summary>
public sealed partial class HelpThreeItemView : Component
{
    private const int Level = 1, Gifts = 2;

    /// <summary>The list that this stands in is drawn over what belongs to the panel itself.</summary>
    private const int OverTheList = 10;

    public int itemType { get; private set; }

    public string Awardstr { get; private set; } = "";

    public HelpUpgradeThreePanelView? panelData { get; private set; }

    public void SetData(int type, string text, HelpUpgradeThreePanelView owner)
    {
        (itemType, Awardstr, panelData) = (type, text, owner);
        desTxt_lbl.Text = type == Level ? Global.GetTip("HelpUpgrade_10", text) : Global.GetTip("HelpUpgrade_11");
        icon_spr.SpriteName = type == Level ? "img_zhuli_zzicon_cheng" : "chest-ready";
    }

    private void IconClick()
    {
        if (itemType != Gifts || !panelData) return;
        AwardObj.Node.SetParent(panelData.Node);
        AwardObj.Node.LocalPosition = default;
        AwardObj.Node.SetActive(true);
        AwardObj.SetData(Awardstr, this);
        UIManager.GetInstance().ChangeInternalLayer(AwardObj.Node, OverTheList, 0);
    }
}
