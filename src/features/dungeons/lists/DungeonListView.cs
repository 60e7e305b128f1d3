using LogicLibrary;

namespace Lantern;

/// <summary>Kinds of dungeon to choose from, and beside them the pane of the chosen one.</summary>
public abstract class DungeonListView : CustomBehavior
{
    /// <summary>The template <c>dungeon-kinds</c>.</summary>
    public DungeonKindsView kinds = null!;

    /// <summary>The panes by type; types with one pane share its entry.</summary>
    public readonly Dictionary<int, Node> mainPanelDic = [];

    public int openIndex;

    public List<ExperienceLeftItemData> leftItemDataList => kinds.Cells;

    protected static ExperiencePanelLogic logic => ExperiencePanelLogic.Instance;

    /// <param name="param">The function whose entry is to be chosen; a negative one means the first.</param>
    public override void Init(object? param)
    {
        kinds.Fill(Kinds());
        if (leftItemDataList.Count == 0) return;
        if (param is int function) openIndex = Math.Max(0, leftItemDataList.FindIndex(cell => cell.curSystemId == EntryOf(function)));
        openIndex = Math.Min(openIndex, leftItemDataList.Count - 1);
        var firstOpen = leftItemDataList.FindIndex(cell => cell.isActive);
        if (firstOpen >= 0 && !leftItemDataList[openIndex].isActive) openIndex = firstOpen;
        var chosen = leftItemDataList[openIndex];
        chosen.ItemClick();
        kinds.ScrollTo(chosen);
    }

    public void LeftItemClick(int typeId)
    {
        // The lists of the other tabs hear it too.
        if (!leftItemDataList.Exists(cell => cell.curTypeId == typeId && cell.IsSelected())) return;
        kinds.Mark();
        Show(typeId);
    }

    public void ChangeMainPanel(int key)
    {
        foreach (var (type, pane) in mainPanelDic) pane.SetActive(type == key);
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        this.Listen<int>(ExperiencePanelLogic.ExperienceLeftItemData_ItemClick, LeftItemClick);
        // Some dungeons lie on the ground where he stands, and he would not see the fight.
        this.Listen(InterProtocol.cNotifyMapLeave, () => UIManager.GetInstance().CloseAll());
    }

    protected abstract IEnumerable<(int Type, int Function)> Kinds();

    protected abstract void Show(int typeId);

    /// <summary>The function of the entry that a function stands under.</summary>
    protected virtual int EntryOf(int function) => function;

    /// <summary>Those of a table that the setting names by type, in the order of the setting.</summary>
    protected static IEnumerable<(int Type, int Function)> Named(IReadOnlyDictionary<int, int> functions, bool team) =>
        logic.Listed(team, text => LoggerHelper.Info(text)).Select(id => id.QXToInt()).Where(functions.ContainsKey)
            .Select(type => (type, functions[type]));
}
