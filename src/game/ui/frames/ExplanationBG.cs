using System.Numerics;

namespace Lantern;

/// <summary>A frame for explanations that stays on the screen, with an icon that may still be on its way.</summary>
public sealed class ExplanationBG : Component
{
    private const int IconSize = 90;

    public Label? Label;
    public int width;
    public int height;

    /// <summary>Its node stands at the upper left corner of the frame.</summary>
    public Sprite BgSprite = null!;
    public Sprite LTSprite = null!;
    public Sprite RTSprite = null!;
    public Sprite TSprite = null!;
    public Sprite mBG = null!;

    // How far it may reach.

    public Node DownAnchor = null!;
    public Node RightAnchor = null!;

    // The frame hangs in these, one in the other.

    public Node DatePanel = null!;
    public Node Panel = null!;
    public Node? mPanelObj;
    public Node? littlePanel;

    public bool isPosHander = true;
    public Panel? MaskPanel;
    public Node? OutButton;
    public TexturePicture? ItemIcon;
    public Node? ItemLoading;
    public int mTypeID;
    public string IconUrl = "";
    public Vector3 v3;

    public void Init()
    {
        (BgSprite.Width, BgSprite.Height) = (width, height);
        (mBG.Width, mBG.Height) = (width, (int)(height * 0.9f));
        var (x, y) = (BgSprite.Node.LocalPosition.X, BgSprite.Node.LocalPosition.Y);
        LTSprite.Node.QXSetXYZ(x, y, 0);
        RTSprite.Node.QXSetXYZ(x + width, y, 0);
        TSprite.Node.QXSetXYZ(x + width / 2, y, 0);
        if (OutButton) OutButton.QXSetXYZ(x + width - 38, y - 38, -4);
        if (ItemIcon)
        {
            ItemIcon.Node.QXSetXYZ(x + 76, y - 131, -5);
            (ItemIcon.Width, ItemIcon.Height) = (IconSize, IconSize);
        }
        if (MaskPanel) MaskPanel.BaseClipRegion = MaskPanel.BaseClipRegion with { W = height * 0.85f - 45 };
    }

    /// <summary>The icon has been loaded.</summary>
    public void ScaleHander(Texture? texture)
    {
        if (ItemIcon && texture is not null)
        {
            ItemIcon.MainTexture = texture;
            ItemIcon.Node.SetActive(true);
        }
        Init();
    }

    /// <summary>Moves it back onto the screen.</summary>
    public void posHander()
    {
        var corner = BgSprite.Node.LocalPosition + Panel.LocalPosition + DatePanel.LocalPosition;
        if (mPanelObj) corner += mPanelObj.LocalPosition;
        var right = corner.X + width + 183;
        if (right > RightAnchor.LocalPosition.X) DatePanel.QXSetX(DatePanel.LocalPosition.X - (right - RightAnchor.LocalPosition.X));

        var bottom = corner.Y - height + (littlePanel ? littlePanel.LocalPosition.Y : 0);
        var moved = littlePanel ? littlePanel : DatePanel;
        if (bottom < DownAnchor.LocalPosition.Y) moved.QXSetY(moved.LocalPosition.Y + DownAnchor.LocalPosition.Y * 1.1f - bottom);
    }

    protected override void OnUpdate()
    {
        if (!ItemIcon || !ItemLoading) return;
        ItemLoading.SetActive(ItemIcon.MainTexture is null);
        // A turn takes less than half a second.
        ItemLoading.LocalAngles += new Vector3(0, 0, -800 * Clock.RealDelta);
        ItemLoading.LocalPosition = ItemIcon.Node.LocalPosition;
    }
}
