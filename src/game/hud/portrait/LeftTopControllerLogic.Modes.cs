using Lantern;

namespace LogicLibrary;

/// <summary>The badge that says whom the player may attack.</summary>
public sealed partial class LeftTopControllerLogic
{
    /// <summary>Name and colours of each mode; one has no picture and leaves the badge as it is.</summary>
    public static readonly Dictionary<int, (string Tip, string Sprite, Colour Edge)> AttackModes = new()
    {
        [AttackMode.All] = ("O_P_7", "img_zjm_zt4", ColorFormatHelper.ParseColorByInt(0x6B1403)),
        [AttackMode.Peace] = ("O_P_1", "img_zjm_zt1", ColorFormatHelper.ParseColorByInt(0x585200)),
        [AttackMode.Team] = ("O_P_3", "img_zjm_zt2", ColorFormatHelper.ParseColorByInt(0x934A07)),
        [AttackMode.Guild] = ("C_union", "img_zjm_zt3", ColorFormatHelper.ParseColorByInt(0x370040)),
        [AttackMode.Camp] = ("O_P_5", "img_zjm_zt2", ColorFormatHelper.ParseColorByInt(0x02404E)),
    };

    public void ChangeAttackMode(object? param)
    {
        if (!AttackModes.TryGetValue(Me?.mAttackMode ?? 0, out var mode)) return;
        data.attackModeBg_spr.SpriteName = mode.Sprite;
        data.attackModel_lbl.Text = Global.GetTip(mode.Tip);
        data.attackModel_lbl.EffectColour = mode.Edge;
    }
}
