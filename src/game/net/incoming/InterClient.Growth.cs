/*
 * Writes the server's news about the player's growth into mMainCharacter and then tells listeners.
 * Skills are changed in place, while quests and title attributes get new objects each time.
 * Rebirth is the one message here that may also concern another ghost, which a large offset in its
 * value shows. Listeners that receive null are expected to read mMainCharacter.
 */
namespace Lantern;

/// <summary>The player's own character grows: level, skills, quests, attributes.</summary>
public sealed partial class InterClient
{
    [Incoming]
    private void SkillChanged(cNotifySkillChange msg)
    {
        var skills = mMainCharacter.mSkills;
        if (!skills.TryGetValue(msg.skill_type, out var skill)) skills[msg.skill_type] = skill = new InterSkill();
        // The old level must be read before the next line overwrites it, since the sound depends
        // on the difference.
        var before = skill.mLevel;
        (skill.mTypeID, skill.mLevel, skill.mPos) = (msg.skill_type, msg.skill_Level, msg.skill_pos);
        // A rise from 1 to 2 plays the sound. From 0 to 1 is silent, and so is a level that stays
        // or falls.
        if (before != 0 && before < msg.skill_Level) MsgDispatch.SendMsg(LocalMsgType.PLAY_SOUND, "upgradeskill", true);
        // Type 0 empties the whole table, including the entry just stored for it. The table is a
        // new object, so a reference taken earlier still shows the old skills.
        if (msg.skill_type == 0) mMainCharacter.mSkills = [];
        dispatchMsg(InterProtocol.cNotifySkillChange, msg);
    }

    [Incoming]
    private void TaskChanged(cNotifyTaskChange msg)
    {
        // A change makes a new task in place of the old one, so whoever keeps the old object does
        // not see it. The fourth parameter is stored twice, also as taskTime.
        var task = new InterTask
        {
            mTaskID = msg.mTaskID, mFlags = msg.mFlags, mState = msg.mState, mParam_1 = msg.mParam_1, mParam_2 = msg.mParam_2,
            mParam_3 = msg.mParam_3, mParam_4 = msg.mParam_4, taskTime = msg.mParam_4,
        };
        mMainCharacter.mTasks[task.mTaskID] = task;
        dispatchMsg(InterProtocol.cNotifyTaskChange, task);
    }

    [Incoming]
    private void ExperienceChanged(cNotifyExpChange msg)
    {
        (mMainCharacter.mExperience, mMainCharacter.mExperienceNext) = (msg.mExperience, msg.mExperienceNext);
        dispatchMsg(InterProtocol.cNotifyExpChange, msg, true);
    }

    [Incoming]
    private void LevelChanged(cNotifyLevelChange msg)
    {
        (mMainCharacter.mLevel, mMainCharacter.mLevelUpTime) = (msg.mLevel, msg.mLevelUpTime);
        dispatchMsg(InterProtocol.cNotifyLevelChange, null);
        // Comes after the level is stored, so the report can draw on the new one.
        GameHttpReportedManager.instance.ReportedRoleDataUpdateLog(1);
    }

    [Incoming]
    private void CharmChanged(cNotifyCharmChange msg)
    {
        (mMainCharacter.mSumCharm, mMainCharacter.mWeekCharm) = (msg.mSumCharm, msg.mWeekCharm);
        dispatchMsg(InterProtocol.cNotifyCharmChange, null);
    }

    [Incoming]
    private void netNotifyVipChange(cNotifyVipChange msg)
    {
        mMainCharacter.mVipLevel = msg.vipLevel;
        dispatchMsg(InterProtocol.cNotifyVipChange, msg);
    }

    [Incoming]
    private void netNotifyTitleSysAttributeChange(cNotifyTitleSysAttributeChange msg)
    {
        // The whole dictionary is replaced, so attributes that are no longer sent vanish. "length"
        // counts the entries sent and can exceed the size of "AttributeDatas" if a code repeats.
        mMainCharacter.mTitleAttributeDic = new Dictionary<string, object>
        {
            ["titlenum"] = msg.titlenum,
            ["powerNum"] = msg.powerNum,
            ["length"] = msg.attributes.Length,
            ["AttributeDatas"] = ByCode(msg.attributes),
        };
        dispatchMsg(InterProtocol.cNotifyTitleSysAttributeChange, null);
    }

    /// <summary>Own rebirth with all its points; of others only how often.</summary>
    [Incoming]
    private void Character_NotifyRebornAttributeChange(cNotifyRebornAttributeChange msg)
    {
        const int Others = 100000;
        // The offset tells the cases apart. A v of 3 is the player's own level 3 with points;
        // 100003 with id 0 sets the player's level to 3 without points or event; 100003 with
        // another id sets that ghost to 3. An id without a ghost is ignored.
        if (msg.v < Others)
        {
            mMainCharacter.mRebornLevel = msg.v;
            mMainCharacter.SetRebirth(msg.value);
            dispatchMsg(InterProtocol.cNotifyRebornAttributeChange, null);
        }
        else if (msg.id == 0)
        {
            mMainCharacter.mRebornLevel = msg.v - Others;
        }
        else if (mMap.Ghost(msg.id) is { } ghost)
        {
            ghost.mRebornLevel = msg.v - Others;
            dispatchMsg(InterProtocol.cNotifyRebornAttributeChange, msg.id);
        }
    }

    /// <summary>
    /// Assigning by index lets a repeated code keep its last value, where Add would throw.
    /// </summary>
    private static Dictionary<int, long> ByCode(LongAttribute[] attributes)
    {
        var values = new Dictionary<int, long>();
        foreach (var attribute in attributes) values[attribute.attrId] = attribute.value;
        return values;
    }
}
