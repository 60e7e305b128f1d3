using DataLibrary;

namespace Lantern;

/// <summary>The card of one vein in the overview.</summary>
public sealed partial class veinItemData : Component
{
    private static readonly string[] Icons = ["img_chongmai", "img_jsjm_rm", "img_jsjm_dm", "img_jsjm_yangwm", "img_jsjm_yinwm"];

    public StarPulseDB? DB;
    public int allLv = 1;
    public int _type;

    public static bool IsLocked(StarPulseDB row, int overall) => My.Character.mLevel < row._need_level || overall < row._need_multiple;

    public void SetInfo(int param, int _allLv)
    {
        (allLv, DB) = (_allLv, JsonDB.Get_StarPulseDB(param));
        if (DB is null) return;
        var step = new VeinStep(param);
        _type = step.Type;
        slider_spr.FillAmount = (float)step.Lit / Math.Max(1, DB._max_hole);
        name_lbl.Text = Global.GetTip("VEIN_LV", DB._chapter_name, DB._nowlv);
        icon_spr.SpriteName = Icons.ElementAtOrDefault(_type - 1) ?? "";
        item_go.Get<Sprite>()!.SpriteName = $"img_jsjm_jmd{_type}";
        lock_go.SetActive(IsLocked(DB, allLv));
    }

    private void ItemClick() => MsgDispatch.SendMsg(VeinPanelViewData.ClickItem, _type);
}
