using System.Numerics;

namespace Lantern;

/// <summary>For scripts: how far a tower of fifty floors has been climbed, between burning lamps.</summary>
public sealed partial class SpriteTower : CustomBehavior
{
    private const int Floors = 50, Width = 1136, Growth = 20;
    private const float FrameTime = 0.2f;
    private const int Frames = 6;

    public int mSrcid, mUpdateID;
    public List<Sprite> mFireList = [];
    public float mFireUpdateTime, mProcessWidth, mAddNum;

    /// <summary>The bar is growing.</summary>
    public bool mMoveProcessFlag;

    public override void Init(object? param) =>
        ShowSpriteTower((uint)BusParam.Get<int>(param, "srcid"), BusParam.Get<string>(param, "msg") ?? "");

    /// <param name="msg">Four fields between low lines: the third counts the floors, the fourth is a line of text.</param>
    public void ShowSpriteTower(uint srcid, string msg)
    {
        mSrcid = (int)srcid;
        var fields = msg.Split('?')[0].Split('_');
        mTongguanLabel.Text = fields.ElementAtOrDefault(2) ?? "";
        mSpriteLabel.Text = fields.ElementAtOrDefault(3) ?? "";
        var floors = mTongguanLabel.Text.QXToInt();
        mMoveProcessFlag = floors != 0;
        if (floors == 0) mFloorProcessPanel.BaseClipRegion = new Vector4(1, 0, 1, 60);
        (mProcessWidth, mAddNum) = ((float)Width * floors / Floors, (float)Growth * floors / Floors);
    }

    public static void ClosePublicPanel() => UIManager.GetInstance().Close("qxmenu");

    public void CloseSpriteTower() { }

    public void GotoTheFb() { }

    public void OtherClick() { }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnUpdate()
    {
        if (mMoveProcessFlag) Grow();
        if ((mFireUpdateTime += Clock.RealDelta) < FrameTime) return;
        mFireUpdateTime = 0;
        mUpdateID++;
        foreach (var fire in mFireList) fire.SpriteName = fire.SpriteName![..^1] + mUpdateID;
        if (mUpdateID == Frames) mUpdateID = 0;
    }

    private void Grow()
    {
        var region = mFloorProcessPanel.BaseClipRegion;
        mMoveProcessFlag = region.Z < mProcessWidth;
        if (!mMoveProcessFlag) return;
        mFloorProcessPanel.BaseClipRegion = region with { Z = region.Z + mAddNum };
        mProcessLine.LocalPosition = new Vector3((region.Z + mAddNum) * 0.5f - 5, 0, -1);
    }
}
