namespace Lantern;

/// <summary>A layer of god-power bosses. A tap raises the event that its owner named.</summary>
public sealed partial class GodPowerLayerItemView : Component
{
    public Colour ChosenColor = Colour.White, UsualColor = Colour.White;

    private int curLayer;
    private string sendMsgName = "";

    public int Layer => curLayer;

    public void SetLayerData(int layer, string msgName)
    {
        (curLayer, sendMsgName) = (layer, msgName);
        layer_lbl.Text = Global.GetTip("P&G_P_L_I&1", layer < Global.NumberToCharacter.Length ? Global.NumberToCharacter[layer] : layer);
    }

    public void Select(bool sel) => layer_lbl.Colour = sel ? ChosenColor : UsualColor;

    public void ItemCliclClick()
    {
        if (sendMsgName.Length > 0) MsgDispatch.SendMsg(sendMsgName, this, true);
    }
}

/// <summary>A system of god power, whose bosses are shown.</summary>
public sealed partial class GodPowerTypeItemView : Component
{
    private const string Chosen = "img_boss_bjbzbq2", Usual = "img_boss_bjbzbq1";

    private int curType;
    private string sendMsgName = "";

    public int Type => curType;

    public bool Select
    {
        set => bgSpr.SpriteName = value ? Chosen : Usual;
    }

    public void SetTypeData(int type, string msgName)
    {
        (curType, sendMsgName) = (type, msgName);
        if (JsonDB.Get_GodPowerSubSystemDB(type) is not { } row) return;
        typeName_lbl.Text = row._name;
        CommonTexture.Change(icon_tex, row._typeIcon);
    }

    public void ItemClick()
    {
        if (sendMsgName.Length > 0) MsgDispatch.SendMsg(sendMsgName, this, true);
    }
}
