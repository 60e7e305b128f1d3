/*
 * Keeps each character's questions in HelpQuestions and serves them over the web. Take checks and
 * stores a new one; Show lists them, deletes one or gives the contact text, as the end of the path
 * asks. No reply is ever stored: Describe works out status and reply from the question's age at
 * each reading, so nothing has to run when the wait is over.
 */
using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using static Lantern.Practice.WebPaths;

namespace Lantern.Practice;

/// <summary>The customer service: keeps what players write, and answers after half a minute.</summary>
public sealed class Helpdesk : Service
{
    private const int AnswerTime = 30, MostQuestions = 50, LongestTitle = 40, LongestText = 300;
    private const int Waiting = 1, Answered = 2, Refused = -1;

    /// <summary>One that is answered, and one that still waits.</summary>
    protected internal override void Furnish(Player player)
    {
        // A day in seconds, far more than AnswerTime, so the first sample reads as answered at
        // once while the second turns 30 seconds after it was made.
        const int Yesterday = 86400;
        player.Keep<HelpQuestions>().All =
        [
            Ask(Starter.Say("HELP_SAMPLE_TITLE_1"), Starter.Say("HELP_SAMPLE_TEXT_1"), 1, World.Seconds - Yesterday),
            Ask(Starter.Say("HELP_SAMPLE_TITLE_2"), Starter.Say("HELP_SAMPLE_TEXT_2"), 2, World.Seconds),
        ];
    }

    [Web("gm_report", Told = "gm_report_url")]
    private WebAnswer Take(WebCall call)
    {
        var query = Queries.Read(call.Query);
        // Both fields come as Base64. Plain makes anything else empty, and the length test below
        // refuses empty text with the same message as text that is too long.
        var (title, text) = (Plain(query["issue_subject"]), Plain(query["issue_content"]));
        if (Writer(query) is not { } player) return Refuse("HELP_NOBODY");
        if (title.Length is 0 or > LongestTitle || text.Length is 0 or > LongestText) return Refuse("HELP_TOO_LONG");
        var questions = player.Keep<HelpQuestions>().All;
        // The samples from Furnish count too, and deleting a question makes room again.
        if (questions.Count >= MostQuestions) return Refuse("HELP_TOO_MANY", MostQuestions);
        // A type of 0 becomes 1 and 9 becomes 4, which keeps the key that Describe builds within
        // HELP_REPLY_1 to HELP_REPLY_4.
        var question = Ask(title, text, Math.Clamp(Parse.Number(query["issue_type"]), 1, 4), World.Seconds);
        questions.Add(question);
        return Json(new { status = Waiting, msg = "", data = new { id = question.Id } });
    }

    /// <summary>Its address ends in a stroke, since clients put the name of what they want behind it.</summary>
    [Web("gm/", Told = "gm_issue_url")]
    private WebAnswer Show(WebCall call)
    {
        var query = Queries.Read(call.Query);
        // For "gm_issue" the data is a string that itself holds JSON, so the reader has to parse
        // twice. When Writer finds nobody, that string is an empty list and not an error.
        return call.Path.Split('/')[^1] switch
        {
            "gm_issue" => Json(new { data = JsonSerializer.Serialize(Writer(query)?.Keep<HelpQuestions>().All.Select(Describe) ?? []) }),
            "gm_issue_del" => Json(new { msg = Delete(query["id"]) ? "gone" : "unknown" }),
            "gm_link" => Json(new { data = new { info = Starter.Say("HELP_CONTACT") } }),
            _ => new WebAnswer(404, []),
        };
    }

    /// <summary>Who knows the number may delete the question, so nobody must guess it.</summary>
    private static HelpQuestion Ask(string title, string text, int type, int asked) =>
        new() { Id = RandomNumberGenerator.GetHexString(24, lowercase: true), Title = title, Text = text, Type = type, Asked = asked };

    /// <summary>
    /// Gives null unless role_id is a number that reaches a character, not a company, whose account
    /// equals user_id. Where tickets are needed, sign must also be one held for that account.
    /// </summary>
    private Player? Writer(Queries query)
    {
        if (!long.TryParse(query["role_id"], out var id) || World.Reach(id) is not { IsCompany: false } player) return null;
        if (player.Role.Account != query["user_id"]) return null;
        var isHimself = !World.Tickets.Needed || World.Tickets.Holds(player.Role.Account, query["sign"]);
        return isHimself ? player : null;
    }

    private object Describe(HelpQuestion question)
    {
        // A question asked at second 1000 waits through 1029 and is answered from 1030 on.
        var answered = World.Seconds >= question.Asked + AnswerTime;
        return new
        {
            id = question.Id, title = question.Title, content = question.Text, type = question.Type, time = question.Asked,
            status = answered ? Answered : Waiting, reply = answered ? Starter.Say("HELP_REPLY_" + question.Type) : "",
        };
    }

    /// <summary>
    /// Any stops at the first character whose list lost a question; an unknown id runs through them
    /// all and gives false.
    /// </summary>
    private bool Delete(string id) => World.Characters.All()
        .Where(role => role.Kept.Has<HelpQuestions>())
        .Any(role => role.Keep<HelpQuestions>().All.RemoveAll(question => question.Id == id) > 0);

    private static WebAnswer Refuse(string word, params object[] values) => Json(new { status = Refused, msg = Starter.Say(word, values) });

    /// <summary>
    /// IsValid has to come first, because FromBase64String throws on malformed text.
    /// </summary>
    private static string Plain(string text) => Base64.IsValid(text) ? Encoding.UTF8.GetString(Convert.FromBase64String(text)).Trim() : "";

    public sealed class HelpQuestions
    {
        public List<HelpQuestion> All { get; set; } = [];
    }

    public sealed class HelpQuestion
    {
        public string Id { get; set; } = "";

        public string Title { get; set; } = "";

        public string Text { get; set; } = "";

        public int Type { get; set; }

        /// <summary>
        /// In the seconds of World.Seconds; both the wait for an answer and the time shown to the
        /// client come from it.
        /// </summary>
        public int Asked { get; set; }
    }
}
