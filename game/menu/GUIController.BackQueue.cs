using System.Collections.Generic;
using Engine;
using static Engine.Life;

/// <summary>The open windows, the newest last. The back key closes the newest one.</summary>
public sealed partial class GUIController
{
    /// <summary>Set while a crew member is being hired: no window leaves the queue before that is over.</summary>
    public bool crewHiring
    {
        get;
        set
        {
            field = value;
            if (value)
                return;
            foreach (SceneObject window in leaving)
                LeaveBackQueue(window);
            leaving.Clear();
        }
    }

    /// <summary>Set while the game waits for a rewarded video to load.</summary>
    public bool blockBackButton;

    /// <summary>Set while the guild's window waits for a rewarded video to load.</summary>
    public bool guildBlockBackButton;

    private readonly List<SceneObject> leaving = [];
    private List<SceneObject> backQueue = [];

    /// <summary>The window in front of all others. It may be the bottom menu.</summary>
    public SceneObject? NewestWindow => backQueue.Count > 0 ? backQueue[^1] : null;

    public void AddToBackQueue(SceneObject window) => backQueue.Add(window);

    /// <summary>Takes the newest entry away, whichever window it belongs to.</summary>
    public void RemoveFromBakcQueue()
    {
        if (crewHiring)
            return;
        if (backQueue.Count > 0)
            backQueue.RemoveAt(backQueue.Count - 1);
        // The last window has closed: now announce the blueprints that were won while windows were open.
        if (backQueue.Count == 0)
            BlueprintAnimationContainer.PlayAnimation();
    }

    /// <summary>Takes a window's own entry away, even if newer windows stay open above it.</summary>
    public void LeaveBackQueue(SceneObject window)
    {
        int at = backQueue.LastIndexOf(window);
        if (at < 0)
            return;
        if (crewHiring)
        {
            leaving.Add(window);
            return;
        }
        backQueue.RemoveAt(at);
        backQueue.Add(window);
        RemoveFromBakcQueue();
    }

    public List<SceneObject> GetBackQueue() => backQueue;

    public bool IsBackQueueEmpty() => backQueue.Count == 0;

    public void ClearBackQueue()
    {
        if (backQueue.Count > 0)
            backQueue = [];
    }

    public void CloseAllWindows()
    {
        // A window may need two steps to close. Without a limit, the loop would never end while a crew member is being hired.
        for (int stays = 0; backQueue.Count > 0 && stays < 2;)
        {
            int before = backQueue.Count;
            CloseNewest();
            stays = backQueue.Count < before ? 0 : stays + 1;
        }
        starterPackButton?.ActiveParticles(true);
        tournamentButton?.SetParticleActive(true);
    }

    /// <summary>What the back key does.</summary>
    public void BackAction()
    {
        if (IsBackKeyHeld())
            return;
        if (World.One<TutorialGUIControllsr>() is { nicknamePopup.ActiveInTree: true } names)
        {
            // The question for the player's name stays, and so does what is behind it. Only a window in front of it closes, such as the sign-in.
            if (NewestWindow?.Transform.Parent == names.notices)
                CloseNewest();
        }
        else if (TutorialController.IsRunning && !IsShown(welcomePackPopup))
        {
            if (exitPopup.isActive)
                exitPopup.Close();
            else
                exitPopup.Show();
        }
        else if (IsBackQueueEmpty())
        {
            exitPopup.Show();
        }
        else
        {
            CloseNewest();
        }
    }

    private bool IsBackKeyHeld() =>
        crewHiring
        || IsShown(adOffPopup)
        || IsShown(GameController.Instance.ascendReward)
        || blockBackButton
        || guildBlockBackButton
        || CardSetTutorialController.isShowing;

    private void CloseNewest()
    {
        SceneObject newest = backQueue[^1];
        if (Alive(newest) && newest.Get<IClose>() is { } window)
        {
            window.Close();
            return;
        }
        newest.Active = false;
        LeaveBackQueue(newest);
    }

    private static bool IsShown(Component? window) => Alive(window) && window.Object.ActiveInTree;
}
