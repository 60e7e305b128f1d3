/*
 * Sends one fight number or picture on its way and takes it back at the end. Play marks the
 * component as running, resets scale and opacity, notes the start and picks the flight from
 * RisingTextType; EndStage stops the movement and hands the component to FightLabelManager. The
 * type, the kind of blow and the label's text must be set before Play, since it reads them at
 * once. Disabling the component ends the stage too.
 */
using System.Numerics;

namespace Lantern;

/// <summary>One number or picture on its way up.</summary>
public partial class RisingText : Component
{
    /// <summary>How it moves.</summary>
    public enum LabelType
    {
        AddHp,
        CutHp,
        AddExp,
        FlyPaneSkillPicture,
        FlyCombatSkillPicture,
        Crit,
        BigHit,
    }

    public enum LabelDir
    {
        Left,
        Right,
        Top,
        Down,
    }

    /// <summary>What kind of blow it tells of.</summary>
    public enum CutType
    {
        Empty,
        Rebound,
        Crit,
        ShenSheng,
        PoJia,
        Miss,
        BigHit,
        Slave,
        soulQieGeDmg,
        soulDuanHunDmg,
        soulLongYin,
    }

    /// <summary>One of them stands before the number of a special blow; the words say what it means.</summary>
    private const string Signs = "?abc";

    public FightLabelManager.LabelType labelType;
    public LabelDir RisingTextDir;
    public LabelType RisingTextType = LabelType.AddExp;
    public CutType RisingCutType;
    public Label? labelPane;
    public TexturePicture? _icon;
    public Sprite? bgSpr;
    public long num;

    /// <summary>Where it began.</summary>
    public Vector3 Posv3;

    /// <summary>The head of whoever was hit.</summary>
    public Vector3 HeadPosv3;
    public float reviseX;
    public float reviseY = 83;
    public int ScaleX = 1;

    private Routine? rising;
    private bool playing;

    public void SetPlayerHeadPos(float x, float y, float z) => HeadPosv3 = new Vector3(x, y, z);

    /// <param name="isMainPlayer">It tells of the player's own character.</param>
    public void Play(bool isMainPlayer)
    {
        playing = true;
        Node.LocalScale = Vector3.One;
        SetTextAlpha(1);
        Posv3 = Node.LocalPosition;
        // Comes before the flight is chosen, so the label already has its final words when it
        // starts to move.
        if (labelPane && RisingCutType != CutType.Empty) NameBlow(labelPane);
        switch (RisingTextType)
        {
            case LabelType.AddHp: Heal(); break;
            case LabelType.AddExp: GainExperience(); break;
            case LabelType.FlyPaneSkillPicture: FlyOverScreen(); break;
            case LabelType.FlyCombatSkillPicture: FlyOverHead(); break;
            // The place of this arm matters: heals, experience and pictures are picked out above
            // it, so for the player's own character CutHp, Crit and BigHit end here. For anybody
            // else a Crit goes on to HurtBadly.
            case var _ when isMainPlayer: HurtOwn(); break;
            case LabelType.CutHp: Hurt(); break;
            default: HurtBadly(); break;
        }
    }

    /// <summary>Ready for the next use.</summary>
    public void EndStage()
    {
        if (!playing) return;
        // Cleared before Recycle: should recycling disable the component, the EndStage from
        // OnDisable returns at once and it isn't handed back twice.
        playing = false;
        StopMoving();
        if (FightLabelManager.Instance) FightLabelManager.Instance.Recycle(this);
    }

    protected override void OnDisable() => EndStage();

    protected override void OnDestroy()
    {
        StopMoving();
        if (FightLabelManager.Instance) FightLabelManager.Instance.Forget(this);
    }

    private void NameBlow(Label label)
    {
        // With RisingCutType Crit, "a250" turns into the tip FIGHT_Crit, given "250". A text that
        // is empty or starts with another character stays as it is. The enum member's name is part
        // of the key, so renaming one changes which tip is looked up.
        if (label.Text is [var sign, .. var number] && Signs.Contains(sign)) label.Text = Global.GetTip("FIGHT_" + RisingCutType, number);
    }

    private void SetTextAlpha(float alpha)
    {
        if (labelPane) labelPane.Alpha = alpha;
    }

    private void StopMoving()
    {
        flight = Flight.None;
        rising?.Stop();
        Motion.Kill(Node);
        if (labelPane) Motion.Kill(labelPane);
    }
}
