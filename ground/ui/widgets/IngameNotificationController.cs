using System.Collections.Generic;
using Engine;
using static Engine.Life;

/// <summary>The badge on a menu button. Each subclass decides when it is shown.</summary>
public class IngameNotificationController : Component
{
    public SceneObject? notificationIcon;

    public void StartNotifications() => StartRoutine(CheckCondition());

    public void ForceSetNotification() => SetNotification(Condition());

    public virtual void SetNotification(bool on)
    {
        if (Alive(notificationIcon) && notificationIcon.Active != on)
            notificationIcon.Active = on;
    }

    protected virtual bool Condition() => false;

    protected virtual IEnumerator<Wait> CheckCondition()
    {
        while (true)
        {
            SetNotification(Condition());
            yield return new WaitForSeconds(1f);
        }
    }
}
