using LogicLibrary;

namespace Lantern;

/// <summary>The matches and the ends of both battles, as the server tells them.</summary>
public sealed partial class BattleSheetView : CustomBehavior
{
    private static readonly string[] Names = ["Lin Qingshan", "Kong Songbai", "Dai Luoying", "Yan Sufei", "Song Muyang", "Lei Guang",
        "Shen Biluo", "Tang Heng", "Su Wan"];

    public string Kind = "";

    private string shown = "";

    public override void Init(object? param) => After(0.1f, () =>
    {
        switch (Kind)
        {
            case "peak-end": Open(GuanDuSettlementPanelView.panelName, End(0, PeakEnd())); break;
            case "flag-end": Open(ZhanJiangOverPanelView.panelName, FlagEnd()); break;
            case "account": Open(MatchAccountPanelData.panelName, End(1, FlagEnd())); break;
            case "flag-match": Open(ZhanJiangMatchSuccessPanelView.panelName, FlagMatch()); break;
            case "flag-search": Open(ZhanJiangDuoQiMatchPanelView.panelName, 107223); break;
            case "flag-page": Open("duoqipanel", null, () => Get<DuoQiPanelLogic>().UpdateSignUpPlayerInfo(FlagMatch())); break;
            case "peak-match": Open("dianfengpanel", null, () => Get<DianFengPanelLogic>().UpdateSignUpPlayerInfo(PeakMatch())); break;
            case "peak-search": Open("dianfengpanel", null, () => Get<DianFengPanelLogic>().UpdateSignUpStatus(Searching)); break;
        }
    });

    protected override void OnDestroy() => UIManager.GetInstance().Close(shown);

    private static PeakednessFight.Msg_S2C_SignUpStatus Searching => new() { nStatus = 1 };

    private static T Get<T>() where T : ModelBase, new() => ModelManager.Instance.Get<T>();

    private static Dictionary<string, object?> End(int type, ProtoRecord end) => new() { ["matchType"] = type, ["msg"] = end };

    private static string Who(int i) => i == 0 ? My.Character.mName : Names[i];

    private static IEnumerable<CommonSpace.ItemNode> Prizes() =>
    [
        new() { nItemID = Money.Honour, nCount = 140 },
        new() { nItemID = Money.Prestige, nCount = 70 },
        new() { nItemID = 3054, nCount = 1 },
    ];

    private static PeakednessFight.Msg_S2C_EndInfo PeakEnd() => new()
    {
        bWin = true, nLeftTime = 600, itemList = [.. Prizes()],
        rankList =
        [
            .. Enumerable.Range(0, 6).Select(i =>
                new PeakednessFight.RankRoleInfo { playerName = Who(i), nKillPlayerCount = 6 - i, nTeamId = i / 3 + 1 }),
        ],
    };

    private static GrabFlagWar.Msg_S2C_EndInfo FlagEnd() => new()
    {
        bWin = true, nLeftTime = 600, itemList = [.. Prizes()],
        rankList =
        [
            .. Enumerable.Range(0, 9).Select(i => new GrabFlagWar.RankRoleInfo
            {
                playerName = Who(i), nCredit = 120 - 13 * i, nKillPlayerCount = 9 - i, nBeKilledPlayerCount = i / 2,
            }),
        ],
    };

    private static GrabFlagWar.Msg_S2C_GetSignUpPlayerInfo FlagMatch() => new()
    {
        lstSignUpPlayerInfo =
        [
            .. Enumerable.Range(0, 9).Select(i =>
                new GrabFlagWar.sSignUpPlayerInfo { strName = Who(i), nJob = 100 + i % 4, gender = 200 + i % 2, nCountry = 1 + i % 3 }),
        ],
    };

    private static PeakednessFight.Msg_S2C_GetSignUpPlayerInfo PeakMatch() => new()
    {
        lstSignUpPlayerInfo =
        [
            .. Enumerable.Range(0, 6).Select(i =>
                new PeakednessFight.sSignUpPlayerInfo { strName = Who(i), nJob = 100 + i % 4, gender = 200 + i % 2 }),
        ],
    };

    private void Open(string panel, object? param, Action? then = null)
    {
        UIManager.OpenPanel(shown = panel, param);
        if (then is not null) After(1, then);
    }
}
