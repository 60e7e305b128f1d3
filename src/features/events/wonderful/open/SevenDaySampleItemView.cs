using Lantern.Engine;

namespace Lantern;

/// <summary>One task of the first seven days, below the little map.</summary>
public sealed partial class SevenDaySampleItemView : Component
{
    public void InitData(QiTianLe.TaskDataNode node) =>
        content_lbl.Text = JsonDB.Get_QiTianLeDB(node.nId) is { } task ? $"{task._desc} {node.nProgress}/{task._param1}" : "";
}
