/*
 * Plays a demo match against the server and checks that a state kept up to date by messages equals
 * one received afresh. The listener, take, feeds states and changes into match and stores the
 * pending choice in offer. The test waits for an offer, answers it through decline, and after
 * several rounds reconnects to the same game. It then compares a sorted text description of both
 * copies.
 */
using vantrel.cards.archetypes;
using vantrel.match.state;
using vrk.core.account;
using vrk.core.match;
using vrk.core.match.messages;
using vrk.core.match.selection.messages;

namespace vantrel.match.tests.state;

/// <summary>A real match, by what the server tells of it.</summary>
public sealed class LogicalMatchTests : IDisposable
{
    private readonly SignedInGame game = new();
    /// <summary>
    /// Null until the first state arrives. Setting it to null again makes take build a new copy at
    /// the next state.
    /// </summary>
    private SelectionTimeline match = null!;
    private SelectionMessage? offer;
    private SerializedGameState? lastState;

    public void Dispose() => game.Dispose();

    /// <summary>Whoever has followed a match from its beginning knows as much as one who comes anew.</summary>
    [Fact]
    public void Copy_StaysInStepWithTheServer()
    {
        var session = SessionProvider.Find();
        // Listening starts before the match is requested, so that its first state is not missed.
        session.AddListener<SequenceMessage>(take);
        session.Write(SessionProvider.GenerateSimpleMessage("VantrelRequestSinglePlayerDemoMatch"));

        // Into the second turn. Those who play nothing soon have to discard.
        for (var choice = 0; choice < 4; choice++)
        {
            game.WaitForThreads(() => offer is not null);
            decline(session);
        }

        game.WaitForThreads(() => offer is not null);
        // The old copy is put aside and receives no further messages. It is compared while the
        // server waits for an answer, so both copies stand at the same point.
        var followed = match;
        (match, offer) = (null!, null);
        session.Write(new Dictionary<string, object?>
        {
            ["name"] = "ReconnectToGame", ["value"] = new Dictionary<string, object?> { ["gameID"] = lastState!.GameID!.ToString() },
        });
        game.WaitForThreads(() => match is { Initialized: true } && offer is not null);

        // Guards against two empty copies passing as equal.
        Assert.InRange(followed.Entities!.All.Count, 40, 1000);
        Assert.Equal(followed.ActivePlayer, match.ActivePlayer);
        Assert.Equal(followed.CurrentPhase, match.CurrentPhase);
        Assert.Equal(describe(match), describe(followed));
        Assert.Same(followed.Entities.Player1.Hand!.Parent, followed.Entities.Player1.Player);

        // A later state brings the same objects up to date.
        var hand = match.Entities!.Player1.Hand;
        match.Initialize(lastState!);
        Assert.Same(hand, match.Entities.Player1.Hand);
        Assert.Equal(describe(followed), describe(match));
    }

    /// <summary>All that the player knows. Things have other identifiers for everybody who comes.</summary>
    private static IEnumerable<string> describe(SelectionTimeline match) => match.Entities!.All.Values
        .Where(static entity => entity.Introduced)
        .Select(static entity => $"{nameOf(entity)} in {nameOf(entity.Parent)} of {entity.OwningPlayerID}: {string.Join(", ", numbersOf(entity))}")
        .Order();

    /// <summary>
    /// Uses the identifier of the text, not its translation. Null for a missing entity or one
    /// without a name.
    /// </summary>
    private static string? nameOf(EntityComponent? entity) => entity?.GetAttribute(VantrelAttributes.Name).Value?.ID;

    /// <summary>
    /// Zeros are left out, so an attribute set to 0 equals one that was never sent. Sorting by name
    /// removes differences in order of arrival.
    /// </summary>
    private static IEnumerable<string> numbersOf(EntityComponent entity) => entity
        .Where(static attribute => attribute.ObjectValue is int and not 0)
        .OrderBy(static attribute => attribute.Name)
        .Select(static attribute => $"{attribute.Name} {attribute.ObjectValue}");

    private void decline(SessionProvider session)
    {
        // The type of the offer decides the reply. In the last case the answer is null and its key
        // is left out of the message altogether.
        var (name, key, answer) = offer switch
        {
            MulliganChoiceRequired => ("GameMulliganChoice", "mulligan", (object)false),
            MultipleSelectionWithTargetsRequired => ("MultipleSelectionWithTargets", "selection", new Dictionary<string, object?>()),
            _ => ("SelectionWithTargetsAndActions", "selection", null),
        };
        var value = new Dictionary<string, object?> { ["gameID"] = lastState!.GameID!.ToString(), ["counter"] = offer!.Counter };

        if (answer is not null)
        {
            value[key] = answer;
        }

        // Cleared before writing, because the reply can bring the next offer; clearing afterwards
        // could erase it and leave the test waiting.
        offer = null;
        session.Write(new Dictionary<string, object?> { ["name"] = name, ["value"] = value });
    }

    private void take(SequenceMessage message)
    {
        switch (message.Msg)
        {
            case SerializedGameState state:
                lastState = state;
                // An existing match is kept, so a later state updates the same objects instead of
                // replacing them.
                match ??= new SelectionTimeline(state.GameID!, AccountProvider.Find().Account.AccountID);
                match.Initialize(state);
                break;
            case SelectionMessage choice: offer = choice; break;
            // Matches anything but null, so a sequence message without content is ignored.
            case { } other: match.Apply(other); break;
        }
    }
}
