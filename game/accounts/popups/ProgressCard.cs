using System.Globalization;
using Engine;
using Quorvi.Localization;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>One of two saved games to choose from, with its source and its progress.</summary>
public sealed class ProgressCard : Component
{
    public const float Width = 229f;
    public const float Height = 391f;

    private Label source = null!;
    private Image medal = null!;
    private Label numeral = null!;
    private TMProLocalizedLabel league = null!;
    private TMProLocalizedLabel division = null!;
    private TMProLocalizedLabel ascends = null!;
    private Label diamonds = null!;

    /// <summary>Chooses this saved game.</summary>
    public ActionButton Button { get; private set; } = null!;

    public static ProgressCard Create(Transform parent, string name, string icon, string titleId)
    {
        Shape face = Pictures.Surface(parent, Surfaces.Row, name);
        ProgressCard card = face.Object.Add<ProgressCard>().Sized(Width, Height);
        Transform inside = face.Transform;
        Pictures.Icon(inside, icon, Palette.TextOff).Held(Align.Top, 0f, 22f, 72f, 72f);
        Texts.Add(inside, "", Look.Section, align: Align.Center, name: "Title").Strip(101f, 27f, 12f, 12f).Localize(titleId);
        card.source = Texts.Add(inside, "", Look.Second, Palette.Text2, Align.Center, "Source").Strip(128f, 44f, 12f, 12f);
        // The source is the name of a computer or of an account. Players choose these names, so show them without markup.
        card.source.Markup = false;
        Pictures.Surface(inside, new Surface { Fill = [Palette.Stroke] }, "Rule").Strip(176f, 1.5f, 15f, 15f);
        card.medal = Pictures.Icon(inside, "medal-bronze", name: "Medal").At(17f, 189f, 48f, 56f);
        card.numeral = Texts.Add(card.medal.Transform, "", Look.Second, Palette.Navy, Align.Center).At(8f, 24f, 32f, 20f).Heavy();
        card.league = Texts.Add(inside, "", Look.Name, name: "League").At(79f, 198f, 142f, 23f).Localize("main_league1_title");
        card.division = Texts.Add(inside, "", Look.Second, Palette.Text2, name: "Division").At(79f, 219f, 142f, 20f).Localize("popup_pickProgress_Score", "1");
        Pictures.Icon(inside, "repeat", Palette.Ice).At(28f, 248f, 26f, 26f);
        card.ascends = Texts.Add(inside, "", Look.Body, name: "Ascends").At(79f, 250f, 142f, 22f).Localize("popup_pickProgress_playTime", "1");
        Pictures.Icon(inside, "diamond").At(28f, 279f, 26f, 26f);
        card.diamonds = Texts.Add(inside, "", Look.Body, name: "Diamonds").At(79f, 281f, 142f, 22f);
        card.Button = ActionButton.Create(inside, name + "Keep", "", ButtonKind.Step).LowerStrip(16f, 56f, 15f, 15f);
        card.Button.Label.Localize("popup_pickProgress_keep");
        return card;
    }

    /// <summary>Shows this device's own progress.</summary>
    public void ShowOwn(string from) => Show(from, PlayerDataController.maxRace.Value, PlayerDataController.AscendsCount, PlayerAmountController.Instance.PremiumAmount);

    /// <summary>Shows the progress in a copy from the cloud.</summary>
    public void ShowCopy(string from, PlayerPrefsData? copy)
    {
        SavedValues saved = SavedValues.Read(copy);
        BigNumber owned = saved.GetAmount(PlayerAmountController.PremiumKey) ?? PlayerAmountController.Instance.GetPremiumDefaultAmount();
        Show(from, saved.Get("MaxRace"), saved.Get("AscendsCount"), owned);
    }

    /// <param name="from">The device or the account from which the saved game comes.</param>
    /// <param name="bestStage">0 if no stage was won yet.</param>
    /// <param name="ascendsDone">How often the player has ascended.</param>
    /// <param name="owned">Diamonds.</param>
    private void Show(string from, int bestStage, int ascendsDone, BigNumber owned)
    {
        League reached = League.Of(bestStage);
        source.Text = from;
        medal.Picture = Icons.Get(reached.Medal);
        numeral.Text = reached.Numeral;
        league.Refresh(reached.TitleId);
        division.Refresh("popup_pickProgress_Score", (reached.Division + 1).ToString(CultureInfo.InvariantCulture));
        ascends.Refresh("popup_pickProgress_playTime", (ascendsDone + 1).ToString(CultureInfo.InvariantCulture));
        diamonds.Text = owned.GetAmount();
    }
}
