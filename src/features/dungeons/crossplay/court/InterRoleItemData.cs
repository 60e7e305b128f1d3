using LogicLibrary;

namespace Lantern;

/// <summary>A guard of the fortress. What happens to it goes over the bus, to the logic that was made with it.</summary>
public sealed partial class InterRoleItemData : QXBaseData
{
    public Label mName = null!, mPower = null!, mExp = null!, Button_label = null!;
    public Sprite mSlider = null!, Button_sprite = null!;
    public Node mRole = null!, modeParent = null!, di = null!, mShuXingPanel = null!;

    /// <summary>For scripts, which know what a guard can do.</summary>
    public Label mGongJi = null!, mMingZhong = null!, mShanBi = null!, mBaoJi = null!;

    public Label mFangYu = null!, mShengMing = null!, mRenXing = null!;

    public bool isShowShuXing;
    public string mIndex = "";

    public void GetJsonData(cross_play_guardDB json, int level, int exp)
    {
        var guard = new Dictionary<string, object?> { ["this"] = this, ["json"] = json, ["level"] = level, ["exp"] = exp };
        MsgDispatch.SendMsg("InterRoleItemData_GetJsonData", guard, true);
    }

    public void ShowShuXing()
    {
        Global.OpenCloseSound();
        Tell("InterRoleItemData_ShowShuXing");
    }

    public void Buy() => Tell("InterRoleItemData_Buy");

    protected override void OnCreate()
    {
        LoadLogic(nameof(InterRoleItemLogic));
        Tell("InterRoleItemData_Awake");
    }

    protected override void OnDestroy() => Tell("InterRoleItemData_OnDestroy");

    private void Tell(string what) => MsgDispatch.SendMsg(what, this, true);
}
