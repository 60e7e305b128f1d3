using static Lantern.TipParts;

namespace Lantern;

/// <summary>A soul that can be signed onto a place of the equipment: what it gives, alone and with its suit, and what that costs.</summary>
public sealed partial class NormalItemTipsView
{
    private int ShowSignature(itemdefDB row, EquipSignatureDB? soul)
    {
        signatureItem_go.SetActive(soul is not null);
        if (soul is null) return 0;
        var suit = new SignatureSuit(soul._suitId);
        signatureSuitName_lbl.Text = EquipUtil.GetEffectLabelColor(row._quality) + suit.Title;
        signatureRate_lbl.Text = Global.GetTip("P&N_I_T&8", (soul._succRate / 100f).ToString("0.#"));
        signatureNeedMoney_lbl.Text = soul._consumeSilver.ToString();
        var own = TipLine.Of(TipLine.Attributes(soul._attr));
        return Stack(
            (signatureAttr_go, ShowSection(signatureAttr_go, signatureAttr_grid, EquipSignatureAttrItem_pref, own)),
            (signatureSuit_go, ShowSection(signatureSuit_go, signatureSuitAttr_grid, EquipSignatureAttrItem_pref, suit.Lines)),
            (signatureCost_go, Heading));
    }

    /// <summary>Only for a soul in the bag.</summary>
    private static UtilButtonParam[] InlayButton(UtilNormalItemTipsData tips, itemdefDB row, EquipSignatureDB? soul) =>
        soul is not null && InterItemDef.IsBagPos(tips.pos) && Holds(tips)
            ? [new() { ButtonFont = Global.GetTip("P&N_I_T&10"), CallBack = () => Inlay(tips, row, soul) }]
            : [];

    private static void Inlay(UtilNormalItemTipsData tips, itemdefDB row, EquipSignatureDB soul)
    {
        if (!Holds(tips)) return;
        if (!SignatureSuit.Signed.TryGetValue(soul._eqpDressPos, out var before))
        {
            Send();
            return;
        }
        var lost = JsonDB.Get_itemdefDB(before.nSoulId) is { } old ? NameOf(old) + "[-]" : "";
        MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, new TipParam
        {
            Title = Global.GetTip("A_U_G_P_L_10119"),
            Text = Global.GetTip("P&E_S_P&10", NameOf(row) + "[-]", soul._consumeSilver, lost),
            RCallBack = Send,
        });

        void Send() => ToServer.EquipSystem.SignEquipmentWithSoulCard(
            new() { nSoulCardId = tips.itemId, nPos = soul._eqpDressPos, nSoulCardPos = tips.pos });
    }

    private static bool Holds(UtilNormalItemTipsData tips) => Own?.mItems.GetValueOrDefault(tips.pos)?.mTypeID == tips.itemId;
}
