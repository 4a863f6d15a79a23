using System.Collections;
using vantrel.cards;
using vantrel.commands;
using vantrel.context;
using vantrel.decks.select;
using vantrel.match.start;
using vantrel.navigation;
using vantrel.store.purchases;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.decks;
using vrk.core.matchmaking;

namespace vantrel.runs.crucible;

/// <summary>A run with a hero's deck, which grows.</summary>
public sealed class CrucibleMode(CrucibleEventState state) : EventModeData(state)
{
    /// <summary>It begins with the choice of a hero, as <see cref="CommonCommandsUtil"/> knows.</summary>
    public override Command? GetStartGameCommand(GameModes gameMode) => null;

    public override Command GetRequestNextGameCommand(SerializableDeck? deck) => state.State == EventState.EventStatus.Drafting
        ? new SelectCrucibleDraftChoice().ThenMaybe(new GoToEvents(GameModes.Crucible, wonMatch: false)).AsCommand()
        : new PlayCrucibleGame();

    public override Command ModeQuitCommand() => new ResignCrucible();

    protected override ErrorableRequest getClaimCommand() => new ClaimCrucibleRewards();

    protected override IHasRewards? answerOf(IFailable request) => request switch
    {
        ClaimCrucibleRewards claim => claim.Response,
        ResignCrucible resign => resign.Response,
        _ => null,
    };
}

/// <summary>Leads the player from the choice of a hero into the first match.</summary>
public sealed class CrucibleBuyinCommand : Command
{
    protected override IEnumerator execute()
    {
        var hero = new SelectCrucibleHero();
        yield return hero;

        if (hero.Status.Failed)
        {
            yield break;
        }

        var begin = new BeginCrucible(hero.SelectedHeroID!, hero.SelectedDifficulty!);
        yield return begin;

        if (begin.Status.Failed)
        {
            // Nobody waits for another choice there. At home they find the run that they may have already.
            if (VtrScenesUtil.IsStayingAt(VtrScenes.HeroSelect))
            {
                yield return new GoToLanding();
            }

            begin.TellFailure();
            yield break;
        }

        var relic = new SelectCrucibleDraftChoice();
        yield return relic;

        if (relic.Status.Succeeded)
        {
            CommandUtil.Execute(new GoToEvents(GameModes.Crucible, wonMatch: false));
        }
    }
}

public sealed class BeginCrucible(ArchetypeID selectedHeroID, string selectedDifficulty)
    : TransactionRequest<CrucibleModeStatus, CrucibleModeError>(TransactionType.JoinEvent)
{
    protected override void sendRequest() => Session.Write(new CrucibleModeStart(selectedHeroID, selectedDifficulty));

    protected override string getErrorMessage(CrucibleModeError message) => message.Msg?.DisplayText ?? "";
}

/// <summary>Gets the player what the crucible has brought.</summary>
public sealed class ClaimCrucibleRewards() : TransactionRequest<CrucibleModeOver, CrucibleModeError>(TransactionType.ClaimRewards)
{
    protected override void sendRequest() => Session.WriteSimpleMessage("CrucibleModeClaimRewards");

    protected override string getErrorMessage(CrucibleModeError message) => message.Msg?.DisplayText ?? "";
}

/// <summary>Gives up the crucible.</summary>
public sealed class ResignCrucible() : TransactionRequest<CrucibleModeOver, CrucibleModeError>(TransactionType.ClaimRewards)
{
    protected override void sendRequest() => Session.WriteSimpleMessage("CrucibleModeReset");

    protected override string getErrorMessage(CrucibleModeError message) => message.Msg?.DisplayText ?? "";
}

/// <summary>The next match of the crucible.</summary>
public sealed class PlayCrucibleGame : PlayRunGame
{
    protected override GameModes GameMode => GameModes.Crucible;

    protected override IFailable getMatchRequest(SelectDeck? selection) => new RequestCrucibleGame();
}

/// <summary>Asks for the match against whoever is next.</summary>
public sealed class RequestCrucibleGame : MatchRequest
{
    protected override IRequest GetRequest() => new CrucibleModePlayGame();

    protected override void extendMatchContext(DataComposition context) => context.Add(new GameMode { Mode = GameModes.Crucible });
}
