/*
 * Directs the passing notices of the main screen. ShowTip receives server tips and handles camp
 * war, fights between players and the boss itself; it sends the other kinds on as TOPTIPS_SHOW,
 * which comes back to ShowTopTips and ends in TopTips.InitData. Each of the three own notices
 * keeps its delayed call in a field, so that a new one can cancel the old. Horn lines wait in
 * mLabaDataTb until the banner is free, and Forget clears all of this on ResetGameData.
 */
using LogicLibrary;

namespace Lantern;

/// <summary>What comes over the main screen for a moment: count-downs, warnings, a great monster on its way.</summary>
public sealed partial class GamePanelController : Component
{
    private const int BossComes = 4;
    private const int PlayersFight = 5;
    private const int CampWar = 7;
    private const float StartPictureSeconds = 2;

    /// <summary>Maps on which players fight each other; whoever enters is told.</summary>
    public string[] alertMapID = [Maps.PeakFight, "lxmk1", Maps.Contending, Maps.ImmortalWar, Maps.HotSpring];

    public UIJoystickView? Joystick;
    public RotaryContrillerView? _rotaryContrillers;

    /// <summary>Experience that was won rises from here.</summary>
    public Node? expPanel;
    public TopTips? mTopTips;
    public Node? mBossEffectPrefab;
    public Node? BOSSPK;
    public Label? campWarCountTime_lbl;

    /// <summary>Loud talk that waits for the banner.</summary>
    public readonly List<HornLine> mLabaDataTb = [];

    private Node? mBossEffect;
    private DelayedCall? BossEffectCoroutine;
    private DelayedCall? ShowPKTipCoroutine;
    private DelayedCall? ShowCampWarTimeCoroutine;

    public void ShowTopTips(object? param)
    {
        if (param is null) Global.Alert("G_P_C_11404", true);
        if (param is null || !mTopTips) return;
        // The arena counts down by itself, once.
        if (Global.mInterClient!.mMap.mMap_ID.Contains(Maps.FlagWar))
        {
            mTopTips.Node.SetActive(ZhanJiangDuoQiPanelLogic.showCutDownTimeIs);
            mTopTips.FBStartCountDown.Node.SetActive(ZhanJiangDuoQiPanelLogic.showCutDownTimeIs);
            if (!ZhanJiangDuoQiPanelLogic.showCutDownTimeIs) return;
            ZhanJiangDuoQiPanelLogic.showCutDownTimeIs = false;
        }
        // The node is switched on before InitData, which starts a routine on it.
        mTopTips.Node.SetActive(true);
        mTopTips.InitData(param);
    }

    public void QuitMapLoading(object? param)
    {
        if (Global.mInterClient is not { Destroyed: false } session) return;
        if (mTopTips && Global.MapRow is { _map_if_showpk: 1 })
        {
            mTopTips.Node.SetActive(true);
            mTopTips.ShowPKTip();
        }
        // This alert depends on the map's id alone, so a map may give it together with the warning
        // above, or without it.
        if (alertMapID.Contains(Global.GetMapID())) Global.Alert("ID_INFO_PVP_FRIST_NEWS_FORHIDE_EFFECT", true);
    }

    /// <summary>Puts the stick on the left side or the right one.</summary>
    public void ChangJoystaic(bool isJoyLeft)
    {
        // The wheel set on this component goes before the one that uiMsgReceive offers.
        var wheel = _rotaryContrillers ? _rotaryContrillers : Global.uiMsgReceive.OrNull()?.Rotary;
        // ChangeJoyDir is not told a side, so a call for the side already in use must stop here.
        if (!wheel || isJoyLeft == (RotaryContrillerView.JoyDir == RotaryContrillerView.Dir.Left)) return;
        wheel.ChangeJoyDir();
        if (Joystick) Joystick.isAnchorTran = false;
    }

