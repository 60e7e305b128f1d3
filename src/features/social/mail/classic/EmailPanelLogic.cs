using Lantern;

namespace LogicLibrary;

/// <summary>Answers the events of the first mail panel.</summary>
public sealed partial class EmailPanelLogic
{
    private const int All = -1;

    private readonly HostMessages<EmailPanelData> host = new(EmailPanelData.Events);

    public EmailPanelLogic()
    {
        host.Hear("Start", _ => DataClass!.Begin());
        host.Hear("DeleteEmail_Msg", _ => DataClass!.DeleteShown());
        host.Hear("DeleteAllEmail_Msg", _ => My.Session.DeletEmail(All));
        host.Hear("GetAll_FuJian", _ => My.Session.GetMailItem(All));
        host.Hear("Get_FuJian", _ => My.Session.GetMailItem(DataClass!.mNowEmail_Index));
        host.Hear("ShowFuJian", param => DataClass!.Fill(param));
        host.Hear("ShowData", param => DataClass!.Write(param));
    }

    public EmailPanelData? DataClass => host.Host;

    public void Process_INTER_NOTIFY_MAIL(object? letters) => DataClass.OrNull()?.LoadEmail(letters);
}
