using System.Collections.Generic;
using Engine;

/// <summary>A pool of scene objects to use again. Code that takes an object has to switch it on.</summary>
public abstract class BasePool<T> : Component
    where T : Component
{
    public Template<T>? objectTemplate;
    public int poolCount;
    public bool autoLoad = true;
    public Transform? spawnParent;

    protected readonly List<T> pooledObjects = [];

    public void Load(int count)
    {
        if (objectTemplate == null)
            return;
        for (int i = 0; i < count; i++)
            AddNewObject(true);
    }

    /// <summary>Adds a new object, with its meshes prepared so that no frame stalls when the object first appears.</summary>
    public virtual T AddNewObject(bool cache)
    {
        T made = objectTemplate!.Create(spawnParent);
        AssetGPULoader.PreLoadObject(made.Object);
        made.Object.Active = false;
        pooledObjects.Add(made);
        return made;
    }

    public virtual T Pop() => Take(0);

    public virtual T PopRandom() => Take(Rng.Range(0, pooledObjects.Count));

    public virtual void Push(T obj) => pooledObjects.Add(obj);

    protected override void OnStart()
    {
        if (autoLoad)
            Load(poolCount);
    }

    private T Take(int index)
    {
        while (true)
        {
            if (pooledObjects.Count == 0)
                AddNewObject(false);
            int at = System.Math.Min(index, pooledObjects.Count - 1);
            T taken = pooledObjects[at];
            pooledObjects.RemoveAt(at);
            // An object may have been destroyed while it was in the pool. Then take the next one.
            if (Life.Alive(taken))
                return taken;
        }
    }
}
