using DataLibrary;
using Slave;

namespace Lantern;

/// <summary>Puts a general onto a seat of a formation, replaces him or takes him off.</summary>
public sealed partial class ShenJiangEmbattleSelectPanelView : CustomBehavior
{
    private const int FrameSize = 68, Width = 900, Height = 580;
    private const string Heading = "[705446]", Share = "[-]  [d32f1d]";

    public readonly List<PetZhenWeiItemView> cacheItem_list = [];

    /// <summary>Whoever is chosen; none looks at the one who sits here.</summary>
    public PetZhenWeiItemView? CurSelectData;

    /// <summary>Who sits here; 0 for nobody.</summary>
    public int joinSlave;
    public int formationId;

    /// <summary>The seat, from 1.</summary>
    public int FmPosId;
    public int level;

    /// <summary>The formation as it was when this opened.</summary>
    public pet_formationDB? pet_FormationDB;

    private static ShenJiangSystemViewData Model => ModelManager.Instance.Get<ShenJiangSystemViewData>();

    private int InView => CurSelectData.OrNull() is { slaveId: not 0 and var candidate } ? candidate : joinSlave;

    public override void Init(object? param)
    {
        if (param is not Dictionary<string, int> seat) return;
        PopupFrame.Around(this, Global.GetTip("GENERALS_SEAT"), Width, Height);
        (joinSlave, formationId, FmPosId, level) = (seat["petId"], seat["formationId"], seat["FmPosId"], seat["level"]);
        pet_FormationDB = GeneralRules.Formation(formationId, level);
        Show();
    }

    public void ClosePanel() => UIManager.GetInstance().Close("shenjiangembattleselectpanel");

    public void SetPetInfo()
    {
        var row = JsonDB.Get_pet_baseDB(InView);
        petName_lbl.Text = row?._name ?? "";
        icon_spr.Node.SetActive(row is not null);
        if (row is not null) Icon.Set(icon_spr, row._iconID);
        if (row is not null) EquipUtil.SetItemQua(iconQuality_spr, row._quality, FrameSize);
        else iconQuality_spr.SpriteName = "img_wupinlan1";
        Global.SetGreyRecursively(fight_go, row is null);
        fight_lbl.Text = Global.GetTip(CurSelectData || joinSlave == 0 ? "GENERALS_SEAT_TAKE" : "GENERALS_SEAT_LEAVE");
        Fill(attrLeft_grid, lAdd_lbl, "P&S_J_E_S_P&2", pet_FormationDB, row);
        Fill(attrRight_grid, rAdd_lbl, "P&S_J_E_S_P&1", GeneralRules.Formation(formationId, level + 1), row);
    }

    /// <summary>Whoever sits nowhere comes first, then the weaker.</summary>
    public int Compared(int left, int right) => Order(left).CompareTo(Order(right));

    /// <summary>All but the one who sits here.</summary>
    public void CreatePetItem()
    {
        var generals = Model.petDouZhenStateDict.Keys.Where(general => general != joinSlave && IsWon(general)).ToList();
        generals.Sort(Compared);
        cacheItem_list.Clear();
        Rows.Fill<PetZhenWeiItemView, int>(zhenWeiOtem_grid, PetZhenWeiItem_pre, generals, (cell, general) =>
        {
            var power = Model.ShenJiangDataDict[general].State.nCE;
            cell.SetInfo(general, Model.petDouZhenStateDict[general], power, joinSlave, FmPosId, formationId);
            cacheItem_list.Add(cell);
        });

        static bool IsWon(int general) => Model.ShenJiangDataDict.GetValueOrDefault(general)?.sSlaveInfo is not null;
    }

    public void FightClick()
    {
        if (CurSelectData)
        {
            ToServer.slave.SeatGeneralInFormation(new() { nPos = FmPosId, nFormationId = formationId, nSlave = CurSelectData.slaveId });
        }
        else if (joinSlave != 0) ToServer.slave.TakeGeneralOutOfFormation(new() { nSlave = joinSlave });
    }

    protected override void OnCreate()
    {
        fight_go.OnClick(FightClick);
        cancel_go.OnClick(ClosePanel);
        this.Listen<object?>(PetZhenWeiItemView.Clicked, cell => ChangeSelectItem(cell as PetZhenWeiItemView));
        this.Listen<S_C_Slave_Join_Formation_Succ>(ShenJiangSystemViewData.UPDATE_FORMATION_PETJOIN, told => Take(told.list));
        this.Listen<S_C_Slave_Leave_Formation_Succ>(ShenJiangSystemViewData.UPDATE_FORMATION_PETLeave, told => Take(told.list));
    }

    private static (int, long, int, int) Order(int general)
    {
        var data = Model.ShenJiangDataDict[general];
        return (Model.petDouZhenStateDict[general], data.State.nCE, data.pet_baseDB._quality, general);
    }

    private void ChangeSelectItem(PetZhenWeiItemView? cell)
    {
        CurSelectData.OrNull()?.ChangeSelectState(false);
        CurSelectData = cell;
        cell.OrNull()?.ChangeSelectState(true);
        SetPetInfo();
    }

    private void Take(List<FormationData> told)
    {
        foreach (var data in told.Where(data => data.nId == formationId)) joinSlave = data.nSlaveId.ElementAtOrDefault(FmPosId - 1);
        // The cells are filled anew: what was chosen may stand for somebody else.
        CurSelectData.OrNull()?.ChangeSelectState(false);
        CurSelectData = null;
        Show();
    }

    private void Show()
    {
        SetPetInfo();
        CreatePetItem();
    }

    /// <summary>What the seat gives of the general's first values, at one level of the formation; the highest has no next one.</summary>
    private void Fill(Grid grid, Label heading, string title, pet_formationDB? row, pet_baseDB? general)
    {
        var shares = row is null || general is null ? [] : GeneralRules.Seats(row).ElementAtOrDefault(FmPosId - 1) ?? [];
        var values = CellPair.WholeOf(general?._base_attr);
        heading.Text = row is null ? Heading + Global.GetTip("TIP_GODSKILL_MAXLEVEL")
            : Heading + Global.GetTip(title) + (shares is [.., var last] ? $"{Share}{last.Amount / 100f:0.##}%" : "");
        Rows.Fill<ShenJiangEmbattleAttrItemView, CellPair>(grid, ShenJiangEmbattleAttrItem_pre, shares, (line, share) =>
        {
            var value = values.Find(value => value.Id == share.Id).Amount;
            line.SetInfo(share.Id, value, GeneralRules.Share(share.Amount, value));
        });
    }
}
