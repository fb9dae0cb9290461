using System.Collections.Generic;
using System.Numerics;
using Engine;

/// <summary>Praise in large letters: pops in, stays for a moment, rises and fades.</summary>
public sealed class Praise : Component
{
    private const float InSeconds = 0.18f;
    private const float StaySeconds = 0.5f;
    private const float OutSeconds = 0.25f;
    private const float HushSeconds = 0.1f;

    private static readonly List<Praise> all = [];
    private static readonly Vector2 air = Look.Px(44f, 40f);

    private UiGroup group = null!;
    private Tween? motion;

    public Label Label { get; private set; } = null!;

    public static Praise Create(Transform parent, string name = "Praise")
    {
        Label label = Texts.Add(parent, "", Look.Px(50f), Color.Hex(0xFFE27A), Align.Center, name);
        label.AutoSize = false;
        label.Outline = Look.Px(9f);
        label.OutlineColor = Color.Hex(0x4A1238);
        label.Rect.Size = Look.Px(420f, 70f);
        label.Transform.LocalEulerAngles = new Vector3(0f, 0f, 5f);
        Praise praise = label.Object.Add<Praise>();
        praise.Label = label;
        praise.group = label.Object.Add<UiGroup>();
        praise.group.BlocksInput = false;
        praise.group.Opacity = 0f;
        return praise;
    }

    /// <summary>Whether a small text at this place would overlap visible praise.</summary>
    public static bool IsAt(Vector3 place)
    {
        foreach (Praise praise in all)
        {
            Vector3 away = Vector3.Abs(praise.Transform.Position - place);
            if (praise.group.Opacity > 0f && away.X < (praise.Label.TextSize.X / 2f) + air.X && away.Y < air.Y)
                return true;
        }
        return false;
    }

    /// <param name="text">The words of praise.</param>
    /// <param name="stay">Seconds for which it stays.</param>
    public void Shout(string text, float stay = StaySeconds)
    {
        motion?.Stop();
        Label.Text = text;
        Rect.Shift = default;
        group.Opacity = 1f;
        motion = Tween.Run(this, InSeconds, t => Motion.Scale(this, 0.5f + (0.5f * t)), Ease.OutBack, done: () => Leave(stay));
    }

    /// <summary>Removes the praise quickly, because something else is shown at its place.</summary>
    public void Hush()
    {
        motion?.Stop();
        float from = group.Opacity;
        motion = from > 0f ? Tween.Run(this, HushSeconds, t => group.Opacity = from * (1f - t)) : null;
    }

    /// <summary>Shows a text without moving it, for the gallery.</summary>
    internal void Pose(string text)
    {
        Label.Text = text;
        group.Opacity = 1f;
    }

    protected override void OnEnabled() => all.Add(this);

    protected override void OnDisabled() => all.Remove(this);

    private void Leave(float stay) => motion = Tween.Run(
        this, OutSeconds,
        t =>
        {
            group.Opacity = 1f - t;
            Rect.Shift = Look.Px(0f, 24f * t);
        },
        delay: stay);
}
