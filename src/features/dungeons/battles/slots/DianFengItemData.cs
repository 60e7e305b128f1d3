using PeakednessFight;

namespace Lantern;

/// <summary>For scripts: the place of a player in the peak fight, and later his head and name.</summary>
public sealed partial class DianFengItemData : Component
{
    public Label mName = null!;
    public Sprite mTitle = null!, mTouXiang = null!;
    public int mjob, mType;
    public DianFengPanelData? mTarget;
    public Dictionary<int, string> headDic = RoleSlot.Heads();

    public void SetData(DianFengPanelData? target, int type)
    {
        (mTarget, mType) = (target, type);
        mTouXiang.Node.SetActive(false);
        mName.Node.SetActive(false);
        mTitle.Node.SetActive(true);
    }

    public void GetServerData(sSignUpPlayerInfo? PlayerInfo)
    {
        if (PlayerInfo is null) return;
        mjob = PlayerInfo.nJob;
        if (headDic.TryGetValue(mjob, out var head))
        {
            mTouXiang.Node.SetActive(true);
            mTouXiang.SpriteName = RoleSlot.Head(head, mType);
        }
        mTouXiang.MakePixelPerfect();
        mTitle.Node.SetActive(false);
        StopRoutines();
        mName.Node.SetActive(true);
        mName.Text = StringHelper.GetShortName(PlayerInfo.strName) ?? "";
    }
}
