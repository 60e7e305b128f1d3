namespace Lantern;

/// <summary>The talisman of a rank, for a panel that lists them. The template <c>talisman-cell</c>.</summary>
public sealed partial class TalismanItemData : Component
{
    public const int Worn = 1;
    public const int Ready = 2;

    private const int FrameSize = 68;

    public achieve_amuletDB? mDB;

    public void SetInfo(achieve_amuletDB? row)
    {
        mDB = row;
        SetDefaultInfo();
    }

    public void SetDefaultInfo()
    {
        if (mDB is null) return;
        EquipUtil.SetItemQua(sprite_iconbg, mDB._quality, FrameSize);
        LoadIcon(mDB._icon);
        label_talismanName.Text = EquipUtil.GetEffectLabelColor(mDB._quality) + mDB._name;
    }

    public void LoadIcon(string name) => UITextureManager.Instance.LoadTexture(
        new UITextureParam(tex_icon.Node) { texturePath = AssetsManager.data_GoodIconPath + name, texture = tex_icon }, true);

    public void SetState(int state)
    {
        var marked = state is Worn or Ready;
        sprite_state.Node.SetActive(marked);
        label_state.Node.SetActive(marked);
        if (!marked) return;
        sprite_state.SpriteName = state == Worn ? "img_hsebiao2" : "img_lvsebiao3";
        label_state.Text = Global.GetTip(state == Worn ? "R_dressed" : "T_I_D_11717");
    }

    public void ClickItem() => MsgDispatch.SendMsg("TalismanItemData_ClickItem", this, true);
}
