using System.Collections;
using vantrel.match.guidance.triggers;
using vrk.core.ids;

namespace vantrel.match.guidance;

/// <summary>
/// Guides the player through a match as the server's script says: does what it wants done, at once or each time that the player does
/// something, which it can hold back. Nothing of this goes back to the server.
/// </summary>
public sealed class ClientEventResponder : Component
{
    private readonly OrderedDictionary<ClientEventResponseID, ClientEventResponse> responses = [];

    /// <summary>Whoever lets the player do something asks first, step by step, and then whether it was denied. Without a script that takes no time.</summary>
    public static IEnumerator Ask(ClientTrigger trigger) =>
        Finder.TryFind(out ClientEventResponder? responder) ? responder.SignalTrigger(trigger) : Enumerable.Empty<object?>().GetEnumerator();

    /// <summary>Tells of what has happened already.</summary>
    public static void Tell(ClientTrigger trigger)
    {
        if (Finder.TryFind(out ClientEventResponder? responder) && responder.responses.Count > 0)
        {
            CommandUtil.Execute(responder.SignalTrigger(trigger));
        }
    }

    public void InstallResponse(ClientEventResponse response)
    {
        if (!responses.TryAdd(response.Handle!, response))
        {
            Log.Warning($"Response already exists: {response.Handle}");
        }
    }

    /// <summary>What it has begun goes on.</summary>
    public void UninstallResponse(ClientEventResponseID handle) => responses.Remove(handle);

    /// <summary>Runs all that answers to what the player does, each to its end.</summary>
    public IEnumerator SignalTrigger(ClientTrigger trigger)
    {
        if (responses.Count == 0)
        {
            yield break;
        }

        // Some of them install and remove responses.
        var actions = responses.Values.Where(response => trigger.Matches(response.Event)).SelectMany(static response => response.Actions).ToArray();

        foreach (var action in actions)
        {
            yield return ClientActionFactory.Create(trigger, action);
        }
    }
}
