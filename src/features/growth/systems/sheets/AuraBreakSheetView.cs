namespace Lantern;

public sealed partial class AuraBreakSheetView : CustomBehavior
{
    private const int Step = 3000209, Chalk = 4821;

    public override void Init(object? param)
    {
        var row = JsonDB.Get_playersystem_lua_jsonDB(Step)!;
        (row._upgrade_lv_condition, row._upgrade_lv_material) = ("1;8", $"{Chalk};20");
        page.InitDefault();
        page.UpdateSystemDate(new funcsystem.funcsystem { windowparam = { Step, 0, 70, 70, 0 }, upgradeLvParam = { 5 } });
        page.StarBarObj.SetActive(false);
        page.breakShow_go.SetActive(true);
        page.ShowBreakCondition();
    }
}
