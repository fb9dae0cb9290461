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

    public float delayBetweenLetters = 0.018f;

    /// <summary>Seconds from the last letter until the player may go on.</summary>
    public float waitForInput = 0.2f;

    /// <summary>The same for whoever has tapped since the text came: it was not the text that he meant, and he has it still to read.</summary>
    public float waitForReader = 1.1f;

    public bool typewriterON;

    /// <summary>The controls that lead on; they are off while it writes.</summary>
    public Button[] tutorialNextButton = [];

    private bool skip;
    private Routine? writing;

    public bool isWriting => writing is { IsDone: false };

    /// <summary>The text with only its first letters to be seen; colours of words that are still to come stay hidden, too.</summary>
    public static string Reveal(string text, int letters)
    {
        int at = 0;
        for (int seen = 0; at < text.Length && seen < letters; seen++)
            at = text[at] == '<' && text.IndexOf('>', at) is > 0 and int end ? end + 1 : at + 1;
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
        writing?.Stop();
        skip = false;
        writing = StartRoutine(Write(text, label));
    }

    protected override void OnStart() => typewriterON = RemoteConfig.GetBoolean("typewriterOn");

    protected override void OnStep()
    {
        for (int i = 0; isWriting && i < Input.TouchCount; i++)
            skip |= Input.GetTouch(i).Phase == TouchPhase.Began;
    }

    private IEnumerator<Wait> Write(string text, TextManager label)
    {
        SetNext(false);
        double start = Clock.UnscaledTimeAsDouble;
        for (int letters = 0; typewriterON && !skip && letters < text.Length;)
        {
            letters = (int)((Clock.UnscaledTimeAsDouble - start) / delayBetweenLetters);
            label.SetText(Reveal(text, letters));
            yield return null;
        }
        label.SetText(text);
        double whole = Clock.UnscaledTimeAsDouble;
        do
            yield return null;
        while (Clock.UnscaledTimeAsDouble - whole < (Pointers.LastPress > start ? waitForReader : waitForInput));
        SetNext(true);
    }

    private void SetNext(bool on)
    {
        foreach (Button next in tutorialNextButton)
            next.Interactable = on;
    }
}
