using System;
using System.Numerics;
using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>Where cars stand on the road and how they change lanes.</summary>
public class LaneTests : RaceTest
{
    [Fact]
    public void OpponentsGlideBetweenTheirLanesAndStayOnTheRoad()
    {
        OpenRace();
        SetStrength(0.01);
        float[] before = Places();
        float[] start = Places();
        for (int frame = 0; frame < 1800; frame++)
        {
            Headless.Frames(1);
            float[] now = Places();
            for (int i = 0; i < now.Length; i++)
            {
                Assert.InRange(now[i], -5.25f, 5.25f);
                // A car that moves further than this in one frame has jumped. To make room for the trophy, cars change lanes faster.
                Assert.InRange(MathF.Abs(now[i] - before[i]), 0f, Trophy.isActivated ? 0.33f : 0.11f);
            }
            before = now;
        }
        int moved = 0;
        for (int i = 1; i < start.Length; i++)
            moved += MathF.Abs(before[i] - start[i]) > 0.5f ? 1 : 0;
        Assert.True(moved > 10, $"Only {moved} cars have changed their lane.");
    }

    /// <summary>The player's car beats the opponents slowly, quickly or at once.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(1e6)]
    public void ThePlayerNeverDrivesThroughAnotherCar(double strength)
    {
        OpenRace();
        SetStrength(strength);
        for (int frame = 0; frame < 60 * 600; frame++)
        {
            Headless.Frames(1);
            Queue.ForEach(KeepsApart);
            OpponentsController.Instance.coasting.ForEach(KeepsApart);
        }

        static void KeepsApart(OpponentController car)
        {
            // The fade between two stages hides the beaten boss.
            if (car.lose && car.opponent.IsBoss)
                return;
            Vector3 room = (SizeOf(car.carData) + SizeOf(Race.playerCar!.car)) * 0.5f;
            Vector3 overlap = room - Vector3.Abs(car.carParent!.Position - Race.playerCar.carParent!.Position);
            // A car has rounder corners than its box, so a small overlap is fine. A fast player also gets one frame further before
            // changing the lane.
            float way = MathF.Max(PlayerCarController.instance.speed - car.speed, 0f) * (float)Headless.FrameSeconds;
            Assert.True(overlap.X < 0.4f || overlap.Z < 0.4f + way, $"The player's car overlaps a {car.carData.Object.Name} (beaten: {car.lose}) by {overlap}.");
        }
    }

    [Fact]
    public void TheBossStaysInThePictureAndNoTrophyComesDuringTheFight()
    {
        OpenRace();
        int fights = 0;
        int trophies = 0;
        float fought = 0f;
        bool wasOut = false;
        for (int frame = 0; frame < 60 * 900; frame++)
        {
            Headless.Frames(1);
            if (Race.currentOpponent is not { opponent.IsBoss: true, lose: false } boss)
            {
                fought = 0f;
                trophies += Trophy.isActivated ? 1 : 0;
                wasOut = Trophy.isActivated;
                SetStrength(StagesManager.LoadCurrentStage().opponents[^1].gearScore / 16.0);
                continue;
            }
            fights += fought == 0f ? 1 : 0;
            Assert.False(Trophy.isActivated);
            Assert.False(fought == 0f && wasOut, "A trophy that was in sight disappeared because of the boss.");
            fought += Clock.DeltaTime;
            if (fought > 4f)
                Assert.InRange(MainCam.GetCamera()!.WorldToScreen(boss.carParent!.Position).X, 0f, Screen.Width);
        }
        Assert.True(fights > 5 && trophies > 60, $"{fights} fights, {trophies} frames with a trophy show nothing.");
    }

    /// <summary>When a car is made, its label is placed only in the next frame.</summary>
    [Fact]
    public void ALabelIsOnlySeenBesideItsCar()
    {
        OpenRace();
        SetStrength(1e9);
        for (int frame = 0; frame < 3000; frame++)
        {
            Headless.Frames(1);
            foreach (RoadLabel label in World.All<RoadLabel>(includeInactive: false).FindAll(static label => label.group.Opacity > 0f))
            {
                Vector3 car = MainCam.GetCamera()!.WorldToScreen(label.target!.Position + label.offset) / Screen.PixelsPerUnit;
                Vector3 place = label.Transform.Position;
                Assert.InRange(MathF.Abs(place.X - car.X) + MathF.Abs(place.Y - MathF.Max(car.Y, label.lowest)), 0f, Look.Px(30f));
            }
        }
    }

    [Fact]
    public void TheMarkerGoesOnFromWhereItStopped()
    {
        CarSpawner marker = new SceneObject("Marker").Add<CarSpawner>();
        marker.ResetPos(new SceneObject("Start") { Transform = { Position = new Vector3(0f, 0f, 100f) } }.Transform);
        foreach ((float distance, float place) in new[] { (15f, 115f), (15f, 130f), (0f, 130f), (1000f, 631f) })
        {
            marker.MoveSpawner(distance);
            Assert.Equal(place, marker.Transform.Position.Z, 0.001f);
        }
    }

    [Theory]
    [InlineData(1f, true, false)]
    [InlineData(0f, true, true)]
    [InlineData(-1f, false, true)]
    public void ACarIsPassedWhereThereIsRoom(float place, bool left, bool right)
    {
        TrackController track = new SceneObject("Track").Add<TrackController>();
        track.trackSize = 4f;
        SceneObject car = new("Car");
        OvertakeSystem sides = car.Add<OvertakeSystem>();
        sides.SetPoints(new SceneObject("L", car.Transform).Transform, new SceneObject("R", car.Transform).Transform);
        sides.minimalEmptySpace = 1f;
        sides.OnPosChanged(place);
        Assert.Equal((left, right), (sides.IsLeftEmpty(), sides.IsRightEmpty()));
        // The player drives 3 metres to the right of the car, so they can pass it without changing lanes.
        Assert.Null(sides.RandomTarget(2f, 3f));
        Transform? point = sides.RandomTarget(2f, 0.5f);
        Assert.Equal(right ? sides.GetRightPoint() : sides.GetLeftPoint(), point);
    }

    private static float[] Places() => [.. Queue.ConvertAll(car => car.GetRoadPosition().X)];
}
