using Engine;

/// <summary>Builds what the player's car and the others have in common.</summary>
internal static class CarParts
{
    /// <summary>Gives a mover its lane holder, its points for overtaking and its curves.</summary>
    public static void Add(CarController car)
    {
        car.tr = car.Transform;
        car.carParent = new SceneObject("CarParent", car.Transform).Transform;
        car.overtakeSystem = car.Object.Add<OvertakeSystem>();
        car.overtakeSystem.SetPoints(
            new SceneObject("LeftPoint", car.carParent).Transform,
            new SceneObject("RightPoint", car.carParent).Transform);
        // Read with a time that runs from 1 to 0: it must fall, or cars jump sideways.
        car.moveCurve = Curve.EaseInOut(1f, 0f);
        car.rotationCurve = new Curve(0f, 0f, 0.5f, 1f, 1f, 0f);
        // The quickest lane change turns a car by a sixth of a right angle: lively, but still driving, not drifting.
        car.rotationPower = 2.7f;
        car.slowPitchCurve = new Curve(0f, 0f, 0.3f, 1f, 0.7f, -0.5f, 1f, 0f);
        car.pitchAngle = 0.8f;
    }
}
