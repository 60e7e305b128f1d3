/*
 * Stands between the features that show an item and the logic that draws it: public methods pass
 * calls on to delegate fields, and a field that is still null makes the call do nothing. OnCreate
 * makes the logic and lets it bind, announces the cell for script logics, and then hooks up clicks
 * on the quality frame.
 */
namespace Lantern;

/// <summary>The cell that every feature shows an item in. What it shows is decided by its logic, one for each cell.</summary>
public sealed partial class PubItemView : Component
{
    public UtilItemParam? itemParam;
    public string tryPlayEffectName = "";

    public DataCallLogic? LogicOnDestroy;
    public DataCallLogic? LogicCreate;
    public DataCallLogic? LogicOn_DoubleClick;
    public DataCallLogic? LogicOn_Click;
    public DataCallLogic? LogicClickSound;
    public DataCallLogic? LogicScaleToMin;
    public DataCallLogic? TryPlayEffect;
    public DataCallLogic? LogicCreateGodHoodEffect;

    public TouchArea mCollider => quaBg_spr.Node.Need<TouchArea>();

    public void Create(UtilItemParam param)
    {
        // Kept before the call, so the param can be read here even when no logic is bound.
        itemParam = param;
        LogicCreate?.Invoke(param);
    }

    public void On_Click() => LogicOn_Click?.Invoke(this);

    public void On_DoubleClick(Node? go) => LogicOn_DoubleClick?.Invoke(this);

    public void ClickSound() => LogicClickSound?.Invoke(this);

    public void PlaySound() => Global.OpenCloseSound();

    public void ScaleToMin()
    {
        // Ends a motion that still runs, so that two scalings do not pull at the same node.
        StopItween();
        LogicScaleToMin?.Invoke(this);
    }

    public void ScaleOver() => StopItween();

    public void StopItween() => Motion.Kill(Node, complete: true);

    public void PlayEffect(string effectName)
    {
        // The delegate carries nothing but the view, so the name travels in this field and has to
        // be set before the call.
        tryPlayEffectName = effectName;
        TryPlayEffect?.Invoke(this);
    }

    public void CreateGodHoodEffect() => DelayCreateGodHoodEffect();

    public void DelayCreateGodHoodEffect() => LogicCreateGodHoodEffect?.Invoke(this);

    protected override void OnCreate()
    {
        // Binds before the message below goes out, so a logic that assigns the same fields on
        // hearing it replaces these delegates.
        if (HotInterface.InitObject("LogicLibrary.PubItemInitLogic") is LogicLibrary.PubItemInitLogic own) own.Bind(this);
        // A logic of scripts binds itself on hearing this.
        MsgDispatch.SendMsg("pubItemInit_Awake", this, true);
        quaBg_spr.Node.OnClick(On_Click);
        quaBg_spr.Node.OnDoubleClick(On_DoubleClick);
    }

    protected override void OnEnable() => effectParent_tf.SetActive(false);

    protected override void OnDestroy()
    {
        Motion.Kill(Node);
        LogicOnDestroy?.Invoke(this);
    }
}
