using Lantern;

namespace LogicLibrary;

/// <summary>Answers the events of the first mail panel.</summary>
public sealed partial class EmailPanelLogic : HostedLogic<EmailPanelData>
{
    private const int All = -1;

    public EmailPanelLogic() : base(EmailPanelData.Events)
    {
        Hear("Start", _ => View!.Begin());
        Hear("DeleteEmail_Msg", _ => View!.DeleteShown());
        Hear("DeleteAllEmail_Msg", _ => My.Session.DeletEmail(All));
        Hear("GetAll_FuJian", _ => My.Session.GetMailItem(All));
        Hear("Get_FuJian", _ => My.Session.GetMailItem(View!.mNowEmail_Index));
        Hear("ShowFuJian", param => View!.Fill(param));
        Hear("ShowData", param => View!.Write(param));
        Begin();
    }

    public EmailPanelData? DataClass => View;

    public void Process_INTER_NOTIFY_MAIL(object? letters) => View.OrNull()?.LoadEmail(letters);
}
