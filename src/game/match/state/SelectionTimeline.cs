using vantrel.cards;
using vantrel.match.flow;
using vantrel.match.messages;
using vrk.core.account;
using vrk.core.match;
using vrk.core.match.messages;
using vrk.core.match.selection;

namespace vantrel.match.state;

/// <summary>The match as it is, however much of it is still to be shown. Choices rest on it.</summary>
/// <param name="gameID">The game.</param>
/// <param name="self">Who is signed in. Their side is the first one.</param>
public sealed class SelectionTimeline(GameID gameID, AccountID self) : ISelectionModel
{
    public GameID GameID => gameID;

    public AccountID Self => self;

    /// <summary>Null until the match is known.</summary>
    public VantrelEntities? Entities { get; private set; }

    /// <summary>The player of this client, or the one whose side an observer is on.</summary>
    public AccountID? Player1 { get; private set; }

    public AccountID? Player2 { get; private set; }

    /// <summary>Whose turn it is; null until that is known.</summary>
    public AccountID? ActivePlayer { get; private set; }

    /// <summary>What waits on the stack.</summary>
    public StackEffects StackEffects { get; } = new();

    /// <summary>Null until the match is known.</summary>
    public AttackEffects? AttackMap { get; private set; }

    public bool Initialized => Entities is not null;

    public Phases CurrentPhase => Entities?.Playmat?.TryGetOne<PlaymatData>()?.Phase ?? Phases.StartGame;

    /// <summary>Takes over a game as the server describes it; a later time, what has changed in it.</summary>
    public void Initialize(SerializedGameState state)
    {
        (Player1, Player2) = VantrelEntities.SortPlayerIDs(state.PlayerAccounts, self);

        if (Entities is null)
        {
            Entities = VantrelEntities.Create(Player1, Player2, state.Entities!);
            AttackMap = new AttackEffects(() => Entities);
        }
        else
        {
            Entities.Reinitialize(state.Entities!);
        }

        if (state is VantrelSerializedGameState described)
        {
            AttackMap!.InitializeFrom(described);
            StackEffects.InitializeFrom(described);
        }

        ActivePlayer = null;
    }

    /// <summary>Does what a message says. Those that only show something change nothing.</summary>
    public void Apply(GameMessage message)
    {
        var match = Entities ?? throw new InvalidOperationException($"Nothing is known of the match yet in which this happens: {message}");

        switch (message)
        {
            case EntityMoved moved: move(match, moved); break;
            case EntityAdded added when !match.All.ContainsKey(added.EntityID!): match.Add(added.EntityID!, added.OwningPlayerID, added.ParentEntityID); break;
            case EntityIntroduced introduced: match.Introduce(introduced.EntityID!, introduced.EntityName!, introduced.AttributeMap!); break;
            case EntityDestroyed destroyed: match.Remove(destroyed.EntityID!); break;
            case DematerializeEntity gone: match.Remove(gone.EntityID!); break;
            case MaterializeEntity come:
                match.Materialize(come);
                move(match, come.GetDestinationMove());
                break;
            case MapEntityID mapped: match.MapEntityID(mapped.OldID!, mapped.NewID!); break;
            case ActivePlayerSet turn: ActivePlayer = turn.AccountID; break;
            case AttributeModified modified: match.ModifyAttribute(modified.EntityID!, modified.Attribute); break;
            case AttributeRemoved removed: match.RemoveAttribute(removed.EntityID!, removed.AttributeName); break;
            case AttributesReset reset: match.ResetAttributes(reset.EntityID!); break;
            case EffectPlayed { EffectMessage: { } effect }: apply(effect); break;
            case RunClientAction { ClientAction: { IsShown: false } } guidance: CommandUtil.Execute(new RunClientActionCommand(guidance)); break;
        }
    }

    private static void move(VantrelEntities match, EntityMoved message)
    {
        if (!match.All.TryGetValue(message.EntityID!, out var entity))
        {
            Log.Error($"Unable to move entity {message.EntityID} as it does not exist. Destination: {message.DestinationID}!");
        }
        else if (!match.All.TryGetValue(message.DestinationID!, out var destination))
        {
            Log.Error($"Unable to move entity {message.EntityID}. Destination {message.DestinationID} does not exist!");
        }
        else
        {
            destination.AddChild(entity);
        }
    }

    private void apply(EffectMessage effect)
    {
        switch (effect)
        {
            case VantrelPushStackDisplay push: StackEffects.PushStack(push); break;
            case VantrelModifyStackDisplay modify: StackEffects.ModifyStack(modify); break;
            case VantrelRemoveStackDisplay remove: StackEffects.RemoveStack(remove.Key!); break;
            case InitialCombatant combatant: CommandUtil.Execute(new InitialCombatantCommand(combatant)); break;
            default: AttackMap!.Apply(effect); break;
        }
    }
}
