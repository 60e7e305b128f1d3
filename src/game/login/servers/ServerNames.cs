namespace Lantern;

/// <summary>Servers as players know them: a number and a name.</summary>
public static class ServerNames
{
    public static string Line(ServerItem server) => $"{Number(server)} {server.name}".Trim();

    /// <summary>One branch counts by its own numbers.</summary>
    public static string Number(ServerItem server)
    {
        var word = Global.GetTip("N_L_L_10835");
        return Global.IsVietnam() ? word + Global.GetServerAreaChange(server.id) : server.show_id + word;
    }
}

/// <summary>The light beside a server: grey quiet, green lively, red under repair.</summary>
public static class ServerLight
{
    public static void SetState(Sprite light, int flag) => light.SpriteName = "img_dljm_fwqzt" + flag switch
    {
        >= 1 and <= 4 => 2,
        5 => 3,
        _ => 1,
    };
}
