using Lantern;

namespace LogicLibrary;

/// <summary>Answers the events of one letter in the first mail panel.</summary>
public sealed partial class EmailItemLogic
{
    private readonly HostMessages<EmailItemData> host = new(EmailItemData.Events);

    public EmailItemLogic()
    {
        host.Hear("SetData", param =>
        {
            if (BusParam.Get<IMailPanel>(param, "target") is not { } panel) return;
            if (BusParam.Get<EmailData>(param, "email") is not { } letter) return;
            DataClass!.Fill(panel, letter, BusParam.Get<string>(param, "title") ?? "");
        });
        host.Hear("ShowInitData", _ => DataClass!.Refresh());
        host.Hear("Select_Click", _ => DataClass!.Select());
    }

    public EmailItemData? DataClass => host.Host;
}
