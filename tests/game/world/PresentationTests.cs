/*
 * Runs the race, or single parts of it such as a Weather or a DropletSpawner, and checks what the
 * player would see: the camera's place and view, the time of day, rain, fades and merged meshes.
 * The tests set a state directly, let simulated time pass through Headless, and compare with
 * values that have a tolerance where movement is smoothed. Tests of the whole race call OpenRace
 * before they touch its instances, while MakeWeather gives a lone Weather with short phases.
 */
using System;
using System.Linq;
using System.Numerics;
using Engine;
using Quorvi;
using Xunit;

namespace Game.Tests;

/// <summary>Camera, weather and fades of the running race.</summary>
public class PresentationTests : RaceTest
{
    private static CameraManager Rig => CameraManager.instance;

    /// <summary>
    /// The expected values follow the ratio of width to height, on a line from -0.42 at 0.5625 to
    /// -1.6 at 0.75. The ratio of 1200 by 1920 is 0.625, a third of the way, and -0.42 - 1.18 / 3 =
    /// -0.8133. The narrower 1080 by 2340 keeps -0.42.
    /// </summary>
    [Theory]
    [InlineData(1080, 1920, -0.42f)]
    [InlineData(1536, 2048, -1.6f)]
    [InlineData(1200, 1920, -0.8133f)]
    [InlineData(1080, 2340, -0.42f)]
    public void TheMenuLooksLowerOnAWiderWindowAlsoAfterAResize(int width, int height, float looksAt)
    {
        OpenRace();
        // The size changes after the race was opened, so the frames must follow a resize and not
        // just the size at the start.
        Screen.Resize(width, height);
        Frame menu = Rig.frames.Single(static f => f.name == CameraManager.MenuFrame);
        Assert.Equal(looksAt, menu.targetOffset.Y, 0.001f);
        Assert.Equal(-9.3f, menu.targetOffset.Z);
    }

    [Fact]
    public void TheCameraKeepsItsPlaceBehindTheCarAndTheRoadInTheMiddle()
    {
        OpenRace();
        SetStrength(0.5);
        Frame frame = Rig.frames[0];
        for (int i = 0; i < 300; i++)
        {
            Headless.Frames(1);
            Transform eye = MainCam.GetCameraTransform()!;
            Vector3 car = Race.playerCar!.tr.Position;
            Assert.Equal(frame.distance.Z, eye.Position.Z - car.Z, 0.1f);
            Assert.Equal(frame.distance.Y, eye.Position.Y - car.Y, 0.1f);
            // The target takes its X from the camera itself, so it belongs in the middle of the
            // screen even if the car is further left or right. The road's bend is left out, as it
            // would shift the point.
            Vector3 target = new(eye.Position.X, car.Y + frame.targetOffset.Y, car.Z + frame.targetOffset.Z);
            Vector3 seen = MainCam.GetCamera()!.WorldToScreen(target, bent: false);
            Assert.Equal(Screen.Width / 2f, seen.X, 2f);
            Assert.Equal(Screen.Height / 2f, seen.Y, 2f);
        }
    }

    [Fact]
    public void TapsPullTheCameraBackToALimitAndLetGo()
    {
        OpenRace();
        for (int i = 0; i < 20; i++)
            Rig.AddTapOffset();
        // Twenty taps are more than the limit allows, and the offset must stop exactly there. It
        // is negative because it pulls the camera back.
        Assert.Equal(-Rig.zoffsetMax, Rig.zoffset);
        Headless.Frames(2);
        Assert.Equal(Rig.maxFOV, MainCam.GetCamera()!.FieldOfView, 1f);
        // Without further taps the offset dies away, and the field of view returns with it.
        Headless.Run(20);
        Assert.Equal(0f, Rig.zoffset, 0.01f);
        Assert.Equal(56f, MainCam.GetCamera()!.FieldOfView, 0.1f);
    }

    [Fact]
    public void CriticalNitroShakesOnceAndTheCameraReturns()
    {
        OpenRace();
        CriticalShake shake = CriticalShake.instance;
        Vector3 rest = shake.Transform.LocalPosition;
        NitroPanel.instance.nitroCritAmount = 50f;
        Headless.Frames(3);
        Assert.NotEqual(rest, shake.Transform.LocalPosition);
        // The shake lasts as long as there is critical nitro. Afterwards the position must be
        // exactly the one from before, or small errors would add up from shake to shake.
        RunUntil(static () => NitroPanel.instance.nitroCritAmount <= 0f, 60);
        Headless.Frames(2);
        Assert.Equal(rest, shake.Transform.LocalPosition);
    }

