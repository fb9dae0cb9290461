/*
 * Shows the total gear score while a menu is open. Show writes the current total at once and
 * subscribes to changes; each change only sets the animator's target, and OnStep writes the
 * numbers in between until the count ends. Hide undoes the subscription.
 */
using Engine;

/// <summary>The car's strength above the open menu, counting up with every purchase.</summary>
public sealed class MenuGearScore : Component
{
    private const string PrText = "PR ";

    public BigNumberAnimator valueAnimator = null!;
    public Chip text = null!;

    public static MenuGearScore Build(Transform parent)
    {
        SceneObject o = SceneObject.Ui(nameof(MenuGearScore), parent).Filling();
        var score = o.Add<MenuGearScore>();
        score.text = Chip.Create(o.Transform, "", Surfaces.AmberPill, 42f, "Strength").Held(Align.TopRight, 12f, 12f, 150f, 42f);
        score.valueAnimator = o.Add<BigNumberAnimator>();
        score.valueAnimator.canChangeValue = false;
        o.Active = false;
        return score;
    }

    public void Show()
    {
        Object.Active = true;
        // Reading the total may recompute it and raise the event, so this comes before
        // subscribing.
        Write(valueAnimator.SetValue(PlayerGearScoreController.GetTotalGearScore()));
        // Removing a handler that isn't there does nothing, so a repeated Show still leaves just
        // one subscription.
        Unsubscribe();
        PlayerGearScoreController.OnTotalGearScoreChanged += UpdateValue;
    }

    public void Hide()
    {
        Unsubscribe();
        valueAnimator.StopAnimation();
        Object.Active = false;
    }

    public void UpdateValue(BigNumber total) => valueAnimator.SetDesiredNumber(total);

    protected override void OnStep()
    {
        if (valueAnimator.IsAnimating())
            Write(valueAnimator.ComputedValueString());
    }

    /// <summary>
    /// The event is static and would otherwise keep calling this component after its destruction.
    /// </summary>
    protected override void OnDestroyed() => Unsubscribe();

    private void Write(string amount) => text.Text = "<icon=speedometer> " + PrText + amount;

    private void Unsubscribe() => PlayerGearScoreController.OnTotalGearScoreChanged -= UpdateValue;
}
