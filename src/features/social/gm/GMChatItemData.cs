namespace Lantern;

/// <summary>A line of the talk with a game master: his at the left, the player's own at the right.</summary>
public sealed partial class GMChatItemData : Component
{
    private const int PadX = 46, PadY = 35;
    private const int Top = 26, Gap = 14, Least = 92;

    public bool isGM = true;
    public int Index;

    /// <summary>Wider texts wrap.</summary>
    public int msgMax = 234;

    public int Height => Math.Max(Least, Top + kuang_spr.Height + Gap);

    public void SetData(object? line, int index)
    {
        Index = index;
        if (BusParam.Get(line, "GM") is bool isMaster) isGM = isMaster;
        ChangePos();
        if (BusParam.Get<string>(line, "msg") is { } text) SetText(text);
        if (BusParam.Get(line, "time") is int time) SetTime(time);
    }

    public void SetText(string text)
    {
        mMsg_lbl.Overflow = Overflow.ResizeFreely;
        mMsg_lbl.Text = text;
        if (mMsg_lbl.Width > msgMax) (mMsg_lbl.Overflow, mMsg_lbl.Width) = (Overflow.ResizeHeight, msgMax);
        (kuang_spr.Width, kuang_spr.Height) = (mMsg_lbl.Width + PadX, mMsg_lbl.Height + PadY);
    }

    public void SetTime(int time) => time_lbl.Text = TimeFormatHelper.Time2(time);

    /// <summary>An own line is the mirror of the master's.</summary>
    public void ChangePos()
    {
        if (isGM) return;
        var me = My.Character;
        head_tf.QXSetX(-head_tf.LocalPosition.X);
        Mirror(mMsg_lbl, Pivot.TopRight);
        Mirror(kuang_spr, Pivot.TopRight);
        Mirror(time_lbl, Pivot.Right);
        (kuang_spr.SpriteName, kuang_spr.Flip) = ("bubble-own", Flip.Horizontal);
        Icon.Set(headIcon_spr, Global.GetPlayerHeadIconName(me.GetAppearanceID(PlayerHead.IconLook), me.mGender, me.mJob));
        var frame = Global.GetPlayerHeadIconBgName(me.GetAppearanceID(PlayerHead.FrameLook));
        if (frame is { Length: > 0 }) Icon.Set(headKuang_spr, headKuang_tex, frame);
    }

    /// <summary>A new pivot alone would leave the widget where it is.</summary>
    private static void Mirror(Widget part, Pivot pivot)
    {
        var x = part.Node.LocalPosition.X;
        part.Pivot = pivot;
        part.Node.QXSetX(-x);
    }
}
