using System.Numerics;

namespace Lantern;

// The strip of cards: the chosen one stands at its beginning, larger than the others.
public sealed partial class JingYanPanelData
{
    private const float Glide = 0.3f, Small = 0.9f;

    public readonly List<Node> Item = [];

    public int SumPage, mNowPage;
    public float PageDistance = 217, startOffset = -155, StartDragPosX;

    /// <param name="states">Of each card: 1 or 2 for one that is conquered.</param>
    public void CreateItem(int nowPass, IReadOnlyList<int> states)
    {
        SumPage = rewards.Length;
        mNowPage = Math.Clamp(mNowPage, 0, Math.Max(0, SumPage - 1));
        foreach (var card in Item) card.Destroy();
        Item.Clear();
        for (var page = 0; page < SumPage; page++)
        {
            var card = mItem.Copy(mItemParent);
            card.SetActive(true);
            card.PlaceLocally(new Vector3(PageDistance * page, 0, 0), default, new Vector3(page == mNowPage ? 1 : Small));
            card.Get<JingYanItemData>()!.SetData(page, nowPass, states.ElementAtOrDefault(page));
            Item.Add(card);
        }
        ShowArrows();
    }

    public void LeftButtonClick() => Turn(-1);

    public void RightButtonClick() => Turn(1);

    public void On_DragStart() => StartDragPosX = logic.On_DragStart();

    public void On_DragEnd()
    {
        var end = logic.On_DragEnd();
        if (end > StartDragPosX) LeftButtonClick();
        else if (end < StartDragPosX) RightButtonClick();
    }

    private void Turn(int by)
    {
        var page = mNowPage + by;
        if (page < 0 || page >= SumPage) return;
        mNowPage = page;
        TweenPosition.Begin(mItemParent, Glide, new Vector3(startOffset - PageDistance * page, mItemParent.LocalPosition.Y, 0));
        foreach (var (i, card) in Item.Index()) TweenScale.Begin(card, Glide, new Vector3(i == page ? 1 : Small));
        ShowArrows();
    }

    private void ShowArrows()
    {
        left_go.SetActive(mNowPage > 0);
        right_go.SetActive(mNowPage + 1 < SumPage);
    }
}
