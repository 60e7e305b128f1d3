using DataLibrary;

namespace Lantern;

public sealed class GeneralsSeatSheetView : CustomBehavior
{
    /// <summary>Who could sit there is known once the server has told the formations.</summary>
    public override void Init(object? param)
    {
        this.Listen<object?>(ShenJiangSystemViewData.ShenJiang_DouZhenOpenPanel, _ =>
            UIManager.OpenPanel("shenjiangembattleselectpanel", new Dictionary<string, int>
            {
                ["formationId"] = 1, ["petId"] = 1, ["FmPosId"] = 1, ["level"] = 1,
            }));
        ToServer.slave.BattleFormation();
    }
}
