using System.Collections;
using System.Numerics;
using Lantern;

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

    public ActivateTipsLogic() => MsgDispatch.AddListener("activateTips_Awake", Awake);

    public void Awake(object? view)
    {
        if (activateTips || view is not ActivateTipsData { Destroyed: false } own) return;
        activateTips = own;
        own.Listen<object?>("activateTips_QXUIInit", QXUIInit);
        own.Listen<object?>("activateTips_Start", Start);
        own.Listen<object?>("activateTips_OnDestroy", OnDestroy);
    }

    /// <summary>Its place counts from the upper right corner of the screen.</summary>
    public void Start(object? view)
    {
        if (!ReferenceEquals(view, activateTips)) return;
        var corner = Global.mRTAnchor is { Destroyed: false } anchor ? anchor.Node.LocalPosition : default;
        activateTips.Node.LocalPosition = new Vector3(corner.X - 265, 450 - corner.Y, 0);
        activateTips._ChatMessage = UIMsgReceive.instance.OrNull()?._ChatMessage;
    }

    public void QXUIInit(object? param)
    {
        if (!ReferenceEquals(BusParam.Get<object>(param, "this"), activateTips)) return;
        if (Global.mInterClient.OrNull()?.mMainCharacter is not { } own || BusParam.Get<object>(param, "param") is not int skill)
        {
            Close();
            return;
        }
        mSkilltype = skill;
        mInterSkill = own.mSkills.Values.FirstOrDefault(known => known.mTypeID == skill);
        activateTips.StartRoutine(HidePanel());
        var row = SkillUtil.GetDefByIDAndLevel(skill, Math.Max(mInterSkill?.mLevel ?? 0, 1));
        activateTips.NameLabel.Text = row?._t_name ?? "";
        Icon.Set(activateTips.SkillTex, row?._t_icon ?? "");
    }

    public void OnDestroy(object? view)
    {
        if (!ReferenceEquals(view, activateTips)) return;
        MsgDispatch.RemoveListener("activateTips_Awake", Awake);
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
