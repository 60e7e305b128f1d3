using Lantern.Engine;
using Lantern.Practice;
using Lantern.Tests.Practice;

namespace Lantern.Tests;

public sealed class HelpdeskTests
{
    [Fact]
    public void QuestionsAreForTheirWriterAlone()
    {
        var characters = new Characters(null);
        var role = new Visitor(Practising.Server(characters)).Enter("Lin").Player.Role;
        role.Keep<Helpdesk.HelpQuestions>().All.Add(new() { Id = "1", Title = "Between us" });
        var tickets = new Tickets(needed: true);
        var world = new World(new Starter(), characters, tickets, new Random(1), DateTimeOffset.UnixEpoch.AddYears(50));
        Assert.Contains("Between us", List(tickets.Issue(role.Account)));
        Assert.DoesNotContain("Between us", List("guessed"));

        string List(string sign) => System.Text.Encoding.UTF8.GetString(world.Get<WebPaths>().Answer("gm", new WebCall(
            "GET", "/gm/gm_issue", $"user_id={Uri.EscapeDataString(role.Account)}&role_id={role.Id}&sign={sign}", new Dictionary<string, string>(), []))!.Body);
    }
}
