/*
 * Brings up one seldom seen panel by Kind and fills it with sample data instead of waiting for the
 * real event. Init delays Show, which opens a panel by name or, for a refusal, sends a message.
 * The name of an opened panel is kept in open, so that OnDestroy can close it. The calls for help
 * also leave entries in DeadHelpPanel, which are cleared there too.
 */
using System.Numerics;
using DeadHelpSysSpace;
using Lantern.Engine;
using Plugin;

namespace Lantern;

/// <summary>Panels that wait for what seldom happens: a new version, a broken line, a return after hours, the deaths of others.</summary>
public sealed class RareSheetView : CustomBehavior
{
    /// <summary>How far the bars are.</summary>
    private const float Share = 0.42f;

    /// <summary>
    /// Has to be set before Init, which already picks the delay by it.
    /// </summary>
    public string Kind = "";

    /// <summary>
    /// Stays null for "refusal", which opens no panel by name; OnDestroy therefore removes that
    /// notice itself.
    /// </summary>
    private string? open;

    // After this sheet has its place on the stack; the word of a refusal is soon gone again.
    public override void Init(object? param) => After(Kind == "refusal" ? PanelPreview.SettlingSeconds - 0.5f : 0.1f, Show);

    protected override void OnDestroy()
    {
        if (open is not null) UIManager.GetInstance().Close(open);
        if (Kind == "help") DeadHelpPanel.ClearParam();
        if (Kind == "refusal") Ui.Root.GetBelow<ConnectFailTips>().OrNull()?.DestroyThis();
    }

    private void Show()
    {
        switch (Kind)
        {
            case "download": Open<DownloadPackagePanelView>("downloadpackagepanel", Download); break;
            case "reconnect": Open<LoadingPanelData>("reconnectpanel", Reconnect); break;
            case "refusal": Refuse(); break;
            case "away": UIManager.OpenPanel(open = "offlinehookpanel", Gains()); break;
            case "help": Calls(); break;
            default: UIManager.OpenPanel(open = "equiptipspanel", PassingNotices.WornBlade); break;
        }
    }

    private static void Refuse() =>
        MsgDispatch.SendMsg(LocalMsgType.UNUSUALTIPS, new UnusualTipParam { Tips = Global.GetTip("N_L_L_10834") }, true);

    /// <summary>Filled from here, where its own beginning would fetch a program or drop the line.</summary>
    private void Open<T>(string panel, Action<T> fill) where T : Component
    {
        UIManager.OpenPanel(open = panel);
        After(0.2f, () =>
        {
            // By now the panel may be closed or not yet there; then nothing is filled.
            if (Ui.Root.GetBelow<T>() is { Destroyed: false } view) fill(view);
        });
    }

    private static void Download(DownloadPackagePanelView view)
    {
        view.title_lbl.Text = Global.GetTip("DownloadPanel_Title");
        view.begin_lbl.Text = Global.GetTip("Download_Pause");
        // Shows 42.0%, from the same share that fills the bar on the next line.
        view.progress_lbl.Text = $"{Global.GetTip("DownloadPanel_Progress")}{Share * 100:0.0}%";
        view.progress_spr.FillAmount = Share;
    }

    private static void Reconnect(LoadingPanelData view)
    {
        Backgrounds.Load(LoginController.bgNames[0], view.mLoadTexture, _ => Backgrounds.Cover(view.mLoadTexture));
        // This bar has no fill amount here: its length is the horizontal scale, so 0.42 leaves it
        // at 42 percent of its full width.
        view.tranProgress.LocalScale = new Vector3(Share, 1, 1);
    }

    private static Msg_S2C_Hook_Answer_Result Gains()
    {
        var gains = new Msg_S2C_Hook_Answer_Result { nCostTime = 7265, nAddExp = 184_500, nVipRate = 10, nBuffRate = 50 };
        foreach (var (item, count) in new[] { (20051, 1), (1502, 1), (1304, 3), (1217, 12), (1402, 2), (1132, 5) })
        {
            gains.pickupList.Add(new sHookItemInfo { nItemID = item, nCount = count });
        }
        return gains;
    }

    private void Calls()
    {
        string[] words =
        [
            "Wolves got me at the old bridge of Mistfall. Is anybody near?",
            "I lie in the reeds of the marsh. Come before the tide does!",
            "Help!",
        ];
        // Each caller differs by position: levels 12, 21 and 30, and end times 60, 43 and 26
        // seconds from now, so the countdowns do not run alike. A fifth caller would already be
        // past its end, at 60 - 68.
        foreach (var (i, word) in words.Index())
        {
            var caller = new HelpPlayerData
            {
                strContent = word, nJob = 100 + i, nGender = 200 + i % 2, nLevel = 12 + 9 * i,
                nOsEndTime = (int)TimerManager.GetUnixTimeStamp() + 60 - 17 * i,
            };
            DeadHelpPanel.AddParam(new DeadHelpData { nIndex = i, playerInfo = caller });
        }
        // Opened only after all callers have been added, so the panel finds them when it starts.
        UIManager.OpenPanel(open = "deadhelppanel");
    }
}
