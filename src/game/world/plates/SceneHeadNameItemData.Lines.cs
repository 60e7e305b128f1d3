using System.Text.RegularExpressions;

namespace Lantern;

/// <summary>Writes the lines of text, as far as the player's settings let others have names.</summary>
public sealed partial class SceneHeadNameItemData
{
    private bool HidesOthers => !IsOwn && Setting3DStatic.hideOtherName;

    public void UpdateName(InterGhost g, string n, int c, Player3D? obj)
    {
        if (g.mID != currentUserTempID) return;
        var isMonster = g.mType == InterGhost.GHOST_TYPE_MONSTER;
        var kind = JsonDB.Get_mondefDB(g.mMonsterTypeID)?._boss_type;
        var masked = obj && Setting3DStatic.hideOtherName && !obj.mIsMain && !obj.mIsMainSlave
            && obj.mObjectType is InterGhost.GHOST_TYPE_PLAYER or InterGhost.GHOST_TYPE_SLAVE;
        if (masked || n.Length == 0) playerName = Setting3DStatic.OtherSpecialName ?? "";
        else
        {
            if (isMonster && g.mBossEnhancementLevel > 0 && kind is not (MonsterKinds.Cart or MonsterKinds.Unmeasured))
            {
                n += Global.GetTip("B_H_C_L_10790", g.mBossEnhancementLevel);
            }
            playerName = StringHelper.GetShortName(n) ?? "";
        }
        if (isMonster && kind == MonsterKinds.Cart && Standing.OfCart(g, Me!) is { } cart) c = SceneNameColour.Of(cart);
        Write(name_lbl, playerName.Length == 0 ? "" : DrivenCart(g) + (g.mBattleState == 1 ? Global.GetTip("BattleState_1") : ""), c);
        ShowName();
        RecalculateHeadInfoRect();
    }

    /// <summary>For scripts: in the colour that the name has.</summary>
    public void UpdateMonsterPigName(InterGhost g, string n, Player3D? obj) => UpdateName(g, n, g.mNameColor, obj);

    public void UpdateGuildName(InterGhost g, string text, int colour)
    {
        if (g.mID != currentUserTempID) return;
        var pig = Global.MonsterIsPig(g.mUniqueID);
        if (pig)
        {
            var nation = Global.GetCountryName(g.mNation.ToString());
            text = Global.GetTip("MonsterPig_GuildName", nation, StringHelper.GetShortName(g.mGuildName)!);
        }
        var own = g.mNation == Me!.mNation || g.mNation == Me.mAllyNation;
        Write(guildName_lbl, HidesOthers ? "" : text, pig ? 0xFFFFFF : own ? colour : SceneNameColour.Of("Enemy"));
        RecalculateHeadInfoRect();
    }

    /// <param name="partnerNameIs">The partner is known: the line is drawn softer.</param>
    public void UpdateCoupleName(InterGhost g, string name, int colour, bool partnerNameIs)
    {
        if (g.mID != currentUserTempID) return;
        var hidden = HidesOthers || name.Length == 0 || Global.NoShowCoupleName();
        Write(coupleName_lbl, hidden ? "" : Global.GetTip("S_H_N_I_D_11686", name), partnerNameIs ? 0xFFFFFF : colour);
        coupleName_lbl.EffectColour = partnerNameIs ? Colour.FromBytes(61, 56, 55) : Colour.Black;
        RecalculateHeadInfoRect();
    }

    public void UpdateFollowName(InterGhost g, string text, int colour)
    {
        if (g.mID != currentUserTempID) return;
        Write(followName_lbl, HidesOthers ? "" : StringHelper.GetShortName(text) ?? "", colour);
        RecalculateHeadInfoRect();
    }

    public void UpdatePetOwnerName(InterGhost g, string text)
    {
        if (g.mID != currentUserTempID) return;
        var hidden = HidesOthers || StringHelper.SplitString(Global.GetGlobalConfig("MAP_HIDE_SLAVENAME"), '|').Contains(Map!.mMap_ID);
        Write(petOwnerName_lbl, hidden ? "" : text, SceneNameColour.Of("Default"));
        RecalculateHeadInfoRect();
    }

    /// <summary>Partner, guild, and whoever rides along.</summary>
    private void NameCompany(InterGhost g, Player3D obj)
    {
        var couple = obj.ShowCoupleName ? StringHelper.GetShortName(g.mCoupleName) ?? "" : "";
        UpdateCoupleName(g, couple, SceneNameColour.Of("Couple"), couple.Length > 0);
        var guild = obj.ShowGuildName ? g.mGuildName : "";
        if (guild.Length > 0 && Global.GetTip("S_H_10527") is { Length: > 0 } tag) guild = Regex.Replace(guild, tag, "");
        UpdateGuildName(g, guild.Length == 0 ? "" : Global.GetTip("S_H_N_I_D_11687", guild), SceneNameColour.Of("Guild"));
        var ride = obj.mDoubleMountFollowInfo;
        isShowTopInfo = ride.nState != 2;
        root_go.SetActive(isShowTopInfo && !isFlying);
        var follower = ride.nState == 1 ? Global.GetDoubleMountModeName(ride.nType, ride.szTName) : "";
        UpdateFollowName(g, follower, SceneNameColour.Of("Follower"));
    }

    private string DrivenCart(InterGhost g)
    {
        if (!IsPlayer || g.escortCarStatus != CartStatus.Driving) return playerName;
        var robbed = g.escortCarState == 1 ? Global.GetTip("S_H_N_I_D_11693") : "";
        return Global.GetTip("YabiaoNameTips", playerName, ColorFormatHelper.GetColorNameByQuality(g.escortCarQuality)) + robbed;
    }

    private static void Write(Label line, string text, int colour)
    {
        line.Text = text;
        line.Colour = ColorFormatHelper.ParseColorByInt(colour);
        line.Node.SetActive(text.Length > 0);
    }
}
