namespace Lantern;

/// <summary>A gift for time online or for a level, with its button.</summary>
public sealed partial class JiangLiItemView : Component
{
    public const int Ready = 1, Claimed = 2, Ahead = 3;
    public const int Online = 0, Levels = 1;

    public Action<int, int>? mAction;

    /// <summary>The gift, by which rows are ordered.</summary>
    public int childNum { get; private set; }

    public int mState { get; private set; }

    public void Init(int id, int state, Action<int, int> callback, int kind)
    {
        (mAction, childNum) = (callback, id);
        ShowView(id, state, kind);
    }

    public void ShowView(int id, int state, int kind)
    {
        CreateItem(id, kind);
        SetView(state);
    }

    public void CreateItem(int id, int kind)
    {
        if (kind == Online && JsonDB.Get_online_rewardDB(id) is { } time)
        {
            Show(Global.GetTip("O_L_R_D_11395", time._time / 60), time._reward);
        }
        else if (kind == Levels && JsonDB.Get_level_rewardDB(id) is { } growth)
        {
            Show(Global.GetTotalLevelString(growth._level, true, false, false), growth._reward);
        }
    }

    public void SetTime_lbl(string text) => time_lbl.Text = text;

    public void SetView(int state)
    {
        mState = state;
        lingqu_go.SetActive(state is Ready or Ahead);
        finish_go.SetActive(state is not (Ready or Ahead));
        redpoint_spr.SetActive(state == Ready);
        if (state is not (Ready or Ahead)) return;
        lqName_lbl.Text = Global.GetTip(state == Ready ? "B_P_Get" : "W_S_T_D_11570");
        lingqu_go.Get<Sprite>()!.SpriteName = state == Ready ? "btn_fuli_anniu1" : "btn_fuli_anniu2";
    }

    public void LingquClick()
    {
        Global.OpenCloseSound();
        mAction?.Invoke(childNum, mState);
    }

    private void Show(string title, string gifts)
    {
        SetTime_lbl(title);
        ItemCell.Fill(ItemGrid_grid, GiftList.Awards(gifts));
    }
}
