/*
 * Draws the blueprint line of one car from what CarManager and CarContainer hold; no state of the
 * car is kept here. SetBlueprintsButton sets the label and the bar and hands its findings to
 * ShowButton, which picks one of four looks for the button. It has to be called again after the
 * car's blueprints, stars or ownership change. GarageController charges the result of PriceOf,
 * too, so the price shown and the price paid come from one calculation.
 */
using System;
using System.Globalization;
using Engine;
using Quorvi.Localization;

/// <summary>Shows how many blueprints a car has for its next step: unlocking the car, or its next star.</summary>
public sealed class BlueprintButtonController : Component
{
    public Label label = null!;
    public Bar bar = null!;
    public ActionButton button = null!;

    /// <summary>The price in diamonds of all blueprints that are still missing for the next step.</summary>
    public static BigNumber PriceOf(int carId) => CarContainer.Instance.GetCost(carId) * Math.Max(0, CarManager.Instance.MissingBlueprints(carId));

    public void SetBlueprintsButton(int carId)
    {
        CarManager cars = CarManager.Instance;
        bool isMine = cars.IsCarUnlock(carId);
        int needs = CarContainer.Instance.GetMaxBlueprints(carId);
        bool isComplete = isMine && needs == 0;
        // A surplus is cut off: with 12 blueprints of 10, the bar shows 10 / 10.
        int has = Math.Clamp(cars.GetBlueprints(carId), 0, needs);
        label.Text = LocalizationManager.GetText(isComplete ? "garage_complete" : isMine ? "garage_blueprints_star" : "garage_blueprints_car");
        bar.Fill = has == needs ? BarFill.Mint : BarFill.Ice;
        // A complete car needs 0, so the division is skipped for it.
        bar.Value = isComplete ? 1f : (float)has / needs;
        bar.Text = isComplete ? "" : string.Create(CultureInfo.CurrentCulture, $"{has} / {needs}");
        ShowButton(carId, isMine, isComplete, has >= needs);
    }

    private void ShowButton(int carId, bool isMine, bool isComplete, bool isReady)
    {
        button.Object.Active = !isComplete;
        button.Interactable = true;
        // Comes before the case of the special car, so that a special car with enough blueprints
        // still offers its unlock or star.
        if (isReady)
        {
            button.Set(Offer.Milestone, "<icon=star> " + LocalizationManager.GetText(isMine ? "garage_star_button" : "garage_unlock_button_text"));
        }
        else if (CarContainer.Instance.IsSpecialCar(carId))
        {
            // Diamonds can't buy its blueprints.
            button.Set(Offer.Locked, LocalizationManager.GetText("garage_special_tag"));
        }
        else if (GarageController.useOldBuyButton)
        {
            BigNumber price = PriceOf(carId);
            button.Kind = ButtonKind.Diamonds;
            button.Set(Offer.Ready, string.Create(CultureInfo.CurrentCulture, $"+{CarManager.Instance.MissingBlueprints(carId)} <icon=blueprint>  <icon=diamond> {price.GetAmount()}"));
        }
        else
        {
            button.Kind = ButtonKind.Neutral;
            button.Set(Offer.Ready, LocalizationManager.GetText("get_blueprints"));
        }
    }
}
