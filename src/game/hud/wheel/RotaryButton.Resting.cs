using Lantern.Engine;

namespace Lantern;

/// <summary>The dark cover that runs around a skill while it rests.</summary>
public sealed partial class RotaryButton
{
    private double began;
    private float length;
    private int written;

    public bool IsCDIng() => length > 0;

    public void BeginCD(float CDTime)
    {
        PlayEffect();
        (began, length, written) = (Clock.RealNow, CDTime, 0);
        particleEffectParent.SetActive(false);
        RunCooldown();
    }

    public void OnSkillEnterCd(int skill)
    {
        if (skill == ButtonID) EnterCD();
    }

    public void EnterCD()
    {
        if (SkillUtil.GetDefByIDAndLevel(ButtonID, -1) is { _t_cd: >= 1000 } row) BeginCD(row._t_cd / 1000);
    }

    public void HideCD()
    {
        length = 0;
        spriteCD.FillAmount = 0;
        labelCountDown.Node.SetActive(false);
        HideEffect();
    }

    public void BackLogin()
    {
        prepareSkill = false;
        HideCD();
    }

    private void RunCooldown()
    {
        if (length <= 0) return;
        var left = length - (float)(Clock.RealNow - began);
        if (left <= 0)
        {
            HideCD();
            PlayEffect();
            return;
        }
        spriteCD.FillAmount = left / length;
        var seconds = (int)MathF.Ceiling(left);
        if (seconds == written) return;
        written = seconds;
        labelCountDown.Text = seconds.ToString();
        labelCountDown.Node.SetActive(true);
    }
}
