using LogicLibrary;

namespace Lantern;

/// <summary>Leads to a page outside the game: waits for the address, opens it and is gone.</summary>
public sealed partial class ThirdPartSkipAddrPanelData : CustomBehavior
{
    public ThirdPartSkipAddrPanelLogic mLogic = null!;

    private IDisposable? listening;

    public override void Init(object? param)
    {
        AddListeners();
        mLogic.Request_ThirdPartSkipAddrInfo();
    }

    public void AddListeners() => listening ??= this.Listen<Misc.Msg_S_C_Third_Part_Skip_addr>(
        ThirdPartSkipAddrPanelLogic.UpdateThird_Part_Skip_addr, UpdateThirdPartSkipAddr);

    public void RemoveListeners()
    {
        listening?.Dispose();
        listening = null;
    }

    public void UpdateThirdPartSkipAddr(Misc.Msg_S_C_Third_Part_Skip_addr? param)
    {
        if (param is { addr: { } address } && IsOfTheWeb(address)) WebView.Open(address);
        Close();
    }

    protected override void OnCreate() => mLogic = ModelManager.Instance.Get<ThirdPartSkipAddrPanelLogic>();

    public void Close() => UIManager.GetInstance().Close("thirdpartskipaddrpanel");

    /// <summary>A server has no business with anything else on this machine.</summary>
    private static bool IsOfTheWeb(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var page) && page.Scheme is "http" or "https";
}
