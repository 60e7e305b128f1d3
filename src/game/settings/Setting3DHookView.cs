using LogicLibrary;

namespace Lantern;

/// <summary>Page of the settings: what the character may do when he fights by himself.</summary>
public sealed partial class Setting3DHookView : CustomBehavior
{
    private const float Slide = 0.15f;

    /// <summary>1 where he stands, 2 as far as he sees, 3 the whole map.</summary>
    public int selectRange;
    public Colour selectCol;
    public Colour unSelectCol;

    private Setting3DHookLogic Logic => GetLogic<Setting3DHookLogic>()!;

    private Node[] Ranges => [rangeSmall_go, rangeMid_go, rangeBig_go];

    public void OnCheck(string name) => Logic.LogicOnCheck(name);

    public void OnReturnCharacter() => Logic.LogicOnReturnCharacter();

    public void OnSwitchAccount() => Logic.LogicOnSwitchAccount();

    public void OnReset()
    {
        Global.OpenCloseSound();
        Logic.LogicOnReset();
    }

    public void RangeSmallClick() => Choose(1);

    public void RangeMidClick() => Choose(2);

    public void RangeBigClick() => Choose(3);

    /// <summary>The mark glides to it, or is there at once.</summary>
    public void SetRange(int range, bool slide)
    {
        selectRange = range;
        var chosen = Ranges[range - 1];
        var place = rangeSelect_tf.LocalPosition with { X = chosen.LocalPosition.X };
        Motion.Kill(rangeSelect_tf);
        if (slide) Motion.Move(rangeSelect_tf, place, Slide);
        else rangeSelect_tf.LocalPosition = place;
        foreach (var option in Ranges) option.GetBelow<Label>()!.Colour = option == chosen ? selectCol : unSelectCol;
    }

    public void LoadSkillIcon()
    {
        if (Global.mInterClient.OrNull()?.mMainCharacter is not { } own || JsonDB.Get_jobskilldefDB(own.mJob) is not { } row) return;
        foreach (var (icon, name, skill) in skillIcons.Zip(skillNames, SkillUtil.SkillsOf(row)))
        {
            if (SkillUtil.GetDefByIDAndLevel(skill, 1) is not { } def) continue;
            Icon.Set(icon, def._t_icon);
            name.Text = def._t_name;
        }
    }

    protected override void OnCreate()
    {
        LoadLogic("Setting3DHookLogic");
        Logic.Bind(this);
        MsgDispatch.SendMsg("Setting3DHookData_Awake", this, true);
        LoadSkillIcon();
        // At once: closing saves what the page shows, also before its first frame.
        Logic.Load();
    }

    protected override void OnDestroy() => Logic.End();

    private void Choose(int range)
    {
        Global.OpenCloseSound();
        SetRange(range, slide: true);
    }
}
