using System.Numerics;

namespace Lantern;

/// <summary>What the next day brings. Closing it leads to the gifts of all days.</summary>
public sealed partial class fifteenDayNoticeData : CustomBehavior
{
    private const string PanelName = "fifteendaynotice";
    private const int Gifts = 133101;
    private const int Models = 3012, Standing = 4;
    private const int SmallDay = 3, SmallSide = 150;

    private static readonly Vector3 Above = new(-198, 43, 0), Below = new(-198, 33, 0);

    private readonly EffectSet effects = new();

    public UI3DModel? m_3DModel { get; private set; }

    public int mDay { get; private set; }

    public bool isClick { get; private set; }

    public override void Init(object? param)
    {
        if (param is int day) mDay = day;
    }

    /// <summary>However it is closed: the notice is gone from the main screen as well.</summary>
    public void Close()
    {
        if (isClick) return;
        isClick = true;
        effects.HideAll();
        MsgDispatch.SendMsg(LocalMsgType.IF_SHOW_FIFTEENDAYNOTIC_BTN, new Dictionary<string, object> { ["show"] = false }, true);
        DoAniEnd();
    }

    public void PlaySound() => Global.OpenCloseSound();

    public void DoAniEnd()
    {
        SystemOpenUtil.OpenPanel(Gifts);
        UIManager.GetInstance().Close(PanelName);
    }

    protected override void OnCreate() => m_3DModel = UI3DModelMgr.Pool(modeParent_spr.Node);

    protected override void OnFirstFrame()
    {
        (buttonTitle_lbl.Text, topTitle_lbl.Text) = (Global.GetTip("FIFTEENDAT_TITLE"), Global.GetTip("FIFTEENDAT_TITLE1"));
        if (JsonDB.Get_seven_days_rewardDB(mDay) is not { } row) return;
        name_lbl.Text = row._down_text;
        ItemCell.Fill(mItemParent, GiftList.Awards(row._reward));
        var model = new PlayerSculptParam { systemUId = Models, _defaultAni = Standing };
        if (!DayShowpiece.Show(row._big_icon, showTexture_tex, modeParent_spr, m_3DModel, model, Float)) return;
        effects.Play("15day_effect", effParent_spr.Node);
    }

    private void Float()
    {
        if (mDay == SmallDay) (showTexture_tex.Width, showTexture_tex.Height) = (SmallSide, SmallSide);
        showTexture_tex.Node.LocalPosition = Above;
        var tween = TweenPosition.Begin(showTexture_tex.Node, 1, Below);
        tween.Style = TweenStyle.PingPong;
    }
}
