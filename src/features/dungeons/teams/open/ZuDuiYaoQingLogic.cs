using Lantern;

namespace LogicLibrary;

/// <summary>Shows the icon when the server says so, and lets the player call once in a while.</summary>
public sealed class ZuDuiYaoQingLogic
{
    private const int Window = 28, Icon = 5;

    /// <summary>Seconds between two calls.</summary>
    public int mCDTime = 15;

    public Countdown? Temp;

    private readonly HostMessages<ZuDuiYaoQingData> host = new(nameof(ZuDuiYaoQingData));

    public ZuDuiYaoQingLogic()
    {
        host.Hear("Button_Click", Button_Click);
        host.Until(LocalMsgType.ResetGameData, BackLogin);
        host.Until(InterProtocol.cResCommonLuaMsg, CommonLuaMsg);
    }

    public ZuDuiYaoQingData? DataClass => host.Host;

    public void CommonLuaMsg(object? param)
    {
        if (DataClass is not { Destroyed: false } icon) return;
        if (BusParam.Get<int>(param, "windowid") != Window || BusParam.Get<int>(param, "talkid") != Icon) return;
        var appears = Global.ProtoDeserialize<Zdfb.IconFlag>(BusParam.Get<Stream>(param, "msg"))?.nAppear == 1;
        if (Temp) Temp.Stop();
        icon.mTimeDown.Text = "";
        icon.mLoge.SetActive(appears);
    }

    public void Button_Click(object? param)
    {
        if (DataClass is not { } icon) return;
        if (icon.mTimeDown.Text is { Length: > 0 })
        {
            Global.Alert(Global.GetTip("Z_D_Y_Q_L_10978"));
            return;
        }
        My.Session.OneKeyGroupTalk(0);
        Temp = Countdown.Start(icon.mTimeDown, mCDTime, () => icon.mTimeDown.Text = "", seconds => seconds + "s");
    }

    public void BackLogin(object? param) => DataClass.OrNull()?.mLoge.SetActive(false);
}
