using vantrel.cards;
using vantrel.decks.formats;
using vantrel.decks.model;
using vantrel.match.start;
using vantrel.matchmaking;

namespace vantrel.landing;

/// <summary>Leads the player into the matches of one queue, with a deck of its format.</summary>
public sealed class JoinQueue : Component
{
    [Authored]
    private GameModes mode = GameModes.Demo;

    [Authored]
    private QueueName queueName;

    public void Join() => CommandUtil.Execute(new PlayVersusGame(
        mode, Finder.FindOrThrow<DeckValidationProvider>().GetQueueDeckFormatID(queueName.ToString()) ?? DeckConstants.Default.DeckFormatID));
}
