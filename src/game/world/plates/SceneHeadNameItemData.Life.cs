using System.Collections;
using LogicLibrary;

namespace Lantern;

/// <summary>The bar of life, and how long a dead boss stays away.</summary>
public sealed partial class SceneHeadNameItemData
{
    public string redSliderSpriteName = "bar-health";
    public string greenSliderSpriteName = "bar-green";
    public string pigkillSliderSpriteName = "img_zjm_xxtd";

    /// <summary>The kind of the dead boss that is counted down; 0 for none.</summary>
    public int bossReliveId;

    private bool isShowHp;
    private Routine? reviving;

    private bool IsDeadBoss =>
        ig is { mType: InterGhost.GHOST_TYPE_MONSTER } && Standing.IsBoss(ig) && player is { isDie: true, isRelive: false };

    /// <summary>Only of whom the player attacks, and of those who are always worth it. His own is on the main screen.</summary>
    public void UpdateHP(InterGhost g, long cur, long max)
    {
        if (g.mID != currentUserTempID || !player || player.mIsMain) return;
        if (player.CheckNeedShowHPBar() || player.isRelive && Standing.IsBoss(g)) player.ShowName_Hp = true;
        if (IsDeadBoss) player.ShowName_Hp = false;
        isShowHp = player.ShowName_Hp && cur > 0 && max > 0;
        if (isShowHp) hpColor_spr.FillAmount = Math.Clamp((float)cur / max, 0, 1);
        ShowName();
        ShowByDistance();
    }

    public void UpdateBorderFlagHpSpr(InterGhost g)
    {
        var friendly = g.mIsBeHurt == 0 || g.mType == InterGhost.GHOST_TYPE_MONSTER && DisplayGround.IsSameTeamID(g);
        var killing = false;
        var pigs = ModelManager.Instance.Get<BangPaiActivityPanelLogic>().pigMeetDatas;
        if (Global.MonsterIsPig(g.mUniqueID) && pigs.TryGetValue(g.mID, out var pig))
        {
            friendly = Me!.mGuildName == pig.sGuildName || Standing.IsOfOwnSide(g, Me);
            killing = pig.nKillFlag == 1;
        }
        hpColor_spr.SpriteName = killing ? pigkillSliderSpriteName : friendly ? greenSliderSpriteName : redSliderSpriteName;
    }

    public void UpdateBossReliveTime(InterGhost g)
    {
        if (g.mID != currentUserTempID) return;
        reviving?.Stop();
        var dead = g.mBossDieCountDown > 0;
        bossReliveId = dead ? g.mMonsterTypeID : 0;
        SetModelHeight(g);
        bossDieTime_lbl.Node.SetActive(dead);
        guildName_lbl.Node.SetActive(!dead && guildName_lbl.Text.Length > 0);
        ShowName();
        reliveBtn_go.SetActive(dead && Global.NeedShowRelive());
        if (dead) reviving = StartRoutine(BossReliveCountdown(g.mName, g.mBossDieCountDown));
        RecalculateHeadInfoRect();
    }

    public IEnumerator BossReliveCountdown(string name, int seconds)
    {
        for (; seconds > 0; seconds--)
        {
            bossDieTime_lbl.Text = Global.GetTip("S_H_N_I_D_11685", name, TimeFormatHelper.BuildTimeString(seconds));
            RecalculateHeadInfoRect();
            yield return Wait.RealSeconds(1);
        }
    }

    public void OnClickReliveBtn()
    {
        Global.OpenCloseSound();
        if (bossReliveId >= 1) UIManager.OpenPanel("resurgencebosspanel", bossReliveId);
    }

    /// <summary>Ordinary monsters have no name until somebody wants something of them, and a dead boss has his countdown.</summary>
    private void ShowName()
    {
        var named = currentObjectType != InterGhost.GHOST_TYPE_MONSTER || !player
            || player.ShowName_Hp || player.IsCruiseMonster || Global.NeedShowEnemyNameMap() || Global.MonsterIsPig(mUniqueID);
        name_lbl.Node.SetActive(named && name_lbl.Text.Length > 0 && bossReliveId == 0 && !IsDeadBoss);
    }
}
