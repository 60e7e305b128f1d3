namespace Lantern;

/// <summary>The logic of one view of the auction house. It fills the slots that the view hands its taps to.</summary>
public abstract class AuctionLogic<TView> where TView : QXBaseData
{
    public TView mData { get; private set; } = null!;

    /// <summary>Makes the logic of a view and hands the view to it.</summary>
    public static TLogic Of<TLogic>(TView view) where TLogic : AuctionLogic<TView>
    {
        view.LoadLogic(typeof(TLogic).Name);
        var logic = view.GetLogic<TLogic>()!;
        logic.mData = view;
        logic.Bind();
        // For scripts.
        Auction.Post(typeof(TLogic).Name + "_Awake", view);
        return logic;
    }

    protected virtual void Bind()
    {
    }
}
