using Misc;

namespace Lantern;

/// <summary>A gift for great players, once.</summary>
public sealed partial class DawanjiaPanelView : Component
{
    private const string PanelName = "dawanjiapanel";
    private const int Window = 2009, State = 30;

    public void LoadAward() => GiftItems.Fill(award_sv, award_grid, "DA_WAN_JIA_JIANG_LI");

    public void GetAwardClick(Node go) => ToServer.misc.ClaimGreatPlayerGift();

    public void CloseClick(Node go) => Close();

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        close_go.OnClick(CloseClick);
        getAward_go.OnClick(GetAwardClick);
        this.ListenRecord<S_C_DaWanJiaState>(Window, State, gift =>
        {
            if (gift.nState == 1) Close();
        });
        LoadAward();
    }

    private static void Close() => UIManager.GetInstance().Close(PanelName);
}
