using Activitywindow;

namespace Lantern;

/// <summary>Everything that was missed, in one of three ways.</summary>
public sealed partial class ReBackPanelData() : PairedData(nameof(LogicLibrary.ReBackPanelLogic))
{
    /// <summary>The groups of the resource slots.</summary>
    public List<Node> mResourceList => [.. mIconList.Select(icon => icon.Node)];

    /// <summary>What the page has added up: in part, and in full.</summary>
    public (ZhaoHuiPanelData.ZhaoHuiData Part, ZhaoHuiPanelData.ZhaoHuiData Full)? Sums { get; set; }

    public void SetData(FindBackAward award) => Post(nameof(SetData), ("msg", award));

    public void MianFei() => Post(nameof(MianFei));

    public void JinBi(string gold) => Post(nameof(JinBi), ("msg", gold));

    public void ZhuanShi(string diamond) => Post(nameof(ZhuanShi), ("msg", diamond));

    public void QueDing() => Post(nameof(QueDing));

    public void Colse() => Post(nameof(Colse));
}
