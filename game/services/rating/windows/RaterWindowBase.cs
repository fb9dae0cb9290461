using System.Collections.Generic;
using Engine;

/// <summary>What both rating windows do when they open and close.</summary>
public abstract class RaterWindowBase : Component, IClose
{
    /// <summary>So long no tap counts: the window opens while the player taps for nitro.</summary>
    private const float BlockSeconds = 1.5f;

    public PopupFrame popup = null!;

    /// <summary>Lies over the window and takes its taps.</summary>
    private SceneObject block = null!;

    private WindowScope? scope;

    public void Show()
    {
        scope ??= new WindowScope(this, WindowHolds.Popup);
        if (!scope.Open())
            return;
        Object.Active = true;
        OnShow();
        popup.Open();
        StartRoutine(Block());
    }

    /// <summary>The back key or the cross.</summary>
    public abstract void Close();

    protected virtual void OnShow()
    {
    }

    /// <summary>Every way out of the window ends here.</summary>
    protected void Hide()
    {
        if (scope == null || !scope.Close())
            return;
        popup.Close(() => Object.Active = false);
    }

    /// <summary>Comes last, so that it lies over everything.</summary>
    protected void AddBlock()
    {
        block = Pictures.Panel(Transform, new Surface(), "Block").Filling().Object;
        block.Active = false;
    }

    private IEnumerator<Wait> Block()
    {
        block.Active = true;
        yield return new WaitForSeconds(BlockSeconds);
        block.Active = false;
    }
}
