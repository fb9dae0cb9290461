using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using Engine;

/// <summary>Gives each piece of the road its scenery. Other threads have built the meshes before.</summary>
public sealed class RoadDresser : Component
{
    /// <summary>The number of different pieces for each scenery except the tunnel. After the last of them, the first one comes again.</summary>
    public const int Variants = 8;

    /// <summary>Returns the present stage.</summary>
    public Func<int> stage = static () => 1;

    private readonly Dictionary<string, Task<RoadsideLook>[]> looks = [];
    private readonly SceneryPlan plan = new([.. Scenery.All.Where(static s => s.Name != Scenery.Tunnel).Select(static s => s.Name)]);
    private int drawn;
    private string last = "";

    /// <summary>Stored in a field, because it is used during the race, where nothing may be allocated.</summary>
    private readonly Func<string, bool> isReady;

    public RoadDresser()
    {
        isReady = IsReady;
        FirstLooks = new WaitUntil(() => IsReady(plan.Of(stage())));
    }

    public static RoadDresser? instance => World.One<RoadDresser>();

    /// <summary>Done as soon as the scenery of the first pieces is built.</summary>
    public Waitable FirstLooks { get; }

    /// <summary>Starts building a scenery, unless that has already begun.</summary>
    public void Prepare(string name)
    {
        if (Renderer.IsDrawing && !looks.ContainsKey(name))
            Build(name);
    }

    private void Build(string name)
    {
        Scenery scenery = Scenery.Get(name);
        int pieces = name == Scenery.Tunnel ? SceneryPlan.TunnelLength : Variants;
        // One more piece: the entrance of the tunnel after this scenery.
        var tasks = new Task<RoadsideLook>[pieces + 1];
        for (int i = 0; i < pieces; i++)
            tasks[i] = RoadsidePiece.Begin(scenery, i);
        tasks[pieces] = Workers.Run(() => RoadsidePiece.BuildPortal(scenery));
        looks[name] = tasks;
        StartRoutine(Upload(tasks));
    }

    public bool IsReady(string name)
    {
        if (!Renderer.IsDrawing)
            return true;
        // With a stepped clock, wait for the result, so that tests don't depend on the speed of other threads.
        return looks.TryGetValue(name, out Task<RoadsideLook>[]? tasks)
            && Array.TrueForAll(tasks, static t => t.IsCompletedSuccessfully || (Clock.IsByHand && t.Result != null));
    }

    /// <summary>Gives a piece the next scenery of the plan. This scenery can still belong to the previous stage.</summary>
    public void Dress(SceneObject piece)
    {
        PrepareAhead();
        (string name, int inTunnel) = plan.Next(stage(), isReady);
        // Use all variants in turn before one is repeated.
        int variant = inTunnel >= 0 ? inTunnel : (drawn = (drawn + 1) % Variants);
        RoadsideLook? look = looks.TryGetValue(inTunnel == 0 ? last : name, out Task<RoadsideLook>[]? tasks)
            ? tasks[inTunnel == 0 ? ^1 : variant].Result
            : null;
        last = name;
        string gate = inTunnel == 0 ? TunnelTrigger.enterTag : inTunnel == SceneryPlan.TunnelLength - 1 ? TunnelTrigger.exitTag : "";
        piece.Need<RoadPiece>().Wear(Scenery.Get(name), look, gate);
    }

    /// <summary>Called while the screen is covered and a new stage begins: gives the whole road its new scenery at once.</summary>
    public void Arrive()
    {
        if (ModuleTrackController.instance is not { } road || !plan.Arrive(stage(), isReady))
            return;
        foreach (Transform? piece in road.spawnedModules)
        {
            if (piece != null)
                Dress(piece.Object);
        }
        TunnelTrigger.isInTunnel = false;
        World.One<SkyLight>()?.Arrive();
    }

    protected override void OnStart() => PrepareAhead();

    /// <summary>Starts building the scenery of this stage, of the next one, and the tunnel.</summary>
    private void PrepareAhead()
    {
        Prepare(plan.Of(stage()));
        Prepare(Scenery.Tunnel);
        Prepare(plan.Of(stage() + 1));
    }

    /// <summary>Sends the meshes to the graphics card when they are built, so that showing them later costs no time.</summary>
    private static IEnumerator<Wait> Upload(Task<RoadsideLook>[] tasks)
    {
        foreach (Task<RoadsideLook> task in tasks)
        {
            yield return new WaitForTask(task);
            if (!task.IsCompletedSuccessfully)
            {
                Log.Error("A piece of roadside could not be built", task.Exception!);
                continue;
            }
            RoadsideLook look = task.Result;
            Renderer.Prepare(look.Ground);
            Renderer.Prepare(look.Near);
            Renderer.Prepare(look.Far);
            Renderer.Prepare(look.Lights);
            Renderer.Prepare(look.FarLights);
            Renderer.Prepare(look.Glow);
            foreach (RoadsideMover mover in look.Movers)
                Renderer.Prepare(mover.Mesh);
        }
    }
}
