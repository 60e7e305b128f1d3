/*
 * Joins one row of the reminder table with its switch and the stored choice. Bind comes first and
 * Init second, as the other methods use the view and table row they leave behind. The switch
 * itself is the state: IsOpening asks which half is active.
 */
using Lantern;

namespace LogicLibrary;

public sealed class Setting3DNotifyLeftItemLogic
{
    public const string SAVE_KEY = "Setting3DNotifyLeftItemLogic";

    private Setting3DNotifyLeftItemData data = null!;
    private private_notificationDB def = null!;

    public void Bind(Setting3DNotifyLeftItemData view) => data = view;

    public void Init(private_notificationDB row)
    {
        def = row;
        data.labelTitle.Text = row._name;
        data.labelDay.Text = row._show_day;
        data.labelTime.Text = row._time;
        data.content_lbl.Text = row._content;
        LoadOpen();
    }

    /// <summary>
    /// A reminder whose key was never stored counts as on.
    /// </summary>
    public void LoadOpen() => Show(Preferences.GetInt(SAVE_KEY + def._id, 1) == 1);

    public private_notificationDB GetDef() => def;

    /// <summary>The two halves of the switch are named after what a touch does.</summary>
    public bool IsOpening() => data.objOff.ActiveSelf;

    public int[] GetWeek() => [.. StringHelper.SplitString(def._real_day, ';').Select(day => day.QXToInt())];

    public void LogicOnChange()
    {
        Show(!IsOpening());
        // Read after Show, so the new state is stored.
        Preferences.SetInt(SAVE_KEY + def._id, Setting3DStatic.BoolToInt(IsOpening()));
    }

    public void ToOpen()
    {
        if (!IsOpening()) LogicOnChange();
    }

    private void Show(bool on)
    {
        data.objOff.SetActive(on);
        data.objOn.SetActive(!on);
    }
}
