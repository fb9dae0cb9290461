/*
 * Steers the player's car through the visit of a trophy by stepping driveStatus. GetTrophyPosition
 * picks the side and the first status, and MoveTowardsTrophySide eases the car into place beside
 * the trophy's lane. TouchDown and TouchUp turn a swipe into GoToTrophy, after which
 * MoveToTrophyLane counts down to OnTrophy. HideTrophy ends the visit at the trophy's end point,
 * LetTrophyGo ends it early. The steps share staticTargetX, maneuverTime and the trophy's
 * activated flag.
 */
using System;
using System.Numerics;
using Engine;
using Quorvi;

/// <summary>How the car catches the trophy: it drives beside the trophy's lane, and changes to that lane after the player's swipe.</summary>
public sealed partial class PlayerCarController
{
    private const float SwipeReach = 20f;
    private const float SwipeShare = 0.25f;
    /// <summary>
    /// Compared with one component of a swipe of length 1, so a swipe may lean about 45 degrees
    /// from the axis.
    /// </summary>
    private const float SwipeStraight = 0.7f;
    private const float HintReach = 0.1f;
    private const float HintEnd = 15f;
    private const float TutorialNitro = 100f;

    public OvertakeCase overtakeCase;
    /// <summary>
    /// Seconds left in MoveToTrophyLane, but a share from 1 down to 0 in MoveTowardsTrophySide.
    /// GoToTrophy sets it anew between the two.
    /// </summary>
    public float maneuverTime;

    /// <summary>Seconds that the car takes to move into the trophy's lane.</summary>
    public float trophyAnimTime = 2f;

    /// <summary>Whether the trophy was overtaken before the car had reached the trophy's lane.</summary>
    public bool unlockTraffic;
    public Vector2 downPosition;

    public enum OvertakeCase
    {
        PlayerLeftOpponentRightChoosed,
        PlayerLeftOpponentRightForced,
        PlayerRightOpponentLeftChoosed,
        PlayerRightOpponentLeftForced,
    }

    /// <summary>
    /// Depends on overtakeCase, so GetTrophyPosition must set that first. Opponents also use it to
    /// decide on which side of the trophy they leave more room.
    /// </summary>
    public bool IsTrophyOnLeft() => overtakeCase is OvertakeCase.PlayerLeftOpponentRightForced or OvertakeCase.PlayerRightOpponentLeftChoosed;

    public void RestrictCurrentOpponent() => currentOpponent?.RestrictTrophyArea();

    /// <summary>Chooses the trophy's position across the road, and steers the car so that it can reach the trophy.</summary>
    public float GetTrophyPosition()
    {
        float from;
        if (driveStatus == DriveStatus.GoToOpponent && Life.Alive(target))
        {
            overtakeCase = CheckOpponentPosition();
            from = target.Position.X;
            driveStatus = DriveStatus.MoveTowardsTrophySide;
        }
        else
        {
            // Without an opponent this is false, which puts the trophy on the right.
            bool isRight = currentOpponent != null && GetRoadPosition().X > currentOpponent.GetRoadPosition().X;
            overtakeCase = isRight ? OvertakeCase.PlayerRightOpponentLeftChoosed : OvertakeCase.PlayerLeftOpponentRightChoosed;
            from = carBody!.Position.X;
            driveStatus = DriveStatus.DriveSideToTrophy;
        }
        staticTargetX = from;
        float help = Trophy.instance?.GetHelpLaneOffset() ?? 0f;
        // Subtracting the root's position turns a world position into an offset from the middle of
        // the road. With from 2, help 3 and the root at 0.5, the trophy gets 4.5 on the right or
        // -1.5 on the left.
        return from + (IsTrophyOnLeft() ? -help : help) - tr.Position.X;
    }

    /// <summary>Notes where a finger or the mouse was pressed on the race.</summary>
    public void TouchDown(Vector2 place) => downPosition = place;

    /// <summary>Called when the finger or the mouse button is released. A swipe towards the trophy sends the car there.</summary>
    public void TouchUp(Vector2 place)
    {
        if (Trophy.instance is not { } trophy || !Trophy.isActivated || trophy.GetDistance(tr.Position) >= SwipeReach)
            return;
        Vector2 swipe = place - downPosition;
        // On a UiWidth of 1000 a swipe must be at least 250 long. The length is tested first
        // because a swipe of length zero can't be normalized.
        if (swipe.Length() >= Screen.UiWidth * SwipeShare && !trophy.activated)
            Swipe(trophy, Vector2.Normalize(swipe));
        trophy.trophyFX.ArrowAll();
    }

    /// <summary>Removes the trophy when a boss comes, unless the player is already collecting it.</summary>
    public void LetTrophyGo()
    {
        // The status is checked besides the flag, because TrophyPopups clears activated while the
        // trophy is farther away than HintEnd.
        if (!Trophy.isActivated || Trophy.instance is not { activated: false } trophy || driveStatus is DriveStatus.MoveToTrophyLane or DriveStatus.OnTrophy)
            return;
        trophy.Hide(isCollected: false);
        // trophy.Hide doesn't remove the hints to swipe left or right.
        GUIController.instance.HideSwipeInfo();
        // In other statuses the car isn't being steered for the trophy, so it keeps its course.
        if (driveStatus is not (DriveStatus.MoveTowardsTrophySide or DriveStatus.DriveSideToTrophy))
            return;
        driveStatus = DriveStatus.WaitForNewOpponent;
        RestartTracking();
    }

