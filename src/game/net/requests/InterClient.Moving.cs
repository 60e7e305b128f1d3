namespace Lantern;

/// <summary>Requests of the character on the map.</summary>
public sealed partial class InterClient
{
    private const uint SkillPause = 500;

    /// <summary>One step. The server answers with its number, so an answer that is out of date can be told.</summary>
    public void SlowWalk(int dir, float newx, float newy)
    {
        mRunTag = ++mMoveStep;
        Send(new cReqSlowWalk { newx = newx, newy = newy, time = getcurtime(), dir = dir, step = mMoveStep });
    }

    public void Turn(int dir) => Send(new cReqTurn { dir = dir });

    public void PickUp(uint itemid, float x, float y) => Send(new cReqPickUp { itemid = itemid, x = x, y = y });

    public void TriggerGhostItem(uint srcID, float itemX, float itemY, float playerX, float playerY) =>
        Send(new cReqTriggerGhostItem { srcID = srcID, itemX = itemX, itemY = itemY, playerX = playerX, playerY = playerY });

    /// <summary>Casts a skill; the same one is not asked for again within half a second: false then.</summary>
    public bool UseSkill(int skill_type, float paramX, float paramY, uint paramID, float iChangePosX, float iChangePosY, int iAngle)
    {
        if (skill_type == 0) skill_type = 100;
        var now = getcurtime();
        if (mSkillTimeRecord.TryGetValue(skill_type, out var last) && now - last < SkillPause) return false;
        mSkillTimeRecord[skill_type] = now;
        var (x, z) = CasterPlace();
        Send(new cReqUseSkill
        {
            skill_type = skill_type, angle1000 = iAngle * 1000, paramX = paramX, paramY = paramY, paramID = paramID,
            iChangePosX = iChangePosX, iChangePosY = iChangePosY, sendTag = ++mSkillSendTag, time = getcurtime(), playerX = x, playerZ = z,
        });
        return true;
    }

    public void Relive(int type, int cost) => Send(new cReqRelive { type = type, cost = cost });

    public void freshHPMP() => Send(new cReqFreshHPMP());

    public void ReqGetStatus(int srcID, int flag, int status) =>
        Send(new C_S_Info_Get_Status { srcID = srcID, flag = flag, status = status });

    public void CollectPlant(uint paramID) => Send(new cReqCollectPlant { paramID = paramID });

    public void CancelCollectPlant() => Send(new cReqCancelCollect());

    public void UseLeap(float startX, float startY, float endX, float endY, int type, int continueTime) =>
        Send(new C_S_TriggerJump { startX = startX, startY = startY, endX = endX, endY = endY, type = type, continueTime = continueTime });

    public void ChangeAttackMode(int attack_mode) => Send(new cReqChangeAttackMode { attack_mode = attack_mode });

    public void SwithSlaveAIMode() => Send(new cReqSwithSlaveAIMode());

    public void Fly(string maptag, float newx, float newy, int level, string npcname, int type)
    {
        LoggerHelper.Debug($"测试idFly----------------->>maptag:{maptag} npcname:{npcname} type:{type}");
        Send(new cReqFly { maptag = maptag, newx = newx, newy = newy, level = level, npcname = npcname, type = type });
    }

    public void MainPlayerLocalPosition(float pos_x, float pos_y, int dir) =>
        Send(new cReqMainPlayerLocalPosition { pos_x = pos_x, pos_y = pos_y, dir = dir });

    public void OperatorMount(int Operator, int TypeId) => Send(new cReqOperatorMount { Operator = Operator, TypeId = TypeId });

    public void ReqChangeMapLine(int line) => Send(new C_S_Scene_Change_Line_Map { line = line });

    /// <summary>Members of one side in a battle field.</summary>
    public void GetCampPage(int page) => Send(new C_S_Get_Page_Team_Member { page = page });

    /// <summary>The scene knows it more exactly than the last answer of the server.</summary>
    private (float X, float Z) CasterPlace() => DisplayMap.mTarget is { Destroyed: false } figure
        ? (figure.Node.LocalPosition.X, figure.Node.LocalPosition.Z)
        : (mMainCharacter.mX, mMainCharacter.mY);
}
