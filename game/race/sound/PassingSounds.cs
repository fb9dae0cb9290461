using Engine;

/// <summary>Plays a whoosh at the moment in which the player passes the car in front.</summary>
public sealed class PassingSounds : Component
{
    /// <summary>Seconds from the start of each clip to its loudest moment.</summary>
    private const float Lead = 0.28f;

    /// <summary>One in this many passed cars sounds its horn. Cash trucks and bosses always do, but never soon after another horn.</summary>
    private const int HornOdds = 12;

    /// <summary>The least number of seconds between two horns.</summary>
    private const double HornPause = 4.0;

    public SoundSource source = null!;

    /// <summary>The sounds of ordinary cars. For each car, one of them is chosen at random.</summary>
    public SoundClip[] cars = [];

    public SoundClip? truck;
    public SoundClip[] horns = [];

    private OpponentController? passed;
    private double hornAt = double.NegativeInfinity;

    protected override void OnStep()
    {
        if (OpponentsController.Instance.opponents is not [var car, ..])
            return;
        PlayerCarController player = PlayerCarController.instance;
        float distance = car.Transform.Position.Z - player.Transform.Position.Z;
        bool isNear = distance > 0f && distance < (player.speed - car.speed) * Lead;
        if (!isNear)
        {
            // The same car may come again from its pool.
            if (distance > 0f)
                passed = null;
            return;
        }
        if (passed == car)
            return;
        passed = car;
        // A boss who falls at once passes like any other car.
        bool heavy = car.opponent is { bonusOpponent: true } || GameController.IsBossFight;
        source.PlayOnce(heavy ? truck : Pick(cars));
        double now = Clock.RealtimeSinceStartup;
        if ((heavy || Rng.Range(0, HornOdds) == 0) && now - hornAt >= HornPause)
        {
            hornAt = now;
            source.PlayOnce(Pick(horns));
        }
    }

    private static SoundClip? Pick(SoundClip[] clips) => clips.Length == 0 ? null : clips[Rng.Range(0, clips.Length)];
}
