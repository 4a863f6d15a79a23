/*
 * Wraps a request that already exists in a RequestRetryMatch and has PlayGameCommand carry it out,
 * without using a deck and without letting the player cancel.
 */
using vantrel.cards;
using vantrel.decks.select;
using vantrel.match.state;
using vantrel.navigation;
using vrk.core.matchmaking;

namespace vantrel.match.start;

/// <summary>Leads the player into the same match once more, at once.</summary>
/// <inheritdoc cref="RequestRetryMatch"/>
public sealed class PlayRetryGame(IRequest requestMatch) : PlayGameCommand(loadMatchQueue: false)
{
    protected override GameModes GameMode => GameModes.None;

    protected override bool CancelAllowed => false;

    protected override VtrScenes CancelScene => VtrScenes.Landing;

    /// <summary>
    /// Goes by the mode of the current match, so a CurrentMatch has to exist when this is read.
    /// </summary>
    protected override bool IsClosed => ScreenFeature.IsClosed(Finder.FindOrThrow<CurrentMatch>().Mode);

    protected override IFailable getMatchRequest(SelectDeck? selection) => new RequestRetryMatch(requestMatch);
}
