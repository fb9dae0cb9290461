/*
 * Gives each derived type its own instance and its own quitting flag, since static fields of a
 * generic class exist once per type argument. Instance calls Create, which first adopts an object
 * with the expected name and only then makes one.
 */
using Engine;

namespace Quorvi.GoogleDriveAccess;

/// <summary>A component with a single instance, made at first use. If the instance is destroyed, only <see cref="Create"/> makes a new one.</summary>
public abstract class MonoSingleton<T> : Component
    where T : MonoSingleton<T>, new()
{
    private static T? instance;
    private static bool applicationIsQuitting;

    public static T Instance
    {
        get
        {
            if (instance == null && !applicationIsQuitting)
                Create();
            return instance!;
        }
    }

    public static bool HasInstance() => Life.Alive(instance);

    public static void Create()
    {
        if (HasInstance())
            return;
        ConnectInstanceIfExists();
        if (HasInstance())
            return;
        instance = new SceneObject(GetObjectName()).Add<T>();
        instance.Object.Survive();
        // Runs only for an instance made here; one adopted by name doesn't get this call.
        instance.Init();
    }

    /// <summary>
    /// Replaces the stored reference even when nothing is found, which leaves it null.
    /// </summary>
    public static void ConnectInstanceIfExists() => instance = World.FindObject(GetObjectName())?.Get<T>();

    public static void SetParent(Transform? parent)
    {
        if (HasInstance())
            instance!.Transform.SetParent(parent);
    }

    public static string GetName() => typeof(T).Name;

    public static string GetObjectName() => "." + GetName();

    public static string GetTag() => $"[{GetName()}] ";

    public virtual void Init()
    {
    }

    /// <summary>
    /// An override that skips the base call leaves the flag unset.
    /// </summary>
    protected virtual void OnDestroyInternal() => applicationIsQuitting = true;

    protected sealed override void OnDestroyed() => OnDestroyInternal();
}
