using System.Globalization;
using LogicLibrary;

namespace Lantern;

/// <summary>Writes a text that flies across the screens of all who are at the same event.</summary>
public sealed partial class BarrageEditPanelData : CustomBehavior
{
    public const string panelName = "barrageeditpanel";

    private const int Plain = 1, Coloured = 2;

    public int activityID;
    public int moneyID;
    public int moneyNum;
    public readonly List<string> randomTextList = [];

    private string sendtipdesc = "";
    private bool isDisableSend;
    private ExpectedAnswer answer;
    private DelayedCall? countdown;

    /// <summary>A plain text has to wait for its time.</summary>
    public bool IsDisableSend
    {
        get => isDisableSend;
        set => Global.SetGreyRecursively(send_btn, isDisableSend = value);
    }

    private static BarrageLogic Logic => ModelManager.Instance.Get<BarrageLogic>();

    private static WeddingPanelLogic Asking => ModelManager.Instance.Get<WeddingPanelLogic>();

    private string Words => input.Value.Length > 0 ? input.Value : input.DefaultText;

    /// <param name="param">The event; it has suggestions of its own.</param>
    public override void Init(object? param)
    {
        activityID = param is int id ? id : 0;
        var suggestions = JsonDB.danmu_random_textDBDict.Values.Where(row => row._activityID == activityID);
        randomTextList.AddRange(suggestions.Select(row => row._content));
        ResetInput();
    }

    public void SendBarrageClick()
    {
        if (!IsDisableSend) Send(Plain);
    }

    public void SendColorBarrageClick()
    {
        if (!Asking.isPopWindow)
        {
            Send(Coloured);
            return;
        }
        if (!CheckFuncHelper.CheckBagNumOrCurrencyIsEnough(moneyID, moneyNum, true, false)) return;
        Confirm.Show(new TipParam
        {
            Text = Global.GetTip("TIP_BARRAGE_SEND_COLOR_MSG", $"{moneyNum} {JsonDB.Get_itemdefDB(moneyID)?._name}"),
            GouFont = Global.GetTip("TIP_COMMON_NOT_LOGIN_SHOW"),
            RCallBack = () => Send(Coloured),
        }, ticked => Asking.isPopWindow = !ticked);
    }

    public void OnInputChange()
    {
        var length = input.Label!.Text.Length;
        count_lbl.Text = ColorFormatHelper.GetEnoughColorHex(length < input.CharacterLimit, true) + length + "[-]/" + input.CharacterLimit;
    }

    public void Close() => UIManager.GetInstance().Close(panelName);

    protected override void OnCreate()
    {
        sendtipdesc = Global.GetTip("B_E_P_D_11284");
        IsDisableSend = true;
        input.Full = () => Global.Alert(Global.GetTip("B_E_P_D_11286", input.CharacterLimit));
        PopupFrame.Show(Node, Global.GetTip("B_E_P_D_11285"), Close, 495, 330);
        this.Listen<DanMu.S_C_SendDanMu>(BarrageLogic.SET_EDIT_NOTICE_STATUS, result =>
        {
            answer.Came();
            if (result.bSuccess) Close();
        });
        this.Listen<DanMu.S_C_OpenTextArea>(BarrageLogic.UPDATE_EDIT_NOTICE_TIME, time => Wait(time.nCoolTime));
        ToServer.DanMu.CoolDownOfBarrageEditor();
    }

    protected override void OnFirstFrame()
    {
        if (JsonDB.Get_danmuDB(1)?._color_need.Split(';') is not [var item, var number, ..]) return;
        (moneyID, moneyNum) = (int.Parse(item, CultureInfo.InvariantCulture), int.Parse(number, CultureInfo.InvariantCulture));
        ItemCell.ShowCost(price_go, moneyID, moneyNum);
    }

    private void Send(int type)
    {
        if (answer.IsDue) return;
        answer.Expect();
        Logic.C_S_SendDanMu(Words, type);
        ResetInput();
    }

    private void ResetInput()
    {
        input.Value = "";
        input.DefaultText = randomTextList.Count > 0 ? randomTextList[Chance.Source.Next(randomTextList.Count)] : "";
        OnInputChange();
    }

    /// <summary>A new time replaces the one that runs.</summary>
    private void Wait(int seconds)
    {
        countdown?.Cancel();
        IsDisableSend = seconds > 0;
        time_lbl.Text = sendtipdesc;
        if (seconds < 1) return;
        countdown = Every(0, 1, () =>
        {
            IsDisableSend = seconds > 0;
            time_lbl.Text = seconds > 0 ? $"{sendtipdesc} ({TimeFormatHelper.Second2Display(seconds, false, false)})" : sendtipdesc;
            if (seconds-- <= 0) countdown?.Cancel();
        });
    }
}
