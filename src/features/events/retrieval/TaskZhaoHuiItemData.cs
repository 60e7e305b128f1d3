using Activitywindow;

namespace Lantern;

/// <summary>An activity that was missed.</summary>
public sealed partial class TaskZhaoHuiItemData() : PairedData(nameof(LogicLibrary.TaskZhaoHuiItemLogic))
{
    public int mID { get; set; }

    public ZhaoHuiPanelData? Page { get; set; }

    public void GetData(ActivitywindowDB json, FindBackData server) => Post(nameof(GetData), ("json", json), ("server", server));

    public void ZhaoHui() => Post(nameof(ZhaoHui));

    /// <param name="num">0 for nothing, 1 for gold, 2 for jade.</param>
    public void ReBack_click(string num) => Post(nameof(ReBack_click), ("num", num));
}
