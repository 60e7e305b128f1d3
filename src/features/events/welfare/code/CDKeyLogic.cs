using Lantern;

namespace LogicLibrary;

/// <summary>Hands a gift code over. A floating tip tells how it went.</summary>
public sealed class CDKeyLogic
{
    private readonly HostMessages<CDKeyData> host = new("CDKey");

    public CDKeyLogic()
    {
        host.Hear("Start", _ => (CDKey!.mInput.Value, CDKey.mInput.DefaultText) = ("", Global.GetTip("C_K_input_num")));
        host.Hear("Button_Click", _ =>
        {
            Global.OpenCloseSound();
            if (CDKey!.mInput.Value.Length == 0) Global.Alert("C_K_input_num", true);
            else ConnectPHP();
        });
    }

    public CDKeyData? CDKey => host.Host;

    /// <summary>From the first <paramref name="start"/> to the last <paramref name="end"/>, of which it keeps one character.</summary>
    public static string GetJsonText(string src, string start, string end)
    {
        var (from, to) = (src.IndexOf(start, StringComparison.Ordinal), src.LastIndexOf(end, StringComparison.Ordinal));
        return from < 0 || to < from ? "" : src[from..Math.Min(src.Length, to + 1)];
    }

    public void ConnectPHP()
    {
        if (CDKey is { } page) Redeem(page.mInput.Value.Trim());
    }

    internal static void Redeem(string code)
    {
        if (Global.IsInCrossServer()) Global.Alert("CDK_L_10685", true);
        else GameSdkManager.instance.GetGiftBag(code);
    }
}
