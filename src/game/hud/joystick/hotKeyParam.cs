namespace Lantern;

/// <summary>The player's own keys, each stored under its name.</summary>
public sealed class hotKeyParam
{
    public Key 普攻 = asii2keycode(nameof(普攻), (Key)'h');
    public Key 技能1 = asii2keycode(nameof(技能1), (Key)'j');
    public Key 技能2 = asii2keycode(nameof(技能2), (Key)'k');
    public Key 技能3 = asii2keycode(nameof(技能3), (Key)'l');
    public Key 技能4 = asii2keycode(nameof(技能4), (Key)';');
    public Key 跳跃 = asii2keycode(nameof(跳跃), Key.Space);
    public Key 向上移动 = asii2keycode(nameof(向上移动), (Key)'w');
    public Key 向下移动 = asii2keycode(nameof(向下移动), (Key)'s');
    public Key 向左移动 = asii2keycode(nameof(向左移动), (Key)'a');
    public Key 向右移动 = asii2keycode(nameof(向右移动), (Key)'d');
    public Key 开始挂机 = asii2keycode(nameof(开始挂机), Key.F1);
    public Key 使用治疗药水 = asii2keycode(nameof(使用治疗药水), (Key)'`');
    public Key 拉近视角 = asii2keycode(nameof(拉近视角), Key.PageUp);
    public Key 拉远视角 = asii2keycode(nameof(拉远视角), Key.PageDown);
    public Key 切换选中玩家 = asii2keycode(nameof(切换选中玩家), Key.Tab);
    public Key 切换选中怪物 = asii2keycode(nameof(切换选中怪物), Key.LeftShift);
    public Key 坐骑 = asii2keycode(nameof(坐骑), (Key)'y');
    public Key 全屏 = asii2keycode(nameof(全屏), Key.F11);
    public Key 退出全屏 = asii2keycode(nameof(退出全屏), Key.Escape);
    public Key 设置界面 = asii2keycode(nameof(设置界面), (Key)'o');
    public Key 主角界面 = asii2keycode(nameof(主角界面), (Key)'c');
    public Key 背包界面 = asii2keycode(nameof(背包界面), (Key)'b');
    public Key 锻造界面 = asii2keycode(nameof(锻造界面), (Key)'f');
    public Key 宝石界面 = asii2keycode(nameof(宝石界面), (Key)'z');
    public Key 战宠界面 = asii2keycode(nameof(战宠界面), (Key)'p');
    public Key 符文界面 = asii2keycode(nameof(符文界面), (Key)'r');
    public Key 公会界面 = asii2keycode(nameof(公会界面), (Key)'g');
    public Key 排行榜界面 = asii2keycode(nameof(排行榜界面), (Key)'x');
    public Key 成就称号界面 = asii2keycode(nameof(成就称号界面), (Key)'t');
    public Key 地图界面 = asii2keycode(nameof(地图界面), (Key)'m');
    public Key 任务界面 = asii2keycode(nameof(任务界面), (Key)'q');
    public Key 组队界面 = asii2keycode(nameof(组队界面), (Key)'v');

    public static Key asii2keycode(string PrefKey, Key defaultkey) =>
        Preferences.HasKey(PrefKey) ? (Key)Preferences.GetInt(PrefKey) : defaultkey;
}
