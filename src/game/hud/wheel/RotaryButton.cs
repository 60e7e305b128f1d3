using System.Numerics;

namespace Lantern;

/// <summary>A skill on the wheel: its icon, how long it still rests, and what presses and keys do.</summary>
public sealed partial class RotaryButton : Component, ITouched
{
    public const int Bomb = 1904;

    private const float RepeatAfter = 0.3f;
    private const float SwitchDistance = 65;

    /// <summary>The skill on it; 0 for none.</summary>
    public int ButtonID;

    /// <summary>Its key: 0 is F, the others are digits.</summary>
    public int skillTypeNumber = -1;

    /// <summary>Held, it goes on by itself.</summary>
    public bool isRepeatButton;

    /// <summary>Seconds that the finger is on it.</summary>
    public float _time;

    /// <summary>The player walks up to his target and then uses it.</summary>
    public bool prepareSkill;

    private bool Downing;

    /// <summary>Where the finger came down; 0 once it has chosen another target.</summary>
    private float lastPressPosY;

    bool ITouched.TakesDrags => true;

    private static Player3DMain? Player => DisplayMap.mTarget is { Destroyed: false } player ? player : null;

    private bool Locked => objLock.ActiveSelf;

    private RotaryContrillerView? Wheel => Node.GetAbove<RotaryContrillerView>();

    /// <summary>Puts a skill on it, or takes it away with 0.</summary>
    public void SetButton(int skillID, int type, bool isShow)
    {
        if (skillID != ButtonID) HideCD();
        ButtonID = skillID;
        objLock.SetActive(skillID == 0);
        Node.SetActive(skillID != 0 || isShow);
        Maskbg.Node.SetActive(skillID != 0);
        if (skillID == 0) return;
        SetIcon(skillID);
        ResumeCD();
    }

    /// <summary>An empty place tells the level at which a skill will come to it; with 0 it is only free.</summary>
    public void ShowOpensAt(int level)
    {
        labelLock.Text = level > 0 ? Global.GetTip("MainUISkill_1", level) : "";
        lock_go.SetActive(level > 0);
        key_lbl.Node.SetActive(level == 0);
    }

    /// <summary>After the guide has opened it with a picture.</summary>
    public void UnlockButton()
    {
        objLock.SetActive(ButtonID == 0);
        Maskbg.Node.SetActive(ButtonID != 0);
    }

    public void SetIcon(int skillTypeID) => Icon.Set(Maskbg, GetSkillIcon(skillTypeID));

    public string GetSkillIcon(int skillID) => SkillUtil.IconOf(skillID);

    /// <summary>By key, wherever the wheel stands.</summary>
    public void CheckKey()
    {
        var pressed = skillTypeNumber switch
        {
            < 0 => false,
            0 => WentDown((Key)'f'),
            _ => WentDown((Key)('0' + skillTypeNumber)) || WentDown(Key.Keypad0 + skillTypeNumber),
        };
        if (pressed) Press();

        static bool WentDown(Key key) => Ui.Input.WentDown(key, false);
    }

    public void OnVMHotkeyClick(int number)
    {
        if (number == skillTypeNumber) Press();
    }

    void ITouched.OnClick()
    {
        if (isRepeatButton) PlayEffect();
        else Press();
    }

    void ITouched.OnPress(bool isDown)
    {
        if (isRepeatButton) PrivateOnPress(isDown);
    }

    private void PrivateOnPress(bool isDown)
    {
        if (isDown)
        {
            lastPressPosY = Ui.Input.Pointer.Y;
            _time = 0;
        }
        else if (Downing && lastPressPosY != 0)
        {
            ClickHander();
        }
        Downing = isDown;
    }

    // Pulling a skill turns the wheel

    void ITouched.OnDragStart()
    {
        if (!isRepeatButton) Wheel.OrNull()?.OnDragStart();
    }

    void ITouched.OnDrag(Vector2 delta) => Wheel.OrNull()?.DragDial();

    void ITouched.OnDragEnd() => Wheel.OrNull()?.OnDragEnd();

    protected override void OnCreate()
    {
        key_lbl.Text = skillTypeNumber switch
        {
            < 0 => "",
            0 => "F",
            _ => skillTypeNumber.ToString(),
        };
        this.Listen<int>(LocalMsgType.SKILL_ENTER_CD, OnSkillEnterCd);
    }

    protected override void OnEnable() => ResumeCD();

    protected override void OnDisable()
    {
        Downing = false;
        HideEffect();
    }

    protected override void OnUpdate()
    {
        RunCooldown();
        if (!Downing) return;
        // Real time: the game may be slowed down for effect.
        _time += Clock.RealDelta;
        if (_time >= RepeatAfter) ClickHander();
        else CheckIfChangeTarget();
    }

    private void Press()
    {
        PlayEffect();
        ClickHander();
    }

    /// <summary>A finger that slides off upwards chooses the next player, downwards the next monster.</summary>
    private void CheckIfChangeTarget()
    {
        var way = Ui.Input.Pointer.Y - lastPressPosY;
        if (lastPressPosY == 0 || Math.Abs(way) < SwitchDistance) return;
        lastPressPosY = 0;
        if (way > 0) Wheel.OrNull()?.TabClickPlayer();
        else Wheel.OrNull()?.TabClickMonster();
        if (Player.OrNull()?.AttackTarget) ClickHander();
    }
}
