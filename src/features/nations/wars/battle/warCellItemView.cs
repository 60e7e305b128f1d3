using System.Numerics;
using Country;
using DataLibrary;

namespace Lantern;

/// <summary>A place that two nations fight over, with its guardian's life.</summary>
public sealed partial class warCellItemView : Component
{
    private const int FirstOfLines = 3, LastOfLines = 5, Last = 6;
    private const int Attackers = 1, Fallen = 2;

    /// <summary>Where its flag stands, and how large.</summary>
    private static readonly (int X, int Width, int Height) BesideBoss = (-48, 32, 38), Alone = (-14, 50, 60);

    public CellInfo? info;

    public void SetInfo(CellInfo cell)
    {
        info = cell;
        var onLine = cell.cellId is >= FirstOfLines and <= LastOfLines;
        bossIcon_spr.Node.SetActive(cell.cellId is not (FirstOfLines or LastOfLines));
        var flag = bossIcon_spr.Node.ActiveSelf ? BesideBoss : Alone;
        state_spr.Node.LocalPosition = state_spr.Node.LocalPosition with { X = flag.X };
        (state_spr.Width, state_spr.Height) = (flag.Width, flag.Height);
        name_lbl.Text = Global.GetTip("WAR_N_" + cell.cellId + (onLine ? cell.line : ""));
        SetAOrD(cell);
        SetBar(cell.curHp);
        relivePoint_go.SetActive(cell.relive);
    }

    public CellInfo? GetInfo() => info;

    /// <summary>Shows another life; the place keeps the one it was told.</summary>
    public void SetBar(long hp)
    {
        star_tf.SetActive(info is { maxHp: > 0 });
        if (info is not { maxHp: > 0 } cell) return;
        var share = (float)hp / cell.maxHp;
        bar_spr.FillAmount = share;
        bar_lbl.Text = Math.Round(share * 100, 2) + "%";
        var (whole, i) = ((int)share, 0);
        foreach (var star in star_tf.Children)
        {
            star.SetActive(i <= whole + 1);
            if (star.Get<Sprite>() is { } picture) picture.FillAmount = i <= whole ? 1 : share - whole;
            i++;
        }
    }

    public void BgClick()
    {
        Global.OpenCloseSound();
        OnClickBg();
    }

    public void OnClickBg() => MsgDispatch.SendMsg(NationSystemPanelViewData.SelectCellItem, this);

    private void SetAOrD(CellInfo cell)
    {
        var (flag, side, ground) = cell.ownerType == Attackers
            ? ("img_qizhi1", "P&W_A_N&2", "img_gzlc_dd2")
            : ("img_qizhi2", "P&W_A_N&1", "img_gzlc_dd3");
        (state_spr.SpriteName, state_lbl.Text) = (flag, Global.GetTip(side));
        bg_spr.SpriteName = cell.cellId == Last ? "img_gzlc_dqz" : ground;
        if (cell.cellId == Last) (bossIcon_spr.Width, bossIcon_spr.Height) = (72, 72);
        Global.SetGreyRecursively(bg_go, cell.state == Fallen);
    }
}
