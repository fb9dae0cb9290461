using System.Collections.Generic;
using System.Threading;
using Engine;

namespace Quorvi.Utils.DevTools;

/// <summary>A component with a single instance, made at first use. Once the instance is destroyed, <see cref="Instance"/> stays null.</summary>
/// <typeparam name="T">The component itself.</typeparam>
public abstract class Singleton<T> : Component
    where T : Singleton<T>, new()
{
    private static readonly Lock gate = new();
    private static T? instance;
    private static bool applicationIsQuitting;

    public static T? Instance
    {
        get
        {
            if (applicationIsQuitting)
                return null;
            lock (gate)
            {
                return instance ??= FindOrMake();
            }
        }
    }

    protected override void OnDestroyed() => applicationIsQuitting = true;

    private static T FindOrMake()
    {
        List<T> found = World.All<T>();
        if (found.Count > 1)
            return found[0];
        T one = found.Count == 1 ? found[0] : new SceneObject("(singleton) " + typeof(T).FullName).Add<T>();
        one.Object.Survive();
        return one;
    }
}
