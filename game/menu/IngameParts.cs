using Engine;

/// <summary>The parts that the builders of the race scene share. A part is set when its builder has run.</summary>
internal sealed class IngameParts
{
    /// <summary>The race controller. Builders fill its fields with the parts that they make.</summary>
    public required GameController Game { get; init; }

    public PlayerCarController Player { get; set; } = null!;

    public CarHolder Cars { get; set; } = null!;

    public GamePrefabHolder Prefabs { get; set; } = null!;

    public Quorvi.CameraManager Camera { get; set; } = null!;

    public Quorvi.CameraFlight Flight { get; set; } = null!;

    public MenuAnimPrefabAscendScript AscendShowcase { get; set; } = null!;

    public GUIController Gui { get; set; } = null!;

    /// <summary>The round buttons at the sides of the race. A screen's builder adds the button that opens the screen.</summary>
    public Sides Sides { get; set; } = null!;

    /// <summary>The layer between the race's display and the windows, for elements such as messages.</summary>
    public Transform OverRace { get; set; } = null!;

    /// <summary>The layer over the road for prizes and words of praise.</summary>
    public Transform Calls { get; set; } = null!;

    /// <summary>The bottom menu. Its tabs for the crew, the skills and the cards are empty objects, which these features fill.</summary>
    public MenuPanel Menu { get; set; } = null!;

    /// <summary>The shop. A feature that sells something adds a shelf to it.</summary>
    public PremiumShopController Shop { get; set; } = null!;

    /// <summary>The layer of the screens that slide over the race and the bottom menu.</summary>
    public Transform Windows { get; set; } = null!;

    /// <summary>The layer of the popups, over all screens.</summary>
    public Transform Popups { get; set; } = null!;

    /// <summary>The layer of animations that cover all open windows, such as the opening of a box.</summary>
    public Transform Shows { get; set; } = null!;

    /// <summary>Adds a controller that shows a badge on the tab when there is something for the player.</summary>
    public T AddBadge<T>(MenuPanelEnum tab)
        where T : IngameNotificationController, new()
    {
        TabButton button = Menu.Tab(tab);
        var badge = button.Object.Add<T>();
        badge.badge = button.Badge;
        Game.ingameNotificationControllers = [.. Game.ingameNotificationControllers, badge];
        return badge;
    }

    /// <summary>A new layer over the whole screen, above those made before.</summary>
    public Transform Layer(string name) => SceneObject.Ui(name, Gui.Transform).Filling().Transform;
}
