using Engine;
using Quorvi.Localization;

/// <summary>Shows the play budget above everything that it can pay for, and says that no real money is taken.</summary>
public sealed class BudgetStrip : Component
{
    /// <summary>The height on a screen 540 pixels wide.</summary>
    public const float Height = 46f;

    private static readonly Surface face = Surfaces.Well with { Corner = Look.Px(16f) };

    private Label title = null!;
    private Label line = null!;
    private Label amount = null!;
    private decimal shown;

    public static BudgetStrip Build(Transform parent)
    {
        Shape surface = Pictures.Surface(parent, face, "Budget");
        var strip = surface.Object.Add<BudgetStrip>();
        Pictures.Icon(surface.Transform, "piggy-bank", Palette.MintText).Held(Align.Left, 14f, 0f, 28f, 28f);
        strip.title = Texts.Add(surface.Transform, "", Look.Name, name: "Title");
        strip.title.Localize("store_title");
        strip.line = Texts.Add(surface.Transform, "", Look.Second, Palette.Text2, name: "Line");
        strip.amount = Texts.Add(surface.Transform, "", Look.Section, Palette.MintText, Align.Right, "Amount").Held(Align.Right, 14f, 0f, 130f, 28f);
        strip.Share();
        return strip;
    }

    protected override void OnEnabled() => Refresh();

    /// <summary>The budget grows by itself, and purchases and renewals take from it.</summary>
    protected override void OnStep()
    {
        if (PlayBudget.Amount != shown)
            Refresh();
    }

    private void Refresh()
    {
        shown = PlayBudget.Amount;
        string limit = PurchasePopup.Dollars(FirebaseRemoteHelper.playBudgetLimit);
        // A full budget gets nothing more, so it shows its limit as well.
        amount.Text = shown < FirebaseRemoteHelper.playBudgetLimit ? PurchasePopup.Dollars(shown) : $"{NumberText.Of(shown, "0.##")} / {limit}";
        line.Text = LocalizationManager.GetText("store_no_money", PurchasePopup.Dollars(FirebaseRemoteHelper.playBudgetWeekly));
        Share();
    }

    /// <summary>The words get all the room that the amount leaves.</summary>
    private void Share()
    {
        float right = (amount.TextSize.X / Look.Unit) + 26f;
        title.Strip(3f, 22f, 54f, right);
        line.Strip(24f, 18f, 54f, right);
    }
}
