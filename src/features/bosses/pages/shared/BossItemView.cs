namespace Lantern;

/// <summary>A boss in the list of its page. Each page has a class of its own, which knows the row of its table.</summary>
public abstract partial class BossItemView : Component
{
    /// <summary>Where the state stands, beside the mark of a followed boss or in its place.</summary>
    private const float BesideMark = 23, WithoutMark = 3;

    public mondefDB? mMondefDB;
    public bool isSelect;

    /// <summary>By which it is followed.</summary>
    public abstract int Monster { get; }

    /// <summary>Players may fight each other where it stands: 1, also with those of other servers: 2.</summary>
    public int FightMode { get; private set; }

    public void SetState(int pk_state)
    {
        if (pk_state is >= 0 and <= 2) FightMode = pk_state;
    }

    public bool ConpareLevel(int playerLevel, int openLevel) => playerLevel >= openLevel;

    public void SetSelectState(bool state)
    {
        isSelect = state;
        select_go.SetActive(state);
    }

    public void SetAttentionState(bool isShow)
    {
        attention_go.SetActive(isShow);
        fresh_lbl.Node.LocalPosition = fresh_lbl.Node.LocalPosition with { X = isShow ? BesideMark : WithoutMark };
    }

    public void ClickItem() => MsgDispatch.SendMsg(GetType().Name + "_ClickItem", this);

    /// <summary>How long it is still away. At the end it is up.</summary>
    public void Countdown(int mtime)
    {
        if (mtime < 1) ShowUp();
        else Engine.Countdown.Start(fresh_lbl, mtime, ShowUp, left =>
            Global.GetTip("BOSS_BACK_IN", TimeFormatHelper.Second2DisplayNew(left)));
    }

    protected void ShowMonster(int monster)
    {
        mMondefDB = JsonDB.Get_mondefDB(monster);
        if (mMondefDB is not null) ShowName(mMondefDB._name, mMondefDB._lvl);
    }

    protected void ShowName(string name, int level)
    {
        name_lbl.Text = name;
        level_lbl.Text = BossPageView.Needed(ConpareLevel(My.Character.mLevel, level), Global.GetTotalLevelString(level, true));
    }

    /// <param name="icon">-1 or nothing for any boss.</param>
    protected void ShowHead(string icon)
    {
        var head = "Big_head_Boss_" + icon;
        bossHead_spr.SpriteName = icon is not ("" or "-1") && bossHead_spr.Atlas?.Has(head) == true ? head : "img_bosstx";
    }

    /// <param name="refresh">0 it is up, 1 it returns after so many seconds, anything else tells nothing.</param>
    /// <param name="ready">Whether the player could fight it.</param>
    protected void ShowReturn(int refresh, int seconds, bool ready = true)
    {
        fresh_lbl.Node.Get<Engine.Countdown>().OrNull()?.Stop();
        fresh_lbl.Node.SetActive(refresh is 0 or 1);
        redPoint_go.SetActive(refresh == 0 && ready);
        if (refresh == 0) ShowUp();
        else if (refresh == 1) Countdown(seconds);
    }

    private void ShowUp() => fresh_lbl.Text = Global.GetTip("C_S_B_P_I_D_11590");
}
