/*
 * Shows three funds and lets the player buy them through talk messages with the server. OnCreate
 * asks for all funds, and OnNpcTalkWindow passes the answer to SetDate, which fills the labels and
 * keeps each fund's parameter in BTMsg. The GouMai methods send that parameter back, and BuyDown
 * finds the bought fund by it, so SetDate has to run before either is of use.
 */
namespace Lantern;

/// <summary>Three funds, described by a text of the server.</summary>
public sealed partial class JiJin : CustomBehavior
{
    private const string PanelName = "jijinpanel";
    private const string Function = "foundation", AskForAll = "100";
    private const int Window = 33, All = 0, Bought = 1;
    private const int Funds = 3, LabelsOfFund = 3;

    /// <summary>By fund: what is shown while it is offered, and once it is bought.</summary>
    public List<Node> E = [], D = [];

    /// <summary>Three of each fund: what it costs, what it brings, and how many times that is.</summary>
    public List<Label> mLab = [];

    /// <summary>What a purchase asks for.</summary>
    public List<string> BTMsg = ["", "", ""];

    public void OnNpcTalkWindow(object? param)
    {
        // Answers for other windows arrive under the same message name, so the window number and a
        // text are checked first.
        if (BusParam.Get<int>(param, "windowid") != Window || BusParam.Get<string>(param, "msg") is not { } msg) return;
        LoggerHelper.Debug(msg);
        switch (BusParam.Get<int>(param, "talkid"))
        {
            case All: SetDate(msg); break;
            case Bought: BuyDown(msg); break;
        }
    }

    public void SetDate(string msg)
    {
        // What follows the first '?' is cut off, and '#' parts the funds. With fewer than three
        // nothing changes; further ones are not read.
        var funds = msg.Split('?')[0].Split('#');
        if (funds.Length < Funds) return;
        for (var i = 0; i < Funds; i++)
        {
            // A fund needs at least four fields, as in "E_100_1000_abc"; one with fewer keeps its
            // old labels and parameter.
            if (funds[i].Split('_') is not [var state, var cost, var gain, var parameter, ..]) continue;
            // "E" is on offer and "D" is bought; any other state leaves both nodes as they are.
            if (state is "E" or "D") Mark(i, state == "D");
            var (price, sum) = (cost.QXToInt(), gain.QXToInt());
            mLab[i * LabelsOfFund].Text = cost;
            mLab[i * LabelsOfFund + 1].Text = gain;
            // Whole division: cost 100 and gain 250 show 2. A cost of 0 shows 0 instead of
            // dividing by it.
            mLab[i * LabelsOfFund + 2].Text = (price == 0 ? 0 : sum / price) + Global.GetTip("J_J_11631");
            BTMsg[i] = parameter;
        }
    }

    public void BuyDown(string msg)
    {
        // The text before '?' must equal a parameter kept by SetDate; an unknown one gives -1 and
        // marks nothing.
        if (BTMsg.IndexOf(msg.Split('?')[0]) is >= 0 and var bought) Mark(bought, true);
    }

    public void GouMai1() => Ask(BTMsg[0]);

    public void GouMai2() => Ask(BTMsg[1]);

    public void GouMai3() => Ask(BTMsg[2]);

    public void Close() => UIManager.GetInstance().Close(PanelName);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        this.Listen<object?>(InterProtocol.cResNPCTalkWindow, OnNpcTalkWindow);
        // The listener is set up before this request, so that the answer finds it.
        Ask(AskForAll);
    }

    private static void Ask(string what) => My.Session.IconTalk(Function, "", what);

    private void Mark(int fund, bool bought)
    {
        E[fund].SetActive(!bought);
        D[fund].SetActive(bought);
    }
}
