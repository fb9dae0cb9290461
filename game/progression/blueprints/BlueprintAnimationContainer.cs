using System.Collections.Generic;
using Engine;

/// <summary>Announces the blueprints that cars have got, one car after the other, as soon as nothing covers the race.</summary>
public sealed class BlueprintAnimationContainer : Component
{
    private const float StepSeconds = 1.5f;

    private readonly List<BlueprintIcon> iconQueue = [];
    private bool isAnimPlaying;

    /// <summary>Whether an announcement is visible or about to come.</summary>
    public static bool IsBusy =>
        World.One<BlueprintAnimationContainer>() is { } news && (news.Transform.ChildCount > 0 || (news.iconQueue.Count > 0 && !IsCovered));

    private static bool IsCovered => !GUIController.instance.IsBackQueueEmpty() || CardBoxController.cardPackExist;

    /// <summary>Announces new blueprints and counts them for quests. Each id stands for one blueprint of that car.</summary>
    public static void AddBlueprint(IReadOnlyList<int> carIds)
    {
        foreach (int id in carIds)
            AddBlueprint(id, 1);
    }

    public static void AddBlueprint(int carId, int amount)
    {
        DailyChallengeController.AddProgress(ChallengeType.blueprint_collect, amount);
        BlueprintSpecialPackContainer.CheckMissingBlueprintsCondition(carId);
        // In the garage, the player sees the car's bar fill, which is enough.
        if (World.One<GarageController>() is not { isOpened: true } && World.One<SpriteHolder>() is { } pictures)
            AddBlueprint(pictures.GetCarIcon(carId), amount);
    }

    /// <summary>Adds an announcement. If one with the same picture is already waiting, their amounts are added up.</summary>
    public static void AddBlueprint(Picture icon, int amount)
    {
        if (World.One<BlueprintAnimationContainer>() is not { } news)
            return;
        int at = news.iconQueue.FindIndex(waiting => waiting.Sprite == icon);
        if (at < 0)
            news.iconQueue.Add(new BlueprintIcon(icon, amount));
        else
            news.iconQueue[at] = new BlueprintIcon(icon, news.iconQueue[at].Amount + amount);
    }

    public static void PlayAnimation()
    {
        if (World.One<BlueprintAnimationContainer>() is { isAnimPlaying: false, iconQueue.Count: > 0 } news && !ChallengeCompletedPopup.IsShowing)
            news.StartRoutine(news.Play());
    }

    /// <summary>Drops the waiting announcements, because the caller shows the same blueprints in its own way.</summary>
    public static void Forget() => World.One<BlueprintAnimationContainer>()?.iconQueue.Clear();

    protected override void OnStep()
    {
        if (iconQueue.Count > 0 && !isAnimPlaying && !IsCovered)
            PlayAnimation();
    }

    private IEnumerator<Wait> Play()
    {
        isAnimPlaying = true;
        while (iconQueue.Count > 0)
        {
            BlueprintIcon next = iconQueue[0];
            iconQueue.RemoveAt(0);
            BlueprintAnimationController shown = BlueprintAnimationController.Build(Transform);
            shown.SetIcon(next.Sprite, tutorial: false, next.Amount);
            shown.Play(destroy: true);
            yield return new WaitForSeconds(StepSeconds);
        }
        isAnimPlaying = false;
    }

    /// <summary>An announcement that waits.</summary>
    private readonly record struct BlueprintIcon(Picture Sprite, int Amount);
}
