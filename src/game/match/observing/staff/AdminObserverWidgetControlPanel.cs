/*
 * Fetches both decks from the server, and opens, closes and remembers three panels over the board.
 * The task loadDecks asks until the decks come and has show put them on the toggles and into any
 * open panel. A widget's Instance tells whether it is open. The close actions and ShowCardViewer
 * only set a toggle's IsOn, and count on the toggle's event to call the method that opens or
 * closes the panel. Places go to the cloud preferences through keepPlace.
 */
using System.Collections;
using vantrel.decks.model;
using vantrel.match.state;
using vantrel.preferences;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.decks;
using vrk.engine.ui;

namespace vantrel.match.observing.staff;

/// <summary>Opens what staff can have over the board: both players' decks, and a card to read. Each panel opens where it was left.</summary>
public sealed class AdminObserverWidgetControlPanel : Component
{
    /// <summary>How much nearer a panel is than the one that was opened before it.</summary>
    private const float multiWidgetDepthOffset = -10;

    [Authored]
    private Toggle p1DeckListToggle = null!;

    [Authored]
    private Toggle p2DeckListToggle = null!;

    [Authored]
    private Toggle cardViewerToggle = null!;

    /// <summary>The parent of all open panels.</summary>
    [Authored]
    private Transform widgetRoot = null!;

    [Authored]
    private AdminObserverWidget p1DeckListWidget { get; } = new();

    [Authored]
    private AdminObserverWidget p2DeckListWidget { get; } = new();

    [Authored]
    private AdminObserverWidget cardViewerWidget { get; } = new();

    /// <summary>
    /// Null until loadDecks has a deck and an entity for the player; until then
    /// Event_ShowDeckListWidget opens nothing.
    /// </summary>
    private DataComposition? p1DeckListData;
    private DataComposition? p2DeckListData;
    private VtrCloudPrefsProvider preferences = null!;

    /// <summary>Opens or closes the deck of player 1 or 2.</summary>
    public void Event_ShowDeckListWidget(int playerNum)
    {
        if (playerNum is not (1 or 2))
        {
            Log.Error($"Invalid player number for deck list widget: {playerNum}.");
            return;
        }

        var (widget, data) = playerNum == 1 ? (p1DeckListWidget, p1DeckListData) : (p2DeckListWidget, p2DeckListData);

        // Instance decides, not the toggle's state, so a change of the toggle must raise this
        // event just once: a second call would undo the first.
        if (widget.Instance.Exists())
        {
            close(widget);
        }
        else if (data is null)
        {
            Log.Error("No deck list data available for player.");
        }
        else
        {
            open(widget, data);
        }
    }

    public void Event_ToggleCardViewer()
    {
        if (cardViewerWidget.Instance.Exists())
        {
            close(cardViewerWidget);
        }
        else
        {
            // The panel doesn't destroy itself. Its close action switches the toggle off, and the
            // toggle's event leads back here, where Instance now exists and is closed.
            open(cardViewerWidget, new DataComposition(new AdminObserverWidgetData(() => cardViewerToggle.IsOn = false)));
        }
    }

    /// <summary>Shows a card on its panel, which opens for it.</summary>
    public void ShowCardViewer(ArchetypeComponent archetype)
    {
        // Must come first: switching the toggle on raises the event that creates the Instance used
        // next. If it is on already, the open panel takes the new card.
        cardViewerToggle.IsOn = true;
        cardViewerWidget.Instance!.GetComponentOrThrow<AdminObserverCardViewerWidget>().Show(archetype);
    }

    /// <summary>Nothing lies over the end of the game.</summary>
    public void DisableForGameEnd()
    {
        // Places are kept here because the panels aren't closed: the root is only hidden, and the
        // instances under it live on for EnableForNextGame.
        foreach (var widget in (ReadOnlySpan<AdminObserverWidget>)[p1DeckListWidget, p2DeckListWidget, cardViewerWidget])
        {
            keepPlace(widget);
        }

        widgetRoot.SetActive(false);
    }

    /// <summary>The next game of the same match has begun. What was open comes back, with the decks that the players have now.</summary>
    public void EnableForNextGame()
    {
        widgetRoot.SetActive(true);
        StartTask(loadDecks());
    }

