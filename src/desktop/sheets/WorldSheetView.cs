using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>What lies over the world and shows itself only when something happens there.</summary>
public sealed class WorldSheetView : CustomBehavior
{
    private const int Elder = 10001, Ferryman = 10007;

    /// <summary>Seconds after which numbers must start to be at their best in the picture.</summary>
    private const float LateBlow = PanelPreview.SettlingSeconds - 0.4f;

    public string Kind = "";

    private Action? end;

    private static InterClient Session => Global.mInterClient!;

    private static Player3D Hero => DisplayMap.mTarget!;

    // After this sheet has its place on the stack.
    public override void Init(object? param) => After(Kind == "fight" ? LateBlow : 0.1f, Show);

    protected override void OnDestroy() => end?.Invoke();

    private static void Close(string panel) => UIManager.GetInstance().Close(panel);

    private void Show()
    {
        switch (Kind)
        {
            case "fight": Fight(); break;
            case "bubble": Bubble(); break;
            case "ferry": Ferry(); break;
            case "idle": Idle(); break;
            case "waiting": Waiting(); break;
            default: News(); break;
        }
    }

    private static void Fight()
    {
        const int Plain = 0, Critical = 2;
        Hero.playerTextManager.AddInjuryText(86, 0, false, Plain, InterGhost.GHOST_TYPE_MONSTER);
        Hero.playerTextManager.AddHPChangeText(240);
        Hero.playerTextManager.AddExpText(1250, 1, "E");
        var struck = (Player3D)DisplayMap.mLayerMid!.find_object(Session.mMap.mGhosts.Values.First(ghost => ghost.mNpcDefId == Elder).mID)!;
        struck.playerTextManager.AddInjuryText(1284, Hero.mID, false, Critical, InterGhost.GHOST_TYPE_PLAYER);
    }

    private static void Bubble()
    {
        const string Words = "Hang a light tonight, stranger. Forty names, and still no footsteps.";
        foreach (var bubble in SceneUIManager.sceneNpcHeadsTalk.Values) bubble.Say(Words);
    }

    private void Ferry()
    {
        var journeys = JsonDB.Get_npcdefDB(Ferryman)!._is_map_npc;
        UIManager.OpenPanel("npcselectmappanel", new Dictionary<string, object> { ["MapData"] = journeys });
        end = () => Close("npcselectmappanel");
    }

    private void Idle()
    {
        Session.LuaMsg("autopushfunction", 100, "");
        end = () => Ui.Root.GetBelow<FriendlyTipsPanelData>().OrNull()?.ClosePanel();
    }

    /// <summary>Controls of the main screen that features and scripts switch on.</summary>
    private void Waiting()
    {
        const int NoticeWidth = 74;
        var (main, corner) = (Ui.Root.GetBelow<MainPanel>()!, LeftTopControllerView.Instance!);
        Node[] controls =
        [
            main.onLine_go, main.ignition_go, corner.zhisheng_go, corner.zhishengPanel_go, corner.notice_go, corner.tiyanVip_go,
            DownControllerView.Instance!.mealButton, UIMsgReceive.instance!.Rotary!.upMount_go, .. corner.notice_go.Children,
        ];
        corner.tiyanVipTime_lbl.Text = "00:29:59";
        var hidden = controls.Where(control => !control.ActiveSelf).ToList();
        Switch(true);
        end = () => Switch(false);

        void Switch(bool on)
        {
            foreach (var control in hidden.Where(control => control)) control.SetActive(on);
            if (!corner) return;
            // The notices share one place; here they stand in a row.
            foreach (var (i, notice) in corner.notice_go.Children.Index()) notice.QXSetX(on ? i * NoticeWidth : 0);
            corner.offers_grid.Reposition();
            // They would cover the last of the notices.
            MsgDispatch.SendMsg("littleMap_ShowHideAllIcon", !on, true);
        }
    }

    /// <summary>A new skill, blessings, and the state of the network.</summary>
    private void News()
    {
        MsgDispatch.SendMsg(LocalMsgType.ADDACTIVATETIPS, Session.mMainCharacter.mSkills.Values.Last().mTypeID, true);
        foreach (var buff in JsonDB.buff_ui_effectDBDict.Keys)
        {
            MsgDispatch.SendMsg(LocalMsgType.PLAY_BUFF_WORD, new BuffWordManagerData.PlayParam { buffID = buff, time_ = 2 }, true);
        }
        UIMsgReceive.instance!.ShowNetStateTip();
        var network = Ui.Root.GetBelow<checkNetSta>()!;
        // By itself it would find that all is well, and go.
        network.Enabled = false;
        network.Tell(reachable: false);
        end = () =>
        {
            Close("activatetipspanel");
            network.OrNull()?.StopAnim();
        };
    }
}
