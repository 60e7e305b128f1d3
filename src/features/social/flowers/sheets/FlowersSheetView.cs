using FlowerSystem;

namespace Lantern;

public sealed partial class FlowersSheetView : CustomBehavior
{
    private const int Rose = 2, RoseItem = 3602;

    public string Kind = "";

    public override void Init(object? param)
    {
        if (Kind == "got")
        {
            UIManager.OpenPanel(FlowerSystemGetPanelView.panelName, new S_C_InformReceIcon
            {
                PlayerInfo = new() { strRoleID = "1", strRoleName = "Hua Manman", nCountry = 1 },
                nItemId = RoseItem, nCount = 9, dailyGetCount = 12,
            });
            return;
        }
        UIManager.OpenPanel(FlowerSystemOverPanelView.panelName, new Dictionary<string, object?>
        {
            ["msg"] = new s_c_ClickGiveButton_res { nFlowerType = Rose, targetName = "Hua Manman", nCount = 9, dailyGiveCount = 12 },
            ["ullRoleID"] = "1",
        });
    }
}
