using System.Numerics;
using Lantern;

namespace LogicLibrary;

/// <summary>Builds a number digit by digit within its limits, and tells every change.</summary>
public sealed class NumkeyboardLogic
{
    public const string Numkeyboard_Close_Click = "Numkeyboard_Close_Click";
    public const string CompleteEnter = "Numkeyboard_CompleteEnter";
    private const int AboveControl = 126;

    public NumkeyboardData? Numkeyboard;
    public int maxNum = 99;

    /// <summary>Counts only above 0.</summary>
    public int mMinNum;
    public int totoalInputNum;

    /// <summary>The next digit takes the place of the number.</summary>
    public bool FirstInput = true;
    public string mOutMaxTips = "";
    public string mOutMinTips = "";

    private bool TooSmall => mMinNum > 0 && totoalInputNum < mMinNum;

    public void Awake(object? view)
    {
        Numkeyboard = (NumkeyboardData)view!;
        Numkeyboard.number_lbl.Text = "0";
    }

    public void QXUIInit(object? param)
    {
        if (param is null) return;
        maxNum = Setting("max", maxNum);
        mMinNum = Setting("min", mMinNum);
        totoalInputNum = Setting("default", totoalInputNum);
        mOutMaxTips = BusParam.Get<string>(param, "outMaxTips") ?? "";
        mOutMinTips = BusParam.Get<string>(param, "outMinTips") ?? "";
        var pad = Numkeyboard!.Node;
        pad.Position = BusParam.Get(param, "pos") is Vector3 place ? place : pad.Position;
        pad.LocalPosition += new Vector3(0, AboveControl, 0);
        Numkeyboard.mObj.QXSetXY(
            Setting("PosX", NumkeyboardData.defaultLocalPosX), Setting("PosY", NumkeyboardData.defaultLocalPosY));
        Numkeyboard.number_lbl.Text = totoalInputNum.ToString();
        Numkeyboard.StayOnScreen();

        int Setting(string name, int otherwise) => QXUtil.ParseInt(BusParam.Get(param, name)?.ToString(), otherwise);
    }

    // The keys, for scripts

    public void Zero_Click() => InputNum(0);

    public void One_Click() => InputNum(1);

    public void Two_Click() => InputNum(2);

    public void Three_Click() => InputNum(3);

    public void Four_Click() => InputNum(4);

    public void Five_Click() => InputNum(5);

    public void Six_Click() => InputNum(6);

    public void Seven_Click() => InputNum(7);

    public void Eight_Click() => InputNum(8);

    public void Nine_Click() => InputNum(9);

    public void InputNum(int digit)
    {
        Global.OpenCloseSound();
        var number = (FirstInput ? 0 : totoalInputNum * 10L) + digit;
        FirstInput = false;
        if (number > maxNum)
        {
            number = maxNum;
            if (mOutMaxTips.Length > 0) Global.Alert(mOutMaxTips);
            else MsgDispatch.SendMsg("Numkeyboard_MaxInputAlert", null, true);
        }
        Tell((int)number);
    }

    /// <summary>The last digit that goes leaves a 1 that the next one replaces.</summary>
    public void Delet_Click()
    {
        Global.OpenCloseSound();
        if (TooSmall && mOutMinTips.Length == 0)
        {
            SayMinimum();
            return;
        }
        if (totoalInputNum < 10) FirstInput = true;
        Tell(totoalInputNum < 10 ? 1 : totoalInputNum / 10);
    }

    /// <summary>A number that is too small becomes the smallest one where the caller has words for it; else it is not reported.</summary>
    public void Enter_Click()
    {
        Global.CloseButtonSound();
        if (!TooSmall) Tell(totoalInputNum);
        else
        {
            SayMinimum();
            if (mOutMinTips.Length > 0) MsgDispatch.SendMsg(CompleteEnter, totoalInputNum = mMinNum);
        }
        MsgDispatch.SendMsg(Numkeyboard_Close_Click);
        UIManager.GetInstance().Close("numkeyboard");
    }

    private void SayMinimum() => Global.Alert(mOutMinTips.Length > 0 ? mOutMinTips : Global.GetTip("N_L_10935") + mMinNum);

    private void Tell(int number)
    {
        totoalInputNum = number;
        Numkeyboard!.number_lbl.Text = number.ToString();
        MsgDispatch.SendMsg(CompleteEnter, number, true);
    }
}
