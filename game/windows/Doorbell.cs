using System;
using System.Collections.Generic;
using Engine;
using Quorvi.Sponsors;

/// <summary>
/// The windows that open by themselves, the most important first. Those before <see cref="Lesson"/> may interrupt a boss fight. Those after
/// <see cref="Lesson"/> wait for a pause.
/// </summary>
public enum Visitor
{
    /// <summary>The account is used on another device.</summary>
    OtherDevice,

    /// <summary>The question which of two saved games goes on.</summary>
    SavedGame,

    /// <summary>The news that a move to another account has failed.</summary>
    FailedMove,

    /// <summary>The question for the player's birthday, if the game needs it.</summary>
    Age,

    /// <summary>The cash that was earned while the player was away.</summary>
    WelcomeBack,

    /// <summary>The lesson about the ascend, after the player has passed a league.</summary>
    Ascend,

    /// <summary>Another lesson: about cards, card sets or a lost boss fight.</summary>
    Lesson,

    /// <summary>The question for the player's name.</summary>
    Nickname,

    /// <summary>Prizes of a past day's quests that the player hasn't collected.</summary>
    YesterdaysQuests,

    /// <summary>The notice that the player was removed from their guild.</summary>
    LostGuild,

    /// <summary>The notice that a guild has taken the player in.</summary>
    NewGuild,

    /// <summary>The end of a cup.</summary>
    CupEnd,

    /// <summary>A league was passed.</summary>
    League,

    Calendar,

    Subscription,

    /// <summary>The shop's current offer.</summary>
    Offer,

    /// <summary>A pack that is for sale for a short time.</summary>
    StarterPack,

    Rating,
}

/// <summary>Opens windows that the player hasn't asked for, each at a good moment. Use this class for every such window.</summary>
public sealed class Doorbell : Component
{
    /// <summary>Seconds of free road before a window opens, so that a video that the player has just chosen can begin first.</summary>
    private const float Breath = 0.8f;

    /// <summary>Seconds of free road after a lesson, so that the player can try what they have learnt.</summary>
    private const float PlayTime = 60f;

    /// <summary>Seconds without a tap that count as a pause.</summary>
    private const double Rest = 1.0;

    private readonly List<Call> waiting = [];
    private Graphic shield = null!;

    /// <summary>Seconds without any window, even during a boss fight. Begins full, so that the most important windows can open at once.</summary>
    private float clear = Breath;

    /// <summary>Seconds without any window or boss fight.</summary>
    private float quiet;
    private float played = PlayTime;
    private bool isFightOver;

    /// <summary>Whether a window can open without interrupting anything, such as a boss fight or the catching of a trophy.</summary>
    public static bool IsFree => IsOpen && !Trophy.isActivated;

    /// <summary>Whether a tutorial is running, or the player is asked for a name.</summary>
    public static bool IsLesson =>
        TutorialController.IsRunning || CardSetTutorialController.isShowing
        || World.One<TutorialGUIControllsr>() is { nicknamePopup.Active: true } or { greeting.isActive: true };

    /// <summary>The player looks at something other than the race.</summary>
    public static bool IsElsewhere
    {
        get
        {
            GUIController gui = GUIController.instance;
            return IsLesson || CardBoxController.cardPackExist || gui.crewHiring || AscendManager.waitingReward.Value > 0f
                || gui.blockBackButton || gui.guildBlockBackButton || SponsorBreak.IsOn || Curtain.IsThere;
        }
    }

    private static bool IsOpen => IsClear && !IsFight;

    private static bool IsClear => GUIController.instance.IsBackQueueEmpty() && !IsElsewhere;

    private static bool IsFight => GameController.isBossBattle || World.One<BossResult>() is { Object.Active: true };

    public static Doorbell Build(GUIController gui)
    {
        var door = gui.Object.Add<Doorbell>();
        door.shield = SceneObject.Ui("Shield", gui.Transform).Add<Shield>().Filling();
        door.shield.Object.Active = false;
        return door;
    }

    /// <summary>Opens a window at the next good moment. Replaces a waiting request of the same kind.</summary>
    /// <param name="who">The kind of window. It decides the order, and which moment is good.</param>
    /// <param name="enter">Opens the window.</param>
    /// <param name="stillWanted">Whether the window is still needed. Called right before the window would open.</param>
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
        // The end of an important boss fight counts as a pause, unless a window has been open since then.
        isFightOver = GUIController.instance.IsBackQueueEmpty() && (isFightOver || World.One<BossResult>() is { IsPause: true });
        // Boss fights may follow each other without a gap. So the most important windows interrupt them.
        bool isPressing = waiting is [{ Who: < Visitor.Lesson }, ..];
        if ((isPressing ? clear : quiet) < Breath || ChallengeCompletedPopup.IsShowing)
            return;
        // Some players never stop tapping. So there are other pauses than a time without taps.
        bool isPause = isFightOver || Clock.UnscaledTimeAsDouble - Pointers.LastPress >= Rest;
        isFightOver = false;
        if (waiting.Count == 0 || !IsMomentFor(waiting[0].Who, isPause))
            return;
        Call next = waiting[0];
        waiting.RemoveAt(0);
        if (next.StillWanted?.Invoke() == false)
            return;
        clear = quiet = 0f;
        Log.Info($"[Doorbell] Opening the window '{next.Who}'.");
        next.Enter();
        shield.Transform.SetAsLastSibling();
        shield.Object.Active = true;
        Tween.Run(shield, PopupFrame.SurpriseSeconds, static _ => { }, done: () => shield.Object.Active = false);
    }

    private bool IsMomentFor(Visitor who, bool isPause)
    {
        if (who < Visitor.Lesson)
            return true;
        bool hasTime = who > Visitor.Lesson;
        return !Trophy.isActivated && (!hasTime || (played >= PlayTime && isPause));
    }

    private sealed record Call(Visitor Who, Action Enter, Func<bool>? StillWanted);

    /// <summary>An invisible element that catches taps.</summary>
    private sealed class Shield : Graphic
    {
        protected override void OnCreated() => CatchesTaps = true;

        protected override void Draw(UiCanvas canvas)
        {
        }
    }
}
