using Lantern.Engine;

namespace Lantern;

/// <summary>An effect that turns with its bearer, and may be tied to whoever sent it.</summary>
public partial class Player3DBuff : Component
{
    /// <summary>From here to the sender.</summary>
    public List<Line> needMoveLineRenderList = [];
    public Node? bodyModel;
    public Node? target;
    public Node? selfTran;

    public void SetBodyModel(Player3DLoadRenderComponent? player_render, int giver)
    {
        if (!player_render)
        {
            LoggerHelper.Error("player_render is  null!" + Node.Name);
            return;
        }
        var body = player_render.playerAnimator;
        bodyModel = body ? body.Node : null;
        if (giver <= 0 || needMoveLineRenderList.Count == 0) return;
        if (DisplayMap.mLayerMid?.find_object((uint)giver) is not Player3D { Destroyed: false } sender) return;
        (target, selfTran) = (ChestOf(sender.Body, sender.Node), ChestOf(body, Node));
        Stretch();
    }

    protected override void OnLateUpdate()
    {
        if (bodyModel) Node.Rotation = bodyModel.Rotation;
        Stretch();
    }

    private static Node ChestOf(Player3DAnimator? body, Node otherwise) => body && body.centerPoint ? body.centerPoint : otherwise;

    private void Stretch()
    {
        foreach (var line in needMoveLineRenderList)
        {
            line.Enabled = target && selfTran;
            if (!target || !selfTran) continue;
            line.SetPoint(0, selfTran.Position);
            line.SetPoint(1, target.Position);
        }
    }
}

/// <summary>What a model shows when it dies.</summary>
public partial class Player3DDieEffect : Component
{
    public Node? dieEffect;
}
