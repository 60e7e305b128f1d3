namespace Lantern;

/// <summary>A boss in the list of its map, or monsters of one kind. Each list has a class of its own, whose taps only it hears.</summary>
public abstract partial class FieldBossItemView : Component
{
    /// <summary>Of ordinary monsters: where they are on this map, and which they are.</summary>
    public readonly List<string> staticPosList = [];
    public string staticID = "";

    public FieldBoss? Boss { get; private set; }

    public int bossId => Boss?.Key ?? 0;

    /// <summary>To the boss, or to one of the places of the monsters.</summary>
    public string? Link => Boss?.Link
        ?? (staticPosList.Count > 0 ? $"event:local_gotopos_{staticPosList[Chance.Source.Next(staticPosList.Count)]}_{staticID}" : null);

    public void SetInfo(FieldBoss boss)
    {
        Boss = boss;
        staticPosList.Clear();
        var level = boss.Level ?? JsonDB.Get_mondefDB(boss.Monster)?._lvl;
        ShowName(boss.Name, level is { } known ? Global.GetTotalLevelString(known, true) : "");
        FreshLabel(boss);
    }

    public void SetStaticInfo(string id, string name, int level, IEnumerable<string> positions, string state)
    {
        Boss = null;
        staticID = id;
        staticPosList.Clear();
        staticPosList.AddRange(positions);
        ShowName(name, Global.GetTotalLevelString(level, true));
        FreshStaticLabel(state);
    }

    public void ClickLabel() => MsgDispatch.SendMsg(GetType().Name + "_ClickLabel", this);

    /// <summary>Whether the boss is there, or how long it will be away.</summary>
    protected virtual void FreshLabel(FieldBoss boss)
    {
        StopCountdown();
        if (boss.IsUp) ShowUp();
        else if (boss.Seconds > 0) Countdown.Start(fresh_lbl, boss.Seconds, ShowUp, Away);
        // The shared server may not know when one returns.
        else if (boss.Level is null) ShowUp();
    }

    protected virtual void FreshStaticLabel(string state)
    {
        StopCountdown();
        fresh_lbl.Text = state;
    }

    private static string Away(int seconds) => In(NewPanelColor.red_light_4, TimeFormatHelper.Second2Display(seconds));

    private static string In(NewPanelColor colour, string text) => ColorFormatHelper.NewGetPanelColorStr(colour, true) + text + "[-]";

    protected virtual void ShowUp() => fresh_lbl.Text = In(NewPanelColor.green_lihgt_6, Global.GetTip("N_N_D_11581"));

    private void StopCountdown() => fresh_lbl.Node.Get<Countdown>().OrNull()?.Stop();

    private void ShowName(string name, string level) => (name_lbl.Text, level_lbl.Text) = (In(NewPanelColor.yellow_light_7, name), level);
}
