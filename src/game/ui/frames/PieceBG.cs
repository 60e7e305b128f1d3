namespace Lantern;

/// <summary>A frame of nine pictures, laid out once. The middle's node stands at its upper left corner.</summary>
public sealed class PieceBG : Component
{
    private const int Edge = 50;

    public int width;
    public int height;
    public Sprite BgSprite = null!;
    public Sprite LSprite = null!;
    public Sprite RSprite = null!;
    public Sprite TSprite = null!;
    public Sprite DSprite = null!;
    public Sprite LTSprite = null!;
    public Sprite RTSprite = null!;
    public Sprite LDSprite = null!;
    public Sprite RDSprite = null!;

    protected override void OnFirstFrame()
    {
        var (x, y) = (BgSprite.Node.LocalPosition.X, BgSprite.Node.LocalPosition.Y);
        Place(BgSprite, x, y, width, height);
        Place(LSprite, x, y - height / 2, height - Edge, Edge);
        Place(RSprite, x + width, y - height / 2, height - Edge, Edge);
        Place(TSprite, x + width / 2, y, width - Edge, Edge);
        Place(DSprite, x + width / 2, y - height, width - Edge, Edge);
        Corner(LTSprite, x, y);
        Corner(RTSprite, x + width, y);
        Corner(LDSprite, x, y - height);
        Corner(RDSprite, x + width, y - height);
    }

    private static void Place(Sprite piece, float x, float y, int width, int height)
    {
        piece.Node.QXReset().QXSetXY(x, y);
        (piece.Width, piece.Height) = (width, height);
    }

    private static void Corner(Sprite piece, float x, float y)
    {
        piece.Node.QXReset().QXSetXY(x, y);
        piece.MakePixelPerfect();
    }
}
