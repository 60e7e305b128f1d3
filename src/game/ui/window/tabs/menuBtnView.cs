namespace Lantern;

/// <summary>One tab in the bar of a window.</summary>
public class menuBtnView : MenuTab
{
    /// <summary>These show a picture of their own for each state.</summary>
    private static readonly string[] WithPictures = ["107218", "107219", "1010"];

    public Colour selectBtnLblColor = Colour.White;
    public Colour unSelectBtnLblColor = Colour.White;
    public string itemUID = "";

    public Node kuafuFlag_go = null!;
    public Sprite btn_spr = null!;
    public Node selectGo_go = null!;
    public Node pullDown_go = null!;
    public Label tipCount_lbl = null!;
    public Node redPoint_go = null!;
    public Label btn_lbl = null!;
    public Sprite icon_spr = null!;

    protected override Label NameLabel => btn_lbl;

    protected override Label CountLabel => tipCount_lbl;

    protected override Node? CountArrow => pullDown_go;

    protected override Node? RedPoint => redPoint_go;

    public override void SetQuality()
    {
        base.SetQuality();
        kuafuFlag_go.SetActive(Item?.Kuafu == true);
        icon_spr.SpriteName = Item?.DisplayName;
    }

    public override void OnUpdateRedPointTip()
    {
        itemUID = Item?.UID ?? "";
        base.OnUpdateRedPointTip();
        OnUpdateRedPointTip_Other();
    }

    public virtual void OnUpdateRedPointTip_Other() { }

    public override void ButtonSelect() => Show(true, selectBtnLblColor, selectIconName);

    public override void ButtonUnselect() => Show(false, unSelectBtnLblColor, unSelectIconName);

    public void OnClickBtn(Node go) => ShowSub();

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        base.OnCreate();
        btn_spr.Node.OnClick(OnClickBtn);
    }

    private void Show(bool chosen, Colour text, string picture)
    {
        selectGo_go.SetActive(chosen);
        btn_lbl.Colour = text;
        if (selectBtnName.Length == 0 || !WithPictures.Contains(itemUID)) return;
        btn_spr.SpriteName = icon_spr.SpriteName = picture;
        btn_spr.MakePixelPerfect();
        icon_spr.MakePixelPerfect();
    }
}

/// <summary>Keeps its pictures whatever is chosen.</summary>
public class menuBtn_1View : menuBtnView
{
    public override void SetBtnName() { }
}

/// <summary>Its words grow and change their edge when it is chosen.</summary>
public class menuBtn_3View : menuBtn_1View
{
    public Colour selectEffCol = Colour.Black;
    public Colour unSelectEffCol = Colour.Black;

    public override void ButtonSelect()
    {
        base.ButtonSelect();
        (btn_lbl.EffectColour, btn_lbl.FontSize) = (selectEffCol, 26);
    }

    public override void ButtonUnselect()
    {
        base.ButtonUnselect();
        (btn_lbl.EffectColour, btn_lbl.FontSize) = (unSelectEffCol, 24);
    }
}
