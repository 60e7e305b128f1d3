using System.Numerics;

namespace Lantern;

/// <summary>
/// Root of a skill's effect. It has up to three parts: at the one who casts it, at his target or on the way there, and the hit. The
/// variants say where each goes. When its time is over it waits for the next use.
/// </summary>
public partial class SkillEffect3D : Component
{
    /// <summary>Effects that are to be seen now; where there are too many, others go without.</summary>
    public static int sceneSkillEffectCount;
    public static bool recycleSkill = true;

    public Node? objEffect;
    public Node? objEffect2;
    public Node? objEffect3;

    /// <summary>Seconds.</summary>
    public float playTime = 3;

    /// <summary>The package it came from.</summary>
    public string skillID = "";
    public ParticleEffectControl? particleEffectControl;

    private DelayedCall? end;

    public Eff? EFF { get; private set; }

    protected static Node? SceneRoot => Global.mGameReceive;

    protected Player3D? Caster => Find(EFF?.ownerID ?? 0);

    protected Player3D? Target => Find(EFF?.paramID ?? 0);

    public virtual void Init(Eff eff)
    {
        EFF = eff;
        var own = eff.ownerID == Global.mInterClient.OrNull()?.mMainCharacter.mID;
        if (particleEffectControl) particleEffectControl.InitSet(own, Node.Layer, true);
    }

    public virtual void Play()
    {
        if (skillID.Length == 0 || !recycleSkill) Node.Destroy(playTime);
        else if (end is null) end = After(playTime, RecycleSelf);
        else end.Again(playTime);
    }

    public virtual void RecycleSelf()
    {
        end?.Cancel();
        Collect(objEffect);
        Collect(objEffect2);
        Collect(objEffect3);
        SkillEffect3DLoader.Instance.OrNull()?.RecycleSkill(this);
    }

    private void Collect(Node? part)
    {
        if (!part) return;
        Motion.Kill(part);
        part.QXHide();
        if (part.Parent == Node) return;
        part.SetParent(Node);
        part.QXReset();
    }

    protected static Player3D? Find(uint id) => (DisplayMap.mLayerMid?.find_object(id) as Player3D).OrNull();

    protected static Node? ModelOf(Player3D character) => character.mPlayer3DRenderComponent.OrNull()?.playerAnimator.OrNull()?.Node;

    /// <summary>Where his model looks.</summary>
    protected static float FacingOf(Player3D character) => ModelOf(character).OrNull()?.LocalAngles.Y ?? 0;

    protected void Stand(Node? parent, Vector3 place, float yaw)
    {
        Node.SetParent(parent);
        Node.LocalScale = Vector3.One;
        Node.Place(place, Quaternion.Identity);
        Turn(yaw);
    }

    protected void Turn(float yaw)
    {
        Node.LocalAngles = new Vector3(0, yaw, 0);
        if (particleEffectControl) particleEffectControl.SetRotate(Node.LocalAngles);
    }

    /// <summary>
    /// Lays a part where the target stands, or where the skill went when it was meant for nobody. It stays there when the target walks
    /// away. One whose target has gone stays where it is.
    /// </summary>
    protected void PlaceAtTarget(Node part, Vector3 angles)
    {
        if (EFF!.paramID == 0)
        {
            part.SetParent(SceneRoot);
            part.PlaceLocally(new Vector3(EFF.emptyX, 0, EFF.emptyY), angles, part.LocalScale);
        }
        else if (Target is { } target)
        {
            part.SetParent(target.Node);
            part.PlaceLocally(Vector3.Zero, angles, part.LocalScale);
            part.SetParent(SceneRoot, keepWorld: true);
        }
    }

    protected override void OnCreate()
    {
        if (!particleEffectControl) particleEffectControl = Node.Get<ParticleEffectControl>();
    }

    protected override void OnEnable() => sceneSkillEffectCount++;

    protected override void OnDisable() => sceneSkillEffectCount--;

    /// <summary>Parts may lie elsewhere.</summary>
    protected override void OnDestroy()
    {
        if (objEffect) objEffect.Destroy();
        if (objEffect2) objEffect2.Destroy();
        if (objEffect3) objEffect3.Destroy();
    }
}
