using Engine;
using Quorvi.Localization;

/// <summary>One of the things that an ascend's reward is made of: a number and where it comes from.</summary>
public sealed class AscendFact : Component
{
    private Shape face = null!;
    private Image icon = null!;
    private Label value = null!;
    private Label source = null!;

    public static AscendFact Create(Transform parent, string icon)
    {
        Shape face = Pictures.Surface(parent, Surfaces.Row, "Fact");
        var fact = face.Object.Add<AscendFact>();
        fact.face = face;
        fact.icon = Pictures.Icon(face.Transform, icon).Held(Align.TopLeft, 22f, 12f, 24f, 24f);
        fact.value = Texts.Add(face.Transform, "", Look.Section, align: Align.Center).Strip(10f, 28f, 48f, 18f);
        fact.source = Texts.Add(face.Transform, "", Look.Second, Palette.Text2, Align.Center).Strip(40f, 20f, 6f, 6f);
        return fact;
    }

    /// <param name="counts">Whether it adds anything now. If not, it looks like a locked row.</param>
    public void Set(string number, string from, bool counts)
    {
        face.Surface = counts ? Surfaces.Row : Surfaces.LockedRow;
        icon.Color = counts ? Palette.AmberText : Palette.Text2.Fade(0.7f);
        value.Text = number;
        value.Color = counts ? Palette.Text : Palette.Text2;
        source.Text = from;
    }

    public void SetShare(float share, string fromId, bool? counts = null)
    {
        bool adds = counts ?? share > 0f;
        Set(PercentText.Of("+" + SkillTexts.Number(share * 100f)), LocalizationManager.GetText(fromId), adds);
        if (adds)
            value.Color = Palette.MintText;
    }
}
