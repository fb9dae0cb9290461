using System;
using System.Collections.Generic;
using Engine;
using Quorvi.Sponsors;

/// <summary>
/// Whoever opens a window that the player did not ask for, the most pressing first. Those before <see cref="Lesson"/> wait for no
/// boss, from <see cref="Nickname"/> on they have time.
/// </summary>
public enum Visitor
{
    /// <summary>The account is used on another device.</summary>
    OtherDevice,

    /// <summary>The question which of two saved games goes on.</summary>
    SavedGame,

    /// <summary>The news that a move to another account has failed.</summary>
    FailedMove,

    /// <summary>The question for the player's birthday, where one is needed.</summary>
    Age,

    /// <summary>What was earned in an absence.</summary>
    WelcomeBack,

    /// <summary>A league was won, and the way to a new start is explained.</summary>
    Ascend,

    /// <summary>Something new is explained.</summary>
    Lesson,

    /// <summary>The question for the player's name.</summary>
    Nickname,

    /// <summary>What the quests of a past day still pay.</summary>
    YesterdaysQuests,

    /// <summary>The guild has gone on without the player.</summary>
    LostGuild,

    /// <summary>The end of a cup.</summary>
    CupEnd,

    /// <summary>A league was passed.</summary>
    League,

    Calendar,

    Subscription,

    /// <summary>The shop's offer of the moment.</summary>
    Offer,

    /// <summary>A pack with a price for a short time.</summary>
    StarterPack,

    Rating,
}

/// <summary>
/// The one door for windows that open by themselves: they come in one at a time, never over another window or into a tutorial,
/// hardly ever into a boss fight, and wait outside until then. It alone knows what a good moment is.
/// </summary>
public sealed class Doorbell : Component
{
    /// <summary>First a look at the road: the player is home, or has just closed another window. A video that he asked for is there by then.</summary>
    private const float Breath = 0.8f;

    /// <summary>Seconds of free road after a lesson: what was learnt wants to be tried.</summary>
    private const float PlayTime = 60f;

    /// <summary>Seconds since the last tap: nobody is torn away from what he is doing.</summary>
    private const double Rest = 1.0;

    /// <summary>Seconds in which a window takes no taps: they were meant for what stood there before.</summary>
    private const double SurpriseSeconds = 0.7;

    private readonly List<Call> waiting = [];
    private Graphic shield = null!;

    /// <summary>Seconds without any window; whoever has just started the game has seen none.</summary>
    private float clear = Breath;

    /// <summary>Seconds without a boss, either.</summary>
    private float quiet;
    private float played = PlayTime;
    private bool isFightOver;

    /// <summary>Nothing stands before the race that a window would cover. The trophy is soon gone, and is to be caught.</summary>
    public static bool IsFree => IsOpen && !Trophy.isActivated;

    /// <summary>The player is being led, or asked for his name, which is part of it.</summary>
    public static bool IsLesson =>
        TutorialController.IsRunning || CardSetTutorialController.isShowing
        || World.One<TutorialGUIControllsr>() is { nicknamePopup.Active: true } or { greeting.isActive: true };

    private static bool IsOpen => IsClear && !IsFight;

    private static bool IsClear => GUIController.instance.IsBackQueueEmpty() && !IsElsewhere;

    private static bool IsFight => GameController.isBossBattle || World.One<BossResult>() is { Object.Active: true };

    /// <summary>The player looks at something other than the race.</summary>
    private static bool IsElsewhere
    {
        get
        {
            GUIController gui = GUIController.instance;
            return IsLesson || CardBoxController.cardPackExist || gui.crewHiring || AscendManager.waitingReward.Value > 0f
                || gui.blockBackButton || gui.guildBlockBackButton || SponsorBreak.IsOn || Curtain.IsThere;
        }
    }

    public static Doorbell Build(GUIController gui)
    {
        var door = gui.Object.Add<Doorbell>();
        door.shield = SceneObject.Ui("Shield", gui.Transform).Add<Shield>().Filling();
        door.shield.Object.Active = false;
        return door;
    }

    /// <summary>Asks to come in; before there is a race, as soon as there is one. Who rings again before that waits only once, with the newer reason.</summary>
    /// <param name="who">Decides the order, and what is waited for.</param>
    /// <param name="enter">Opens the window.</param>
    /// <param name="stillWanted">Asked at the door: an offer may have ended meanwhile.</param>
    public static void Ring(Visitor who, Action enter, Func<bool>? stillWanted = null)
    {
        if (World.One<Doorbell>() is not { waiting: var waiting })
        {
            StaticCoroutineAnchor.StartCoro(RingInRace());
            return;
        }
        waiting.RemoveAll(call => call.Who == who);
        int at = waiting.FindIndex(call => call.Who > who);
        waiting.Insert(at < 0 ? waiting.Count : at, new Call(who, enter, stillWanted));

        IEnumerator<Wait> RingInRace()
        {
            yield return new WaitUntil(static () => World.One<Doorbell>() != null);
            Ring(who, enter, stillWanted);
        }
    }

    protected override void OnStep()
    {
        if (Curtain.IsThere)
            return;
        clear = IsClear ? clear + Time.unscaledDeltaTime : 0f;
        bool isOpen = IsOpen;
        quiet = isOpen ? quiet + Time.unscaledDeltaTime : 0f;
        played = IsLesson ? 0f : isOpen ? MathF.Min(played + Time.unscaledDeltaTime, PlayTime) : played;
        // Whoever has a window open has looked up already, and goes on with what he does when he closes it.
        isFightOver = GUIController.instance.IsBackQueueEmpty() && (isFightOver || World.One<BossResult>() is { IsPause: true });
        // Where one boss follows the other there is never a gap, and he waits behind a window.
        bool isPressing = waiting is [{ Who: < Visitor.Lesson }, ..];
        if ((isPressing ? clear : quiet) < Breath)
            return;
        // Whoever never stops tapping has this one moment to look up: a boss is behind him, and the next stage has hardly begun.
        bool isPause = isFightOver || Clock.UnscaledTimeAsDouble - Pointers.LastPress >= Rest;
        isFightOver = false;
        if (waiting.Count == 0 || !IsMomentFor(waiting[0].Who, isPause))
            return;
        Call next = waiting[0];
        waiting.RemoveAt(0);
        if (next.StillWanted?.Invoke() == false)
            return;
        clear = quiet = 0f;
        Log.Info($"[Doorbell] {next.Who} comes in.");
        next.Enter();
        shield.Transform.SetAsLastSibling();
        shield.Object.Active = true;
        Tween.Run(shield, SurpriseSeconds, static _ => { }, done: () => shield.Object.Active = false);
    }

    private bool IsMomentFor(Visitor who, bool isPause)
    {
        if (who < Visitor.Lesson)
            return true;
        bool hasTime = who > Visitor.Lesson;
        return !Trophy.isActivated && (!hasTime || (played >= PlayTime && isPause));
    }

    private sealed record Call(Visitor Who, Action Enter, Func<bool>? StillWanted);

    /// <summary>Catches taps, unseen.</summary>
    private sealed class Shield : Graphic
    {
        protected override void OnCreated() => CatchesTaps = true;

        protected override void Draw(UiCanvas canvas)
        {
        }
    }
}
