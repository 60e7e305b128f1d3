namespace Lantern;

public sealed partial class PubMountShowView
{
    private const int LongestName = 6;

    public string changeNamePrice = "";
    public string changeIconName = "";

    public void SetChangeNamePriceInfo()
    {
        publicDB = JsonDB.Get_MountPublicCfgDB(1);
        if (CellPair.WholeOf(publicDB?._renameConsume) is [var price, ..])
        {
            (changeIconName, changeNamePrice) = (price.Id.ToString(), price.Amount.ToString());
        }
        inputName.DefaultText = Global.GetTip("C_N_DEFAULT");
        price_lbl.Text = changeNamePrice;
        Icon.Set(price_spr, changeIconName);
    }

    public void RenameClick() => renamePanel_go.SetActive(true);

    public void MaskClick() => renamePanel_go.SetActive(false);

    public void ChangeClick() => EnterName();

    public void EnterName()
    {
        var name = inputName.Value.Trim();
        if (name.Length == 0 || name.Contains(Global.GetTip("C_N_DEFAULT")))
        {
            Global.Alert(Global.GetTip("PET_N_T"));
        }
        else if (name == Info?.sMountName || name == name_lbl.Text)
        {
            Global.Alert(Global.GetTip("PET_N_T1"));
            MaskClick();
        }
        else Confirm.Ask(Global.GetTip("C_NAME_M_TIP", changeNamePrice), () =>
        {
            logic.SendChangeName(name);
            MaskClick();
        });
    }

    public void RandomClick() => SetRandomName();

    public void SetRandomName()
    {
        if (Global.RandomName(My.Character.mGender) is { } name) inputName.Value = name;
    }

    /// <summary>Keeps what is typed short, for a layout that wants names of few signs.</summary>
    public void Name_Input()
    {
        var name = inputName.Value;
        var narrow = Global.IsVietnam();
        if ((narrow ? StringHelper.GetCharNum(name) : name.Length) <= (narrow ? 2 * LongestName : LongestName)) return;
        Global.Alert(Global.GetTip("Mount_CHANGE_N"));
        inputName.Value = narrow ? StringHelper.SubCNstring(name, 2 * LongestName) : name[..TextCut.At(name, LongestName)];
    }

    private void ResultName(Mount.S_C_MountRenameResult result)
    {
        SetName(result.sName);
        Global.Alert(Global.GetTip("CHANGE_NAME_SUCC"));
    }
}
