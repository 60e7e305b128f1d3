using TaskInfo;
using static Lantern.StorylineDebrisPanelData;

namespace Lantern;

/// <summary>One piece: where it comes from, what it brings, and what can be done for it now.</summary>
public sealed partial class debrisItemData : Component
{
    public int mKey;
    public int nState;
    public storyline_debris_taskDB? DB;
    public bool isSatisfy;

    private readonly EffectSet effects = new();

    /// <param name="index">Its place in the list when it was made, from 1; 0 later on.</param>
    public void SetData(SystemOpenTaskState piece, int index)
    {
        if (mKey == piece.key)
        {
            SetBtn(piece.state);
            return;
        }
        mKey = piece.key;
        DB = JsonDB.Get_storyline_debris_taskDB(mKey);
        if (DB is null) return;
        if (JsonDB.Get_task150defDB(DB._need_mainTask_id) is { } step)
        {
            isSatisfy = My.Character.mLevel >= step._t_needlevel;
            finishNum_lbl.Text = "[381414]" + Global.GetTip("W_B_P_D_11599", isSatisfy ? "[-][078707]" : "[-][DB3B3B]", step._t_needlevel);
        }
        desp_lbl.Text = DB._t_stars;
        SetBtn(piece.state);
        ItemCell.Fill(awardItem_tf, Global.ParseAwardMsg(DB._award_show_id));
        if (index > 0) icon_spr.SpriteName = "img_jhbaoyu" + index;
        if (index == 1 && nState == (int)PieceState.Missing && isSatisfy) effects.Play("shengzhuangqianghua_effect", effParent_spr.Node);
        else effects.HideAll();
    }

    public void SetBtn(int state)
    {
        nState = state;
        var isTold = JsonDB.Get_task150defDB(DB?._need_mainTask_id ?? 0) is not null;
        var mustWait = state == (int)PieceState.Missing && isTold && !isSatisfy;
        Global.SetGrey(gobtn_btn.Get<Sprite>(), btnName_lbl, state == (int)PieceState.Set || mustWait);
        redPoint_go.SetActive(state == (int)PieceState.Ready);
        btnName_lbl.Text = Global.GetTip(state switch
        {
            (int)PieceState.Ready => "I_G_L_10637",
            (int)PieceState.Set => "DEBRIS_SET_END_BTN",
            _ => "BTN_TYPE_3",
        });
    }

    public void GoClick()
    {
        switch ((PieceState)nState)
        {
            case PieceState.Missing:
                UIManager.GetInstance().CloseAllQxwindow();
                // Whoever sets out is no longer led.
                ModelManager.Instance.Get<LogicLibrary.GuideManagerLogic>().CheckNeedEndGuide();
                GoOn();
                break;
            case PieceState.Ready: ToServer.task.InsertStoryFragment(new() { systemType = DB?._system_type ?? 0, key = mKey }); break;
            case PieceState.Set: Global.Alert("DEBRIS_SET_END", true); break;
        }
    }

    /// <summary>For scripts.</summary>
    public void SetNum(int num, int finishNum) => finishNum_lbl.Text = $"{finishNum}/{num}";

    public void PlaySound() => Global.OpenCloseSound();
}
