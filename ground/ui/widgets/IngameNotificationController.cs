using System.Collections.Generic;
using Engine;
using static Engine.Life;

/// <summary>The badge on a menu button. Each subclass decides when it is shown.</summary>
public class IngameNotificationController : Component
{
    public Badge? badge;

    public SceneObject? notificationIcon => badge?.Object;

    /// <summary>How many prizes wait. If there are none, the badge is only a dot.</summary>
    protected virtual int Prizes => 0;

    public void StartNotifications() => StartRoutine(CheckCondition());

    public void ForceSetNotification() => SetNotification(Condition());

    public virtual void SetNotification(bool on)
    {
        if (Alive(badge))
            badge.Count = !on ? 0 : Prizes is > 0 and int prizes ? prizes : Badge.Dot;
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
