/*
 * Opens the training panel on the model's first general, with all of them as its list, so the
 * model must hold one.
 */
using DataLibrary;

namespace Lantern;

public sealed class GeneralsTrainingSheetView : CustomBehavior
{
    public override void Init(object? param)
    {
        var generals = ModelManager.Instance.Get<ShenJiangSystemViewData>().ShenJiangDataDict.Values.ToList();
        UIManager.OpenPanel("shenjiangpeiyangpanel", new Dictionary<string, object>
        {
            ["curPetData"] = generals[0], ["dataList"] = generals,
        });
    }
}
