using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;
using Quorvi.Localization;

/// <summary>The padlocks on the tabs of the bottom menu.</summary>
public sealed class MenuLockerController : Component
{
    private const float UnlockSeconds = 1f;

    /// <summary>The texts below the padlocks: the tab's name, or the stage that opens the tab.</summary>
    private static readonly string[] conditions = ["menu_upgrades", "menu_skills", "menu_locked_ascend", "menu_cards", "menu_shop"];

    public TabBar bar = null!;

    private readonly bool[] locked = new bool[conditions.Length];

    /// <summary>Raised when a padlock has disappeared, with the padlock's index.</summary>
    public event Action<int>? UnlockAction;

    public void SetLocker(int index, bool isLocked)
    {
        locked[index] = isLocked;
        bar.Tabs[index].Condition = isLocked ? LocalizationManager.GetText(conditions[index]) : "";
    }

    public bool GetLockerState(int index) => locked[index];

    /// <summary>Removes all padlocks, because a window opens in front of the tabs. <see cref="MenuPanel.SetLockers"/> brings them back.</summary>
    public void HideLockers()
    {
        for (int i = 0; i < locked.Length; i++)
            SetLocker(i, false);
    }

    public void UnlockMenu(int index) => StartRoutine(Unlock(index));

    /// <summary>Whether a window covers the bar. The menu itself doesn't, because it slides up behind the bar.</summary>
    private static bool IsCovered =>
        World.One<GUIController>()?.NewestWindow is { } newest && newest != MenuPanel.instance.Object;

    protected override void OnStep()
    {
        for (int i = 0; i < Input.TouchCount; i++)
        {
            Touch touch = Input.GetTouch(i);
            if (touch.Phase == TouchPhase.Began && !IsCovered)
                Refuse(touch.Position / Screen.PixelsPerUnit);
        }
    }

    /// <summary>Shows that a tapped tab is locked. The tap still reaches the race.</summary>
    private void Refuse(Vector2 place)
    {
        for (int i = 0; i < locked.Length; i++)
        {
            if (locked[i] && bar.Tabs[i].Rect.Contains(place))
                bar.Tabs[i].Headshake.Refuse();
        }
    }

    private IEnumerator<Wait> Unlock(int index)
    {
        Motion.Swell(bar.Tabs[index], 0.15f, UnlockSeconds);
        yield return new WaitForSeconds(UnlockSeconds);
        SetLocker(index, false);
        UnlockAction?.Invoke(index);
    }
}
