/*
 * Fills the offer window for a pack with a car. SetBonuses puts up to three of the car's bonuses
 * in a row at the top and the pack's other prizes as tiles below, while SetTitle names the car.
 * Both take the car's number from the third amount of the pack, the one that IAPData unlocks when
 * it gives the reward.
 */
using System.Collections.Generic;
using Engine;
using Quorvi.Localization;

/// <summary>The offer of a car: the car's bonuses, and the other things in the pack.</summary>
public sealed class CarStarterPackWindowController : StarterPackWindowController
{
    private const float BonusHeight = 66f;
    private const int MostBonuses = 3;

    public static CarStarterPackWindowController Build(Transform parent) =>
        MakeWindow<CarStarterPackWindowController>(parent, BonusHeight + 12f + PrizeTile.Height);

    protected override void SetBonuses()
    {
        int car = data!.Whole(2);
        List<ShownPrize> prizes = PackPrizes.Of(data);
        scene.Show(car, prizes);
        SetCarBonuses(car);
        // The first prize gets no tile. The list must hold at least one, or GetRange throws
        // because of the negative count.
        PrizeTile.Spread(content, prizes.GetRange(1, prizes.Count - 1), BonusHeight + 12f, inRow: 4);
    }

    protected override void SetTitle()
    {
        title.Text = PackPrizes.CarName(data!.Whole(2));
        if (iapID == "starter_car_1")
            subtitle.Text = LocalizationManager.GetText("pack_car1_title");
        else if (iapID == "starter_car_2")
            subtitle.Text = LocalizationManager.GetText("pack_car2_title");
    }

    private void SetCarBonuses(int car)
    {
        // Inside this method the name data means the car and hides the pack of the same name.
        if (CarContainer.Instance.GetCar(car) is not { } data)
            return;
        int count = System.Math.Min(data.bonus.Length, MostBonuses);
        // The cards share 484 units with gaps of 10: three get (484 - 20) / 3, about 154.7 each,
        // and one gets all 484. Without bonuses the divisor stays 1 and the loop draws nothing.
        float width = (484f - (10f * (count - 1))) / System.Math.Max(count, 1);
        for (int i = 0; i < count; i++)
        {
            Shape face = Pictures.Surface(content, Surfaces.Row, "Bonus").At(i * (width + 10f), 0f, width, BonusHeight);
            CarData.BonusData bonus = data.bonus[i];
            (string icon, string name, bool isFactor) = LookOf(bonus.Type);
            // A factor of 1.5 is shown as x1.5, while a share of 0.25 becomes +25 before
            // PercentText formats it.
            string value = isFactor ? "x" + NumberText.Of(bonus.Value, "0.##") : PercentText.Of("+" + NumberText.Of(bonus.Value * 100f, "0"));
            Texts.Add(face.Transform, $"{$"<icon={icon}>".In(Palette.AmberText)} {value}", Look.Section, Palette.MintText, Align.Center).Strip(8f, 28f, 6f, 6f);
            Texts.Add(face.Transform, LocalizationManager.GetText(name), Look.Second, Palette.Text2, Align.Center).Strip(36f, 20f, 6f, 6f);
        }
    }

    /// <summary>
    /// IsFactor decides how the value is written, so it must fit how the bonus is stored. Types not
    /// named here look like a cash bonus in percent.
    /// </summary>
    private static (string Icon, string Name, bool IsFactor) LookOf(CarBonusType type) => type switch
    {
        CarBonusType.Performance => ("speedometer", "car_bonus_power", true),
        CarBonusType.IdleGold => ("moon-stars", "car_bonus_away", true),
        CarBonusType.BonusCollectCurrency => ("ticket", "car_bonus_tickets", true),
        CarBonusType.LongerSkillDuration => ("lightning", "car_bonus_skills", false),
        CarBonusType.skillCooldown => ("timer", "car_bonus_cooldown", false),
        CarBonusType.bonusCredits => ("ascend", "car_bonus_ascend", false),
        _ => ("cash", "car_bonus_cash", false),
    };
}
