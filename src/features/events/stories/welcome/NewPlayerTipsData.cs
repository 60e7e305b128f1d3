namespace Lantern;

/// <summary>Greets a new character; then the main screen comes, and the story begins.</summary>
public abstract class GreetingView(string name) : CustomBehavior
{
    /// <summary>Nobody has to press anything.</summary>
    public int autoCloseTime = 15;
    public int showFingerTime = 3;

    private bool fading;

    protected Panel Panel => Node.Need<Panel>();

    /// <summary>He may have left the world while it was loaded.</summary>
    public override void Init(object? param)
    {
        if (!DisplayMap.mTarget) Close();
    }

    public void PlaySound() => Global.OpenCloseSound();

    public void Close() => UIManager.GetInstance().Close(name);

    protected override void OnCreate()
    {
        // He sets out when he has been greeted.
        DisplayMap.IsAutoTask = false;
        MsgDispatch.SendMsg(LocalMsgType.STOP_MAIN_PLAYER_ACTION);
        DisplayGround.ShowMainScreen(false);
    }

    protected override void OnFirstFrame() => After(autoCloseTime, Leave);

    protected override void OnUpdate()
    {
        if (!fading) return;
        Panel.Alpha -= Clock.Delta;
        if (Panel.Alpha <= 0) Close();
    }

    protected override void OnDestroy()
    {
        DisplayMap.IsAutoTask = true;
        // Whoever has left the world needs no main screen.
        if (DisplayMap.mTarget) MsgDispatch.SendMsg(LocalMsgType.QUITNEWPLAYERTIPS);
    }

    protected virtual void Leave() => fading = true;
}

/// <summary>A few words of welcome.</summary>
public sealed partial class NewPlayerTipsData() : GreetingView("newplayertips")
{
    public void MaskClick() => Leave();

    public void BeginClick() => Leave();

    public void CloseClick() => Leave();

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        MsgDispatch.SendMsg(LocalMsgType.PLAY_SOUND, "welcome", true);
        Rows.Fill(desp_grid, despItem_lbl.Node, Global.GetTip("C&N_P_T_D&1").Split('|', StringSplitOptions.RemoveEmptyEntries),
            static (line, text, _) => line.Get<Label>()!.Text = text);
        Global.LoadEffect("ui_huanyinye_effect", effct_spr);
    }
}

/// <summary>The first gift. The server hears that it was seen.</summary>
public sealed partial class BTNewPlayerPanelData() : GreetingView("btnewplayerpanel")
{
    private const float PetalSeconds = 10;

    public void StartClick() => StartClose();

    public void CloseClick() => StartClose();

    public void StartClose() => Leave();

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        ItemCell.Fill(item_grid, [.. from entry in Global.GetGlobalConfig("LOGIN_GIVE_ITEM").Split('|')
            let parts = entry.Split(';')
            where parts.Length > 1
            select new UtilItemParam { mTypeID = parts[0].QXToInt(), mZipNum = parts[1].QXToInt() }]);
        var effect = Global.GetGlobalConfig("NEWPLAYERTIPS_EFFECT");
        if (effect is not ("" or "0")) Global.LoadEffect(effect, effect_tf.Need<Sprite>());
    }

    protected override void Leave()
    {
        base.Leave();
        ToServer.misc.ClaimNewcomerGift();
        MsgDispatch.SendMsg(LocalMsgType.PLAY_SOUND, "vod-bt001", true);
        Global.ShowUIEffectPanel("hongbao_effect", PetalSeconds, 0, 0, false);
    }
}
