using System.Text;

namespace Lantern;

/// <summary>What all pets of the player give him together. The template <c>pets-totals</c>.</summary>
public sealed partial class PetTotalsView : Component
{
    private const string Green = "[8FDC9A]";
    private const int Apart = 8, Foot = 23;

    /// <param name="talent">That of the pet in battle, as its row has it.</param>
    public void Show(int owned, Dictionary<int, long> sum, string talent)
    {
        activeNum_lbl.Text = $"{Global.GetTip("P&M_R_P_D&18")}{Green}{owned}/{JsonDB.housePet_baseDBDict.Count}";
        power_lbl.Text = Global.GetTip("P&R_E_T&1", Global.ComputeFightByAttri(sum));
        baseAttri_lbl.Text = Green + Lines(sum.Select(pair => (pair.Key, pair.Value)));
        var added = CellPair.WholeOf(talent).Select(pair => (pair.Id, (long)pair.Amount));
        fight_lbl.Text = talent.Length == 0 ? "" : $"{Global.GetTip("P&P_B_P&9")}\n{Lines(added)}";
        fight_lbl.Node.QXSetY(baseAttri_lbl.Node.LocalPosition.Y - baseAttri_lbl.Height - Apart);
        var high = (int)(Math.Abs(fight_lbl.Node.LocalPosition.Y) + fight_lbl.Height + Foot);
        if (box_go.Get<Sprite>() is { } box && box.Height < high) box.Height = high;
    }

    /// <summary>Opens or closes; a touch beside it closes it too.</summary>
    public void Toggle(Node opener)
    {
        Node.SetActive(!Node.ActiveSelf);
        CloseOutside.On(Node, opener, () => Node.SetActive(false));
    }

    private static string Lines(IEnumerable<(int Type, long Value)> values)
    {
        var lines = new StringBuilder();
        foreach (var (type, value) in values)
        {
            lines.Append($"{Global.GetDBAttriTypeName(type, false)} +{Global.GetAttributeNum(type, value)}\n");
        }
        return lines.ToString();
    }
}
