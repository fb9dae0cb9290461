/*
 * Turns a table of colours and places into the race's skill buttons; an entry's index is the
 * skill's id, so the table must keep the order of SkillID. Build works in two steps with a frame
 * between them: first the buttons, then the skills tab and its badge. Rows and details of the tab
 * read the same table again through ColorOf.
 */
using System.Collections;
using Engine;

/// <summary>Builds the skills: their buttons over the race, their tab and its badge.</summary>
internal static class SkillsWiring
{
    private const float Ready = 64f;

    /// <summary>Each button's colour, and the place of its middle, from the race's lower left corner. A negative X counts from the right.</summary>
    private static readonly (TileColor Color, float X, float Y)[] buttons =
        [(TileColor.Amber, 43f, 43f), (TileColor.Blue, 113f, 43f), (TileColor.Mint, 43f, 115f), (TileColor.Coral, -113f, 43f), (TileColor.Violet, -43f, 43f)];

    public static IEnumerator Build(IngameParts parts)
    {
        SceneObject row = SceneObject.Ui(nameof(SkillButtonsController), parts.Gui.menuButtonsGroup.Transform).Filling();
        var controller = row.Add<SkillButtonsController>();
        controller.skills = new SkillBase[buttons.Length];
        for (int id = 0; id < buttons.Length; id++)
            controller.skills[id] = Button(row.Transform, id);
        // The game and the controller share this one array, and the tab's rows look up their skill
        // in it by id.
        parts.Game.skills = controller.skills;
        parts.Gui.skillButtons = controller;
        yield return null;

        SkillItemsController.Build(parts);
        parts.AddBadge<SkillNotificationController>(MenuPanelEnum.SkillsMenu);
    }

    internal static TileColor ColorOf(int skill) => buttons[skill].Color;

    private static SkillBase Button(Transform parent, int id)
    {
        (TileColor color, float x, float y) = buttons[id];
        // Ids count from 0, but names and sound clips from 1: id 0 gives Skill_1 and
        // skill_1_start.
        string name = "Skill_" + (id + 1).ToString(System.Globalization.CultureInfo.InvariantCulture);
        SkillButton button = SkillButton.Create(parent, SpriteHolder.skillIcons.NameOf(id), color, name);
        // The table holds the button's middle, so half its size comes off to get the gap to the
        // edge: 43 gives 43 - 32 = 11 from the left, -113 gives 81 from the right.
        button.Held(x < 0f ? Align.BottomRight : Align.BottomLeft, System.MathF.Abs(x) - (Ready / 2f), TabBar.Height + y - (Ready / 2f), Ready, Ready);
        SkillBase skill = id == (int)SkillID.Skill_2 ? button.Object.Add<TapSkill>() : button.Object.Add<SkillBase>();
        skill.skillID = id;
        skill.button = button;
        skill.skillEndSound = Sounds.Add(button.Object, "skill_end", GameMixer.Instance.Interface);
        skill.soundController = button.Object.Add<AudioFade>();
        skill.soundController.startClip = Sounds.Clip($"skill_{id + 1}_start");
        skill.soundController.loopClip = Sounds.Clip($"skill_{id + 1}_loop");
        skill.soundController.mixer = GameMixer.Instance.Race;
        button.Clicked += () => GameController.Instance.ActivateSkill(id);
        return skill;
    }
}
