/*
 * Defines the messages that client and server exchange about a crucible. The server describes
 * heroes, rewards and the state of a run, and the client starts a run, picks cards and asks for
 * matches. CrucibleModeStatus is the centre: CrucibleEventState reads it, and its Status says by
 * its concrete type what comes next, with a CrucibleDraftChoice inside while the player picks.
 */
using vantrel.cards;
using vantrel.rewards;
using vantrel.runs.gauntlet;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.decks;
using vrk.core.ids;
using vrk.core.matchmaking;
using vrk.core.notifications;
using vrk.core.serverData;

namespace vantrel.runs.crucible;

/// <summary>Who can lead a crucible.</summary>
public sealed class AvailableCrucibleHeroes : NetworkMessageEvent, IMergeableMessage
{
    [JsonName("Heroes")]
    public HeroInfo[] Heroes { get; set; } = [];

    /// <summary>
    /// Joins the parts in the order given, so parts with 3 and 2 heroes become one list of 5.
    /// Duplicates are kept, and a message of another type makes the cast throw.
    /// </summary>
    public NetworkMessageEvent MergeMessages(IEnumerable<NetworkMessageEvent> messages) =>
        new AvailableCrucibleHeroes { Heroes = [.. messages.Cast<AvailableCrucibleHeroes>().SelectMany(static part => part.Heroes)] };
}

/// <summary>
/// CrucibleHeroSelector leaves out a hero whose HeroID is null or unknown to the archetypes.
/// </summary>
public sealed class HeroInfo
{
    [JsonName("HeroID")]
    public ArchetypeID? HeroID { get; set; }

    /// <summary>With which a run begins.</summary>
    [JsonName("HeroDeck")]
    public SerializableDeck? HeroDeck { get; set; }
}

public sealed class CrucibleModeRewards : NetworkMessageEvent
{
    /// <summary>The chests, by the number of wins.</summary>
    [JsonName("Rewards")]
    public Dictionary<int, ChestRewardStates[]> Rewards { get; set; } = [];
}

/// <summary>How the player's crucible stands.</summary>
public sealed class CrucibleModeStatus : NetworkMessageEvent
{
    /// <summary>In their line; whoever has won stands once more at the end, for each win.</summary>
    [JsonName("Opponents")]
    public SurvivalOpponentDisplayData[] Opponents { get; set; } = [];

    /// <summary>
    /// When null, CrucibleEventState keeps the deck it already has.
    /// </summary>
    [JsonName("PlayerDeck")]
    public SerializableDeck? PlayerDeck { get; set; }

    /// <summary>
    /// Null counts as 0 when the total of lives is worked out, and matters only if LivesRemaining
    /// is there.
    /// </summary>
    [JsonName("Losses")]
    public int? Losses { get; set; }

    [JsonName("LivesRemaining")]
    public int? LivesRemaining { get; set; }

    [JsonName("Status")]
    public CrucibleInProgressStatus? Status { get; set; }
}

/// <summary>What there is to do in a crucible.</summary>
[TypeHinting("name")]
public abstract class CrucibleInProgressStatus;

/// <summary>Something joins the deck.</summary>
public sealed class CruciblePicking : CrucibleInProgressStatus
{
    [JsonName("Choice")]
    public CrucibleDraftChoice? Choice { get; set; }
}

/// <summary>
/// It has no data, as the type alone puts the run in progress.
/// </summary>
public sealed class CrucibleAwaitingNextGame : CrucibleInProgressStatus;

public sealed class CrucibleCompleted : CrucibleInProgressStatus
{
    /// <summary>
    /// CrucibleEventState compares this exactly with "Won" and "Lost"; anything else, null
    /// included, counts as merely complete.
    /// </summary>
    [JsonName("Result")]
    public string? Result { get; set; }
}

[TypeHinting("name")]
public abstract class CrucibleDraftChoice;

public sealed class CrucibleThemePackChoice : CrucibleDraftChoice
{
    /// <summary>
    /// The key is what identifies a pack: it has the type that CrucibleModeMakeDraftPick sends
    /// back, while the value only describes the pack.
    /// </summary>
    [JsonName("Choices")]
    public Dictionary<WrappedID, ThemedChoice> Choices { get; set; } = [];
}

public sealed class ThemedChoice
{
    [JsonName("CategoryName")]
    public LocalizableText? CategoryName { get; set; }

    [JsonName("Factions")]
    public List<Colors> Factions { get; set; } = [];

    [JsonName("Cards")]
    public List<ArchetypeID> Cards { get; set; } = [];
}

public sealed class CrucibleStartingRelicChoice : CrucibleDraftChoice
{
    /// <summary>
    /// Keyed like the theme packs, but each key stands for a single card.
    /// </summary>
    [JsonName("Choices")]
    public Dictionary<WrappedID, ArchetypeID> Choices { get; set; } = [];
}

/// <summary>The crucible has been paid out, or given up.</summary>
public sealed class CrucibleModeOver : NetworkNotificationMessage, ISpecialRewards
{
    [JsonName("Rewards")]
    public List<RewardDefinition>? Rewards { get; set; }

    /// <summary>
    /// The interface wants a read-only list, while the public property stays a settable List for
    /// the JSON.
    /// </summary>
    IReadOnlyList<RewardDefinition>? IHasRewards.Rewards => Rewards;

    int ISpecialRewards.PresentationOrder => 0;
}

public sealed class CrucibleModeError : NetworkMessageEvent
{
    /// <summary>
    /// The commands that start, claim or resign show an empty text when this is null.
    /// </summary>
    [JsonName("Msg")]
    public LocalizableText? Msg { get; set; }
}

/// <summary>
/// BeginCrucible sends this and takes a CrucibleModeStatus as success or a CrucibleModeError as
/// failure.
/// </summary>
[VrkJsonMessage]
public sealed class CrucibleModeStart(ArchetypeID heroID, string difficulty)
{
    [JsonName("HeroID")]
    public ArchetypeID HeroID => heroID;

    [JsonName("Difficulty")]
    public string Difficulty => difficulty;
}

/// <summary>Chooses what joins the deck.</summary>
[VrkJsonMessage]
public sealed class CrucibleModeMakeDraftPick(WrappedID choice)
{
    [JsonName("Choice")]
    public WrappedID Choice => choice;
}

/// <summary>Asks for the match against whoever is next.</summary>
[VrkJsonMessage]
public sealed class CrucibleModePlayGame : IZarnRequest;

/// <summary>Asks who can lead a crucible.</summary>
public sealed class VantrelGetCrucibleHeroes : CacheableDataRequest
{
    /// <summary>
    /// Names the message that answers, and nameof keeps the two together when the class is renamed.
    /// </summary>
    public override string DataType => nameof(AvailableCrucibleHeroes);
}
