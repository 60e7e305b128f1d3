namespace Lantern;

/// <summary>A chest of the dream, for so many floors.</summary>
public sealed partial class RewardItemData : Component
{
    private const int Ready = 1, Claimed = 2;

    public string type = "", rewerdData = "";
    public int state;
    public JingYanPanelData? Target;

    public void GetData(string num)
    {
        type = num;
        mNum.Text = Global.GetTip("DUNGEON_FLOOR", num);
    }

    public void SetState(int num, JingYanPanelData target, string Data)
    {
        (state, Target, rewerdData) = (num, target, Data);
        if (state is not (Ready or Claimed)) return;
        stateBg_go.SetActive(state == Claimed);
        Global.SetGrey(mBaoxiang, state == Claimed);
        ready_go.SetActive(state == Ready);
    }

    public void GetReward() => Target.OrNull()?.ShowTipPanel(type, state, rewerdData);
}
