/*
 * Draws one line of a bonus group and switches it between open and locked. Either Init stores the
 * open look, a picture and a colour, and then draws it. LockBonus draws a padlock without touching
 * the stored look, so UnlockInstant and UnlockBonus can bring it back. GarageController uses the
 * same rows for one car after another and therefore calls Init before it locks a row.
 */
using System;
using Engine;
using Quorvi.Localization;

/// <summary>One bonus of a car: icon, name and value. The bonus of a missing star has a padlock.</summary>
public sealed class CarBonusView : Component
{
    private Image icon = null!;
    private Label title = null!;
    private Label value = null!;
    /// <summary>
    /// The look of the open state, together with the colour below. Null until Init has run, and
    /// kept while the padlock is shown.
    /// </summary>
    private Picture open = null!;
    private Color color;

    public static CarBonusView Create(Transform parent)
    {
        SceneObject o = SceneObject.Ui("Bonus", parent);
        CarBonusView line = o.Add<CarBonusView>();
        line.icon = Pictures.Icon(o.Transform, "star").Held(Align.Left, 0f, 0f, 20f, 20f);
        line.title = Texts.Add(o.Transform, "", Look.Second, name: "Title").Filling(29f, 0f, 70f).Heavy();
        line.value = Texts.Add(o.Transform, "", Look.Name, Palette.MintText, Align.Right, "Value").Held(Align.Right, 0f, 0f, 68f, 24f);
        return line;
    }

    /// <summary>Shows a bonus of the car itself.</summary>
    public void Init(CarBonusType type, float amount)
    {
        (string sign, Color tint) = SignOf(type);
        open = Icons.Get(sign);
        color = tint;
        SetBonusLabel(type);
        SetBonusValue(type, amount);
        // Also clears a padlock left from the car shown before.
        UnlockInstant();
    }

    /// <summary>Shows a bonus that one of the car's stars adds.</summary>
    public void Init(CarBonusType type, float amount, int blueprintAmount)
    {
        // Sets the texts and stores the type's own look. The star and its colour then replace that
        // look, which is why UnlockInstant has to run a second time.
        Init(type, amount);
        open = Icons.Get("star");
        color = Palette.AmberText;
        UnlockInstant();
    }

    /// <summary>
    /// None is tested first, because the switch would otherwise give it the credits text, which the
    /// last case returns for a type that isn't listed.
    /// </summary>
    public void SetBonusLabel(CarBonusType type) => title.Text = type == CarBonusType.None ? "" : LocalizationManager.GetText(type switch
    {
        CarBonusType.Performance => "garage_bonus_performance",
        CarBonusType.IdleGold => "garage_bonus_offline_gold",
        CarBonusType.LongerSkillDuration => "garage_bonus_skill_duration",
        CarBonusType.BonusCollectCurrency => "garage_bonus_collect_current",
        CarBonusType.GuildPoints => "garage_bonus_guild_points",
        CarBonusType.TournamentPerformance => "garage_bonus_tournament_performance",
        CarBonusType.bonusCash => "garage_bonus_cash",
        CarBonusType.skillCooldown => "garage_bonus_cooldown",
        _ => "garage_bonus_credits",
    });

    /// <summary>Shows the bonus together with what the garage's level adds to it.</summary>
    public void SetBonusValue(CarBonusType type, float amount)
    {
        // Expects the bare amount from the car's data, as the garage's part is added here.
        value.Text = ValueOf(type, CarManager.WithGarage(type, amount));
        SetBonusActive(type);
    }

    /// <summary>
    /// A bonus of type None hides the whole row, not just its texts.
    /// </summary>
    public void SetBonusActive(CarBonusType type) => Object.Active = type != CarBonusType.None;

    public void LockBonus() => Show(Icons.Get("lock-simple"), Palette.Text2, Palette.Text2);

    public void UnlockInstant() => Show(open, color, Palette.MintText);

    /// <summary>Shows with an animation that the car has just got the star.</summary>
    public void UnlockBonus()
    {
        UnlockInstant();
        Motion.Swell(this, 0.12f, 0.6f);
    }

    /// <summary>Factors as "x1.8", shares as "+45%"; the cooldown of skills has a minus.</summary>
    public static string ValueOf(CarBonusType type, float amount) => type switch
    {
        CarBonusType.None => "",
        CarBonusType.Performance or CarBonusType.IdleGold or CarBonusType.BonusCollectCurrency => "x" + NumberText.Of(MathF.Round(amount, 2), "0.##"),
        CarBonusType.skillCooldown => "\u2212" + Percent(amount),
        _ => "+" + Percent(amount),
    };

    /// <summary>
    /// Rounds after scaling, so that one decimal of the percentage is kept: 0.1234 becomes 12.34
    /// and then 12.3.
    /// </summary>
    private static string Percent(float share) => PercentText.Of(MathF.Round(share * 100f, 1), "0.#");

    private static (string Icon, Color Color) SignOf(CarBonusType type) => type switch
    {
        CarBonusType.Performance => ("gauge", Palette.AmberText),
        CarBonusType.IdleGold => ("moon-stars", Color.Hex(0x9FB2FF)),
        CarBonusType.LongerSkillDuration => ("lightning", Palette.Ice),
        CarBonusType.BonusCollectCurrency => ("ticket", Color.White),
        CarBonusType.bonusCash => ("cash", Color.White),
        CarBonusType.skillCooldown => ("timer", Palette.Ice),
        CarBonusType.bonusCredits => ("ascend", Color.White),
        CarBonusType.GuildPoints => ("guild", Color.White),
        CarBonusType.TournamentPerformance => ("trophy", Palette.AmberText),
        _ => ("star", Palette.AmberText),
    };

    private void Show(Picture picture, Color tint, Color text)
    {
        icon.Picture = picture;
        icon.Color = tint;
        // The tint tells whether the row is locked: LockBonus passes Text2, and the title is
        // dimmed with it. An open look in Text2 would dim its title, too.
        title.Color = tint == Palette.Text2 ? Palette.Text2 : Palette.Text;
        value.Color = text;
    }
}
