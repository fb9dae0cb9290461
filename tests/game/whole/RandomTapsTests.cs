/*
 * Plays an advanced, rich account with 700 random actions and checks for errors and impossible
 * amounts after each of them. Tap() chooses among the buttons within reach and counts the taps by
 * name, which steers its later choices to buttons that were tapped less. An action may load
 * another race, so the loop waits for IsRaceThere before it reads anything from the scene. At the
 * end IsRoadFree is polled until no window, animation or hold is left.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>Taps buttons in random order. There must be no errors, and no window may stay open that can't be closed.</summary>
public class RandomTapsTests : RaceTest
{
    /// <summary>Buttons that leave the game, or lead to another language or account.</summary>
    private static readonly string[] forbidden = ["Exit", "Language", "SignIn", "Delete"];

    private static bool IsRaceThere => World.One<GUIController>() != null && World.One<GameController>() != null && GameManager.initDone;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void RandomTapsCauseNoError(int seed)
    {
        StagesDataController.SaveCurrentStageNumber(60);
        // Opponents are numbered from 1 across all stages, so 59 full stages come before the first
        // opponent of stage 60.
        StagesDataController.SaveCurrentOpponentID((59 * Stage.Size) + 1);
        PlayerDataController.maxRace.Value = 60;
        PlayerDataController.AscendsCount = 1;
        OpenRace();
        MakeRich();
        var random = new Random(seed);
        // The key is the button's name, so buttons with the same name share one count. The queue
        // keeps the last 12 actions for the message of a failure.
        var taps = new Dictionary<string, int>();
        var last = new Queue<string>();
        for (int i = 0; i < 700; i++)
        {
            last.Enqueue(Tap(random, taps));
            if (last.Count > 12)
                last.Dequeue();
            // One time in eight, 1 to 19 seconds pass, so that longer processes can end. Otherwise
            // the next tap comes after 0.3 seconds, often into a running animation.
            Headless.Run(random.Next(8) == 0 ? random.Next(1, 20) : 0.3);
            RunUntil(static () => IsRaceThere, 15);
            PlayerAmountController wallet = PlayerAmountController.Instance;
            BigNumber[] amounts = [wallet.SoftAmount, wallet.PremiumAmount, wallet.CollectAmount, wallet.AscendAmount, wallet.GuildAmount];
            // The pattern also rejects NaN and infinity, because neither lies between 0 and 1e300.
            Assert.True(
                Log.LastError.Length == 0 && Array.TrueForAll(amounts, static amount => amount.GetValue() is >= 0 and < 1e300),
                $"{Log.LastError} {string.Join(' ', amounts)} after {string.Join(", ", last)}");
        }
        // IsRoadFree also closes the windows that are still open.
        RunUntil(IsRoadFree, 90);
        Assert.True(taps.Count > 80, "Hardly anything could be tapped but " + string.Join(", ", taps));
    }

    /// <summary>
    /// Must run after OpenRace, as it writes to the managers of the running game. Cars 1 to 6 get
    /// blueprints, and the soft currency stays as it is.
    /// </summary>
    private static void MakeRich()
    {
        PlayerAmountController wallet = PlayerAmountController.Instance;
        (wallet.PremiumAmount, wallet.CollectAmount, wallet.AscendAmount, wallet.GuildAmount) = (20_000, 2000, 5000, 5000);
        foreach (PerkType boost in new[] { PerkType.Soft, PerkType.CriticalNitro, PerkType.CarChange })
            PerkManager.Instance.Add(boost, 5);
        for (int car = 1; car < 7; car++)
            CarManager.Instance.AddBlueprints(car, 30);
    }

    /// <summary>Mostly taps one of the buttons that were tapped least so far.</summary>
    private static string Tap(Random random, Dictionary<string, int> taps)
    {
        var within = new List<(string Name, Vector2 At)>();
        foreach (Button button in World.All<Button>(includeInactive: false))
        {
            string name = button.Object.Name;
            // A forbidden word counts anywhere in the name, with exact case. Pointers.Reaches also
            // yields the point to tap, which is kept with the name.
            if (button.State != ButtonState.Off && !Array.Exists(forbidden, name.Contains) && Pointers.Reaches(button, out Vector2 at))
                within.Add((name, at));
        }
        // Sometimes close all windows. Otherwise the test would spend its time in the same few of them.
        int whim = random.Next(16);
        if (whim == 0)
        {
            GUIController.instance.CloseAllWindows();
            return "everything closed";
        }
        // Besides its own one chance in 16, the road is the way out when no button can be reached.
        if (within.Count == 0 || whim == 1)
        {
            Finger.TapRoad();
            return "the road";
        }
        (string chosen, Vector2 place) = within.OrderBy(button => taps.GetValueOrDefault(button.Name) + random.Next(6)).First();
        // The buttons were ordered by their count plus a random 0 to 5. A button never tapped
        // scores 5 at most and so beats one tapped six times, while close counts can go either
        // way.
        taps[chosen] = taps.GetValueOrDefault(chosen) + 1;
        Finger.Tap(place);
        return chosen;
    }

    /// <summary>
    /// More than a question: each call closes windows and may tap, which also runs three frames.
    /// Poll it until it returns true, since what it sets off can need several calls.
    /// </summary>
    private static bool IsRoadFree()
    {
        if (!IsRaceThere)
            return false;
        GUIController gui = GUIController.instance;
        GameController race = GameController.Instance;
        if (gui.GetBackQueue().Count > 0)
            gui.CloseAllWindows();
        // Some animations, such as an opening box, only go on with a tap.
        if (CardBoxController.cardPackExist || gui.crewHiring || WindowCounts.FullScreen > 0)
            Finger.Tap(new Vector2(Screen.Width / 2f, Screen.Height / 2f));
        // An empty queue isn't enough, because fades and effects can hold counts after their
        // window has left it.
        return gui.GetBackQueue().Count == 0 && !CardBoxController.cardPackExist && !gui.crewHiring && !race.GameStop
            && (WindowCounts.Blurring, WindowCounts.FullScreen, gui.EffectHolds, ProgressBarController.instance.BlockAnimation) == (0, 0, 0, false);
    }
}
