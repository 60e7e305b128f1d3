namespace Lantern;

/// <summary>Combat power; what it gained or lost stands beside it for a moment.</summary>
public sealed partial class PubPowerData : Component
{
    /// <summary>-1: nothing was shown yet.</summary>
    public long curPower = -1;

    private DelayedCall? fading;
    private DelayedCall? hiding;

    public void SetPower(long power, bool show_add)
    {
        if (power == curPower) return;
        StopFading();
        var gain = power - curPower;
        if (Node.Active && show_add && curPower >= 0)
        {
            add_lbl.Text = gain > 0 ? $"[0EFF43]+{gain}" : $"[F0451E]{gain}";
            add_lbl.Alpha = 1;
            HideAddLbl();
        }
        else add_lbl.Text = "";
        curPower = power;
        powerLabel.Text = power.ToString();
    }

    public void SetPower(string power) => powerLabel.Text = power;

    /// <summary>Long numbers get a wider ground.</summary>
    public void SetBgWidth(string power)
    {
        var more = power.Length - 4;
        if (more <= 0) return;
        bgSprite.Width = 336 + 22 * more;
        bgSprite.Node.LocalPosition = new((36 + 11 * more) / 2 - 11, 0, 0);
    }

    public void Reset() => powerLabel.Text = add_lbl.Text = "";

    public void HideAddLbl()
    {
        fading = After(1, () => Motion.Fade(add_lbl, 0, 1));
        hiding = After(2, () => add_lbl.Text = "");
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() => Reset();

    private void StopFading()
    {
        fading?.Cancel();
        hiding?.Cancel();
        Motion.Kill(add_lbl);
    }
}
