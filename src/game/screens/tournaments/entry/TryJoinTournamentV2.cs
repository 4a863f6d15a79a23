using System.Collections;
using vantrel.cards;
using vantrel.context;
using vantrel.decks.formats;
using vantrel.decks.select;
using vantrel.login.account;
using vantrel.navigation;
using vantrel.profile;
using vantrel.prompts;
using vantrel.store.wallet;
using vantrel.tournaments.data;
using vantrel.tournaments.heroes;
using vantrel.tournaments.live;
using vantrel.tournaments.records;
using vrk.core.account;
using vrk.core.errors;
using vrk.core.ids;

namespace vantrel.tournaments.entry;

/// <summary>
/// Has the player choose what they need for a tournament, such as a deck, enters them and leads them there. It ends when they go elsewhere. If the
/// server refuses them, they read why, and choose again if that was about what they chose.
/// </summary>
public sealed class TryJoinTournamentV2(TournamentID tournamentID, DataComposition tournamentData, CurrencyTypes? currencyToUse, string? alternativeEntryMethod)
    : InterruptableScreenFlowCommand, IFailable
{
    private static readonly HashSet<VtrScenes> contextScenes =
    [
        VtrScenes.Tournaments, VtrScenes.TournamentSelect, VtrScenes.GameDeckSelect, VtrScenes.DeckBuilder, VtrScenes.AvatarChoice, VtrScenes.Curtain,
        VtrScenes.TotemSelect, VtrScenes.DynamicContentScene, VtrScenes.Draft, VtrScenes.CardSelect, VtrScenes.PackOpening, VtrScenes.Rewards,
    ];

    private readonly string name = VantrelTournamentUtil.GetInternalTournamentName(tournamentID);
    private DataComposition? context;

    /// <summary>Whatever has kept the player out, they have read it by then.</summary>
    public ErrorInfo Status => ErrorInfo.NONE;

    /// <summary>Whether the player has gone to a screen that has nothing to do with a tournament, or chooses a deck against a friend.</summary>
    public static bool IsElsewhere(VtrScenes scene, IReadOnlySet<VtrScenes> scenes) => !scenes.Contains(scene)
        || (scene == VtrScenes.GameDeckSelect
            && ContextObjectUtil.GetContextObjectByComponent<DeckFormatData>(BaseSelectDeck.ContextName)?.GameMode == GameModes.Challenge);

    protected override IEnumerator innerExecute()
    {
        var (account, buyIn) = (AccountProvider.Find().Account, tournamentData.GetOne<TournamentBuyInData>());

        if (buyIn.RequireRegistration && account.IsNonVrkAccount())
        {
            yield return new ShowCreateAccountPrompt();

            if (account.IsNonVrkAccount())
            {
                yield break;
            }
        }

        if (buyIn.RequireRegistration && !account.IsEmailVerified())
        {
            var question = new BinaryPrompt("tournaments.account.email.verify.nag", "prompt.generic.cancel", "account.email.resend.button");
            yield return new DisplayVantrelPrompt(VantrelModalScope.Application, question);

            if (question.Result)
            {
                yield return new ResendVerifyEmailCommand(account.AccountID);
            }

            if (!account.IsEmailVerified())
            {
                yield break;
            }
        }

        Engine.Current.Scenes.CurrentChanged += follow;

        try
        {
            while (true)
            {
                var selections = new List<IIDSelection>();
                yield return select(buyIn, selections);

                if (selections.Exists(static one => !one.SelectionComplete))
                {
                    yield break;
                }

                var status = buyIn.CheckPrice(tournamentID, currencyToUse, alternativeEntryMethod);

                if (status.Succeeded)
                {
                    var join = new JoinV2Tournament(tournamentID, currencyToUse, alternativeEntryMethod, selections);
                    yield return join.WithSpinnerWithoutMessage(VantrelModalScope.Session, waitForDisplayed: true);
                    status = join.Status;
                }

                if (status.Succeeded)
                {
                    break;
                }

                var telling = new TellWhyRefused(status, hasChosen: selections.Count > 0, NextCup.Find(tournamentID, name)?.Start);
                yield return telling;

                if (!telling.CanChooseAgain)
                {
                    yield break;
                }
            }
        }
        finally
        {
            Engine.Current.Scenes.CurrentChanged -= follow;
            ContextObjectUtil.CleanupContextObject(TournamentContext.ContextName, context);
        }

        // The draft of such a round comes by itself.
        if (TournamentsV2Provider.Find().GetActiveTournamentRound(tournamentID)?.RoundFormat != TournamentV2RoundFormats.AsyncDraft)
        {
            CommandUtil.Execute(TournamentCommands.GetEnterTournamentCommand(tournamentID));
        }
    }

    /// <summary>A hero where there are any, and a deck for each format, one after the other, until the player goes back.</summary>
    private IEnumerator select(TournamentBuyInData buyIn, List<IIDSelection> selections)
    {
        if (buyIn.RequiredDeckFormats.Count > 0 || buyIn.RequireArchetypeSelection)
        {
            context = TournamentContexts.CreateForEntry(tournamentID, buyIn, currencyToUse, alternativeEntryMethod);
        }

        if (buyIn.RequireArchetypeSelection)
        {
            var hero = new SelectHeroCommand(buyIn.ValidArchetypeChoices);
            selections.Add(hero);
            yield return hero;

            if (!hero.SelectionComplete)
            {
                yield break;
            }
        }

        foreach (var format in buyIn.RequiredDeckFormats)
        {
            var selection = new SelectDeck(GameModes.Event, format, cancelled: false);
            selections.Add(selection);
            yield return selection;

            if (!selection.SelectionComplete)
            {
                yield break;
            }
        }
    }

    private void follow(Scene before, Scene now)
    {
        if (IsElsewhere(VtrScenesUtil.GetVtrSceneBySceneName(now.Name), contextScenes))
        {
            Interrupt();
        }
    }
}
