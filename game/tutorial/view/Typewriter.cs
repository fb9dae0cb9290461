using System.Collections.Generic;
using System;
using Engine;

/// <summary>
/// Writes a text letter by letter; a tap writes the rest at once. Only a text that stands whole, and has stood for a moment, can be answered.
/// </summary>
public sealed class Typewriter : Component
{
    /// <summary>What is not written yet keeps its place, so that no word jumps to the next line.</summary>
    internal const string Unwritten = "<color=#00000000>";

    /// <summary>Seconds that a letter takes to be read. Whoever taps all the time doesn't mean the text, and has it before him for so long.</summary>
    private const double ReadingSeconds = 0.04;

    /// <summary>Seconds without a tap that tell a reader from somebody who taps all the time; nobody reads a text in less.</summary>
    private const double RestSeconds = 1.1;

    /// <summary>After so many seconds without a tap the next one means the control that is asked for, read or not.</summary>
    private const double AimSeconds = 0.5;

    public float delayBetweenLetters = 0.018f;

    /// <summary>Seconds from the last letter until the player may go on.</summary>
    public float waitForInput = 0.2f;

    public bool typewriterON;

    /// <summary>The controls that lead on; they are off while it writes.</summary>
    public Button[] tutorialNextButton = [];

    /// <summary>What the text may ask the player to tap on.</summary>
    public TutorialFade fade = null!;

    private bool skip;
    private Routine? writing;

    public bool isWriting => writing is { IsDone: false };

    /// <summary>The text with only its first letters to be seen; colours of words that are still to come stay hidden, too.</summary>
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
            // Icons would show in any colour: they wait as a letter's width of nothing.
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

    /// <summary>The player has gone on.</summary>
    public void Stop() => writing?.Stop();

    protected override void OnStart() => typewriterON = RemoteConfig.GetBoolean("typewriterOn");

    protected override void OnStep()
    {
        for (int i = 0; isWriting && i < Input.TouchCount; i++)
            skip |= Input.GetTouch(i).Phase == TouchPhase.Began;
        if (isWriting && fade.IsAsking && Clock.UnscaledTimeAsDouble - Pointers.LastPress >= AimSeconds)
            fade.hole.Interactable = true;
    }

    /// <summary>Where the letter or the tag at a place ends.</summary>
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
