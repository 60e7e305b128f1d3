using System.Collections;

namespace Lantern;

public partial class ServiceDesk
{
    private const string SubmitForm =
        "zone_id={0}&server_id={1}&user_id={2}&role_id={3}&role_name={4}&role_level={5}&role_gold={6}&role_scene={7}"
        + "&issue_type={8}&issue_subject={9}&issue_content={10}&sign={11}";

    private string zone = "", server = "", account = "";
    private int listsAsked;
    private bool sending;

    private static string ListAddress => config.gmActIssueUrl + "?zone={0}&server={1}&user_id={2}&role_id={3}&sign={4}";

    /// <summary>Names and numbers of players are no secret, so the login shows whose questions these are.</summary>
    private static string Sign => Escaped(GameSdkManager.instance.login_user.login_sign);

    /// <summary>Who asks stays the same as long as the panel stands.</summary>
    public void InitShowInfo()
    {
        time = GetTimeStamp(true);
        zone = Escaped(GameSdkManager.instance.GetChannel());
        server = Escaped(DisplayMap.mServerId);
        account = Escaped(GameSdkManager.instance.GetUserDevID());
        ChooseFirst();
        Run(LoadListData(ListAddress));
        SendKefuContact();
        Parts.Inputs.Title.DefaultText = Global.GetTip("C_S_limit_tip1");
        Parts.Inputs.Text.DefaultText = Global.GetTip("C_S_limit_tip200");
    }

    public IEnumerator LoadListData(string url)
    {
        var asked = ++listsAsked;
        return Fetch(string.Format(url, zone, server, account, GameSdkManager.GetRoleID(), Sign), answer =>
        {
            if (asked == listsAsked) GetItemList(answer);
        });
    }

    public void SendKefuContact() => Run(GetContact(config.gmActIssueLinkUrl + "?zone={0}&server={1}"));

    public IEnumerator GetContact(string url) => Fetch(string.Format(url, zone, server), answer =>
    {
        if (QXJsonUtil.ObjectOf(answer)?["data"] is { } data) Parts.Contact.Text = QXJsonUtil.GetString(data, "info");
    });

    /// <summary>Sends a question. Only one that has arrived counts as sent.</summary>
    public IEnumerator LoadItemData(string data, string type, string title, string content)
    {
        var me = My.Character;
        var form = string.Format(
            data, zone, server, account,
            me.roleID, GameSdkManager.instance.GetRoleNameBase64(true, true), me.mLevel, me.mDiamond, Escaped(Global.GetMapID()),
            type, Base64.EncodeBase64(title, true, true), Base64.EncodeBase64(content, true, true), Sign);
        sending = true;
        try
        {
            var task = Fetch($"{config.gmReportUrl}?{form}", Arrived, () => Global.Alert(Global.GetTip("C_S_P_L_10719")));
            while (task.MoveNext()) yield return task.Current;
        }
        finally
        {
            sending = false;
        }

        void Arrived(string answer)
        {
            if (QXJsonUtil.ObjectOf(answer) is { } verdict && QXJsonUtil.GetInt(verdict, "status") == Refused)
            {
                Global.Alert(QXJsonUtil.GetString(verdict, "msg"));
                return;
            }
            (mNowTitle, mNowContent) = (title, content);
            Global.Alert(Global.GetTip("C_S_P_L_10718"));
            SeleteButton(new Dictionary<string, object> { ["this"] = panel, ["num"] = "1", ["isChanege"] = "1" });
        }
    }

    /// <summary>Deletes the question that is chosen now, whatever is chosen when the answer comes.</summary>
    public IEnumerator LoadItemData(string url)
    {
        var id = panel.mNowId;
        return Fetch(string.Format(url, Escaped(id)), answer => DeleteItem(answer.Trim(), id));
    }

    private static IEnumerator Fetch(string url, Action<string> answered, Action? failed = null)
    {
        var request = new WebRequest(url);
        try
        {
            request.Send();
            while (!request.Done) yield return null;
            if (request.HasNoError())
            {
                answered(request.Text);
                yield break;
            }
            // What follows holds the player's sign, and that opens his account.
            LoggerHelper.Error($"{request.Error}    url={url.Split('?')[0]}");
            failed?.Invoke();
        }
        finally
        {
            if (!request.Done) request.Abort();
        }
    }

    private static string Escaped(string text) => Uri.EscapeDataString(text);

    private void Run(IEnumerator task) => Parts.Owner.StartRoutine(task);
}
