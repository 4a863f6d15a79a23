using vantrel.cards;
using vantrel.data;
using vantrel.ui.values;
using vrk.engine.drawing;
using vrk.engine.ui;
using static vantrel.decks.model.ArchetypeSourceData;

namespace vantrel.runs.picks;

/// <summary>Says from which pack the player picks.</summary>
public sealed class DraftPackLabelRenderer : TextRenderer<DraftData>
{
    protected override ulong version => base.version + L.Version;

    protected override void dirtyUpdate() => setText(Model!.GetOne<GameModeData>().Mode == GameModes.Forge ? L.LT("draft.forge.note")
        : Model.PackName?.DisplayText is { Length: > 0 } name ? L.LT("draft.traditional.packandset", Model.Pack, name)
        : L.LT("draft.traditional.pack", Model.Pack));
}

/// <summary>Tells how many cards the deck has, and how many lie beside it.</summary>
public sealed class DraftCounts : VersionedSubscriber<DraftData>
{
    [Authored]
    private Text total = null!;

    [Authored]
    private Text deck = null!;

    [Authored]
    private Text sideboard = null!;

    protected override ulong version => base.version + L.Version;

    protected override void dirtyUpdate()
    {
        var (inDeck, beside) = (Model!.GetItems(Sources.Deck).Count, Model.GetItems(Sources.Sideboard).Count);
        total.Value = L.LT("draft.count", inDeck);
        deck.Value = L.LT("draft.deck", inDeck);
        sideboard.Value = L.LT("draft.sideboard", beside);
    }
}

/// <summary>Has the player look at their deck, or at what lies beside it.</summary>
public sealed class DraftSourceButton : Subscriber<DraftData>
{
    [Authored]
    private bool isSideboard;

    public void Choose(bool isOn)
    {
        if (isOn && Model is not null)
        {
            Model.ActiveSource = isSideboard ? Sources.Sideboard : Sources.Deck;
        }
    }
}

/// <summary>Shows how long the others at the table wait for a card to be taken.</summary>
public sealed class DraftClock : VersionedSubscriber<DraftData>
{
    [Authored]
    private SubscriptionProvider time = null!;

    private ZarnTime? shown;

    protected override void dirtyUpdate()
    {
        time.Object.SetActive(Model!.Due is not null);

        if (Model.Due is { } due && due != shown)
        {
            shown = due;
            time.Data = new DataComposition(new CountdownTimerData(due, useLocalTime: false));
        }
    }
}

/// <summary>Shows that the server takes its time to answer a pick, or the others at the table theirs.</summary>
public sealed class DraftDialogController : VersionedSubscriber<DraftData>
{
    /// <summary>In seconds. Most answers are there before anybody would see that they aren't.</summary>
    private const double patience = 0.4;

    [Authored]
    private SceneObject Root = null!;

    /// <summary>Tells who keeps the player waiting.</summary>
    [Authored]
    private SceneObject others = null!;

    private double since;

    protected override void dirtyUpdate()
    {
        since = Model!.Loaded ? double.MaxValue : Math.Min(since, Time.Unscaled);
        others.SetActive(Model.Due is not null);
    }

    protected override void update()
    {
        base.update();
        Root.SetActive(Time.Unscaled - since > patience);
    }
}

/// <summary>Has light around the card that the player is about to take.</summary>
public sealed class GlowWhenPointed : Component, IEnterHandler, IExitHandler
{
    [Authored]
    private SceneObject glow = null!;

    public void HandleEnter(PointerEvent pointer) => glow.SetActive(true);

    public void HandleExit(PointerEvent pointer) => glow.SetActive(false);

    protected override void OnDisabled() => glow.SetActive(false);
}
