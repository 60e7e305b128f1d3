using Lantern;

namespace LogicLibrary;

/// <summary>Answers the events of one letter in the first mail panel.</summary>
public sealed partial class EmailItemLogic : HostedLogic<EmailItemData>
{
    public EmailItemLogic() : base(EmailItemData.Events)
    {
        Hear("SetData", param =>
        {
            if (BusParam.Get<IMailPanel>(param, "target") is not { } panel || BusParam.Get<EmailData>(param, "email") is not { } letter) return;
            View!.Fill(panel, letter, BusParam.Get<string>(param, "title") ?? "");
        });
        Hear("ShowInitData", _ => View!.Refresh());
        Hear("Select_Click", _ => View!.Select());
        Begin();
    }

    public EmailItemData? DataClass => View;
}
