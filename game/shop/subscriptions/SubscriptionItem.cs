/*
 * Draws one tile for a subscription tier and keeps it in step with the running subscription.
 * Create builds the child objects once, wires the two buttons and ends with RefreshSubscription,
 * which loads the row for subID and rewrites colours, picture, texts and button states.
 * SubscriptionController calls that method again when subscriptionRefreshAction fires while the
 * shop's view is enabled. The main button hands the tier to the controller's popup, while the
 * second one cancels or resumes the store's plan directly.
 */
using System.Globalization;
using System.Numerics;
using Engine;
using Quorvi.Localization;

/// <summary>The shop's tile for a tier of subscription.</summary>
public sealed class SubscriptionItem : Component
{
    public const float Height = 232f;

    private const int Lines = 4;
    private const float Corner = 20f;
    private const float ShineSeconds = 0.9f;
    private const float ShineWidth = 110f;

    /// <summary>
    /// LookOf picks a row by the tier's id, clamped to the table: 7 gives the last row and -1 the
    /// first. Rows 0 and 1 are alike, so ids 0 and 1 look the same.
    /// </summary>
    private static readonly (uint Left, uint Middle, uint Right, uint Line, string Crown)[] looks =
    [
        (0x1F4F8E, 0x2766A8, 0x4FB4E0, 0x7FE3FF, "ice-crown"),
        (0x1F4F8E, 0x2766A8, 0x4FB4E0, 0x7FE3FF, "ice-crown"),
        (0x4B2B9C, 0x7542BE, 0xA86BD8, 0xC9A6FF, "violet-crown"),
        (0x7A3F7E, 0xB84A72, 0xF0A060, 0xFFE08A, "gold-crown"),
    ];

    private static readonly Surface shineFace = new()
    {
        Run = FillRun.Right,
        Fill = [Color.White.Fade(0f), Color.White.Fade(0.45f), Color.White.Fade(0f)],
    };

    /// <summary>The tier's row in the table. Once the free trial was used, this is the row without a trial.</summary>
    public int subID;

    public SubscriptionData? subscription;

    private readonly Label[] benefits = new Label[Lines];
    private Shape face = null!;
    private Label title = null!;
    private Label line = null!;
    private Label renewal = null!;
    private ActionButton buttonText = null!;
    private ActionButton cancel = null!;

    /// <summary>A dark area behind the button while the tier runs, because the button has no background then.</summary>
    private SceneObject well = null!;
    private Image mainIcon = null!;

    /// <summary>A band of light that runs over the background and the car, but under the texts.</summary>
    private Shape shine = null!;

    private static BudgetSubscription? Plan => (InAppStore.Current as BudgetStore)?.Plan;

    /// <summary>
    /// Compares the days, not the ids, so a tier with a trial and its twin without one both count
    /// as running. With no subscription the active subTime is 0, which matches no tier that runs
    /// for a day or more.
    /// </summary>
    private bool IsActive => subscription != null && SubscriptionContainer.GetActiveSubscription().subTime == subscription.subTime;

    public static SubscriptionItem Create(Transform parent, int id)
    {
        Shape face = Pictures.Surface(parent, Surfaces.Row, "Tier" + id.ToString(CultureInfo.InvariantCulture)).Sized(516f, Height);
        var item = face.Object.Add<SubscriptionItem>();
        item.subID = id;
        item.face = face;
        item.mainIcon = Pictures.Icon(face.Transform, "car-profile", name: "Car").Held(Align.TopRight, 8f, 8f, 216f, 150f);
        // The mask cuts the band at the tile's rounded corners. The band is 348 high on a tile of
        // 232, so it still reaches both edges when tilted by 20 degrees.
        SceneObject inside = SceneObject.Ui("Inside", face.Transform).Filling();
        inside.Add<Mask>().Corner = Look.Px(Corner);
        item.shine = Pictures.Surface(inside.Transform, shineFace, "Shine").Held(Align.Left, 0f, 0f, ShineWidth, Height * 1.5f);
        item.shine.Transform.LocalEulerAngles = new Vector3(0f, 0f, -20f);
        item.shine.Object.Active = false;
        item.title = Texts.Add(face.Transform, "", Look.PanelTitle, name: "Title").At(18f, 12f, 270f, 32f);
        item.line = Texts.Add(face.Transform, "", Look.Body, name: "Line").At(18f, 42f, 270f, 20f);
        for (int i = 0; i < Lines; i++)
            item.benefits[i] = Texts.Add(face.Transform, "", Look.Body, name: "Benefit").At(18f, 70f + (i * 25f), 290f, 22f);
        item.renewal = Texts.Add(face.Transform, "", Look.Second, name: "Renewal").Held(Align.BottomLeft, 18f, 12f, 206f, 40f).Wrapped();
        item.cancel = ActionButton.Create(face.Transform, "CancelPlan", "").Held(Align.BottomRight, 170f, 16f, 118f, 46f);
        item.cancel.Clicked += item.CancelOrResume;
        item.well = Pictures.Surface(face.Transform, Surfaces.Well with { Corner = Look.Px(14f) }, "Well").Held(Align.BottomRight, 14f, 14f, 146f, 50f).Object;
        item.buttonText = ActionButton.Create(face.Transform, "Subscribe" + id.ToString(CultureInfo.InvariantCulture), "", ButtonKind.Main).Held(Align.BottomRight, 14f, 14f, 146f, 50f);
        item.buttonText.Clicked += item.ButtonClick;
        item.RefreshSubscription();
        return item;
    }

