using Engine;

/// <summary>The root of the race's interface. Most windows are reached through it, and it handles the back key.</summary>
public sealed partial class GUIController : Component
{
    /// <summary>Waits until the race's interface is built. For everything that may come earlier, such as answers of the service.</summary>
    public static readonly WaitUntil Ready = new(static () => World.One<GUIController>() != null);

    public RectTransform mainCanvas = null!;
    public UiGroup menuButtonsGroup = null!;
    public CashBarController cashBarController = null!;
    public SkillButtonsController? skillButtons;
    public Camera? canvasCam;

    public static GUIController instance => World.Need<GUIController>();

    /// <summary>Prepares the menus and the race's display. Called when the managers have loaded the player's state.</summary>
    public static void Init()
    {
        GUIController gui = instance;
        MenuPanel.instance.Init();
        NitroPanel.instance.Init();
        gui.cashBarController.Init();
        gui.competition?.Init();
        gui.skillButtons?.RefreshButtons();
        gui.InitTournamentButton();
        gui.InitGuildButton();
    }

    /// <summary>Lets the race's buttons ignore taps, for example while the bottom menu is in front of them.</summary>
    public void DisableButtons()
    {
        menuButtonsGroup.Interactable = false;
        menuButtonsGroup.BlocksInput = false;
    }

    public void EnableButtons()
    {
        menuButtonsGroup.Interactable = true;
        menuButtonsGroup.BlocksInput = true;
    }

    protected override void OnCreated()
    {
        crewHiring = false;
        backQueue = [];
        mainCanvas = Rect;
        Doorbell.Build(this);
    }

    protected override void OnStart()
    {
        MenuPanel.instance.ShowAction += DisableButtons;
        MenuPanel.instance.CloseAction += EnableButtons;
    }

    protected override void OnStep()
    {
        if (Input.BackPressed)
        {
            Input.UseBack();
            BackAction();
        }
    }
}
