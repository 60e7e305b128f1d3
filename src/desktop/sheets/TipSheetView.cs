/*
 * Shows one item tip by Kind and removes it with the sheet. Init builds a request of named
 * entries, sends it as a message and, for "skill", clicks on into a skill. Rows that the tip needs
 * are put into the shared tables by Hatch, Book, Improved and Sign through Lend, which records how
 * to take each out again. They must be in place before the message is sent, and stay until
 * OnDestroy has closed the tip.
 */
using DataLibrary;
using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>Tips of items. What the starter world has not yet (souls, strengthening, eggs, books) is lent to it for the picture.</summary>
public sealed class TipSheetView : CustomBehavior
{
    private const int Blade = 20051;
    private const int Stone = 1217;
    private const int Egg = 10001;
    /// <summary>
    /// Serves as key in several tables at once, as item, pet, soul or hardening row; the entries do
    /// not collide because each table is lent it only once per sheet.
    /// </summary>
    private const int Soul = 999_001;
    private const int Weapon = UtilEquipPos.Weapon;

    public string Kind = "";

    /// <summary>
    /// One removal for each row really added, run from the newest back to the oldest.
    /// </summary>
    private readonly Stack<Action> lent = [];

    private static InterCharacter Own => Global.mInterClient!.mMainCharacter;

    public override void Init(object? param)
    {
        // These buttons are only the default; several kinds replace them, and the egg kinds set
        // null.
        var request = new Dictionary<string, object?> { ["buttons"] = Buttons("Use_tip", "M_T_B_L_10932", "p_10187") };
        switch (Kind)
        {
            case "gear": request["typeid"] = Blade; break;
            case "worn": (request["interitem"], request["buttons"]) = (Improved(), Buttons("Common_Harden", "F_I_P_2")); break;
            case "soul": (request["typeid"], request["buttons"]) = (Sign(), Buttons("P&N_I_T&10")); break;
            case "egg" or "skill": (request["typeid"], request["buttons"]) = (Hatch(), null); break;
            case "book": (request["typeid"], request["buttons"]) = (Book(), Buttons("Use_tip")); break;
            default: (request["typeid"], request["ItemHaveNum"]) = (Stone, 12); break;
        }
        MsgDispatch.SendMsg(ItemTipsViewData.ShowTips, request, true);
        // Works only after the tip is up, since the skill cell is looked for below the root.
        if (Kind == "skill") Ui.Root.GetBelow<ShenJiangSkillItemView>()!.ClickItem();
    }

    protected override void OnDestroy()
    {
        // Closes the tip before the rows go, so that it does not stand open over tables that have
        // lost them.
        MsgDispatch.SendMsg(ItemTipsViewData.CloseTips, null, true);
        foreach (var giveBack in lent) giveBack();
    }

    private static List<UtilButtonParam> Buttons(params string[] words) =>
        [.. words.Select(key => new UtilButtonParam { ButtonFont = Global.GetTip(key) })];

    private int Hatch()
    {
        Lend(JsonDB.pet_baseDBDict, Soul, new() { _id = Soul, _egg_id = Egg });
        // Up to four skills, keyed by skill id as text. Two matching rows with the same id would
        // throw in ToDictionary; the filter on grade 1 is what narrows the rows.
        var skills = JsonDB.skilldefDBDict.Values.Where(row => row is { _t_grade: 1, _t_pro_type: 0 }).Take(4)
            .ToDictionary(
                row => $"{row._skill_id}", row => new pet_skillDB { _skill_type = 1, _real_skill_id = row._skill_id, _level = 1 });
        Lend(ModelManager.Instance.Get<ShenJiangSystemViewData>().itemSkill_dic, Soul, skills);
        return Define(new()
        {
            _item_id = Egg, _name = "Token of the Fox", _icon_id = 30952, _avatar_id = 35001, _quality = 4, _combat_effectiveness = 1280,
            _type_desp = "General", _desp = "Ten of these, and she will follow you anywhere.", _button_name = "-1",
        });
    }

    private int Book() => Define(new()
    {
        _item_id = Soul, _name = "Book: Sure Hoof", _icon_id = 30870, _sub_type = 57, _quality = 2, _need_level = 5,
        _type_desp = "Mount skill",
        _desp = "Your mount no longer stumbles, and neither do you. Raises life by 200.", _button_name = "1047|-1",
    });

    /// <summary>
    /// The item goes into two tables, the raw rows and the client's own definitions built from
    /// them. If the id is already known, the present entries stay, and the id is answered all the
    /// same.
    /// </summary>
    private int Define(itemdefDB row)
    {
        Lend(JsonDB.itemdefDBDict, row._item_id, row);
        Lend(InterClient.mItemDesp2, row._item_id, new InterItemDef(row._item_id, row));
        return row._item_id;
    }

    /// <summary>
    /// The hardening node at level 10 goes with a lent row for level 10, and the soul comes from
    /// Sign, which lends its own rows first. All are filed under the weapon position, which the
    /// returned item also bears.
    /// </summary>
    private InterItem Improved()
    {
        var places = ModelManager.Instance.Get<EquipUpgradeViewData>();
        Lend(places.hardenNodeDic, Weapon, new() { nPos = Weapon, nLevel = 10 });
        Lend(JsonDB.EquipHardenDBDict, Soul, new() { _hardenLevel = 10, _upEqpBaseAttrRate = 2500 });
        Lend(places.signatureNodeDic, Weapon, new() { nSoulId = Sign(), nDressPos = Weapon });
        Lend(Own.mEquipGemInfoDic, Weapon, new() { mPosID = Weapon, mGemItemIdList = [1402, 0, 1411] });
        return new InterItem
        {
            mTypeID = Blade, mPosition = Weapon, mItemFlags = 1, serverEquipCE = 1284, mEquipExtraAttrDic = { [13] = 36 },
        };
    }

    /// <summary>
    /// Suit number 9 joins the soul to its two suit rows, one for a single piece and one for four.
    /// The second needs a key of its own, hence Soul + 1.
    /// </summary>
    private int Sign()
    {
        Define(new() { _item_id = Soul, _name = "Soul of the Heron", _icon_id = 31238, _sub_type = 65, _quality = 3, _type_desp = "Soul" });
        var (signs, suits) = (JsonDB.EquipSignatureDBDict, JsonDB.EquipSignatureSuitDBDict);
        Lend(signs, Soul, new() { _suitId = 9, _attr = [new(2, 12), new(3, 18)], _succRate = 2550, _consumeSilver = 800 });
        Lend(suits, Soul, new() { _suitId = 9, _num = 1, _attr = [new(1, 300)], _suitName = "Birds of the Ford" });
        Lend(suits, Soul + 1, new() { _suitId = 9, _num = 4, _attr = [new(10, 800)] });
        return Soul;
    }

    private void Lend<T>(IDictionary<int, T> table, int key, T row)
    {
        // An existing row is neither replaced nor later removed: only a successful TryAdd leaves a
        // removal behind, so real data survives the sheet.
        if (table.TryAdd(key, row)) lent.Push(() => table.Remove(key));
    }
}
