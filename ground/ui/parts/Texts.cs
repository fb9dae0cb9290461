using Engine;

/// <summary>Makes labels in the game's type sizes. Labels of the size <see cref="Look.Name"/> or larger use the heavy font.</summary>
public static class Texts
{
    public static Label Add(Transform parent, string text, float size, Color? color = null, Align align = Align.Left, string name = "Text")
    {
        Label label = SceneObject.Ui(name, parent).Add<Label>();
        label.Text = text;
        label.FontSize = size;
        label.Bold = size >= Look.Name;
        label.Color = color ?? Palette.Text;
        label.Align = align;
        // A translation that is too long is made smaller, down to 60 % of the size.
        label.AutoSize = true;
        label.MinSize = size * 0.6f;
        return label;
    }

    /// <summary>Lets a text continue on more lines if one line has no room for it.</summary>
    public static Label Wrapped(this Label label)
    {
        label.Wraps = true;
        return label;
    }

    /// <summary>For texts that players have typed. They are shown without markup, and cut if even the smallest size has no room.</summary>
    public static Label Typed(this Label label)
    {
        label.Markup = false;
        label.Ellipsis = true;
        return label;
    }

    /// <summary>Gives a small text the heavy font, too.</summary>
    public static Label Heavy(this Label label)
    {
        label.Bold = true;
        return label;
    }

    /// <summary>A part of a text in a colour of its own.</summary>
    public static string In(this string part, Color color) => $"<color=#{color.ToHex()}>{part}</color>";

    /// <summary>A text directly on the road. Its outline makes it readable on any background.</summary>
    public static Label OnRoad(Transform parent, string text, float size, Color? color = null, string name = "Text")
    {
        Label label = Add(parent, text, size, color, Align.Center, name);
        label.Bold = true;
        label.Outline = Look.RoadOutline;
        return label;
    }

    /// <summary>The title of a group on a screen.</summary>
    public static Label Section(Transform parent, string name = "Section") => Add(parent, "", Look.Section, name: name);

    /// <summary>A paragraph that grows downwards with its text.</summary>
    public static Label Paragraph(Transform parent, string text, float size, Color? color = null, Align align = Align.TopLeft, string name = "Text")
    {
        Label label = Add(parent, text, size, color, align, name);
        label.AutoSize = false;
        label.Wraps = true;
        label.Fit = LabelFit.Height;
        return label;
    }
}
