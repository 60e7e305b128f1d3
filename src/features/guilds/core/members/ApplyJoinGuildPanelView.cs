using DataLibrary;

namespace Lantern;

/// <summary>Who wishes to join the guild. All members may read it; the buttons ask for a title.</summary>
public sealed partial class ApplyJoinGuildPanelView : CustomBehavior
{
    private const int Width = 802, Height = 540;

    public string mUnionName = "";

    /// <summary>The highest level first, then the greatest power.</summary>
    public List<GuildMember> memberInfos = [];

    private static GuildSystemViewData Hub => ModelManager.Instance.Get<GuildSystemViewData>();

    public override void Init(object? param)
    {
        if (hasPermission()) My.Session.GetGuildInfo(mUnionName, 0);
        My.Session.ListGuildMember(mUnionName, GuildSystemViewData.Applicants);
    }

    public void GetmUnionMember()
    {
        if (My.Session.mGuildList.GetValueOrDefault(mUnionName) is not { mEnteringMembers: { } waiting } guild) return;
        var members = waiting.Values.Select(entry => GuildMember.Of(entry, guild));
        memberInfos = [.. members.OrderByDescending(one => one.mLevel).ThenByDescending(one => one.mPower)];
        nobody_go.SetActive(memberInfos.Count == 0);
        Rows.Fill(item_tf, applyPlayerItem_pref, memberInfos, (cell, member, i) =>
        {
            var row = cell.Get<applyPlayerItemView>()!;
            row.SetInfo(member);
            row.SetBg(i);
        });
    }

    public static bool hasPermission() => GuildUtil.Rights is { _canApprovalJoin: 1 };

    public void Accept(long role)
    {
        if (!MayDecide()) return;
        Hub.Admit($"{role}");
        // Until the new list arrives: who is turned away with all others would be put out again.
        memberInfos.RemoveAll(member => member.mRoldId == role);
        AskAgain();
    }

    public void Refuse(long role)
    {
        if (!MayDecide()) return;
        Hub.TurnAway($"{role}");
        AskAgain(members: false);
    }

    /// <summary>As many as there is room for.</summary>
    public void OneKeyPass_Click()
    {
        if (!MayDecide()) return;
        var guild = My.Session.mGuildList.GetValueOrDefault(mUnionName);
        var room = guild is null ? memberInfos.Count : guild.Member_Max - guild.mMemberNumber;
        if (room < 1) return;
        foreach (var member in memberInfos.Take(room)) Hub.Admit($"{member.mRoldId}");
        memberInfos = [.. memberInfos.Skip(room)];
        AskAgain();
    }

    public void OncliClearList()
    {
        if (!MayDecide()) return;
        foreach (var member in memberInfos) Hub.TurnAway($"{member.mRoldId}");
        AskAgain(members: false);
    }

    public void OnClickClose() => UIManager.GetInstance().Close("applyjoinguildpanel");

    protected override void OnCreate()
    {
        PopupFrame.Show(bg_tf, Global.GetTip("GUILD_REQUESTS"), OnClickClose, Width, Height);
        mUnionName = My.Character.mGuildName;
        this.Listen(InterProtocol.cResListGuildMember, GetmUnionMember);
        // Perhaps somebody has just knocked.
        this.Listen(LocalMsgType.FRESH_RED_POINT, () => AskAgain(members: false));
    }

    private static bool MayDecide()
    {
        if (hasPermission()) return true;
        Global.Alert("mT_L_11047", true);
        return false;
    }

    private void AskAgain(bool members = true)
    {
        if (members)
        {
            // How much room is left. The answer is a new record of the guild, so the applicants come after it.
            My.Session.GetGuildInfo(mUnionName, 0);
            My.Session.ListGuildMember(mUnionName, GuildSystemViewData.AllMembers);
        }
        My.Session.ListGuildMember(mUnionName, GuildSystemViewData.Applicants);
    }

    private void SetClick() => UIManager.OpenPanel("guildjoinset");

    private void OneKeyClick()
    {
        OneKeyPass_Click();
        Global.OpenCloseSound();
    }

    private void ClearClick()
    {
        OncliClearList();
        Global.OpenCloseSound();
    }
}
