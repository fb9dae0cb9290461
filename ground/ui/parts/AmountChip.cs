using System;
using Engine;

/// <summary>The counter of a currency: icon on the left, amount on the right, and a plus where more can be bought.</summary>
public sealed class AmountChip : Component
{
    private Shape glow = null!;
    private Image icon = null!;
    private Label label = null!;

    public string Text
    {
        get => label.Text;
        set => label.Text = value;
    }

    public Label Label => label;

    /// <summary>Where flying coins land.</summary>
    public RectTransform Icon => icon.Rect;

    /// <summary>The name of the currency's icon.</summary>
    public string Currency { get; private set; } = "";

    /// <summary>Whether won prizes fly to this counter.</summary>
    public bool IsCounter { get; set; }

    /// <summary>The round plus; null where nothing can be bought.</summary>
    public Button? Plus { get; private set; }

    public static AmountChip Create(Transform parent, string iconName, string text, bool withPlus = false, string name = "Amount")
    {
        Shape face = Pictures.Surface(parent, Surfaces.Pill, name);
        face.Rect.Size = Look.Px(130f, 42f);
        AmountChip chip = face.Object.Add<AmountChip>();
        chip.Currency = iconName;
        chip.glow = Pictures.Surface(face.Transform, PartSurfaces.ChipGlow, "Glow").Filling();
        chip.glow.Color = Color.Clear;
        chip.icon = Pictures.Icon(face.Transform, iconName).Held(Align.Left, 7f, 0f, 28f, 28f);
        chip.label = Texts.Add(face.Transform, text, Look.Name, align: Align.Right).Filling(38f, 0f, withPlus ? 40f : 14f, 0f);
        if (withPlus)
            chip.Plus = chip.MakePlus();
        return chip;
    }

    public void SetIcon(string iconName)
    {
        Currency = iconName;
        icon.Picture = Icons.Get(iconName);
    }

    /// <summary>Lets the counter glow and swell, because something was added.</summary>
    public void Celebrate()
    {
        Motion.Swell(this);
        Tween.Run(this, Motion.CountSeconds, t => glow.Color = Color.White.Fade(MathF.Sin(MathF.PI * t)));
    }

    private Button MakePlus()
    {
        Shape disc = Pictures.Surface(Transform, PartSurfaces.PlusDisc, "Plus").Held(Align.Right, 7f, 0f, 27f, 27f);
        Pictures.Icon(disc.Transform, "plus", Palette.OnMint).Held(Align.Center, 0f, 0f, 17f, 17f);
        disc.Object.Add<GlobalButtonSound>();
        return disc.Object.Add<Button>();
    }
}
