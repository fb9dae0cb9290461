using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;
using Quorvi;

/// <summary>How an opponent's car chooses its lane and gets there.</summary>
public sealed partial class OpponentController
{
    /// <summary>Below this speed a car changes its lane only because of the trophy.</summary>
    private const float TurningSpeed = 10f;

    /// <summary>At this speed a lane change takes one second.</summary>
    private const float FullSpeed = 40f;

    /// <summary>A lane change that makes room for the trophy takes at most this share of the usual time.</summary>
    private const float RestrictedTurn = 0.8f;

    /// <summary>Metres from middle to middle when two cars are bumper to bumper.</summary>
    private const float Touching = 5f;

    /// <summary>The least seconds that a car needs to get out of the way.</summary>
    private const float QuickestTurn = 0.3f;

    /// <summary>Seconds of game time between two lane changes.</summary>
    private const float StraightTime = 2f;

    private bool canTurn;
    private bool constrainTurn;
    private bool restrictedByTrophy;
    private float turnTimer;

    /// <summary>The factor by which the current lane change is faster than usual.</summary>
    private float haste = 1f;

    /// <summary>Seconds until the next lane change; below 0 when none is planned.</summary>
    private float untilTurn = -1f;

    /// <summary>Puts a fresh car into a lane and lets it drive.</summary>
    public void SetPathOffset(float offset)
    {
        Vector2 zone = PlayerCarController.instance.GrowRestriction(GetRestrictedZone());
        constrainTurn = canTurn = false;
        // The lane chosen below leaves room for the trophy, so the car keeps it while the trophy is there.
        restrictedByTrophy = Trophy.isActivated;
        // The first wait is random, so that cars that were placed together don't all change lanes at the same time.
        untilTurn = Rng.Range(0f, 2f * StraightTime);
        PlaceAcross(RandomDirection(offset, zone));
        StartLogic();
        overtakeSystem.OnPosChanged(roadOffset);
    }

    /// <summary>Makes room for the trophy at once. A car that never meets the trophy only makes room for the player.</summary>
    public void RestrictTrophyArea()
    {
        untilTurn = -1f;
        restrictedByTrophy = true;
        Vector2 zone = IsLeftBehind() ? GetPlayersLane() : GetRestrictedZone();
        float goal = canTurn ? turnValues.Y : GetRoadPosition().X;
        if (goal > zone.X && goal < zone.Y)
            SelectNextPos(zone, restricted: true);
    }

    /// <summary>The trophy is gone: lanes may be changed again.</summary>
    public void ReleaseTrophyArea()
    {
        restrictedByTrophy = false;
        if (!canTurn)
            untilTurn = StraightTime;
    }

    /// <summary>Keeps the car in its lane while the player passes it.</summary>
    public void DisableTurn()
    {
        constrainTurn = true;
        overtakeSystem.OnPosChanged(roadOffset);
        CalculateRotation(1f);
    }

    /// <summary>The point at which the player should pass; null if the player should stay in their lane.</summary>
    public Transform? GetTargetPosition(float timeToDefeat, float playerPosX) => overtakeSystem.RandomTarget(timeToDefeat, playerPosX);

    public void ModifyOvertakeOffset(float amount) => overtakeSystem.ModifyOvertakeOffset(amount);

    /// <summary>The lanes that belong to the trophy while there is one.</summary>
    private Vector2 GetRestrictedZone()
    {
        if (!Trophy.isActivated)
            return Vector2.Zero;
        float extra = opponent.bonusOpponent ? 0.2f : 0f;
        Vector2 zone = PlayerCarController.instance.IsTrophyOnLeft()
            ? Trophy.instance!.GetRestrictedZone(-0.8f - extra, 2.4f + extra)
            : Trophy.instance!.GetRestrictedZone(2.4f + extra, -0.8f - extra);
        // A car beside the trophy needs at least this much space from middle to middle.
        float middle = Trophy.instance!.roadOffset;
        return new Vector2(MathF.Min(zone.X, middle - 2.4f - extra), MathF.Max(zone.Y, middle + 2.4f + extra));
    }

