using LogicLibrary;

namespace Lantern;

/// <summary>Mount looks.</summary>
public sealed partial class FashionZuoQiPanelView : FashionTab
{
    public const string refreshItemClickState_ZuoQi = "refreItemClickState_ZuoQi";

    public int curShowModeId;

    private UI3DModel? ui3DModel;

    protected override int Part => FashionSystemPanelLogic.fashionMountIndex;

    public void ShowMode(int avata)
    {
        if (avata == 0 || avata == curShowModeId || !ui3DModel) return;
        curShowModeId = avata;
        var mount = FashionPreview.Of(avata, mModTran_tf);
        mount._modelRotate = FashionPreview.Sideways;
        ui3DModel.LoadOtherModel(mount);
    }

    protected override void OnCreate()
    {
        ui3DModel = FashionPreview.On(mModTran_tf);
        base.OnCreate();
    }

    protected override void Preview(fashionsystemDB row) => ShowMode(row._avata);
}
