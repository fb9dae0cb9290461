/*
 * Shows whether the player can ascend yet and what it would pay. Build creates the strip with an
 * empty info text and button label, so Refresh has to run before it says anything useful. Refresh
 * picks one of two states, and each sets the text, the opacity and the button together. Nothing
 * here follows the game's progress by itself: Refresh must be called again after a change.
 */
using Engine;
using Quorvi.Localization;

/// <summary>The strip below the skills, with the button that opens the ascend window.</summary>
public sealed class AscendButtonController : Component
{
    /// <summary>
    /// Stage 50 is still locked; the button opens at stage 51, once the tutorial is done too.
    /// </summary>
    private const int LastStageWithout = 50;
    private const float DimOpacity = 0.45f;

    private static readonly Surface sunset = new()
    {
        Run = FillRun.Right,
        Fill = [Color.Hex(0x2B2A72), Color.Hex(0x6A3F97), Color.Hex(0xC75D83)],
        Corner = Look.Px(16f),
        Line = Color.Hex(0xF0A98B),
        LineWidth = Look.Px(2f),
    };

    public ActionButton button = null!;
    public Label infoText = null!;

    private UiGroup fadeGroup = null!;

    private static bool IsOpen => TutorialController.AscendTutorialEnd() && StagesDataController.LoadCurrentStageNumber() > LastStageWithout;

    public static AscendButtonController Build(Transform parent)
    {
        Shape face = Pictures.Surface(parent, sunset, "AscendStrip");
        var strip = face.Object.Add<AscendButtonController>();
        SceneObject what = SceneObject.Ui("What", face.Transform).Filling();
        // Only the icon and the texts are in this group. The button hangs on the strip itself, so
        // dimming the group leaves it alone and button.Set gives it its locked look.
        strip.fadeGroup = what.Add<UiGroup>();
        Pictures.Icon(what.Transform, "ascend").Held(Align.Left, 17f, 0f, 38f, 38f);
        Texts.Add(what.Transform, "", Look.Name).At(68f, 9f, 250f, 22f).Localize("ascend_title");
        strip.infoText = Texts.Add(what.Transform, "", Look.Second).At(68f, 32f, 290f, 18f);
        strip.button = ActionButton.Create(face.Transform, "OpenAscend", "", ButtonKind.Main).Held(Align.Right, 11f, 1f, 118f, 44f);
        return strip;
    }

    public void Refresh()
    {
        if (IsOpen)
            UnableButton();
        else
            DisableButton();
    }

    /// <summary>Enables the button, and shows what an ascend would pay now.</summary>
    public void UnableButton()
    {
        // The reward is worked out at this moment from the stages won and the current bonuses.
        infoText.Text = LocalizationManager.GetText("skills_resetgame_text", AscendManager.RewardNow.GetAmount());
        fadeGroup.Opacity = 1f;
        button.Interactable = true;
        button.Set(Offer.Ready, LocalizationManager.GetText("ascend_title"));
    }

    public void DisableButton()
    {
        // An ascend resets the stages, so a player who has done it before can be locked again. He
        // gets the hint instead of the text for newcomers.
        infoText.Text = LocalizationManager.GetText(PlayerDataController.AscendsCount > 0 ? "ascend_hint" : "skills_resetgame_button_locked_text");
        fadeGroup.Opacity = DimOpacity;
        button.Interactable = false;
        button.Set(Offer.Locked, LocalizationManager.GetText("menu_locked_ascend"));
    }
}
