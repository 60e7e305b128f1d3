using System.Globalization;

namespace Lantern;

/// <summary>What a player is writing into an input: words, faces, and at most one thing and one general to show.</summary>
public sealed class ChatWriter(InputField input, int mostFaces)
{
    private const string RecentKey = "RU_BiaoQing";
    private const int MostRecent = 7;
    private const int General = 1;
    private const string PositionTarget = "event:local_goto_";

    /// <summary>Faces put in since the last line went out.</summary>
    private readonly List<string> selectBiaoQingName = [];

    /// <summary>The input as it went out last. On a slow line the player writes on before the echo is there.</summary>
    private string sent = "";

    private long listener;
    private ExpectedAnswer echo;

    public ChatSelection? Item { get; set; }

    public ChatSelection? Slave { get; set; }

    /// <summary>Of what was chosen last: the server shows that one.</summary>
    public int Position { get; set; } = ChatMarkUp.NoPosition;

    /// <summary>Newest first.</summary>
    public static string[] Recent => Preferences.GetString(RecentKey).Split('|', StringSplitOptions.RemoveEmptyEntries);

    public bool CheckIsMaxEmo() => ChatMarkUp.CountFaces(input.Value) > mostFaces;

    public void GetBiaoQingName(string token)
    {
        if (ChatMarkUp.CountFaces(input.Value) >= mostFaces) Global.Alert(Global.GetTip("ALERT_CHAT_EMOJI_NUM_LIMITED", mostFaces));
        else if (Append(token))
        {
            LoggerHelper.Debug("表情数据==表情名称==" + token);
            selectBiaoQingName.Add(token[1..^1]);
        }
    }

    /// <param name="record">Kind, name, id, quality and position, as the cells of the pickers post it.</param>
    public void GetBagOrZhanChongName(List<object> record)
    {
        if (record is not [int kind and (0 or General), var name, var id, var quality, var position, ..]) return;
        if ((kind == General ? Slave : Item) is { } before) input.Value = input.Value.Replace(before.Name, "");
        var chosen = new ChatSelection($"[{name}]", $"{id}".QXToInt(), $"{quality}".QXToInt(), $"{position}".QXToInt());
        if (kind == General) Slave = chosen;
        else Item = chosen;
        Position = chosen.Position;
        Append(chosen.Name);
    }

    /// <summary>The input with its links; null while just that is on its way. The server puts a key in place of their <c>%d</c>.</summary>
    /// <param name="to">A channel, or somebody who is whispered to.</param>
    public string? Compose(long to)
    {
        WriteOn();
        var (line, before) = (input.Value, echo.IsDue ? sent : "");
        if (line == before && to == listener) return null;
        // What follows one that is on its way is a line of its own.
        if (line.Length > before.Length && line.StartsWith(before, StringComparison.Ordinal)) line = line[before.Length..];
        (sent, listener) = (input.Value, to);
        echo.Expect();
        return Linked(Linked(line, Item), Slave);
    }

    public void Clear()
    {
        (Item, Slave, Position, sent) = (null, null, ChatMarkUp.NoPosition, "");
        input.Value = "";
    }

    /// <summary>An own line has come back and leaves the input. What is being written beside it or after it stays.</summary>
    public void ClearAfter(string line)
    {
        if (line.Contains(PositionTarget) || line.Contains(ChatMarkUp.VoiceMark)) return;
        if (input.Value == sent) Clear();
        else if (input.Value.StartsWith(sent, StringComparison.Ordinal)) input.Value = input.Value[sent.Length..];
        sent = "";
    }

    /// <summary>A line has gone out: its faces are the recent ones now.</summary>
    public void Sent()
    {
        if (selectBiaoQingName.Count == 0) return;
        var recent = string.Join('|', selectBiaoQingName.Union(Recent).Take(MostRecent));
        LoggerHelper.Debug($"表情数据=={string.Join('|', selectBiaoQingName)}");
        LoggerHelper.Debug("表情数据==保存==" + recent);
        Preferences.SetString(RecentKey, recent);
        selectBiaoQingName.Clear();
    }

    /// <summary>A link that leads to where the player stands; none where that must not be told.</summary>
    public static string? PositionLink(NewChatType channel)
    {
        if (!Global.CurrentMapChatTypeIsCanSendPos((int)channel) || DisplayMap.mTarget.OrNull() is not { } player)
        {
            Global.Alert(channel == NewChatType.Social ? "Social_SendPosTip" : "MainChat_SendPosTip", true);
            return null;
        }
        var (map, place) = (My.Session.mMap, player.Node.LocalPosition);
        var country = JsonDB.Get_country_baseDB(Global.MapRow?._county ?? 0)?._name;
        var words = Global.GetTip("CHAT_POSITION", country is null ? map.mName : $"{country}-{map.mName}", (int)place.X, (int)place.Z);
        return string.Create(CultureInfo.InvariantCulture, $"[url={PositionTarget}{map.mMap_ID}_{place.X}_{place.Z}_1_103]{words}[/url]");
    }

    /// <summary>After a button, too, the next letters belong to the line and are no keys of the game.</summary>
    private void WriteOn() => input.IsSelected = true;

    /// <summary>Whole or not at all: half a face would be nonsense.</summary>
    private bool Append(string piece)
    {
        if (input.CharacterLimit > 0 && input.Value.Length + piece.Length > input.CharacterLimit)
        {
            Global.Alert("CHAT_LINE_FULL", true);
            return false;
        }
        input.Value += piece;
        WriteOn();
        return true;
    }

    private static string Linked(string text, ChatSelection? shown)
    {
        if (shown is null || text.IndexOf(shown.Name, StringComparison.Ordinal) is not (>= 0 and var at)) return text;
        var colour = ColorFormatHelper.GetHexColorByQuality(shown.Quality, false, false);
        return $"{text[..at]}[url=event:local_goodsTips_{shown.Id}_%d]{colour}{shown.Name}[-][/url]{text[(at + shown.Name.Length)..]}";
    }
}
