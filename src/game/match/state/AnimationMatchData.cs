using System.Collections;
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.match.board;
using vantrel.match.cards;
using vantrel.prefabs;
using vrk.core.account;
using vrk.core.attributes;
using vrk.core.match;
using vrk.core.ui.text.nodes;

namespace vantrel.match.state;

/// <summary>
/// The match as the player sees it, which lags behind what has happened: it changes as the commands play that the server's messages
/// become. It lives with the board.
/// </summary>
public sealed class AnimationMatchData : Component, ICardTextTokens, IContextTag
{
    private CurrentMatch? current;

    public AnimationMatchData() => AttackEffects = new AttackEffects(() => Entities);

    /// <summary>Null until the match is known.</summary>
    public VantrelEntities? Entities => match.Exists() ? match.AnimationEntities : null;

    /// <summary>The player of this client, or the one whose side an observer is on.</summary>
    public EntityComponent? Player1Entity => Entities?.Player1.Player;

    public EntityComponent? Player2Entity => Entities?.Player2.Player;

    /// <summary>What waits on the stack.</summary>
    public StackEffects StackEffects { get; } = new();

    public AttackEffects AttackEffects { get; }

    /// <summary>The cards of the opponent that the player has had time to read, by the keys of their names.</summary>
    public HashSet<string> MetCards { get; } = [];

    /// <summary>Whose turn it is, as far as it has been shown. Null until that is known.</summary>
    public VersionedValue<AccountID?> ActivePlayer { get; } = new();

    /// <inheritdoc cref="ActivePlayer"/>
    public Player? ActiveSide => ActivePlayer.Value is not { } active ? null : active == Player1Entity?.OwningPlayerID ? Player.Player1 : Player.Player2;

    public Phases CurrentPhase => playmat?.Phase ?? Phases.StartGame;

    /// <summary>Whether it is the first or the second time that the player may play cards in this turn.</summary>
    public int MainPhaseNumber => playmat!.MainPhaseNumber;

    /// <summary>Where the first player's units stand. Null until the board is there.</summary>
    public LaneManager? Player1Lane { get; set; }

    public LaneManager? Player2Lane { get; set; }

    /// <summary>Whether the match is known.</summary>
    public bool Initialized { get; private set; }

    /// <summary>Null until the match is known, and for one that was made up for a test.</summary>
    public GameID? GameID => Initialized ? match!.GameState?.GameID : null;

    /// <summary>Whether the player only looks on.</summary>
    public bool Observing => Initialized && match!.IsObserving;

    /// <summary>What a special match is called.</summary>
    string IContextTag.ContextTag => Entities?.Playmat?.GetAttribute(VantrelAttributes.SpecialGameDescription).Value ?? "";

    private static VantrelEntities? actual => Finder.TryFind(out MatchQueues? queues) ? queues.GetSelectionTimeline?.Entities : null;

    private CurrentMatch? match => current.Exists() ? current : current = CurrentMatch.Instance;

    private PlaymatData? playmat => Entities?.Playmat?.TryGetOne<PlaymatData>();

    public static AnimationMatchData Find() => Finder.FindOrThrow<AnimationMatchData>();

    /// <summary>Whether a player has any site, which can be attacked instead of them.</summary>
    public bool HasSite(EntityComponent player)
    {
        var field = (player == Player1Entity ? Entities!.Player1 : Entities!.Player2).Field;

        for (var i = 0; i < field?.Children.Count; i++)
        {
            if (CardUtil.CardType(field.Children[i]) == CardTypes.CardTypeA)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Whether those who come for a player may still choose a site instead. They attack together, and name their target last.</summary>
    public bool IsAttackOpen(EntityComponent target) => CurrentPhase == Phases.MainPhase && EntityUtil.IsPlayer(target) && HasSite(target);

    IValueNode ICardTextTokens.ParseToken(string token, ISet<BaseAttribute> trackedAttributes, IReadOnlyList<IHasAttributes> sources) =>
        VantrelDynamicTextParser.ParseTokenToEntityValue(token, trackedAttributes, VantrelAttributes.Definitions, this, actual, sources);

    bool ICardTextTokens.IsOpponents(EntityComponent card) => !Observing && card.OwningPlayerID == Player2Entity?.OwningPlayerID;

    protected override void OnStarted() => StartTask(start());

    private IEnumerator start()
    {
        while (Entities is null)
        {
            yield return null;
        }

        if (match!.Reconnecting && !match.Sidedecking && ActivePlayer.Value is null)
        {
            ActivePlayer.Value = match.ReconnectCurrentTurnPlayerID;
        }

        Initialized = true;
    }
}
