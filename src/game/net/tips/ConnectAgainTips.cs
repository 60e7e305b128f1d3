namespace Lantern;

/// <summary>The painted ground of the screen that asks to connect again.</summary>
public partial class ConnectAgainTips : Component
{
    protected override void OnFirstFrame()
    {
        if (mLoadBg) Backgrounds.Load("login_bj", mLoadBg, _ => Backgrounds.Cover(mLoadBg));
        if (!BlackBG || !Global.mRTAnchor) return;
        // The corner stands at half the width and half the height of the screen.
        var corner = Global.mRTAnchor.Node.LocalPosition;
        BlackBG.LocalScale = new(2 * corner.X, 2 * corner.Y, 1);
    }
}
