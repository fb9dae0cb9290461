using Engine;
using static Engine.Life;

/// <summary>The paint shop of the garage, where the player tries on paints and chooses one.</summary>
public sealed class SkinsController : Component
{
    private GarageController garage = null!;
    private SceneObject head = null!;
    private SceneObject garageObjects = null!;
    private SkinsMainPanel mainPanel = null!;
    private SkinsFullscreenPanel fullscreenPanel = null!;
    private ActionButton enlarge = null!;

    public static SkinsController? instance => World.One<SkinsController>();

    public int CarId => garage.currentCarNumber;

    /// <summary>The paint that the car in the garage shows, maybe only tried on.</summary>
    public int ShownSkin { get; private set; }

    /// <param name="head">Hidden only while the car fills the whole screen.</param>
    /// <param name="garageObjects">Hidden while the paints are shown.</param>
    public static SkinsController Build(Transform parent, GarageController garage, SceneObject head, SceneObject garageObjects)
    {
        SceneObject o = SceneObject.Ui(nameof(SkinsController), parent).Filling();
        var skins = o.Add<SkinsController>();
        skins.garage = garage;
        skins.head = head;
        skins.garageObjects = garageObjects;
        skins.enlarge = ActionButton.Square(o.Transform, "Enlarge", "corners-out").Held(Align.BottomRight, 14f, 278f, 48f, 48f);
        skins.enlarge.Object.Active = false;
        skins.enlarge.Clicked += skins.ShowFullscreenPanel;
        skins.mainPanel = SkinsMainPanel.Build(o.Transform, skins);
        skins.fullscreenPanel = SkinsFullscreenPanel.Build(o.Transform, skins);
        return skins;
    }

    public void ShowMainPanel()
    {
        fullscreenPanel.Close();
        if (mainPanel.isOpen)
        {
            mainPanel.Close();
            return;
        }
        ShownSkin = SkinsManager.GetCurrentSkin(CarId);
        mainPanel.Show();
    }

    public void ShowFullscreenPanel() => fullscreenPanel.Show();

    public void Close()
    {
        fullscreenPanel.Close();
        mainPanel.Close();
    }

    /// <summary>Closes the topmost panel. Returns false if only the garage itself is open.</summary>
    public bool CloseTop()
    {
        if (fullscreenPanel.isOpen)
            fullscreenPanel.Close();
        else if (mainPanel.isOpen)
            mainPanel.Close();
        else
            return false;
        return true;
    }

    /// <summary>Tries a paint on; nothing is saved.</summary>
    public void RefreshCurrentModelSkin(int skinId)
    {
        ShownSkin = skinId;
        garage.stage.Paint(skinId);
        mainPanel.panel.RefreshSelectedSkin(skinId);
        fullscreenPanel.RefreshSelectedSkin(skinId);
    }

    /// <summary>Shows the paint again that the car really has.</summary>
    public void RefreshCurrentModelSkin() => RefreshCurrentModelSkin(SkinsManager.GetCurrentSkin(CarId));

    /// <summary>Shows a chosen paint on the car in the garage and, if the player drives this car, also in the race.</summary>
    public void Wear(int skinId)
    {
        RefreshCurrentModelSkin(skinId);
        if (CarId == CarManager.Instance.GetCurrentCarID() && World.One<PlayerCarController>()?.carSkinSetter is { } racing && Alive(racing))
            racing.SetUsedSkin();
    }

    public void Celebrate()
    {
        Sounds.Play("upgrade");
        garage.stage.Leap(0.9);
    }

    public void SetGarageObjects(bool state)
    {
        garageObjects.Active = state;
        enlarge.Object.Active = !state;
        garage.stage.StandOn(state ? GarageController.PanelHeight : SkinsMainPanel.Height);
        if (state)
            garage.Refresh();
    }

    /// <summary>Shows the car on the whole screen, or goes back to the list of paints.</summary>
    public void SetFullscreen(bool full)
    {
        head.Active = !full;
        garage.stage.StandOn(full ? 0f : SkinsMainPanel.Height);
        mainPanel.Object.Active = enlarge.Object.Active = !full && mainPanel.isOpen;
    }
}
