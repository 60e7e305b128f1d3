using GuildDomainWar;
using Lantern.Engine;

namespace Lantern;

/// <summary>A city that guilds fight for, in the list of its nation. Panels about a city are opened with its cell.</summary>
public partial class cityItemView : Component
{
    public bool IsMyCity;
    public GuildDomainWarCfgDB? DB;

    private DomainPanelNode? told;

    public string GetId() => told?.sDomainId ?? "";

    public DomainPanelNode? GetNode() => told;

    public GuildDomainWarCfgDB? GetDB() => DB;

    public bool GetIsMyCity() => IsMyCity;

    /// <summary>Comes before <see cref="SetInfo"/>.</summary>
    public virtual void SetIsMy(bool isMy) => IsMyCity = isMy;

    public virtual void SetInfo(DomainPanelNode node, GuildDomainWarCfgDB db) => (told, DB) = (node, db);
}
