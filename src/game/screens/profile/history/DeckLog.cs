using vantrel.ui.values;
using System.Collections;
using vantrel.cards.data;
using vantrel.collection;
using vantrel.data;
using vantrel.decks.model;
using vantrel.notices;
using vantrel.prompts;
using vrk.core.archetypes;
using vrk.core.data;
using vrk.core.ui.lists;
using vrk.core.zarnServer;

namespace vantrel.profile.history;

/// <summary>Opens the deck of the match that the player selects, and closes it when they select none.</summary>
public sealed class DeckLog : Component
{
    /// <summary>How long the server may take, in seconds.</summary>
    private const float patience = 60;

    /// <summary>That of the matches.</summary>
    [Authored]
    private SubscriptionProvider historyListProvider = null!;

    /// <summary>Gets the deck's name and picture.</summary>
    [Authored]
    private SubscriptionProvider deckLogProvider = null!;

    /// <summary>Shows the cards, and a line above those of each kind.</summary>
    [Authored]
    private ScrollGrid cards = null!;

    [Authored]
    private SceneEvent onOpened = new();

    [Authored]
    private SceneEvent onClosed = new();

    /// <summary>Whether the server hasn't answered yet.</summary>
    [Authored]
    private SceneEvent<bool> onWaiting = new();

    private ulong seen;
    private DataComposition? shown;
    private StepTask? loading;
    private AsyncGetDetailedGameHistory? request;

    private SelectedData? selection => historyListProvider.Data?.TryGetOne<SelectedData>();

    /// <summary>For the arrow back, and a press on the open match.</summary>
    public void Event_DismissDeckLog() => selection?.Selected = null;

    protected override void OnFrame()
    {
        if (selection is not { } choice || choice.Version == seen)
        {
            return;
        }

        seen = choice.Version;

        if (choice.Selected == shown)
        {
            return;
        }

        stop();
        shown = choice.Selected;
        (shown is null ? onClosed : onOpened).Invoke();

        if (shown is not null)
        {
            loading = StartTask(load(shown.GetOne<MatchHistoryData>()));
        }
    }

    /// <summary>Whoever comes back to a match whose deck hadn't come yet asks for it anew.</summary>
    protected override void OnDisabled()
    {
        if (request is not null)
        {
            stop();
            (shown, seen) = (null, 0);
        }
    }

    protected override void OnDestroyed() => stop();

    private static IEnumerable<DataComposition> listCards(DetailedGameHistory history)
    {
        foreach (var section in history.Sections)
        {
            ArchetypeComponent[] known = [.. section.Cards.Select(static id => Archetypes.Find().TryGetArchetype(id, out var card) ? card : null)
                .OfType<ArchetypeComponent>()];
            yield return new DataComposition(new BasicName(section.Header?.DisplayText), new BasicImage(section.HeaderImage), new BasicQuantity(known.Length));
            var stacks = new ArchetypeStacks(ArchetypeSourceData.Sources.GameHistory, combinePremiums: true);
            stacks.AddAllCounts(known.GroupBy(static card => card.ArchetypeID).ToDictionary(static same => same.Key, static same => same.Count()));

            foreach (var stack in stacks.Stacks)
            {
                yield return stack.Composition!;
            }
        }
    }

    private void stop()
    {
        loading?.Stop();
        request?.Interrupted();
        (loading, request) = (null, null);
        onWaiting.Invoke(false);
    }

    private IEnumerator load(MatchHistoryData match)
    {
        cards.Model = new VersionedList<DataComposition>();
        deckLogProvider.Data = new DataComposition(new BasicImage(match.PlayerDeckImage), new BasicName(match.PlayerDeckName), match.Clone());
        onWaiting.Invoke(true);
        var asked = request = new AsyncGetDetailedGameHistory(match.GameID!);
        asked.Request();
        yield return new While(() => !asked.Initialized && asked.HistoryErrorMessage is null && !asked.WasInterrupted).InterruptAfter(patience);
        request = null;
        onWaiting.Invoke(false);

        if (asked.GameHistory is { } history)
        {
            var items = new VersionedList<DataComposition>();
            items.Set(listCards(history));
            cards.Model = items;
            cards.ScrollToTop();
        }
        else
        {
            if (asked.HistoryErrorMessage is { } problem)
            {
                yield return new DisplayVantrelPrompt(VantrelModalScope.Session, new OkPrompt(problem.Error?.DisplayText ?? ""));
            }
            else if (!asked.WasInterrupted)
            {
                asked.GiveUp();
                Toaster.Refuse(RequestCommand.LATE);
            }

            Event_DismissDeckLog();
        }
    }
}

/// <summary>Shows a line of a deck log as a card, or as the heading of the next ones.</summary>
public sealed class DeckLogRow : Subscriber
{
    [Authored]
    private SceneObject card = null!;

    [Authored]
    private SceneObject heading = null!;

    protected override void dataChanged()
    {
        var isCard = Data!.Has<CardTypeData>() || Data.Has<ArchetypeStack>();
        card.SetActive(isCard);
        heading.SetActive(!isCard);
    }
}
