using System.Collections;
using vantrel.context;
using vantrel.navigation;
using vantrel.tournaments.list;
using vrk.core.ids;

namespace vantrel.tournaments.entry;

/// <summary>
/// Tells all screens of a tournament which one it is, for as long as the player stays on them. When its next round begins meanwhile, it leads them
/// there, unless they play.
/// </summary>
public sealed class CreateTournamentContext(TournamentID tournamentID, TournamentEntryID? entryID, TournamentRoundID? roundID) : InterruptableScreenFlowCommand
{
    private static readonly HashSet<VtrScenes> contextScenes =
        [VtrScenes.Tournaments, VtrScenes.GameDeckSelect, VtrScenes.DeckBuilder, VtrScenes.Draft, VtrScenes.CardSelect];

    private VtrScenes temporaryScene = VtrScenes.NONE;

    public TournamentID TournamentID => tournamentID;

    public TournamentRoundID? RoundID => roundID;

    /// <summary>Takes the place of the run in which the player was before.</summary>
    public static CreateTournamentContext Begin(TournamentID tournamentID, TournamentEntryID? entryID, TournamentRoundID? roundID)
    {
        foreach (var earlier in CommandRegistry.GetRunningCommands().OfType<CreateTournamentContext>().ToArray())
        {
            earlier.Interrupt();
        }

        // Whoever is in one comes back to what matters most.
        if (entryID is not null)
        {
            InstantiateTournamentItems.Consider(null);
        }

        var context = new CreateTournamentContext(tournamentID, entryID, roundID);
        CommandUtil.Execute(context);
        return context;
    }

    /// <summary>Lets the player go to one more screen, once.</summary>
    public void AddTemporaryScene(VtrScenes scene) => temporaryScene = scene;

    protected override IEnumerator innerExecute()
    {
        var context = TournamentContexts.Create(tournamentID, entryID, roundID);
        Engine.Current.Scenes.CurrentChanged += follow;

        try
        {
            var (displayed, claims) = (findRound(), int.MaxValue);

            while (true)
            {
                yield return null;

                // A league has brought new packs, or there is something to learn for a hero.
                var provider = TournamentsV2Provider.Find();
                var owed = entryID is null
                    ? 0
                    : provider.GetUnclaimedLeagueIntervalRewards(entryID).Count + provider.GetPendingLimitedSelections(entryID).Count;

                // What comes while the player builds their deck waits until they are back.
                if (owed <= claims)
                {
                    claims = owed;
                }
                else if (VtrScenesUtil.IsStayingAt(VtrScenes.Tournaments))
                {
                    claims = owed;
                    CommandUtil.Execute(new EnterV2Tournament(tournamentID, delayCurrentEntrySet: false));
                }

                // Until everything was told anew there are no rounds.
                if (findRound() is { } round && !round.Equals(displayed))
                {
                    if (displayed is not null && VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.Playmat)
                    {
                        CommandUtil.Execute(new EndorseSceneTransition().ThenMaybe(new EnterV2Tournament(tournamentID, delayCurrentEntrySet: false)));
                    }

                    displayed = round;
                }
            }
        }
        finally
        {
            Engine.Current.Scenes.CurrentChanged -= follow;
            ContextObjectUtil.CleanupContextObject(TournamentContext.ContextName, context);
        }
    }

    private TournamentRoundID? findRound() =>
        VantrelTournamentTimeUtil.GetRoundToDisplay(TournamentsV2Provider.Find().GetTournamentDefinition(tournamentID))?.RoundID;

    private void follow(Scene before, Scene now)
    {
        var scene = VtrScenesUtil.GetVtrSceneBySceneName(now.Name);

        if (scene == temporaryScene)
        {
            temporaryScene = VtrScenes.NONE;
        }
        else if (!VtrScenesUtil.ComesWithMatches(scene) && TryJoinTournamentV2.IsElsewhere(scene, contextScenes))
        {
            Interrupt();
        }
    }
}
