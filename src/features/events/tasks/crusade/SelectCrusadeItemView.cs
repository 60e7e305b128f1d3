namespace Lantern;

/// <summary>One kind of crusade orders. A tap chooses it; a second one, or one without any, tells what it is.</summary>
public sealed partial class SelectCrusadeItemView : Component
{
    public const string bgClickStr = "BgClick_Crusade";
    public const string resetSelectState = "ResetSelectState_Crusade";
    public const string CrusadeItemClickState = "CrusadeItemClickState_Crusade";

    public int ItemID { get; private set; }

    public int curNum { get; private set; }

    public bool selectedIs { get; private set; }

    /// <summary>Picture and frame of an order, also on the panel that merges them.</summary>
    internal static void ShowOrder(Sprite frame, TexturePicture icon, int item)
    {
        if (JsonDB.Get_itemdefDB(item) is not { } known) return;
        frame.SpriteName = EquipUtil.GetQualityBgSprName(known._quality);
        UITextureManager.Instance.LoadTexture(
            new UITextureParam(icon.Node) { texturePath = AssetsManager.data_GoodIconPath + known._icon_id, texture = icon }, true);
    }

    public void InitInfoShow(ScrollView scrollView, int id)
    {
        (ItemID, curNum) = (id, InterItemDef.GetItemNumInBag(id));
        num_lbl.Text = curNum.ToString();
        ShowOrder(bg_spr, icon_tex, id);
        Global.SetGreyRecursively(bg_spr.Node, curNum == 0);
    }

    public void BgSprBtnClick()
    {
        Global.OpenCloseSound();
        MsgDispatch.SendMsg(bgClickStr, ItemID);
    }

    public void BgSprClick(int id)
    {
        if (id != ItemID) return;
        if (selectedIs || curNum == 0)
        {
            if (!selectedIs) SyntheticLog(id);
            Global.ShowItemTips(id);
            return;
        }
        (selectedIs, SelectCrusadeItemPanelView.selectItemId) = (true, ItemID);
        MsgDispatch.SendMsg(SelectCrusadeItemPanelView.UpdateSelectItemId_Str, ItemID);
        MsgDispatch.SendMsg(resetSelectState, null);
        stateIcon_spr.Node.SetActive(true);
    }

    public void ResetSelectedState()
    {
        if (ItemID == SelectCrusadeItemPanelView.selectItemId) return;
        selectedIs = false;
        stateIcon_spr.Node.SetActive(false);
    }

    protected override void OnCreate()
    {
        this.Listen<int>(CrusadeItemClickState, id => BgSprClick(id));
        this.Listen<object?>(resetSelectState, _ => ResetSelectedState());
        this.Listen<int>(bgClickStr, BgSprClick);
    }

    private static void SyntheticLog(int id) => LogicLibrary.SyntheticPanelLogic.MyDebugLog("物品ID==" + id);
}
