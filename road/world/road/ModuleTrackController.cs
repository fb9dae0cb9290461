using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;

/// <summary>The endless road: a short row of pieces around the player. Sometimes the whole world moves back, to keep coordinates small.</summary>
[StepOrder(-300)]
public sealed partial class ModuleTrackController : MultiQuality
{
    /// <summary>The road lies this far below the cars' wheels, and begins <see cref="Behind"/> metres behind the player's start.</summary>
    private const float Depth = 0.1f;
    private const float Behind = 10f;

    /// <summary>All pieces, whether they are on the road or not. There must be more pieces than places on the road.</summary>
    public SceneObject[] modules = [];

    public Module[] availableModules = [];

    /// <summary>The pieces on the road, from the rearmost to the foremost.</summary>
    public Transform?[] spawnedModules = [];

    public float moduleLength = 100f;

    /// <summary>The object that the road follows: the player's car, once there is one.</summary>
    public Transform player = null!;
    public float distance;
    public bool initialized;
    public SceneObject? sun;
    public SceneObject[] realTimeLights = [];

    /// <summary>The road waits for this before it places the first piece.</summary>
    public Waitable? beforeStart;

    /// <summary>Called when a piece has been placed on the road, to give it the scenery of the stage.</summary>
    public Action<SceneObject>? onSpawned;

    /// <summary>Called when the road has moved back, with the distance. Everything on the road must move back by the same distance.</summary>
    public Action<float>? onReset;

    /// <summary>Returns whether the race is stopped; the road stops, too.</summary>
    private Func<bool> isStopped = static () => true;

    private float placed;

    public static ModuleTrackController? instance => World.One<ModuleTrackController>();

    /// <summary>The number of pieces placed since the world last moved back. Setting this number can move the world back again.</summary>
    public float spawnedModulesCount
    {
        get => placed;
        set
        {
            placed = value;
            if (placed != modules.Length)
                return;
            Reset();
            placed = 0f;
        }
    }

    /// <summary>Called when the race begins: from now on the road follows the player's car.</summary>
    public void Init(SceneObject realPlayer, Func<bool> isStopped)
    {
        player = realPlayer.Transform;
        this.isStopped = isStopped;
        canTurn = true;
        initialized = true;
    }

    /// <summary>Moves the whole world back. The player doesn't notice it, because everything moves together.</summary>
    public void Reset()
    {
        float shift = spawnedModulesCount * moduleLength;
        for (int i = 0; i < spawnedModules.Length; i++)
        {
            if (spawnedModules[i] is { } piece)
                piece.Position -= new Vector3(0f, 0f, shift);
        }
        onReset?.Invoke(shift);
        Particles.ShiftWorld(new Vector3(0f, 0f, -shift));
        distance = 0f;
    }

    /// <summary>Places a random free piece in front of the previous piece. Without a previous piece, the index gives the place.</summary>
    public void SpawnModule(int index, Transform? previous)
    {
        int free = 0;
        for (int i = 0; i < availableModules.Length; i++)
            free += availableModules[i].available ? 1 : 0;
        if (free == 0)
            throw new InvalidOperationException("The road has no free piece left: it needs more pieces than places.");
        int drawn = Rng.Range(0, free);
        int chosen = 0;
        while (!availableModules[chosen].available || drawn-- > 0)
            chosen++;
        availableModules[chosen].available = false;
        SceneObject piece = availableModules[chosen].module;
        spawnedModules[index] = piece.Transform;
        piece.Transform.LocalPosition = previous == null
            ? new Vector3(0f, 0f, index * moduleLength)
            : previous.LocalPosition + new Vector3(0f, 0f, moduleLength);
        onSpawned?.Invoke(piece);
        piece.Active = true;
    }

