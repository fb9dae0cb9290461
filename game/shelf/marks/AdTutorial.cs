using Engine;

/// <summary>
/// The lesson about the first trophy. Until the player has swiped to a trophy, <see cref="blockMenus"/> decides whether the menus are covered.
/// </summary>
public sealed class AdTutorial : TutorialClass
{
    public SceneObject? fullFade;
    public SceneObject? turnFade;
    public SceneObject? swipeFade;
    public SceneObject? menuFade;
    public SceneObject? swipeText;
    public SceneObject? upArrow;
    public SceneObject? leftArrow;
    public SceneObject? rightArrow;
    public bool blockMenus;
    public int turnDirection;
    public bool waitForSwipe;

    protected override void OnStart()
    {
        makeActionOnCLose = makeStepOnClose = true;
        blockTap = blockMenus = false;
    }

    protected override void OnStep()
    {
        if (menuFade != null && !TutorialController.GetAdTutorialStatus())
            menuFade.Active = blockMenus;
    }
}
