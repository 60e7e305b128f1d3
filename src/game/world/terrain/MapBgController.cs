/*
 * Two tiles lie end to end under one node, and a tween draws that node past the view.
 * InitMapTexture sets the picture, the sizes and the first leg; each call of MoveFinish then
 * carries the passed tile over the other and starts a new leg from where the node stands. It
 * relies on the stored sizes and direction, and on two tiles, as mCurIndex only swaps between 0
 * and 1. Disabling gives the picture back, so InitMapTexture must run again afterwards.
 */
using System.Numerics;

namespace Lantern;

/// <summary>For scripts: a picture that passes by for ever, as two tiles that overtake each other.</summary>
public sealed class MapBgController : Component
{
    private const float Enlarged = 2.5f;
    private const int TilePixels = 2048;
    private const int TileSeconds = 20;
    private const int Beyond = 400;
    private const int Sway = 300;
    private const int Behind = 2000;
    private const string Main = "_main";

    public TweenPosition? mSelfTP;
    public List<MeshRenderer> mMapTexList = [];

    /// <summary>The tile that moves on next.</summary>
    public int mCurIndex;

    /// <summary>0 sideways, else up.</summary>
    public int mMoveRot;
    public int mWidth;
    public int mHeight;
    public string mapBgPath = "";

    public void InitMapTexture(Texture tex, int rot, string path)
    {
        mMoveRot = rot;
        // Only the first tile's shared material gets the picture; the second shows it only if it
        // uses the same material.
        mMapTexList[0].SharedMaterial?.Values.Set(Main, tex);
        (mWidth, mHeight) = ((int)(tex.Width * Enlarged), (int)(tex.Height * Enlarged));
        if (mapBgPath.Length > 0) UITextureManager.Instance.ClearTexture(mapBgPath);
        mapBgPath = path;
        Global.SetLayer(Node, "Map");
        var upwards = rot != 0;
        // Sideways, a picture 2048 wide becomes 5120: the tiles stand at 1920 and 7040, and the
        // first leg ends at -5520.
        var first = upwards ? (mHeight - 720) / 2 : (mWidth - 1280) / 2;
        for (var i = 0; i < mMapTexList.Count; i++)
        {
            var tile = mMapTexList[i].Node;
            tile.LocalScale = new Vector3(mWidth, mHeight, 1);
            tile.LocalPosition = upwards ? new Vector3(0, first + i * mHeight, Behind) : new Vector3(first + i * mWidth, 0, Behind);
        }
        mCurIndex = 0;
        if (!mSelfTP) return;
        mSelfTP.Duration = TileSeconds * ((upwards ? mHeight : mWidth) / TilePixels);
        Go(upwards ? new Vector3(-Sway, 0, 0) : new Vector3(0, -Sway, 0),
            upwards ? new Vector3(Sway, -mHeight - Beyond, 0) : new Vector3(-mWidth - Beyond, Sway, 0));
    }

    /// <summary>A tile has passed: it joins in behind the other.</summary>
    public void MoveFinish()
    {
        var upwards = mMoveRot != 0;
        // Two lengths, not one, to get past the other tile: at a width of 5120 the first goes from
        // 1920 to 12160, behind the one at 7040.
        mMapTexList[mCurIndex].Node.LocalPosition += upwards ? new Vector3(0, 2 * mHeight, 0) : new Vector3(2 * mWidth, 0, 0);
        var from = Node.LocalPosition;
        // Read before the index swaps below. The first leg ended at +300, so tile 0 sends the node
        // back to -300, tile 1 to +300 again.
        var sway = mCurIndex == 0 ? -Sway : Sway;
        Go(from, upwards ? new Vector3(sway, from.Y - mHeight, 0) : new Vector3(from.X - mWidth, sway, 0));
        mCurIndex = 1 - mCurIndex;
    }

    public void ClearMapTexture()
    {
        // An empty path means that no picture is held, so a repeated call does not give one back
        // twice.
        if (mapBgPath.Length == 0) return;
        mMapTexList[0].SharedMaterial?.Values.RemoveTexture(Main);
        UITextureManager.Instance.ClearTexture(mapBgPath);
        mapBgPath = "";
    }

    protected override void OnDisable() => ClearMapTexture();

    private void Go(Vector3 from, Vector3 to)
    {
        if (!mSelfTP) return;
        (mSelfTP.From, mSelfTP.To) = (from, to);
        mSelfTP.ResetToBeginning();
        mSelfTP.PlayForward();
    }
}
