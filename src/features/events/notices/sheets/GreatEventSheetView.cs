using Lantern.Engine;
using LogicLibrary;

namespace Lantern;

/// <summary>A great event begins, with popup and icon, and another one is near.</summary>
public sealed partial class GreatEventSheetView : Component
{
    protected override void OnCreate()
    {
        preview.Init(new BigEvent.BigEventCountDown { nUIID = Functions.GuildWar, nCountDown = 3725 });
        var row = JsonDB.bigdealDBDict.Values.First();
        (row._show_pic_type, row._bigpanelbg) = (2, "scene-feast;scene-festival");
        ModelManager.Instance.Get<BigNewIconLogic>().StartEvent(row._id, 600, 1);
        UIManager.OpenPanel("bignewtippanel", row._id.ToString());
    }
}
