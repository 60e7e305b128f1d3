using Lantern;

namespace LogicLibrary;

/// <summary>Sends the chosen way to sweep. Each serves the popup that was made with it.</summary>
public sealed class BackJingYanTipLogic
{
    private readonly HostMessages<BackJingYanTipData> host = new(nameof(BackJingYanTipData));

    /// <summary>What each way costs, and how many times the rewards it gives.</summary>
    public List<int> NumList = [];

    public List<float> RateList = [];

    public BackJingYanTipLogic()
    {
        host.Hear("Close", Colse);
        host.Hear("SaoDang", SaoDang);
        host.Hear("SaoDang100", SaoDang100);
        host.Hear("SaoDang200", SaoDang200);
        host.Hear("SetNum", SetNum);
    }

    public BackJingYanTipData? DataClass => host.Host;

    public void SetNum(object? param)
    {
        if (BusParam.Get<List<int>>(param, "SaoDangInfo") is not { } info) return;
        NumList = [.. info.Where((_, i) => i % 2 == 0)];
        RateList = [.. info.Where((_, i) => i % 2 == 1).Select(tenths => tenths / 10f)];
        for (var way = 0; way < RateList.Count && way < DataClass!.GetNum.Count; way++)
        {
            DataClass.GetNum[way].Text = NumList[way] > 0 ? NumList[way].ToString() : Global.GetTip("P_S_P_2");
            DataClass.RateList[way].Text = Global.GetTip("P_S_P_D_11348", RateList[way]);
            DataClass.ButtonLabelList[way].Text = Global.GetTip("B_J_Y_T_L_10974");
        }
    }

    public void Colse(object? param) => DataClass.OrNull()?.Node.Destroy();

    public void SaoDang(object? param)
    {
        Send(1);
        Colse(param);
    }

    public void SaoDang100(object? param) => Ask(1, MakeSure1);

    public void SaoDang200(object? param) => Ask(2, MakeSure2);

    public void OpenTips(int num, float type, Action sure) => MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, new TipParam
    {
        Width = 468, Height = 330, Title = Global.GetTip("A_U_G_P_L_10119"), Text = Global.GetTip("B_J_Y_T_L_10977", num, type),
        LButtonFont = Global.GetTip("C_cancel2"), RButtonFont = Global.GetTip("Sure_tip2"), RCallBack = sure.Invoke,
    });

    public void MakeSure1() => Send(2);

    public void MakeSure2() => Send(3);

    private static void Send(int way) => ToServer.jyfb.BulkSweep(way.ToString());

    private void Ask(int way, Action sure)
    {
        if (way < RateList.Count) OpenTips(NumList[way], RateList[way], sure);
        Colse(null);
    }
}
