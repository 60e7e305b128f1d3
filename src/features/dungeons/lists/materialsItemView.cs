using DataLibrary;

namespace Lantern;

/// <summary>One dungeon among others of its kind, as a place.</summary>
public sealed partial class materialsItemView : Component
{
    public int selfInfoID = -1, mType;
    public string mname = "";

    public clfb.CopyInfo? Info { get; private set; }

    public clfb.CopyInfo? GetInfo() => Info;

    public int GetMType() => mType;

    public void Set_Material(clfb.CopyInfo info)
    {
        if (JsonDB.Get_clfb_configDB(info.copyId) is { } row) Fill(row._name, row._need_level, row._recommend_power, row._pic);
        Keep(info);
    }

    // For scripts: the same place for the dungeons of other kinds.

    public void Set_Glod(clfb.CopyInfo info)
    {
        if (JsonDB.Get_jqfb_configDB(info.copyId) is { } row) Fill(row._name, row._need_level, row._recommend_power, row._pic);
        Keep(info);
    }

    public void Set_Exp(clfb.CopyInfo info)
    {
        if (JsonDB.Get_jyfb_configDB(info.copyId) is { } row) Fill(row._name, row._need_level, row._recommend_power, row._pic);
        Keep(info);
    }

    public void Set_Team(clfb.CopyInfo info)
    {
        if (JsonDB.Get_group_copy_configDB(info.copyId) is { } row) Fill(row._name, row._need_level, row._recommend_power, row._pic);
        Keep(info);
        mType = 1;
    }

    private void ItemClick() => MsgDispatch.SendMsg(InstanceDungeonViewData.OnSelectClfbItem, this);

    private void Keep(clfb.CopyInfo info)
    {
        (Info, selfInfoID) = (info, info.copyId);
        count_lbl.Text = Global.GetTip("WheelSurf_1", info.enterNum);
        redPoint_go.SetActive(info.enterNum > 0);
    }

    private void Fill(string name, int level, int power, string pictures)
    {
        var open = My.Character.mLevel >= level;
        (mname, name_lbl.Text) = (name, name);
        var from = Global.GetTip("DUNGEON_FROM", Global.GetTotalLevelString(level, true));
        lv_lbl.Text = $"{ColorFormatHelper.GetEnoughColorHex(open, true)}{from}[-]";
        power_lbl.Text = Global.GetTip("DUNGEON_POWER", power);
        PlacePictures.Show(bg_go, icon_spr, pictures);
    }
}
