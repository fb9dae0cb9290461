using System;
using System.Numerics;
using System.Text;

namespace Engine;

/// <summary>A line into which the player types. Its label shows the text; the field itself draws the caret and the selection.</summary>
[StepOrder(-500)]
public class TextField : Graphic, IControl, IPointerDown, IDrag, IPointerClick
{
    private const double BlinkSeconds = 0.53;
    private const double DoubleClickSeconds = 0.4;

    /// <summary>Two clicks that are further apart than this, in UI units, are no double click.</summary>
    private const float DoubleClickReach = 12f;

    /// <summary>The last frame in which a field handled the keys. No other field may handle them in that frame.</summary>
    private static long keysTaken = -1;

    private readonly TextEdit edit = new();
    private double movedAt;
    private double pressedAt = double.NegativeInfinity;
    private Vector2 pressedPlace;

    /// <summary>Set by <see cref="SelectAll"/>. While this is true, a press selects the whole text.</summary>
    private bool isSuggestion;

    /// <summary>Whether the field shows an unfinished word, such as a Japanese one before its characters are chosen.</summary>
    private bool isComposing;

    /// <summary>The field that gets the typed keys.</summary>
    public static TextField? Focused { get; private set; }

    /// <summary>Raised when the player has changed the text.</summary>
    public event Action<string>? Changed;

    /// <summary>Raised when the player presses return.</summary>
    public event Action<string>? Submitted;

    /// <summary>Raised when the field loses the focus, for example by return, the back key or a tap elsewhere.</summary>
    public event Action<string>? Ended;

    public event Action<bool>? FocusChanged;

    public string Text
    {
        get => edit.Text;
        set
        {
            if (edit.Text == value)
                return;
            edit.Set(Clean(value ?? "", wholeText: true));
            ShowText();
        }
    }

    /// <summary>The text that an empty field shows.</summary>
    public string Placeholder
    {
        get;
        set
        {
            field = value;
            ShowText();
        }
    } = "";

    /// <summary>The longest text in characters; 0 for any length.</summary>
    public int MaxLength { get; set; }

    /// <summary>Only decimal digits can be typed.</summary>
    public bool DigitsOnly { get; set; }

    /// <summary>Whether the field shows dots instead of letters and copies nothing to the clipboard, for passwords.</summary>
    public bool IsSecret { get; set; }

    /// <summary>The field to which the tab key leads.</summary>
    public TextField? NextField { get; set; }

    /// <summary>Whether the field keeps the focus after return, for the next line of a chat.</summary>
    public bool StaysFocused { get; set; }

    public bool Interactable { get; set; } = true;

    public bool IsFocused => Focused == this;

    public Color TextColor { get; set; } = Color.White;

    public Color PlaceholderColor { get; set; } = Color.Hex(0xB3BEE8, 0.6f);

    public Color SelectionColor { get; set; } = Color.Hex(0x5266BC);

    public Color CaretColor { get; set; } = Color.Hex(0x7FE3FF);

    /// <summary>A child that shows the text, aligned to the left.</summary>
    public Label? Label
    {
        get;
        set
        {
            field = value;
            ShowText();
        }
    }

    /// <summary>The caret's line, as high as the field, in pixels from the lower left of the game's rectangle.</summary>
    internal (Vector2 Lower, Vector2 Upper) CaretPlace
    {
        get
        {
            float x = Rect.Min.X + (Label == null ? 0f : TextLeft + CaretInText);
            Vector3 lower = Rect.ToWorld(new Vector3(x, Rect.Min.Y, 0f));
            Vector3 upper = Rect.ToWorld(new Vector3(x, Rect.Max.Y, 0f));
            return (new Vector2(lower.X, lower.Y) * Screen.PixelsPerUnit, new Vector2(upper.X, upper.Y) * Screen.PixelsPerUnit);
        }
    }

    /// <summary>The distance from the field's left side to the beginning of the text. A long text is shifted to the left.</summary>
    private float TextLeft => Rect.ToLocal(Label!.Rect.ToWorld(new Vector3(Label.Rect.Min, 0f))).X - Rect.Min.X;