    [Fact]
    public void TheDayPassesThroughDuskNightAndDawn()
    {
        Weather weather = MakeWeather();
        weather.rainChance = 0f;
        Headless.Run(9.9);
        Assert.Equal((Weather.State.Day, 0f), (weather.state, weather.actualState));
        // That makes 15.1 seconds. With phases of 10 seconds, dusk has lasted 5.1 of its 10, so
        // the value is about 0.51. The steps of 10 seconds below land at the same point of the
        // following phases.
        Headless.Run(5.2);
        Assert.Equal(Weather.State.DayToNight, weather.state);
        Assert.Equal(0.5f, weather.actualState, 0.05f);
        Headless.Run(10);
        Assert.Equal((Weather.State.Night, 1f), (weather.state, weather.actualState));
        Headless.Run(10);
        Assert.Equal(Weather.State.NightToDay, weather.state);
        Headless.Run(10);
        Assert.Equal(Weather.State.Day, weather.state);
    }

    /// <summary>The land behind a tunnel's end gets the tunnel's light, too. Only by day may it look sunny.</summary>
    [Fact]
    public void TheLightInATunnelFollowsTheTimeOfDay()
    {
        OpenRace();
        Weather weather = Weather.instance!;
        weather.rainChance = 0f;
        // By day the tunnel has its own light without any change, which is the reference for the
        // darker times below.
        Assert.Equal(0f, Distance(LightInTunnel(), Daylights.Tunnel), 1e-5f);
        foreach (Daylight outside in new[] { Daylights.Dusk, Daylights.Night })
        {
            weather.SwitchState();
            // Dusk is a passage, and Daylights.Dusk is compared with its middle, so half of its
            // time has to pass. Night needs no such wait.
            if (weather.state == Weather.State.DayToNight)
                Headless.Run(weather.timeOfEachState[1] / 2f);
            Daylight inside = LightInTunnel();
            // The light needn't equal the one outside. It must be nearer to it than to the
            // tunnel's light by day.
            Assert.True(Distance(inside, outside) < Distance(inside, Daylights.Tunnel), $"{weather.state}: {inside}");
            // The sun doesn't shine into a tunnel.
            Assert.Equal(0f, inside.Shadows);
        }

        // Turns the pieces of road that exist now into a tunnel, then gives the light 1.2 seconds
        // to follow.
        static Daylight LightInTunnel()
        {
            foreach (Transform? piece in ModuleTrackController.instance!.spawnedModules)
                piece!.Object.Need<RoadPiece>().Wear(Scenery.Get(Scenery.Tunnel), look: null, "");
            Headless.Run(1.2);
            return Lighting.Now;
        }

        // The green parts of the horizon and the sky light are enough to tell these lights apart.
        // The result is 0 if both agree.
        static float Distance(Daylight a, Daylight b) => MathF.Abs(a.Horizon.G - b.Horizon.G) + MathF.Abs(a.SkyLight.G - b.SkyLight.G);
    }

    [Fact]
    public void AShowerFallsOutsideOfTunnelsAndEnds()
    {
        Weather weather = MakeWeather();
        weather.rain = new SceneObject("Rain");
        // Chances of 100 leave nothing to luck, so the shower must come when the first phase ends
        // after 10 seconds.
        weather.rainChance = weather.lightningChance = 100f;
        weather.rainDuration = 6f;
        Headless.Run(10.2);
        Assert.True(weather.rainActive && weather.rain.Active);
        TunnelTrigger.isInTunnel = true;
        Headless.Frames(2);
        Assert.False(weather.rain.Active);
        TunnelTrigger.isInTunnel = false;
        // Headless.Run with a condition returns whether it came true within the time.
        Assert.True(Headless.Run(5.5, () => weather.lightningActive), "No lightning in a storm.");
        Assert.True(Headless.Run(7, () => !weather.rainActive), "The rain doesn't stop.");
        Assert.False(weather.rain.Active || weather.lightningActive);
    }

