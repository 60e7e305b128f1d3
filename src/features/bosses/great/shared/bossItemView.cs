using DataLibrary;
using GodPowerEquip;
using WorldBoss;

namespace Lantern;

/// <summary>A boss of the world or of god power in a list: what is left of its life, or how long it is away.</summary>
public sealed partial class bossItemView : Component
{
    private const int Percent = 100;

    public sWorldBossInfo? worldInfo;
    public WorldBossDB? worldDB;
    public GodBossStu? godPowerBossInfo;
    public GodPowerBossDB? godPowerBossDB;
    public mondefDB? mDb;
    public bool canKill;

    public bool Select
    {
        set => select_go.SetActive(value);
    }

    /// <summary>By which it is followed.</summary>
    public int Monster => worldDB?._boss_id ?? GetGodPowerBossId();

    public void SetWorldBossInfo(sWorldBossInfo info, WorldBossDB db, int worldLv)
    {
        if (worldDB?._id != db._id)
        {
            worldDB = db;
            SetWorldBossDBInfo();
        }
        worldInfo = info;
        canKill = My.Character.mLevel >= (mDb?._lvl ?? 0) && worldLv >= db._needWorldLevel;
        ShowState(info.nReliveTime, info.nRemainHp);
    }

    public void SetWorldBossDBInfo()
    {
        if (worldDB is { } row) ShowRow(row._boss_id, row._name, row._boss_icon);
    }

    public void SetGodPowerBossInfo(GodBossStu? info, GodPowerBossDB db)
    {
        if (godPowerBossDB?._bossId != db._bossId)
        {
            godPowerBossDB = db;
            SetGodPowerBossDBInfo();
        }
        if (info is null) return;
        godPowerBossInfo = info;
        canKill = My.Character.mLevel >= db._needPlyLevel && My.Character.mVipLevel >= db._needVipLevel;
        ShowState(info.nReliveTime, info.nRemainHpPer);
    }

    public void SetGodPowerBossDBInfo()
    {
        if (godPowerBossDB is { } row) ShowRow(row._bossId, row._name, row._boss_icon);
    }

    public void SetRp(bool isShow) => redPoint_go.SetActive(isShow);

    public void SetAttention(bool flag) => attentionFlag_go.SetActive(flag);

    public void SetIcon(string str) => icon_spr.SpriteName = icon_spr.Atlas?.Has(str) == true ? str : "img_bosstx";

    public void CountDown()
    {
        var away = worldInfo?.nReliveTime ?? godPowerBossInfo?.nReliveTime ?? 0;
        if (away > 0) Countdown.Start(num_lbl, away, ShowBack, left =>
            Global.GetTip("Remain_time") + TimeFormatHelper.Second2DisplayNew(left));
    }

    public int GetWorldBossId() => worldDB?._boss_id ?? 0;

    public WorldBossDB? GetWorldBossDB() => worldDB;

    public sWorldBossInfo? GetWorldBossInfo() => worldInfo;

    public int GetGodPowerBossId() => godPowerBossDB?._bossId ?? 0;

    public GodPowerBossDB? GetGodPowerBossDB() => godPowerBossDB;

    public GodBossStu? GetGodPowerInfo() => godPowerBossInfo;

    public void BgClick()
    {
        PlaySound();
        if (worldInfo is not null) MsgDispatch.SendMsg(BossSystemViewData.Select_WorldBossItem, this, true);
        else if (godPowerBossInfo is not null) MsgDispatch.SendMsg(GodPowerEquipPanelLogic.SELECT_GODPOWERBOSSITEM, this, true);
    }

    public void PlaySound() => Global.OpenCloseSound();

    private void ShowRow(int monster, string name, int icon)
    {
        mDb = JsonDB.Get_mondefDB(monster);
        if (mDb is not null) lv_lbl.Text = BossPageView.Needed(My.Character.mLevel >= mDb._lvl, Global.GetTotalLevelString(mDb._lvl, true));
        name_lbl.Text = name;
        SetIcon("Big_head_Boss_" + icon);
    }

    /// <param name="life">In hundredths of a percent.</param>
    private void ShowState(int away, int life)
    {
        num_lbl.Node.Get<Countdown>().OrNull()?.Stop();
        SetRp(canKill && away < 1);
        if (away < 1) ShowLife(life / Percent);
        else CountDown();
    }

    private void ShowBack()
    {
        SetRp(canKill);
        ShowLife(Percent);
    }

    private void ShowLife(int percent) => num_lbl.Text = Global.GetTip("BLOOD_NUM", percent + "%");
}
