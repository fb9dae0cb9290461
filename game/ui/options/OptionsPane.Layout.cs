/*
 * Builds the options pane in code: Build creates the objects from back to front, stores the parts
 * that change later in the pane's fields and ties the controls to the pane's handlers. Positions
 * are fixed distances from the top of the window, so a change to the height of one row means
 * moving what lies below it. Row makes the list rows that share one shape. Callers get a pane
 * whose fields are set but whose account buttons still show their first texts.
 */
using Engine;
using Quorvi.Localization;

public sealed partial class OptionsPane
{
    /// <summary>
    /// The lowest line starts at 640 and is 22 high, so it ends at 662 and leaves 32 below it.
    /// </summary>
    private const float Height = 694f;

    public static OptionsPane Build(Transform parent, Transform popups)
    {
        SceneObject o = SceneObject.Ui(nameof(OptionsPane), parent);
        o.Rect.Fill();
        var pane = o.Add<OptionsPane>();
        pane.canvasParent = o.Add<Raycaster>();
        pane.group = o.Add<UiGroup>();
        // Created before the window, so that it lies behind it.
        pane.backdrop = Backdrop.Create(o.Transform);
        Shape window = Pictures.Panel(o.Transform, Surfaces.Blind, "Window").Strip(0f, Height);
        pane.window = window.Rect;
        Transform inside = window.Transform;

        Texts.Add(inside, "", Look.WindowTitle).At(20f, 18f, 400f, 42f).Localize("gameoptions_title");
        ActionButton.Square(inside, "OptionsClose", "x").Held(Align.TopRight, 14f, 16f, 44f, 44f).Clicked += pane.Close;

        // The block ends at 76 + 134 = 210, 12 above the next row. Its sliders fill 17 to 57 and
        // 77 to 117, which leaves 17 at both ends.
        Shape sounds = Pictures.Surface(inside, Surfaces.Row, "Sounds").Strip(76f, 134f, 14f, 14f);
        SliderRow sound = SliderRow.Create(sounds.Transform, "speaker-high", "Sound", 1f).Strip(17f, 40f, 18f, 18f);
        SliderRow music = SliderRow.Create(sounds.Transform, "music-notes", "Music", 1f).Strip(77f, 40f, 18f, 18f);
        sound.Name.Localize("gameoptions_sound");
        music.Name.Localize("gameoptions_music");
        pane.sound = sound.Slider;
        pane.music = music.Slider;
        pane.sound.Changed += pane.SetSoundVolume;
        pane.music.Changed += pane.SetMusicVolume;

        ListRow notices = Row(inside, "bell", TileColor.Amber, "gameoptions_notices", 222f);
        pane.notificationButtonText = notices.Line.Localize("gameoptions_turnoff_text");
        OnOffSwitch toggle = OnOffSwitch.Create(notices.Transform, true, name: "Notices").Held(Align.Right, 14f, 0f, 84f, 44f);
        // The switch's new value is dropped, so ChangeNotificationStatus has to work out the state
        // by itself.
        toggle.Changed += _ => pane.ChangeNotificationStatus();
        pane.notifications = toggle;

        ListRow language = Row(inside, "translate", TileColor.Blue, "gameoptions_language", 299f);
        pane.languageText = language.Line.Localize("gameoptions_language_text");
        ActionButton change = language.AddAction("", ButtonKind.Neutral, 130f, "Language");
        change.Label.Localize("gameoptions_language_other");
        change.Clicked += pane.SwitchLanguage;
        pane.languageButton = change.Object;

        Texts.Section(inside, "").At(18f, 380f, 500f, 30f).Localize("gameoptions_accounts");
        ListRow cloud = Row(inside, "user-circle", TileColor.Violet, "gameoptions_cloud", 412f);
        cloud.Line.Localize("gameoptions_notlinked");
        ActionButton signIn = cloud.AddAction("", ButtonKind.Step, 130f, "SignIn");
        // Kept so that SetGoogleButton can swap the text between login, logout and locked.
        pane.googleButtonText = signIn.Label.Localize("gameoptions_login_text");
        signIn.Clicked += pane.LoginToGoogle;
        pane.googleLoginButton = signIn.Object;
        ListRow friends = Row(inside, "user-circle-plus", TileColor.Silver, "gameoptions_friends", 489f);
        friends.Line.Localize("gameoptions_notlinked");
        // The field lets SetFacebookButton change the button's kind as well as its text.
        ActionButton link = pane.facebookButton = friends.AddAction("", ButtonKind.Step, 130f, "LinkFriends");
        pane.facebookButtonText = link.Label.Localize("gameoptions_login_text");
        link.Clicked += pane.LoginToFacebook;
        if (!SocialMedia.IsOffered)
        {
            // Locks both buttons in looks and in use. The account setters change only text and
            // kind, so they don't unlock them.
            signIn.Offer = link.Offer = Offer.Locked;
            signIn.Interactable = link.Interactable = false;
        }

        ActionButton statistics = ActionButton.Create(inside, "Statistics", "").At(14f, 570f, 250f, 56f);
        // The locked look and the text are set in one call, so the text is looked up in this
        // callback and not through Localize.
        Wording.Of(statistics, () => statistics.Set(Offer.Locked, LocalizationManager.GetText("gameoptions_statistics")));
        statistics.Interactable = false;
        statistics.Clicked += pane.ShowStatistics;
        ActionButton help = ActionButton.Create(inside, "Help", "").At(276f, 570f, 250f, 56f);
        help.Label.Localize("gameoptions_help");
        help.Clicked += pane.ShowHelp;
        pane.achievementsButton = SceneObject.Ui("PlatformAchievements", inside);
        pane.nicknameText = Texts.Add(inside, "", Look.Second, Palette.Text2, name: "Nickname").At(24f, 640f, 240f, 22f);
        // A nickname is shown letter by letter as it is, so that a less-than sign in it isn't read
        // as the start of a tag.
        pane.nicknameText.Markup = false;
        Texts.Add(inside, $"{AppInfo.Name} {AppInfo.Version}", Look.Second, Palette.Text2, Align.Right).Held(Align.TopRight, 24f, 640f, 240f, 22f);
        // Its parent is the popup layer, so it doesn't move or hide with this pane.
        pane.helpPane = HelpPane.Build(popups);
        return pane;
    }

    /// <summary>
    /// Makes a row 67 high with margins of 14. Only the name is filled in here; the caller sets the
    /// second line and adds any button.
    /// </summary>
    private static ListRow Row(Transform parent, string icon, TileColor color, string nameId, float top)
    {
        ListRow row = ListRow.Create(parent, icon, color, "", "", 67f).Strip(top, 67f, 14f, 14f);
        row.Name.Localize(nameId);
        return row;
    }
}
