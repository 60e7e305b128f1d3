/*
 * Ties the older panel's messages to handlers inherited from ServiceDesk, through one HostMessages
 * made with the panel's type name. Each word heard must equal the one the panel posts; only Start
 * drops its payload.
 */
using Lantern;

namespace LogicLibrary;

/// <summary>Serves the one panel that made it, until that is closed.</summary>
public sealed class CustomerServicePanelLogic : ServiceDesk
{
    private readonly HostMessages<CustomerServicePanelData> host;

    public CustomerServicePanelLogic()
    {
        host = new("CustomerServicePanelData", Serve);
        host.Hear("Start", _ => InitShowInfo());
        host.Hear("ShowContent", ShowContent);
        host.Hear("SendEmail_Click", SendEmail_Click);
        host.Hear("SeleteButton", SeleteButton);
        host.Hear("DeleteOrCuiButton", DeleteOrCuiButton);
        host.Hear("SeleteType", SeleteType);
    }

    public CustomerServicePanelData? DataClass => host.Host;
}
