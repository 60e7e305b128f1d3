using DataLibrary;

namespace Lantern;

/// <summary>A slot or a cell of the bag: shows a bead, whose icon can be carried elsewhere.</summary>
public abstract class BeadCell : PaneScrollItemBase
{
    public InterItem? mInfo;
    public DragonBallCfgDB? DB;
    public bool mIsDraging;

    public TexturePicture icon_tex = null!;
    public Label lv_lbl = null!;
    public Sprite ring_spr = null!;
    public Node bg_go = null!;

    private Node? home;

    public bool IsHaveBeadInfo() => mInfo is { mTypeID: not 0 };

    public virtual void ShowTips() => With(Bead.ShowTip);

    public void OnClickResolve() => With(Bead.Decompose);

    public void OnClickUpClick() => With(Bead.Raise);

    public void OnClickEquipBead() => With(Bead.Inlay);

    public void DownClick() => With(Bead.TakeOff);

    public void SetIconName(int id)
    {
        if (icon_tex.Name == id.ToString()) return;
        icon_tex.Node.Name = id.ToString();
        Bead.ShowIcon(icon_tex, id);
    }

    public void DragStar(Node? go)
    {
        if (mIsDraging || !IsHaveBeadInfo() || DragonVienSystemViewData.btnType != DragonVienSystemPanelView.FindPage) return;
        (mIsDraging, home) = (true, icon_tex.Node.Parent);
        icon_tex.Node.SetParent(DragonVienSystemViewData.Instance.mDragPanel, keepWorld: true);
        icon_tex.Node.QXHideShow();
    }

    public void DragEnd(Node? go)
    {
        if (!mIsDraging) return;
        var place = icon_tex.Node.Position;
        PutBack();
        if (!IsHaveBeadInfo() || DB is null) return;
        var drop = new Dictionary<string, object> { ["pos"] = place, ["info"] = mInfo!, ["type"] = DB._type };
        MsgDispatch.SendMsg(DragonVienSystemViewData.Dragon_DragEnd, drop, true);
    }

    protected override void OnCreate()
    {
        var touches = TouchEvents.Of(bg_go);
        (touches.DragStarted, touches.DragEnded) = (DragStar, DragEnd);
        bg_go.OnClick(ShowTips);
        bg_go.OnDrag((_, _) =>
        {
            if (mIsDraging) icon_tex.Node.Position = Touch.LastWorldPlace with { Z = icon_tex.Node.Position.Z };
        });
    }

    protected override void OnDisable()
    {
        if (mIsDraging) PutBack();
    }

    protected void Show(InterItem bead, DragonBallCfgDB? row)
    {
        (mInfo, DB) = (bead, row);
        lv_lbl.Text = Bead.LevelText(bead.mLevel);
        ring_spr.SpriteName = Bead.Quality(bead) is > 0 and var quality ? $"face-{quality}" : "face";
        SetIconName(JsonDB.Get_itemdefDB(bead.mTypeID)?._icon_id ?? 0);
    }

    private void With(Action<InterItem> act)
    {
        if (IsHaveBeadInfo()) act(mInfo!);
    }

    private void PutBack()
    {
        mIsDraging = false;
        if (!home || !icon_tex) return;
        icon_tex.Node.SetParent(home);
        icon_tex.Node.QXReset().QXHideShow();
    }
}
