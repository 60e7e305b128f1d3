namespace Lantern;

/// <summary>Gives panels their figures, each with a number of its own for as long as it is shown.</summary>
public sealed partial class UI3DModelMgr
{
    public static readonly UI3DModelMgr _instance = new();
    public static readonly GameOnlyIDObject UI3DModelID = new();
    public static readonly Dictionary<int, UI3DModel> modelDict = [];

    public static UI3DModelMgr instance() => _instance;

    /// <param name="go">The picture that the figure stands on.</param>
    public static UI3DModel? Pool(Node? go)
    {
        if (!go)
        {
            LoggerHelper.Debug("UI3DModel.Pool，go为空");
            return null;
        }
        var model = go.Need<UI3DModel>();
        if (model.index >= 0) return model;
        // A figure whose node was never switched on has had no step in which to give its number back.
        foreach (var gone in modelDict.Values.Where(other => other.Destroyed).ToList()) UnPool(gone);
        model.Bind(UI3DModelID.NewIndex(), go);
        return modelDict[model.index] = model;
    }

    /// <summary>The same, for a figure that nobody can turn.</summary>
    public static UI3DModel? Still(Node? go)
    {
        var model = Pool(go);
        model.OrNull()?.SetRotateStatus(false);
        return model;
    }

    public static void UnPool(UI3DModel? model)
    {
        if (ReferenceEquals(model, null) || model.index < 0)
        {
            LoggerHelper.Debug("UI3DModelMgr.UnPool，model为空");
            return;
        }
        modelDict.Remove(model.index);
        UI3DModelID.Recycle(model.index);
        model.UnBind();
    }
}
