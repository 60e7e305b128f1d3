using System.Numerics;

namespace Lantern;

/// <summary>Where the picture of one grade of the VIP trial stands: beside the time that is left, and without it.</summary>
public sealed class UtilTiYanVipTipsVector : Component
{
    public int key;
    public Vector3 pos;
    public Vector3 dontHaveTimeLabelPos;
}
