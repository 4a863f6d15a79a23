/*
 * Tests the scenario tree that a client keeps from server messages. A fake session delivers first
 * the full list and then differences, and the service links scenarios to their parents by ID. The
 * order is fixed: the session connects, the request goes out, and the differences build on the
 * list received before them.
 */
using vrk.core.ids;
using vrk.core.testing;
using vrk.core.progression;
using vrk.core.protobuf;
using vrk.protocol.progression;
using vrk.testing;
using AllScenarios = vrk.core.progression.AllScenarios;

namespace vrk.core.tests.progression;

public sealed class ScenariosTests
{
    /// <summary>The tree follows what the server says of it, also where that is about scenarios that come later.</summary>
    [Fact]
    public void Tree_FollowsTheServer()
    {
        using var game = new HeadlessGame();
        var session = game.AddService<FakeSession>();
        var scenarios = game.AddService<Scenarios>();
        game.RunFrame();
        session.Connect();
        scenarios.Request();

        // Scenario 1 names 2 and 3 as children, but only 2 is sent along. The tree therefore shows
        // one child until 3 becomes known.
        var (root, first) = (make(1, 2, 3), make(2));
        session.Receive(new AllScenarios { ProtoMessage = all(root, first) });
        Assert.Equal([id(2)], Assert.Single(scenarios.Roots).Children.Select(static child => child.ScenarioID));
        Assert.True(scenarios.All[id(2)].Available);

        // Scenario 3 comes without any word of its parent and still lands below 1, which named it
        // in the first message. ID 9 belongs to no known scenario and is passed over without
        // stopping the rest.
        session.Receive(new ScenarioDiff { Visible = [new SerializableScenario { ScenarioID = id(3) }], Completed = [id(2), id(9)], Unavailable = [id(2)] });
        Assert.Equal([id(2), id(3)], scenarios.Roots[0].Children.Select(static child => child.ScenarioID));
        Assert.Equal((true, false), (scenarios.All[id(2)].Completed, scenarios.All[id(2)].Available));

        // Once the root is invisible, its children don't move up to take its place.
        session.Receive(new ScenarioDiff { Invisible = [id(1)] });
        Assert.Empty(scenarios.Roots);
    }

    private static vrk.protocol.progression.AllScenarios all(Scenario root, Scenario available)
    {
        var message = new vrk.protocol.progression.AllScenarios();
        message.roots.Add(root);
        message.available.Add(available);
        return message;
    }

    private static Scenario make(int number, params int[] children)
    {
        var scenario = new Scenario { scenarioID = ((Guid)id(number)).ToProtoGuid() };
        scenario.children.AddRange(children.Select(static child => ((Guid)id(child)).ToProtoGuid()));
        return scenario;
    }

    /// <summary>
    /// The number fills only the first part of the Guid, so equal numbers give equal IDs and
    /// different numbers different ones, in the messages as in the asserts.
    /// </summary>
    private static ScenarioID id(int number) => new(new Guid(number, 0, 0, new byte[8]));
}
