/*
 * Copies a row of the camera shake table into input fields and builds a new row from them, by
 * reflection. ShakeFields pairs each public field that ends in _ip with the column of the same
 * name, so scale_delay_ip belongs to _scale_delay. A new field therefore needs a matching column,
 * and no change in the two click methods.
 */
using System.Reflection;

namespace Lantern;

public sealed partial class AniSettingPanelTool
{
    private const string InputEnd = "_ip";

    /// <summary>Every field is named after its column.</summary>
    private static readonly (FieldInfo Input, FieldInfo Column)[] ShakeFields =
    [
        .. typeof(AniSettingPanelTool).GetFields()
            .Where(field => field.Name.EndsWith(InputEnd) && field.Name != nameof(id_ip))
            .Select(field => (field, typeof(camera_shake_eff_configDB).GetField("_" + field.Name[..^InputEnd.Length])!)),
    ];

    /// <summary>
    /// Left out of the pairs, as it holds the key of the row and not a value to copy.
    /// </summary>
    public InputField id_ip = null!;
    public InputField shake_type_ip = null!;
    public InputField scale_delay_ip = null!;
    public InputField scale_value_ip = null!;
    public InputField scale_speed_ip = null!;
    public InputField scale_wait_time_ip = null!;
    public InputField vertical_delay_ip = null!;
    public InputField vertical_speed_ip = null!;
    public InputField vertical_count_ip = null!;
    public InputField vertical_strength_ip = null!;
    public InputField vertical_decay_ip = null!;
    public InputField horizontal_delay_ip = null!;
    public InputField horizontal_speed_ip = null!;
    public InputField horizontal_count_ip = null!;
    public InputField horizontal_strength_ip = null!;
    public InputField horizontal_decay_ip = null!;

    [TestButton("读取震动")]
    public void GetShakeClick()
    {
        var row = JsonDB.Get_camera_shake_eff_configDB(id_ip.Value.QXToInt());
        foreach (var (input, column) in ShakeFields)
        {
            ((InputField)input.GetValue(this)!).Value = row is null ? "0" : column.GetValue(row)!.ToString()!;
        }
    }

    [TestButton("设置震动")]
    public void SetShakeClick()
    {
        var id = id_ip.Value.QXToInt();
        if (id < 1)
        {
            Global.Alert("请输入正确的id！！");
            return;
        }
        // A new row, not the one in the table: every paired column is set from its field before
        // the row is put in.
        var row = new camera_shake_eff_configDB { _id = id };
        foreach (var (input, column) in ShakeFields)
        {
            var text = ((InputField)input.GetValue(this)!).Value;
            // The cast keeps an int boxed as int. Without it both branches would become float, and
            // SetValue refuses a float for an int column.
            column.SetValue(row, column.FieldType == typeof(int) ? (object)text.QXToInt() : text.QXToFloat());
        }
        // Replaces the row with this id or adds one.
        JsonDB.camera_shake_eff_configDBDict[id] = row;
        Global.Alert("设置成功！！");
    }
}
