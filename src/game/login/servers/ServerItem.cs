namespace Lantern;

/// <summary>A game server that one can choose.</summary>
public sealed class ServerItem
{
    public int id;
    public int show_id;
    public string name = "";

    /// <summary>Seconds since 1970.</summary>
    public long open_time;

    /// <summary>4 hidden and closed, 5 closed; the rest says how busy it is.</summary>
    public int flag;
    public string ip = "";
    public int port;

    /// <summary>Above 0: accounts without a character can't make one here.</summary>
    public int role_limit;

    /// <summary>The server that it shares with others.</summary>
    public int cross_id;
    public string cross_ip = "";
    public int cross_port;
    public int serverIssGuanMing;
    public int showIsEffect;
}

/// <summary>The servers of one platform.</summary>
public sealed class ServerInfo
{
    public string plat_id = "";
    public string plat_name = "";

    /// <summary>Where the player was last.</summary>
    public int last_server;
    public long server_time;
    public ServerItem[] server_list = [];
}

/// <summary>A page of the server list: all servers from one number to another.</summary>
public sealed class ServerPageData
{
    public string pageName = "";
    public int startId;
    public int endId;
    public List<ServerItem> serverList = [];
}
