using System.Collections;
using System.Numerics;
using InterMsg;
using Lantern;
using Lantern.Engine;

namespace LogicLibrary;

public sealed class ActivateTipsLogic
{
    private const float Stay = 2.5f;
    private const float Leave = 0.4f;

    public ActivateTipsData activateTips = null!;

    /// <summary>The announced skill as the player has it.</summary>
    public InterSkill? mInterSkill;
    public int mSkilltype;
    public Motion? tweenScaleTo;
    public Motion? tweenMoveTo;

    public void Bind(ActivateTipsData view) => activateTips = view;

    /// <summary>Its place counts from the upper right corner of the screen.</summary>
    public void Start()
    {
        var corner = Global.mRTAnchor is { Destroyed: false } anchor ? anchor.Node.LocalPosition : default;
        activateTips.Node.LocalPosition = new Vector3(corner.X - 265, 450 - corner.Y, 0);
        activateTips._ChatMessage = UIMsgReceive.instance.OrNull()?._ChatMessage;
    }

    public void QXUIInit(object? param)
    {
        if (Global.mInterClient is not { Destroyed: false, mMainCharacter.mSkills: { } skills } || param is not int skill)
        {
            Close();
            return;
        }
        mSkilltype = skill;
        mInterSkill = skills.Values.FirstOrDefault(known => known.mTypeID == skill);
        activateTips.StartRoutine(HidePanel());
        var row = SkillUtil.GetDefByIDAndLevel(skill, Math.Max(mInterSkill?.mLevel ?? 0, 1));
        activateTips.NameLabel.Text = row?._t_name ?? "";
        Icon.Set(activateTips.SkillTex, row?._t_icon ?? "");
    }

    public void OnDestroy()
    {
        tweenScaleTo?.Kill(true);
        tweenMoveTo?.Kill(true);
    }

    private static void Close() => UIManager.GetInstance().Close("activatetipspanel");

    private IEnumerator HidePanel()
    {
        yield return Wait.Seconds(Stay);
        var place = activateTips.Node.LocalPosition;
        tweenScaleTo = Motion.Scale(activateTips.Node, new Vector3(0.001f, 0.001f, 1), Leave).Then(Close);
        tweenMoveTo = Motion.Move(activateTips.Node, new Vector3(place.X + 200, place.Y - 40, 0), Leave);
    }
}
