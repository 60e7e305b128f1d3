using System.Diagnostics;
using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>Three hundred people in the market of the first village who walk, fight, fall and rise again, all of them seen.</summary>
internal sealed class MeleeBenchmark : IBenchmark
{
    private const int People = 300;
    private const int Frames = 240;
    private const uint FirstId = 900_000;

    private readonly List<Player3D> crowd = [];
    private readonly Dictionary<Player3D, UtilUseSkillParam> blows = [];

    public Measurement Run()
    {
        using var world = new AloneWorld();
        var output = Log.Output;
        Log.Output = null;
        var failure = PlayAlone.Play(world, Stages.To("world"));
        Log.Output = output;
        if (failure is not null) throw new InvalidOperationException(failure);
        Setting3DStatic.showPlayerNumber = People * 2;
        Gather();
        for (var i = 0; i < 3000 && !crowd.All(somebody => somebody.Body); i++) Scene.Frame(1 / 60f);
        // Every deed once, so that everything has been made that will be needed.
        for (var i = 0; i < Frames; i++) Frame(i);
        var before = GC.GetAllocatedBytesForCurrentThread();
        var start = Stopwatch.GetTimestamp();
        for (var i = 0; i < Frames; i++) Frame(i);
        var time = Stopwatch.GetElapsedTime(start).TotalMilliseconds / Frames;
        var bytes = (GC.GetAllocatedBytesForCurrentThread() - before) / Frames;
        Scene.Clear();
        return new($"{People} people in a melee", $"{time:0.00} ms and {bytes:N0} bytes a frame", "below 6 ms, 0 bytes");
    }

    private void Gather()
    {
        var map = Global.mInterClient!.mMap;
        for (uint i = 0; i < People; i++)
        {
            var ghost = new InterGhost
            {
                mID = FirstId + i, mName = $"Guest {i}", mType = InterGhost.GHOST_TYPE_PLAYER, mGhostJob = 100 + (int)i % 4, mGhostGender = 200 + (int)i % 2,
                mX = 50 + i % 20, mY = 50 + i / 20, mHp = 100, mMaxHp = 100, mCloth = -1, mWeapon = -1, mWalkSpeed = 300,
            };
            map.mGhosts[ghost.mID.ToString()] = ghost;
            Global.mGameMsgReceive!.processMapMeet(ghost);
            var somebody = (Player3D)DisplayMap.mLayerMid!.find_object(ghost.mID)!;
            crowd.Add(somebody);
            blows[somebody] = new UtilUseSkillParam { isReq = false, skillType = 1, job = ghost.mGhostJob, gender = ghost.mGhostGender, eff = new Eff { ownerID = ghost.mID } };
        }
    }

    private void Frame(int number)
    {
        for (var i = number % 40; i < People; i += 40) Act(crowd[i], (i / 40 + number / 40) % 6);
        Scene.Frame(1 / 60f);
        WorldDrawing.Draw(Graphics.Device);
    }

    private void Act(Player3D somebody, int deed)
    {
        switch (deed)
        {
            case 0: somebody.Walk(0, somebody.GetTransformX() + 1, somebody.GetTransformZ()); break;
            case 1: somebody.Body!.AttackOrSkill(blows[somebody], null, AniStateMachineEnum.AniStateSkillIndex.Attack1); break;
            case 2: somebody.Injury(); break;
            case 3: somebody.Die(); break;
            case 4: somebody.Relive(); break;
            default: somebody.Walk(0, somebody.GetTransformX() - 1, somebody.GetTransformZ()); break;
        }
    }
}
