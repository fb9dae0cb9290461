using Engine;

/// <summary>Builds what the player's car and the others have in common.</summary>
internal static class CarParts
{
    /// <summary>Gives a car the objects and curves for changing lanes and overtaking.</summary>
    public static void Add(CarController car)
    {
        car.tr = car.Transform;
        car.carParent = new SceneObject("CarParent", car.Transform).Transform;
        car.overtakeSystem = car.Object.Add<OvertakeSystem>();
        car.overtakeSystem.SetPoints(
            new SceneObject("LeftPoint", car.carParent).Transform,
            new SceneObject("RightPoint", car.carParent).Transform);
        // How much of a lane change is done. A lane change begins at time 1 and ends at time 0.
        car.moveCurve = Curve.EaseInOut(1f, 0f);
        car.rotationCurve = new Curve(0f, 0f, 0.5f, 1f, 1f, 0f);
        // The quickest lane change turns a car by 15 degrees. With much more, cars would seem to drift.
        car.rotationPower = 2.7f;
        car.slowPitchCurve = new Curve(0f, 0f, 0.3f, 1f, 0.7f, -0.5f, 1f, 0f);
        car.pitchAngle = 0.8f;
    }
}
