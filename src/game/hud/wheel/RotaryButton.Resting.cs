namespace Lantern;

/// <summary>The dark cover that runs around a skill while it rests.</summary>
public sealed partial class RotaryButton
{
    private double began;
    private float mCDTime;
    private int written;

    public bool IsCDIng() => mCDTime > 0;

    public void BeginCD(float CDTime)
    {
        PlayEffect();
        (began, mCDTime, written) = (Clock.RealNow, CDTime, 0);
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
        mCDTime = 0;
        SetCDFillAMount(1);
        labelCountDown.Node.SetActive(false);
        HideEffect();
    }

    public void BackLogin()
    {
        prepareSkill = false;
        HideCD();
    }

    /// <summary>The skill may have been used while its button was not there to hear of it.</summary>
    private void ResumeCD()
    {
        if (!IsCDIng() && SkillCDManager.Instance is { Destroyed: false } rests && rests.GetCD(ButtonID) is > 0 and var left) BeginCD(left);
    }

    private void RunCooldown()
    {
        if (mCDTime <= 0) return;
        var left = mCDTime - (float)(Clock.RealNow - began);
        if (left <= 0)
        {
            HideCD();
            PlayEffect();
            return;
        }
        SetCDFillAMount(1 - left / mCDTime);
        var seconds = (int)MathF.Ceiling(left);
        if (seconds == written) return;
        written = seconds;
        labelCountDown.Text = seconds.ToString();
        labelCountDown.Node.SetActive(true);
    }

    /// <param name="value">The share of the rest that is over.</param>
    private void SetCDFillAMount(float value) => spriteCD.FillAmount = 1 - value;
}
