using System;
using System.Numerics;
using Engine;

/// <summary>What a button offers right now.</summary>
public enum Offer
{
    /// <summary>The player can have it now.</summary>
    Ready,

    /// <summary>The player can't pay the price yet. The fill shows which part of it they have.</summary>
    TooDear,

    /// <summary>A condition isn't met yet. The text names it, beside a padlock.</summary>
    Locked,

    /// <summary>A milestone is due: the button glows and pulses.</summary>
    Milestone,

    /// <summary>There is nothing more to get: the button has a mint outline, and a tick beside its text.</summary>
    Done,
}

/// <summary>The game's button, in every kind and state. Its text may have two lines and inline icons.</summary>
public sealed class ActionButton : Button
{
    private static readonly float depth = Look.Px(3f);

    private Shape face = null!;
    private Label label = null!;
    private SavedShare share = null!;
    private Spinner spinner = null!;
    private Pulse pulse = null!;
    private Headshake headshake = null!;
    private Tween? press;
    private float size;
    private bool hasText;

    public ButtonKind Kind
    {
        get;
        set
        {
            if (field != value)
                Pointers.Replaced(Object);
            field = value;
            Refresh();
        }
    }

    public Offer Offer
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Refresh();
            ShowText();
        }
    }

    /// <summary>Which part of the price the player has, from 0 to 1.</summary>
    public float Saved
    {
        get => share.Amount;
        set => share.Amount = value;
    }

    /// <summary>The text. Leave it empty if <see cref="Label"/> is localized directly.</summary>
    public string Text
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            ShowText();
        }
    } = "";

    /// <summary>Whether the button only shows what is missing, so that a click must not buy anything.</summary>
    public bool IsOutOfReach => IsOff && !OpensWindow;

    /// <summary>Whether the button opens a window with more details. Then it also works while the player can't pay the price.</summary>
    public bool OpensWindow { get; set; }

    /// <summary>Stops the pulsing of a due milestone. Set it while the button can't be seen.</summary>
    public bool IsStill
    {
        get;
        set
        {
            field = value;
            pulse.Enabled = IsPulsing;
        }
    }

    public Label Label => label;

    public Shape Face => face;

    private bool IsOff => Offer is Offer.TooDear or Offer.Locked;

    private bool IsPulsing => Offer == Offer.Milestone && !IsStill;

    public static ActionButton Create(Transform parent, string name, string text, ButtonKind kind = ButtonKind.Neutral, float size = Look.Name)
    {
        SceneObject o = SceneObject.Ui(name, parent);
        Shape face = o.Add<Shape>();
        SceneObject fill = SceneObject.Ui("Saved", o.Transform).Filling();
        Label label = Texts.Add(o.Transform, "", size, align: Align.Center);
        label.Filling(8f, 2f, 8f, 2f);
        label.Bold = true;
        Spinner spinner = SceneObject.Ui("Waiting", o.Transform).Add<Spinner>().Held(Align.Center, 0f, 0f, 22f, 22f);
        spinner.Object.Active = false;
        ActionButton button = o.Add<ActionButton>();
        button.headshake = o.Add<Headshake>();
        button.face = face;
        button.label = label;
        button.size = size;
        button.share = fill.Add<SavedShare>();
        button.spinner = spinner;
        button.pulse = o.Add<Pulse>();
        button.pulse.Enabled = false;
        button.StateChanged += button.Show;
        o.Add<GlobalButtonSound>();
        button.Kind = kind;
        button.Text = text;
        return button;
    }

    /// <summary>Creates a button that has only an icon. The caller sets its size.</summary>
    public static ActionButton Square(Transform parent, string name, string icon, ButtonKind kind = ButtonKind.Neutral) =>
        Create(parent, name, $"<icon={icon}>", kind, Look.Px(20f));

    /// <summary>Sets offer, text and saved share in one go, as lists do when money comes in.</summary>
    public void Set(Offer offer, string text, float saved = 0f)
    {
        Saved = saved;
        Text = text;
        Offer = offer;
    }

    /// <summary>Makes the button look as in another state, for the gallery.</summary>
    internal void Pretend(ButtonState state)
    {
        Show(state);
        press?.Finish();
    }

    protected override void OnClick() => headshake.Answer(IsOutOfReach);

    protected override void OnDestroyed() => press?.Stop();

    private void Refresh()
    {
        if (face == null)
            return;
        bool off = IsOff || (Offer == Offer.Ready && !Interactable);
        face.Surface = Offer switch
        {
            _ when off => Surfaces.OffButton,
            Offer.Milestone => Surfaces.MilestoneButton,
            Offer.Done => Surfaces.DoneButton,
            _ => Surfaces.Button(Kind),
        };
        label.Color = Offer switch
        {
            _ when off => Palette.TextOff,
            Offer.Milestone => Palette.OnAmber,
            Offer.Done => Palette.MintText,
            _ => Surfaces.TextOn(Kind),
        };
        label.FontSize = Offer == Offer.Locked ? MathF.Min(size, Look.Body) : size;
        spinner.Color = label.Color;
        share.Object.Active = IsOff;
        pulse.Enabled = IsPulsing;
        label.Object.Active = !IsWaiting;
        spinner.Object.Active = IsWaiting;
    }

    private void ShowText()
    {
        if (Text.Length == 0 && !hasText)
            return;
        hasText = true;
        label.Text = Offer switch
        {
            Offer.Locked => "<icon=lock-simple> " + Text,
            Offer.Done => "<icon=check-circle> " + Text,
            _ => Text,
        };
    }

    private void Show(ButtonState state)
    {
        Refresh();
        face.Brightness = state switch
        {
            ButtonState.Hovered => 1.08f,
            ButtonState.Pressed => 0.93f,
            _ => 1f,
        };
        press?.Stop();
        float from = face.Sunk;
        float to = state == ButtonState.Pressed && (OpensWindow || Offer is Offer.Ready or Offer.Milestone) ? depth : 0f;
        if (from == to)
            return;
        // Skip the first 40% of the way down, so that the button moves in the frame of the press.
        bool down = to > from;
        press = Tween.Run(
            this, down ? Motion.PressSeconds : Motion.ReleaseSeconds,
            t => Sink(from + ((to - from) * MathF.Min(1f, down ? 0.4f + t : t))), down ? Ease.OutQuad : Ease.OutBack);
    }

    private void Sink(float by)
    {
        face.Sunk = by;
        label.Rect.Shift = new Vector2(0f, -by);
    }
}
