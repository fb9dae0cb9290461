/*
 * Checks small widgets on their own, without a race: a text field, a list that centres an item, a
 * switch made of buttons and images with a shaped fill. Each test builds its few scene objects by
 * hand and reads the result straight from the widget, mostly without letting time pass.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Game.Tests;

public sealed class WidgetTests : GameTest
{
    [Fact]
    public void ATypedNameIsCutAndCleanedAndItsBeginningIsShown()
    {
        OnScreenKeyboardField field = null!;
        SceneObject typed = SceneObject.Ui("Typed");
        World.Build(() =>
        {
            field = SceneObject.Ui("Name").Add<OnScreenKeyboardField>();
            field.display = SceneObject.Ui("Shown").Add<Label>();
            field.keyboard = typed.Add<TextField>();
            field.maxLength = 12;
            field.displayMaxLength = 6;
            return field;
        });
        string? done = null;
        field.AddDoneCallback(() => done = field.text);
        field.ToggleKeyboard(true);
        field.keyboard.Type("Shit happens to me");
        // The first 12 characters of the typed text are "Shit happens", and the bad word turns
        // into four stars. The display shows only the first 6 of the result, while the field keeps
        // all 12.
        Assert.Equal(("**** happens", "**** h"), (field.text, field.display.Text));
        field.keyboard.Submit();
        Assert.Equal("**** happens", done);
    }

    [Theory]
    [InlineData(400f, 0f)]
    [InlineData(1000f, 1f)]
    public void CentringMovesAListOnlyAsFarAsItGoes(float contentWidth, float position)
    {
        SceneObject view = SceneObject.Ui("View");
        view.Rect.Size = new Vector2(500f, 100f);
        var list = view.Add<ScrollView>();
        list.Horizontal = true;
        list.Content = SceneObject.Ui("Content", view.Transform).Rect;
        list.Content.Place(new Vector2(0f, 0.5f), new Vector2(0f, 0.5f), default, new Vector2(contentWidth, 100f));
        RectTransform last = SceneObject.Ui("Card", list.Content).Rect;
        // The card sits at the right end of the content. In 1000 units its middle is at 950, so
        // centring it in a view of 500 would need a shift of 700, but only 500 are possible:
        // position 1. Content of 400 is narrower than the view and can't move: position 0.
        last.Place(new Vector2(1f, 0.5f), new Vector2(1f, 0.5f), default, new Vector2(100f, 100f));
        var centring = view.Add<ScrollRectEnsureVisible>();
        centring.CenterOnItem(last, instant: true);
        Assert.Equal(position, list.HorizontalPosition, 0.001f);
    }

    [Fact]
    public void OneButtonOfASwitchIsChosenAndItsObjectShown()
    {
        SceneObject group = SceneObject.Ui("Group");
        SwitchButton[] buttons = World.Build(() =>
        {
            var made = new SwitchButton[3];
            for (int i = 0; i < made.Length; i++)
            {
                SceneObject o = SceneObject.Ui("Button" + i, group.Transform);
                o.Add<Button>();
                made[i] = o.Add<SwitchButton>();
                // The shown object has no parent in the group, so deactivating the group doesn't
                // hide it by itself. The switch has to turn it off.
                made[i].objectToActivate = new SceneObject("Shown" + i);
                made[i].activeOnEnable = i == 1;
            }
            group.Add<SwitchPanel>().switchButtons = made;
            return made;
        });
        Assert.Equal("010", Shown());
        buttons[2].ButtonClick();
        Assert.Equal("001", Shown());
        group.Active = false;
        Assert.Equal("000", Shown());
        group.Active = true;
        // After the group returns, the button with activeOnEnable is chosen again and not the one
        // clicked last.
        Assert.Equal("010", Shown());

        // One digit for each button in order, so "010" means that only the second object is shown.
        string Shown() => string.Concat(System.Array.ConvertAll(buttons, b => b.objectToActivate!.Active ? "1" : "0"));
    }

    [Theory]
    [InlineData(0.0005f, false, 0, 0)]
    [InlineData(0.25f, false, 10, 8)]
    [InlineData(1f, false, 33, 32)]
    [InlineData(1f, true, 64, 64)]
    public void ShapedImagesHaveTheCornersOfTheirFill(float fill, bool ring, int vertices, int triangles)
    {
        var image = SceneObject.Ui("Image").Add<GeometryImage>();
        image.drawType = ring ? GeometryImage.DrawType.Ring : GeometryImage.DrawType.Circle;
        image.innerRadius = 0.5f;
        image.FillAmount = fill;
        var mesh = new UiMesh();
        Assert.True(image.Shape(mesh));
        // A full circle has 32 segments: 32 triangles, with 32 points on the rim and one in the
        // middle. A quarter has 8 triangles and 9 rim points, 10 vertices with the middle. A ring
        // needs two triangles for each segment, thus 64. A fill of 0.0005 gives an empty mesh, yet
        // Shape still returns true.
        Assert.Equal((vertices, triangles * 3), (mesh.VertexCount, mesh.IndexCount));
    }
}
