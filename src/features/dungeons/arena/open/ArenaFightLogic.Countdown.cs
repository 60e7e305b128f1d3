using System.Collections;
using System.Numerics;
using Lantern;

namespace LogicLibrary;

// A countdown of its own, for scripts. The usual one is that of every dungeon.
public sealed partial class ArenaFightLogic
{
    private const float ZoomSeconds = 0.1f, ZoomFrom = 4;
    private const int HeadFrame = 2000, HeadIcon = 2200;

    public int m_countTime = CountFrom;
    public float time;

    public IEnumerator StarCountdown()
    {
        time = 0;
        while (m_countTime >= 1)
        {
            time += Clock.Delta;
            if (time >= 1)
            {
                time--;
                m_countTime--;
                ShowDigit();
                if (View.Timer.Node.ActiveSelf) Zoom(View.Timer.Node);
            }
            if (m_countTime == 0) HideStarCountdown();
            yield return null;
        }
    }

    public void HideStarCountdown()
    {
        foreach (var part in new[] { View.startIcon, View.Timer.Node, View.timerBG }) part.SetActive(false);
        CountDownFinish();
    }

    private static void Zoom(Node digit)
    {
        digit.LocalScale = new Vector3(ZoomFrom);
        TweenScale.Begin(digit, ZoomSeconds, Vector3.One);
    }

    private void ShowDigit()
    {
        View.Timer.SpriteName = $"img_ltzd_z{m_countTime}";
        View.Timer.MakePixelPerfect();
    }
}
