using System.Collections;

namespace Lantern;

/// <summary>Keeps him alive.</summary>
public partial class HookController
{
    private const float LifeCheck = 1.2f;

    // Potions in the order in which they are taken

    public static readonly List<int> AllHPItemID = [10042, 10057, 10056, 10046, 10045];
    public static readonly List<int> AllMPItemID = [10042, 10057, 10056, 10052, 10051];

    public int UseHPItemID;
    public int UseMPItemID;

    /// <summary>His life was looked at in this frame.</summary>
    public bool mStartToCheckHPMP;
    public float mStartToCheckHPMPTime;

    public void FindDefaultHp() => UseHPItemID = FirstHeld(AllHPItemID) ?? UseHPItemID;

    public void FindDefaultMp() => UseMPItemID = FirstHeld(AllMPItemID) ?? UseMPItemID;

    public void CheckHPMPItem()
    {
        if (!IsHeld(UseHPItemID)) UseHPItemID = FirstHeld(AllHPItemID) ?? 0;
        if (!IsHeld(UseMPItemID)) UseMPItemID = FirstHeld(AllMPItemID) ?? 0;
    }

    /// <summary>As soon as his things are known.</summary>
    public IEnumerator SetDefaultHPMP(float wait)
    {
        if (wait > 0) yield return Wait.Seconds(wait);
        while (!DisplayMap.mTarget || Own is null || InterClient.mItemDesp2.Count == 0) yield return Wait.Seconds(1);
        FindDefaultHp();
        FindDefaultMp();
    }

    private static int? FirstHeld(List<int> kinds) => kinds.Where(IsHeld).Select(kind => (int?)kind).FirstOrDefault();

    private static bool IsHeld(int kind) => kind != 0 && ItemUtil.CountItemNumber(kind) > 0;

    private void OnItemChange(ItemChange change)
    {
        if (Global.mInterClient is { Destroyed: false, isEnterGameOver: true } && InterItemDef.IsBagPos(change.position)) CheckHPMPItem();
    }

    private void CheckLife(Player3DMain player, InterCharacter own)
    {
        mStartToCheckHPMP = false;
        if (own.escortCarStatus == CartStatus.Driving || own.mHp <= 0 || player.IsState(Player3DAnimator.STATE_DIE_TAG)) return;
        mStartToCheckHPMPTime += Clock.RealDelta;
        if (mStartToCheckHPMPTime < LifeCheck) return;
        mStartToCheckHPMPTime = 0;
        mStartToCheckHPMP = true;
        var rests = LittleChatPanelData.Instance.OrNull()?.MedicineCDTime > 0;
        if (Setting3DStatic.autoEatHP && !rests && Setting3DStatic.hpPer * own.mMaxHp > own.mHp) itemUser.AutoUseQuickHpItem();
    }
}