    public void ShowNextLabaContent()
    {
        if (mLabaDataTb is not [var next, ..]) return;
        // The banner is looked up before the line is removed; without one the line stays first in
        // the queue.
        if (Global.uiMsgReceive.OrNull()?.GetChatHornItemData() is not { Destroyed: false } banner) return;
        mLabaDataTb.RemoveAt(0);
        banner.InitMsg(next);
    }

    public void OnLineClick() => MsgDispatch.SendMsg("ZaiXianJiangLi_ICON_Click", null, true);

    public void StopCampWarCountTime()
    {
        // Ends a visible count early and goes straight to the start picture, as if the time had
        // run out.
        if (campWarCountTime_lbl && campWarCountTime_lbl.Node.Active) ShowCampWarStart();
    }

    protected override void OnCreate()
    {
        this.Listen<object?>(LocalMsgType.TOPTIPS_SHOW, ShowTopTips);
        this.Listen<object?>(LocalMsgType.END_MAP_LOADING, QuitMapLoading);
        this.Listen<HornLine>(SessionEvents.Horn, QueueHorn);
        this.Listen("ShowNextLabaContent", ShowNextLabaContent);
        this.Listen(LocalMsgType.ResetGameData, Forget);
        this.ListenRecord<FuBenDisplayInfo.TopTipsType>(36, 9, ShowTip);
        this.ListenRecord<FuBenDisplayInfo.Msg_S2C_Guide_Line_Display>(36, 11, line =>
        {
            if (line.bDisplay) DisplayMap.mGround.OrNull()?.ShowNormalRoadEffect();
            else DisplayMap.mGround.OrNull()?.ClearRoadEffect();
        });
        this.ListenRecord<Mount.Msg_S2C_Mount_Be_Notify_Love>(2012, 1, AskToRide);
    }

    /// <summary>An edition without the banner has the line in its chat only.</summary>
    private void QueueHorn(HornLine line)
    {
        if (Global.uiMsgReceive.OrNull()?.GetChatHornItemData() is not { Destroyed: false } banner) return;
        mLabaDataTb.Add(line);
        // With a banner already open the line only waits; the message ShowNextLabaContent fetches
        // it, one line for each message.
        if (!banner.mIfShowPanel) ShowNextLabaContent();
    }

    private void ShowTip(FuBenDisplayInfo.TopTipsType tip)
    {
        switch (tip.nType)
        {
            case CampWar:
                MsgDispatch.SendMsg("littleMap_ShowHideAllIcon", false, true);
                ShowCampWarCountTime(tip.nTime);
                break;
            case PlayersFight: ShowPKTip(tip.nTime); break;
            case BossComes: ShowBossCome_Effect(tip.nTime); break;
            default:
                // TopTips reads these two keys: type 3 with time 10 becomes a fight count from 10.
                var news = new Dictionary<string, int> { ["key"] = tip.nType, ["second"] = tip.nTime };
                MsgDispatch.SendMsg(LocalMsgType.TOPTIPS_SHOW, news, true);
                break;
        }
    }

    /// <summary>The next character begins with none of it.</summary>
    private void Forget()
    {
        mLabaDataTb.Clear();
        // Zero seconds is the way to end a notice, here and in the next call.
        ShowBossCome_Effect(0);
        ShowPKTip(0);
        ShowCampWarTimeCoroutine?.Cancel();
        if (!campWarCountTime_lbl) return;
        // The clock is stopped before the block is hidden, or its end would call ShowCampWarStart
        // and show the picture after all.
        campWarCountTime_lbl.Node.Get<Countdown>().OrNull()?.Stop();
        campWarCountTime_lbl.Node.Parent.QXHide();
    }

    private void ShowPKTip(int seconds)
    {
        // Without this, a warning of 10 seconds renewed after 8 would vanish 2 seconds later, by
        // the old call.
        ShowPKTipCoroutine?.Cancel();
        BOSSPK.OrNull()?.SetActive(seconds > 0);
        ShowPKTipCoroutine = After(seconds, () => BOSSPK.QXHide());
    }

