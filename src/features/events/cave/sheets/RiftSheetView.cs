using CommonSpace;
using FuBenDisplayInfo;
using Lantern.Engine;
using LogicLibrary;
using lxmk;

namespace Lantern;

/// <summary>What the rift shows while it is fought and when it closes.</summary>
public sealed partial class RiftSheetView : CustomBehavior
{
    public string Kind = "";

    private string shown = "";

    private static FBTipCtrlLogic LeftPanel => MainPanel.instance!.Node.GetBelow<FBTipCtrlData>()!.GetLogic<FBTipCtrlLogic>()!;

    private static FractureCaveLogic Hub => ModelManager.Instance.Get<FractureCaveLogic>();

    public override void Init(object? param) => After(0.1f, () =>
    {
        switch (Kind)
        {
            case "tip":
                shown = FractureCaveTipsView.panelName;
                Hub.CiBiUpTierAward(new() { nFloor = 3 });
                break;
            case "end": End(); break;
            case "prizes": UIManager.OpenPanel(shown = PanguPreviewAwardPanelData.panelName, Prizes()); break;
            default: Inside(); break;
        }
    });

    protected override void OnDestroy()
    {
        UIManager.GetInstance().Close(shown);
        if (Kind == "inside" && MainPanel.instance) LeftPanel.Close(null);
    }

    private static List<otherReward> Prizes() =>
    [
        .. new[] { "First", "Second and third", "Fourth to tenth", "All others", "For the floors, together" }.Select((title, i) =>
        {
            var reward = new otherReward { mIndex = i + 1, strAwardDes = title };
            if (i != 1) reward.itemList.Add(new AwardItemNode { nItemID = Money.Honour, nItemMinNum = 60 - 10 * i });
            if (i == 4) reward.itemList.Add(new AwardItemNode { nItemID = 6601, nItemMinNum = 5 });
            return reward;
        }),
    ];

    private static void Inside()
    {
        Hub.floorData = new() { nFloor = 2 };
        var lines = Global.GetTip("RIFT_LINES", 2, Global.GetTip("RIFT_TO_GO", 2), 1, 4, 50, 70);
        LeftPanel.PanguMainInfo(new() { iIndex = 4, mRankInfo = new() { stringDesp = lines }, mRewardInfo = Prizes() });
    }

    private void End()
    {
        shown = PanguAccountPanelData.panelName;
        Hub.ShowAccount(new()
        {
            nSelfRank = 2, nSelfScore = 190, nCountDown = 600, nScore = [220, 190, 140, 120, 90, 60, 30],
            strName =
            [
                "Kong Songbai", "Lin Qingshan", "Dai Luoying", "Yan Sufei", "Song Muyang", "Lei Guang", "Shen Biluo", "Tang Heng",
            ],
        });
    }
}
