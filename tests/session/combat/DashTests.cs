using System.Numerics;
using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using Lantern.Tests.Practice;

namespace Lantern.Tests;

public sealed class DashTests() : InTheWorld(bodies: true)
{
    /// <summary>One leads five steps forward, the other up to the enemy.</summary>
    [Theory]
    [InlineData(100, 6, 5)]
    [InlineData(101, 106, 3)]
    public void WhoDashesIsSeenWhereHeEnds(int job, int skill, float steps)
    {
        var own = Player;
        var dasher = new Visitor(World.Server).Enter("Bo", job);
        // Only women have a figure here.
        dasher.Player.Role.Gender = RoleOffer.Female;
        World.Server.World.Get<Veterans>().Make(dasher.Player);
        var travel = World.Server.World.Get<Travel>();
        var wolf = dasher.Meet("Grey Wolf");
        travel.Go(dasher.Player, wolf.Place!.Id, wolf.X + 4, wolf.Y);
        travel.Go(own, wolf.Place.Id, wolf.X + 4, wolf.Y + 3);
        Hands.Wait(8);
        var figure = (Player3D)Layer.find_object(dasher.Player.Id)!;
        Assert.True(figure.Body);
        var start = dasher.Player.X;
        dasher.Say(new cReqUseSkill
        {
            skill_type = skill, paramID = wolf.Id, paramX = wolf.X, paramY = wolf.Y, playerX = start, playerZ = dasher.Player.Y,
            iChangePosX = start - steps, iChangePosY = dasher.Player.Y,
        });
        var farthest = start;
        for (var i = 0; i < 40; i++)
        {
            Hands.Wait(0.05f);
            farthest = MathF.Min(farthest, figure.GetTransformX());
        }
        Assert.Equal(start - steps, dasher.Player.X);
        Assert.InRange(Vector2.Distance(new(dasher.Player.X, dasher.Player.Y), new(figure.GetTransformX(), figure.GetTransformZ())), 0, 0.3f);
        Assert.InRange(farthest, start - steps - 1.5f, start - steps + 0.3f);
    }
}
