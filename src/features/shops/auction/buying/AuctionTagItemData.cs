using LogicLibrary;

namespace Lantern;

/// <summary>A category, with the buttons of its sub-categories under it.</summary>
public sealed partial class AuctionTagItemData : QXBaseData
{
    public AuctionTagItemLogic mLogic { get; private set; } = null!;

    public Colour selectColor = Colour.Black, unSelectColor = Colour.Black;
    public int menuIndex;

    public void InitData(Dictionary<string, object?> param) => mLogic.InitData(param);

    protected override void OnCreate() => mLogic = AuctionTagItemLogic.Of<AuctionTagItemLogic>(this);
}
