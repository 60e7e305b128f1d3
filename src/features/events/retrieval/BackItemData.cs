using Activitywindow;

namespace Lantern;

/// <summary>One activity that was missed, and how to have it back.</summary>
public sealed partial class BackItemData() : PairedData(nameof(LogicLibrary.BackItemLogic))
{
    public void SetData(Dictionary<string, object> jsonData, int getBackTime) =>
        Post(nameof(SetData), ("jsonData", jsonData), ("getBackTime", getBackTime));

    public void JinBi(string cost, FindBackData? findData) => Post(nameof(JinBi), ("msg", cost), ("findData", findData));

    public void XianYu(string cost, FindBackData? findData) => Post("ZhuanShi", ("msg", cost), ("findData", findData));

    /// <param name="num">0 for nothing, 1 for gold, 2 for jade.</param>
    public void Button_Click(string num) => Post(nameof(Button_Click), ("num", num));

    public void Colse() => Post(nameof(Colse));
}
