namespace Lantern;

// Things of the setting MainUIMedicineID: its first id is the button, the others are its list.
public partial class LittleChatPanelData
{
    private const int MostShown = 9999;
    private const int CooldownAttribute = 1;
    private const int ListMargin = 35, LongestList = 420;

    public int curMedicineTypeId;

    private float medicineNeedTime;
    private int medicineCount;

    /// <summary>Seconds until the next potion can be drunk.</summary>
    public float MedicineCDTime { get; private set; }

    private static int[] Medicines => [.. Global.GetGlobalConfig("MainUIMedicineID").Split('|').Select(id => id.QXToInt())];

    public void UseMedicine(InterItem item) => My.Session.BagUseItem(item.mPosition, curMedicineTypeId, 1, 0, 0);

    protected override void OnUpdate()
    {
        if (MedicineCDTime <= 0 && !medicineCD_go.ActiveSelf) return;
        MedicineCDTime = Math.Max(0, MedicineCDTime - Clock.Delta);
        medicineCD_go.SetActive(MedicineCDTime > 0);
        if (MedicineCDTime <= 0) return;
        medicineCD_spr.FillAmount = MedicineCDTime / medicineNeedTime;
        medicineCD_lbl.Text = ((int)MedicineCDTime + 1).ToString();
    }

    private void BeginMedicine()
    {
        curMedicineTypeId = Medicines[0];
        if (curMedicineTypeId < 1) return;
        if (InterItemDef.IsDrug(curMedicineTypeId))
        {
            medicineNeedTime = Global.GetBasicAttributeValue(curMedicineTypeId, CooldownAttribute) / 1000f;
        }
        Icon.Set(medicine_spr, $"{JsonDB.Get_itemdefDB(curMedicineTypeId)?._icon_id}");
        CountMedicine();
        ShowButton(medicine_go, true);
        CloseOutside.On(chooser_go, more_go, CloseLists);
        this.Listen<ItemChange>(InterProtocol.cNotifyItemChange, change =>
        {
            var before = medicineCount;
            CountMedicine();
            if (change.clientmsg != 1 && before == medicineCount + 1) MedicineCDTime = medicineNeedTime;
        });
    }

    private void CountMedicine()
    {
        medicineCount = InterItemDef.GetItemNumInBag(curMedicineTypeId);
        medicineNum_lbl.Text = Math.Min(medicineCount, MostShown).ToString();
    }

    private void Drink()
    {
        if (ItemUtil.GetItemInBag(curMedicineTypeId) is { } item) UseMedicine(item);
        else MsgDispatch.SendMsg("ItemTipsViewData_ShowTips", new Dictionary<string, object> { ["typeid"] = curMedicineTypeId }, true);
    }

    private void ToggleChooser()
    {
        var others = Medicines[1..];
        chooser_go.SetActive(!chooser_go.ActiveSelf && others.Length > 0);
        if (!chooser_go.ActiveSelf) return;
        Rows.Fill<MedicineItemView, int>(chooser_grid, medicineItem_pref, others, (cell, id) => cell.InitItem(id));
        chooser_spr.Height = Math.Min(LongestList, (int)(chooser_grid.CellHeight * others.Length) + ListMargin);
        chooserClose_go.QXSetY(chooser_spr.Height);
        chooser_sv.ResetPosition();
    }
}
