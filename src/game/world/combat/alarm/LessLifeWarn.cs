using System.Numerics;

namespace Lantern;

/// <summary>
/// The edges of the screen pulse red when little life is left, and when somebody hits the player while a window hides the world. Drawn
/// only once a map is there.
/// </summary>
public sealed partial class LessLifeWarn : Component
{
    private const float LittleLife = 0.3f;
    private const float HurtLasts = 0.2f;
    private const int Depth = 200;
    private const int RestingDepth = 40;

    public static bool couldShow;

    public Panel mLessLifeWarnUIPanel = null!;

    /// <summary>The light is going down again.</summary>
    public bool mChangeFlag;
    public float mSpeed;
    public long lastHp;
    public bool shine;
    public float shineTimeTotal = 2;
    public float shineTime;

    /// <summary>Another player has just hit.</summary>
    public bool isGetHurt;

    private static InterMsg.InterCharacter? Own => Global.mInterClient.OrNull()?.mMainCharacter;

    private static float Life => Own is { mMaxHp: > 0 } own ? (float)own.mHp / own.mMaxHp : 1;

    public void TellGetHurt()
    {
        if (isGetHurt) return;
        isGetHurt = true;
        After(HurtLasts, () => isGetHurt = false);
    }

    public void CloseRedShine()
    {
        couldShow = shine = mChangeFlag = false;
        shineTime = 0;
        mLessLifeWarnUIPanel.Alpha = 0;
    }

    protected override void OnCreate() => mLessLifeWarnUIPanel = Node.Need<Panel>();

    protected override void OnUpdate()
    {
        if (!shine || shineTime > shineTimeTotal) Decide();
        if (!couldShow) return;
        if (!shine)
        {
            mChangeFlag = false;
            mLessLifeWarnUIPanel.Alpha = 0;
            return;
        }
        shineTime += Clock.Delta;
        mSpeed = Life switch { <= 0.1f => 2, <= 0.2f => 1.5f, _ => 1 };
        Layout();
        var alpha = mLessLifeWarnUIPanel.Alpha + (mChangeFlag ? -1 : 1) * Clock.Delta * mSpeed;
        if (alpha is <= 0 or >= 1) mChangeFlag = alpha >= 1;
        mLessLifeWarnUIPanel.Alpha = Math.Clamp(alpha, 0, 1);
    }

    protected override void OnDisable() => mLessLifeWarnUIPanel.Depth = RestingDepth;

    private void Decide()
    {
        if (Own is not { } own)
        {
            shine = false;
            return;
        }
        var little = own.mHp > 0 && Life <= LittleLife;
        var unseen = own.mHp < lastHp && isGetHurt && QxWindowMgrView.IsOpen;
        shine = little || unseen;
        lastHp = own.mHp;
        if (!shine) return;
        shineTime = 0;
        mLessLifeWarnUIPanel.Depth = Depth;
        if (!little) mLessLifeWarnUIPanel.Alpha = 0;
    }

    /// <summary>Along the four sides of the screen, whatever its shape. The pictures fade from their lower edge.</summary>
    private void Layout()
    {
        var half = Ui.Size / 2;
        Lay(mLessLifeWarnBgL, -half.X, 0, half.Y);
        Lay(mLessLifeWarnBgR, half.X, 0, half.Y);
        Lay(mLessLifeWarnBgT, 0, half.Y, half.X);
        Lay(mLessLifeWarnBgB, 0, -half.Y, half.X);

        static void Lay(Widget edge, float x, float y, float half)
        {
            edge.Node.LocalPosition = new Vector3(x, y, 0);
            edge.Width = (int)(2 * half) + 10;
        }
    }
}