    private float CaretInText => edit.Text.Length == 0 ? 0f : Label!.Typed.CaretAt(edit.Caret);

    public void Focus()
    {
        if (Focused == this || !Interactable)
            return;
        Focused?.Blur();
        Focused = this;
        Input.WantsText = true;
        edit.MoveTo(edit.Text.Length, selecting: false);
        if (isSuggestion)
            edit.SelectAll();
        ShowText();
        FocusChanged?.Invoke(true);
    }

    /// <summary>Selects the whole text, so that typing replaces it. A first tap into the field doesn't change that.</summary>
    public void SelectAll()
    {
        isSuggestion = true;
        edit.SelectAll();
        ShowText();
    }

    public void Blur()
    {
        if (Focused != this)
            return;
        Focused = null;
        Input.WantsText = false;
        edit.MoveTo(edit.Text.Length, selecting: false);
        ShowText();
        FocusChanged?.Invoke(false);
        Ended?.Invoke(Text);
    }

    /// <summary>Inserts a text as if it were typed.</summary>
    public void Type(string text)
    {
        string before = edit.Text;
        edit.Insert(Clean(text, wholeText: false), MaxLength);
        Tell(before);
    }

    /// <summary>Does what the return key does.</summary>
    public void Submit()
    {
        Submitted?.Invoke(Text);
        if (!StaysFocused)
            Blur();
    }

    void IPointerDown.OnPointerDown(PointerEvent e)
    {
        Focus();
        double now = Clock.UnscaledTimeAsDouble;
        bool isSecond = now - pressedAt < DoubleClickSeconds && Vector2.Distance(e.Position, pressedPlace) < DoubleClickReach;
        // A third click counts as a first one again.
        pressedAt = isSecond ? double.NegativeInfinity : now;
        pressedPlace = e.Position;
        if (isSuggestion || (isSecond && IsSecret))
            edit.SelectAll();
        else if (isSecond)
            edit.SelectWord(CharacterAt(e.Position));
        else
            edit.MoveTo(CharacterAt(e.Position), selecting: false);
        ShowText();
    }

    void IDrag.OnDrag(PointerEvent e)
    {
        if (isSuggestion)
            return;
        edit.MoveTo(CharacterAt(e.Position), selecting: true);
        ShowText();
    }

    /// <summary>The press has already selected the suggested text. From now on, a press sets the caret.</summary>
    void IPointerClick.OnPointerClick(PointerEvent e) => isSuggestion = false;

    /// <summary>Called for each press: a press outside the focused field takes its focus away.</summary>
    internal static void PressedOn(Transform? element)
    {
        if (Life.Alive(Focused) && (element == null || !element.IsWithin(Focused.Transform)))
            Focused.Blur();
    }

    internal static void Reset()
    {
        Focused = null;
        keysTaken = -1;
    }

    protected internal override void OnStep()
    {
        if (!IsFocused || keysTaken == Clock.FrameCount)
            return;
        keysTaken = Clock.FrameCount;
        if (Input.Text.Length > 0)
            Type(Input.Text);
        for (int i = 0; i < Input.Presses.Count && IsFocused; i++)
            TakeKey(Input.Presses[i]);
        if (IsFocused && Input.BackPressed)
        {
            // If the field is empty, the window also gets the back key: some windows open with a focused field.
            if (Text.Length > 0)
                Input.UseBack();
            Blur();
        }
        bool wasComposing = isComposing;
        isComposing = Input.Composition.Length > 0;
        if (isComposing && Label != null && !IsSecret)
            Label.Text = edit.Text.Insert(edit.Caret, Input.Composition);
        else if (wasComposing)
            ShowText();
    }

    protected internal override void OnDisabled()
    {
        if (IsFocused)
            Blur();
    }

