using System.Collections.Generic;
using System;
using Engine;

/// <summary>Writes a text letter by letter; a tap writes the rest at once. Players who tap quickly can't close the text unread.</summary>
public sealed class Typewriter : Component
{
    /// <summary>Makes the rest of the text transparent, so that no word jumps to the next line while it is written.</summary>
    internal const string Unwritten = "<color=#00000000>";

    /// <summary>Seconds to read one letter. A player who keeps tapping must wait for the reading time of the whole text.</summary>
    private const double ReadingSeconds = 0.04;

    /// <summary>After this many seconds without a tap, the player has stopped tapping. Also the shortest reading time of a text.</summary>
    private const double RestSeconds = 1.1;

    /// <summary>After this many seconds without a tap, the player can tap where the text says, even if the text isn't complete yet.</summary>
    private const double AimSeconds = 0.5;

    public float delayBetweenLetters = 0.018f;

    /// <summary>Seconds from the last letter until the player may go on.</summary>
    public float waitForInput = 0.2f;

    public bool typewriterON;

    /// <summary>The buttons that lead to the next step. They are off until the player may go on.</summary>
    public Button[] tutorialNextButton = [];

    /// <summary>The dark layer. The text may ask the player to tap into its hole.</summary>
    public TutorialFade fade = null!;

    private bool skip;
    private Routine? writing;

    public bool isWriting => writing is { IsDone: false };

    /// <summary>Returns the text with only its first letters visible. Removes later tags, because a colour would make words visible.</summary>
    public static string Reveal(string text, int letters)
    {
        int at = 0;
        for (int seen = 0; at < text.Length && seen < letters; seen++)
            at = Behind(text, at);
        if (at >= text.Length)
            return text;
        string rest = text[at..];
        for (int tag = rest.IndexOf('<'); tag >= 0; tag = rest.IndexOf('<', tag))
        {
            int end = rest.IndexOf('>', tag);
            if (end < 0)
                break;
            // The transparent colour doesn't hide icons. So replace each with a wide space.
            string replacement = rest.AsSpan(tag).StartsWith("<icon") || rest.AsSpan(tag).StartsWith("<sprite") ? "\u2003" : "";
            rest = rest[..tag] + replacement + rest[(end + 1)..];
        }
        return text[..at] + Unwritten + rest;
    }

    public void Typewrite(string text, TextManager label)
    {
        Stop();
        skip = false;
        writing = StartRoutine(Write(text, label));
    }

    /// <summary>Stops writing, because the text is closed or replaced.</summary>
    public void Stop() => writing?.Stop();

    protected override void OnStart() => typewriterON = RemoteConfig.GetBoolean("typewriterOn");

    protected override void OnStep()
    {
        for (int i = 0; isWriting && i < Input.TouchCount; i++)
            skip |= Input.GetTouch(i).Phase == TouchPhase.Began;
        if (isWriting && fade.IsAsking && Clock.UnscaledTimeAsDouble - Pointers.LastPress >= AimSeconds)
            fade.hole.Interactable = true;
    }

    /// <summary>The index after the letter or tag that begins at <paramref name="at"/>.</summary>
    private static int Behind(string text, int at) => text[at] == '<' && text.IndexOf('>', at) is > 0 and int end ? end + 1 : at + 1;

    private IEnumerator<Wait> Write(string text, TextManager label)
    {
        SetNext(false);
        int length = 0;
        for (int at = 0; at < text.Length; at = Behind(text, at))
            length++;
        double start = Clock.UnscaledTimeAsDouble;
        for (int letters = 0; typewriterON && !skip && letters < length;)
        {
            letters = (int)((Clock.UnscaledTimeAsDouble - start) / delayBetweenLetters);
            label.SetText(Reveal(text, letters));
            yield return null;
        }
        label.SetText(text);
        double whole = Clock.UnscaledTimeAsDouble;
        do
            yield return null;
        while (Clock.UnscaledTimeAsDouble - whole < (IsTapping() ? Math.Max(length * ReadingSeconds, RestSeconds) : waitForInput));
        SetNext(true);

        bool IsTapping() => Pointers.LastPress > start && Clock.UnscaledTimeAsDouble - Pointers.LastPress < RestSeconds;
    }

    private void SetNext(bool on)
    {
        foreach (Button next in tutorialNextButton)
            next.Interactable = on;
    }
}
