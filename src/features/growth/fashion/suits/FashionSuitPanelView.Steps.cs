using fashion;
using LogicLibrary;

namespace Lantern;

// What the chosen suit gives, how far it is, and how it looks.
public sealed partial class FashionSuitPanelView
{
    private const int Worn = 2;
    private const int Wings = 100;
    private const int OnThePlayer = 2, OwnModel = 1;
    private const int PlayerSetting = 1224, ModelSetting = 1223;

    private static readonly Colour Active = Colour.FromBytes(67, 186, 39), Waiting = Colour.FromBytes(99, 58, 20);

    /// <summary>By attribute: what the steps give, and the whole suit.</summary>
    public readonly Dictionary<int, long> additionPowerDic = [], powerAttrDic = [];

    public UI3DModel? ui3DModel;

    public void RefreshRightAttr(FashionSuitTypeItemView cell)
    {
        additionPowerDic.Clear();
        var steps = cell.db?._attribute ?? [];
        for (var i = 0; i < rightDownLabelList.Count; i++)
        {
            var known = i < steps.Length && i < cell.countList.Count;
            rightDownLabelList[i].Text = !known ? "" : Global.GetTip(
                "F_S_P_D_11369", cell.countList[i], Global.GetAttributeName(steps[i]._key, show_selfName: true),
                Global.GetAttributeNum(steps[i]._key, steps[i]._value));
            if (known) Add(additionPowerDic, [steps[i]]);
        }
        addPown_lbl.Text = Global.GetTip("AddPown_1", Global.ComputeFightByAttri(additionPowerDic));
        activate_go.SetActive(false);
        dressEffect_go.SetActive(false);
    }

    /// <summary>What all looks of the suit are worth without a star, with all steps.</summary>
    public void RefreshPower(FashionSuitTypeItemView cell)
    {
        powerAttrDic.Clear();
        foreach (var (look, piece) in suitItemDic)
        {
            var star = JsonDB.Get_fashionsystem_attri_csv_jsonDB(FashionSystemPanelLogic.FashionGetAttrConfigId(look, piece.starLvl));
            Add(powerAttrDic, star?._attributecolumn ?? []);
        }
        Add(powerAttrDic, cell.db?._attribute ?? []);
        pubPowerData.OrNull()?.SetPower(Global.ComputeFightByAttri(powerAttrDic), false);
    }

    public void ResSuitInfo(S_C_ResSuitInfo answer)
    {
        if (!curLeftItemData) return;
        curLeftItemData.hasItemCount = 0;
        foreach (var look in answer.fashionList) Take(look, false);
        if (answer.lightWeapon is { } weapon) Take(weapon, true);
        State = answer.nHaloState;
        RefreshAttrMsg(answer.nActNum);
        RefreshDressEffectState(answer.nHaloState);
        guanZhiItemGrid_grid.Reposition();

        void Take(FashionData look, bool isWeapon)
        {
            if (!suitItemDic.TryGetValue(look.nID, out var piece)) return;
            piece.RefreshItem(look, isWeapon);
            if (look.nState > 0) curLeftItemData!.hasItemCount++;
        }
    }

    public void UpdateSuitActAttrNum(S_C_UpdateSuitActAttrNum answer) => RefreshAttrMsg(answer.nActNum);

    public void UpdateHaloState(S_C_UpdateHaloState answer)
    {
        halo.Came();
        RefreshDressEffectState(State = answer.nHaloState);
    }

    /// <param name="hasCount">For how many looks the steps are active.</param>
    public void RefreshAttrMsg(int hasCount)
    {
        if (!curLeftItemData || curLeftItemData.countList is not [.., var last] steps) return;
        foreach (var (step, label) in steps.Zip(rightDownLabelList)) label.Colour = step <= hasCount ? Active : Waiting;
        IsActive = last <= hasCount;
        curLeftItemData.hasCount = steps.Find(step => step > hasCount) is > 0 and var next ? next : last;
        var worn = curLeftItemData.itemIdList.Count(look => suitItemDic.GetValueOrDefault(look).OrNull()?.state == Worn);
        curLeftItemData.isAllWear = IsActive && worn >= last;
        activate_go.SetActive(!IsActive);
        dressEffect_go.SetActive(IsActive);
        activeAtt_go.SetActive(IsActive);
        Global.SetGreyRecursively(activeAtt_go, curLeftItemData.isAllWear);
        var ready = curLeftItemData.hasItemCount >= curLeftItemData.hasCount;
        Global.SetGreyRecursively(activate_go, !ready);
        activeAttrRedPoint_go.SetActive(ready);
        curLeftItemData.redPoint_go.SetActive(ready && !IsActive);
    }

    public void RefreshDressEffectState(int state)
    {
        dressEffectText_lbl.Text = Global.GetTip(state < 1 ? "F_S_P_3" : "F_S_P_D_11371");
        if (curLeftItemData) RefreshModelOrUI(curLeftItemData);
    }

    /// <summary>What the looks are is told by the numbers of their models.</summary>
    public void RefreshModelOrUI(FashionSuitTypeItemView cell)
    {
        if (!ui3DModel || cell.showType is not (OnThePlayer or OwnModel)) return;
        model_spr.Node.SetActive(true);
        if (cell.showType == OwnModel)
        {
            var mount = ModelsOf(cell).LastOrDefault(model => model is >= 36000 and <= 36999);
            if (mount == 0) return;
            ui3DModel.LoadOtherModel(new PlayerSculptParam
            {
                systemUId = ModelSetting, instanceID = mount, centerSprite = model_spr, _modelRotate = FashionPreview.Sideways,
            });
            return;
        }
        var me = My.Character;
        var figure = new PlayerSculptParam
        {
            systemUId = PlayerSetting, centerSprite = model_spr, job = me.mJob, gender = me.mGender,
            clothID = me.mCloth, lWeaponID = me.mWeapon, wingID = me.GetAppearanceID(Wings), haloID = cell.db?._halo_avata ?? 0,
        };
        foreach (var model in ModelsOf(cell))
        {
            if (model is >= 37000 and <= 37999) figure.wingID = model;
            else if (model is >= 55000 and <= 55999 or >= 50000 and <= 51999) figure.lWeaponID = model;
            else if (model is >= 91000 and <= 91999 or >= 65000 and <= 65999 or >= 60000 and <= 61999) figure.clothID = model;
        }
        ui3DModel.LoadClothModel(figure);
    }

    private static void Add(Dictionary<int, long> sums, IEnumerable<DBVector2> pairs)
    {
        foreach (var pair in pairs) sums[pair._key] = sums.GetValueOrDefault(pair._key) + pair._value;
    }

    private IEnumerable<int> ModelsOf(FashionSuitTypeItemView cell) => cell.itemIdList.Select(look =>
        look == cell.lightWeaponID ? cell.lightWeaponModel : JsonDB.Get_fashionsystemDB(look)?._avata ?? 0);
}
