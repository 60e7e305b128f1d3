/*
 * Decides what a tap on a worn place does. On_Click waits briefly and shows the tip unless
 * Double_Click has set IsDoubleClicked meanwhile; Double_Click takes the piece off. ShowTip
 * chooses between the talisman, a worn piece and an empty shirt place. A null mIg stands for the
 * player's own character: the tip then carries buttons, from ButtonsFor for a piece, and otherwise
 * the owner. Most craft buttons end in OpenForge, which passes the place on to the panel.
 */
using DataLibrary;

namespace Lantern;

// A tap shows the tip with what can be done here, two taps take the piece off.
public sealed partial class RoleEquipData
{
    /// <summary>
    /// Seconds to wait for a second tap, and so also the delay before the tip of a single one.
    /// </summary>
    private const float SecondTap = 0.2f;
    private const int TalismanFunction = 1168;
    private const int ShirtFunction = 1145;

    public bool IsDoubleClicked;

    /// <summary>
    /// Kept so that a new tap can cancel the one still waiting; at most one tip is pending.
    /// </summary>
    private DelayedCall? tap;

    /// <summary>
    /// An empty place or a piece without an item row counts as not removable.
    /// </summary>
    private bool CanRemove => mInterItem is { } piece && JsonDB.Get_itemdefDB(piece.mTypeID) is { _can_remove: 1 };

    public void On_Click()
    {
        IsDoubleClicked = false;
        tap?.Cancel();
        tap = After(SecondTap, () =>
        {
            // Checked when the wait is over, because the cell may have been hidden in the
            // meantime.
            if (!IsDoubleClicked && Node.Active) ShowTip();
        });
    }

    public void Double_Click()
    {
        // Stops the waiting tip by flag, not by cancelling it. On_Click clears the flag, so this
        // must come after the last click of the pair.
        IsDoubleClicked = true;
        Global.OpenCloseSound();
        if (mIg is not null) LoggerHelper.Debug($"玩家Id=={mIg.roleID}");
        if (CanRemove && !IsForeign) Resurrection();
    }

    /// <summary>Takes the piece off.</summary>
    public void Resurrection() => My.Session.UndressItem(mPostion);

    /// <summary>For scripts.</summary>
    public void EquipUpgrade_Click() => OpenForge(EquipFunction.Window);

    public void EquipLevelUp_Click() => OpenForge(EquipFunction.LevelUp);

    public void EquipCompose_Click() => OpenForge(EquipFunction.Compose);

    public void EquipHarden_Click() => OpenForge(EquipFunction.Harden);

    public void EquipSignature_Click() => OpenForge(EquipFunction.Signature);

    public void EquipGemHole_Click() => OpenForge(EquipFunction.Gem);

    public void EquipCapeTrain_Click() => OpenForge(EquipFunction.CapeTrain);

    public void EquipCapeWash_Click() => OpenForge(EquipFunction.CapeWash);

    /// <summary>For scripts.</summary>
    public void UpGrade_Click() => SystemOpenUtil.OpenPanel(Functions.Forge, skipzhiyin: true);

    /// <summary>For scripts.</summary>
    public void Gem_Click() => SystemOpenUtil.OpenPanel(EquipFunction.Gem, skipzhiyin: true);

    /// <summary>Leads to raising the talisman.</summary>
    public void ShengJie2_Click() => SystemOpenUtil.OpenPanel(TalismanFunction);

    private static UtilButtonParam Button(string key, Action action, int function = 0) =>
        new() { ButtonFont = Global.GetTip(key), CallBack = action, btnSystemId = function };

    private void OpenForge(int function)
    {
        // Read before the windows close, so that the target does not depend on the state of this
        // cell afterwards.
        var place = mPostion;
        UIManager.GetInstance().CloseAllQxwindow();
        SystemOpenUtil.OpenPanel(function, place);
    }

    private void ShowTip()
    {
        Global.OpenCloseSound();
        // Comes first because the talisman tip is built from the owner's talisman level and item
        // id, not from mInterItem.
        if (EquipUtil.IsTalisman(mPostion))
        {
            ShowTalismanTip();
        }
        else if (mInterItem is { } piece)
        {
            var request = new Dictionary<string, object> { ["interitem"] = piece };
            if (mIg is null) request["buttons"] = ButtonsFor(piece).ToList();
            else request["InterGhost"] = mIg;
            MsgDispatch.SendMsg(ItemTipsViewData.ShowTips, request, true);
        }
        else if (mIg is null && EquipUtil.IsShirt(mPostion))
        {
            Confirm.Ask(Global.GetTip("TIP_CHARACTER_EMPTY_SHIRT"), static () => SystemOpenUtil.OpenPanel(ShirtFunction));
        }
    }

    private void ShowTalismanTip()
    {
        var owner = mIg ?? My.Character;
        // Below level 1 there is no talisman to describe, so the tap shows nothing.
        if (owner.mTalismanLevel < 1) return;
        var request = new Dictionary<string, object> { ["typeid"] = owner.GetTalismanItemID() };
        List<UtilButtonParam> buttons = EquipFunction.IsOpen(TalismanFunction) ? [Button("E_update_lv", ShengJie2_Click)] : [];
        if (mIg is null) request["buttons"] = buttons;
        else request["InterGhost"] = mIg;
        if (IsForeign) request["IsMain"] = true;
        MsgDispatch.SendMsg(ItemTipsViewData.ShowTips, request);
    }

    private IEnumerable<UtilButtonParam> ButtonsFor(InterItem piece)
    {
        // Does not depend on the kind of piece, so a removable cape gets this button too, ahead of
        // its own.
        if (CanRemove) yield return Button("F_I_P_2", Resurrection);
        if (InterItemDef.IsCapeEquip(piece.mTypeID))
        {
            var model = EquipUpgradeViewData.Instance;
            yield return Button("Common_Train", EquipCapeTrain_Click);
            yield return Button("Common_Wash", EquipCapeWash_Click);
            // Caption and state are read when the tip is built; a later change of the cape's state
            // does not alter an open tip.
            yield return Button(model.GetCapeState != 0 ? "CapeEquip_Tip_1" : "CapeEquip_Tip_2", model.RequestHideOrShowCape);
            // A cape gets none of the crafts below, even if its place were listed in the rules.
            yield break;
        }
        (bool Fits, UtilButtonParam Button)[] crafts =
        [
            (JsonDB.Get_EquipUpLevelDB(piece.mTypeID) is { _replaceEqpId: not 0 },
                Button("Common_LevelUp", EquipLevelUp_Click, EquipFunction.LevelUp)),
            (JsonDB.Get_EquipFusionDB(piece.mTypeID) is not null, Button("Common_Compose", EquipCompose_Click, EquipFunction.Compose)),
            (EquipRules.HardenPositions.Contains(mPostion), Button("Common_Harden", EquipHarden_Click, EquipFunction.Harden)),
            (EquipRules.GemPositions.Contains(mPostion), Button("Common_GemHole", EquipGemHole_Click, EquipFunction.Gem)),
            (EquipRules.SignaturePositions.Contains(mPostion), Button("Common_Signature", EquipSignature_Click, EquipFunction.Signature)),
        ];
        // The order of the array is the order of the buttons. Each needs a fitting piece or place
        // and an open function, whose id is read from the button itself, so a new craft must pass
        // its function to Button.
        foreach (var (fits, button) in crafts)
        {
            if (fits && EquipFunction.IsOpen(button.btnSystemId)) yield return button;
        }
    }
}
