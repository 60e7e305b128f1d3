using HousePet;

namespace Lantern;

// Washing changes all aptitudes at once, and proposes the change first.
public sealed partial class PetSystemPanelView
{
    private const int AskRoll = 1, Wash = 2;
    private const int Keep = 1, Drop = 2;

    /// <summary>Washing is worth a red point from here on.</summary>
    private const int ManyWashes = 5;

    /// <summary>The chosen material: its place, and what it is.</summary>
    public int upItemIndex => materials.Index;

    public int upTypeId => materials.Item;

    /// <summary>The last answer, for whichever pet it was.</summary>
    public s_c_housePet_refine? washInfo;

    /// <summary>1 buys what is missing.</summary>
    public int isAutoBuy;

    /// <summary>The first material that the player has.</summary>
    public int canUpIndex => Math.Max(0, HeldMaterials().FindIndex(count => count > 0));

    /// <summary>The power that the pet would have.</summary>
    public long nextCe;

    private void SetWashKeyArr()
    {
        materials.Show(JsonDB.housePet_refineDBDict.Values.Select(row => (row._item_id, row._item_num)));
        buttons.On(WashUpClick, SaveClick, CancelClick);
        TickBox.On(gou_go, gouSpr_go, on => isAutoBuy = on ? 1 : 0);
    }

    private static List<int> HeldMaterials() =>
        [.. JsonDB.housePet_refineDBDict.Values.Select(row => InterItemDef.GetItemNumInBag(row._item_id))];

    private static bool HasWashMaterial() => HeldMaterials().Sum() >= ManyWashes;

    /// <summary>A wash may still wait from another day.</summary>
    private void AskForRoll(UtilPetParam pet)
    {
        if (washInfo is not null && washInfo.id == pet.info.id) Result_WashInfo(washInfo);
        else Data.Send_Wash(AskRoll, pet.id, 0, 0);
    }

    private void WashUpClick()
    {
        if (Owned() is { } pet) Data.Send_Wash(Wash, pet.id, upTypeId, isAutoBuy);
    }

    private void Result_WashInfo(s_c_housePet_refine? answer)
    {
        washInfo = answer;
        if (!SelectPetItem || answer is null || answer.id != SelectPetItem.param.id) return;
        var pet = SelectPetItem.param;
        if (answer.tab.Count == 0)
        {
            CanSave(false);
            CreateWashBar(null);
            return;
        }
        var washed = new UtilPetParam { db = pet.db, id = pet.id, starNum = pet.starNum, lv = pet.lv, info = new HousePetInfo() };
        washed.info.tab.AddRange(pet.info.tab.Select(now => new Qqualification
        {
            attrId = now.attrId, value = now.value + (answer.tab.Find(change => change.attrId == now.attrId)?.value ?? 0),
        }));
        CanSave(true);
        CreateWashBar(washed.info.tab);
        SetWashPower(Global.ComputeFightByAttri(SetAllInfo(washed)));
        CheckHints();
    }

    /// <summary>Whether a roll waits for the player's word.</summary>
    private void CanSave(bool show)
    {
        buttons.ShowPending(show);
        if (!show) SetWashPower(0);
    }

    private void CreateWashBar(List<Qqualification>? last)
    {
        if (SelectPetItem) CreateBar(washBar_grid, SelectPetItem, last);
    }

    /// <param name="power">Below 1 there is nothing to compare with.</param>
    private void SetWashPower(long power)
    {
        var (label, changes) = (Global.GetTip("P&M_W_P&4") + ce, power > 0 && power != ce);
        washPower_lbl.Text = changes ? "" : label;
        addPower_go.SetActive(changes);
        if (!changes) return;
        (lastPower_lbl.Text, nextPower_lbl.Text, nextCe) = (label, power.ToString(), power);
        var worse = power < ce;
        nextPower_lbl.GradientTop = worse ? new Colour(1, 0, 0) : new Colour(0, 1, 0);
        arrowSpr_spr.SpriteName = addArrow_spr.SpriteName = worse ? "img_jiantou4_hong" : "img_jaintou4";
    }

    private void SaveClick()
    {
        if (Chosen is not { } pet) return;
        CanSave(false);
        Data.Send_SaveWash(pet.id, Keep);
    }

    private void CancelClick()
    {
        if (!SelectPetItem) return;
        Data.Send_SaveWash(SelectPetItem.param.id, Drop);
        CreateWashBar(null);
        CanSave(false);
    }

    protected override void Result_SaveWashInfo(s_c_housePet_refine_save answer)
    {
        base.Result_SaveWashInfo(answer);
        washInfo = null;
        // Aptitudes are worth something to the pet alone, so the list stays as it is.
        var material = upItemIndex;
        if (SelectPetItem) OnSelectPetItem(SelectPetItem);
        materials.Choose(material);
        CheckHints();
    }
}
