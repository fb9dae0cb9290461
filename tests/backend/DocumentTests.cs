/*
 * Asks the service for the "RemoteConfig" document at several set dates and checks which event and
 * whether the Christmas pack it contains. No login comes first, so the requests carry no session.
 */
using System;
using System.Text.Json.Nodes;
using System.Threading.Tasks;
using Xunit;

namespace Backend.Tests;

[Collection(Databases.Name)]
public sealed class DocumentTests(PostgresServer postgres)
{
    [Theory]
    // 19.5 days after noon (UTC) of an event's first day, the next event replaces it in the document.
    [InlineData("2026-12-21T12:00:00Z", "21122026", true)]
    [InlineData("2027-01-09T23:59:59Z", "21122026", false)]
    [InlineData("2027-01-10T00:00:00Z", "11012027", false)]
    [InlineData("2027-01-06T23:00:00Z", "21122026", true)]
    [InlineData("2025-06-01T00:00:00Z", "19012026", false)]
    public async Task TheConfigurationHasTheEventAndTheChristmasPackOfItsDate(string date, string start, bool isChristmas)
    {
        using World world = new(Store.Sqlite, postgres);
        world.Clock.Set(DateTimeOffset.Parse(date, null));
        // The answer's data is a string that itself holds JSON, so it's parsed a second time.
        JsonNode config = JsonNode.Parse((string)(await new Device(world, "").Data("document", new JsonObject { ["name"] = "RemoteConfig" }))!)!;
        Assert.Equal(start, (string)config["LiveOpsConfig"]!["startDate"]!);
        Assert.Equal(isChristmas, config["ChristmasPackActive"] != null);
        Assert.True((bool)config["tapRewardsOn"]!);
        // A name with a path in it is refused as a wrong parameter instead of being looked up.
        Assert.Equal(Refusal.InvalidParameters, await new Device(world, "").Refused("document", new JsonObject { ["name"] = "../service/events" }));
    }
}
