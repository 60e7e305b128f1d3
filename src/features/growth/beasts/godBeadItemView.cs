using DataLibrary;
using GodBeast;

namespace Lantern;

/// <summary>A bead of a beast: locked, ready to be lit, or lit.</summary>
public sealed partial class godBeadItemView : Component
{
    private int pos, id;
    private PosInfo? Info;
    private godBeastDB? DB;

    public PosInfo? GetPosInfo() => Info;

    public int GetPos() => pos;

    public void SetPosInfo(PosInfo info, int key)
    {
        (id, pos, Info) = (key, info.pos, info);
        lock_go.SetActive(info.state == BeadState.Locked);
        add_go.SetActive(info.state == BeadState.Ready);
        icon_spr.Node.SetActive(info.state == BeadState.Lit);
        ring_spr.Node.SetActive(info.state == BeadState.Lit);
        name_lbl.Text = "";
        if (info.state != BeadState.Lit || (DB = JsonDB.Get_godBeastDB(id)) is not { } row) return;
        name_lbl.Text = BeastRows.Text(row, info.quality);
        Icon.Set(icon_spr, BeastRows.Picture(row, info.quality));
        ring_spr.SpriteName = $"face-{info.quality}";
    }

    /// <summary>Once more from its beginning.</summary>
    public void ShowRefreshEff() => refreshEff_spr.Node.QXHideShow();

    public void HideRefreshEff() => refreshEff_spr.Node.SetActive(false);

    protected override void OnCreate() => Global.LoadEffect("shengshou_shuanxin_effect", refreshEff_spr);

    private void Click()
    {
        if (Info is not { } info) return;
        if (info.state == BeadState.Locked)
        {
            Global.Alert("R_GB_T", true);
            return;
        }
        MsgDispatch.SendMsg(GodBeastSystemViewData.Beast_ClickBeadItem, this);
        Global.OpenCloseSound();
    }
}

/// <summary>A quality on the wheel.</summary>
public sealed partial class beastBeadItemView : Component
{
    private int Quality;

    public int GetQuality() => Quality;

    public void SetIcon(string prefix, int quality)
    {
        Quality = quality;
        Icon.Set(icon_spr, prefix + quality);
    }

    public void SetInfo(godBeastDB? row)
    {
        if (row is null) return;
        name_lbl.Text = BeastRows.Text(row, Quality);
        Icon.Set(icon_spr, BeastRows.Picture(row, Quality));
    }

    public void ShowRefreshEff() => refreshEff_spr.Node.QXHideShow();

    protected override void OnCreate()
    {
        refreshEff_spr.Node.SetActive(false);
        Global.LoadEffect("shengshou_shuanxin_effect", refreshEff_spr);
    }
}

/// <summary>A page: the overview, or one of the beasts.</summary>
public sealed partial class godBeastBtnItemView : Component
{
    internal static readonly string[] Pictures =
        ["beast-bead-5", "beast-dragon", "beast-tiger", "beast-tortoise", "beast-bird", "beast-candle", "beast-qilin"];

    private int mType = -1;

    /// <summary>0 is the overview.</summary>
    public int Page => mType;

    public void SetType(int index)
    {
        if (mType != -1) return;
        mType = index;
        name_lbl.Text = Global.GetTip("BEAST_TYPE_" + index);
        // In the gap that the buttons leave, turn by turn.
        badge_tf.LocalPosition = new(index % 2 == 0 ? 98 : -98, 0, 0);
        icon_spr.SpriteName = Pictures[index];
    }

    public void SetRpInfo(SingleRedPoint entry)
    {
        if (entry.tp == mType) redPoint_go.SetActive(entry.state == 1);
    }

    public void SelectUI() => Show("img_ss_yq2", QXUtil.BuildColor(255, 254, 239, 255));

    public void UnSelectUI() => Show("img_ss_yq1", QXUtil.BuildColor(255, 255, 255, 255));

    private void Show(string ground, Colour text)
    {
        (bg_spr.SpriteName, name_lbl.Colour) = (ground, text);
    }

    private void Click()
    {
        MsgDispatch.SendMsg(GodBeastSystemViewData.Beast_SelectItem, this);
        Global.OpenCloseSound();
    }
}

/// <summary>A set of beads: what it gives, and how far it is.</summary>
public sealed partial class godBeastAttriItemView : Component
{
    public void SetDB(godBeast_suitDB row, bool isActive, int num)
    {
        state_lbl.Text = isActive
            ? ColorFormatHelper.ChangeSingleUIColor(Global.GetTip("A_B_T_2"), UtilUIColor.Green)
            : ColorFormatHelper.ChangeSingleUIColor($" ({num}/{row._num})", UtilUIColor.Yellow_Light);
        name_lbl.Text = row._name;
        var values = CellPair.WholeOf(row._attr).Select(pair => $"{pair.AttributeName}+{pair.Amount}");
        haveAttri_lbl.Text = string.Join('\n', values);
    }
}
