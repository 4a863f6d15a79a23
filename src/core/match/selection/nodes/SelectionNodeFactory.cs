/*
 * Turns what the server offers into the nodes that the player walks through. The constructor fills
 * two maps, from message type to root and from step information type to step, and the GetSelection
 * overloads look the runtime type up with find. Roots and steps are handed this factory and call
 * it again for what follows them, so one call for a message can build a whole tree. Subclasses
 * register further types with AddRoot and AddStep before the first lookup that needs them.
 */
using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;

namespace vrk.core.match.selection.nodes;

/// <summary>Knows the node for every kind of offer and for every kind of step. Subclasses know more kinds.</summary>
public class SelectionNodeFactory : ISelectionNodeFactory
{
    private readonly OrderedDictionary<Type, Func<SelectionMessage, ISelectionRoot>> selectionMap = [];
    private readonly OrderedDictionary<Type, NodeFactory> infoMap = [];
    private ISessionWriter? sessionWriter;

    /// <summary>
    /// Only registers functions; no node is made until GetSelection runs. A subclass's constructor
    /// body runs after this one, so its own registrations are added to these.
    /// </summary>
    public SelectionNodeFactory()
    {
        AddRoot<MultipleSelectionWithTargetsRequired>(message => new MultipleSelectionWithTargetsNode(message, this));
        AddRoot<SelectionWithTargetsRequired>(message => new SelectionWithTargetsNode(message, this));
        AddRoot<MulliganChoiceRequired>(message => new MulliganChoiceNode(message, this));
        AddRoot<SelectionWithTargetsAndActionsRequired>(message => new SelectionWithTargetsAndActionsNode(message, this));
        AddRoot<ArchetypeCustomChoiceRequired>(message => new ArchetypeCustomChoiceNode(message, this));
        AddRoot<CustomChoiceRequired>(message => new CustomChoiceNode(message, this));
        AddRoot<CustomChoiceWithTargetsRequired>(message => new CustomChoiceWithTargetsNode(message, this));
        AddStep<EntityListTargetInformation>((info, mayCancel, root, parent, others) =>
            new EntityListTargetNode(this, info, mayCancel, root, parent, others, info.Name));
        AddStep<XTargetInformation>((info, mayCancel, root, parent, others) => new XTargetNode(this, info, mayCancel, root, parent, others));
        AddStep<CustomChoiceTargetInformation>((info, mayCancel, root, parent, others) =>
            new CustomChoiceInfoNode(this, info, mayCancel, root, parent, others));
        AddStep<ArchetypeCustomChoiceTargetInformation>((info, mayCancel, root, parent, others) =>
            new ArchetypeCustomChoiceInfoNode(this, info, mayCancel, root, parent, others));
        AddStep<RevealEntityListTargetInformation>((info, mayCancel, root, parent, others) =>
            new RevealEntityListTargetInfoNode(this, info, mayCancel, root, parent, others));
        AddStep<RevealDetailedEntityListTargetInformation>((info, mayCancel, root, parent, others) =>
            new RevealDetailedEntityListTargetInfoNode(this, info, mayCancel, root, parent, others));
    }

    /// <summary>
    /// The form without a type parameter lets a single map hold the makers of all step types;
    /// AddStep wraps each typed maker to fit it.
    /// </summary>
    private delegate TargetInfoNode NodeFactory(
        TargetInformation info, bool mayCancel, ISelectionRoot root, ISelectionNode parent, IEnumerable<TargetInformation> subsequent);

    protected delegate TargetInfoNode NodeFactory<in T>(
        T info, bool mayCancel, ISelectionRoot root, ISelectionNode parent, IEnumerable<TargetInformation> subsequent);

    /// <summary>
    /// A root reads this once, in its constructor, and keeps the result. A writer that is set later
    /// therefore doesn't reach choices that were already made.
    /// </summary>
    public ISessionWriter SessionWriter => sessionWriter.Exists() ? sessionWriter : Finder.FindOrThrow<ISessionWriter>();

    /// <summary>Sends the answers of all later choices elsewhere.</summary>
    public void OverrideSessionWriter(ISessionWriter writer) => sessionWriter = writer;

    public ISelectionRoot GetSelection(SelectionMessage message) => find(selectionMap, message.GetType())(message);

    /// <summary>
    /// The new step's constructor calls this again for the next selected step in subsequent, so the
    /// result already has the rest of its chain as children.
    /// </summary>
    public TargetInfoNode GetSelection(
        TargetInformation info, bool mayCancel, ISelectionRoot root, ISelectionNode parent, IEnumerable<TargetInformation> subsequent) =>
        find(infoMap, info.GetType())(info, mayCancel, root, parent, subsequent);

    /// <summary>
    /// Actions need no lookup, as there is one node for them whatever the message was.
    /// </summary>
    public IActionSelection GetSelection(
        IReadOnlyDictionary<SelectableAction, TargetInformation[]> actions, ISelectionRoot root, ISelectionNode parent) =>
        new ActionsNode(this, actions, root, parent);

    /// <summary>
    /// Doesn't use the maps either; a subclass that wants another node overrides this instead of
    /// registering a type.
    /// </summary>
    public virtual MultipleTargetInformationNode GetSelection(
        MultipleTargetInformation info, EntityID source, ISelectionRoot root, ISelectionNode parent) =>
        new(info, source, root, parent);

    /// <summary>
    /// Add throws if the type is already registered, so a subclass can add types but not replace
    /// one from the constructor above. The cast holds because find returns this maker only for T or
    /// a type derived from it.
    /// </summary>
    protected void AddRoot<T>(Func<T, ISelectionRoot> create)
        where T : SelectionMessage => selectionMap.Add(typeof(T), message => create((T)message));

    protected void AddStep<T>(NodeFactory<T> create)
        where T : TargetInformation =>
        infoMap.Add(typeof(T), (info, mayCancel, root, parent, subsequent) => create((T)info, mayCancel, root, parent, subsequent));

    /// <summary>A type that isn't known itself counts as the one that it derives from.</summary>
    private static T find<T>(OrderedDictionary<Type, T> known, Type type)
    {
        // An exact match wins at once, so a registered type may derive from another registered
        // type without being ambiguous.
        if (known.TryGetValue(type, out var exact))
        {
            return exact;
        }

        // Looks at all ancestors and doesn't prefer the nearest. If B derives from A and both are
        // registered, an unregistered C derived from B matches two entries and throws, so C needs
        // its own registration.
        var bases = known.Where(one => one.Key.IsAssignableFrom(type)).ToArray();

        return bases.Length switch
        {
            1 => bases[0].Value,
            0 => throw new ArgumentException($"Target Information was of an unsupported type! Target Information: {type.Name}"),
            _ => throw new InvalidOperationException($"Ambiguous factories found for {type}: {bases[0].Key} and {bases[1].Key}"),
        };
    }
}
