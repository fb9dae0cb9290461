/*
 * Nests a label in a masked view on a surface, and puts the TextField that drives the label on the
 * surface's own object.
 */
using Engine;

/// <summary>Makes the field that players type into. While they type, it has an ice-blue edge and a caret.</summary>
public static class InputField
{
    public static TextField Create(Transform parent, string placeholder, int maxLength = 0, string name = "Field")
    {
        Shape face = Pictures.Surface(parent, Surfaces.Field, name);
        face.Rect.Size = Look.Px(168f, 50f);
        // The insets keep typed text off the rounded edge; the mask cuts whatever is longer than
        // this view.
        SceneObject view = SceneObject.Ui("View", face.Transform).Filling(14f, 4f, 12f, 4f);
        view.Add<Mask>();
        Label label = Texts.Add(view.Transform, "", Look.Name);
        label.AutoSize = false;
        label.Rect.Fill();
        TextField field = face.Object.Add<TextField>();
        field.Label = label;
        field.Placeholder = placeholder;
        field.MaxLength = maxLength;
        field.TextColor = Palette.Text;
        field.PlaceholderColor = Palette.Text2.Fade(0.6f);
        // Swaps the whole surface, so edge and fill change together.
        field.FocusChanged += focused => face.Surface = focused ? Surfaces.FocusedField : Surfaces.Field;
        return field;
    }
}
