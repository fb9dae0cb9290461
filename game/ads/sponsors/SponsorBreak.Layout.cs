/*
 * Builds the interface of a break and updates its picture and countdown. Play calls Layout once,
 * before the first step, and Layout stacks the sky, the board, the shade and the texts in this
 * order. When the building of the 3D scene has ended, OnStep calls ShowPicture once, and then
 * ShowTime and PlaceBoard in each step that counts as watched. PlaceBoard lays the flat board over
 * the one in the scene.
 */
using System.Numerics;
using System.Threading.Tasks;
using Engine;
using Quorvi.Localization;

namespace Quorvi.Sponsors;

public sealed partial class SponsorBreak
{
    /// <summary>
    /// More than the 40 of SponsorBanner, so the two don't share a place in the order.
    /// </summary>
    private const int Order = 60;

    /// <summary>The size of the board in the units of <see cref="Look.Px(float)"/>, before it is scaled to fit the 3D scene.</summary>
    private const float BoardWidth = 460f;
    /// <summary>
    /// Fits the roadside billboard of 11.6 by 7 metres: 460 * 7 / 11.6 is about 277. PlaceBoard
    /// scales by the width alone, so another ratio here would no longer cover that billboard.
    /// </summary>
    private const float BoardHeight = 277f;

    private static readonly Surface shade = new() { Fill = [Palette.Navy.Fade(0.72f), Palette.Navy.Fade(0.5f), Palette.Navy.Fade(0f)] };

    /// <summary>
    /// The fades in OnCreated and End set its opacity, so Layout has to run before the first of
    /// them does.
    /// </summary>
    private UiGroup group = null!;
    /// <summary>
    /// Null until ShowPicture has run; OnStep checks this so as to call it only once.
    /// </summary>
    private RenderPicture? picture;
    private Transform back = null!;
    private Component board = null!;
    private ProgressRing ring = null!;
    private Label secondsLeft = null!;

    private void Layout(string promise)
    {
        Rect.Fill();
        Object.Add<UiRoot>().SortOrder = Order;
        group = Object.Add<UiGroup>();
        // This panel covers the game, and keeps taps away from it.
        Shape sky = Pictures.Panel(Transform, new Surface { Fill = brand.Ground }, "Sky").Filling();
        sky.Object.Add<Cover>();
        back = sky.Transform;
        board = BuildBoard();
        Pictures.Surface(Transform, shade, "Shade").Strip(0f, 150f);
        Texts.Add(Transform, "", Look.Section, name: "Title").Strip(20f, 26f, 17f, 100f).Localize("sponsor_title");
        Label reward = Texts.Add(Transform, "", Look.Body, name: "Reward").Strip(49f, 24f, 17f, 100f).Heavy();
        // A break without a reward promises nothing. A rewarded one whose caller gave no promise
        // gets a general text instead of an empty gap.
        reward.Text = !isRewarded ? ""
            : promise.Length > 0 ? LocalizationManager.GetText("sponsor_reward", promise)
            : LocalizationManager.GetText("sponsor_reward_unknown");
        Pictures.Surface(Transform, new Surface { Fill = [Palette.Navy], Corner = Surface.Round }, "Dial").Held(Align.TopRight, 18f, 17f, 72f, 72f);
        ring = ProgressRing.Create(Transform, Palette.Amber, 7f).Held(Align.TopRight, 20f, 19f, 68f, 68f);
        ring.Groove = Palette.Row;
        secondsLeft = Texts.Add(ring.Transform, "", Look.WindowTitle, align: Align.Center, name: "Seconds").Filling();
        ActionButton leave = ActionButton.Create(Transform, "LeaveBreak", "").Held(Align.Bottom, 0f, 18f, 212f, 46f);
        leave.Label.Localize(isRewarded ? "sponsor_leave" : "sponsor_skip");
        leave.Clicked += Leave;
        // The countdown stands at its full time while the scene is still being built.
        ShowTime(LastsSeconds);
    }

    private Component BuildBoard()
    {
        Component made = SceneObject.Ui("Board", Transform).Add<UiGroup>();
        made.Rect.Place(Vector2.Zero, new Vector2(0.5f), Vector2.Zero, Look.Px(BoardWidth, BoardHeight));
        // The garage sign gets its round corners and its outline here. The roadside billboard has
        // a frame in the 3D scene instead.
        bool isSign = brand.Stage == "garage";
        Transform inside = Pictures.Surface(made.Transform, new Surface { Fill = brand.Ground, Corner = isSign ? Look.Px(18f) : 0f, Line = isSign ? brand.Accent : Color.Clear, LineWidth = Look.Px(5f) }, "Ground").Filling().Transform;
        // Cuts off the rays, which are 560 high and so much larger than the board.
        inside.Object.Add<Mask>();
        Rays.Create(inside, Color.White.Fade(0.16f)).Held(Align.Left, -130f, 20f, 560f, 560f);
        Pictures.Icon(inside, brand.Icon, name: "Goods").Held(Align.Left, 14f, 8f, 218f, 218f);
        // A name may have a line break: the second line is smaller and in the accent colour.
        // Further lines would not be shown.
        string[] lines = LocalizationManager.GetText(brand.NameId).Split('\n');
        AddName(inside, lines[0], Look.Px(54f), brand.Name, 30f, 62f);
        if (lines.Length > 1)
            AddName(inside, lines[1], Look.Px(36f), brand.Accent, 96f, 44f);
        Shape ribbon = Pictures.Surface(inside, new Surface { Fill = [brand.Accent], Corner = Look.Px(8f) }, "Ribbon").Held(Align.BottomRight, 12f, 28f, 214f, 50f);
        Texts.Add(ribbon.Transform, "", Look.Px(18f), Palette.OnAmber, Align.Center, "Slogan").Filling(10f, 2f, 10f, 2f).Wrapped().Heavy().Localize(brand.SloganId);
        return made;
    }

    /// <summary>Adds a line of the name. It rises a little, as if it were painted by hand.</summary>
    private static void AddName(Transform board, string text, float size, Color color, float top, float height)
    {
        Label label = Texts.Add(board, text, size, color, Align.Center, "Name").Held(Align.TopRight, 10f, top, 222f, height);
        label.Outline = Look.Px(7f);
        label.OutlineColor = Palette.Navy.Fade(0.85f);
        label.Transform.LocalEulerAngles = new Vector3(0f, 0f, 5f);
    }

    private void ShowPicture(Task built)
    {
        picture = SceneObject.Ui("Picture", Transform).Add<RenderPicture>().Filling();
        // Puts the picture just above the sky. As the last child it would cover the board and the
        // texts.
        picture.Transform.SiblingIndex = back.SiblingIndex + 1;
        picture.Target = stage.Picture;
        if (Clock.IsByHand || built.IsCompletedSuccessfully)
        {
            // If time is stepped by hand, OnStep doesn't wait for the building, so this line does,
            // and it throws if the building failed. Otherwise the task is already done.
            built.GetAwaiter().GetResult();
            stage.PutUp();
        }
        else
        {
            // The break goes on without the shapes, so the player can still watch it to the end
            // and get the reward.
            Log.Error("[Sponsors] The scene could not be built", built.Exception!);
        }
    }

    private void ShowTime(float seconds)
    {
        ring.Value = seconds / LastsSeconds;
        // Rounded up, so 6.2 seconds show as 7, and 0 appears only when the time is over.
        secondsLeft.Text = NumberText.Of(System.MathF.Ceiling(seconds));
    }
}
