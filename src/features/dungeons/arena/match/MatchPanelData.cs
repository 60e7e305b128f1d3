using Lantern.Engine;

namespace Lantern;

/// <summary>Battles of players and guilds behind one row of tabs. Each page is a panel of its own, opened inside when it is first chosen.</summary>
public sealed partial class MatchPanelData : CustomBehavior
{
    private const int Arena = 1010, ThreeBoundaryDuel = 1019, GuildBoss = 1006, GuildWar = 1017;

    /// <summary>The functions of the tabs, and beside them their pages.</summary>
    public readonly List<int> allPanelId = [Arena, ThreeBoundaryDuel, GuildBoss, GuildWar];

    private static readonly string[] Pages = ["arenanewpanel", "zhanjiangduoqipanel", "guildbosspanel", "guildwarpanel"];

    private string page = "";

    public int curPanelId { get; private set; } = -1;

    public int firstOpenId { get; private set; } = -1;

    /// <param name="param">A function, or the guild's boss and war as 1 and 2.</param>
    public override void Init(object? param)
    {
        var wanted = param?.ToString().QXToInt() switch { 1 => GuildBoss, 2 => GuildWar, { } id => id, _ => 0 };
        if (wanted > 0 && SystemOpenUtil.CheckUIDOpen(wanted.ToString())) firstOpenId = wanted;
        SetSelect(firstOpenId);
    }

    public void SetSelect(int id)
    {
        if (id == curPanelId || !allPanelId.Contains(id)) return;
        curPanelId = id;
        foreach (var tab in top_grid.Node.Children) tab.Find("on")!.SetActive(tab.Name == id.ToString());
        ClosePage();
        page = Pages[allPanelId.IndexOf(id)];
        UIManager.GetInstance().Open(page, null, 0, panel_tf);
    }

    protected override void OnCreate()
    {
        foreach (var (i, id) in allPanelId.Index())
        {
            var tab = tab_pref.Copy(top_grid.Node);
            tab.Name = id.ToString();
            tab.Find("text")!.Get<Label>()!.Text = JsonDB.Get_system_openDB(id)?._t_system_name ?? "";
            // A page that is still to come has no tab.
            var open = SystemOpenUtil.CheckUIDOpen(tab.Name) && PanelTemplates.Has(Pages[i]);
            tab.SetActive(open);
            if (open && firstOpenId < 1) firstOpenId = id;
            tab.OnClick(() => SetSelect(id));
            RedDot.Follow(this, tab.Find("red")!, id);
        }
        top_grid.Reposition();
    }

    protected override void OnDestroy() => ClosePage();

    private void ClosePage()
    {
        if (page.Length > 0) UIManager.GetInstance().Close(page);
        page = "";
    }
}
