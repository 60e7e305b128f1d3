using System.Numerics;
using Lantern;

namespace LogicLibrary;

/// <summary>The functions behind the arrow, from the rows 10 and up of their table.</summary>
public sealed partial class DownControllerLogic
{
    private const int FirstRow = 10;
    private const int LastRightRow = 11;
    private const int InRow = 4;
    private const float ButtonRoom = 54;
    private const float Margin = 16;
    private const float BlinkSeconds = 0.7f;

    public readonly List<int> redPointIdList = [];

    /// <summary>A button for a function that this client lacks would lead nowhere.</summary>
    private static IEnumerable<main_btn_configDB> Offered => JsonDB.main_btn_configDBDict.Values
        .Where(row => row._row >= FirstRow && SystemOpenUtil.Exists(row._system_id)).OrderBy(row => row._row);

    public bool BtnPosIsLeft(int rowIndex) => rowIndex > LastRightRow;

    /// <summary>Each where the table puts it.</summary>
    public void InitButtonNew()
    {
        LumoAddButton();
        foreach (var row in Offered)
        {
            var side = BtnPosIsLeft(row._row) ? data.leftGo : data.rightGo;
            Add(row, side, new Vector3(row._btn_pos._key, row._btn_pos._value, 0));
        }
        Surround();
    }

    /// <summary>For scripts, in place of <see cref="InitButtonNew"/>: line by line, short ones filled with empty buttons.</summary>
    public void InitButton()
    {
        foreach (var (line, rows) in Offered.GroupBy(row => row._row).Index())
        {
            var buttons = rows.OrderBy(row => row._pos).ToList<main_btn_configDB?>();
            while (buttons.Count < InRow) buttons.Add(null);
            foreach (var (place, row) in buttons.Index()) Add(row, data.rightGo, new Vector3(-place * 84, line * 92, 0));
        }
        Surround();
    }

    /// <summary>For scripts: before the buttons are made.</summary>
    public void LumoAddButton() { }

    public void LogicOnRightDownBtn(object? msg)
    {
        if (msg?.ToString() is not { Length: > 0 } id) return;
        if (closing is { Done: false }) BeginDelayClose();
        if (SystemOpenUtil.CheckUIDOpen(id)) SystemOpenUtil.OpenPanel(id.QXToInt(), null, id == $"{Functions.Guild}");
        else ShowOpenTip(id);
    }

    public void ShowOpenTip(string uid)
    {
        var row = JsonDB.Get_system_openDB(uid.QXToInt());
        if (row is null) SystemOpenUtil.TellMissing();
        else Global.Alert(row._t_level_active + Global.GetTip(row is { _t_type: 1, _t_active_way: 1 } ? "D_C_L_10734" : "D_C_L_10735"));
    }

    /// <summary>The arrow shines while anything behind it does.</summary>
    public void RefreshRedPoint(object? param)
    {
        var id = BusParam.Get<int>(param, "id");
        redPointIdList.Remove(id);
        if (BusParam.Get<bool>(param, "state")) redPointIdList.Add(id);
        data.arrowRedPoint.SetActive(redPointIdList.Count > 0);
    }

    private void Add(main_btn_configDB? row, Node parent, Vector3 place)
    {
        var node = data.DownCenterButtonPrefNew.Copy(parent);
        node.Name = row is null ? "None" : $"{99 - row._pos}_{row._system_name}";
        node.LocalPosition = place;
        node.SetActive(true);
        var button = node.Get<DownCenterButtonView>()!;
        if (row is not null) data.buttonDic.TryAdd(row._system_id, button);
        button.Init(row);
    }

    /// <summary>The ground is as large as its buttons ask for, and stands in the corner.</summary>
    private void Surround()
    {
        MsgDispatch.SendMsg(LocalMsgType.DOWNCONTROLLERBTNLOADFINISH);
        var places = data.leftGo.Children.Concat(data.rightGo.Children).Select(button => button.LocalPosition).ToList();
        if (places.Count == 0) return;
        var (left, right) = (places.Min(place => place.X) - ButtonRoom, places.Max(place => place.X) + ButtonRoom);
        var (low, high) = (places.Min(place => place.Y) - ButtonRoom, places.Max(place => place.Y) + ButtonRoom);
        data.buttons_spr.Node.LocalPosition = new Vector3((left + right) / 2, (low + high) / 2, 0);
        (data.buttons_spr.Width, data.buttons_spr.Height) = ((int)(right - left), (int)(high - low));
        // Beside the arrow that brought it.
        var arrow = data.buttonSwitch_go.LocalPosition;
        data.buttons.LocalPosition = new Vector3(arrow.X - 2 * Margin - right, arrow.Y + ButtonRoom - high, 0);
    }

    /// <summary>The button that a guide wants to be noticed.</summary>
    private void Blink()
    {
        if (!nowShowButton || !data.buttonDic.TryGetValue(Guide.curGuideBtnId, out var button)) return;
        Guide.curGuideBtnId = 0;
        Motion.Fade(button.Node.Need<Widget>(), 0.3f, BlinkSeconds).Loops(6, thereAndBack: true);
    }
}
