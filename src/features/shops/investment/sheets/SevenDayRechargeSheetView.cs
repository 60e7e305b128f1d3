using Lantern.Engine;

namespace Lantern;

public sealed partial class SevenDayRechargeSheetView : CustomBehavior
{
    public override void Init(object? param)
    {
        string[] days = ["1217*20_6651*3_5_a", "3004*1_4_b", "19008*60_6652*2_2_c"];
        Rows.Fill<SevenDayCzObj, string>(day_grid, day_pref, days, (day, text) => day.SetData(text, Array.IndexOf(days, text) + 1, ""));
    }
}
