namespace Lantern;

/// <summary>Somebody who wishes to join the guild.</summary>
public sealed partial class applyPlayerItemView : Component
{
    public GuildMember? info;

    public long GetRoleId() => info?.mRoldId ?? 0;

    public void SetInfo(GuildMember member)
    {
        // Who has his answer goes. One press too many would answer whoever takes his place.
        if (info is not null && info.mRoldId != member.mRoldId) readFirst.Begin();
        info = member;
        head.Show(member.mHeadId, member.mSex, member.mJob, member.mHeadBgId);
        name_lbl.Text = member.mShortName;
        icon_spr.SpriteName = GuildMember.GetJobSprName(member.mJob);
        (lv_lbl.Text, power_lbl.Text) = ($"{member.mLevel}", $"{member.mPower}");
    }

    /// <summary>Every other row stands out.</summary>
    public void SetBg(int index) => bg_spr.Alpha = index % 2 == 1 ? 1 : 0.02f;

    public void Pass_Click() => Host.Accept(GetRoleId());

    public void Refuse_Click() => Host.Refuse(GetRoleId());

    private ApplyJoinGuildPanelView Host => Node.GetAbove<ApplyJoinGuildPanelView>()!;

    private void SureClick()
    {
        Pass_Click();
        Global.OpenCloseSound();
    }

    private void RefuseClick()
    {
        Refuse_Click();
        Global.OpenCloseSound();
    }
}
