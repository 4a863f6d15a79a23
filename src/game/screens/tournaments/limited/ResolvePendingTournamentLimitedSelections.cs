/*
 * Takes a run's pending choices in the order given. For each one, make picks the command that fits
 * the round's format, execute runs it so that the player can choose, then sends the chosen
 * identifier to the tournament and waits for the answer before going on to the next. Each early
 * way out leaves SelectionsComplete false, so it has to be read after the command has run. Choices
 * accepted before such a stop have already gone to the server.
 */
using System.Collections;
using vantrel.cards;
using vantrel.context;
using vantrel.decks.select;
using vantrel.navigation;
using vantrel.tournaments.heroes;
using vantrel.tournaments.messages;
using vantrel.tournaments.records;
using vrk.core.archetypes;
using vrk.core.decks;
using vrk.core.ids;

namespace vantrel.tournaments.limited;

/// <summary>Has the player make the choices that a run waits for, one after the other, and tells the server.</summary>
public sealed class ResolvePendingTournamentLimitedSelections(IEnumerable<TournamentV2SelectionPending> selections) : Command
{
    /// <summary>
    /// Copied when the command is created, so a lazy sequence, or one that changes later, can't
    /// alter the loop while it waits for the player.
    /// </summary>
    private readonly TournamentV2SelectionPending[] selections = [.. selections];

    /// <summary>Whether all are made, and the server has taken them.</summary>
    public bool SelectionsComplete { get; private set; }

    protected override IEnumerator execute()
    {
        foreach (var pending in selections)
        {
            if (make(pending) is not { } selection)
            {
                Log.Error($"Nobody can choose for a round of the kind {pending.RoundType}.");
                yield break;
            }

            yield return selection;
            // Asks for the three kinds of identifier in turn, and the first that isn't null wins.
            // A command added to make has to implement IIDSelection, or these casts throw.
            var chosen = ((IIDSelection)selection).GetSelected<ArchetypeID>() as TypedID
                ?? ((IIDSelection)selection).GetSelected<DeckID>() as TypedID ?? ((IIDSelection)selection).GetSelected<VantrelUpgradeID>();

            // Without a choice nothing is sent, and the remaining ones aren't asked either.
            if (chosen is null)
            {
                yield break;
            }

            // An answer counts only if tournament, player, round and interval all match, so the
            // acceptance of another interval of the same round doesn't end this wait.
            var request = new AskTournament<TournamentV2SelectionAccepted>(
                pending.TournamentID!,
                new SelectedSealedForTournamentV2(pending.TournamentID!, pending.PlayerID!, pending.RoundID, pending.IntervalID, new WrappedID((Guid)chosen)),
                answer => Equals(answer.TournamentID, pending.TournamentID) && Equals(answer.Player?.PlayerID, pending.PlayerID)
                    && Equals(answer.RoundID, pending.RoundID) && Equals(answer.IntervalID, pending.IntervalID));
            yield return request;

            // The tournament has ended meanwhile, and nothing on this screen leads on any more.
            if (request.SuccessResponse is null)
            {
                yield return new SceneTransition(VtrScenes.TournamentSelect);
                yield break;
            }
        }

        // An empty list gets here at once, so having nothing to choose counts as complete.
        SelectionsComplete = true;
    }

    /// <summary>
    /// Null stands for a format without a command here, and also for a hero round whose entry or
    /// selected hero isn't found. Then execute logs the format and stops.
    /// </summary>
    private static Command? make(TournamentV2SelectionPending pending) => pending.RoundType switch
    {
        TournamentV2RoundFormats.AsyncSelectedSealedProduct =>
            new SelectSealedProducts(Array.ConvertAll(pending.Selections, static id => new ArchetypeID((Guid)id))),
        TournamentV2RoundFormats.AsyncSelectedSealedDeck =>
            new SelectDeck(GameModes.Event, deckFormatID: null, cancelled: false, Array.ConvertAll(pending.Selections, static id => new DeckID((Guid)id))),
        TournamentV2RoundFormats.Hero when TournamentsV2Provider.Find().GetEntry(pending.PlayerID!) is { } player
            && HeroLeagueUtils.GetSelectedHero(player) is { } hero =>
            new SelectTournamentHeroUpgrade(
                hero, HeroLeagueUtils.GetHeroUpgrades(player), pending.Selections.Select(static id => new VantrelUpgradeID((Guid)id))),
        _ => null,
    };
}
