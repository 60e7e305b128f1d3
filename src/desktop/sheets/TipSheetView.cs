using DataLibrary;
using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>Tips of items. What the starter world has not yet (souls, strengthening, ways to get things) is lent to it for the picture.</summary>
public sealed class TipSheetView : CustomBehavior
{
    private const int Blade = 20051;
    private const int Stone = 1217;
    private const int Soul = 999_001;
    private const int Weapon = UtilEquipPos.Weapon;

    public string Kind = "";

    private readonly Stack<Action> lent = [];

    private static InterCharacter Own => Global.mInterClient!.mMainCharacter;

    public override void Init(object? param)
    {
        var request = new Dictionary<string, object?> { ["buttons"] = Buttons("Use_tip", "M_T_B_L_10932", "p_10187") };
        switch (Kind)
        {
            case "gear": request["typeid"] = Blade; break;
            case "worn": (request["interitem"], request["buttons"]) = (Improved(), Buttons("Common_Harden", "F_I_P_2")); break;
            case "soul": (request["typeid"], request["buttons"]) = (Sign(), Buttons("P&N_I_T&10")); break;
            default: (request["typeid"], request["ItemHaveNum"]) = (WithWays(), 12); break;
        }
        MsgDispatch.SendMsg(ItemTipsViewData.ShowTips, request, true);
    }

    protected override void OnDestroy()
    {
        MsgDispatch.SendMsg(ItemTipsViewData.CloseTips, null, true);
        foreach (var giveBack in lent) giveBack();
    }

    private static List<UtilButtonParam> Buttons(params string[] words) => [.. words.Select(key => new UtilButtonParam { ButtonFont = Global.GetTip(key) })];

    private int WithWays()
    {
        var row = JsonDB.Get_itemdefDB(Stone)!;
        var before = row._button_name;
        row._button_name = "1047|1031";
        lent.Push(() => row._button_name = before);
        return Stone;
    }

    private InterItem Improved()
    {
        var places = ModelManager.Instance.Get<EquipUpgradeViewData>();
        Lend(places.hardenNodeDic, Weapon, new() { nPos = Weapon, nLevel = 10 });
        Lend(JsonDB.EquipHardenDBDict, Soul, new() { _hardenLevel = 10, _upEqpBaseAttrRate = 2500 });
        Lend(places.signatureNodeDic, Weapon, new() { nSoulId = Sign(), nDressPos = Weapon });
        Lend(Own.mEquipGemInfoDic, Weapon, new() { mPosID = Weapon, mGemItemIdList = [1402, 0, 1411] });
        return new InterItem { mTypeID = Blade, mPosition = Weapon, mItemFlags = 1, serverEquipCE = 1284, mEquipExtraAttrDic = { [13] = 36 } };
    }

    private int Sign()
    {
        var soul = new itemdefDB { _item_id = Soul, _name = "Soul of the Heron", _icon_id = 31238, _sub_type = 65, _quality = 3, _type_desp = "Soul" };
        Lend(JsonDB.itemdefDBDict, Soul, soul);
        Lend(InterClient.mItemDesp2, Soul, new InterItemDef(Soul, soul));
        Lend(JsonDB.EquipSignatureDBDict, Soul, new() { _suitId = 1, _attr = [new(2, 12), new(3, 18)], _succRate = 2550, _consumeSilver = 800 });
        Lend(JsonDB.EquipSignatureSuitDBDict, Soul, new() { _suitId = 1, _num = 1, _attr = [new(1, 300)], _suitName = "Birds of the Ford" });
        Lend(JsonDB.EquipSignatureSuitDBDict, Soul + 1, new() { _suitId = 1, _num = 4, _attr = [new(10, 800)] });
        return Soul;
    }

    private void Lend<T>(IDictionary<int, T> table, int key, T row)
    {
        if (table.TryAdd(key, row)) lent.Push(() => table.Remove(key));
    }
}
