/*
 * Checks the endless road in a running race and in its separate parts. Tests that call OpenRace
 * drive the race with Headless and read the road from the static ModuleTrackController.instance,
 * so the race has to be open before Road or Places is used. The others fill a
 * CurvedWorldDataContainer, a SceneryPlan or an EnvirnomentContainer by hand and look only at what
 * it returns. The world moves back along Z now and then, so comparisons across such a move are
 * made relative to the player.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Engine.Tests;
using Xunit;

namespace Game.Tests;

public class RoadTests : RaceTest
{
    private static ModuleTrackController Road => ModuleTrackController.instance!;

    /// <summary>
    /// Reads the positions afresh on every use, in the order of spawnedModules. The tests rely on
    /// that order running from the rearmost piece to the front one.
    /// </summary>
    private static float[] Places => [.. Road.spawnedModules.Select(static piece => piece!.Position.Z)];

    [Fact]
    public void TheRoadHasNoGapAndLiesAroundThePlayerForTenMinutes()
    {
        OpenRace();
        int resets = 0;
        float last = Road.player.Position.Z;
        for (int second = 0; second < 600; second++)
        {
            Headless.Run(1);
            float[] places = Places;
            for (int i = 1; i < places.Length; i++)
                Assert.Equal(Road.moduleLength, places[i] - places[i - 1], 0.01f);
            float player = Road.player.Position.Z;
            Assert.InRange(player, places[0], places[^1]);
            Assert.True(places[^1] + Road.moduleLength - player > 350f, "The player sees the end of the road.");
            // Driving only increases Z, so a smaller value than a second ago means that the world
            // was moved back.
            resets += player < last ? 1 : 0;
            last = player;
        }
        Assert.True(resets > 5, "The world never moved back.");
        Assert.InRange(last, -1000f, 1500f);
    }

    [Fact]
    public void NothingJumpsWhenTheWorldMovesBack()
    {
        OpenRace();
        SetStrength(0.5);
        Headless.Run(5);
        // The 6000 frames are only a limit. The test ends at the first frame in which the player's
        // Z doesn't grow, and fails if there is none.
        for (int i = 0; i < 6000; i++)
        {
            float before = Road.player.Position.Z;
            List<float> seen = Relative();
            Headless.Frames(1);
            if (Road.player.Position.Z > before)
                continue;
            // Relative to the player, nothing may move further than in one frame of driving.
            List<float> now = Relative();
            // The two lists are compared by index (cars in queue order, then the camera, then the
            // road), so a car that came or went in this frame would shift the pairs.
            Assert.Equal(seen.Count, now.Count);
            for (int k = 0; k < seen.Count; k++)
                Assert.Equal(seen[k], now[k], 1.5f);
            return;
        }
        Assert.Fail("The world never moved back.");

        static List<float> Relative()
        {
            float player = Road.player.Position.Z;
            List<float> all = [.. Queue.Select(car => car.tr.Position.Z - player)];
            all.Add(Race.playerCamera!.Position.Z - player);
            // The rearmost piece of the road may be at the front now, so compare the nearest one ahead.
            float piece = Places.Where(z => z > player).Min() - player;
            all.Add(piece);
            return all;
        }
    }

    /// <summary>Otherwise the camera drives through it, and the picture is white.</summary>
    [Fact]
    public void TheLightAtTheEndOfATunnelFadesSmoothlyWhileThePlayerComesNear()
    {
        OpenRace();
        // The last piece is the furthest ahead, which leaves the longest approach for watching the
        // fade.
        Transform piece = Road.spawnedModules[^1]!;
        piece.Object.Need<RoadPiece>().Wear(Scenery.Get(Scenery.Tunnel), look: null, TunnelTrigger.exitTag);
        MeshRenderer glow = World.All<MeshRenderer>().Single(part => part.Transform.Parent == piece && part.Material == RoadMaterials.Glow);
        Headless.Frames(1);
        Assert.Equal(1f, glow.Tint.A);
        // The step of the loop runs after its body, so "before" holds the opacity of the previous
        // frame. The loop ends when the player has passed the far end of the piece.
        for (float before = 1f; piece.Position.Z + Road.moduleLength > Road.player.Position.Z; before = glow.Tint.A)
        {
            Headless.Frames(1);
            // The light may only fade, by at most 0.03 a frame: from 1 to 0.5 takes at least 17
            // frames.
            Assert.InRange(glow.Tint.A, before - 0.03f, before);
            // Meanwhile the world can move back.
            if (before >= 0.5f && glow.Tint.A < 0.5f)
                Road.Reset();
        }
        Assert.Equal(0f, glow.Tint.A, 0.03f);
    }

    [Fact]
    public void AStoppedRaceRecyclesNothingAndHoldsTheBend()
    {
        OpenRace();
        Headless.Run(3);
        Race.StopGame();
        (float x, float y, float count) = (Bend.X, Bend.Y, Road.spawnedModulesCount);
        // The jump of 400 would make a running race move pieces to the front. The stopped one must
        // leave the count and the bend alone until StartGame.
        Road.player.Position += new Vector3(0f, 0f, 400f);
        Headless.Run(2);
        Assert.Equal((x, y, count), (Bend.X, Bend.Y, Road.spawnedModulesCount));
        Race.StartGame();
        Headless.Run(1);
        Assert.NotEqual(count, Road.spawnedModulesCount);
    }

    [Fact]
    public void EveryTurnReachesItsTargetAndTheNextOneStartsThere()
    {
        OpenRace();
        // Waits for a real turn that is under way, since a target of zero would also be reached by
        // a straight road.
        RunUntil(() => Road.time > 0.5f && Road.targetAngles != Vector2.Zero, 20);
        Vector2 target = Road.targetAngles;
        // The comparison is exact: the angles must land on the target, not just near it, or the
        // next turn would begin with a small error.
        RunUntil(() => Road.angles == target, 12);
        Assert.Equal(target.X, Bend.X, 0.02f);
        Assert.Equal(target.Y, Bend.Y, 0.02f);
    }

    [Fact]
    public void TheTableOfTurnsDecidesWhereTheRoadGoes()
    {
        using var folder = new TempFolder();
        DataFolder.Open(folder.Path);
        // Three head lines come before the only row, and a range is written as "min;max":
        // "-2.6;-1.3" gives a rightMin of -2.6.
        Tables.Download("curved_world", "remark\ntitles\nunits\n-\t0.42\t0.42\t0.16\t0.3\t0.2\t0.5\t-\t-\t4;9\t0.3;1.3\t-1.3;-0.3\t-2.6;-1.3\t1.3;2.6\t4;9");
        var table = new CurvedWorldDataContainer();
        table.Load();
        Assert.Equal((0.42f, 0.2f, 4f, 9f, -2.6f, 2.6f), (table.left, table.down, table.minRandTime, table.maxRandTime, table.rightMin, table.leftMax));
        int left = 0;
        int straight = 0;
        for (int i = 0; i < 4000; i++)
        {
            Vector2 turn = table.RotateTrack();
            left += turn.Y > 0f ? 1 : 0;
            straight += turn.Y == 0f ? 1 : 0;
            Assert.True(turn.Y == 0f || MathF.Abs(turn.Y) is >= 1.3f and <= 2.6f);
            Assert.True(turn.X == 0f || MathF.Abs(turn.X) is >= 0.3f and <= 1.3f);
        }
        // The shares in the row are 0.42 for left and 0.16 for straight, so 4000 draws give about
        // 1680 and 640. The limits leave room for chance.
        Assert.InRange(left, 1530, 1830);
        Assert.InRange(straight, 500, 780);
    }

    [Fact]
    public void BetweenTwoSurroundingsLiesATunnelThatWaitsUntilTheyAreBuilt()
    {
        var plan = new SceneryPlan(["fields", "coast"]);
        bool ready = false;
        var road = new List<string>();
        for (int i = 0; i < 60; i++)
        {
            // The stage changes at piece 5, but its surroundings count as built only from piece
            // 20. Pieces 5 to 19 must therefore stay "fields", and the tunnel starts at piece 20.
            ready = i >= 20;
            road.Add(plan.Next(i < 5 ? 1 : 2, _ => ready).Scenery);
        }
        Assert.Equal(Enumerable.Repeat("fields", 20), road.Take(20));
        Assert.Equal(Enumerable.Repeat(Scenery.Tunnel, SceneryPlan.TunnelLength), road.Skip(20).Take(SceneryPlan.TunnelLength));
        Assert.All(road.Skip(20 + SceneryPlan.TunnelLength), static name => Assert.Equal("coast", name));
    }

    [Fact]
    public void ANewStageHasItsOwnSurroundingsAsSoonAsTheFadeLifts()
    {
        OpenRace();
        Headless.Run(3);
        string before = Worn();
        StagesDataController.SaveCurrentStageNumber(StageNumber + 1);
        Headless.Frames(2);
        Assert.Equal(before, Worn());
        Race.blend!.ShowBlend();
        // After 0.6 seconds the blend still covers the picture, so the player doesn't see the road
        // change.
        Headless.Run(0.6);
        Assert.True(Race.blend.blend.Object.Active);
        Assert.NotEqual(before, Worn());

        // Single after Distinct also fails if the pieces wear different surroundings, so a
        // half-changed road is noticed.
        static string Worn() => Assert.Single(Road.spawnedModules.Select(static piece => piece!.Object.Need<RoadPiece>().Scenery!.Name).Distinct());
    }

    [Fact]
    public void AStageArrivesOnlyWhenItIsBuiltAndLongOnesGetATunnel()
    {
        var plan = new SceneryPlan(["fields", "coast"]);
        Assert.Equal("fields", plan.Next(1, static _ => true).Scenery);
        // Arrive refuses a stage whose surroundings are already there, and one that isn't built
        // yet. When it succeeds, the next piece is "coast" at once, without a tunnel.
        Assert.False(plan.Arrive(1, static _ => true));
        Assert.False(plan.Arrive(2, static _ => false));
        Assert.Equal("fields", plan.Next(2, static _ => false).Scenery);
        Assert.True(plan.Arrive(2, static _ => true));
        string[] road = [.. Enumerable.Range(0, 100).Select(_ => plan.Next(2, static _ => true).Scenery)];
        Assert.Equal("coast", road[0]);
        Assert.InRange(road.Count(static name => name == Scenery.Tunnel), SceneryPlan.TunnelLength, 3 * SceneryPlan.TunnelLength);
        Assert.Equal(2, road.Distinct().Count());

        // The next stage must not turn the pieces around the player into a tunnel, however long ago the last tunnel was.
        while (plan.Next(2, static _ => true).InTunnel != SceneryPlan.TunnelLength - 1)
        {
        }
        for (int i = 0; i < 39; i++)
            plan.Next(2, static _ => true);
        // There are two names for three stages, so stage 3 starts again with "fields".
        Assert.True(plan.Arrive(3, static _ => true));
        for (int i = 0; i < 7; i++)
            Assert.Equal("fields", plan.Next(3, static _ => true).Scenery);
    }

    [Theory]
    [InlineData("3;5", 0.1f, 2)]
    [InlineData("3;5", 0.5f, 3)]
    [InlineData("3;5", 0.85f, 4)]
    [InlineData("3;5", 1f, 2)]
    [InlineData("4;3", 0.4f, 3)]
    public void PiecesAreDrawnByTheirShareOfTheWeights(string range, float value, int piece)
    {
        var table = new EnvirnomentContainer();
        table.Load(["name\tmodules", "one\t" + range], ["id\tname\tweight", "1\ta\t1", "2\tb\t1", "3\tc\t0.5", "4\td\t0.3", "5\te\t0.2"]);
        // The range counts pieces from 1, the result from 0. For "3;5" the weights are 0.5, 0.3
        // and 0.2, so 0.5 falls to index 3 and 0.85 to index 4. A value of 1 lies past the last
        // share and gives the first piece of the range, as does a range written backwards.
        Assert.Equal(piece, table.GetModule(0, value));
        // A row that the table doesn't have gives piece 0.
        Assert.Equal(0, table.GetModule(7, value));
    }
}
