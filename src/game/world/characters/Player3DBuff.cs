namespace Lantern;

/// <summary>An effect that turns with its bearer, and may be tied to whoever sent it.</summary>
public partial class Player3DBuff : Component
{
    /// <summary>From here to the sender.</summary>
    public List<Line> needMoveLineRenderList = [];
    public Node? bodyModel;
    public Node? target;
    public Node? selfTran;

    private Player3D? bearer;
    private Player3D? sender;

    public void SetBodyModel(Player3DLoadRenderComponent? player_render, int giver)
    {
        if (!player_render)
        {
            LoggerHelper.Error("player_render is  null!" + Node.Name);
            return;
        }
        bearer = player_render.mPlayer3d;
        sender = giver > 0 ? DisplayMap.mLayerMid?.find_object((uint)giver) as Player3D : null;
        Follow();
    }

    protected override void OnLateUpdate() => Follow();

    private static Node? ChestOf(Player3D? somebody)
    {
        if (!somebody) return null;
        return somebody.Body is { centerPoint: { Destroyed: false } chest } ? chest : somebody.Node;
    }

    /// <summary>Bodies come late and are changed, so they are looked up anew.</summary>
    private void Follow()
    {
        bodyModel = bearer.OrNull()?.Body.OrNull()?.Node;
        if (bodyModel) Node.Rotation = bodyModel.Rotation;
        (selfTran, target) = (ChestOf(bearer), ChestOf(sender));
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
