/*
 * Shows one count or notice at a time and a separate warning about fights between players.
 * InitData ends the routine before it, hides the parts and starts the routine for the wanted kind;
 * all the counts work on m_countTime. CountDown and HideSoon finish through HideSelf, which may
 * also switch on automatic fighting, while CountNumber only hides its own number. The warning,
 * PKTipGo, keeps its own time and is spared by HideParts.
 */
using System.Collections;

namespace Lantern;

/// <summary>Count-downs and short notices below the upper edge: until a fight begins, a reward comes, an event starts.</summary>
public sealed partial class TopTips : Component
{
    private const int Floor = 0;
    private const int Reward = 1;
    private const int Event = 2;
    private const int Fight = 3;
    private const int Number = 6;

    /// <summary>The last seconds are counted in large pictures.</summary>
    private const int Large = 5;

    public int m_countTime;

    private Routine? running;

    public void InitData(object? param)
    {
        running?.Stop();
        HideParts();
        // Kind 0 is a valid one, so a missing key has to be told apart before the value is read as
        // a number.
        if (BusParam.Get(param, "key") is null) return;
        var kind = BusParam.Get<int>(param, "key");
        if (BusParam.Get(param, "second") is { } seconds) m_countTime = QXUtil.ParseInt(seconds.ToString());
        switch (kind)
        {
            case Floor:
                if (BusParam.Get(param, "floor") is { } floor) m_fracturecaveFloorLab.Text = floor.ToString()!;
                m_fracturecavePanel.QXShow();
                running = StartRoutine(HideSoon());
                break;
            case Reward or Event or Fight:
                // Decided once, at the start: a count from 5 is large throughout, a count from 10
                // stays small down to zero.
                var large = kind != Reward && m_countTime <= Large;
                FBStartCountDown.Node.SetActive(large);
                Bg.SetActive(!large);
                m_FBPanel.SetActive(!large);
                m_FBDespSpr.SpriteName = kind switch { Reward => "bossjl", Event => "word_kshd1", _ => "word_kszd" };
                // Comes after the large picture is switched, because ShowTime reads its state to
                // decide on startIcon.
                ShowTime();
                running = StartRoutine(CountDown());
                break;
            case Number:
                TumoCountdown_go.QXShow();
                running = StartRoutine(CountNumber());
                break;
        }
    }

    /// <summary>Nothing of it stays to be seen.</summary>
    public void ResetUI()
    {
        PKTipGo.QXHide();
        HideParts();
    }

    public void ShowPKTip()
    {
        Bg.QXHide();
        PKTipGo.QXShow();
        After(5, () => PKTipGo.QXHide());
    }

    /// <summary>Some maps want the fight to go by itself from here on.</summary>
    public void HideSelf()
    {
        // The warning has a time of its own.
        if (PKTipGo.ActiveSelf) HideParts();
        else Node.QXHide();
        if (Global.MapRow is { _automatic_fighting: 2 })
        {
            MsgDispatch.SendMsg("hook", true, true);
        }
    }

    /// <summary>A count that the next map would find is over.</summary>
    public void CloseUI(object? param)
    {
        ResetUI();
        Node.QXHide();
    }

    protected override void OnCreate()
    {
        ResetUI();
        this.Listen<object?>((int)InterMsg.InterProtocol.cNotifyMapLeave, CloseUI);
    }

    private void HideParts()
    {
        // PKTipGo is left out because InitData calls this, and a new notice must not cut the
        // warning short.
        Node[] parts =
        [
            Bg, m_fracturecavePanel, m_FBPanel, startIcon, FBStartCountDown.Node, TumoCountdown_go, GuildMjStartCutDown_go,
        ];
        foreach (var part in parts) part.QXHide();
    }

    private void ShowTime()
    {
        FBStartCountDown.SpriteName = "img_ltzd_z" + m_countTime;
        startIcon.SetActive(FBStartCountDown.Node.ActiveSelf && m_countTime == 0);
        // Minutes appear only above 60: 75 gives 1 and 15, while 60 is written as 60 seconds.
        m_minuteNumLab.Text = m_countTime > 60 ? $"{m_countTime / 60}" : "";
        m_minuteIcon.SetActive(m_countTime > 60);
        m_secondNumLab.Text = $"{(m_countTime > 60 ? m_countTime % 60 : m_countTime):00}";
    }

    private IEnumerator CountDown()
    {
        while (m_countTime >= 0)
        {
            yield return DelayWaitCache.Delay_1;
            // Zero is shown for one full wait as well, so a count from 3 takes four waits. The
            // check keeps ShowTime from being called with -1.
            if (--m_countTime >= 0) ShowTime();
        }
        MsgDispatch.SendMsg("OnStorylineStartFight", true, true);
        MsgDispatch.SendMsg("CountDownFinish");
        HideSelf();
    }

    private IEnumerator CountNumber()
    {
        // The number is written before the wait, so a count from 3 shows 3, 2, 1 and 0 for one
        // wait each.
        for (; m_countTime >= 0; m_countTime--)
        {
            TumoCountdown_lbl.Text = m_countTime.ToString();
            yield return DelayWaitCache.Delay_1;
        }
        TumoCountdown_go.QXHide();
    }

    private IEnumerator HideSoon()
    {
        yield return DelayWaitCache.Delay_2;
        HideSelf();
    }
}
