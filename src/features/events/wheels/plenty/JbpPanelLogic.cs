using System.Collections;
using System.Numerics;
using Cornucopia;
using Lantern;

namespace LogicLibrary;

/// <summary>The cornucopia: a draw for each so much that was spent, and the pointer says how much jade comes back.</summary>
public sealed class JbpPanelLogic
{
    private const string System = "Cornucopia";
    private const int Window = 85, StateTalk = 1, ResultTalk = 2, RecordTalk = 3;
    private const int State = 100, Draw = 200;
    private const int Ready = 1, HelpText = 10001;
    private const int Day = 86400, Hour = 3600;
    private const float Rest = 269, LabelRadius = 142;

    public JbppanelData? Data;
    public mainPanel? Info;

    /// <summary>Where the pointer stops for each sector.</summary>
    public List<int> itemsRat = [225, 180, 135, 90, 45, 0, 315, 270];
    public int resultnId = 1;

    /// <summary>No spin is running.</summary>
    public bool choujiang_END;

    /// <summary>News of the state may be shown; while a draw runs they would tell its end.</summary>
    public bool IsCJ;
    public int stageLoopCount = 10;
    public float stageDuration = 5;
    public Node? effectGo;

    private readonly ListenerSet listeners;

    public JbpPanelLogic() => listeners = new()
    {
        { "Jbp_Awake", Bind },
        { "Jbp_OnDestroy", End },
        { "Jbp_Cq_BtnClick", Btn_Click },
        { "Jbp_Close_Click", Close_Click },
        { "Jbp_help", Help_Click },
        { InterProtocol.cResCommonLuaMsg, CommonLuaMsg },
        { InterProtocol.cNotifyGameMoneyChange, GameMoneyChange },
    };

    public void SendMsg(int msgid) => My.Session.LuaMsg(System, msgid, "");

    public void Btn_Click(object? param)
    {
        if (Info?.nButtonState == Ready)
        {
            IsCJ = false;
            if (Data) Data.kuang_go.SetActive(true);
        }
        SendMsg(Draw);
    }

    public void Close_Click(object? param) => Close_C();

    public void Close_C() => UIManager.GetInstance().Close("jbppanel");

    public void Help_Click(object? param) => MsgDispatch.SendMsg("PubHelp_ShowHelp", HelpText, true);

    public void GameMoneyChange(object? param)
    {
        if (Data) Data.moneyZ_lbl.Text = StringHelper.GetMoneyShortNum(My.Character.mDiamond, 0);
    }

    public void CommonLuaMsg(object? param)
    {
        if (!Data || BusParam.Get<int>(param, "windowid") != Window) return;
        var message = BusParam.Get(param, "msg") as Stream;
        switch (BusParam.Get<int>(param, "talkid"))
        {
            case StateTalk:
                Info = Global.ProtoDeserialize<mainPanel>(message);
                GameMoneyChange(null);
                if (IsCJ) InitPanel();
                break;
            case ResultTalk when Global.ProtoDeserialize<Result>(message) is { } result && result.nId >= 1 && result.nId <= itemsRat.Count:
                resultnId = result.nId;
                if (choujiang_END) AnimStage();
                break;
            case RecordTalk:
                var records = Global.ProtoDeserialize<RecodePanel>(message)?.listRecode ?? [];
                Rows.Fill(Data.grid_grid, Data.record_item, records, (line, won, _) => line.Need<Label>().Text = won.strDisInfo ?? "");
                break;
        }
    }

    public void InitPanel()
    {
        if (!Data || Info is not { } state) return;
        var ready = state.nButtonState == Ready;
        effectGo.OrNull()?.SetActive(ready);
        Global.SetGreyRecursively(Data.cq_Btn_btn, !ready);
        Data.redpoint_spr.Node.SetActive(ready);
        Data.needTip_lbl.Text = Global.GetTip("TIP_JBPPANEL_TIPS", state.nNeedMoney);
        Data.addup_lbl.Text = state.nCurMoney.ToString();
        ShowTime(state.nCountDown);
        foreach (var (label, sector) in Data.BSList.Zip(state.listTimes)) label.Text = sector.nAward.ToString();
    }

    public void ShowTime(int seconds)
    {
        if (!Data) return;
        var days = Part(seconds / Day, "p_10161");
        Data.lefttime_lbl.Text = Global.GetTip("J_P_L_10938", days, Part(seconds % Day / Hour, "P_S_10283"));

        static string Part(int count, string unit) => count > 0 ? count + Global.GetTip(unit) : "";
    }

    public void AnimStage()
    {
        if (!Data) return;
        choujiang_END = false;
        Touchable(Data, false);
        var wheel = PointerWheel.On(Data.zhizhen_tex.Node, [.. itemsRat]);
        (wheel.Turns, wheel.Seconds) = (stageLoopCount, stageDuration);
        wheel.Spin(resultnId - 1, EndStage);
    }

    public void EndStage()
    {
        choujiang_END = true;
        if (Data) Data.StartRoutine(Stop3S());
    }

    public IEnumerator Stop3S()
    {
        yield return Wait.Seconds(3);
        if (!Data) yield break;
        Data.zhizhen_tex.Node.LocalAngles = new Vector3(0, 0, Rest);
        Data.kuang_go.SetActive(false);
        IsCJ = true;
        InitPanel();
        Touchable(Data, true);
    }

    public void LoadBtnEffect()
    {
        if (Data) Global.LoadEffect("effect_firstrechargebtn", Data.btnEffectP.Need<Sprite>(), LoadEffectDone);
    }

    public void LoadEffectDone(Node effect)
    {
        effectGo = effect;
        effect.SetActive(Info?.nButtonState == Ready);
    }

    private static void Touchable(JbppanelData view, bool on) => view.cq_Btn_btn.Need<TouchArea>().Enabled = on;

    private void Bind(object? view)
    {
        if (Data || view is not JbppanelData panel) return;
        Data = panel;
        LoadBtnEffect();
        (choujiang_END, IsCJ) = (true, true);
        PointerWheel.On(panel.zhizhen_tex.Node, [.. itemsRat]).Arrange([.. panel.BSList.Select(label => label.Node)], LabelRadius);
        panel.zhizhen_tex.Node.LocalAngles = new Vector3(0, 0, Rest);
        panel.kuang_go.SetActive(false);
        SendMsg(State);
    }

    private void End()
    {
        Data = null;
        listeners.End();
    }
}
