using System.Numerics;

namespace Lantern;

/// <summary>The pointer gains speed, makes its rounds, looks for the prize, and slows down over one more round.</summary>
public sealed partial class ChouJiangPanel
{
    private const int Slots = 12, Idle = 4;
    private const float Sector = 30, Speed = 700;

    /// <summary>0 gaining speed, 1 at full speed, 2 looking for the prize, 3 slowing down.</summary>
    public int action = Idle;
    public int now = 1, nowPosition = 1, targetPosition = 1;
    public int RUNNING_COUNT = 2;
    public float nowAngle;
    public bool isCross15;

    protected override void OnFixed()
    {
        switch (action)
        {
            case 0:
                if (Step(now / (float)Slots)) now++;
                if (now > Slots) (now, action) = (1, 1);
                break;
            case 1:
                if (Step(1)) now++;
                if (now > RUNNING_COUNT * Slots) (now, action) = (1, 2);
                break;
            case 2:
                Step(1);
                if (nowPosition == targetPosition) action = 3;
                break;
            case 3:
                if (Step((1.1f - now / (float)Slots) * 0.5f)) now++;
                if (now > Slots) Stop();
                break;
        }
    }

    /// <summary>The board is seen from behind, so that angles grow with the clock.</summary>
    private static Vector3 PointAt(int slot) => new(0, 180, (slot - 1) * Sector);

    private void Spin(int slot)
    {
        (targetPosition, action, nowAngle, isCross15, now, isDengShan) = (slot, 0, 0, false, 1, false);
    }

    /// <summary>True when it has come to the next prize.</summary>
    private bool Step(float factor)
    {
        var by = Clock.FixedStep * Speed * factor;
        mPointer.LocalAngles += new Vector3(0, 0, by);
        nowAngle += by;
        if (nowAngle >= Sector / 2 && !isCross15)
        {
            isCross15 = true;
            mWhite.SetActive(true);
            mWhite.LocalAngles += new Vector3(0, 0, Sector);
        }
        if (nowAngle < Sector) return false;
        nowAngle -= Sector;
        nowPosition = nowPosition % Slots + 1;
        isCross15 = false;
        return true;
    }

    private void Stop()
    {
        mPointer.LocalAngles = PointAt(nowPosition);
        (action, now) = (Idle, 1);
        After(0.5f, () =>
        {
            AskOwn();
            AskNews();
            TalkLua(Stopped);
            isDengShan = true;
        });
    }
}