    protected internal override void Draw(UiCanvas canvas)
    {
        if (!IsFocused || Label == null)
            return;
        TextBlock block = Label.Typed;
        float left = TextLeft;
        float middle = canvas.Size.Y / 2f;
        float height = Label.FontSize * 1.3f;
        if (edit.HasSelection && edit.Text.Length > 0)
        {
            float from = left + block.CaretAt(edit.Start);
            canvas.Skia.DrawRect(from, middle - (height / 2f), left + block.CaretAt(edit.End) - from, height, canvas.TintPaint(SelectionColor, colored: true));
        }
        if ((Clock.UnscaledTimeAsDouble - movedAt) % (BlinkSeconds * 2.0) < BlinkSeconds)
        {
            canvas.Skia.DrawRect(left + CaretInText, middle - (height / 2f), 2.5f, height, canvas.TintPaint(CaretColor, colored: true));
        }
    }

    private void TakeKey(KeyPress press)
    {
        string before = edit.Text;
        // Moving by words would reveal where the words of a password begin.
        bool byWord = press.Command && !IsSecret;
        switch (press.Key)
        {
            case Key.Enter:
                if (!press.IsRepeat)
                    Submit();
                return;
            case Key.Tab:
                NextField?.Focus();
                return;
            case Key.Backspace:
                edit.Delete(-1, byWord);
                break;
            case Key.Delete when press.Shift:
                Copy(cut: true);
                break;
            case Key.Delete:
                edit.Delete(1, byWord);
                break;
            case Key.Left:
                edit.Step(-1, press.Shift, byWord);
                break;
            case Key.Right:
                edit.Step(1, press.Shift, byWord);
                break;
            case Key.Home:
                edit.MoveTo(0, press.Shift);
                break;
            case Key.End:
                edit.MoveTo(edit.Text.Length, press.Shift);
                break;
            case Key.A when press.Command:
                edit.SelectAll();
                break;
            case Key.C or Key.X when press.Command:
                Copy(cut: press.Key == Key.X);
                break;
            case Key.Insert when press.Command:
                Copy(cut: false);
                break;
            case Key.V when press.Command:
            case Key.Insert when press.Shift:
                edit.Insert(Clean(Input.Clipboard, wholeText: false), MaxLength);
                break;
            default:
                return;
        }
        Tell(before);
    }

    private void Copy(bool cut)
    {
        if (!edit.HasSelection || IsSecret)
            return;
        Input.Clipboard = edit.Selected;
        if (cut)
            edit.Delete(-1);
    }

    private void Tell(string before)
    {
        isSuggestion = false;
        ShowText();
        if (edit.Text != before)
            Changed?.Invoke(edit.Text);
    }

    /// <summary>Removes characters that aren't allowed. With <paramref name="wholeText"/>, also cuts the text to the allowed length.</summary>
    private string Clean(string text, bool wholeText)
    {
        var kept = new StringBuilder(text.Length);
        foreach (char c in text)
        {
            if (!char.IsControl(c) && (!DigitsOnly || char.IsAsciiDigit(c)))
                kept.Append(c);
        }
        string result = kept.ToString();
        return wholeText && MaxLength > 0 && result.Length > MaxLength ? result[..TextEdit.LettersWithin(result, MaxLength)] : result;
    }

    private int CharacterAt(Vector2 position)
    {
        if (Label == null || edit.Text.Length == 0)
            return 0;
        Vector3 at = Label.Rect.ToLocal(new Vector3(position, 0f));
        return Label.Typed.CharacterAt(at.X - Label.Rect.Min.X);
    }

    private void ShowText()
    {
        movedAt = Clock.UnscaledTimeAsDouble;
        if (Label == null)
            return;
        bool empty = edit.Text.Length == 0;
        Label.Markup = false;
        Label.Text = empty ? Placeholder : IsSecret ? new string('•', edit.Text.Length) : edit.Text;
        Label.Color = empty ? PlaceholderColor : TextColor;
        if (!IsFocused)
        {
            Label.Rect.Shift = default;
            return;
        }
        // If the text is longer than the field, shift it so that the caret stays visible.
        float caret = CaretInText;
        float room = Label.Rect.Size.X - 4f;
        float shift = Label.Rect.Shift.X;
        shift = Math.Clamp(shift, MathF.Min(0f, room - caret), MathF.Max(-caret, 0f));
        Label.Rect.Shift = new Vector2(caret + shift > room ? room - caret : MathF.Min(shift, 0f), 0f);
    }
}
