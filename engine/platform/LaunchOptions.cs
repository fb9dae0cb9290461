/*
 * Turns the command line into settings for the rest of the program and into a list of timed
 * actions for a run without a window. Parse walks through the arguments once: it handles flags,
 * addresses and pictures itself and passes the other options with their values to Take, which
 * stores a setting or adds a step. Number and Timed check the values, and what they can't read
 * ends in a FormatException. At the end the steps are sorted by time, because ScriptedRun goes
 * through them with a single index.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Numerics;

namespace Engine;

/// <summary>One action of a scripted run, and its time in seconds after the start.</summary>
public readonly record struct ScriptStep(ScriptAct Act, double At, string Text = "", Vector2 From = default, Vector2 To = default);

/// <summary>The actions of a scripted run.</summary>
public enum ScriptAct
{
    Shot,
    Tap,
    Drag,
    /// <summary>
    /// The names from here on are also option names: Take parses the word behind the dashes as one
    /// of these, so --click gives Click. Renaming one breaks its option.
    /// </summary>
    Click,
    Call,
    Key,
    Type,
}

/// <summary>The options of the command line.</summary>
public sealed class LaunchOptions
{
    public const string Help = """
        Without options the game opens its window.

          --data DIR               the player's folder, with all that is saved
          --restore FILE           brings back a saved game that was replaced: replaced-....json in the player's folder;
                                   from a settings.json, such as one that a player sends, it takes only the saved game
          --scene NAME             opens this scene first
          --dev                    adds the developers' tools
          --size WxH               size of the game in pixels; without it the window has its last size, pictures have 540x960
          https://...              opens this address, such as a friend's invitation; works also if the game already runs

        Each of these runs the game without a window, as fast as it can. The game ends after the last action. S is a time in
        seconds after the start:

          --shot FILE.png --at S   saves a picture; may be repeated
          --film DIR --every MS --from S --to S
                                   saves a picture every MS milliseconds
          --play S                 plays for S seconds, then prints how long the frames took, and what took longest
          --tap X,Y@S              taps at a pixel, counted from the upper left corner
          --drag X,Y,X2,Y2@S       drags from one pixel to another, in a quarter of a second
          --click NAME@S           clicks the UI element with this name
          --call TYPE.METHOD@S     calls a method without arguments, such as ThanksPopup.Show; it may be static
          --key NAME@S             presses a key, such as back, enter or f1
          --type TEXT@S            types a text

        These change such a run, but don't start one:

          --record FILE.wav        records the sound of the run
          --date 2026-03-02T12:00  sets the date at which the run starts
          --seed N                 sets the seed of its random numbers

        The exit code of such a run is 0 only if nothing was logged as an error. For a game in a window, logged errors don't count.
        """;

    public const int UsualWidth = 540;
    public const int UsualHeight = 960;

    /// <summary>
    /// Parse fills this in the order of the command line and replaces it with a sorted list at the
    /// end.
    /// </summary>
    private List<ScriptStep> steps = [];

    public string? Data { get; private set; }

    /// <summary>The file of a saved game that replaces the present one.</summary>
    public string? Restored { get; private set; }

    public string? Scene { get; private set; }

    /// <summary>A web address to open in the game. On the command line it has no option name before it.</summary>
    public string? Address { get; private set; }

    /// <summary>Size of the game in pixels; null without <c>--size</c>.</summary>
    public (int Width, int Height)? Size { get; private set; }

    /// <summary>The actions, sorted by time.</summary>
    public IReadOnlyList<ScriptStep> Steps => steps;

    /// <summary>Seconds to play and measure.</summary>
    public double Play { get; private set; }

    /// <summary>The file for the sound of a scripted run.</summary>
    public string? Record { get; private set; }

    public string? FilmFolder { get; private set; }

    /// <summary>
    /// Seconds between two pictures, although --every counts in milliseconds.
    /// </summary>
    public double FilmEvery { get; private set; } = 0.1;

    public double FilmFrom { get; private set; }

    /// <summary>
    /// A film makes the run last at least this long, and a picture due at this very second is still
    /// saved.
    /// </summary>
    public double FilmTo { get; private set; } = 1.0;

    /// <summary>
    /// In UTC. The default is fixed, like that of the seed, so two runs with the same options start
    /// alike.
    /// </summary>
    public DateTime Date { get; private set; } = new(2026, 3, 2, 12, 0, 0, DateTimeKind.Utc);

    public int Seed { get; private set; } = 1;

    public bool WantsHelp { get; private set; }

    /// <summary>Whether to add the developers' tools (<c>--dev</c>).</summary>
    public bool IsForDevelopers { get; private set; }

    /// <summary>
    /// A film counts as soon as it has a folder. A --play of 0, or --record, --date or --seed
    /// alone, doesn't make a run.
    /// </summary>
    public bool IsScripted => steps.Count > 0 || Play > 0.0 || FilmFolder != null;

    /// <summary>Reads the command line; a <see cref="FormatException"/> says what is wrong with it.</summary>
    public static LaunchOptions Parse(ReadOnlySpan<string> args)
    {
        var options = new LaunchOptions();
        // The file of a picture that still waits for its --at. At most one waits at a time.
        string? shot = null;
        for (int i = 0; i < args.Length; i++)
        {
            string name = args[i];
            if (name is "--help" or "-h")
            {
                options.WantsHelp = true;
                continue;
            }
            if (name == "--dev")
            {
                options.IsForDevelopers = true;
                continue;
            }
            // Addresses must be caught before the check for dashes below, which would reject them.
            // If there are several, the last one counts.
            if (name.StartsWith("https://", StringComparison.Ordinal) || name.StartsWith("http://", StringComparison.Ordinal))
            {
                options.Address = name;
                continue;
            }
            if (!name.StartsWith("--", StringComparison.Ordinal))
                throw new FormatException($"'{name}' is no option.");
            // From here on an option takes the next argument as its value, so i moves on by one.
            // An empty value is refused like a missing one.
            if (++i >= args.Length || args[i].Length == 0)
                throw new FormatException($"{name} needs a value.");
            if (name == "--at")
            {
                // Only --help, --dev or an address may stand between --shot and its --at. Any
                // other option gives the picture its default time and clears shot, and then --at
                // throws.
                options.steps.Add(new ScriptStep(ScriptAct.Shot, Number(name, args[i]), shot ?? throw new FormatException("--at belongs behind a --shot.")));
                shot = null;
                continue;
            }
            // A picture without --at is taken at second 1. So --shot a.png --shot b.png --at 3
            // gives a.png at 1 and b.png at 3.
            if (shot != null)
                options.steps.Add(new ScriptStep(ScriptAct.Shot, 1.0, shot));
            shot = name == "--shot" ? args[i] : null;
            if (shot == null)
                options.Take(name, args[i]);
        }
        // The last picture has no option behind it that would have added it in the loop.
        if (shot != null)
            options.steps.Add(new ScriptStep(ScriptAct.Shot, 1.0, shot));
        // Steps of the same moment keep their order.
        options.steps = [.. options.steps.OrderBy(static s => s.At)];
        return options;
    }

    /// <summary>
    /// The comparison also refuses NaN, for which it is false. The invariant culture makes the
    /// point the decimal sign whatever the computer's language is.
    /// </summary>
    private static double Number(string name, string text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double number) && number >= 0.0
            ? number
            : throw new FormatException($"{name}: '{text}' is no number of 0 or more.");

    private static (string What, double At) Timed(string name, string text)
    {
        // The last @ counts, so that a text may contain the sign itself: --type a@b@3 types a@b at
        // second 3.
        int sign = text.LastIndexOf('@');
        return sign < 0
            ? throw new FormatException($"{name} needs the second behind an @, such as {text}@2.")
            : (text[..sign], Number(name, text[(sign + 1)..]));
    }

    /// <summary>
    /// Handles one option whose value isn't empty. A setting that is given twice keeps the last
    /// value, while steps add up.
    /// </summary>
    private void Take(string name, string value)
    {
        switch (name)
        {
            case "--data":
                Data = value;
                break;
            case "--restore":
                Restored = value;
                break;
            case "--scene":
                Scene = value;
                break;
            case "--size":
                string[] size = value.Split('x');
                if (size.Length != 2)
                    throw new FormatException($"--size: '{value}' is not like 540x960.");
                // Fractions are cut off and each side is kept between 16 and 8192: 10x9000 becomes
                // 16x8192.
                Size = (Math.Clamp((int)Number(name, size[0]), 16, 8192), Math.Clamp((int)Number(name, size[1]), 16, 8192));
                break;
            case "--play":
                Play = Number(name, value);
                break;
            case "--record":
                Record = value;
                break;
            case "--film":
                FilmFolder = value;
                break;
            case "--every":
                // At least one millisecond, turned into seconds: 0 gives 0.001 and 40 gives 0.04.
                FilmEvery = Math.Max(Number(name, value), 1.0) / 1000.0;
                break;
            case "--from":
                FilmFrom = Number(name, value);
                break;
            case "--to":
                FilmTo = Number(name, value);
                break;
            case "--seed":
                Seed = (int)Number(name, value);
                break;
            case "--date":
                // A time without a zone counts as UTC, and one with a zone is converted:
                // 12:00+02:00 becomes 10:00.
                Date = DateTime.TryParse(value, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out DateTime date)
                    ? date
                    : throw new FormatException($"--date: '{value}' is not like 2026-03-02T12:00.");
                break;
            case "--tap":
            case "--drag":
                AddPlaces(name, value);
                break;
            case "--click":
            case "--call":
            case "--key":
            case "--type":
                (string what, double at) = Timed(name, value);
                ScriptAct act = Enum.Parse<ScriptAct>(name[2..], ignoreCase: true);
                // An unknown key ends here, before the game starts, so ScriptedRun can parse the
                // name again without a check. The list in the message leaves out None, which is
                // the first name.
                if (act == ScriptAct.Key && (!Enum.TryParse(what, ignoreCase: true, out Key key) || key == Key.None))
                    throw new FormatException($"--key: there is no key '{what}'; there are {string.Join(", ", Enum.GetNames<Key>()[1..])}.");
                steps.Add(new ScriptStep(act, at, what));
                break;
            default:
                throw new FormatException($"There is no option {name}.");
        }
    }

    /// <summary>
    /// Reads X,Y@S for a tap and X,Y,X2,Y2@S for a drag. The places stay in pixels from the upper
    /// left; ScriptedRun turns them over when it sends them.
    /// </summary>
    private void AddPlaces(string name, string value)
    {
        (string what, double at) = Timed(name, value);
        string[] parts = what.Split(',');
        bool drag = name == "--drag";
        if (parts.Length != (drag ? 4 : 2))
            throw new FormatException($"{name}: '{what}' is not like {(drag ? "100,200,300,200" : "100,200")}.");
        var from = new Vector2((float)Number(name, parts[0]), (float)Number(name, parts[1]));
        // A tap ends where it begins.
        Vector2 to = drag ? new Vector2((float)Number(name, parts[2]), (float)Number(name, parts[3])) : from;
        steps.Add(new ScriptStep(drag ? ScriptAct.Drag : ScriptAct.Tap, at, From: from, To: to));
    }
}
