namespace Lantern;

/// <summary>Small signs: of a nation, of a quest, of a boss's owner, of a side in a war.</summary>
public sealed partial class SceneHeadNameItemData
{
    private const string Talk = "img_NPC3";
    private const string QuestDone = "img_wenhao1_1";

    public void ShowCountryFlag(InterGhost g, Player3D figure)
    {
        if (g.mID != currentUserTempID) return;
        var cart = g.mType == InterGhost.GHOST_TYPE_MONSTER && JsonDB.Get_mondefDB(g.mMonsterTypeID)?._boss_type == MonsterKinds.Cart;
        var told = g.mType is InterGhost.GHOST_TYPE_PLAYER or InterGhost.GHOST_TYPE_THIS || cart || ShowCountryFlagOther(g);
        var shown = !Setting3DStatic.hideOtherCountry && figure.ShowCountryIcon && told && g.mNation > 0;
        camp_spr.Node.SetActive(shown);
        if (shown) camp_spr.SpriteName = Global.SetCardNationIcon(g.mNation);
        RecalculateHeadInfoRect();
    }

    public static bool ShowCountryFlagOther(InterGhost g) =>
        g.mType == InterGhost.GHOST_TYPE_MONSTER && Global.NeedShowMonsterCountryIconMap();

    /// <summary>For scripts: players of other servers bear no sign of it.</summary>
    public void ShowCrossServerFlag(InterGhost g) { }

    /// <summary>Whoever has something to say bears a quiet sign; it shines and moves where a quest is behind it.</summary>
    public void UpdateNpcTaskStateIcon(InterGhost g)
    {
        if (g.mID != currentUserTempID) return;
        if (JsonDB.Get_npcdefDB(g.mNpcDefId) is not { } person)
        {
            LoggerHelper.Debug("npc配置表不包含:" + g.mNpcDefId);
            return;
        }
        var (begins, done) = (g.mNpcShowFlags == 1, g.mNpcShowFlags == 10);
        var talks = person._t_gap.QXToFloat() > 0 && person._t_headtext is not ["", ..];
        npcTaskStatus_spr.SpriteName = done ? QuestDone : Talk;
        npcTaskStatus_spr.MakePixelPerfect();
        npcTaskStatus_spr.Node.SetActive(begins || done || talks);
        npcTaskEffect_go.SetActive(begins || done);
        quest_spr.Node.SetActive(begins);
        var motion = npcTaskStatus_spr.Node.Get<TweenPosition>()!;
        motion.ResetToBeginning();
        motion.Enabled = begins || done;
        RecalculateHeadInfoRect();
    }

    /// <summary>1: a boss belongs to him for now. 2: no longer. The bar of the boss names him, so this mark is left to scripts.</summary>
    public void UpdateDynamicOwner(int type) => bossOwner_spr.Node.SetActive(false);

    public void UpdateGuildWarCampTitle(InterGhost g)
    {
        if (g.mID != currentUserTempID) return;
        var shown = g.mTeamID != 0 && DisplayMap.mGuildWarHaveDefend != -1;
        guildWarFaction_spr.Node.SetActive(shown);
        var defends = DisplayMap.mGuildWarHaveDefend == 1 && g.mTeamID == 1;
        guildWarFaction_spr.SpriteName = "GuildWarCamp" + (defends ? 1 : g.mTeamID == DisplayMap.mGuildWarMainCTeam ? 3 : 2);
        RecalculateHeadInfoRect();
    }
}
