/*
 * Keeps an ordered list of picks and works out from it the price so far, what can still be picked
 * and the answer to send. The flavor, parsed once from the message, decides how picks work: Source
 * picks for the player, Singleton stays with the first entity, and Unsupported takes none.
 * Entering the step may already make a pick and look up the card's own cost, which the price then
 * includes unless an override replaces it.
 */
using vantrel.cards.data;
using vantrel.match.state;
using vrk.core.archetypes;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.answers;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;
using vrk.core.match.selection.nodes;

namespace vantrel.match.selection.nodes;

/// <summary>The player pays for each entity that they choose. Some can be chosen several times.</summary>
public sealed class CostedMultiEntityListTargetNode(
    ISelectionNodeFactory factory,
    CostedMultiEntityListTargetInformation info,
    bool mayCancel,
    ISelectionRoot root,
    ISelectionNode parent,
    IEnumerable<TargetInformation> subsequent)
    : TargetInfoNode(factory, info, mayCancel, root, parent, subsequent), ICostedSelection, IEntityListSelection, IHintedEntitySelection
{
    private readonly List<EntityID> available = [];
    private readonly List<EntityID> selected = [];

    /// <summary>What the card itself costs, where that counts.</summary>
    private int? sourceCost;

    public CostedSelectionContext CostedSelectionContext => info.SelectionContext!;

    public bool ChooseDuplicateTargets => info.ChooseDuplicateTargets;

    public Flavor Flavor { get; } = parse(info.SelectionContext?.Flavor);

    /// <summary>
    /// An override covers the first pick and replaces the card's own cost: with override 2 and cost
    /// 3, none or one pick comes to 2, and three picks to 2 + 2 * 3 = 8. Without it, a source cost
    /// of 4 and two picks at 3 make 10.
    /// </summary>
    public int CurrentCost => CostedSelectionContext.FirstSelectionOverrideCost is { } first
        ? first + (Math.Max(0, selected.Count - 1) * CostedSelectionContext.Cost)
        : (sourceCost ?? 0) + (selected.Count * CostedSelectionContext.Cost);

    public EntityID? SelectedEntity => selected.Count > 0 ? selected[^1] : null;

    /// <summary>
    /// Each read refills the same list, so a reference kept from before changes with it. It is
    /// empty once the maximum is reached. For Singleton with A and B valid and A picked, only A
    /// remains, and that only if duplicates are allowed.
    /// </summary>
    public IReadOnlyList<EntityID> AvailableSelections
    {
        get
        {
            available.Clear();

            if (selected.Count < info.NumberToSelect)
            {
                foreach (var entity in info.ValidTargets)
                {
                    if ((info.ChooseDuplicateTargets || !selected.Contains(entity))
                        && (Flavor != Flavor.Singleton || selected.Count == 0 || selected[0] == entity))
                    {
                        available.Add(entity);
                    }
                }
            }

            return available;
        }
    }

    public IReadOnlyList<EntityID> PreviousSelections => selected;

    public IReadOnlyList<EntityID> ForcedSelections => none;

    public int MaxToSelect => info.NumberToSelect;

    public int MinToSelect => info.MinimumToSelect;

    /// <summary>Going back leaves the step at once.</summary>
    protected override bool hasClearableState => false;

    protected override bool satisfied => selected.Count >= info.MinimumToSelect;

    public void Select(EntityID entity)
    {
        if (selected.Count >= info.NumberToSelect)
        {
            throw new InvalidOperationException("Attempted to select more entities than are valid.");
        }

        // Source ignores the argument and takes the first entity available, so there must be one.
        // Otherwise an entity that isn't available is passed over without an error.
        if (Flavor == Flavor.Source)
        {
            selected.Add(AvailableSelections[0]);
        }
        else if (Flavor != Flavor.Unsupported && AvailableSelections.Contains(entity))
        {
            selected.Add(entity);
        }
    }

    /// <summary>Takes back the last pick of the entity.</summary>
    public void Unselect(EntityID entity)
    {
        // Source drops its earliest pick, whatever the argument. For the others, taking A back
        // from A, B, A leaves A, B. The check below covers both an entity that was never picked,
        // with index -1, and an empty list.
        var index = Flavor == Flavor.Source ? 0 : selected.LastIndexOf(entity);

        if (index >= 0 && index < selected.Count)
        {
            selected.RemoveAt(index);
        }
    }

    public ISelectionNode? PeekNode(EntityID entity) => NodeToAdvanceTo;

    public TargetStrength HintStrength(EntityID entity) => info.StrengthOf(entity);

    protected override void enter()
    {
        // This pick leaves CurrentCost as it was, since the override already counts with nothing
        // selected.
        if (Flavor == Flavor.Source && CostedSelectionContext.FirstSelectionOverrideCost is not null && AvailableSelections is [var first, ..])
        {
            Select(first);
        }

        if (CostedSelectionContext.Bonus)
        {
            // A failed lookup keeps the cost found earlier.
            sourceCost = findSourceCost() ?? sourceCost;
        }
    }

    protected override void clearState() => selected.Clear();

    /// <summary>
    /// The answer gets its own copy, in the order of picking, with an entity repeated for each time
    /// it was picked.
    /// </summary>
    protected override TargetResponse getResponse() => new EntityListTargetResponse { EntityList = [.. selected] };

    private static Flavor parse(string? flavor)
    {
        switch (flavor)
        {
            case "source": return Flavor.Source;
            case "entity": return Flavor.Entity;
            case "active": return Flavor.Active;
            case "singleton": return Flavor.Singleton;
            // A missing context ends here too, as its flavor is null.
            default:
                Log.Error($"ERROR: Unsupported flavor {flavor} was unable to be parsed to enum.");
                return Flavor.Unsupported;
        }
    }

    private int? findSourceCost()
    {
        var archetypeID = CostedSelectionContext.EntityData?.ArchetypeID;
        var id = archetypeID is null ? SelectionUtil.GetRootSelection(this, overrideServerGetFirst: true) : new EntityID((Guid)archetypeID);

        // What is in the match goes before the archetype. An entity found there without cost data
        // counts as 0 and ends the search; null means that neither was found.
        if (id is not null && Finder.TryFind(out AnimationMatchData? match) && match.Entities?.Find(id) is { } entity)
        {
            return entity.Composition?.TryGetOne<CardCostData>()?.Cost ?? 0;
        }

        return archetypeID is not null && Finder.TryFind(out Archetypes? archetypes) && archetypes.TryGetArchetype(archetypeID, out var archetype)
            ? archetype.TryGetOne<CardCostData>()?.Cost ?? 0
            : null;
    }
}
