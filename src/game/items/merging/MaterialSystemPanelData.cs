/*
 * Shows the chosen recipe with its material, result, count and fee, and asks the session for the
 * merge. OnCreate has to run before Init, because it makes the count chooser that choosing a
 * recipe needs. Init lets the list pick the first recipe; OnMatItemSelect stores it in
 * currentMatConfig and refreshes this side. SetKeyboardStatus, the chooser's callback, reads that
 * field and maxNum, so both are set before the chooser is. After a merge the result message brings
 * sound and effect, while item changes bring the new numbers.
 */
using LogicLibrary;

namespace Lantern;

/// <summary>The page on which materials are merged: the chosen recipe, how often, and the furnace.</summary>
public sealed partial class MaterialSystemPanelData : CustomBehavior
{
    private const int Succeeded = 1;

    public FusionSystemDB? currentMatConfig;
    /// <summary>
    /// 0 when the bag allows no merge, although mergeNum still stands at 1; MergeClick therefore
    /// tests this one.
    /// </summary>
    public int maxNum;
    public UI3DModel? ui3DModel;

    private readonly EffectSet effects = new();
    private CountChooser count = null!;

    public int mergeNum => count.Value;

    /// <param name="param">A material: the recipe that takes it is chosen first.</param>
    public override void Init(object? param)
    {
        initItemId = param as int? ?? 0;
        ShowTypes();
        // Comes after ShowTypes, as SetData turns the red point of a row off.
        CheckRedPoint();
        LoadRightBgEffect();
    }

    public void LoadRightBgEffect() => effects.Play("material_effect", rbEffect_spr.Node);

    public void ReduceClick() => count.Less();

    public void AddClick() => count.More();

    public void MaxClick() => count.Most();

    public void KeyboardClick() => count.OpenPad();

    /// <summary>
    /// With a maxNum of 0 the click points to what is missing: tips on the recipe's material, or a
    /// tips message without an item when the recipe names none.
    /// </summary>
    public void MergeClick()
    {
        if (currentMatConfig is not { } recipe) Global.Alert(Global.GetTip("M_S_P_D_11544"));
        else if (maxNum != 0) My.Session.MaterialSynthesis(recipe._type, recipe._id, mergeNum);
        else if (MaterialSystemLogic.MaterialOf(recipe) is { } material) Global.ShowItemTips(material._key);
        else MsgDispatch.SendMsg(DataLibrary.ItemTipsViewData.ShowTips, new Dictionary<string, object?>());
    }

    protected override void OnCreate()
    {
        count = CountChooser.Of(keyboard_go, mixNum_lbl, reduce_go, add_go, _ => SetKeyboardStatus());
        this.Listen<MaterialTypeItemData>(MaterialSystemLogic.CLICK_MAT_TYPE_ITEM, OnMatTypeItemSelect);
        this.Listen<MaterialItemData>(MaterialSystemLogic.CLICK_MAT_ITEM, OnMatItemSelect);
        this.Listen<Fusionsystem.Fusionsystem>(MaterialSystemLogic.MEDICAL_RESULT, UpdateMaterialResult);
        this.Listen<ItemChange>(InterProtocol.cNotifyItemChange, Process_Item_Change);
        ShowFurnace();
    }

    private void ShowFurnace()
    {
        var furnace = Global.GetGlobalConfig("MaterialPanel_ModelID").QXToInt();
        if (furnace == 0 || !(ui3DModel = UI3DModelMgr.Pool(model_spr.Node))) return;
        ui3DModel!.SetRotateStatus(true);
        ui3DModel.LoadOtherModel(
            new PlayerSculptParam { systemUId = Functions.Merging, instanceID = furnace, centerSprite = model_spr });
    }

    private void ShowConsumeData(FusionSystemDB recipe)
    {
        var material = MaterialSystemLogic.MaterialOf(recipe);
        matItem_tf.SetActive(material is not null);
        matItemName_lbl.Text = ItemName.Of(material?._key ?? 0);
        if (material is { } needed) ItemCell.ShowCost(matItem_tf, needed._key, needed._value);
    }

    private void ShowTargetData(FusionSystemDB recipe)
    {
        ItemCell.Show(targetItem_tf, recipe._mergeID);
        targetItemName_lbl.Text = ItemName.Of(recipe._mergeID);
        targetDesp_lbl.Text = JsonDB.Get_itemdefDB(recipe._mergeID)?._desp ?? "";
    }

    /// <summary>One merge stands there also when the bag allows none, so that its fee can be read.</summary>
    private void SetSelectItemInfo(FusionSystemDB recipe)
    {
        // Set before the chooser, whose callback compares with it. A maximum of 0 gives the range
        // 1 to 1, a maximum of 7 gives 1 to 7.
        maxNum = MaterialSystemLogic.MostMerges(recipe);
        count.Show(1, Math.Max(1, maxNum));
    }

    /// <summary>
    /// With maxNum 5 and mergeNum 5, reducing stays open while adding and the maximum are greyed.
    /// With maxNum 0 and mergeNum 1 the three buttons and the keyboard are shut, and the number
    /// takes the colour for not enough.
    /// </summary>
    private void SetKeyboardStatus()
    {
        Offer(reduce_go, mergeNum > 1);
        Offer(add_go, mergeNum < maxNum);
        Offer(max_go, mergeNum < maxNum);
        keyboard_go.Need<TouchArea>().Enabled = maxNum > 1;
        if (mergeNum > maxNum) mixNum_lbl.Text = $"{ColorFormatHelper.GetEnoughColorHex(false, true)}{mergeNum}[-]";
        var fee = currentMatConfig is null ? null : MaterialSystemLogic.FeeOf(currentMatConfig);
        fee_go.SetActive(fee is not null);
        // The cast comes before the product, which is then a long: 3,000,000 times 1,000 would not
        // fit an int.
        if (fee is { } money) PriceTag.ShowCost(needMoney_spr, needMoney_lbl, money._key, (long)money._value * mergeNum);

        static void Offer(Node button, bool offered)
        {
            Global.SetGreyRecursively(button, !offered);
            button.Need<TouchArea>().Enabled = offered;
        }
    }

    private void UpdateMaterialResult(Fusionsystem.Fusionsystem result)
    {
        if (result.windowparam != Succeeded) return;
        MsgDispatch.SendMsg(LocalMsgType.PLAY_SOUND, "materialsuccess", true);
        effects.Play("material_success_effect", effect_go);
    }

    private void Process_Item_Change(ItemChange change)
    {
        if (change.clientmsg == 1) return;
        // The last of a pile leaves a place without a type, so the count itself is asked as well.
        if (currentMatConfig is { } recipe
            && (MaterialSystemLogic.Takes(recipe, change.typeID) || MaterialSystemLogic.MostMerges(recipe) != maxNum))
        {
            // Puts the count back to 1; a change that touches neither the material nor the maximum
            // leaves the player's choice alone.
            SetSelectItemInfo(recipe);
        }
        // Equipment is passed over because ShowTypes lists no equipment types, so no red point
        // here depends on it.
        if (!InterItemDef.IsEquip(change.typeID)) CheckRedPoint();
    }
}
