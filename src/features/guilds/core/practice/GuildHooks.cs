namespace Lantern.Practice;

public abstract partial class Service
{
    /// <summary>He is a member now. He may be away.</summary>
    protected internal virtual void JoinedGuild(Player player, Guild guild)
    {
    }

    /// <summary>He has left, was put out, or the guild is no more. He may be away.</summary>
    protected internal virtual void LeftGuild(Player player, Guild guild)
    {
    }

    /// <summary>A building of his guild has a new level, which may be on a page that he has open.</summary>
    protected internal virtual void RaisedBuilding(Player player, int type)
    {
    }
}
