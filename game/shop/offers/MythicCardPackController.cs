/*
 * Makes an offer window one prize tile high, titled with the text id from the pack itself.
 */
using Engine;

/// <summary>The offer of a mythic card.</summary>
public sealed class MythicCardPackController : StarterPackWindowController
{
    public static MythicCardPackController Build(Transform parent) => MakeWindow<MythicCardPackController>(parent, PrizeTile.Height);

    protected override void SetTitle() => SetTitle(data!.name, "pack_mythic_title");
}
