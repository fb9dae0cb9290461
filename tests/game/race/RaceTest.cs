using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>Runs the real race scene, headless.</summary>
public abstract class RaceTest : GameTest
{
    protected static GameController Race => GameController.Instance;

    protected static List<OpponentController> Queue => OpponentsController.Instance.opponents;

    protected static Opponent InFront => Race.currentOpponent!.opponent;

    protected static int StageNumber => StagesDataController.LoadCurrentStageNumber();

    /// <summary>Opens the race without the loader. Unless <paramref name="isNew"/> is set, the lessons count as finished.</summary>
    protected static void OpenRace(bool isNew = false)
    {
        if (!isNew)
            PassTutorials();
        GameScenes.Open(SceneNames.Track);
        RunUntil(() => World.One<GameController>() != null && GameManager.initDone, 10);
        Headless.Frames(2);
    }

    /// <summary>Starts the app as a double click does: through its loader, with the player's files.</summary>
    protected static void StartApp(string folder, DateTime? date = null, bool isNew = false, ILine? service = null)
    {
        Headless.Start(typeof(GameController).Assembly, date);
        Rng.Seed(3);
        DataFolder.Open(folder);
        if (service != null)
        {
            BackendClient.Line = service;
            BackendSecret.Value = TestService.Secret;
        }
        if (!isNew)
        {
            PlayerPrefsController.Init();
            PassTutorials();
            PlayerPrefsController.SaveAll();
        }
        GameScenes.Open(null);
        RunUntil(static () => Scenes.IsLoaded(SceneNames.Ingame) && GameManager.initDone, 15);
        Headless.Frames(2);
    }

    /// <summary>Ends the game as a player does, or by a crash, and starts it again with what was saved.</summary>
    protected static void RestartApp(bool crash = false)
    {
        // Urgent changes are saved at the end of a frame, so finish this frame before the crash.
        if (crash)
            Headless.Frames(1);
        else
            Loop.Quit();
        SettingsStore saved = Settings.Store;
        Headless.Start(typeof(GameController).Assembly, Clock.UtcNow);
        Settings.Store = saved;
        Rng.Seed(2);
        OpenRace(isNew: true);
    }

    /// <summary>Signs the player in with a name, and links this sign-in to the account.</summary>
    protected static void SignIn(string name, bool isNew = true)
    {
        ProfileClient.Games.SignIn(name, "", create: isNew, SocialMedia.LinkGoogleAccountButton, static error => Assert.Fail(error.Message));
        Headless.Run(1);
    }

    protected static void RunUntil(Func<bool> condition, double seconds) =>
        Assert.True(Headless.Run(seconds, condition), $"The condition did not become true within {seconds} s. {Log.LastError}");

    /// <summary>Sets the strength that the player's car has without any parts, and switches off the first car's own bonus.</summary>
    protected static void SetStrength(BigNumber strength)
    {
        CarContainer.Instance.GetBonus(0)[0] = new CarData.BonusData(CarBonusType.Performance, 1f);
        PlayerGearScoreController.GearScoreAmount = strength;
        PlayerGearScoreController.SetGearScoreDirty();
    }

    /// <summary>Overtakes opponents until one of them leaves a lane for the trophy. No others are overtaken afterwards.</summary>
    protected static void ShowTrophy()
    {
        // Otherwise the trophy's own timer could move it while the test goes on.
        Trophy.instance!.StopAllRoutines();
        SetStrength(InFront.gearScore);
        RunUntil(
            static () =>
            {
                Trophy.instance!.Show();
                return Trophy.isActivated;
            },
            60);
        SetStrength(1e-9);
    }

    /// <summary>Waits for a trophy, swipes towards it and drives through it.</summary>
    protected static void CatchTrophy()
    {
        ShowTrophy();
        PlayerCarController player = PlayerCarController.instance;
        RunUntil(() => Trophy.instance!.GetDistance(player.tr.Position) < 15f, 20);
        Swipe(Trophy.instance!.roadOffset < player.GetRoadPosition().X ? -0.5f : 0.5f);
        RunUntil(static () => !Trophy.isActivated, 10);
    }

    protected static Vector3 SizeOf(Car car) => CarShapes.Get(car.Object.Name).Size;

    protected static void Swipe(float share) => Swipe(share, new Vector2(Screen.Width / 2f, Screen.Height / 2f));

    protected static void Swipe(float share, Vector2 from)
    {
        InputFeed.Touch(0, TouchPhase.Began, from);
        Headless.Frames(2);
        InputFeed.Touch(0, TouchPhase.Moved, from + new Vector2(share * Screen.Width, 4f));
        Headless.Frames(1);
        InputFeed.Touch(0, TouchPhase.Ended, from + new Vector2(share * Screen.Width, 4f));
        Headless.Frames(2);
    }
}
