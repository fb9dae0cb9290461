/*
 * Shows one crest shape as a button and passes its index to a callback when clicked. The click
 * itself doesn't change the look: CreateCrestPopup answers it by setting IsChosen on all its
 * buttons, which leaves one highlighted.
 */
using System;
using Engine;

/// <summary>The button for one of the shapes that a crest can have.</summary>
public sealed class GuildCrest : Component
{
    /// <summary>
    /// Must stay above the chosen surface, which copies it: static fields are initialised in the
    /// order they are written.
    /// </summary>
    private static readonly Surface plain = Surfaces.Well with { Corner = Look.Px(12f) };
    private static readonly Surface chosen = plain with { Line = Palette.AmberText, LineWidth = Look.Px(2.5f) };

    private Shape face = null!;
    private Image icon = null!;

    public bool IsChosen
    {
        set
        {
            face.Surface = value ? chosen : plain;
            icon.Color = value ? Color.White : Palette.Text2;
        }
    }

    /// <summary>
    /// The index must be a valid position in Crests.Shapes, as it picks the icon's name.
    /// </summary>
    public static GuildCrest Create(Transform parent, int index, Action<int> choose)
    {
        Shape face = Pictures.Surface(parent, plain, "Crest" + index);
        var crest = face.Object.Add<GuildCrest>();
        crest.face = face;
        crest.icon = Pictures.Icon(face.Transform, Crests.Shapes[index], Palette.Text2).Held(Align.Center, 0f, 0f, 34f, 34f);
        face.Object.Add<Button>().Clicked += () => choose(index);
        face.Object.Add<GlobalButtonSound>();
        return crest;
    }
}
