using DataLibrary;

namespace Lantern;

/// <summary>What slots, bag cells and the tip know of a bead, and what they can do with it.</summary>
public static class Bead
{
    public const int Raising = 1, Inlaying = 2, TakingOff = 3, Decomposing = 4;
    public const int Shop = 22;

    /// <summary>From this quality on the player is asked before one is decomposed.</summary>
    private const int Rare = 4;

    private static DragonVienSystemViewData Data => DragonVienSystemViewData.Instance;

    public static DragonBallCfgDB? Row(int typeId, int level) => BeadRows.Of(typeId, level);

    public static DragonBallCfgDB? Row(InterItem bead) => Row(bead.mTypeID, bead.mLevel);

    public static int Quality(InterItem bead) => JsonDB.Get_itemdefDB(bead.mTypeID)?._quality ?? 0;

    public static string LevelText(int level) => Global.WithUnit(level, "G_10437");

    public static void ShowTip(object beadOrType) => UIManager.OpenPanel(DragonBeadTipsView.panelName, beadOrType);

    public static void ShowIcon(TexturePicture texture, int icon) => UITextureManager.Instance.LoadTexture(
        new UITextureParam(texture.Node) { texturePath = AssetsManager.data_GoodIconPath + icon, texture = texture }, true);

    public static void Raise(InterItem bead) => Data.Send_HandleBead(Raising, bead.mPosition, 0);

    public static void TakeOff(InterItem bead) => Data.Send_HandleBead(TakingOff, bead.mPosition, 0);

    /// <summary>Into the first empty slot, which the panel knows.</summary>
    public static void Inlay(InterItem bead) => MsgDispatch.SendMsg(DragonVienSystemViewData.Dragon_EquipBead, bead.mPosition, true);

    public static void Decompose(InterItem bead)
    {
        var (position, quality) = (bead.mPosition, Quality(bead));
        if (quality < Rare)
        {
            Send();
            return;
        }
        var text = Global.GetTip("S_R_TIP", Global.GetTip(quality == Rare ? "S_DH_22" : "S_DH_28"));
        MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, new TipParam { Text = text, RCallBack = Send });

        void Send() => Data.Send_HandleBead(Decomposing, position, 0);
    }
}