    /// <summary>The number of drops is limited. In a long, heavy rain, old drops must be used again.</summary>
    [Fact]
    public void AfterTheHeaviestRainDropsStillAppearOnTheLensButNotInATunnel()
    {
        DropletSpawner lens = new SceneObject("Lens").Add<DropletSpawner>();
        lens.dropletParent = new SceneObject("Drops").Transform;
        lens.dropletPrefab = new Template<Sprite>("Drop", static parent => new SceneObject("Drop", parent).Add<Sprite>());
        lens.spawnTimeRange = 0.1f;
        lens.StartDroplet();
        Headless.Run(10);
        Assert.Contains(lens.droplets, static drop => drop.active);
        TunnelTrigger.isInTunnel = true;
        // Drops that are already on the lens get four seconds to vanish, and no new ones may
        // appear in that time.
        Headless.Run(4);
        Assert.DoesNotContain(lens.droplets, static drop => drop.active);
    }

    [Fact]
    public void AFlashOutshinesTheDayAndLeavesHousesAsTheyAre()
    {
        Weather weather = MakeWeather();
        weather.buildingsMat = [new WeatherMaterial { LightmapMult = 0.7f }];
        // The flash is set by hand and no frame runs, so the values below come from the one call
        // of SetAtmosphere.
        weather.lightningActive = true;
        weather.SetAtmosphere(0.2f);
        // Full day is 0 and night is 1, so -1.8 lies beyond the brightest day although 0.2 was
        // passed in. The houses' LightmapMult must keep the 0.7 it was given.
        Assert.Equal(-1.8f, ShaderGlobals.GetFloat(Weather.Atmosphere), 0.001f);
        Assert.Equal(2.8f, ShaderGlobals.GetFloat(Weather.WeatherLight), 0.001f);
        Assert.Equal((0.7f, 1f), (weather.buildingsMat[0].LightmapMult, weather.backgroundMat.Brightness));
    }

    [Fact]
    public void TheFadeBetweenStagesCoversTheRoadAndGoesAndWaitsWhileTheRaceStands()
    {
        OpenRace();
        BlendController fades = Race.blend!;
        // The race begins with the road covered, and this fade must be over before the test starts
        // its own.
        Headless.Run(3);
        Assert.False(fades.blend.Object.Active);
        fades.ShowBlend();
        Headless.Run(0.4);
        Assert.Equal((true, 1f), (fades.blend.Object.Active, fades.blend.Color.A));
        TimeSmoother.instance.ForceStop();
        // Three seconds would be more than enough for the fade to end. As the race stands, the
        // cover must stay almost opaque.
        Headless.Run(3);
        Assert.Equal(1f, fades.blend.Color.A, 0.05f);
        TimeSmoother.instance.ForceStart();
        Headless.Run(1);
        Assert.False(fades.blend.Object.Active);
    }

    /// <summary>
    /// The race is in stage 1. With a best stage of 0 the victory is a new record and hides the
    /// road, with 1 it isn't.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void OnlyTheFirstVictoryOverABossHidesTheRoad(int bestStage, bool isFirst)
    {
        OpenRace();
        PlayerDataController.maxRace.Value = bestStage;
        SetStrength(1E+9);
        RunUntil(static () => BossResult.instance.IsWin, 40);
        bool hidden = Headless.Run(1.1, static () => Race.blend!.blend.Object.Active);
        // If the road was hidden, 0.3 seconds more must still show the victory. If it wasn't, the
        // 1.1 seconds have passed already, and the victory must be over.
        Headless.Run(hidden ? 0.3 : 0.0);

        Assert.Equal((isFirst, isFirst), (hidden, BossResult.instance.IsWin));
    }