    private void Swipe(Trophy trophy, Vector2 way)
    {
        // Positive when the trophy is to the right of the car; at exactly 0 no sideways swipe
        // counts.
        float side = trophy.roadOffset - GetRoadPosition().X;
        if ((side > 0f && way.X > SwipeStraight) || (side < 0f && way.X < -SwipeStraight))
        {
            GoToTrophy(trophy);
            trophy.activated = true;
            AddNitronOnAddTutorial();
        }
        // A car already in the trophy's line needs no lane change, so a swipe up or down only
        // marks the trophy as activated.
        if (trophy.PokeLine(GetRoadPosition().X) && MathF.Abs(way.Y) > SwipeStraight)
        {
            trophy.activated = true;
            AddNitronOnAddTutorial();
        }
    }

    private void GoToTrophy(Trophy trophy)
    {
        maneuverTime = trophyAnimTime;
        // Turns the trophy's road offset back into a world position, the reverse of the last step
        // in GetTrophyPosition.
        staticTargetX = tr.Position.X + trophy.roadOffset;
        turnValues.X = carBodyX;
        driveStatus = DriveStatus.MoveToTrophyLane;
        rotPower = (staticTargetX - carBodyX) / maneuverTime;
    }

    private void MoveToTrophyLane()
    {
        maneuverTime -= TimeSmoother.instance.SmoothDeltaTime();
        // The share of the move that is left: 0.5 of 2 seconds gives 0.25. The lower limit makes
        // the last step exactly 0, which the comparison below relies on.
        float time = MathF.Max(maneuverTime / trophyAnimTime, 0f);
        Glide(time);
        if (time == 0f)
            driveStatus = DriveStatus.OnTrophy;
    }

    private void MoveTowardsTrophySide()
    {
        if (Trophy.instance is not { } trophy || currentOpponent == null)
            return;
        float start = trophy.GetDistanceFromStart(tr.Position);
        // Whichever runs out first, the way to the opponent or to the trophy's start, sets the
        // pace: shares of 0.5 and 0.2 give 0.2. The 0.001 prevents a division by zero.
        maneuverTime = Math.Clamp(
            MathF.Min(GetDistanceTo(currentOpponent.tr) / MathF.Max(turnValues.Z, 0.001f), start / trophy.spawnDistance), 0f, 1f);
        Glide(maneuverTime);
        if (start < 0f)
            driveStatus = DriveStatus.DriveSideToTrophy;
    }

    private OvertakeCase CheckOpponentPosition()
    {
        OvertakeSystem lanes = currentOpponent!.overtakeSystem;
        // Both results for an opponent left of the middle put the trophy on the right, and both
        // results below put it on the left. Choosed or Forced only tells whether the player was
        // heading for the free outer point.
        if (currentOpponent.GetRoadPosition().X < 0f)
        {
            return lanes.IsLeftEmpty() && target == lanes.GetLeftPoint()
                ? OvertakeCase.PlayerLeftOpponentRightChoosed
                : OvertakeCase.PlayerRightOpponentLeftForced;
        }
        return lanes.IsRightEmpty() && target == lanes.GetRightPoint()
            ? OvertakeCase.PlayerRightOpponentLeftChoosed
            : OvertakeCase.PlayerLeftOpponentRightForced;
    }

    /// <summary>The player's first swipe to a trophy also fills the nitro gauge.</summary>
    private static void AddNitronOnAddTutorial()
    {
        if (TutorialController.GetAdTutorialStatus())
            return;
        NitroPanel.instance.nitroAmount += TutorialNitro;
        TutorialController.FinishAds();
    }

    private void TrophyPopups()
    {
        if (!Trophy.isActivated || Trophy.instance is not { } trophy)
            return;
        float away = trophy.GetDistance(tr.Position);
        if (away <= HintReach && !trophy.activated && driveStatus is not (DriveStatus.MoveToTrophyLane or DriveStatus.OnTrophy))
        {
            if (trophy.PokeLine(GetRoadPosition().X))
                GUIController.instance.ShowUpSwipeInfo();
            else if (trophy.roadOffset < GetRoadPosition().X)
                GUIController.instance.ShowLeftSwipeInfo();
            else
                GUIController.instance.ShowRightSwipeInfo();
        }
        else if (away <= HintEnd)
        {
            GUIController.instance.HideSwipeInfo();
        }
        else
        {
            // Clearing the flag lets TouchUp accept a swipe again.
            trophy.activated = false;
        }
    }

    private void HideTrophy()
    {
        if (!Trophy.isActivated || Trophy.instance is not { } trophy || !trophy.PokeEndPoint(tr.Position))
            return;
        // Must come before the switch, which changes the status. A car still moving into the lane
        // counts as having collected the trophy too.
        trophy.Hide(driveStatus is DriveStatus.MoveToTrophyLane or DriveStatus.OnTrophy);
        switch (driveStatus)
        {
            case DriveStatus.MoveTowardsTrophySide or DriveStatus.DriveSideToTrophy or DriveStatus.OnTrophy:
                driveStatus = DriveStatus.WaitForNewOpponent;
                RestartTracking();
                break;
            // The status stays, so that MoveToTrophyLane can finish the move.
            case DriveStatus.MoveToTrophyLane:
                unlockTraffic = true;
                break;
        }
    }
}
