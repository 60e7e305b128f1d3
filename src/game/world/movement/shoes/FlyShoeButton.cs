namespace Lantern;

/// <summary>Carries the player to the end of his road; free while his VIP time lasts.</summary>
public sealed partial class FlyShoeButton : Component
{
    private const int Shoes = 19067;
    private const int LastPlace = 48;
    private const int Hints = 3;
    private const int Effect = 406;
    private const float EffectSeconds = 0.5f;

    public static FlyShoeButton? Instance;

    private static InterCharacter? Me => Global.mInterClient.OrNull()?.mMainCharacter;

    public void ShowFlyButton()
    {
        if (Me is not { } me || !DisplayMap.mTarget || !DisplayMap.CouldUseFeiXie) return;
        mFlyShoeNum.Text = VIPData.VIPTIME >= 1 ? "VIP" : "x" + CountShoeNum();
        var key = me.mName + "FlyShoe";
        var seen = Preferences.GetInt(key);
        FirstThreeTips.SetActive(seen < Hints);
        if (seen < Hints) Preferences.SetInt(key, seen + 1);
        Node.SetActive(true);
    }

    public void HideFlyButton()
    {
        DisplayMap.mFlyToFight = false;
        Node.SetActive(false);
    }

    public int CountShoeNum()
    {
        if (Me is not { } me) return 0;
        lock (me.mItems)
        {
            var inBag = me.mItems.Where(item => item.Key is >= 0 and <= LastPlace).Select(item => item.Value);
            return inBag.Where(item => item.mTypeID == Shoes).Sum(item => item.mZipNum);
        }
    }

    public void Click_FlyButton()
    {
        Global.OpenCloseSound();
        if (VIPData.VIPTIME <= 0 && CountShoeNum() <= 0) MsgDispatch.SendMsg(LocalMsgType.BUYVIPPANEL, 2);
        else if (DisplayMap.mLastFindMap == Global.GetMapID()) Global.Alert(Global.GetTip("F_S_B_11439"));
        else if (DisplayMap.mTarget)
        {
            DisplayMap.mTarget.StopAutoGotoLogic();
            PlayFlyEffect();
            DisplayMap.mTarget.After(EffectSeconds, Fly);
        }
        HideFlyButton();
    }

    public void PlayFlyEffect()
    {
        if (DisplayMap.mTarget is not { Destroyed: false } player) return;
        MsgDispatch.SendMsg(LocalMsgType.PLAY_EFFECT, new Dictionary<string, object>
        {
            ["skill_name"] = "skill" + Effect, ["skill_type"] = Effect, ["resID"] = 0, ["local"] = true,
            ["ownerID"] = player.mParam, ["paramID"] = player.mParam,
            ["paramX"] = player.GetTransformX(), ["paramY"] = player.GetTransformZ(),
        });
        MsgDispatch.SendMsg(LocalMsgType.PLAY_SOUND, "fly", true);
    }

    public void Fly()
    {
        var (x, y) = (DisplayMap.mLastFindMapX, DisplayMap.mLastFindMapY);
        Global.mInterClient.OrNull()?.Fly(DisplayMap.mLastFindMap, x, y, 1, DisplayMap.mLastFindTargetName, 0);
        if (this) Node.Destroy();
    }

    protected override void OnCreate()
    {
        Instance = this;
        FirstThreeTips.SetActive(false);
    }
}
