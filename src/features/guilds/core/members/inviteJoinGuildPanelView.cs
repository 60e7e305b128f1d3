using DataLibrary;
using guildpack;

namespace Lantern;

/// <summary>Guilds that have invited the player.</summary>
public sealed partial class inviteJoinGuildPanelView : CustomBehavior
{
    private const int Width = 940, Height = 480;

    /// <summary>It closes when nobody waits for an answer.</summary>
    public override void Init(object? param)
    {
        if (param is not S_C_UpdateInviteJoinGuildData { list.Count: > 0 } news) OnClickClose();
        else Rows.Fill<inviteItemView, InviteJoinGuildNode>(item_tf, inviteItem_pref, news.list, (row, invitation) => row.Init(invitation));
    }

    public void GuildStateChange()
    {
        SystemOpenUtil.OpenPanel(Functions.Guild);
        OnClickClose();
    }

    public void OnClickClose() => UIManager.GetInstance().Close("invitejoinguildpanel");

    protected override void OnCreate()
    {
        PopupFrame.Show(bg_tf, Global.GetTip("T_I_L_11056"), OnClickClose, Width, Height);
        this.Listen<object?>(GuildSystemViewData.JoinGuildBtnChange, Init);
        this.Listen(InterProtocol.cNotGuildStateChange, GuildStateChange);
    }
}

public sealed partial class inviteItemView : Component
{
    private const int Accepts = 1, Refuses = 2;

    public string guildName = "";

    public void Init(InviteJoinGuildNode invitation)
    {
        // One press too many would refuse the next guild as well.
        if (guildName.Length > 0 && guildName != invitation.sGuildName) readFirst.Begin();
        guildName = invitation.sGuildName ?? "";
        var (by, guild) = (StringHelper.GetShortName(invitation.sName) ?? "", StringHelper.GetShortName(guildName) ?? "");
        text_lbl.Text = Global.GetTip("Invite_join_guild", by, guild);
    }

    private void SureClick() => Answer(Accepts);

    private void RefuseClick() => Answer(Refuses);

    private void Answer(int flag)
    {
        Global.OpenCloseSound();
        ModelManager.Instance.Get<GuildSystemViewData>().Send_InviteResult(flag, guildName);
    }
}
