/*
 * Turns one blow into one rising label. AddInjuryText picks the kind of label from the flags,
 * takes one from the manager, places it, and sets movement, look and text before Play starts it.
 * KindOf and LookOf compare the flags as a whole value, except for the heavy bit in their last
 * arms, while MovementOf tests single bits, so the three can judge the same flags differently.
 */
using System.Numerics;
using static Lantern.FightLabelManager;
using CutType = Lantern.RisingText.CutType;

namespace Lantern;

// How hard a blow was, and of which kind.
public partial class Player3DTextManager
{
    private const int Critical = 0x2;
    private const int Heavy = 0x20000;

    public void AddInjuryTextList(long num, uint attacker, bool die, int flags, int AttackerType) =>
        AddInjuryText(num, attacker, die, flags, AttackerType);

    public void AddInjuryText(long num, uint attacker, bool die, int flags, int AttackerType)
    {
        var own = DisplayMap.mTarget.OrNull()?.mParam;
        // A blow from a slave skips KindOf, so it gets a label whatever its flags are. Otherwise
        // null means no label: flags 4 are unknown to KindOf, and 32 counts only if the player
        // struck or was struck.
        var kind = AttackerType == InterGhost.GHOST_TYPE_SLAVE ? LabelType.slave : KindOf(flags, attacker == own || player.mParam == own);
        if (kind is null)
        {
            LoggerHelper.Debug("未处理的伤害类型flags:" + flags);
            return;
        }
        if (Take(kind.Value) is not { } label) return;
        Place(label, OnScreen(player.Node.Position, label));
        label.RisingTextType = MovementOf(flags);
        label.RisingTextDir = Chance.Source.Next(2) == 0 ? RisingText.LabelDir.Left : RisingText.LabelDir.Right;
        // The slave look comes only from the last arm: a slave's blow with flags 3 gets it, one
        // with flags 0 gets Empty.
        var (cut, sign) = LookOf(flags, kind == LabelType.slave);
        label.RisingCutType = cut;
        // A miss shows its sign alone, but the label still receives the number.
        Say(label, cut == CutType.Miss ? sign : sign + num, num);
        if (player.Record is { } record)
        {
            /// <summary>
            /// The name height is in hundredths: 180 lifts the point by 1.8.
            /// </summary>
            var head = OnScreen(player.Node.Position + new Vector3(0, record.mNameHeight / 100f, 0), label);
            label.SetPlayerHeadPos(head.X, head.Y, 0);
        }
        label.Play(player.mParam == own);
    }

    /// <summary>
    /// Critical wins over heavy: 0x20002 moves as Crit, though its kind is bigHit. 22 and 23
    /// contain bit 2 and move as Crit too, while 21 does not and moves as CutHp.
    /// </summary>
    private static RisingText.LabelType MovementOf(int flags)
    {
        if ((flags & Critical) != 0) return RisingText.LabelType.Crit;
        return (flags & Heavy) != 0 ? RisingText.LabelType.BigHit : RisingText.LabelType.CutHp;
    }

    /// <summary>Misses among strangers are nobody's business.</summary>
    private LabelType? KindOf(int flags, bool concernsPlayer) => flags switch
    {
        0 => player.mIsMain ? LabelType.mainCutHp : LabelType.otherCutHp,
        1 => LabelType.shenSheng,
        2 => LabelType.crit,
        8 => LabelType.poJia,
        21 => LabelType.soulDuanHunDmg,
        22 => LabelType.soulLongYin,
        23 => LabelType.soulQieGeDmg,
        32 => concernsPlayer ? LabelType.miss : null,
        _ => (flags & Heavy) != 0 ? LabelType.bigHit : null,
    };

    /// <summary>The sign before the number stands for the word of its kind.</summary>
    private static (CutType Cut, string Sign) LookOf(int flags, bool summon) => flags switch
    {
        0 => (CutType.Empty, ""),
        1 => (CutType.ShenSheng, "?"),
        2 => (CutType.Crit, "?"),
        4 => (CutType.Rebound, "?"),
        8 => (CutType.PoJia, "?"),
        21 => (CutType.soulDuanHunDmg, "a"),
        22 => (CutType.soulLongYin, "b"),
        23 => (CutType.soulQieGeDmg, "c"),
        32 => (CutType.Miss, "?"),
        _ when (flags & Heavy) != 0 => (CutType.BigHit, "?"),
        _ => (summon ? CutType.Slave : CutType.Empty, ""),
    };
}
