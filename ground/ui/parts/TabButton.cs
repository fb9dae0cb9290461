/*
 * Builds a tab's parts once in Create and afterwards only restyles them. The setters of Text,
 * IsChosen and Condition store a value and then run Show, which works out pictures, colours and
 * positions anew from the stored state. They need the parts that Create makes, so a tab has to
 * come from there.
 */
using System.Numerics;
using Engine;

/// <summary>One tab of a <see cref="TabBar"/>: an icon, a word and a badge. A locked tab has a padlock.</summary>
public sealed class TabButton : Button
{
    private Shape plate = null!;
    private Image icon = null!;
    private SceneObject news = null!;
    private Label label = null!;
    /// <summary>
    /// Kept because the padlock takes its place in the icon; Show puts it back once the condition
    /// is empty again.
    /// </summary>
    private Picture open = null!;
    private Color color;
    private string text = "";
    private string condition = "";

    public Badge Badge { get; private set; } = null!;

    public Headshake Headshake { get; private set; } = null!;

    public Label Label => label;

    public string Text
    {
        get => text;
        set
        {
            text = value;
            Show();
        }
    }

    public bool IsChosen
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Show();
            // Comes after Show, which has just made the plate active. A tab chosen while hidden or
            // disabled gets no animation.
            if (value && ActiveAndEnabled)
                Motion.Pop(plate, 0.2f);
        }
    }

    /// <summary>The text of a locked tab, such as "Stage 51", otherwise empty. A locked tab lets taps through.</summary>
    public string Condition
    {
        get => condition;
        set
        {
            condition = value;
            Interactable = value.Length == 0;
            Show();
        }
    }

    public static TabButton Create(Transform parent, string iconName, string text, string name, Color? color = null)
    {
        SceneObject o = SceneObject.Ui(name, parent);
        TabButton tab = o.Add<TabButton>();
        tab.Headshake = o.Add<Headshake>();
        tab.plate = Pictures.Surface(o.Transform, Surfaces.ChosenTab, "Plate").Filling(1f, -10f, 1f, 12f);
        tab.open = Icons.Get(iconName);
        tab.color = color ?? Palette.TextOff;
        tab.icon = Pictures.Icon(o.Transform, iconName).Held(Align.Top, 0f, 18f, 31f, 31f);
        tab.label = Texts.Add(o.Transform, text, Look.Caption, align: Align.Center).Heavy();
        tab.label.LowerStrip(15f, 20f, 5f, 5f);
        tab.news = SceneObject.Ui("News", tab.icon.Transform);
        tab.news.Rect.Fill();
        tab.Badge = Badge.Create(tab.news.Transform, 0).Held(Align.TopRight, -17f, -9f, 22f, 22f);
        tab.text = text;
        // Moves the parts by Shift, while Show writes AnchoredPosition, so pressing and choosing
        // don't overwrite each other.
        tab.StateChanged += state => tab.icon.Rect.Shift = tab.label.Rect.Shift = new Vector2(0f, state == ButtonState.Pressed ? -Look.Px(2f) : 0f);
        tab.Show();
        return tab;
    }

    private void Show()
    {
        bool locked = condition.Length > 0;
        plate.Object.Active = IsChosen;
        // A locked tab can't be opened, so it shows no news.
        news.Active = !locked;
        icon.Picture = locked ? Icons.Get("lock-simple") : open;
        // Chosen goes before locked, and locked before the tab's own colour: a tab that is both
        // shows its padlock in OnAmber.
        icon.Color = IsChosen ? Palette.OnAmber : locked ? Palette.Text2 : color;
        label.Text = locked ? condition : text;
        label.Color = IsChosen ? Palette.OnAmber : locked ? Palette.Text2 : Palette.Text;
        // The values -18 and 15 repeat the offsets from Create, so change them together. Choosing
        // raises the icon by 9 units and the label by 7.
        icon.Rect.AnchoredPosition = Look.Px(0f, IsChosen ? -9f : -18f);
        label.Rect.AnchoredPosition = Look.Px(0f, IsChosen ? 22f : 15f);
    }
}
