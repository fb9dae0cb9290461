/*
 * Draws one driver of the standings. Build creates the parts once, and Show sets everything that
 * depends on the driver, in both directions, so a row can be reused for another driver. The medal
 * list and ScoreText also serve the other tournament windows, which keeps medals and scores alike.
 */
using Engine;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>A driver in the standings: place, flag, name and score. The player's own row is amber.</summary>
public sealed class CupRow : Component
{
    public const float Height = 50f;

    /// <summary>The medals of the first places.</summary>
    internal static readonly string[] Medals = ["medal-gold", "medal-silver", "medal-bronze"];

    private Shape face = null!;
    private Image medal = null!;
    private Label number = null!;
    private Image flag = null!;
    private Label driver = null!;
    private Label score = null!;

    public static CupRow Build(Transform parent)
    {
        Shape face = Pictures.Surface(parent, Surfaces.Row, "Driver");
        CupRow row = face.Object.Add<CupRow>();
        row.face = face;
        row.medal = Pictures.Icon(face.Transform, Medals[0], name: "Medal").Held(Align.Left, 10f, 0f, 42f, 42f);
        row.number = Texts.Add(face.Transform, "", Look.Name, align: Align.Center, name: "Place").Held(Align.Left, 6f, 0f, 50f, 26f);
        row.flag = Pictures.Icon(face.Transform, "flag-default", name: "Flag").Held(Align.Left, 62f, 0f, 36f, 36f);
        row.driver = Texts.Add(face.Transform, "", Look.Name, name: "Name").Typed().Filling(108f, 0f, 130f, 0f);
        row.score = Texts.Add(face.Transform, "", Look.Name, align: Align.Right, name: "Score").Held(Align.Right, 16f, 0f, 110f, 26f);
        return row;
    }

    /// <param name="data">The driver to show.</param>
    /// <param name="goal">What the tournament counts. Cash is written in its short form.</param>
    public void Show(UserLeaderboardData data, string goal)
    {
        bool isOwn = data.playFabId == PlayFabAuthentication.PlayFabId;
        face.Surface = isOwn ? Surfaces.OwnRow : Surfaces.Row;
        Color color = isOwn ? Palette.OnAmber : Palette.Text;
        // Positions count from 0, so 0 to 2 have a medal, and only these are used as an index
        // below.
        bool hasMedal = data.position < Medals.Length;
        medal.Object.Active = hasMedal;
        if (hasMedal)
            medal.Picture = Icons.Get(Medals[data.position]);
        number.Text = NumberText.Of(data.position + 1);
        // On a medal the number needs the dark-on-amber colour even in another driver's row.
        number.Color = hasMedal ? Palette.OnAmber : color;
        // Set back to 0 without a medal, or a reused row would keep the shift.
        number.Rect.Shift = Look.Px(0f, hasMedal ? -6f : 0f);
        // A region without a flag gets the default one.
        flag.Picture = SpriteHolder.instance.GetFlagSpriteByID(data.region) ?? Icons.Get("flag-default");
        driver.Text = data.displayName;
        score.Text = ScoreText(data.value, goal);
        driver.Color = score.Color = color;
    }

    /// <summary>
    /// Only the cash goal uses the short form; other scores are written with the format "0",
    /// without decimals.
    /// </summary>
    public static string ScoreText(double value, string goal) =>
        goal == TournamentManager.softKey ? new BigNumber(value).GetAmount() : NumberText.Of(value, "0");
}