    /// <summary>The icon of a tier: a crown in the tier's colour.</summary>
    public static string Crown(SubscriptionData tier) => LookOf(tier).Crown;

    /// <summary>
    /// GetSubscription may answer with another row than the one asked for, so subID takes that
    /// row's id and the next refresh starts there. If there is no row, the tile keeps what it
    /// shows.
    /// </summary>
    public void RefreshSubscription()
    {
        if (SubscriptionContainer.GetSubscription(subID) is not { } tier)
            return;
        subscription = tier;
        subID = tier.id;
        (uint left, uint middle, uint right, uint edge, _) = LookOf(tier);
        face.Surface = Surfaces.Row with { Fill = [Color.Hex(left), Color.Hex(middle), Color.Hex(right)], Run = FillRun.Right, Line = Color.Hex(edge), LineWidth = Look.Px(2f), Corner = Look.Px(Corner) };
        mainIcon.Picture = SubscriptionTexts.HasMissedCar(tier) ? Icons.Get(Crown(tier)) : SpriteHolder.instance.GetSubscriptionIcon(tier);
        title.Text = LocalizationManager.GetText(tier.titleTranslationId);
        line.Text = SubscriptionTexts.Car(tier);
        System.Collections.Generic.List<string> lines = SubscriptionTexts.Benefits(tier);
        // Only the first four of up to ten benefits fit here; the popup lists them all. Labels
        // left over get an empty text, which clears what an earlier row wrote.
        for (int i = 0; i < Lines; i++)
            benefits[i].Text = i < lines.Count ? lines[i] : "";
        buttonText.Set(IsActive ? Offer.Done : Offer.Ready, LocalizationManager.GetText(IsActive ? "subscription_active" : InAppStore.Current.HasFreeTrial(tier.iapId) ? "store_try" : "subscribe_button"));
        well.Active = IsActive;
        bool canCancel = IsActive && Plan != null;
        cancel.Object.Active = canCancel;
        // A running plan shows its end as day and month, in the player's own time and language,
        // worded by whether it was cancelled. Otherwise the price stands here, also for a running
        // tier in a store without a Plan.
        renewal.Text = canCancel
            ? LocalizationManager.GetText(Plan!.IsCancelled ? "sub_ends" : "sub_renews", ServerClock.ToLocal(Plan.End).ToString("M", CultureInfo.GetCultureInfo(LocalizationManager.CurrentLangId)))
            : SubscriptionTexts.Price(tier);
        if (canCancel)
            cancel.Text = LocalizationManager.GetText(Plan!.IsCancelled ? "sub_keep" : "sub_cancel");
    }

    public void StartAnimation()
    {
        shine.Object.Active = true;
        // On a tile 516 wide, the band moves from -198 to 604 in 0.9 seconds. The extra distance
        // on both sides keeps the tilted band out of sight at the start and the end.
        float from = Look.Px(-ShineWidth * 1.8f);
        float to = Rect.Width + Look.Px(ShineWidth * 0.8f);
        Tween.Run(
            this, ShineSeconds, t => shine.Rect.AnchoredPosition = new Vector2(from + ((to - from) * t), 0f), Ease.InOutSine,
            done: () => shine.Object.Active = false);
    }

    /// <summary>Opens the popup with everything that the tier gives, where the player can buy it.</summary>
    public void ButtonClick()
    {
        if (subscription != null)
            SubscriptionController.instance?.popup.Show(subscription);
    }

    private static (uint Left, uint Middle, uint Right, uint Line, string Crown) LookOf(SubscriptionData tier) => looks[int.Clamp(tier.id, 0, looks.Length - 1)];

    /// <summary>Cancels the running subscription, or undoes that if it was cancelled.</summary>
    private void CancelOrResume()
    {
        Pointers.Replaced(cancel.Object);
        // Without a Plan nothing happens. The captions aren't touched here; RefreshSubscription
        // derives them from Plan.IsCancelled.
        if (Plan is { IsCancelled: true })
            Plan.Resume();
        else
            Plan?.Cancel();
    }
}
