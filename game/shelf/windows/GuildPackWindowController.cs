/*
 * Builds the window of an offer whose one prize is an amount of guild points, the first number of
 * its data. Both overrides read data, so it must be set before they run.
 */
using System.Collections.Generic;
using Engine;

/// <summary>The offer of guild points.</summary>
public sealed class GuildPackWindowController : StarterPackWindowController
{
    public static GuildPackWindowController Build(Transform parent) => MakeWindow<GuildPackWindowController>(parent, PrizeTile.Height);

    protected override void SetBonuses()
    {
        List<ShownPrize> prizes = [ShownPrize.Of(UnitType.Guild, data!.Whole(0))];
        scene.Show(-1, prizes);
        PrizeTile.Spread(content, prizes, 0f);
    }

    protected override void SetTitle() => SetTitle(data!.name, "prize_guild");
}
