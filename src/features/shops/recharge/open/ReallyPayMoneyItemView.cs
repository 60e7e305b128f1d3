using System.Numerics;

namespace Lantern;

/// <summary>What a price in the game's money costs in real money.</summary>
public sealed partial class ReallyPayMoneyItemView : Component
{
    private const int Margin = 40;

    public Sprite? bg_spr;
    public Label? money_lbl;

    /// <param name="pivot">The side that it grows from: 0 left, 1 both, 2 right.</param>
    public void InitData(float money, int pivot)
    {
        var rate = Global.GetGlobalConfig("Really_Pay_Pro").QXToInt();
        if (rate == 0 || !bg_spr || !money_lbl) return;
        if (pivot is >= 0 and <= 2) Align(bg_spr, money_lbl, pivot);
        var price = money / rate;
        var number = price == MathF.Truncate(price) ? price.ToString() : price.ToString("f2");
        money_lbl.Text = Global.GetTip("ReallyPayTips", Global.GetGlobalConfig("Money_Flag") + number);
        bg_spr.Width = money_lbl.Width <= 64 ? 94 : money_lbl.Width + Margin;
    }

    private static void Align(Sprite ground, Label text, int side)
    {
        var pivot = side switch { 0 => Pivot.Left, 1 => Pivot.Centre, _ => Pivot.Right };
        ground.SetPivotInPlace(pivot);
        text.SetPivotInPlace(pivot);
        ground.Node.LocalPosition = Vector3.Zero;
        text.Node.LocalPosition = new Vector3((1 - side) * Margin / 2, 0, 0);
    }
}
