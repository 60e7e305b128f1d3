/*
 * Holds ready-made pauses from 0.01 to 180 seconds that routines pick by name. The fields are
 * filled once, when the class is initialised, and are readonly, so a length that is missing here
 * needs a field of its own or a direct call of Wait.Seconds.
 */
namespace Lantern;

/// <summary>Shared pauses for routines. The name spells the seconds without the point.</summary>
public static class DelayWaitCache
{
    /// <summary>
    /// A zero at the front stands before the point: 001 is 0.01 and 018 is 0.18.
    /// </summary>
    public static readonly Wait Delay_001 = Wait.Seconds(0.01f);
    public static readonly Wait Delay_005 = Wait.Seconds(0.05f);
    public static readonly Wait Delay_01 = Wait.Seconds(0.1f);
    public static readonly Wait Delay_015 = Wait.Seconds(0.15f);
    public static readonly Wait Delay_018 = Wait.Seconds(0.18f);
    public static readonly Wait Delay_02 = Wait.Seconds(0.2f);
    public static readonly Wait Delay_03 = Wait.Seconds(0.3f);
    public static readonly Wait Delay_04 = Wait.Seconds(0.4f);
    public static readonly Wait Delay_05 = Wait.Seconds(0.5f);
    public static readonly Wait Delay_08 = Wait.Seconds(0.8f);
    public static readonly Wait Delay_1 = Wait.Seconds(1);
    public static readonly Wait Delay_1_5 = Wait.Seconds(1.5f);
    public static readonly Wait Delay_2 = Wait.Seconds(2);
    /// <summary>
    /// 2.4 seconds, not 24. Only the value tells this name from Delay_10, which is ten whole
    /// seconds.
    /// </summary>
    public static readonly Wait Delay_24 = Wait.Seconds(2.4f);
    public static readonly Wait Delay_3 = Wait.Seconds(3);
    public static readonly Wait Delay_4 = Wait.Seconds(4);
    public static readonly Wait Delay_4_1 = Wait.Seconds(4.1f);
    public static readonly Wait Delay_5 = Wait.Seconds(5);
    public static readonly Wait Delay_6 = Wait.Seconds(6);
    public static readonly Wait Delay_7 = Wait.Seconds(7);
    public static readonly Wait Delay_8 = Wait.Seconds(8);
    public static readonly Wait Delay_9 = Wait.Seconds(9);
    public static readonly Wait Delay_10 = Wait.Seconds(10);
    public static readonly Wait Delay_30 = Wait.Seconds(30);
    public static readonly Wait Delay_60 = Wait.Seconds(60);
    public static readonly Wait Delay_180 = Wait.Seconds(180);
}
