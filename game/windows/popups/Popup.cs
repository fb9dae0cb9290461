using System;
using Engine;
using Quorvi.Localization;

/// <summary>The base of all popups. Showing a popup that is already open only refreshes it.</summary>
public abstract class Popup : Component, IClose
{
    private const float ButtonHeight = 54f;

    public PopupFrame frame = null!;

    private WindowScope? scope;

    public bool isActive => scope is { IsOpen: true };

    protected virtual WindowHolds Holds => WindowHolds.Popup;

    /// <summary>Makes a closed popup with a title. Width and height are as drawn on a screen 540 pixels wide.</summary>
    protected static T Make<T>(Transform parent, string titleId, float width, float height)
        where T : Popup, new()
    {
        PopupFrame made = PopupFrame.Create(parent, "", width, height, typeof(T).Name);
        T popup = made.Object.Add<T>();
        popup.frame = made;
        made.Title.Localize(titleId);
        return popup;
    }

    /// <summary>The text between the title and the buttons, with an icon above it if one is named.</summary>
    protected Label AddMessage(string textId, string icon = "")
    {
        if (icon.Length > 0)
            Pictures.Icon(frame.Frame.Transform, icon, Palette.CoralText).Held(Align.Top, 0f, 46f, 60f, 60f);
        Label text = Texts.Add(frame.Frame.Transform, "", Look.Body, align: Align.Center).Filling(24f, icon.Length > 0 ? 108f : 44f, 24f, 88f).Wrapped();
        if (textId.Length > 0)
            text.Localize(textId);
        return text;
    }

    /// <summary>A cross in the corner that closes the popup.</summary>
    protected void AddCross()
    {
        frame.Cross.Object.Active = true;
        frame.Cross.Clicked += Close;
    }

    /// <summary>The one button that ends the popup.</summary>
    protected ActionButton AddButton(string name, string textId, Action answer) =>
        AddButton(Align.Bottom, 0f, 190f, name, textId, ButtonKind.Main, answer);

    /// <summary>Adds two buttons side by side, and returns the one on the right.</summary>
    protected ActionButton AddButtons((string Name, string TextId, ButtonKind Kind, Action Answer) left, (string Name, string TextId, ButtonKind Kind, Action Answer) right)
    {
        AddButton(Align.BottomLeft, 18f, 172f, left.Name, left.TextId, left.Kind, left.Answer);
        return AddButton(Align.BottomRight, 18f, 172f, right.Name, right.TextId, right.Kind, right.Answer);
    }

    public virtual void Close() => Leave();

    /// <summary>Opens the popup. Returns false if it was open already.</summary>
    protected bool Open() => Open(force: false);

    /// <summary>Opens the popup. With <paramref name="force"/> it appears at once, without its animation.</summary>
    protected bool Open(bool force)
    {
        scope ??= new WindowScope(this, Holds);
        if (!scope.Open())
            return false;
        frame.Open(force);
        return true;
    }

    /// <summary>Closes the popup. Returns false if it was closed already, so that no answer counts twice.</summary>
    protected bool Leave()
    {
        if (scope == null || !scope.Close())
            return false;
        frame.Close();
        return true;
    }

    /// <summary>Keeps the popup on the screen, but the race and the back key treat it as closed.</summary>
    protected void LetGo() => scope?.Close();

    private ActionButton AddButton(Align where, float inX, float width, string name, string textId, ButtonKind kind, Action answer)
    {
        ActionButton button = ActionButton.Create(frame.Frame.Transform, name, "", kind).Held(where, inX, 20f, width, ButtonHeight);
        if (textId.Length > 0)
            button.Label.Localize(textId);
        button.Clicked += answer;
        return button;
    }
}
