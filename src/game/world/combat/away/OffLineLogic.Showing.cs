using System.Collections;
using Lantern;

namespace LogicLibrary;

// What the panel shows of it, and how its bars run up to where a claim leads.
public sealed partial class OffLineLogic
{
    private const float Step = 0.022f;

    private Routine[] running = [];

    private void ShowSingle(string offer)
    {
        (var text, _, NextExp, NextExpMax, LevelUpNum) = Offer(offer);
        if (NextExpMax != 0) OverSliderValue = (float)NextExp / NextExpMax;
        offLine.LabelExp.Text = text;
        offLine.LevelUpTitleLevel.Text = LevelUpNum.ToString();
    }

    private void ShowDouble(string offer)
    {
        (var text, var price, NextExpDouble, NextExpMaxDouble, LevelUpNumDouble) = Offer(offer);
        if (NextExpMaxDouble != 0) OverSliderValueDouble = (float)NextExpDouble / NextExpMaxDouble;
        offLine.LabelExpDouble.Text = text;
        offLine.LevelUpTitleLevelDouble.Text = LevelUpNumDouble.ToString();
        offLine.LabelYuanBaoDouble.Node.SetActive(price != "0");
        if (price != "0") offLine.LabelYuanBaoDouble.Text = Global.GetTip("O_L_L_10937", price);
    }

    /// <summary>Text, price, experience into the level that is reached, all of that level, levels gained.</summary>
    private static (string, string, uint, uint, int) Offer(string offer)
    {
        string[] parts = [.. StringHelper.SplitString(offer, ','), .. Enumerable.Repeat("0", 5)];
        uint Number(int part) => uint.TryParse(parts[part], out var number) ? number : 0;
        return (parts[0], parts[1], Number(2), Number(3), (int)Number(4));
    }

    private void ShowButtons(string state)
    {
        if (state is not ("D" or "E")) return;
        foreach (var button in new[] { offLine.buttonSingle, offLine.buttonDouble })
        {
            button.SpriteName = state == "D" ? "lvanniu" : "huianniu";
            button.Node.SetActive(true);
        }
        offLine.mEffect1.SetActive(false);
        offLine.mEffect2.SetActive(false);
    }

    private void ShowTimes()
    {
        offLine.LabelHour.Text = (OffTime / 3600).ToString("00");
        offLine.LabelMinute.Text = (OffTime % 3600 / 60).ToString("00");
        ShowDeadline();
    }

    private void ShowDeadline()
    {
        offLine.Label_Minute.Text = (DeadTime / 60).ToString("00");
        offLine.Label_Second.Text = (DeadTime % 60).ToString("00");
        offLine.objDeadLine.SetActive(DeadTime > 0);
    }

    private void RunBars()
    {
        foreach (var routine in running) routine.Stop();
        var now = ExpMax != 0 ? (float)ExpNow / ExpMax : offLine.SliderExp.FillAmount;
        offLine.SliderExp.FillAmount = offLine.SliderExp2.FillAmount = now;
        offLine.SliderExpDouble.FillAmount = offLine.SliderExpDouble2.FillAmount = now;
        offLine.SliderExp3.FillAmount = offLine.SliderExpDouble3.FillAmount = 0;
        running =
        [
            offLine.StartRoutine(CountDown()),
            offLine.StartRoutine(Run(offLine.SliderExp2, offLine.SliderExp3, LevelUpNum, OverSliderValue)),
            offLine.StartRoutine(Run(offLine.SliderExpDouble2, offLine.SliderExpDouble3, LevelUpNumDouble, OverSliderValueDouble)),
        ];
    }

    /// <summary>With a level gained the first bar fills up, and another begins from nothing.</summary>
    private static IEnumerator Run(Sprite bar, Sprite next, int levels, float end)
    {
        for (; levels > 0 && bar.FillAmount < 1; bar.FillAmount += Step) yield return null;
        if (levels > 0) bar = next;
        for (; bar.FillAmount < end; bar.FillAmount += Step) yield return null;
        bar.FillAmount = end;
    }

    private IEnumerator CountDown()
    {
        while (DeadTime > 0)
        {
            yield return Wait.RealSeconds(1);
            DeadTime--;
            ShowDeadline();
            if (DeadTime == 0) Global.Alert(Global.GetTip("O_L_L_10936"));
        }
    }
}