    /// <summary>Keeps the road going: when the rearmost piece is far enough behind the player, removes it and also adds a piece in front.</summary>
    public void DestroyModule()
    {
        if (spawnedModules.Length == 0 || spawnedModules[0] is not { } rear)
            return;
        if (Vector3.Distance(rear.Position, player.Position) <= 2f * moduleLength)
            return;
        DestroyModule(rear);
        int last = spawnedModules.Length - 1;
        for (int i = 0; i < last; i++)
            spawnedModules[i] = spawnedModules[i + 1];
        SpawnModule(last, last > 0 ? spawnedModules[last - 1] : null);
        spawnedModulesCount++;
    }

    /// <summary>Removes a piece from the road, so that it can be placed again.</summary>
    public void DestroyModule(Transform obj)
    {
        for (int i = 0; i < availableModules.Length; i++)
        {
            if (availableModules[i].module.Transform != obj)
                continue;
            availableModules[i].available = true;
            availableModules[i].module.Active = false;
        }
    }

    /// <summary>The piece on which the player drives.</summary>
    public RoadPiece? PieceAt()
    {
        if (!Life.Alive(player))
            return null;
        float z = player.Position.Z;
        for (int i = 0; i < spawnedModules.Length; i++)
        {
            if (spawnedModules[i] is { } piece && z >= piece.Position.Z && z < piece.Position.Z + moduleLength)
                return piece.Object.Get<RoadPiece>();
        }
        return null;
    }

    /// <summary>The scenery around the player; in a tunnel, the scenery after it.</summary>
    public Scenery? Ahead()
    {
        Scenery? here = PieceAt()?.Scenery;
        if (here is not { Name: Scenery.Tunnel })
            return here;
        for (int i = spawnedModules.Length - 1; i >= 0; i--)
        {
            if (spawnedModules[i]?.Object.Get<RoadPiece>()?.Scenery is { Name: not Scenery.Tunnel } beyond)
                return beyond;
        }
        return null;
    }

    /// <summary>Places the first pieces, one in each frame.</summary>
    public IEnumerator<Wait> SpawnModulesOnStartC()
    {
        availableModules = new Module[modules.Length];
        for (int i = 0; i < modules.Length; i++)
        {
            Adopt(i);
            yield return default;
        }
        for (int i = 0; i < spawnedModules.Length; i++)
        {
            SpawnModule(i, null);
            spawnedModulesCount++;
            yield return default;
        }
    }

    /// <summary>Places the first pieces, all in the same frame.</summary>
    public void SpawnModulesOnStart()
    {
        IEnumerator<Wait> pieces = SpawnModulesOnStartC();
        while (pieces.MoveNext())
        {
        }
    }

    protected override IEnumerator<Wait> OnStartRoutine()
    {
        currentSetting = Choose(settings);
        distance = 0f;
        Vector3 start = player.Position;
        Transform.LocalPosition = new Vector3(start.X, -Depth, start.Z - Behind);
        // The race scene is built at the same time as the road, and begins when the road is ready.
        SceneLoad race = Scenes.Add(SceneNames.Ingame, background: true);
        race.AllowActivation = false;
        yield return new WaitForSeconds(0.4f);
        yield return beforeStart;
        yield return StartRoutine(SpawnModulesOnStartC());
        angles = targetAngles = Vector2.Zero;
        race.AllowActivation = true;
        yield return race;
        while (SceneInitializer.instance == null)
            yield return default;
        SceneInitializer.instance.SetLights(realTimeLights);
    }

    protected override void OnStep()
    {
        if (!initialized || isStopped())
            return;
        DestroyModule();
        UpdateRoad();
    }

    protected override void OnAfterStep()
    {
        // The cars have moved. The world bends from the player's car on, so that the road around it stays straight.
        if (initialized && Life.Alive(player))
            Bend.Origin = player.Position.Z;
    }

    private void Adopt(int index)
    {
        availableModules[index] = new Module(modules[index], true);
        modules[index].Active = true;
        modules[index].Transform.SetParent(Transform);
        modules[index].Active = false;
    }
}
