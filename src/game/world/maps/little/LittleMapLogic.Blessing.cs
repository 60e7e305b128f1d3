using Lantern;

namespace LogicLibrary;

/// <summary>The blessing that one can buy in dungeons of experience.</summary>
public sealed partial class LittleMapLogic
{
    private const string Finger = "finger_effect";

    private readonly EffectSet effects = new();

    public bool mIsClickButton;

    public void IsJingYan()
    {
        var here = Global.GetMapID().Contains("jytz");
        littleMap.mZhuFuButton.SetActive(here);
        if (here) effects.Play(Finger, littleMap.zhuFuFingerEff_spr.Node);
    }

    public void ClearZhufuEffect() => effects.Hide(Finger);

    public void ZhuFuButton(object? param)
    {
        ToServer.jyfb.BlessInExperienceDungeon();
        ClearZhufuEffect();
    }

    /// <param name="state">Nothing, the kind of money (1 gold, 2 silver), and the numbers for the text.</param>
    public void ZhuFuTips(List<int> state)
    {
        if (state.Count < 5) return;
        var question = new TipParam { Width = 620, Height = 350, Title = Global.GetTip("A_U_G_P_L_10119") };
        if (state[1] is 1 or 2)
        {
            question.Text = Global.GetTip(state[1] == 2 ? "TIP_BLESSING_MONEY" : "TIP_BLESSING_GOLD", state[4], state[2], state[3]);
            (question.LButtonFont, question.RButtonFont) = (Global.GetTip("A_leave"), Global.GetTip("BUTTON_NAME_BLESS"));
            question.RCallBack = ZhuFuMe;
        }
        else
        {
            question.Text = Global.GetTip("TIP_BLESSING_FILLED", state[3]);
            (question.isOneButton, question.MButtonFont) = (true, Global.GetTip("A_leave"));
        }
        MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, question);
    }

    public void ZhuFuMe()
    {
        mIsClickButton = true;
        ToServer.jyfb.BlessOneselfInExperienceDungeon();
    }
}
