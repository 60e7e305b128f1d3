/*
 * Lays out the popup from OnCreate: it takes the height from the screen anchor, sets ground and
 * frame, then the clip, the close button, the picture and its effect. Frame pieces are placed by
 * their distance right and down from the ground's upper left corner. The order matters, since the
 * mark is placed from the lower right piece and the effect from the picture. OnUpdate may call
 * PlaceHead again later; the rest stays as laid.
 */
using System.Numerics;

namespace Lantern;

/// <summary>The frame is put together of eight pieces, around a ground that hangs from its upper left corner.</summary>
public sealed partial class ShowPanel
{
    private const int Corner = 50;
    private const int Margin = 5;
    private const int PictureSize = 90;
    private const int PictureFromClose = 235;
    private const int ClipShort = 11;

    private static readonly Vector3 MarkFromCorner = new(-60, 65, 0);

    public int width = 400;
    public int height;

    /// <summary>Where the close button was put.</summary>
    public Vector3 MoveVec;

    private static float Top => Global.mRTAnchor is { Destroyed: false } corner ? corner.Node.LocalPosition.Y : 0;

    private void Lay()
    {
        // Twice the anchor's distance from zero: a Y of 360 gives 720. Without a living anchor Top
        // is 0, and so is the height.
        height = (int)Math.Abs(2 * Top);
        (bgSprite.Width, bgSprite.Height, cube.Width, cube.Height) = (width, height, width, height);
        Put(LTSprite, 0, 0);
        Put(RTSprite, width, 0);
        Put(LDSprite, 0, height);
        Put(RDSprite, width, height);
        Put(LSprite, 0, height / 2).Height = Put(RSprite, width, height / 2).Height = height - Corner;
        Put(TSprite, width / 2, 0).Width = Put(DSprite, width / 2, height).Width = width - Corner;
        bdTexture.Node.LocalPosition = RDSprite.Node.LocalPosition + MarkFromCorner;
        var origin = bgSprite.Node.LocalPosition;
        // Takes a centre and a size. A ground at (-200, 360) of 400 by 720 is clipped around (0,
        // 0) to 400 by 709.
        panel.BaseClipRegion = new Vector4(origin.X + width / 2f, origin.Y - height / 2f, width, height - ClipShort);
        // Counts from where the button stands, so a second Lay would shift it further; PlaceHead
        // leaves X alone and can be repeated.
        Close.Node.QXSetX(Close.Node.LocalPosition.X - Margin);
        (texture.Width, texture.Height) = (PictureSize, PictureSize);
        PlaceHead();
        MoveVec = Close.Node.LocalPosition;
        EffectSP.Node.LocalPosition = texture.Node.LocalPosition;
    }

    private Sprite Put(Sprite piece, int right, int down)
    {
        // Y grows upwards, hence the minus before the distance down.
        piece.Node.LocalPosition = bgSprite.Node.LocalPosition + new Vector3(right, -down, 0);
        return piece;
    }

    private void PlaceHead()
    {
        Close.Node.QXSetY(bgSprite.Node.LocalPosition.Y - Margin);
        texture.Node.LocalPosition = Close.Node.LocalPosition - new Vector3(Close.Width + PictureFromClose, 0, 0);
    }
}
