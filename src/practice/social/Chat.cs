namespace Lantern.Practice;

/// <summary>Carries what is said. The speaker gets his own line back, everybody else a notice.</summary>
public sealed class Chat : Service
{
    [Answer]
    private void ToAll(Player player, cReqWorldChat ask)
    {
        if (!Heard(player, ask.msg)) return;
        player.Tell(new cResWorldChat { msg = ask.msg, countryId = player.Role.Nation });
        ToWorld(player, ask.msg);
    }

    [Answer]
    private void Nearby(Player player, cReqNormalChat ask)
    {
        if (!Heard(player, ask.msg)) return;
        player.Tell(new cResNormalChat { msg = ask.msg, countryId = player.Role.Nation });
        ToNearby(player, ask.msg);
    }

    [Answer]
    private void Private(Player player, cReqPrivateChat ask)
    {
        if (World.Players.Find(other => other.Role.Id == ask.roleid) is not { } other || Shields.Blocks(other, Shields.Whispers))
        {
            player.Alert(Starter.Say("WORLD_NOT_HERE"));
            return;
        }
        player.Tell(new cResPrivateChat { uid = other.Role.Id.ToString(), targetname = other.Name, msg = ask.msg, countryId = player.Role.Nation });
        ToOne(player, other, ask.msg);
        World.Each(service => service.Whispered(player, other, ask.msg));
    }

    [Answer]
    private void Team(Player player, cReqGroupChat ask)
    {
        player.Tell(new cResGroupChat { msg = ask.msg, countryId = player.Role.Nation });
        foreach (var friend in World.Get<Teams>().Of(player).Where(friend => friend != player))
        {
            friend.Tell(new cNotifyGroupChat
            {
                ullRoleID = player.Role.Id, name = player.Name, job = player.Role.Job, level = player.Level, msg = ask.msg,
                sex = player.Role.Gender, countryId = player.Role.Nation,
            });
        }
    }

    public void ToWorld(Player player, string text) => World.Tell(new cNotifyWorldChat
    {
        srcid = player.Id, ullRoleID = player.Role.Id, name = player.Name, job = player.Role.Job, level = player.Level, msg = text,
        sex = player.Role.Gender, countryId = player.Role.Nation,
    }, player);

    public void ToNearby(Player player, string text) => player.Place?.Tell(new cNotifyNoramlChat
    {
        ullRoleID = player.Role.Id, name = player.Name, job = player.Role.Job, level = player.Level, msg = text,
        sex = player.Role.Gender, countryId = player.Role.Nation,
    }, player);

    public void ToOne(Player player, Player other, string text) => other.Tell(new cNotifyPrivateChat
    {
        srcid = player.Id, ullRoleID = player.Role.Id, name = player.Name, job = player.Role.Job, level = player.Level, msg = text,
        sex = player.Role.Gender, countryId = player.Role.Nation,
    });

    /// <summary>A line that begins with a stroke is a command for the server and is not passed on.</summary>
    private bool Heard(Player player, string text) => text.Length > 0 && !World.Get<Commands>().Obey(player, text);
}
