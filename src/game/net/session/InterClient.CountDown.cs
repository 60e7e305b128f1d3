using System.Collections;

namespace Lantern;

/// <summary>Seconds that run down in a label, in real time.</summary>
public sealed partial class InterClient
{
    public Routine SetDownTime(int time, Label label) => StartRoutine(DownTime(time, label));

    public void StopDownTime(Routine? running) => running?.Stop();

    public IEnumerator DownTime(int time, Label label)
    {
        if (time < 1) yield break;
        while (time > 0)
        {
            label.Text = --time + "s";
            yield return Wait.RealSeconds(1);
        }
        label.Text = "";
    }
}
