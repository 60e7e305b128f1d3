using Lantern;
using Lantern.Engine;

namespace LogicLibrary;

/// <summary>Sends the chosen way to sweep. Each serves the popup that was made with it.</summary>
public sealed class BackJingYanTipLogic
{
    public BackJingYanTipData? DataClass;

    /// <summary>What each way costs, and how many times the rewards it gives.</summary>
    public List<int> NumList = [];

    public List<float> RateList = [];

    private readonly (string Id, Action<object?> Heard)[] listeners;

    public BackJingYanTipLogic()
    {
        listeners =
        [
            ("BackJingYanTipData_Awake", Bind),
            ("BackJingYanTipData_OnDestroy", OnDestroy), ("BackJingYanTipData_Close", Colse), ("BackJingYanTipData_SaoDang", SaoDang),
            ("BackJingYanTipData_SaoDang100", SaoDang100), ("BackJingYanTipData_SaoDang200", SaoDang200), ("BackJingYanTipData_SetNum", SetNum),
        ];
        foreach (var (id, heard) in listeners) MsgDispatch.AddListener(id, heard);
    }

    public void SetNum(object? param)
    {
        if (!IsMine(BusParam.Get(param, "this")) || BusParam.Get<List<int>>(param, "SaoDangInfo") is not { } info) return;
        NumList = [.. info.Where((_, i) => i % 2 == 0)];
        RateList = [.. info.Where((_, i) => i % 2 == 1).Select(tenths => tenths / 10f)];
        for (var way = 0; way < RateList.Count && way < DataClass!.GetNum.Count; way++)
        {
            DataClass.GetNum[way].Text = NumList[way] > 0 ? NumList[way].ToString() : Global.GetTip("P_S_P_2");
            DataClass.RateList[way].Text = Global.GetTip("P_S_P_D_11348", RateList[way]);
            DataClass.ButtonLabelList[way].Text = Global.GetTip("B_J_Y_T_L_10974");
        }
    }

    public void Colse(object? host)
    {
        if (IsMine(host)) DataClass!.Node.Destroy();
    }

    public void SaoDang(object? host)
    {
        if (!IsMine(host)) return;
        Send(1);
        Colse(host);
    }

    public void SaoDang100(object? host) => Ask(host, 1, MakeSure1);

    public void SaoDang200(object? host) => Ask(host, 2, MakeSure2);

    public void OpenTips(int num, float type, Action sure) => MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, new TipParam
    {
        Width = 468, Height = 330, Title = Global.GetTip("A_U_G_P_L_10119"), Text = Global.GetTip("B_J_Y_T_L_10977", num, type),
        LButtonFont = Global.GetTip("C_cancel2"), RButtonFont = Global.GetTip("Sure_tip2"), RCallBack = sure.Invoke,
    });

    public void MakeSure1() => Send(2);

    public void MakeSure2() => Send(3);

    private void Bind(object? host)
    {
        if (ReferenceEquals(DataClass, null)) DataClass = host as BackJingYanTipData;
    }

    private static void Send(int way) => ToServer.jyfb.BulkSweep(way.ToString());

    private bool IsMine(object? host) => DataClass && ReferenceEquals(host, DataClass);

    private void Ask(object? host, int way, Action sure)
    {
        if (!IsMine(host)) return;
        if (way < RateList.Count) OpenTips(NumList[way], RateList[way], sure);
        Colse(host);
    }

    private void OnDestroy(object? host)
    {
        if (!ReferenceEquals(host, DataClass)) return;
        foreach (var (id, heard) in listeners) MsgDispatch.RemoveListener(id, heard);
    }
}
