namespace Lantern;

/// <summary>Tells of marriages before they open, and leads there afterwards.</summary>
public sealed partial class MarryNoticePanelData : CustomBehavior
{
    private const string Panel = "marrynoticepanel";
    private const int ByLevel = 1;

    private readonly EffectSet effects = new();

    private static bool IsOpen =>
        JsonDB.Get_system_openDB(Functions.Marriage) is { _t_active_way: ByLevel } row && My.Character.mLevel >= row._t_level_active;

    public void GoOn_Click()
    {
        Global.OpenCloseSound();
        if (IsOpen) SystemOpenUtil.OpenPanel(Functions.Marriage);
        UIManager.GetInstance().Close(Panel);
    }

    public void Close_Click()
    {
        Global.OpenCloseSound();
        UIManager.GetInstance().Close(Panel);
    }

    protected override void OnCreate()
    {
        effects.Play("lmqy_effect", effectParent_spr.Node);
        if (JsonDB.Get_special_noticeDB(1) is { } notice) content_lbl.Text = notice._desp_in;
        if (JsonDB.Get_system_openDB(Functions.Marriage) is not null) goOn_lbl.Text = Global.GetTip(IsOpen ? "M_N_P_2" : "M_N_P_1");
    }
}
