using vantrel.cards;
using vantrel.decks.formats;
using vantrel.decks.select;
using vantrel.matchmaking;
using vrk.core.decks;

namespace vantrel.match.start;

/// <summary>A match against another player, with a deck of one's own.</summary>
/// <param name="mode">Ranked, or casual for one that counts for nothing.</param>
/// <param name="deckFormatID">The format of the decks that the player is shown first.</param>
public sealed class PlayVersusGame(GameModes mode, DeckFormatID? deckFormatID)
    : PlayGameCommand(isBack => new SelectDeck(mode, deckFormatID, isBack))
{
    protected override GameModes GameMode => mode;

    protected override IFailable getMatchRequest(SelectDeck? selection) => new RequestMatch(
        selection!.GetSerializedDeck()!,
        findQueue(PregameDeckFormatUtil.GetDeckFormatNameFromPrefs()),
        mode,
        mode == GameModes.Casual ? new Dictionary<string, string> { ["practice"] = "true" } : null);

    private QueueName findQueue(string flavor)
    {
        var formats = Finder.TryFind(out DeckValidationProvider? provider) ? provider.GetGameModeFormatInfo(mode.ToString()) : null;
        return formats?.Where(format => format.FlavorName == flavor).Select(static format => (QueueName?)format.QueueName).FirstOrDefault()
            ?? (flavor == DeckFormatData.EXPEDITION_FLAVOR ? QueueName.VantrelOneVsOneExpedition : QueueName.VantrelOneVsOne);
    }
}
