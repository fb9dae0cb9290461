using System;
using System.Collections.Generic;
using Engine;

/// <summary>Whoever opens a window that the player did not ask for, the most pressing first.</summary>
public enum Visitor
{
    /// <summary>The account is used on another device.</summary>
    OtherDevice,

    /// <summary>The question which of two saved games goes on.</summary>
    SavedGame,

    /// <summary>The question for the player's birthday, where one is needed.</summary>
    Age,

    /// <summary>What was earned in an absence.</summary>
    WelcomeBack,

    /// <summary>Something new is explained.</summary>
    Lesson,

    /// <summary>The question for the player's name.</summary>
    Nickname,

    /// <summary>The end of a cup.</summary>
    CupEnd,

    /// <summary>A league was passed.</summary>
    League,

    Calendar,

    Subscription,

    Offer,

    Rating,
}

/// <summary>
/// The one door for windows that open by themselves: they come in one at a time, never over another window,
/// into a boss fight or a tutorial, and wait outside until then.
/// </summary>
public sealed class Doorbell : Component
{
    /// <summary>First a look at the road: the player is home, or has just closed another window.</summary>
    private const float Breath = 0.5f;

    private readonly List<Call> waiting = [];
    private float quiet;

    /// <summary>Nothing stands before the race that a window would cover.</summary>
    public static bool IsFree
    {
        get
        {
            GUIController gui = GUIController.instance;
            return gui.IsBackQueueEmpty()
                && !gui.blockBackButton && !gui.guildBlockBackButton && !gui.crewHiring
                && !GameController.isBossBattle
                && AscendManager.waitingReward.Value <= 0f
                && !TutorialController.IsRunning && !CardSetTutorialController.isShowing
                && !ChristmasPacksPopup.isShowing
                && World.One<LoaderBlend>() == null
                && World.One<BossResult>() is not { Object.Active: true };
        }
    }

    /// <summary>Asks to come in. Who rings again before that waits only once, with the newer reason.</summary>
    /// <param name="who">Decides the order.</param>
    /// <param name="enter">Opens the window.</param>
    /// <param name="stillWanted">Asked at the door: an offer may have ended meanwhile.</param>
    public static void Ring(Visitor who, Action enter, Func<bool>? stillWanted = null)
    {
        Doorbell door = World.One<Doorbell>() ?? GUIController.instance.Object.Add<Doorbell>();
        door.waiting.RemoveAll(call => call.Who == who);
        int at = door.waiting.FindIndex(call => call.Who > who);
        door.waiting.Insert(at < 0 ? door.waiting.Count : at, new Call(who, enter, stillWanted));
    }

    /// <summary>Somebody goes away again without having come in.</summary>
    public static void Leave(Visitor who) => World.One<Doorbell>()?.waiting.RemoveAll(call => call.Who == who);

    protected override void OnStep()
    {
        if (waiting.Count == 0)
            return;
        quiet = IsFree ? quiet + Time.unscaledDeltaTime : 0f;
        if (quiet < Breath)
            return;
        Call next = waiting[0];
        waiting.RemoveAt(0);
        if (next.StillWanted?.Invoke() == false)
            return;
        quiet = 0f;
        next.Enter();
    }

    private sealed record Call(Visitor Who, Action Enter, Func<bool>? StillWanted);
}
