/*
 * Lists attribute totals in a popup, one row for each entry of the dictionary that Init is given.
 * The name in a row depends on the job of the player's own character. With any other parameter the
 * rows stay as they are.
 */
namespace Lantern;

/// <summary>A sum of attributes, handed over as a dictionary of type and value.</summary>
public sealed partial class lightWeaponAllTypePanelView : CustomBehavior
{
    private const int Width = 673, Height = 395;

    public override void Init(object? param)
    {
        if (param is not Dictionary<int, int> totals) return;
        Rows.Fill(item_tf, attri_lbl.Node, totals, (line, total, _) =>
        {
            var name = Global.GetAttributeNameWithSpace(total.Key, false, My.Character.mJob, true);
            line.Get<Label>()!.Text = $"[705446]{name}[-]   [bf7030]{Global.GetAttributeNum(total.Key, total.Value)}";
        });
        item_sv.ResetPosition();
    }

    protected override void OnCreate() => PopupFrame.Show(bg_tf, Global.GetTip("F_A_A_P_D_11361"), OnClickClose, Width, Height);

    private void OnClickClose() => UIManager.GetInstance().Close("lightweaponalltypepanel");
}
