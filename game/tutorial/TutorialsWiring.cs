/*
 * Builds the objects for the lessons and the name question, and connects them through one
 * TutorialGUIControllsr. Build first orders the layers, then creates that component and its view,
 * which the lessons share. Each lesson is registered by its type, so that MakeStep and Lead can
 * find it. BuildNickname comes last and fills the fields that the component's own methods use.
 */
using System.Collections;
using Backend;
using Engine;
using Quorvi.Localization;

/// <summary>Builds the tutorials and, in front of them, the question for the player's name.</summary>
internal static class TutorialsWiring
{
    /// <summary>
    /// Runs only when enumerated, and then in a single step, as nothing is yielded. A yield before
    /// BuildNickname could let OnCreated run while nickname is still null.
    /// </summary>
    public static IEnumerator Build(IngameParts parts)
    {
        GUIController gui = parts.Gui;
        Transform layer = Below(parts.Shows, parts.Layer("Tutorials"));
        Transform names = Below(parts.Shows, parts.Layer("Names"));
        Transform notices = Below(parts.Shows, parts.Layer("Notices"));
        // CloseNicknamePopup shows failPopup while the name window is open, so these windows need
        // a layer in front of it. Missing ones are skipped.
        foreach (Component? notice in (Component?[])[gui.signInPopup, gui.facebookConflictPopup, gui.wrongSessionTicketPopup, gui.failPopup, gui.noInternetPopup, gui.exitPopup])
            notice?.Transform.SetParent(notices, keepWorld: false);

        var root = layer.Object.Add<TutorialGUIControllsr>();
        parts.Game.tutorialGUI = root;
        root.notices = notices;
        root.view = new TutorialView(layer);
        root.view.fade.Tapped += root.Lead;
        root.view.infoPopup.button.Clicked += () => root.Lead(isInHole: false);
        Add<BasicTutorial>(root, TutorialType.Basic);
        Add<UpgradeTutorial>(root, TutorialType.Upgrade);
        Add<SkillTutorial>(root, TutorialType.Skills);
        Add<AscendTutorial>(root, TutorialType.Ascending);
        Add<CardTutorial>(root, TutorialType.Cards);
        Add<BossLoseTutorial>(root, TutorialType.BossLose);
        Add<CarsTutorial>(root, TutorialType.Cars).blueprintAnimation = BlueprintAnimationController.Build(layer);
        // Isn't in lessons: Lead asks it first while it is showing.
        SceneObject.Ui(nameof(CardSetTutorialController), layer).Add<CardSetTutorialController>().view = root.view;
        var tasks = SceneObject.With<TaskTutorialController>();
        tasks.taskPopup = TaskTutorialPopup.Build(parts.OverRace, tasks.ClaimReward);
        BuildNickname(root, names);
        yield break;
    }

    /// <summary>
    /// Takes the index of upper, which moves up by one if layer came after it. With upper at 5,
    /// three calls in a row give 5, 6 and 7, and upper ends at 8, so later calls land in front of
    /// earlier ones.
    /// </summary>
    private static Transform Below(Transform upper, Transform layer)
    {
        layer.SiblingIndex = upper.SiblingIndex;
        return layer;
    }

    /// <summary>
    /// MakeStep throws for a type that has no entry here, except None, for which it returns early.
    /// </summary>
    private static T Add<T>(TutorialGUIControllsr root, TutorialType type)
        where T : TutorialClass, new()
    {
        var lesson = new SceneObject(typeof(T).Name, root.Transform, ui: true).Add<T>();
        lesson.view = root.view;
        root.lessons[type] = lesson;
        return lesson;
    }

    private static void BuildNickname(TutorialGUIControllsr root, Transform layer)
    {
        root.entry = PopupFrame.Create(layer, "", 440f, 328f, "NicknamePopup");
        root.entry.Title.Localize("nickname_title");
        Transform inside = root.entry.Frame.Transform;
        root.nicknamePopupText = Texts.Add(inside, "", Look.Body, align: Align.Center).Strip(44f, 46f, 24f, 24f).Wrapped().Localize("tutorial_part1_1");
        TextField field = InputField.Create(inside, "", Names.Longest, "NicknameField").Strip(98f, 52f, 40f, 40f);
        root.nickname = field.Object.Add<OnScreenKeyboardField>();
        (root.nickname.keyboard, root.nickname.display) = (field, field.Label!);
        root.nickname.maxLength = root.nickname.displayMaxLength = Names.Longest;
        Texts.Add(inside, "", Look.Second, Palette.Text2, Align.Center, "SignIn").Strip(160f, 20f, 24f, 24f).Localize("nickname_signin");
        // The text stays empty until ShowNicknamePopup calls SetGoogleButtonState. The pair is
        // centred in the 440 wide frame: 40 + 174 + 12 + 174 + 40.
        root.facebookButton = ActionButton.Create(inside, "NameFromFriends", "", size: Look.Body).At(40f, 187f, 174f, 42f);
        root.facebookButton.Clicked += root.LoginFacebook;
        root.googleButton = ActionButton.Create(inside, "NameFromGames", "", size: Look.Body).At(226f, 187f, 174f, 42f);
        root.googleButton.Clicked += root.LoginToGoogle;
        ActionButton take = ActionButton.Create(inside, "NicknameOk", "", ButtonKind.Main).Held(Align.Bottom, 0f, 20f, 190f, 54f);
        take.Label.Localize("nickname_ok");
        take.Clicked += root.CloseNicknamePopup;
        root.greeting = GreetingPopup.Build(layer);
    }
}
