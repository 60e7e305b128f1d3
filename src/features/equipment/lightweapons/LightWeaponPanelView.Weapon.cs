/*
 * Draws the chosen weapon and sends the requests to activate, raise, wear or take it off.
 * SetShowRightUI loads its current step and the shared level, and from these fills values, costs
 * and figure. The arrows move showStepDb through other steps for viewing, while nowStepDb stays at
 * the real one. Result_SetWeapon puts the server's answer into the list and rebuilds what depends
 * on it.
 */
using DataLibrary;
using LightWeaponSystem;

namespace Lantern;

// The chosen weapon: its grade, how it looks, and what the next grade takes.
public sealed partial class LightWeaponPanelView
{
    /// <summary>How the figure stands is set for this.</summary>
    internal const int Figure = 1334;

    private const int Wings = 100;

    private UI3DModel? ui3DModel;
    /// <summary>
    /// The step the weapon has, and the one on view. Only the second follows the arrows; the sums
    /// of all attributes use the first.
    /// </summary>
    private lightWeaponStepDB? nowStepDb, showStepDb;
    /// <summary>
    /// The model last loaded, so that Preview loads again only when the look differs.
    /// </summary>
    private int showModelID;

    private void SetLefUI()
    {
        if (selectInfo is not { } info) return;
        mPubPowerData.SetPower(info.nCe, false);
        name_lbl.Text = selectDb?._lightWeapon_name ?? "";
        lv_lbl.Text = info.nStep.ToString();
        fashion_go.Get<Sprite>()!.SpriteName = info.nWear != 0 ? "img_gw_hhan2" : "img_gw_hhan1";
        fashion_lbl.Text = Global.GetTip(info.nWear != 0 ? "LIGHTWEAPONS_TAKE_OFF" : "LIGHTWEAPONS_CARRY");
        // Only an active weapon can be worn.
        fashion_go.SetActive(info.nCe > 0);
    }

    private void SetShowRightUI()
    {
        if (selectInfo is not { } info) return;
        // Has to come before ShowLevelValues, which reads this row.
        lvDb = JsonDB.Get_lightWeaponLevelDB(openInfo?.nStrengthenLv ?? 0);
        // Setting both ends a preview that was under way.
        nowStepDb = showStepDb = LightWeaponRules.Step(info.nId, info.nStep);
        if (nowStepDb is not { } row) return;
        ShowModel(row._lightWeapon_model);
        var next = row._next_step >= 1 ? JsonDB.Get_lightWeaponStepDB(row._next_step) : null;
        // With 120 now and 150 in the next step the gain is 30. At the top there is no next row,
        // so ValueAt falls back to the value itself and the gain is 0.
        FillValues(
            showAttri_tf, showAttri_pref, row._base_attributes, (i, value) => ValueAt(next?._base_attributes, i, value) - value);
        ShowLevelValues(row);
        CreateNeedItem(row._consume, activeItem_tf);
        var top = row._next_step < 1;
        showMax_go.SetActive(top);
        activeItem_tf.Node.SetActive(!top);
        active_go.SetActive(!top);
        active_lbl.Text = Global.GetTip(info.nCe < 1 ? "F_S_P_2" : "Upgrade_lv");
        cost_lbl.Text = Global.GetTip(
            top ? "LIGHTWEAPONS_TOP_GRADE" : info.nCe < 1 ? "LIGHTWEAPONS_WAKING_TAKES" : "LIGHTWEAPONS_GRADE_TAKES");
    }

    /// <param name="gain">What the next step adds to a value.</param>
    private static void FillValues(Grid grid, Node template, IEnumerable<DBVector2> values, Func<int, int, long> gain) =>
        Rows.Fill(grid, template, values, (line, pair, i) =>
            line.Get<lightWeaponAttriItemView>()!.SetUI(pair._key, pair._value, gain(i, pair._value), 0, true));

    /// <summary>
    /// A missing list or an index past its end gives the fallback, so lists of unequal length can
    /// be compared.
    /// </summary>
    private static int ValueAt(DBVector2[]? values, int index, int otherwise = 0) =>
        values is not null && index < values.Length ? values[index]._value : otherwise;

    private static void CreateNeedItem(IEnumerable<DBVector2> list, Grid parent) =>
        ItemCell.Fill(parent, list.Select(cost => new UtilItemParam
        {
            mTypeID = cost._key, mZipNum = cost._value, ShowNumInBag = true, freshNum = true,
        }));

    /// <summary>The player himself, with the weapon in his hand.</summary>
    private void ShowModel(int modelId)
    {
        // Leaves before the model is noted, so a later preview does not take it for loaded.
        if (!ui3DModel) return;
        showModelID = modelId;
        var me = My.Character;
        ui3DModel!.LoadClothModel(new PlayerSculptParam
        {
            systemUId = Figure, job = me.mJob, gender = me.mGender, clothID = me.mCloth, lWeaponID = modelId,
            wingID = me.GetAppearanceID(Wings), centerSprite = icon_spr,
        });
    }

    private void RClick()
    {
        if (showStepDb is { _next_step: not 0 } row) Preview(JsonDB.Get_lightWeaponStepDB(row._next_step));
    }

    private void LClick()
    {
        // The step below is looked up by number: from step 3 it asks for step 2. Where there is no
        // such row, Preview gets null and the view stays.
        if (showStepDb is { } row) Preview(LightWeaponRules.Step(row._id, row._step - 1));
    }

    /// <summary>
    /// Changes the name, step number and figure only; values and costs stay those of the real step.
    /// </summary>
    private void Preview(lightWeaponStepDB? row)
    {
        if (row is null) return;
        showStepDb = row;
        name_lbl.Text = selectDb?._lightWeapon_name ?? "";
        lv_lbl.Text = row._step.ToString();
        if (row._lightWeapon_model != showModelID) ShowModel(row._lightWeapon_model);
    }

    private void ActiveClick()
    {
        if (selectInfo is not { } info) return;
        // An nCe below 1 marks a weapon that is not active yet, so the same button first activates
        // and later raises.
        viewData.Send_SetLightWeapon(info.nCe < 1 ? LightWeaponSystemViewData.Activate : LightWeaponSystemViewData.StepUp, info.nId);
    }

    private void FashionClick()
    {
        if (selectInfo is not { } info) return;
        viewData.Send_SetLightWeapon(info.nWear == 1 ? LightWeaponSystemViewData.TakeOff : LightWeaponSystemViewData.Wear, info.nId);
    }

    private void Result_SetWeapon(S_C_LightWeaponHandleSuccess answer)
    {
        if (answer.newInfo is not { } told) return;
        haveActiveWeapon |= told.nStep > 0;
        // FindIndex gives -1 for an unknown weapon, and then nothing is replaced.
        if (weaponList.FindIndex(info => info.nId == told.nId) is >= 0 and var place) weaponList[place] = told;
        if (answer.nType == LightWeaponSystemViewData.Wear)
        {
            // The answer tells of one weapon only, so the look worn before is cleared here;
            // otherwise two would count as worn and sort to the front.
            foreach (var other in weaponList.Where(info => info.nId != told.nId)) other.nWear = 0;
        }
        // Step and wear decide the order, so sorting comes first. The red points are read from the
        // new cells, and SelectAgain comes last because it draws the pages and buttons from all of
        // this.
        weaponList.Sort(CompareItem);
        CreateItem();
        Process_Item_Change();
        SelectAgain();
    }
}
