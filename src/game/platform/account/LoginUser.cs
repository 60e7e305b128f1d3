namespace Lantern;

/// <summary>The account, as the login service has confirmed it.</summary>
public sealed class LoginUser
{
    public string channelId = "";
    public string user_id = "";
    public int user_type;
    public string login_sign = "";
    public int login_time;

    // What this account's servers expect of the client.
    public string version = "";
    public string res_version = "";
}
