using System.Globalization;
using System.Text.RegularExpressions;
using DataLibrary;

namespace Lantern;

/// <summary>Red packets, flowers, proposals and weddings, lost rewards, calls of the guild.</summary>
public sealed partial class MainPanelIconNotify
{
    private const string ProposalTime = "proposalTime";
    private const string TimeFormat = "yyyy-MM-dd HH:mm:ss";
    private const int Refused = 0;

    private FlowerSystem.S_C_InformReceIcon? flower;
    private MarrySystem.ProposeInfo? proposal;
    private bool ownProposal;
    private DelayedCall? proposeCo;
    private DelayedCall? marryWeddingNotifyCoroutine;

    [GeneratedRegex(@"\[url=event:redpacket_(\d+)_(\d+)\]", RegexOptions.IgnoreCase)]
    private static partial Regex PacketLink { get; }

    /// <summary>0 when the line of chat has none.</summary>
    public static int GetPackID(string line) =>
        PacketLink.Match(line) is { Success: true } link && int.TryParse(link.Groups[1].Value, out var packet) ? packet : 0;

    public void WorldRedPack_Click() => OpenPackets(0);

    public void RedPack_Click() => OpenPackets(1);

    public void ActivityRedPack_Click() => OpenPackets(3);

    public void SystemActiRedPack_Click() => OpenPackets(4);

    /// <summary>For scripts.</summary>
    public void CountryRedPacket_Click() => OpenPackets(5);

    /// <summary>A line of any channel may have a packet in it.</summary>
    public void ProcessWorldChat(object? line)
    {
        if (GetPackID(BusParam.Get<string>(line, "msg") ?? "") > 0) Show(WorldRedPacket, true);
    }

    public void FreshActivityRedPack(bool show) => Show(ActivityRedPacket, show);

    public void FreshSystemActiRedPack(bool show) => Show(SystemActiRedPacket, show);

    public void OpenFlowerNotifyClick() => Open(mFlowerNotify, () => UIManager.OpenPanel("flowersystemgetpanel", flower));

    public void OpenMarryProposeNotifyClick() =>
        UIManager.OpenPanel("marryproposenotifypanel", new Dictionary<string, object?> { ["IsMain"] = ownProposal, ["Info"] = proposal });

    /// <summary>A proposal that has been answered is not refused afterwards.</summary>
    public void UpdateMarryProposeNotifyIconStatus(bool show)
    {
        Show(mMarryProposeNotify, show);
        if (!show) proposeCo?.Cancel();
    }

    public void OpenMarryWeddingNotifyClick() => UIManager.OpenPanel("marryweddingnotifypanel");

    public void OnClickResLookingBtnClick() => SystemOpenUtil.OpenPanel(1194);

    public void OnClickGuildCallTip(string item)
    {
        var calls = ModelManager.Instance.Get<SummonPanelViewData>().GetPanelDatas;
        if (calls.TryGetValue(item.QXToInt(), out var call)) UIManager.OpenPanel("summongetpanel", call);
    }

    private static void OpenPackets(int kind)
    {
        Global.OpenCloseSound();
        UIManager.GetInstance().Open("redpacketrecordpanel", kind, 1000);
    }

    private void ListenForServer()
    {
        this.Listen<object?>(InterProtocol.cNotifyGuildChat, ProcessWorldChat);
        this.Listen<object?>(InterProtocol.cResGuildChat, ProcessWorldChat);
        this.Listen<object?>(InterProtocol.cNotifyCountryChat, ProcessWorldChat);
        this.Listen<object?>(InterProtocol.cResCountryChat, ProcessWorldChat);
        this.ListenRecord<RedPacket.Msg_S2C_RedPacket_Have>(48, 6, packets => Show(WorldRedPacket, packets.nNum > 0));
        this.ListenRecord<FlowerSystem.S_C_InformReceIcon>(99, 4, received =>
        {
            flower = received;
            Show(mFlowerNotify, true);
        });
        this.ListenRecord<MarrySystem.S_C_RecPropose>(102, 3, asked => Propose(asked.RecInfo, false));
        this.ListenRecord<MarrySystem.S_C_SendProposeInfo>(102, 15, asked => Propose(asked.RecInfo, true));
        this.Listen<object?>(InterProtocol.cResCommonLuaMsg, message =>
        {
            var answered = BusParam.Get<int>(message, "windowid") == 102 && BusParam.Get<int>(message, "talkid") == 16;
            if (answered) UpdateMarryProposeNotifyIconStatus(false);
        });
        this.Listen<bool>(LocalMsgType.UPDATE_MARRY_PROPOSE_NOTIFY, UpdateMarryProposeNotifyIconStatus);
        this.ListenRecord<MarrySystem.S_C_Ntfy_DisWeddingIcon>(102, 5, wedding =>
            WaitForCloseMarryWeddingNotifyIcon(wedding.nWeddingCountdown));
        this.ListenRecord<ResourceRecover.S_C_ShowIcon>(2041, 1, SettingResLookingIconState);
        this.ListenRecord<Summon.S_C_Ntfy_DisSummonIcon>(2042, 5, call => SettingGuildCallTipBtnState(call.nButtonCountDown));
        this.Listen(LocalMsgType.BACKLOGIN, OnBackLogin);
        this.Listen(LocalMsgType.BACKSELECTCHAR, OnBackLogin);
    }

    /// <summary>Whoever does not answer in time has said no.</summary>
    private void Propose(MarrySystem.ProposeInfo? info, bool own)
    {
        (proposal, ownProposal) = (info, own);
        Preferences.SetString(ProposalTime, Clock.Wall.GetLocalNow().ToString(TimeFormat, CultureInfo.InvariantCulture));
        Show(mMarryProposeNotify, true);
        proposeCo?.Cancel();
        if (info is not { nCountDown: > 0 }) return;
        proposeCo = After(info.nCountDown, () => RefuseCountDown(own, info.PlayerInfo?.strRoleID ?? ""));
    }

    private static void RefuseCountDown(bool isMain, string roleId)
    {
        Preferences.DeleteKey(ProposalTime);
        if (isMain) ToServer.marrySystem.CancelOwnProposal();
        else ToServer.marrySystem.AnswerProposal(new() { strTargetRoleID = roleId, nResult = Refused });
    }

    private void WaitForCloseMarryWeddingNotifyIcon(int closeTime)
    {
        marryWeddingNotifyCoroutine?.Cancel();
        Show(mMarryWeddingNotify, closeTime > 0);
        if (closeTime > 0) marryWeddingNotifyCoroutine = After(closeTime, () => Show(mMarryWeddingNotify, false));
    }

    private void OnBackLogin() => marryWeddingNotifyCoroutine?.Cancel();

    private void SettingResLookingIconState(ResourceRecover.S_C_ShowIcon lost) => Show(mResLookingBtn, lost.bShow);

    private void SettingGuildCallTipBtnState(Summon.SummonCountDown? call)
    {
        var icon = call?.nItemId switch
        {
            2058 => mGuildCallTipBtn1,
            2057 => mGuildCallTipBtn2,
            2056 => mGuildCallTipBtn3,
            2061 => mGuildCallTipBtn4,
            _ => null,
        };
        if (!icon) return;
        Show(icon, call!.nCountDown > 0);
        if (icon.Find("time") is { } time && time.Get<Label>() is { } label)
        {
            Countdown.Start(label, call.nCountDown, () => Show(icon, false), seconds => Global.GetTip("GuildCallTipTimer_Tip", seconds));
        }
    }
}
