using System.Numerics;

namespace Lantern;

// A beginner's better piece is put on at once, and flies into its slot on a board that comes out of the chat.
public sealed partial class DressEquipTipData
{
    private const float delayCloseTime = 1;
    private const float autoUseAnimDura = 0.5f;
    private const float autoUseItemAnimDura = 1;

    private static readonly int[] needShowPos =
    [
        UtilEquipPos.Weapon, UtilEquipPos.Helmet, UtilEquipPos.Cloth, UtilEquipPos.Necklace,
        UtilEquipPos.Bracelet, UtilEquipPos.Belt, UtilEquipPos.LegProtection, UtilEquipPos.Shoe,
    ];

    private static readonly Vector3 changeItemDefaultPos = new(0, 250, 0);
    private static readonly Vector3 changeItemDefaultScale = new(0.5f, 0.5f, 1);
    private static readonly Vector3 Vanished = new(0, 0, 1);

    /// <summary>Pieces that were put on unasked, until the server says that they are worn.</summary>
    public readonly List<InterItem> autoItemList = [];

    /// <summary>Places whose new piece has still to fly.</summary>
    public readonly Queue<int> quene = [];

    private readonly Dictionary<int, RoleEquipData> slots = [];

    private bool canShowNextItem = true;
    private DelayedCall? leaving;

    /// <summary>The chat slides with the main screen, so its anchors are read when they are needed.</summary>
    private Vector3 baseTransPos => PlaceOf(LittleChatPanelData.Instance.OrNull()?.autoUseBaseTrans);

    private Vector3 targetTransPos => PlaceOf(LittleChatPanelData.Instance.OrNull()?.autoUseTargetTrans);

    public void ShowChangItem(int pos)
    {
        canShowNextItem = false;
        AutoUseShowObj();
        var (flying, slot) = (changeItemData.Node, slots[pos]);
        changeTrans.SetActive(true);
        changeItemData.InitPos(pos, null);
        (flying.LocalPosition, flying.LocalScale) = (changeItemDefaultPos, changeItemDefaultScale);
        Motion.Move(flying, slot.Node.LocalPosition, autoUseItemAnimDura).With(Ease.OutSine);
        Motion.Scale(flying, Vector3.One, autoUseItemAnimDura).Then(() =>
        {
            changeTrans.SetActive(false);
            canShowNextItem = true;
            slot.CheckPos();
            if (quene.Count == 0) leaving = After(delayCloseTime, () => AutoUseHideObj(true));
        });
    }

    public void AutoUseHideObj(bool playanim)
    {
        leaving?.Cancel();
        Motion.Kill(autoUseObj);
        if (playanim)
        {
            Motion.Move(autoUseObj, baseTransPos, autoUseAnimDura);
            Motion.Scale(autoUseObj, Vanished, autoUseAnimDura).Then(() => autoUseObj.SetActive(false));
            return;
        }
        Motion.Kill(changeItemData.Node);
        changeTrans.SetActive(false);
        autoUseObj.SetActive(false);
        quene.Clear();
        canShowNextItem = true;
    }

    private void AutoUseShowObj()
    {
        leaving?.Cancel();
        Motion.Kill(autoUseObj);
        if (!autoUseObj.ActiveSelf) (autoUseObj.LocalPosition, autoUseObj.LocalScale) = (baseTransPos, Vanished);
        autoUseObj.SetActive(true);
        equipGrid.Reposition();
        Motion.Move(autoUseObj, targetTransPos, autoUseAnimDura);
        Motion.Scale(autoUseObj, Vector3.One, autoUseAnimDura);
    }

    private void WearUnasked(InterItem piece)
    {
        // The board shows what he wore before, until each new piece has landed.
        if (quene.Count == 0 && canShowNextItem) RefreshSlots();
        autoItemList.Add(piece.Clone());
        MsgType = Pressed;
        TrySendUseMsg(piece);
    }

    private void RefreshSlots()
    {
        foreach (var pos in needShowPos)
        {
            if (!slots.TryGetValue(pos, out var slot)) slots[pos] = slot = Global.AddWidget<RoleEquipData>(equipGrid.Node, roleEquipItem)!;
            slot.Node.SetActive(true);
            slot.InitPos(pos, null);
        }
    }

    /// <summary>A place without a slot on the board changes quietly.</summary>
    private void NoteWorn(int pos, int type)
    {
        var index = autoItemList.FindIndex(piece => piece.mTypeID == type);
        if (index >= 0 && slots.ContainsKey(pos)) quene.Enqueue(pos);
        autoItemList.RemoveRange(0, index + 1);
    }

    private Vector3 PlaceOf(Node? anchor) => anchor ? Node.ToLocal(anchor.Position) with { Z = 0 } : default;
}
