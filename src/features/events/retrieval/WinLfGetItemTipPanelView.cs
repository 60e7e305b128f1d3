using System.Numerics;

namespace Lantern;

/// <summary>A small tip beside the icon that was tapped, with everything that comes back.</summary>
public sealed partial class WinLfGetItemTipPanelView : CustomBehavior
{
    public const string panelName = "winlfgetitemtippanel";
    public const int leftMaxOffsetX = -350, rightMaxOffsetX = 350;

    private const string Place = "Pos", Rewards = "Data";

    public override void Init(object? param)
    {
        if (BusParam.Get(param, Place) is Vector2 place)
        {
            var spot = Node.ToLocal(new(place, 0));
            var (x, y) = (BusParam.Get<int>(param, "OffsetX"), BusParam.Get<int>(param, "OffsetY"));
            content_go.LocalPosition = new(Math.Clamp(spot.X + x, leftMaxOffsetX, rightMaxOffsetX), spot.Y + y, 0);
        }
        if (BusParam.Get<string>(param, Rewards) is not { } data) return;
        var times = Math.Max(1, BusParam.Get<int>(param, "Times"));
        ItemCell.Fill(getWinItem_grid, (LevelBands.Find(data, My.Character.mLevel) ?? "").Split('|').Select(entry => entry.Split(';'))
            .Where(entry => entry.Length > 1 && int.TryParse(entry[0], out _) && int.TryParse(entry[1], out _))
            .Select(entry => new UtilItemParam { mTypeID = entry[0].QXToInt(), mZipNum = (long)entry[1].QXToInt() * times }));
        scrollView_sv.ResetPosition();
    }

    protected override void OnCreate() => maskBg_spr.Node.OnClick(() => UIManager.GetInstance().Close(panelName));
}
