/*
 * Swaps the previewed wing model whenever a FashionChangeWingMode message brings a model id.
 * OnCreate takes the model from the pool before it starts to listen, and without a model the
 * messages are ignored.
 */
namespace Lantern;

/// <summary>Shows the wings that are chosen.</summary>
public sealed class FashionChangeWing : Component
{
    public const string FashionChangeWingMode = "FashionChangeWingMode";

    public int defaultPlayAni;
    public UI3DModel? ui3DModel;

    public void ChangeWingMode(int model)
    {
        if (!ui3DModel) return;
        LoggerHelper.Debug("时装系统==翅膀==改变模型==ID==" + model);
        ui3DModel.LoadOtherModel(FashionPreview.Of(model, Node, defaultPlayAni));
    }

    protected override void OnCreate()
    {
        ui3DModel = FashionPreview.On(Node);
        this.Listen<int>(FashionChangeWingMode, ChangeWingMode);
    }
}
