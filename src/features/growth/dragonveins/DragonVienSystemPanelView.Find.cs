using System.Numerics;
using DataLibrary;
using DragonPulse;

namespace Lantern;

// Finding beads: the gate shakes and opens, then the result is shown.
public sealed partial class DragonVienSystemPanelView
{
    public const int FindOne = 1, FindTen = 2, FindFine = 3, FindTenFine = 4;

    private const float DoorsShut = -22, LeftOpen = -102, RightOpen = 58;
    private const float ShakeSeconds = 1, DoorSeconds = 0.5f, ResultDelay = 0.3f;
    private const int ShakeStrength = 3, Vibrations = 10;

    private int findType = FindOne;

    private CellPair PriceOf(int kind)
    {
        var price = CellPair.Of((kind == FindFine ? viewData.holeDB?._high_consume : viewData.holeDB?._ordinary_consume) ?? "");
        return kind == FindTen ? price with { Amount = price.Amount * 10 } : price;
    }

    private void SetFindUIPrice()
    {
        Show(type1Price_spr, type1Price_lbl, PriceOf(FindOne));
        Show(type2Price_spr, type2Price_lbl, PriceOf(FindTen));
        Show(type3Price_spr, type3Price_lbl, PriceOf(FindFine));

        static void Show(Sprite coin, Label label, CellPair price) => PriceTag.ShowCost(coin, label, price.Id, price.Amount);
    }

    private void Type1Click() => Find(FindOne);

    private void Type2Click() => Find(FindTen);

    private void Type3Click() => Find(FindFine);

    private void GouClick() => gouGO_go.QXSwitchActive();

    /// <summary>A press during a find must not change what its result offers to repeat.</summary>
    private void Find(int kind)
    {
        if (!DragonVienSystemViewData.isCanFind) return;
        findType = kind;
        viewData.Send_FindDragon(kind);
    }

    private void Result_FindInfo(S_C_RetFindDragon findInfo)
    {
        if (!findInfo.nResult)
        {
            DragonVienSystemViewData.isCanFind = true;
            return;
        }
        HeldNews.Hold(cube_go);
        if (gouGO_go.ActiveSelf) ShowSoon();
        else Shake().Then(() => OpenDoors().Then(ShowSoon));

        void ShowSoon() => After(ResultDelay, () => ShowResult(findInfo));
    }

    private Motion Shake()
    {
        Motion.Kill(cube_go, complete: true);
        var home = cube_go.LocalPosition;
        return Motion.Value(cube_go, 1, 0, ShakeSeconds, rest =>
        {
            var turn = rest * Vibrations * MathF.Tau;
            cube_go.LocalPosition = home + new Vector3(MathF.Sin(turn), MathF.Cos(turn / 2), 0) * ShakeStrength * rest;
        });
    }

    private Motion OpenDoors()
    {
        findEff_spr.Node.QXHideShow();
        Motion.Move(leftDoor_go, leftDoor_go.LocalPosition with { X = LeftOpen }, DoorSeconds);
        return Motion.Move(rightDoor_go, rightDoor_go.LocalPosition with { X = RightOpen }, DoorSeconds).With(Ease.OutSine);
    }

    private void ShowResult(S_C_RetFindDragon findInfo)
    {
        var (kind, (coin, amount)) = (findType, PriceOf(findType));
        UIManager.GetInstance().Open(DragonGetItemPanelView.panelName, callback: (panel, _) =>
        {
            panel.Get<DragonGetItemPanelView>()!.InitInfo(findInfo, () => viewData.Send_FindDragon(kind), $"{coin};{amount}", kind);
            // The result holds the news from here on.
            HeldNews.Release(cube_go);
        });
        leftDoor_go.QXSetX(DoorsShut);
        rightDoor_go.QXSetX(DoorsShut);
    }
}
