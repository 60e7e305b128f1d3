namespace Lantern;

/// <summary>One part at the one who casts it, one that comes down on his target.</summary>
public partial class SkillEffect3DOwnerTarget : SkillEffect3D
{
    public override void Init(Eff eff)
    {
        base.Init(eff);
        if (Caster is { } caster) Stand(SceneRoot, caster.Node.Position, FacingOf(caster));
    }

    public override void Play()
    {
        objEffect.QXShow();
        if (objEffect2)
        {
            PlaceAtTarget(objEffect2, Node.LocalAngles);
            objEffect2.QXShow();
        }
        base.Play();
    }
}
