/*
 * Ends what two characters do together: a ride, a bath or a wedding parade. CancelDoubleMountBox
 * asks first, and its right button leads to Part, which ends the pairing by the same ntype that
 * chose the question. The other two cancel methods tell the server at once, without asking.
 */
namespace Lantern;

/// <summary>Riding, bathing and walking together.</summary>
public static partial class Global
{
    private const int WeddingParade = 1;
    private const int Sauna = 2;

    public static void CancelDoubleMount() => ToServer.mount.EndSharedRide();

    public static void CancelDoubleSauan() => ToServer.sauna.LeaveSharedBath();

    /// <summary>Asks before the two part; after ten seconds they stay together.</summary>
    public static void CancelDoubleMountBox(int ntype) => MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, new TipParam
    {
        Title = GetTip("A_U_G_P_L_10119"),
        Text = GetTip(ntype switch
        {
            WeddingParade => "TIP_CANCEL_MARRY_CRUISE",
            Sauna => "TIP_CANCEL_DOUBLE_SAUAN",
            _ => "TIP_CANCEL_DOUBLE_MOUNT",
        }),
        LButtonFont = GetTip("C_cancel2"),
        RButtonFont = GetTip("Sure_tip2"),
        nCountDown = 10,
        countDownButton = "Left",
        RCallBack = () => Part(ntype),
    }, true);

    /// <summary>
    /// Numbers besides 1 and 2 end the shared ride, just as the question falls back to the mount
    /// text; a new kind needs a case in both.
    /// </summary>
    private static void Part(int ntype)
    {
        if (ntype == WeddingParade) DisplayMap.mTarget.OrNull()?.SetWeddingPartyFollow(false);
        else if (ntype == Sauna) CancelDoubleSauan();
        else CancelDoubleMount();
    }
}
