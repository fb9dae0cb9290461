using System.Collections.Generic;
using Engine;
using Quorvi;

/// <summary>The garage: blueprints, the first own car, and the key to drive it.</summary>
public sealed class CarsTutorial : TutorialClass
{
    private const int OwnCar = 1;

    /// <summary>Real seconds for which the garage celebrates the first own car.</summary>
    public const float ShowSeconds = 6.75f;

    /// <summary>Announces the blueprints, and later the key, that the player gets.</summary>
    public BlueprintAnimationController blueprintAnimation = null!;

    private static GarageController Garage => Gui.garage;

    private static CarManager Cars => CarManager.Instance;

    public override void Steps()
    {
        switch (Step)
        {
            case TutorialStep.GetBlueprint:
                Garage.Show(false);
                break;
            case TutorialStep.UnlockCar:
                ShowGarage();
                GiveBlueprints();
                break;
            case TutorialStep.CarAnimation:
                Unlock();
                return;
            case TutorialStep.ChangeCar:
                ShowGarage();
                GiveKey();
                break;
            case TutorialStep.CloseGarage:
                Garage.ChangeCar();
                break;
            case TutorialStep.Finish:
                view.Hide();
                Garage.Close();
                return;
        }
        Teach();
    }

    /// <summary>Opens the garage in case the game was restarted at this step.</summary>
    private static void ShowGarage()
    {
        Garage.Show(true);
        Garage.SetCurrentCar(OwnCar, CarContainer.Instance.GetShowOrder(OwnCar));
    }

    /// <summary>Gives the blueprints that the car still needs, so that the player needn't pay diamonds here.</summary>
    private void GiveBlueprints()
    {
        int missing = Cars.IsCarUnlock(OwnCar) ? 0 : Cars.GetMissingBlueprints(OwnCar);
        if (missing <= 0)
            return;
        Cars.AddBlueprints(OwnCar, missing);
        Garage.Refresh();
        blueprintAnimation.SetIcon(SpriteHolder.instance.GetCarIcon(OwnCar), tutorial: true, missing);
        blueprintAnimation.Play(destroy: false);
    }

    /// <summary>Gives a key if the player has none. So coming back to this step doesn't give a second one.</summary>
    private void GiveKey()
    {
        if (PerkManager.Instance.GetCount(PerkType.CarChange) > 0)
            return;
        PerkManager.Instance.Add(PerkType.CarChange, 1);
        Garage.Refresh();
        blueprintAnimation.SetIcon(Icons.Get("key"), tutorial: true, 1);
        blueprintAnimation.RefreshExplicit("+1");
        blueprintAnimation.Play(destroy: false);
    }

    private void Unlock()
    {
        Garage.BuyBlueprints();
        view.Hide();
        view.fade.Block();
        Race.StopGame();
        TimeSmoother.instance.ForceStop();
        StartRoutine(GoOn());

        static IEnumerator<Wait> GoOn()
        {
            yield return new WaitForSeconds(ShowSeconds);
            TimeSmoother.instance.ForceStart();
            Race.StartGame();
            TutorialController.ChangeStep(TutorialType.Cars);
        }
    }
}
