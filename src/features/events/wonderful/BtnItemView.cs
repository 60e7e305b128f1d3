namespace Lantern;

/// <summary>One of the seven days, or one of the tabs of a day.</summary>
public sealed partial class BtnItemView : Component
{
    public string unSelectBgStr = "", selectBgStr = "";
    public Colour unSelectLblCol, selectLblCol;
    public bool changeCol;
    public Action? OnClickBtn;

    public Node bg_go = null!;

    /// <summary>All tasks of the day are claimed; tabs have no such mark.</summary>
    public Node? finish_go;

    public void SetUI(Action fun, string nameLbl, string unsStr, string sStr, Colour unsCol = default, Colour sCol = default)
    {
        (OnClickBtn, name_lbl.Text, unSelectBgStr, selectBgStr) = (fun, nameLbl, unsStr, sStr);
        if (unsCol != default) name_lbl.Colour = unsCol;
        if (sCol == default) return;
        (changeCol, selectLblCol, unSelectLblCol) = (true, sCol, unsCol);
    }

    public void SetName(string str)
    {
        name_lbl.Text = str;
        name_lbl.Colour = unSelectLblCol;
    }

    public void OnSelectUI() => Paint(selectBgStr, selectLblCol);

    public void OnUnSelectUI() => Paint(unSelectBgStr, unSelectLblCol);

    protected override void OnCreate()
    {
        unSelectLblCol = selectLblCol = name_lbl.Colour;
        bg_go.OnClick(() =>
        {
            OnClickBtn?.Invoke();
            Global.OpenCloseSound();
        });
    }

    private void Paint(string ground, Colour words)
    {
        bg_spr.SpriteName = ground;
        if (changeCol) name_lbl.Colour = words;
    }
}