    protected override void OnStarted()
    {
        preferences = Finder.FindOrThrow<VtrCloudPrefsProvider>();
        // Both stay hidden until show has a deck to put behind them.
        p1DeckListToggle.SetActive(false);
        p2DeckListToggle.SetActive(false);
        StartTask(loadDecks());
    }

    private IEnumerator loadDecks()
    {
        var match = Finder.FindOrThrow<CurrentMatch>();

        // The decks' titles take the players' names from the entities, so being in a match isn't
        // enough to begin.
        while (!match.InMatch || match.AnimationEntities is null)
        {
            yield return null;
        }

        // A line that breaks meanwhile only makes it last longer.
        while (match.InMatch)
        {
            var request = new WriteToSessionAndAwaitResponse<ObservingDecks>(SessionProvider.Find(), new RequestDecksForObserving(match.GameID!));
            yield return request;

            // An answer without decks counts as none: it asks again after a second, until they
            // come or the match is over.
            if (request.Response is { Decks: { } decks })
            {
                p1DeckListData = show(p1DeckListWidget, p1DeckListToggle, decks, match.Player1AccountID!, match.AnimationEntities?.Player1);
                p2DeckListData = show(p2DeckListWidget, p2DeckListToggle, decks, match.Player2AccountID!, match.AnimationEntities?.Player2);
                yield break;
            }

            yield return Pause.Seconds(1);
        }
    }

    private static DataComposition? show(
        AdminObserverWidget widget, Toggle toggle, Dictionary<AccountID, SerializableDeck> decks, AccountID player, PlayerEntities? side)
    {
        // Without a deck or an entity for this player, the toggle and an open panel are left
        // untouched, and the caller stores null.
        if (!decks.TryGetValue(player, out var written) || side?.Player is not { } entity)
        {
            return null;
        }

        var deck = new DeckComponent(written);
        var data = new DataComposition(
            deck,
            new BasicName(entity.TryGetOne<NameLookup>()?.Name),
            new DeckColorsData(),
            new AdminObserverWidgetData(() => toggle.IsOn = false));
        toggle.Object.GetComponentOrThrow<SubscriptionProvider>().Data = data;
        toggle.SetActive(true);

        // A panel still open from the game before gets the new deck in place, without being opened
        // again.
        if (widget.Instance.Exists())
        {
            widget.Instance.GetComponentOrThrow<SubscriptionProvider>().Data = data;
        }

        return data;
    }

    private void open(AdminObserverWidget widget, DataComposition data)
    {
        // Read before the copy is made, which would otherwise be among the children itself. With
        // no panel open the new one gets Z -10; with the last child at -10 it gets -20.
        var nearest = widgetRoot.Children.Length > 0 ? widgetRoot.Children[^1].LocalPosition.Z : 0;
        // Only X and Y come from the stored place. Z is worked out anew, since an old depth could
        // put the panel behind those open now.
        var place = preferences.StoredWidgetPositions.FirstOrDefault(stored => stored.WidgetName == widget.Name) is { } last
            ? new Vector3(last.PositionX, last.PositionY, 0)
            : widget.DefaultPosition;
        widget.Instance = widget.Prototype.Copy(widgetRoot);
        widget.Instance.GetComponentOrThrow<SubscriptionProvider>().Data = data;
        widget.Instance.Transform.LocalPosition = place with { Z = nearest + multiWidgetDepthOffset };
    }

    private void close(AdminObserverWidget widget)
    {
        // Has to precede the destruction, as the place is read from the living object.
        keepPlace(widget);
        widget.Instance!.Destroy();
        widget.Instance = null;
    }

    /// <summary>Each panel has one place, and the last one that was left comes last.</summary>
    private void keepPlace(AdminObserverWidget widget)
    {
        // DisableForGameEnd passes closed panels too; their stored place must stay as it is.
        if (!widget.Instance.Exists())
        {
            return;
        }

        var place = widget.Instance.Transform.LocalPosition;
        // Entries are found by name, so each widget needs a Name of its own, or two would share
        // one place.
        var stored = preferences.StoredWidgetPositions.FirstOrDefault(one => one.WidgetName == widget.Name)
            ?? new SerializableWidgetPosition { WidgetName = widget.Name };
        preferences.StoredWidgetPositions.Remove(stored);
        (stored.PositionX, stored.PositionY, stored.PositionZ) = (place.X, place.Y, place.Z);
        preferences.StoredWidgetPositions.Add(stored);
    }
}
