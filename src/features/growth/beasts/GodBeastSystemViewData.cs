using GodBeast;
using Lantern;

namespace DataLibrary;

/// <summary>The requests of the divine beasts, and their answers as events.</summary>
public sealed class GodBeastSystemViewData : ModelBase
{
    public const string ProtoName = "GodBeast";

    public const string Beast_RpInfo = "Beast_RpInfo";
    public const string Beast_AllInfo = "Beast_AllInfo";
    public const string Beast_SingleInfo = "Beast_SingleInfo";
    public const string Beast_RefreshFail = "Beast_RefreshFail";
    public const string Beast_SelectItem = "Beast_SelectItem";
    public const string Beast_ClickBeadItem = "Beast_ClickBeadItem";
    public const string Beast_ClickCloseRefresh = "Beast_ClickCloseRefresh";

    private ExpectedAnswer draw;

    public void Sen_GetRpInfo() => ToServer.GodBeast.RedPointsOfDivineBeasts();

    public void Send_AllInfo() => ToServer.GodBeast.OverviewOfDivineBeasts();

    public void Send_SingleBeastInfo(int tp, int stage) => ToServer.GodBeast.BeadsOfOneBeastStage(new() { tp = tp, stage = stage });

    public void Send_ActiveBeast(int id) => ToServer.GodBeast.ActivateBead(new() { id = id });

    /// <param name="rtp">Which of the two prices is paid.</param>
    public void Send_RefreshBead(int id, int rtp)
    {
        if (draw.IsDue) return;
        draw.Expect();
        ToServer.GodBeast.RefreshQualityOfBead(new() { id = id, rtp = rtp });
    }

    public void Send_Up() => ToServer.GodBeast.RaiseBeastStage();

    public void Result_RpInfo(s_c_godBeast_redpoint told) => MsgDispatch.SendMsg(Beast_RpInfo, told);

    public void Result_AllInfo(s_c_godBeast_summary_data told) => MsgDispatch.SendMsg(Beast_AllInfo, told);

    public void Result_SingleBeastInfo(s_c_godBeast_base_data told)
    {
        draw.Came();
        MsgDispatch.SendMsg(Beast_SingleInfo, told);
    }

    public void Result_RefreshFail(s_c_godBeast_refresh_quality_fail told)
    {
        draw.Came();
        MsgDispatch.SendMsg(Beast_RefreshFail, told);
    }
}
