using System;
using Engine;
using Quorvi.Localization;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>What the windows of a tournament share: its name, its goal, and a countdown that closes them.</summary>
public abstract class TournamentPopup : Popup
{
    /// <summary>The least free space above and below the window, as drawn on a screen 540 pixels wide.</summary>
    private const float Margin = 54f;

    /// <summary>Darkens the picture behind the goal, so that the text stays readable in front of lamps and clouds.</summary>
    private static readonly Surface shade = new() { Fill = [Palette.Navy.Fade(0.85f), Palette.Navy.Fade(0.7f), Palette.Navy.Fade(0f)], Stops = [0f, 0.45f, 1f], Corner = Look.Px(24f) };

    protected Label goal = null!;
    protected Chip time = null!;

    private Countdown countdown = null!;

    protected Tournament Tournament { get; private set; } = null!;

    /// <summary>The id of the text that contains the remaining time.</summary>
    protected abstract string TimeTextId { get; }

    /// <summary>The text id of a cup's name.</summary>
    public static string TitleOf(TournamentType type) => type == TournamentType.Regular ? "tournament_start_title" : $"tournament_start_title_{(int)type}";

    /// <summary>Returns a gradient that lets the lower end of a picture fade into the frame.</summary>
    /// <param name="share">The colour that the picture fades into: 0 for the second colour of the frame's gradient, 1 for the last one.</param>
    internal static Surface FadeInto(float share)
    {
        Color[] frame = Surfaces.Popup.Fill;
        Color ground = Color.Lerp(frame[1], frame[^1], share);
        return new Surface { Fill = [ground.Fade(0f), ground, ground], Stops = [0f, 0.8f, 1f] };
    }

    protected static string GoalOf(string ids, string competitionKey) => competitionKey switch
    {
        TournamentManager.stageKey => LocalizationManager.GetText(ids + "1"),
        TournamentManager.softKey => LocalizationManager.GetText(ids + "2"),
        TournamentManager.cardKey => LocalizationManager.GetText(ids + "3"),
        _ => "",
    };

    /// <summary>The wanted height, or less if the screen has no room for it.</summary>
    protected static float FittingHeight(float wanted) => MathF.Min(wanted, (Screen.UiSize.Y / Look.Unit) - (2f * Margin));

    public override void Close()
    {
        if (Leave())
            countdown.Stop();
    }

    protected void AddHead(float goalTop)
    {
        Transform inside = frame.Frame.Transform;
        // In front of the picture, behind everything else.
        Pictures.Surface(inside, shade, "Shade").Strip(2f, goalTop + 92f, 2f, 2f).Transform.SiblingIndex = 1;
        goal = Texts.Add(inside, "", Look.Name, align: Align.Center, name: "Goal").Strip(goalTop, 26f, 20f, 20f);
        goal.Outline = Look.BarOutline;
        time = Chip.Create(inside, "", Surfaces.AmberPill, 38f, "Time").Held(Align.Top, 0f, goalTop + 34f, 150f, 38f);
        time.Label.FontSize = Look.Name;
        countdown = Countdown.On(time, left => time.Text = Countdown.AfterTimer(LocalizationManager.GetText(TimeTextId, left)));
        countdown.IsClock = true;
        AddCross();
    }

    /// <summary>Shows a tournament, and counts down to <paramref name="end"/> unless it is null.</summary>
    protected void Init(Tournament tournament, DateTime? end)
    {
        Tournament = tournament;
        frame.Title.Localize(TitleOf(tournament.type));
        time.Object.Active = end != null;
        if (end is { } moment)
            countdown.Until(moment, EntTimeAction);
        else
            countdown.Stop();
    }

    /// <summary>Called when the countdown is over.</summary>
    protected virtual void EntTimeAction()
    {
        Close();
        TournamentManager.Init(null);
    }
}
