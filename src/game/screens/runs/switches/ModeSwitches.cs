/*
 * Adapts parts of a screen to the game mode or the kind of draft. The subscribers act on their
 * model when it changes: they raise authored events, create objects or choose a picture.
 * Descendants of HandleGameModeChangedEvent have no model and get the mode as an argument, in the
 * form that TriggerEventFromGameModeChanged sends it. The remaining components look up their
 * provider through Finder when they start or are enabled, and don't follow later changes.
 */
using vantrel.campaigns;
using vantrel.cards;
using vantrel.data;
using vantrel.landing;
using vantrel.tournaments;
using vrk.core.binding.instantiation;
using vrk.engine.animation;
using vrk.engine.drawing;

namespace vantrel.runs.switches;

/// <summary>Tells others of the mode, whenever that changes.</summary>
public sealed class TriggerEventFromGameModeChanged : VersionedSubscriber<GameModeData>
{
    [Authored]
    private SceneEvent<GameModes> onGameModeChanged = new();

    protected override void dirtyUpdate() => onGameModeChanged.Invoke(Model!.Mode);
}

/// <summary>Calls what belongs to the mode. Each has one at most.</summary>
public sealed class KorrinEventsForGameModes : Subscriber<GameModeData>
{
    [Authored]
    private ModeToEvent[] eventsByMode = [];

    /// <summary>
    /// A mode without an entry calls nothing, while two entries for the same mode make
    /// SingleOrDefault throw.
    /// </summary>
    protected override void modelChanged() => eventsByMode.SingleOrDefault(one => one.GameMode == Model!.Mode)?.Event.Invoke();
}

public sealed class ModeToEvent
{
    [Authored]
    public GameModes GameMode = GameModes.None;

    [Authored]
    public SceneEvent Event = new();
}

/// <summary>Calls what belongs to the kind of draft. Each has one at most.</summary>
public sealed class EventsForDraftModes : Subscriber<DraftModeData>
{
    [Authored]
    private DraftModeToEvent[] eventsByMode = [];

    protected override void modelChanged() => eventsByMode.SingleOrDefault(one => one.DraftMode == Model!.Mode)?.Event.Invoke();
}

public sealed class DraftModeToEvent
{
    /// <summary>
    /// An entry left at its default answers to this kind of draft, so a second one for it would
    /// make the lookup in EventsForDraftModes throw.
    /// </summary>
    [Authored]
    public DraftModes DraftMode = DraftModes.VantrelPvPDraft;

    [Authored]
    public SceneEvent Event = new();
}

/// <summary>Is told of the mode by an event.</summary>
public abstract class HandleGameModeChangedEvent : Component
{
    public void Event_HandleGameModeChanged(GameModes mode) => handleGameModeChange(mode);

    protected abstract void handleGameModeChange(GameModes mode);
}

/// <summary>Shows the objects of the mode, and hides those of the others.</summary>
public sealed class ToggleObjectsFromGameModeChange : HandleGameModeChangedEvent
{
    [Authored]
    private SceneObject[] rankedObjectsToSet = [];

    [Authored]
    private SceneObject[] gauntletObjectsToSet = [];

    [Authored]
    private SceneObject[] friendChallengeObjectsToSet = [];

    [Authored]
    private SceneObject[] campaignObjectsToSet = [];

    [Authored]
    private SceneObject[] casualObjectsToSet = [];

    /// <summary>
    /// Every list is set on each call, so a mode without a list, such as Draft, hides all of them.
    /// An object belongs in one list only, because the last call wins: one in both the ranked and
    /// casual lists is switched on for Ranked and then off again by the casual call.
    /// </summary>
    protected override void handleGameModeChange(GameModes mode)
    {
        set(gauntletObjectsToSet, GameModes.Gauntlet);
        set(rankedObjectsToSet, GameModes.Ranked);
        set(friendChallengeObjectsToSet, GameModes.Challenge);
        set(campaignObjectsToSet, GameModes.Campaign);
        set(casualObjectsToSet, GameModes.Casual);

        void set(SceneObject[] objects, GameModes own) => Array.ForEach(objects, one => one.SetActive(mode == own));
    }
}

/// <summary>Tells an animator whether the player is in the middle of something.</summary>
public sealed class InProgressAnimator : Component
{
    [Authored]
    private GameModes mode = GameModes.None;

    [Authored]
    private Animator animator = null!;

    [Authored]
    private string boolProperty = "InProgress";

    /// <summary>
    /// Evaluated on enabling only. A missing provider counts as not in progress, and so does a mode
    /// without a state, since null doesn't match the pattern. For Event, one tournament with the
    /// player in it is enough.
    /// </summary>
    protected override void OnEnabled() => animator.SetBool(boolProperty, mode switch
    {
        GameModes.Campaign => Finder.TryFind(out AdvancedCampaignProvider? campaigns) && campaigns.HaveCampaignInProgress,
        GameModes.Event => VantrelTournamentUtil.ActiveTournaments.Any(VantrelTournamentUtil.IsParticipating),
        _ => Finder.TryFind(out GameModeProvider? runs) && runs.GetStateForMode(mode) is { State: not EventState.EventStatus.Initial },
    });
}

/// <summary>Shows an object on the screens of some runs, but not where they are entered.</summary>
public sealed class EnableForEventData : Component
{
    [Authored]
    private GameModes[] modes = [];

    [Authored]
    private SceneObject element = null!;

    /// <summary>
    /// Buy-in data marks the place where a run is entered, and hides the element. Without a run, or
    /// with an empty list of modes, it is hidden too. A provider that has no data yet counts as
    /// having no buy-in.
    /// </summary>
    protected override void OnStarted() => element.SetActive(
        Finder.TryFind(out EventData? run)
        && run.GetComponentOrThrow<SubscriptionProvider>().Data?.TryGetOne<BuyInData>() is null
        && modes.Contains(run.GameMode));
}

/// <summary>Decorates a place with what belongs to the mode.</summary>
public sealed class InstantiateForGameMode : VersionedSubscriber<GameModeData>
{
    [Authored]
    private GameModeObjects[] entries = [];

    private readonly List<SceneObject> made = [];

    protected override void dirtyUpdate()
    {
        // The earlier copies go first, or the decorations of two modes would pile up. Clearing the
        // list keeps destroyed objects from being destroyed again next time. Unlike the event
        // lists above, several entries may share a mode, and all their templates are created.
        made.ForEach(Destruction.Destroy);
        made.Clear();
        made.AddRange(entries.Where(entry => entry.Mode == Model!.Mode).SelectMany(static entry => entry.Templates).Select(template => InstantiateUtil.Instantiate(template, Transform, zeroTransform: false)));
    }
}

public sealed class GameModeObjects
{
    [Authored]
    public GameModes Mode = GameModes.None;

    [Authored]
    public SceneObject[] Templates = [];
}

/// <summary>Gives the picture on its object to the mode.</summary>
public sealed class SetImageFromEvent : VersionedSubscriber<GameModeData>
{
    [Authored]
    private string draftSprite = "";

    [Authored]
    private string forgeSprite = "";

    [Authored]
    private string gauntletSprite = "";

    /// <summary>
    /// Any mode other than Forge and Draft gets the gauntlet picture, None included.
    /// </summary>
    protected override void dirtyUpdate() => this.GetComponentOrThrow<Art>().Of = Model!.Mode switch
    {
        GameModes.Forge => forgeSprite,
        GameModes.Draft => draftSprite,
        _ => gauntletSprite,
    };
}
