namespace Lantern.Practice;

/// <summary>One message carries the texts of many panels: each goes to the method marked <see cref="IconTalkAttribute"/>.</summary>
public sealed class IconTalks : Service
{
    private Dictionary<string, (Service Service, Action<Player, string> Answer)> known = [];

    protected internal override void Start() => known = Marks.Of<IconTalkAttribute>(World.Services).ToDictionary(
        found => found.Mark.Name, found => (found.Service, found.Method.CreateDelegate<Action<Player, string>>(found.Service)));

    [Answer]
    private void Pass(Player player, cReqIconTalk ask)
    {
        if (known.TryGetValue(ask.funcname, out var owner) && owner.Service.Serves(player)) owner.Answer(player, ask.param);
    }
}
