namespace Lantern;

public sealed partial class AuraBreakSheetView : CustomBehavior
{
    private const int Step = 4010209, Layers = 1, Dust = 4822;

    public override void Init(object? param)
    {
        var row = JsonDB.Get_playersystem_lua_jsonDB(Step)!;
        (row._upgrade_lv_condition, row._upgrade_lv_material) = ($"1;{Layers}", $"{Dust};20");
        JsonDB.collect_fairyismDBDict[Layers] = new() { _id = Layers, _consume = row._upgrade_lv_material };
        page.InitDefault();
        page.UpdateSystemDate(new funcsystem.funcsystem { windowparam = { Step, 0, 70, 70, 0 }, upgradeLvParam = { 0 } });
        page.StarBarObj.SetActive(false);
        page.breakShow_go.SetActive(true);
        page.ShowBreakCondition();
        page.ShowBreakItem();
    }
}
