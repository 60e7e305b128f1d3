namespace Lantern;

/// <summary>A message to those who are called, and the button that calls them.</summary>
public sealed partial class SummonUsePanelView : CustomBehavior
{
    private const int ShortLimit = 20;

    private SummonDB? summonDB;

    public override void Init(object? param)
    {
        if (param is not int item || JsonDB.Get_SummonDB(item) is not { } row) return;
        summonDB = row;
        if (Global.MapRow is { } map)
        {
            // Free land belongs to no nation.
            var nation = JsonDB.Get_country_baseDB(map._county)?._name;
            tips_lbl.Text = string.Format(row._tips, nation is null ? map._mapname : $"{nation}-{map._mapname}");
        }
        ItemCell.Show(itemParant_tf, row._nItemId);
    }

    public void InputChangeOrSummit()
    {
        var limit = summonDB is null ? ShortLimit : 2 * summonDB._text_length_limit;
        if (StringHelper.GetCharNum(input.Value) <= limit) return;
        Global.Alert(Global.GetTip("P&S_U_P&6"));
        input.Value = StringHelper.SubCNstring(input.Value, limit);
    }

    public void ZhaojiClick()
    {
        if (summonDB is null) return;
        ToServer.Summon.CallPlayersWithSummonItem(new()
        {
            nItemId = summonDB._nItemId, sEditText = input.Value.Length == 0 ? Global.GetTip("P&S_U_P&3") : input.Value,
        });
        CloseClick();
    }

    public void CloseClick() => UIManager.GetInstance().Close("summonusepanel");
}
