namespace Lantern;

/// <summary>A layer of the caves.</summary>
public sealed partial class PHU_LeftItemView : Component
{
    private const string Chosen = "RefreshClickState";

    public int Id;
    public DiGongGuaJiCfgDB? selfData;

    public void InitShowInfo(ScrollView list, DiGongGuaJiCfgDB row, int id, bool recommendedIs)
    {
        (Id, selfData) = (id, row);
        CommonTexture.Change(bg_spr, row._pic);
        mapName_lbl.Text = row._name;
        ceng_lbl.Text = Global.GetTip("PHU_CengL", Global.NumberToCharacter.ElementAtOrDefault(id));
        levelRange_lbl.Text = Global.GetTip("PHU_LevelRangeL", LevelText(row._levelRange._key), LevelText(row._levelRange._value));
        tuiJianIcon_spr.Node.SetActive(recommendedIs);
        selectStateIcon_spr.Node.SetActive(recommendedIs);
    }

    public void RefreshClickState(object? param)
    {
        if (int.TryParse(param?.ToString(), out var layer)) selectStateIcon_spr.Node.SetActive(layer == Id);
    }

    public void ClickSelf()
    {
        MsgDispatch.SendMsg(PlaceHangUpPanelView.RefreshRightListShow, Id);
        MsgDispatch.SendMsg(Chosen, Id);
    }

    protected override void OnCreate() => this.Listen<object?>(Chosen, RefreshClickState);

    private static string LevelText(long level) => Global.GetTotalLevelString(level, false);
}
