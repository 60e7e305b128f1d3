using System.Numerics;

namespace Lantern;

/// <summary>Keys and the game controller: walking and the view; the rest stands in <see cref="Windows"/> and <see cref="Deeds"/>.</summary>
public sealed partial class VMHotkey : Component
{
    private const int Team = 998;
    private const string Map = "npcmappanel";

    /// <summary>Sizes of the camera a second.</summary>
    private const float ZoomSpeed = 300;

    public static hotKeyParam? mHotKey;

    /// <summary>Off while somebody types.</summary>
    public bool OpenHotkey = true;

    /// <summary>The controller's axes as <see cref="GetDirection"/> last read them: x grows to the left, the cross's y downwards.</summary>
    public float AxisInputX, AxisInputY;

    public void ChangeState(object? param)
    {
        if (param is bool open) OpenHotkey = open;
    }

    /// <summary>Where the held keys point, else the controller; up the screen is positive.</summary>
    public static Vector2 HeldWay()
    {
        if (mHotKey is not { } keys) return Vector2.Zero;
        var way = new Vector2(Held(keys.向右移动) - Held(keys.向左移动), Held(keys.向上移动) - Held(keys.向下移动));
        return way == Vector2.Zero ? Ui.Input.Pad : Vector2.Normalize(way);
    }

    /// <summary>0 up, then clockwise to 7; -1 for none.</summary>
    public int GetDirection()
    {
        if (mHotKey is { } keys)
        {
            var left = Ui.Input.IsDown(keys.向左移动) ? 1 : -Held(keys.向右移动);
            var up = Ui.Input.IsDown(keys.向上移动) ? 1 : -Held(keys.向下移动);
            if (left != 0 || up != 0) return Direction(left, up);
        }
        (AxisInputX, AxisInputY) = (-Ui.Input.Cross.X, -Ui.Input.Cross.Y);
        if (AxisInputX != 0 || AxisInputY != 0) return Direction(AxisInputX, -AxisInputY);
        (AxisInputX, AxisInputY) = (-Ui.Input.Pad.X, Ui.Input.Pad.Y);
        return Direction(AxisInputX, AxisInputY);

        static int Direction(float left, float up) => left switch
        {
            > 0 => up > 0 ? 7 : up < 0 ? 5 : 6,
            < 0 => up > 0 ? 1 : up < 0 ? 3 : 2,
            _ => up > 0 ? 0 : up < 0 ? 4 : -1,
        };
    }

    /// <summary>The same key opens a function's panel and closes it again.</summary>
    public void OpenPanel(string panelname, int uid)
    {
        var panels = UIManager.GetInstance();
        var shown = uid switch
        {
            Team => IsShown("menu_team") || IsShown("menu_teamlist"),
            Functions.Guild when IsShown("menu_guildlist") => true,
            _ => IsShown(panelname),
        };
        panels.CloseAll();
        if (!shown) SystemOpenUtil.OpenPanel(uid);

        bool IsShown(string name) => panels.IsPanelDisplay(name)
            || QxWindowMgrView.Instance is { Destroyed: false, curWindow: { Destroyed: false, curMenuItem: { } tab } window }
            && (window.curShowMsg?.assetKey == name || tab.title == name || tab.Name.Contains(name));
    }

    protected override void OnCreate()
    {
        mHotKey = new hotKeyParam();
        this.Listen<object?>(LocalMsgType.HOTKEYSTATE, ChangeState);
    }

    protected override void OnUpdate()
    {
        var joystick = UIJoystickView.Instance;
        var listens = OpenHotkey && !InputField.Focused;
        if (joystick) joystick.Steer(listens ? HeldWay() : Vector2.Zero);
        if (!listens || mHotKey is not { } keys) return;
        var away = Held(keys.拉远视角) - Held(keys.拉近视角);
        if (away != 0) QXDragRota.SetGameCameraSize(away * ZoomSpeed * Clock.Delta);
        CheckOthers(keys);
    }

    private static void ToggleMap()
    {
        var panels = UIManager.GetInstance();
        if (panels.IsPanelDisplay(Map)) panels.Close(Map);
        else LittleMapData.Instance.OrNull()?.OnClickOpenMap();
    }

    private static int Held(Key key) => Ui.Input.IsDown(key) ? 1 : 0;
}