    /// <summary>The player's best stage grows about once a second.</summary>
    [Fact]
    public void OfTheBestStagesInARushOnlyTheFirstHidesTheRoad()
    {
        OpenRace();
        // The list starts at index 0 and the enum's values at 1, hence the - 1. The level's data
        // are replaced before the upgrade is added, so that the stages of this race become very
        // short.
        AscendUpgradeContainer.Instance.GetUpgrades()[(int)AscendType.LessStages - 1].levelData[0] = new AscendUpgradeLevelData(0, bonusValue: -14f, 0f);
        AscendManager.AddAscend(AscendType.LessStages);
        for (int level = 0; level < 10; level++)
            CardManager.Instance.AddMythicLevel(MythicBonus.enemy_time);
        SetStrength(1e12);
        Win();
        // The first victory gets the full celebration: it speaks and is no mere glance.
        Assert.Equal((false, true), (BossResult.instance.IsGlance, BossResult.instance.IsSpeaking));
        RunUntil(IsHidden, 0.7);

        // The next boss falls while the road is still hidden.
        Win();
        Assert.Equal((true, true, false), (IsHidden(), BossResult.instance.IsGlance, BossResult.instance.IsSpeaking));
        // The cover of the first victory may still end here. After that the road must stay visible
        // for three seconds, although the stages go on rising.
        Headless.Run(0.2);
        Assert.False(Headless.Run(3, IsHidden));

        // A stage that takes longer is celebrated again.
        SetStrength(1e-6);
        // With hardly any strength the player is stuck in one stage, which ends the rush.
        Headless.Run(3);
        SetStrength(1e12);
        Win();
        RunUntil(IsHidden, 0.7);

        static bool IsHidden() => Race.blend!.blend.Object.Active;

        // Stage numbers rise with a victory, so a higher number than at the call means that the
        // boss has fallen.
        static void Win()
        {
            int stage = StageNumber;
            RunUntil(() => StageNumber > stage, 10);
        }
    }

