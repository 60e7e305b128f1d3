namespace Lantern;

/// <summary>Lifts somebody who came late up to the others, for free.</summary>
public sealed partial class ZhiShengPanelView : Component
{
    private const string PanelName = "zhishengpanel";
    private const int ModelSystem = 999991, Showing = 4;

    public UI3DModel? ui3DModel;

    /// <summary>The setting names the model, then the gifts.</summary>
    public void LoadDBData()
    {
        if (Global.GetGlobalConfig("ZhiShengUIData").Split('#') is not [var shown, var gifts, ..]) return;
        ui3DModel.OrNull()?.LoadOtherModel(new()
        {
            systemUId = ModelSystem, instanceID = shown.QXToInt(), _defaultAni = Showing, centerSprite = model_spr,
            job = My.Character.mJob, gender = My.Character.mGender,
        });
        ItemCell.Fill(rewardItem_grid, GiftItems.Parse(gifts));
        rewardItem_sv.ResetPosition();
    }

    public void FreeUpClick(Node go)
    {
        ToServer.misc.RiseAtOnce();
        Close();
    }

    public void NoUpClick(Node go) => Close();

    public void CloseClick(Node go) => Close();

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        noUp_go.OnClick(NoUpClick);
        freeUp_go.OnClick(FreeUpClick);
        close_go.OnClick(CloseClick);
    }

    protected override void OnFirstFrame()
    {
        ui3DModel = UI3DModelMgr.Still(model_spr.Node);
        LoadDBData();
    }

    private static void Close() => UIManager.GetInstance().Close(PanelName);
}
