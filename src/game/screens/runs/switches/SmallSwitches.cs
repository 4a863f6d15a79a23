using vantrel.cards;
using vantrel.cards.data;
using vantrel.data;
using vantrel.leagues;
using vantrel.runs.draft;
using vrk.core.draft;
using vrk.core.ids;
using vrk.core.match;
using vrk.engine.animation;

namespace vantrel.runs.switches;

/// <summary>Tells others whether something in a match has more children than a number, fewer or as many.</summary>
public sealed class EventsForEntityChildCount : VersionedSubscriber<EntityComponent>
{
    [Authored]
    private int childCountThreshold;

    [Authored]
    private SceneEvent eventAboveThreshold = new();

    [Authored]
    private SceneEvent eventBelowThreshold = new();

    [Authored]
    private SceneEvent eventEqualsThreshold = new();

    protected override void dirtyUpdate() => (Model!.Children.Count.CompareTo(childCountThreshold) switch
    {
        > 0 => eventAboveThreshold,
        < 0 => eventBelowThreshold,
        _ => eventEqualsThreshold,
    }).Invoke();
}

/// <summary>Makes room where the player has a rank to show.</summary>
public sealed class SetPositionFromRankDisplayed : Subscriber<LeagueStatusData>
{
    [Authored]
    private Transform objectToPosition = null!;

    [Authored]
    private Vector3 positionToMoveTo;

    protected override void modelChanged()
    {
        if (Model?.Tier.League is not (null or League.Unranked or League.InPlacement))
        {
            objectToPosition.LocalPosition = positionToMoveTo;
        }
    }
}

/// <summary>Writes to the log what an event says.</summary>
public sealed class DebugLogOnEvent : Component
{
    public void Event_Log(string text) => Log.Info(text, this);

    public void Event_LogWarning(string text) => Log.Warning(text, this);

    public void Event_LogError(string text) => Log.Error(text, this);
}

/// <summary>Knows which of the runs for which the player picks is the draft, and which the forge.</summary>
public sealed class EventsStatus : Component
{
    public DraftEntryID? CurrentDraftId => find<VantrelUserDraftState>();

    public DraftEntryID? CurrentForgeId => find<VantrelUserForgeState>();

    private DraftEntryID? find<T>() => this.GetComponentOrThrow<DraftProvider>().All.FirstOrDefault(static one => one.Value.DraftUserState is T).Key;
}

/// <summary>Marks a deck that the client has put together, with which nothing can be done but look at it.</summary>
public sealed class FakeDeck : DataComponent;

/// <summary>Shows a hint on cards of a rarity.</summary>
public sealed class DraftRarityIndicator : VersionedSubscriber<CardTypeData>
{
    [Authored]
    private Rarities rarity;

    [Authored]
    private SceneObject hint = null!;

    protected override void dirtyUpdate() => hint.SetActive(Model!.Rarity == rarity);
}

/// <summary>Tells the animator of a deck whether its cards are drafted or forged.</summary>
public sealed class AnimatingDeckListControl : Subscriber<GameModeData>
{
    private static readonly int isDraft = Animator.HashOf("IsDraft");
    private static readonly int isForge = Animator.HashOf("IsForge");

    [Authored]
    private Animator deckListAnimator = null!;

    protected override void modelChanged() => deckListAnimator.SetBool(Model!.Mode == GameModes.Forge ? isForge : isDraft, true);
}
