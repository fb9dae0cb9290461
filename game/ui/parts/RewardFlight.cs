using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;

/// <summary>
/// Coins that burst out of where they were won and fly in a curve to their counter. One element the size of the screen,
/// below the panels, draws all of them.
/// </summary>
public sealed class RewardFlight : Graphic
{
    private const float BurstSeconds = 0.15f;
    private const float FlySeconds = 0.6f;
    private const float Delay = 0.03f;

    private static readonly float size = Look.Px(27f);
    private static readonly float spread = Look.Px(46f);

    private readonly List<Piece> pieces = [];

    public bool IsFlying => pieces.Count > 0;

    public static RewardFlight Create(Transform parent, string name = "Reward flight")
    {
        RewardFlight flight = SceneObject.Ui(name, parent).Add<RewardFlight>();
        flight.Rect.Fill();
        return flight;
    }

    /// <summary>Lets some pieces of an icon fly from a place in the UI's world to an element.</summary>
    /// <param name="count">8 to 16 look best.</param>
    /// <param name="landed">Called as each piece arrives, with the number of those still on their way.</param>
    public void Fly(string icon, Vector2 from, RectTransform target, int count = 10, Action<int>? landed = null)
    {
        Icon picture = Icons.Get(icon);
        for (int i = 0; i < count; i++)
        {
            float angle = (i + Rng.Value) / count * MathF.Tau;
            Vector2 outwards = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * spread * (0.5f + (0.7f * Rng.Value));
            pieces.Add(new Piece(picture, from, from + outwards, target, Clock.UnscaledTimeAsDouble + (i * Delay), count - 1 - i, landed));
        }
    }

    protected override void OnStep()
    {
        double now = Clock.UnscaledTimeAsDouble;
        for (int i = 0; i < pieces.Count; i++)
        {
            Piece piece = pieces[i];
            if (now - piece.Start < BurstSeconds + FlySeconds)
                continue;
            pieces.RemoveAt(i--);
            piece.Landed?.Invoke(piece.Behind);
        }
    }

    protected override void OnDisabled()
    {
        // Whoever counts the pieces gets them all, also when the screen is left.
        List<Piece> rest = [.. pieces];
        pieces.Clear();
        foreach (Piece piece in rest)
            piece.Landed?.Invoke(piece.Behind);
    }

    protected override void Draw(UiCanvas canvas)
    {
        double now = Clock.UnscaledTimeAsDouble;
        for (int i = 0; i < pieces.Count; i++)
        {
            Piece piece = pieces[i];
            float age = (float)(now - piece.Start);
            if (age <= 0f || !Life.Alive(piece.Target))
                continue;
            float scale = 1f;
            Vector2 at;
            if (age < BurstSeconds)
            {
                float t = Ease.OutQuad(age / BurstSeconds);
                at = Vector2.Lerp(piece.From, piece.Spread, t);
                scale = 0.5f + (0.5f * t);
            }
            else
            {
                float t = Ease.InOutCubic(MathF.Min(1f, (age - BurstSeconds) / FlySeconds));
                at = OnCurve(piece, t);
                scale = 1f - (0.2f * t);
            }
            float side = size * scale;
            piece.Icon.Draw(canvas, new Vector2(at.X, canvas.Size.Y - at.Y) - new Vector2(side / 2f), new Vector2(side), Color);
        }
    }

    /// <summary>Swings out to the side of its burst before it turns to the counter.</summary>
    private static Vector2 OnCurve(in Piece piece, float t)
    {
        Vector3 middle = piece.Target.ToWorld(new Vector3((piece.Target.Min + piece.Target.Max) / 2f, 0f));
        var end = new Vector2(middle.X, middle.Y);
        Vector2 bend = piece.Spread + ((piece.Spread - piece.From) * 2.2f) + ((end - piece.Spread) * 0.25f);
        float u = 1f - t;
        return (u * u * piece.Spread) + (2f * u * t * bend) + (t * t * end);
    }

    private readonly record struct Piece(Icon Icon, Vector2 From, Vector2 Spread, RectTransform Target, double Start, int Behind, Action<int>? Landed);
}
