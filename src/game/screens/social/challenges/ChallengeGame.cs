using System.Collections;
using vantrel.cards;
using vantrel.decks.select;
using vantrel.match.start;
using vantrel.navigation;
using vantrel.prompts;
using vrk.core.account;

namespace vantrel.social.challenges;

/// <summary>The way into a match between friends. Each chooses a deck, unless there is no match any more while they do.</summary>
public abstract class ChallengeGame : PlayGameCommand
{
    private InterruptableCommand? choosing;

    protected override GameModes GameMode => GameModes.Challenge;

    protected override VtrScenes CancelScene => VtrScenes.Landing;

    protected abstract AccountID opponentID { get; }

    /// <summary>What the player reads whose choice was for nothing.</summary>
    protected abstract string interruption { get; }

    protected override IEnumerator handleDeckSelection(Action<SelectDeck?> choose, bool cancelled)
    {
        var selection = new SelectDeck(GameModes.Challenge, deckFormatID: null, cancelled)
        {
            Opponent = Finder.FindOrThrow<IVantrelSocialProvider>().GetFriendByAccountID(opponentID)?.Screenname,
        };
        choosing = selection.WithInterrupt();
        listen();

        try
        {
            yield return choosing;
        }
        finally
        {
            endListening();
        }

        if (choosing.Interrupted)
        {
            CommandUtil.Execute(tellAndGoHome());
        }
        else if (!selection.DeckSelected && SessionProvider.Find().Initialized)
        {
            decline();
        }

        choose(selection);
    }

    /// <summary>Calls <see cref="interrupt"/> when there is no match any more.</summary>
    protected abstract void listen();

    protected abstract void endListening();

    protected void interrupt() => choosing?.Interrupt();

    /// <summary>The player has gone elsewhere instead of choosing a deck. Who signs out tells nobody.</summary>
    protected virtual void decline()
    {
    }

    protected static DisplayVantrelPrompt tell(string key) => new(VantrelModalScope.Session, new OkPrompt(key));

    private IEnumerator tellAndGoHome()
    {
        yield return tell(interruption);

        // Whoever changes a deck would lose what they have done.
        if (VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.DeckBuilder)
        {
            yield return new SceneTransition(VtrScenes.Landing);
        }
    }
}
