using System.Numerics;

namespace Lantern;

/// <summary>
/// A figure that stands on a picture of a panel: a dressed character or any other model. It can be turned by hand and is drawn
/// right above its picture. Of several wishes only the last is shown.
/// </summary>
public partial class UI3DModel : Component, IPanelModel
{
    /// <summary>Units of the interface in a metre.</summary>
    public const float UnitsPerMetre = 240;
    private const float DegreesPerUnit = 0.6f;

    public readonly Vector3 _defaultBoxColliderPos = new(0, 200, -20);
    public readonly Vector3 _defaultBoxColliderSize = new(300, 400, 1);

    public int index = -1;
    public Node? goParent;
    public Node? modelBaseObj;
    public Node? modelScaleObj;
    public Node? modelInstance;
    public Sprite? centerSprite;
    public TouchArea? DragRotaCollider;
    public float finalScale = 1;
    public RenderQueueBySprite? modelRenderQueue;

    public PlayerSculptParam? GetCacheUIModelData { get; private set; }

    int IPanelModel.SystemId => GetCacheUIModelData?.systemUId ?? 0;

    int IPanelModel.InstanceId => GetCacheUIModelData?.instanceID ?? 0;

    int IPanelModel.ClothId => GetCacheUIModelData?.clothID ?? 0;

    int IPanelModel.MountId => GetCacheUIModelData?.mountID ?? 0;

    int IPanelModel.HaloId => GetCacheUIModelData?.haloID ?? 0;

    string IPanelModel.ModelName => modelInstance ? modelInstance.Name : "";

    Node? IPanelModel.BaseNode => modelBaseObj;

    Node? IPanelModel.ScaleNode => modelScaleObj;

    public void Bind(int index, Node go)
    {
        (this.index, goParent) = (index, go);
        CreateBaseObj(index);
    }

    public void UnBind()
    {
        SetRotateStatus(false);
        ReleaseAll();
        ReleaseBaseModelObj();
        (index, GetCacheUIModelData) = (-1, null);
    }

    public void CreateBaseObj(int index)
    {
        if (modelBaseObj) return;
        modelBaseObj = new Node("ModelBase", Node) { Layer = Node.Layer };
        (modelBaseObj.LocalAngles, modelBaseObj.LocalScale) = (new Vector3(0, 180, 0), new Vector3(UnitsPerMetre));
        modelScaleObj = new Node("ModelScale", modelBaseObj) { Layer = Node.Layer };
        centerSprite = Node.Get<Sprite>();
        ForceRenderQueue();
    }

    /// <summary>Right above the picture that it stands on, or else above the one that the panel names.</summary>
    public void ForceRenderQueue()
    {
        if (!centerSprite) centerSprite = GetCacheUIModelData?.centerSprite;
        if (!centerSprite || !modelBaseObj) return;
        modelRenderQueue = Node.Need<RenderQueueBySprite>();
        modelRenderQueue.SetRenderAction(centerSprite, modelBaseObj);
    }

    public void ReleaseBaseModelObj()
    {
        if (modelRenderQueue) modelRenderQueue.RemoveRenderAction();
        if (modelBaseObj) modelBaseObj.Destroy();
        modelBaseObj = modelScaleObj = null;
    }

    // By hand

    public void SetRotateStatus(bool isAllowRotate)
    {
        if (isAllowRotate) AddRotateScript();
        else RemoveRotateScript();
    }

    public void AddRotateScript()
    {
        DragRotaCollider = Node.Need<TouchArea>();
        DragRotaCollider.Enabled = true;
        if (room) DragRotaCollider.FitWidget();
        else SetRotateColliderPos(_defaultBoxColliderPos, _defaultBoxColliderSize);
        Node.OnDrag((_, by) => Turn(by.X));
    }

    /// <param name="by">Units that a finger has moved to the right.</param>
    public void Turn(float by)
    {
        if (modelBaseObj) modelBaseObj.LocalAngles -= new Vector3(0, by * DegreesPerUnit, 0);
    }

    public void RemoveRotateScript()
    {
        if (!DragRotaCollider) return;
        DragRotaCollider.Enabled = false;
        Node.OnDrag(null);
    }

    public void SetRotateColliderPos(Vector3 centerPos, Vector3 colliderSize)
    {
        if (!DragRotaCollider) return;
        DragRotaCollider.Centre = new Vector2(centerPos.X, centerPos.Y);
        DragRotaCollider.Size = new Vector2(colliderSize.X, colliderSize.Y);
    }

    public void ResetRotateStatus(PlayerSculptParam param)
    {
        if (modelBaseObj) modelBaseObj.LocalAngles = param._modelRotate;
    }

    /// <summary>After the animators, so that the saddle is where it is seen.</summary>
    protected override void OnLateUpdate()
    {
        if (modelInstance && saddle) modelInstance.Position = saddle.Position;
        FitIfDue();
    }

    protected override void OnDestroy()
    {
        if (index >= 0) UI3DModelMgr.UnPool(this);
    }
}
