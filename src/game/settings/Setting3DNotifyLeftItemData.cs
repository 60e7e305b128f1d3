using Lantern.Engine;

namespace Lantern;

/// <summary>One reminder and its switch.</summary>
public sealed partial class Setting3DNotifyLeftItemData : Component
{
    public const string SAVE_KEY = "Setting3DNotifyLeftItemLogic";

    private private_notificationDB def = null!;

    public void Init(private_notificationDB row)
    {
        def = row;
        (labelTitle.Text, labelDay.Text, labelTime.Text, content_lbl.Text) = (row._name, row._show_day, row._time, row._content);
        LoadOpen();
    }

    public void LoadOpen() => Show(Preferences.GetInt(SAVE_KEY + def._id, 1) == 1);

    public private_notificationDB GetDef() => def;

    public bool IsOpening() => objOff.ActiveSelf;

    public int[] GetWeek() => [.. StringHelper.SplitString(def._real_day, ';').Select(day => day.QXToInt())];

    public void OnChange()
    {
        Global.OpenCloseSound();
        Show(!IsOpening());
        Preferences.SetInt(SAVE_KEY + def._id, Setting3DStatic.BoolToInt(IsOpening()));
    }

    public void ToOpen()
    {
        if (!IsOpening()) OnChange();
    }

    private void Show(bool on)
    {
        objOff.SetActive(on);
        objOn.SetActive(!on);
    }
}
