namespace Lantern;

/// <summary>A tab that changes the pictures of its button and its icon.</summary>
public sealed class MenuInfo : MenuTab
{
    public Sprite iconSpr = null!;
    public Sprite btnSpr = null!;
    public Label nameLbl = null!;
    public Node selectGo = null!;
    public Node RedPointGo = null!;
    public Node pullDown = null!;
    public Label tipCount = null!;
    public Colour selectBtnLblColor = Colour.White;
    public Colour unSelectBtnLblColor = Colour.White;

    protected override Label NameLabel => nameLbl;

    protected override Label CountLabel => tipCount;

    protected override Node? CountArrow => pullDown;

    protected override Node? RedPoint => RedPointGo;

    public override void ButtonSelect() => Show(true, selectBtnName, selectIconName, selectBtnLblColor);

    public override void ButtonUnselect() => Show(false, unSelectBtnName, unSelectIconName, unSelectBtnLblColor);

    private void Show(bool chosen, string button, string icon, Colour text)
    {
        btnSpr.SpriteName = button;
        iconSpr.SpriteName = icon;
        btnSpr.MakePixelPerfect();
        iconSpr.MakePixelPerfect();
        nameLbl.Colour = text;
        selectGo.SetActive(chosen);
    }
}
