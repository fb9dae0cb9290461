/*
 * Builds the settings window in code, from the volume sliders down to the app's version. Build
 * makes the window and has BuildRows fill it from top to bottom. BuildRows creates the controls,
 * hooks their events to the pane's handlers and keeps in fields what other methods change later.
 * The first texts and states are only a start: Show puts in the stored volumes and states when the
 * pane opens. HasChoice decides both the window's height and the language row, so the two must go
 * by the same condition.
 */
using Engine;
using Quorvi.Localization;

public sealed partial class OptionsPane
{
    /// <summary>
    /// Fits eight rows: 134 + 67 + 67 + 30 + 67 + 67 + 56 + 22 = 510, and seven gaps of 10 make
    /// 580. The other 106 hold the top inset of 76 and the lower edge. A new row must add its own
    /// height and one gap.
    /// </summary>
    private const float Height = 686f;
    private const float RowHeight = 67f;
    private const float Spacing = 10f;

    public static OptionsPane Build(Transform parent, Transform popups)
    {
        // Without the language row, the window is one row and one gap shorter: 686 - 67 - 10 =
        // 609.
        OptionsPane pane = MakeBlind<OptionsPane>(parent, "gameoptions_title", HasChoice ? Height : Height - RowHeight - Spacing);
        pane.BuildRows(Column.Create(pane.window, 76f, Spacing).Transform);
        // ShowHelp uses this field without a null check, so it must be set before the pane is
        // handed out.
        pane.helpPane = HelpPane.Build(popups);
        return pane;
    }

    private static ListRow Row(Transform rows, string icon, TileColor color, string nameId)
    {
        ListRow row = ListRow.Create(rows, icon, color, "", "", RowHeight);
        row.Name.Localize(nameId);
        return row;
    }

    private void AddLanguage(ListRow language)
    {
        language.Line.Localize("gameoptions_language_text");
        ActionButton change = language.AddAction("", ButtonKind.Neutral, 130f, "Language");
        change.Label.Localize("gameoptions_language_other");
        change.Clicked += SwitchLanguage;
        // Set only on this path, so the field stays null when HasChoice is false.
        languageButton = change.Object;
    }

    private void BuildRows(Transform rows)
    {
        Shape sounds = Pictures.Surface(rows, Surfaces.Row, "Sounds").Sized(512f, 134f);
        // The two strips share the 134 units evenly: 17 to 57 and 77 to 117, with 17 left at the
        // bottom.
        SliderRow soundRow = SliderRow.Create(sounds.Transform, "speaker-high", "Sound", 1f).Strip(17f, 40f, 18f, 18f);
        SliderRow musicRow = SliderRow.Create(sounds.Transform, "music-notes", "Music", 1f).Strip(77f, 40f, 18f, 18f);
        soundRow.Name.Localize("gameoptions_sound");
        musicRow.Name.Localize("gameoptions_music");
        sound = soundRow.Slider;
        music = musicRow.Slider;
        sound.Changed += SetSoundVolume;
        music.Changed += SetMusicVolume;

        ListRow notices = Row(rows, "bell", TileColor.Amber, "gameoptions_notices");
        notificationButtonText = notices.Line.Localize("gameoptions_turnoff_text");
        OnOffSwitch toggle = OnOffSwitch.Create(notices.Transform, true, name: "Notices").Held(Align.Right, 14f, 0f, 84f, 44f);
        // The switch's new value is ignored. The handler flips the stored setting and then sets
        // the switch from it, so the stored setting decides what is shown.
        toggle.Changed += _ => ChangeNotificationStatus();
        notifications = toggle;

        if (HasChoice)
            AddLanguage(Row(rows, "translate", TileColor.Blue, "gameoptions_language"));

        Texts.Section(rows).Sized(512f, 30f).Localize("gameoptions_accounts");
        ListRow cloud = Row(rows, "user-circle", TileColor.Violet, "gameoptions_cloud");
        // The player has chosen this name: show it without markup.
        cloud.Line.Markup = false;
        googleName = cloud.Line.Localize("gameoptions_notlinked");
        ActionButton signIn = cloud.AddAction("", ButtonKind.Step, 130f, "SignIn");
        googleButtonText = signIn.Label.Localize("gameoptions_login_text");
        signIn.Clicked += LoginToGoogle;
        googleLoginButton = signIn.Object;
        ListRow friends = Row(rows, "user-circle-plus", TileColor.Silver, "gameoptions_friends");
        friends.Line.Markup = false;
        facebookName = friends.Line.Localize("gameoptions_notlinked");
        ActionButton link = facebookButton = friends.AddAction("", ButtonKind.Step, 130f, "LinkFriends");
        facebookButtonText = link.Label.Localize("gameoptions_login_text");
        link.Clicked += LoginToFacebook;

        Transform buttons = SceneObject.Ui("Buttons", rows).Add<UiGroup>().Sized(512f, 56f).Transform;
        ActionButton statistics = ActionButton.Create(buttons, "Statistics", "").Held(Align.Left, 0f, 0f, 250f, 56f);
        statistics.Label.Localize("gameoptions_statistics");
        // Build doesn't set statisticsPane; while it is null, this click does nothing.
        statistics.Clicked += ShowStatistics;
        ActionButton help = ActionButton.Create(buttons, "Help", "").Held(Align.Right, 0f, 0f, 250f, 56f);
        help.Label.Localize("gameoptions_help");
        help.Clicked += ShowHelp;
        // An empty object that OnCreated hides.
        achievementsButton = SceneObject.Ui("PlatformAchievements", buttons);

        Transform foot = SceneObject.Ui("Foot", rows).Add<UiGroup>().Sized(512f, 22f).Transform;
        UiGroup name = SceneObject.Ui("ChangeName", foot).Add<UiGroup>().Held(Align.Left, 10f, 0f, 240f, 22f);
        Pictures.Icon(name.Transform, "pencil-simple", Palette.Text2).Held(Align.Left, 0f, 0f, 17f, 17f);
        nicknameText = Texts.Add(name.Transform, "", Look.Second, Palette.Text2, name: "Nickname").Filling(23f, 0f, 0f, 0f);
        nicknameText.Markup = false;
        name.Object.Add<GlobalButtonSound>();
        // A plain group has neither a click nor a sound of its own, so both are added by hand.
        name.Object.Add<Button>().Clicked += ChangeName;
        TapRoom.Around(name, 10f, 12f);
        Texts.Add(foot, $"{AppInfo.Name} {AppInfo.Version}", Look.Second, Palette.Text2, Align.Right).Held(Align.Right, 10f, 0f, 240f, 22f);
    }
}
