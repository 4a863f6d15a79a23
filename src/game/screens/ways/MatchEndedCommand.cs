using System.Collections;
using vantrel.campaigns;
using vantrel.campaigns.nights;
using vantrel.cards;
using vantrel.decks.formats;
using vantrel.decks.model;
using vantrel.leagues;
using vantrel.match.end;
using vantrel.match.observing;
using vantrel.match.start;
using vantrel.match.state;
using vantrel.navigation;
using vantrel.puzzles;
using vantrel.rewards;
using vantrel.runs;
using vantrel.social.challenges;
using vantrel.tournaments;
using vantrel.tournaments.live;

namespace vantrel.ways;

/// <summary>
/// Leads the player out of a match that is over. What they have to see first has a line in <see cref="steps"/>, and where they go on one in
/// <see cref="ways"/>.
/// </summary>
public sealed class MatchEndedCommand : InterruptableScreenFlowCommand
{
    /// <summary>By what the match was played for. What has no line leads to the home screen.</summary>
    private static readonly Dictionary<GameModes, Func<CurrentMatch, Command>> ways = new()
    {
        // All flavours have the same rules there, so only the last choice tells which it was.
        [GameModes.Casual] = static _ => new PlayVersusGame(GameModes.Casual, PregameDeckFormatUtil.GetDeckFormatIDFromPrefs()),
        [GameModes.Ranked] = static _ => new PlayVersusGame(GameModes.Ranked, DeckConstants.Default.DeckFormatID),
        [GameModes.Crucible] = static match => new GoToEvents(GameModes.Crucible, match.DidLocalPlayerWin()),
        [GameModes.Draft] = static match => new GoToEvents(GameModes.Draft, match.DidLocalPlayerWin()),
        [GameModes.Forge] = static match => new GoToEvents(GameModes.Forge, match.DidLocalPlayerWin()),
        [GameModes.Gauntlet] = static match => new GoToEvents(GameModes.Gauntlet, match.DidLocalPlayerWin()),
        [GameModes.Puzzle] = static match => new ReturnToPuzzles(match),
        [GameModes.Story] = static match => new ReturnToCampaign(match),
        [GameModes.ChapterBattle] = static _ => new ReturnToNights(),
        [GameModes.Event] = static match => match.TournamentID is { } id ? TournamentCommands.GoOnAfterMatch(id) : new GoToLanding(),
        [GameModes.Challenge] = static match => new ReturnToFriend(match.Player2AccountID),
        [GameModes.Expedition] = static _ => new PlayVersusGame(GameModes.Ranked, PregameDeckFormatUtil.ExpeditionDeckFormatID),
    };

    /// <summary>In seconds.</summary>
    private const float patience = 10;

    private readonly CurrentMatch match = Finder.FindOrThrow<CurrentMatch>();

    protected override IEnumerator innerExecute()
    {
        // Whoever is called to their next match is led there, and nowhere else meanwhile.
        if (CommandRegistry.IsRunning<EnterForcedStartGame>())
        {
            yield break;
        }

        match.Leave();
        yield return new WaitForAllEndOfGameMessages();

        foreach (var step in steps())
        {
            yield return step;

            if (step is IInterruptable { Interrupted: true })
            {
                yield break;
            }
        }

        var way = findWayOut();

        // Another match needs a board of its own.
        if (way is PlayRetryGame or PlayObserverGame)
        {
            yield return new SceneTransition(VtrScenes.Curtain);
        }

        CommandUtil.Execute(way);
    }

    /// <summary>
    /// One after the other, over the board. A step that has nothing to show ends at once; an interrupted one has led the player elsewhere, and
    /// ends all this.
    /// </summary>
    private IEnumerable<IEnumerator> steps()
    {
        yield return waitForCampaign();
        yield return new EndNight(match);
        yield return new PresentAnyPendingLeagueRankUpToPlayer();
        yield return new PresentAllPendingRewardsToPlayer();
    }

    /// <summary>What a campaign gives comes by itself, and may be late.</summary>
    private IEnumerator waitForCampaign() =>
        new While(() => match is { Mode: GameModes.Story, AdvancedCampaignNotification: null } && match.DidLocalPlayerWin()).InterruptAfter(patience);

    private Command findWayOut() => match switch
    {
        { IsObserving: true, AccountToObservePostGame: { } next } => new PlayObserverGame(next),
        { IsObserving: true } => new GoToLanding(),
        { RetryOnExit: true, RetryCommand: { } retry } => new PlayRetryGame(retry),

        // Whoever is being guided tries again at once.
        { Settings.ShowTutorialHangers: true, Resigned: false, RetryCommand: { } retry } when !match.DidLocalPlayerWin() =>
            new PlayRetryGame(retry),
        { Mode: GameModes.Puzzle, Resigned: false, RetryCommand: { } retry } when !match.DidLocalPlayerWin() =>
            new PlayRetryGame(retry),
        _ => ways.TryGetValue(match.Mode, out var way) ? way(match) : new GoToLanding(),
    };
}