    /// <summary>The main screen makes room for it, and always comes back.</summary>
    private void ShowBossCome_Effect(int seconds)
    {
        if (seconds <= 0)
        {
            // Only a banner whose time still runs is ended, so a reset without one sends no
            // NPCTALK_SLIDE_IN.
            if (BossEffectCoroutine is { Done: false }) EndBossCome();
            return;
        }
        // The copy is made once, as soon as prefab and main panel exist, and is shown again for
        // later monsters.
        if (!mBossEffect && mBossEffectPrefab && MainPanel.instance) mBossEffect = mBossEffectPrefab.Copy(MainPanel.instance.centerPanel);
        if (Global.GetMapID() != Maps.GuildLand) MsgDispatch.SendMsg(LocalMsgType.NPCTALK_SLIDE_OUT, null, true);
        mBossEffect.QXShow();
        // A second monster restarts the time, counted from its own message.
        BossEffectCoroutine?.Cancel();
        BossEffectCoroutine = After(seconds, EndBossCome);
    }

    private void EndBossCome()
    {
        // Reached by the delayed call or early by a time of zero; in the early case the cancel
        // prevents a second ending.
        BossEffectCoroutine?.Cancel();
        mBossEffect.QXHide();
        MsgDispatch.SendMsg(LocalMsgType.NPCTALK_SLIDE_IN, null, true);
    }

    private void ShowCampWarCountTime(int seconds)
    {
        if (!campWarCountTime_lbl) return;
        // The hiding left over from an earlier start picture would otherwise take the new count
        // off the screen.
        ShowCampWarTimeCoroutine?.Cancel();
        campWarCountTime_lbl.Node.Parent.QXShow();
        // The first child is the start picture, which must stay hidden until the count ends.
        campWarCountTime_lbl.Node.Parent.OrNull()?.Children[0].SetActive(false);
        Countdown.Start(campWarCountTime_lbl, seconds, ShowCampWarStart,
            left => Global.GetTip("P&T_A&10") + "：" + TimeFormatHelper.Second2DisplayNew(left, false, false, true));
    }

    private void ShowCampWarStart()
    {
        if (!campWarCountTime_lbl || campWarCountTime_lbl.Node.Parent is not { } block) return;
        // StopCampWarCountTime arrives here with the clock still running; it has to stop before
        // the text is emptied, or it would write again.
        if (campWarCountTime_lbl.Node.Get<Countdown>() is { } clock) clock.Stop();
        campWarCountTime_lbl.Text = "";
        block.Children[0].SetActive(true);
        if (block.Children[0].Get<TweenScale>() is { } tween)
        {
            tween.ResetToBeginning();
            tween.PlayForward();
        }
        ShowCampWarTimeCoroutine?.Cancel();
        ShowCampWarTimeCoroutine = After(StartPictureSeconds, () => block.SetActive(false));
    }

    /// <summary>Whoever does not answer within ten seconds has said no.</summary>
    private static void AskToRide(Mount.Msg_S2C_Mount_Be_Notify_Love wish)
    {
        // The count-down belongs to the left button, whose callback refuses. Whoever swaps the
        // buttons must move countDownButton too, or silence would accept the ride.
        Confirm.Show(new TipParam
        {
            Width = 468, Height = 330, Title = Global.GetTip("A_U_G_P_L_10119"),
            Text = Global.GetTip("TIP_DOUBLE_MOUNT_REQ", StringHelper.GetShortName(wish.strSrcRoleName)),
            LButtonFont = Global.GetTip("M_P_N_P_2"), RButtonFont = Global.GetTip("t_1"),
            nCountDown = 10, countDownButton = "Left",
            RCallBack = () => ToServer.mount.AcceptRide(new() { strInviteRoleID = wish.strSrcRoleID }),
            LCallBack = () => ToServer.mount.RefuseRide(new() { strInviteRoleID = wish.strSrcRoleID }),
        });
    }
}
