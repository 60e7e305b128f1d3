using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>What the device is given for the square of the first town with sixty players on it, shadows and interface included.</summary>
internal sealed class TownBenchmark : IBenchmark
{
    private const int People = 60;

    public Measurement Run()
    {
        var counter = new NullDevice();
        Graphics.Device = counter;
        using var world = new AloneWorld();
        if (PlayAlone.Quietly(world, "world") is { } failure) throw new InvalidOperationException(failure);
        Setting3DStatic.showPlayerNumber = People * 2;
        var town = world.Server.World.Players.Single(player => !player.IsCompany).Place!;
        var company = town.Players.Count(player => player.IsCompany);
        for (uint i = 0; i < People - company; i++)
        {
            var guest = new InterGhost
            {
                mType = InterGhost.GHOST_TYPE_PLAYER, mID = 900_000 + i, mName = $"Guest {i}",
                mGhostJob = 100 + (int)i % 4, mGhostGender = 200 + (int)i / 4 % 2, mHp = 100, mMaxHp = 100, mCloth = -1, mWeapon = -1,
                mX = 55 + i % 10, mY = 56 + i / 10 * 2,
            };
            Global.mInterClient!.mMap.mGhosts[guest.mID.ToString()] = guest;
            Global.mGameMsgReceive!.processMapMeet(guest);
        }
        for (var frame = 0; frame < 300; frame++)
        {
            world.Step();
            counter.ResetCounts();
            Screen.Draw(counter);
        }
        return new(
            $"a town with {People} people",
            $"{counter.Triangles:N0} triangles, {counter.DrawCalls} draw calls",
            "below 400,000 and 600");
    }
}
