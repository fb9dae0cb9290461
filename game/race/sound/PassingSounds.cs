using System.Collections.Generic;
using Engine;

/// <summary>Plays a whoosh for each car that the player passes. It begins a little earlier, so that it is loudest at that moment.</summary>
public sealed class PassingSounds : Component
{
    /// <summary>Seconds from the start of a car's clip to its loudest moment.</summary>
    private const float Lead = 0.28f;

    /// <summary>The same for <see cref="truck"/>.</summary>
    private const float TruckLead = 0.45f;

    /// <summary>One in this many passed cars sounds its horn. Cash trucks and bosses always do, but never soon after another horn.</summary>
    private const int HornOdds = 12;

    /// <summary>The least number of seconds between two horns.</summary>
    private const double HornPause = 4.0;

    public SoundSource source = null!;

    /// <summary>The sounds of ordinary cars. For each car, one of them is chosen at random.</summary>
    public SoundClip[] cars = [];

    public SoundClip? truck;
    public SoundClip[] horns = [];

    /// <summary>The cars of the queue whose sound has begun.</summary>
    private readonly List<OpponentController> heard = [];

    private double hornAt = double.NegativeInfinity;

    /// <summary>The cars reach their places only after <see cref="Component.OnStep"/>, some of them later than others.</summary>
    protected override void OnAfterStep()
    {
        List<OpponentController> queue = OpponentsController.Instance.opponents;
        for (int i = heard.Count - 1; i >= 0; i--)
        {
            if (!queue.Contains(heard[i]))
                heard.RemoveAt(i);
        }
        // A strong player passes several cars while one sound gets louder.
        float seconds = 0f;
        for (int i = 0; i < queue.Count; i++)
        {
            OpponentController car = queue[i];
            seconds += i == 0 ? SecondsTo(car) : (float)(car._gearScore / PlayerGearScoreController.GetTotalGearScoreClamped(car.opponent.gearScore));
            if (!(seconds < TruckLead))
                return;
            // A boss who falls at once passes like any other car.
            bool heavy = car.opponent.bonusOpponent || (i == 0 && GameController.IsBossFight);
            if ((!heavy && seconds >= Lead) || heard.Contains(car))
                continue;
            heard.Add(car);
            source.PlayOnce(heavy ? truck : Pick(cars));
            if (heavy)
                CallLater(Honk, TruckLead - Lead);
            else if (Rng.Range(0, HornOdds) == 0)
                Honk();
        }
    }

    /// <summary>Seconds until the player passes the first car of the queue.</summary>
    private static float SecondsTo(OpponentController car)
    {
        PlayerCarController player = PlayerCarController.instance;
        float closing = player.speed - car.speed;
        return closing > 0f ? (car.Transform.Position.Z - player.Transform.Position.Z) / closing : float.PositiveInfinity;
    }

    private static SoundClip? Pick(SoundClip[] clips) => clips.Length == 0 ? null : clips[Rng.Range(0, clips.Length)];

    private void Honk()
    {
        double now = Clock.RealtimeSinceStartup;
        if (now - hornAt < HornPause)
            return;
        hornAt = now;
        source.PlayOnce(Pick(horns));
    }
}
