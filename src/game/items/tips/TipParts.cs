using System.Numerics;

namespace Lantern;

/// <summary>What the tips of all items have in common.</summary>
internal static class TipParts
{
    public const string Good = "[8FDC9A]";
    public const string Bad = "[FF8A70]";
    public const string Unreached = "[6D7F82]";

    /// <summary>What a section takes beside its lines.</summary>
    public const int Heading = 40;

    /// <summary>More than this scrolls.</summary>
    private const int LargestBody = 440;
    private const int Head = 108;
    private const int Edge = 16;
    private const int PriceLine = 36;

    public static InterCharacter? Own => Global.mInterClient.OrNull()?.mMainCharacter;

    /// <summary>What the item yields when it is taken apart: the first money among it.</summary>
    public static void ShowYield(itemdefDB row, Label label, Sprite icon)
    {
        var money = row._decompose.Split('|', ':').Select(part => part.Split(';'))
            .FirstOrDefault(pair => pair.Length > 1 && InterItemDef.IsResourcesItem(pair[0].QXToInt()));
        label.Node.SetActive(money is not null);
        icon.Node.SetActive(money is not null);
        if (money is null) return;
        Icon.Set(icon, money[0]);
        label.Text = Global.GetTip("P&N_I_T&5", money[1]);
    }

    /// <summary>Destroying has a place of its own, away from the other buttons.</summary>
    /// <param name="lit">The functions that have something to do with this piece.</param>
    public static void ShowButtons(List<UtilButtonParam>? buttons, Grid grid, Grid apart, Node template, Dictionary<int, bool>? lit = null)
    {
        var destroys = (buttons ?? []).ToLookup(button => button.ButtonFont == Global.GetTip("p_10187"));
        Rows.Fill<ItemTipsEventBtnView, UtilButtonParam>(apart, template, destroys[true].Take(1), Fill);
        Rows.Fill<ItemTipsEventBtnView, UtilButtonParam>(grid, template, destroys[false], Fill);

        void Fill(ItemTipsEventBtnView view, UtilButtonParam button)
        {
            view.InitData(button);
            view.SetRp(lit?.GetValueOrDefault(button.btnSystemId) == true);
        }
    }

    /// <summary>A heading with its lines; without any it is hidden. Answers how high it is.</summary>
    public static int ShowSection(Node section, Grid grid, Node template, IReadOnlyCollection<TipLine> lines) =>
        ShowSection<RoleEquipTipsAttrView, TipLine>(
            section, grid, template, lines, (view, line) => view.Show(line, lines.Any(other => other.More != 0)));

    public static int ShowSection<TView, T>(Node section, Grid grid, Node template, IReadOnlyCollection<T> data, Action<TView, T> fill)
        where TView : Component
    {
        section.SetActive(data.Count > 0);
        Rows.Fill(grid, template, data, fill);
        return data.Count == 0 ? 0 : Heading + HeightOf(grid);
    }

    /// <summary>Answers how high it is, with the room around it.</summary>
    public static int ShowText(Label label, string text)
    {
        label.Text = text;
        label.Node.SetActive(text.Length > 0);
        return text.Length == 0 ? 0 : label.Height + Edge;
    }

    /// <summary>One below the other. Answers how high they are together.</summary>
    public static int Stack(params ReadOnlySpan<(Node Part, int Height)> parts)
    {
        var below = 0;
        foreach (var (part, height) in parts)
        {
            part.QXSetY(-below);
            below += height;
        }
        return below;
    }

    /// <summary>
    /// Makes a card as high as what it has to say, and centres it. The card's node is its upper edge; the foot holds price and buttons.
    /// </summary>
    public static int Fit(Node card, ScrollView body, int content, Node foot, Node price, Grid apart, Grid buttons)
    {
        var seen = Math.Min(content, LargestBody);
        body.DisableSpring();
        body.Node.QXSetXY(0, -Head);
        body.Panel.ClipOffset = Vector2.Zero;
        body.Panel.BaseClipRegion = body.Panel.BaseClipRegion with { Y = -seen / 2f, W = seen };
        if (body.VerticalScrollBar is { Destroyed: false, Background: { Destroyed: false } track } bar)
        {
            bar.Node.QXSetY(-Head - seen / 2f);
            bar.Node.Need<Widget>().Height = track.Height = seen;
        }
        body.UpdateScrollBars();
        var line = price.ActiveSelf || apart.GetChildList().Count > 0 ? PriceLine : 0;
        foot.QXSetY(-Head - seen);
        buttons.Node.QXSetY(-line - buttons.CellHeight / 2 - 4);
        var height = Head + seen + line + HeightOf(buttons) + Edge;
        card.QXSetY(height / 2);
        return height;
    }

    public static string LevelText(string key, bool reached, object level) => Global.GetTip(key, (reached ? Good : Bad) + level);

    public static string NameOf(itemdefDB row) => EquipUtil.GetEffectLabelColor(row._quality) + row._name;

    /// <summary>The ground of the tip takes the colour of the item.</summary>
    public static string Ground(int quality) => "tip-" + Math.Clamp(quality, 0, 7);

    public static bool IsBound(InterItem? item) =>
        item is not null && InterItemDef.CheckItemFlag(item.mItemFlags, InterItemDef.ItemFlag.Bind);

    private static int HeightOf(Grid grid) => (int)grid.CellHeight * ((grid.GetChildList().Count + grid.MaxPerLine - 1) / grid.MaxPerLine);
}
