/*
 * A switch whose knob slides and whose word and colours tell its state. Create builds the parts,
 * sets the first state and connects the events. From then on Shown starts Slide, whose tween calls
 * Show with the knob's share of the way. Show is the one place that sets surface, text, colours
 * and positions, so Wording can call it too, with the end position of the current state.
 */
using System.Numerics;
using Engine;
using Quorvi.Localization;

/// <summary>A switch that also says whether it is on.</summary>
public sealed class OnOffSwitch : Toggle
{
    private const float MoveSeconds = 0.14f;

    private Shape face = null!;
    private Shape knob = null!;
    private Label label = null!;
    private Tween? slide;

    public static OnOffSwitch Create(Transform parent, bool isOn, string name)
    {
        Shape face = Pictures.Surface(parent, PartSurfaces.SwitchOff, name);
        face.Rect.Size = Look.Px(84f, 44f);
        OnOffSwitch made = face.Object.Add<OnOffSwitch>();
        made.face = face;
        made.label = Texts.Add(face.Transform, "", Look.Second, align: Align.Center).Heavy();
        made.knob = Pictures.Surface(face.Transform, PartSurfaces.Knob, "Knob");
        // Set before Slide and the sound are attached below, so neither handler runs for the first
        // state.
        made.SetQuietly(isOn);
        Wording.Of(made, () => made.Show(made.IsOn, made.IsOn ? 1f : 0f));
        made.Shown += made.Slide;
        made.Changed += static _ => SharedSounds.Press();
        return made;
    }

    private void Slide(bool isOn)
    {
        slide?.Stop();
        // The share runs from 0 to 1 when switching on and from 1 to 0 when switching off. Text
        // and colours change with the first step, only the knob takes time.
        slide = Tween.Run(this, MoveSeconds, t => Show(isOn, isOn ? t : 1f - t), Ease.OutCubic);
    }

    private void Show(bool isOn, float share)
    {
        face.Surface = isOn ? PartSurfaces.SwitchOn : PartSurfaces.SwitchOff;
        label.Text = LocalizationManager.GetText(isOn ? "switch_on" : "switch_off");
        label.Color = isOn ? Palette.OnMint : Palette.TextOff;
        var at = new Vector2(share, 0.5f);
        // The share is anchor and pivot at once, so the knob stays inside the track. The offset
        // goes from +4 at share 0 through 0 in the middle to -4 at share 1, which leaves the same
        // gap at both ends.
        knob.Rect.Place(at, at, new Vector2(Look.Px(4f) * (1f - (share * 2f)), 0f), Look.Px(36f, 36f));
        label.Rect.Place(new Vector2(isOn ? 0f : 1f, 0.5f), new Vector2(isOn ? 0f : 1f, 0.5f), new Vector2(Look.Px(isOn ? 8f : -8f), 0f), Look.Px(34f, 24f));
    }
}