    /// <summary>Whether this car stays behind the trophy and never meets it. A car that has no speed yet doesn't count.</summary>
    private bool IsLeftBehind() =>
        speed > 0f && Trophy.instance is { } trophy && PlayerCarController.instance.speed - speed >= trophy.slower
        && trophy.GetDistanceFromStart(tr.Position) > 0f;

    /// <summary>The lanes in which this car would stand in the player's way.</summary>
    private Vector2 GetPlayersLane()
    {
        PlayerCarController player = PlayerCarController.instance;
        float lane = player.GetTargetX() - player.tr.Position.X;
        return new Vector2(lane - overtakeSystem.overtakeSpace, lane + overtakeSystem.overtakeSpace);
    }

    private float RandomDirection(float posX, Vector2 zone)
    {
        if (constrainTurn)
            return posX;
        float width = TrackController.instance.GetMaxOffset();
        float side = posX > 0f ? 1f : -1f;
        bool roomOutside = width - MathF.Abs(posX) > overtakeSystem.minimalEmptySpace;
        float chosen = Math.Clamp(posX + (roomOutside ? Rng.Range(-4f, 4f) : -side * Rng.Range(2f, 4f)), -width, width);
        if (zone != Vector2.Zero && chosen > zone.X && chosen < zone.Y)
        {
            bool nearerLeft = posX - zone.X < zone.Y - posX;
            chosen = nearerLeft
                ? zone.X > -width ? zone.X : zone.Y
                : zone.Y < width ? zone.Y : zone.X;
        }
        return Math.Clamp(chosen, -width, width);
    }

    private void SelectNextPos(Vector2 zone, bool restricted)
    {
        float from = GetRoadPosition().X;
        float to = RandomDirection(from, zone);
        turnValues = new Vector3(from, to, turnValues.Z);
        if (from == to)
            return;
        turnTimer = speed > TurningSpeed ? FullSpeed / speed : 1f;
        haste = restricted ? MathF.Max(1f / RestrictedTurn, turnTimer / SecondsToPlayer()) : 1f;
        overtakeSystem.OnPosChanged(to);
        canTurn = true;
        rotPower = (to - from) / turnTimer;
    }

    /// <summary>Seconds until the player has caught up, but at least <see cref="QuickestTurn"/>.</summary>
    private float SecondsToPlayer()
    {
        PlayerCarController player = PlayerCarController.instance;
        float closing = player.speed - speed;
        float ahead = tr.Position.Z - player.tr.Position.Z;
        return closing > 0f && ahead > 0f ? MathF.Max((ahead - Touching) / closing, QuickestTurn) : float.PositiveInfinity;
    }

    private void ChangeLane()
    {
        if (!constrainTurn && !restrictedByTrophy && speed >= TurningSpeed)
            SelectNextPos(GetRestrictedZone(), restricted: false);
        if (!canTurn)
            untilTurn = StraightTime;
    }

    private IEnumerator<Wait> Drive()
    {
        yield return default;
        overtakeSystem.OnPosChanged(roadOffset);
        while (true)
        {
            yield return default;
            tr.LocalPosition = desiredPosition;
            if (GetRoadPosition().X != roadOffset)
                PlaceAcross(roadOffset);
            if (canTurn && !constrainTurn)
                Turn();
            else if (untilTurn >= 0f && (untilTurn -= Time.deltaTime) < 0f)
                ChangeLane();
        }
    }

    private void Turn()
    {
        float done = moveCurve.Evaluate(turnTimer);
        roadOffset = turnValues.X + ((turnValues.Y - turnValues.X) * done);
        CalculateRotation(turnTimer);
        turnTimer -= TimeSmoother.instance.SmoothDeltaTime() * haste;
        if (turnTimer >= 0f)
            return;
        canTurn = false;
        untilTurn = StraightTime;
    }

    private void PlaceAcross(float offset)
    {
        roadOffset = offset;
        Vector3 place = carParent!.LocalPosition;
        carParent.LocalPosition = place with { X = offset };
    }
}
