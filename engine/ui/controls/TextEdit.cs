using System;
using System.Globalization;

namespace Engine;

/// <summary>The text of a text field, with caret and selection. Keys and drawing are in <see cref="TextField"/>.</summary>
internal sealed class TextEdit
{
    public string Text { get; private set; } = "";

    /// <summary>The position between two characters at which typed text is inserted.</summary>
    public int Caret { get; private set; }

    /// <summary>The other end of the selection. Equal to the caret if nothing is selected.</summary>
    public int Anchor { get; private set; }

    public int Start => Math.Min(Caret, Anchor);

    public int End => Math.Max(Caret, Anchor);

    public bool HasSelection => Caret != Anchor;

    public string Selected => Text[Start..End];

    public void Set(string text)
    {
        Text = text;
        Caret = Anchor = text.Length;
    }

    public void SelectAll()
    {
        Anchor = 0;
        Caret = Text.Length;
    }

    public void MoveTo(int place, bool selecting)
    {
        Caret = Whole(Math.Clamp(place, 0, Text.Length));
        if (!selecting)
            Anchor = Caret;
    }

    /// <summary>Selects the word at a position, or the spaces and signs between two words.</summary>
    public void SelectWord(int place)
    {
        if (Text.Length == 0)
            return;
        // A position is between two letters, so the word may end there: then look at the letter before it.
        int inside = place > 0 && (place == Text.Length || !IsWord(place)) ? place - 1 : place;
        bool isWord = IsWord(inside);
        Anchor = inside;
        while (Anchor > 0 && IsWord(Anchor - 1) == isWord)
            Anchor--;
        Caret = inside + 1;
        while (Caret < Text.Length && IsWord(Caret) == isWord)
            Caret++;
    }

    /// <summary>Moves the caret by one letter or word, or to the edge of the selection. An emoji counts as one letter.</summary>
    public void Step(int direction, bool selecting, bool word = false)
    {
        if (HasSelection && !selecting && !word)
            MoveTo(direction < 0 ? Start : End, selecting: false);
        else
            MoveTo(Next(direction, word), selecting);
    }

    /// <summary>Replaces the selection with a text. The text is cut if the whole would become longer than allowed.</summary>
    public void Insert(string typed, int maxLength)
    {
        string kept = Text.Remove(Start, End - Start);
        if (maxLength > 0 && kept.Length + typed.Length > maxLength)
            typed = typed[..LettersWithin(typed, Math.Max(0, maxLength - kept.Length))];
        int at = Start;
        Text = kept.Insert(at, typed);
        Caret = Anchor = at + typed.Length;
    }

    /// <summary>Deletes the selection. Without one, deletes the letter or word before or after the caret.</summary>
    public void Delete(int direction, bool word = false)
    {
        if (!HasSelection)
            Anchor = Next(direction, word);
        int at = Start;
        Text = Text.Remove(at, End - at);
        Caret = Anchor = at;
    }

    /// <summary>The number of characters at the beginning of a text that fit into a length without cutting a letter in two.</summary>
    public static int LettersWithin(string text, int length)
    {
        int at = 0;
        while (at < text.Length)
        {
            int next = at + StringInfo.GetNextTextElementLength(text, at);
            if (next > length)
                break;
            at = next;
        }
        return at;
    }

    private bool IsWord(int place) => !char.IsWhiteSpace(Text[place]) && !char.IsPunctuation(Text[place]);

    private int Next(int direction, bool word)
    {
        if (!word)
            return direction < 0 ? Before(Caret) : After(Caret);
        // First skip what is between the words, then the word.
        int at = Caret;
        for (int pass = 0; pass < 2; pass++)
        {
            while (direction < 0 ? at > 0 && IsWord(at - 1) == (pass == 1) : at < Text.Length && IsWord(at) == (pass == 1))
                at += direction;
        }
        return at;
    }

    private int Whole(int place) => place == Text.Length ? place : LettersWithin(Text, place);

    private int Before(int place) => place == 0 ? 0 : LettersWithin(Text, place - 1);

    private int After(int place) => place >= Text.Length ? Text.Length : place + StringInfo.GetNextTextElementLength(Text, place);
}