    /// <summary>Super fuel may begin and end on the road or while the menu is open. Only where it begins on the road, the camera jumps.</summary>
    [Theory]
    [InlineData(540, 960)]
    [InlineData(720, 960)]
    public void SuperFuelPullsTheCameraBackButNotOverTheOpenMenu(int width, int height)
    {
        Screen.Resize(width, height);
        SkillsManager.SetSkillLv(0, 1);
        OpenRace();
        SetStrength(0.5);
        Headless.Run(3);
        SkillBase fuel = Race.skills[0];
        MenuPanel menu = MenuPanel.instance;
        (float road, float overMenu) = (Rig.frames[0].distance.Z, Rig.frames[1].distance.Z);
        // The steps build on one another, as the fuel and the menu keep their state from line to
        // line. The first may move the camera by up to 2.5 a frame, the others by 1.
        Assert.Equal(road - Rig.zoffsetMax, After(fuel.AdRun, most: 2.5f), 0.1f);
        Assert.Equal(overMenu, After(Open), 0.1f);
        Assert.Equal(overMenu, After(fuel.ResetDuration), 0.1f);
        Assert.Equal(overMenu, After(fuel.AdRun), 0.1f);
        // The fuel began again under the menu and still runs, so closing the menu leads to the
        // place pulled back and not to the normal one.
        Assert.Equal(road - Rig.zoffsetMax, After(menu.Close), 0.1f);
        Assert.Equal(road, After(fuel.ResetDuration), 0.1f);

        void Open() => menu.Show(MenuPanelEnum.BasicUpgrades, force: false, cameraChange: true);

        // Makes the change, then checks every one of 150 frames for a jump in place or field of
        // view. Returns the last place, where the camera has come to rest.
        static float After(Action change, float most = 1f)
        {
            (float place, float view) = See();
            change();
            for (int i = 0; i < 150; i++)
            {
                Headless.Frames(1);
                (float newPlace, float newView) = See();
                Assert.InRange(newPlace - place, -most, most);
                Assert.InRange(newView - view, -2.5f * most, 2.5f * most);
                (place, view) = (newPlace, newView);
            }
            return place;
        }

        // The place is measured from the car, so that its driving doesn't count as a movement of
        // the camera.
        static (float Place, float View) See() =>
            (Camera.Main!.Transform.Position.Z - PlayerCarController.instance.tr.Position.Z, Camera.Main.FieldOfView);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnotherCameraCoversTheChangeOfFrameAndFliesThereWithoutAJump(bool aWindowComesUp)
    {
        OpenRace();
        Headless.Run(3);
        CameraManager camera = CameraManager.instance;
        Camera race = Camera.Main!;
        int frame = camera.activeFrame;
        Vector3 start = Place();
        Vector3 before = start;
        Race.blend!.ChangeCameraFrame(CameraManager.MenuFrame);
        for (int i = 0; i < 60; i++)
        {
            Headless.Frames(1);
            // In the frame where the race's camera takes its new place, another camera must be the
            // main one, or the player would see the jump.
            if (camera.activeFrame != frame)
                Assert.NotSame(race, Camera.Main);
            frame = camera.activeFrame;
            // Checked across the change of cameras, too, so the second one has to start where the
            // first one was.
            Assert.InRange(Vector3.Distance(before, Place()), 0f, 1f);
            before = Place();
        }
        Assert.Same(race, Camera.Main);
        Assert.True(Vector3.Distance(start, before) > 4f, "The camera stayed where it was.");
        if (!aWindowComesUp)
            return;
        Race.blend.ChangeCameraFrame(CameraManager.GamePlayFrame);
        // Twelve frames are in the middle of the flight. A window that lets the camera rest must
        // then stop the flying camera as well, so that no main camera is left.
        Headless.Frames(12);
        GUIController.instance.RestCamera();
        Headless.Run(1);
        Assert.Null(Camera.Main);
        GUIController.instance.WakeCamera();
        // On waking, the race's own camera is back at once, and the interrupted flight isn't taken
        // up again.
        Assert.Same(race, Camera.Main);

        static Vector3 Place() => Camera.Main!.Transform.Position - PlayerCarController.instance.tr.Position;
    }

    [Fact]
    public void TheCameraTakesTheFrameAskedForLastWhateverFadeIsUnderWay()
    {
        OpenRace();
        BlendController fades = Race.blend!;
        Headless.Run(3);
        // Each call starts in the frame that the one before has left, so the order of these lines
        // matters.
        Ask(CameraManager.MenuFrame, () => fades.ChangeCameraFrame(CameraManager.MenuFrame));
        Ask(CameraManager.GamePlayFrame, () => fades.ChangeCameraFrame(CameraManager.MenuFrame), () => fades.ChangeCameraFrame(CameraManager.GamePlayFrame));
        // Another fade begins, ends or is cut short here while the change is pending. The change
        // must not get lost with the fade that carried it.
        Ask(CameraManager.MenuFrame, () => fades.ChangeCameraFrame(CameraManager.MenuFrame), fades.ShowBlend);
        Ask(CameraManager.GamePlayFrame, () => fades.ChangeCameraFrame(CameraManager.GamePlayFrame), fades.HideBlend);
        Ask(CameraManager.MenuFrame, () => fades.ChangeCameraFrame(CameraManager.MenuFrame), fades.CutShort);

        void Ask(string expected, params Action[] steps)
        {
            foreach (Action step in steps)
            {
                step();
                // Two frames start a fade but don't finish it, so the next step meets it under
                // way.
                Headless.Frames(2);
            }
            Headless.Run(2);
            CameraManager camera = CameraManager.instance;
            Assert.Equal(expected, camera.frames[camera.activeFrame].name);
        }
    }

    [Fact]
    public void MergedObjectsLookAsBefore()
    {
        var root = new SceneObject("Root");
        // The root is away from the origin to show in which space the merged mesh is. Relative to
        // the world, its X would lie around 5 and not around 0.
        root.Transform.Position = new Vector3(5f, 0f, 0f);
        var b = new MeshBuilder();
        b.Box(Vector3.Zero, Vector3.One);
        Mesh box = b.Build("box");
        for (int i = 0; i < 3; i++)
        {
            MeshRenderer part = new SceneObject("Part", root.Transform).Add<MeshRenderer>();
            part.Mesh = box;
            part.Transform.LocalPosition = new Vector3(0f, i * 2f, 0f);
        }
        root.Add<BlocksStaticBatching>().block = [root];
        Headless.Frames(2);
        // The renderers of the parts must be switched off, or they would be drawn a second time
        // besides the merged mesh.
        MeshRenderer drawn = Assert.Single(World.All<MeshRenderer>(), static r => r.Enabled);
        // Three boxes of 12 triangles each. Their centres are at a height of 0, 2 and 4 and they
        // reach 0.5 to each side, so Y runs from -0.5 to 4.5.
        Assert.Equal((3 * 12, new Vector3(-0.5f), new Vector3(0.5f, 4.5f, 0.5f)), (drawn.Mesh!.TriangleCount, drawn.Mesh.Min, drawn.Mesh.Max));
        Assert.Equal(root.Transform.Position, drawn.Transform.Position);
    }

    /// <summary>
    /// Makes a Weather without a race. The four phases are day, dusk, night and dawn, in this
    /// order.
    /// </summary>
    private static Weather MakeWeather()
    {
        Weather weather = new SceneObject("Weather").Add<Weather>();
        weather.timeOfEachState = [10f, 10f, 10f, 10f];
        return weather;
    }
}
