using Lantern.Engine;

namespace Lantern;

/// <summary>The ranking that scripts fill, as they find it.</summary>
public sealed partial class RankingScriptSheet : CustomBehavior
{
    public override void Init(object? param)
    {
        Node? template = null;
        Global.AddWidget<RankingData>(Node, UIMsgReceive.BuiltIn(ref template, "Ranking/Ranking")!)!.Node.SetActive(true);
    }
}
