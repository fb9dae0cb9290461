using System;
using System.Collections.Generic;
using Engine;

/// <summary>Shows short news at the top of the screen, one piece at a time.</summary>
/// <remarks>A toast with a list can stay twice as long, because it takes longer to read.</remarks>
public sealed class Toast : Component
{
    private const float ShownSeconds = 1.5f;
    private const float MoveSeconds = 0.25f;
    private const float LeastList = 156f;
    private const float MostList = 276f;

    private static readonly Surface surface = Surfaces.Glass with { Corner = Surface.Round, Line = Palette.MintText };

    /// <summary>How often <see cref="MakeRoom"/> was called.</summary>
    private static int others;

    private readonly Queue<(string Icon, TileColor Color, string Title, string Line)> waiting = new();
    private UiGroup group = null!;
    private IconTile tile = null!;
    private Label title = null!;
    private Label line = null!;
    private bool isList;
    private bool isPosing;

    /// <summary>Whether news are visible.</summary>
    public bool IsShowing { get; private set; }

    public static Toast Create(Transform parent, string name = "Toast")
    {
        Shape face = Pictures.Surface(parent, surface, name).Held(Align.Top, 0f, 70f, 236f, 62f);
        Toast toast = face.Object.Add<Toast>();
        toast.group = face.Object.Add<UiGroup>();
        toast.group.BlocksInput = false;
        toast.tile = IconTile.Create(face.Transform, "blueprint", TileColor.Mint).Held(Align.Left, 10f, 0f, 42f, 42f);
        toast.title = Texts.Add(face.Transform, "", Look.Body, name: "Title").At(62f, 12f, 156f, 19f).Heavy();
        toast.line = Texts.Add(face.Transform, "", Look.Second, Palette.MintText, name: "Line").At(62f, 30f, 156f, 18f);
        toast.group.Opacity = 0f;
        return toast;
    }

    /// <summary>Creates a toast for a list. The longer the list, the wider the toast.</summary>
    public static Toast CreateList(Transform parent, string name)
    {
        Toast toast = Create(parent, name);
        toast.isList = true;
        toast.Rect.Height = Look.Px(74f);
        toast.line.At(62f, 31f, MostList, 34f).Wrapped();
        return toast;
    }

    /// <summary>Call this when something appears that a list must not cover. The list then leaves earlier.</summary>
    public static void MakeRoom() => others++;

    public void Show(string icon, TileColor color, string titleText, string lineText)
    {
        MakeRoom();
        waiting.Enqueue((icon, color, titleText, lineText));
        if (!IsShowing && Object.ActiveInTree)
            StartRoutine(ShowAll());
    }

    /// <summary>Shows one piece of news without moving it, for the gallery.</summary>
    internal void Pose(string icon, TileColor color, string titleText, string lineText)
    {
        Fill(icon, color, titleText, lineText);
        isPosing = true;
        group.Opacity = 1f;
    }

    protected override void OnEnabled()
    {
        if (isPosing)
            return;
        IsShowing = false;
        if (group != null)
            group.Opacity = 0f;
        if (waiting.Count > 0)
            StartRoutine(ShowAll());
    }

    private IEnumerator<Wait> ShowAll()
    {
        IsShowing = true;
        while (waiting.TryDequeue(out (string Icon, TileColor Color, string Title, string Line) news))
        {
            Fill(news.Icon, news.Color, news.Title, news.Line);
            int known = others;
            yield return Move(0f, 1f);
            yield return Wait.Unscaled(ShownSeconds);
            double end = Clock.UnscaledTimeAsDouble + ShownSeconds;
            while (isList && waiting.Count == 0 && others == known && Clock.UnscaledTimeAsDouble < end)
                yield return null;
            yield return Move(1f, 0f);
        }
        IsShowing = false;
    }

    private void Fill(string icon, TileColor color, string titleText, string lineText)
    {
        tile.SetIcon(icon);
        tile.Color = color;
        title.Text = titleText;
        line.Text = lineText;
        if (isList)
            Rect.Width = Look.Px(80f) + MathF.Max(Look.Px(LeastList), line.TextSize.X);
    }

    private Tween Move(float from, float to) => Tween.Run(
        this, MoveSeconds,
        t =>
        {
            float shown = from + ((to - from) * t);
            group.Opacity = shown;
            Rect.Shift = Look.Px(0f, (1f - shown) * 30f);
        },
        Ease.OutCubic);
}
