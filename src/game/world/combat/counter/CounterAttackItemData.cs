namespace Lantern;

public sealed partial class CounterAttackItemData : Component
{
    public const string Clicked = "CounterAttackItemData_ItemClick";

    public Counterattack.AttackerDataStu? mInfo { get; private set; }

    public void SetInfo(Counterattack.AttackerDataStu attacker)
    {
        mInfo = attacker;
        name_lbl.Text = StringHelper.GetShortName(attacker.sAttackerName) ?? "";
        headIconBg_spr.SpriteName = Global.GetPlayerHeadIconBgName(attacker.iHeadBackground);
        headIcon_spr.SpriteName = Global.GetPlayerHeadIconName(attacker.iHeadIcon, attacker.iGender, attacker.iJob, false);
        hp_spr.FillAmount = 0;
        FreshHp();
    }

    /// <summary>Stays as it is while he is out of sight.</summary>
    public void FreshHp()
    {
        if (mInfo is null || Global.mInterClient.OrNull()?.mMap.Ghost((uint)mInfo.iId) is not { } attacker) return;
        hp_spr.FillAmount = attacker.mDead >= 1 || attacker.mMaxHp < 1 ? 0 : (float)attacker.mHp / attacker.mMaxHp;
    }

    public void ItemClick()
    {
        Global.OpenCloseSound();
        MsgDispatch.SendMsg(Clicked, this);
    }
}
